/*
 * Writes numbers, texts and raw bytes at a cursor into an array that grows on demand. Nearly all
 * of it passes through Write, which has RequireLength make room and then copies. Writing may begin
 * in the caller's buffer, but once that is full the content moves to mOwn and the caller's buffer
 * gets nothing more. The shared writer has one cursor and one array, so a Load drops the message
 * in progress.
 */
#include "net/codec/StreamByteWriter.h"

#include "engine/core/Absent.h"
#include "engine/core/Error.h"
#include "engine/core/text/Unicode.h"
#include "net/codec/FirstBytes.h"

namespace game {

// Write takes the first bytes of a value in memory, which are its low ones only on a little-endian
// machine.
static_assert(std::endian::native == std::endian::little);

StreamByteWriter::StreamByteWriter(int32_t size) : mOwn(size) {
  Reset(mOwn);
}

StreamByteWriter::StreamByteWriter(std::span<uint8_t> data) {
  Reset(data);
}

StreamByteWriter::StreamByteWriter(std::span<const uint8_t> data, int32_t size) {
  CopyFrom(data, size);
}

void StreamByteWriter::CopyFrom(std::span<const uint8_t> data, int32_t size) {
  // Called for its check alone, as first() below needs a size within the data.
  FirstBytes(data, size);
  mOwn.assign(data.begin(), data.end());
  // Only these bytes are cleared. Of 10 bytes with size 4, GetData still returns all 10, the last
  // 6 as they were given.
  Reset(std::span(mOwn).first(size));
}

StreamByteWriter& StreamByteWriter::Load(std::span<uint8_t> data) {
  ar.Reset(data);
  return ar;
}

StreamByteWriter& StreamByteWriter::Load(std::span<const uint8_t> data, int32_t size) {
  ar.CopyFrom(data, size);
  return ar;
}

void StreamByteWriter::Reset(std::span<uint8_t> data) {
  m_pData = data.data();
  m_nLength = int32_t(data.size());
  m_nCurPosi = 0;
  std::ranges::fill(data, 0);
}

std::span<const uint8_t> StreamByteWriter::GetData() const {
  return m_pData == mOwn.data() ? std::span(mOwn) : std::span(m_pData, m_nLength);
}

int32_t StreamByteWriter::GetLength() const {
  return m_nCurPosi;
}

bool StreamByteWriter::Seek(int32_t position) {
  if (position < 0 || position > m_nLength) return false;
  m_nCurPosi = position;
  return true;
}

void StreamByteWriter::IncPosi(int32_t count) {
  const int64_t position = int64_t(m_nCurPosi) + count;
  // Stored even when it lies past the end and the Error follows. A later write then grows the
  // array to reach it, and the gap is zero.
  if (0 <= position && position <= INT32_MAX) m_nCurPosi = int32_t(position);
  if (position < 0 || position > m_nLength)
    throw Error("buffer of {} bytes: skipping {} leads to {}", m_nLength, count, position);
}

bool StreamByteWriter::RequireLength(int32_t count) {
  int64_t needed = int64_t(m_nCurPosi) + count;
  if (needed <= m_nLength) return true;
  if (needed > INT32_MAX) throw Error("a message of {} bytes is too long", needed);
  // At least doubles, so that many small writes cause few copies. With 10 bytes and the cursor at
  // 8, 4 more need 12 and get 20, while 30 more get 38. The check above keeps the lower limit of
  // clamp from exceeding the upper.
  std::vector<uint8_t> larger(std::clamp<int64_t>(int64_t(m_nLength) * 2, needed, INT32_MAX));
  // Has to precede the move, as m_pData may point into the mOwn that is about to be replaced.
  std::copy_n(m_pData, m_nLength, larger.data());
  mOwn = std::move(larger);
  m_pData = mOwn.data();
  m_nLength = int32_t(mOwn.size());
  return true;
}

bool StreamByteWriter::Write(const void* bytes, size_t count) {
  // Checked before the casts to int32_t, which would spoil a larger count.
  if (count > INT32_MAX) throw Error("a message of {} bytes is too long", count);
  RequireLength(int32_t(count));
  // Empty data may come with a null pointer, which memcpy must not be given.
  if (count > 0) std::memcpy(m_pData + m_nCurPosi, bytes, count);
  m_nCurPosi += int32_t(count);
  return true;
}

bool StreamByteWriter::WriteUInt8(uint32_t value) {
  return Write(&value, 1);
}

bool StreamByteWriter::WriteInt8(int32_t value) {
  return Write(&value, 1);
}

bool StreamByteWriter::WriteUInt16(uint32_t value) {
  // Keeps the low 16 bits and reports nothing: 70000 is written as 4464.
  return Write(&value, 2);
}

bool StreamByteWriter::WriteInt16(int32_t value) {
  return Write(&value, 2);
}

bool StreamByteWriter::WriteUInt32(uint32_t value) {
  return Write(&value, 4);
}

bool StreamByteWriter::WriteInt32(int32_t value) {
  return Write(&value, 4);
}

bool StreamByteWriter::WriteUInt64(uint64_t value) {
  return Write(&value, 8);
}

bool StreamByteWriter::WriteInt64(int64_t value) {
  return Write(&value, 8);
}

bool StreamByteWriter::WriteFloat(float value) {
  return Write(&value, 4);
}

bool StreamByteWriter::WriteDouble(double value) {
  return Write(&value, 8);
}

static void RequireText(const std::string& value) {
  if (IsAbsent(value)) throw Error("there is no text to write");
}

bool StreamByteWriter::WriteString(const std::string& value) {
  RequireText(value);
  // Makes room at once for the length's 4 bytes, the text and its zero, so the array grows once at
  // most. The condition keeps the sum within int32_t.
  if (value.size() < INT32_MAX - 5) RequireLength(int32_t(value.size()) + 5);
  // Counts the closing zero, as ReadString expects: "abc" gets 4 and takes 8 bytes in all.
  WriteUInt32(uint32_t(value.size()) + 1);
  return WriteStringNoLen(value);
}

bool StreamByteWriter::WriteUTF8String(const std::string& value) {
  return WriteString(value);
}

bool StreamByteWriter::WriteStringNoLen(const std::string& value) {
  RequireText(value);
  return Write(value.c_str(), value.size() + 1);
}

bool StreamByteWriter::WriteUnicodeLen(const std::string& value, int32_t len) {
  RequireText(value);
  if (len < 0) throw Error("a field of {} bytes", len);
  std::u16string units = ToUtf16(value);
  // Leaves room for a closing zero unit: a field of 8 bytes holds up to 3 units, one of less than
  // 4 bytes none.
  units.resize(std::min<size_t>(units.size(), std::max(len / 2 - 1, 0)));
  RequireLength(len);
  // After a Seek backwards, older bytes may stand here, and they would show behind a short text.
  std::fill_n(m_pData + m_nCurPosi, len, 0);
  std::memcpy(m_pData + m_nCurPosi, units.data(), units.size() * 2);
  m_nCurPosi += len;
  return true;
}

bool StreamByteWriter::WriteObject(const ObjID& value) {
  WriteUInt32(value.m_nIdent);
  return WriteUInt32(value.m_nSerial);
}

bool StreamByteWriter::WriteUserData(std::span<const uint8_t> value) {
  WriteUInt32(uint32_t(value.size()));
  return WriteUserDataNoLen(value);
}

bool StreamByteWriter::WriteUserDataNoLen(std::span<const uint8_t> value) {
  return Write(value.data(), value.size());
}

}  // namespace game
