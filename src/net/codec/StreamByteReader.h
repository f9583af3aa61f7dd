#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "engine/core/Object.h"
#include "net/values/ObjID.h"

namespace game {

// Reads the binary payloads of the game server: little-endian numbers, UTF-8 texts with a length in front and
// a zero behind. A read that finds too few bytes returns false and leaves its result alone.
class StreamByteReader : public engine::Object {
 public:
  StreamByteReader() = default;
  HIDDEN explicit StreamByteReader(std::span<const uint8_t> data);  // in place
  // On a copy.
  StreamByteReader(std::span<const uint8_t> data, int32_t start, int32_t length);
  StreamByteReader(std::span<const uint8_t> data, int32_t length);
  StreamByteReader(const StreamByteReader&) = delete;
  StreamByteReader& operator=(const StreamByteReader&) = delete;

  static StreamByteReader ar;  // the shared one

  // That one, set on these bytes, or on a copy of the first of them, until the next Load.
  HIDDEN static StreamByteReader& Load(std::span<const uint8_t> data);
  static StreamByteReader& Load(std::span<const uint8_t> data, int32_t length);

  std::span<const uint8_t> GetData() const;
  int32_t GetLength() const;  // how much has been read
  int32_t GetRemain() const;
  bool Seek(int32_t position);
  void IncPosi(int32_t count);  // past the end it raises an Error, and reads fail from there on

  bool ReadUInt8(uint8_t& value);
  bool ReadByte(uint8_t& value);
  bool ReadInt8(int32_t& value);  // 0 to 255, not sign-extended
  bool ReadWord(int16_t& value);
  bool ReadUInt16(uint32_t& value);
  bool ReadInt16(int32_t& value);
  bool ReadUInt32(uint32_t& value);
  bool ReadInt32(int32_t& value);
  bool ReadUInt64(uint64_t& value);
  bool ReadInt64(int64_t& value);
  bool ReadFloat(float& value);
  bool ReadDouble(double& value);

  // The length in front stays consumed when the rest is missing.
  bool ReadString(std::string& value);
  bool ReadUTF8String(std::string& value);
  bool ReadStringNoLen(std::string& value);
  bool ReadUnicodeLen(std::string& value, int32_t len);  // a fixed field of `len` bytes of UTF-16
  bool ReadObject(ObjID& value);
  bool ReadUserData(std::vector<uint8_t>& value);
  bool ReadUserDataNoLen(std::vector<uint8_t>& value, int32_t len);

 private:
  void CopyFrom(std::span<const uint8_t> data, int32_t start, int32_t length);
  template <class T>
  bool ReadNumber(auto& value);
  // Moves past the next `count` bytes; null when fewer are left.
  const uint8_t* Take(uint32_t count);
  const uint8_t* Here() const { return m_pData + m_nCurPosi; }

  const uint8_t* m_pData = nullptr;
  int32_t m_nLength = 0;
  int32_t m_nCurPosi = 0;
  std::vector<uint8_t> mCopy;
  std::u16string datal;  // the field that ReadUnicodeLen is reading
};

inline StreamByteReader StreamByteReader::ar;

}  // namespace game
