#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "engine/core/Object.h"
#include "net/values/ObjID.h"

namespace game {

// Writes what StreamByteReader reads. It grows into an array of its own when the given one is full, so the
// bytes are always taken from GetData. Every write returns true.
class StreamByteWriter : public engine::Object {
 public:
  StreamByteWriter() = default;
  explicit StreamByteWriter(int32_t size);
  HIDDEN explicit StreamByteWriter(std::span<uint8_t> data);  // in place, zero-filled first
  // On a copy, of which the first bytes are zero-filled and written to.
  StreamByteWriter(std::span<const uint8_t> data, int32_t size);
  StreamByteWriter(const StreamByteWriter&) = delete;
  StreamByteWriter& operator=(const StreamByteWriter&) = delete;

  static StreamByteWriter ar;  // the shared one

  // That one, set on this zero-filled buffer until the next Load.
  HIDDEN static StreamByteWriter& Load(std::span<uint8_t> data);
  static StreamByteWriter& Load(std::span<const uint8_t> data, int32_t size);  // on a copy

  std::span<const uint8_t> GetData() const;  // the whole array, of which GetLength bytes are written
  int32_t GetLength() const;
  bool Seek(int32_t position);
  void IncPosi(int32_t count);  // past the end it raises an Error
  bool RequireLength(int32_t count);

  bool WriteUInt8(uint32_t value);
  bool WriteInt8(int32_t value);
  bool WriteUInt16(uint32_t value);
  bool WriteInt16(int32_t value);
  bool WriteUInt32(uint32_t value);
  bool WriteInt32(int32_t value);
  bool WriteUInt64(uint64_t value);
  bool WriteInt64(int64_t value);
  bool WriteFloat(float value);
  bool WriteDouble(double value);

  bool WriteString(const std::string& value);
  bool WriteUTF8String(const std::string& value);
  bool WriteStringNoLen(const std::string& value);
  bool WriteUnicodeLen(const std::string& value, int32_t len);  // a fixed field of `len` bytes of UTF-16
  bool WriteObject(const ObjID& value);
  bool WriteUserData(std::span<const uint8_t> value);
  bool WriteUserDataNoLen(std::span<const uint8_t> value);

 private:
  void Reset(std::span<uint8_t> data);
  void CopyFrom(std::span<const uint8_t> data, int32_t size);
  bool Write(const void* bytes, size_t count);

  uint8_t* m_pData = nullptr;
  int32_t m_nLength = 0;
  int32_t m_nCurPosi = 0;
  std::vector<uint8_t> mOwn;
};

inline StreamByteWriter StreamByteWriter::ar;

}  // namespace game
