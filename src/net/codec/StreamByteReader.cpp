/*
 * Moves a cursor over an array of bytes and hands out numbers, texts and raw fields. Numbers and
 * fields of known length go through Take, which checks what is left before it moves the cursor.
 * The array is either the caller's, which must then outlive the reading, or mCopy. The shared
 * reader has a single cursor, so a Load in the middle of a message gives up the rest of that
 * message.
 */
#include "net/codec/StreamByteReader.h"

#include "engine/core/Error.h"
#include "engine/core/text/Unicode.h"
#include "net/codec/FirstBytes.h"

namespace game {

// ReadNumber copies the bytes as they stand, which gives the right number only on a little-endian
// machine.
static_assert(std::endian::native == std::endian::little);

StreamByteReader::StreamByteReader(std::span<const uint8_t> data)
    : m_pData(data.data()), m_nLength(int32_t(data.size())) {}

StreamByteReader::StreamByteReader(std::span<const uint8_t> data, int32_t start, int32_t length) {
  // Cuts the data behind the wanted part, so here the copy holds just `length` bytes. The sum is
  // taken in 64 bits, as two large int32_t values would overflow.
  CopyFrom(FirstBytes(data, int64_t(start) + length), start, length);
}

StreamByteReader::StreamByteReader(std::span<const uint8_t> data, int32_t length) {
  CopyFrom(data, 0, length);
}

void StreamByteReader::CopyFrom(std::span<const uint8_t> data, int32_t start, int32_t length) {
  // The results are dropped: both calls serve only as checks. This one comes first because subspan
  // needs a start within the data.
  FirstBytes(data, start);
  FirstBytes(data.subspan(start), length);
  // Takes all that follows the start. Of 10 bytes with length 3, the copy and GetData have 10,
  // while reads end after 3.
  mCopy.assign(data.begin() + start, data.end());
  m_pData = mCopy.data();
  m_nLength = length;
  m_nCurPosi = 0;
}

StreamByteReader& StreamByteReader::Load(std::span<const uint8_t> data) {
  ar.m_pData = data.data();
  ar.m_nLength = int32_t(data.size());
  ar.m_nCurPosi = 0;
  return ar;
}

StreamByteReader& StreamByteReader::Load(std::span<const uint8_t> data, int32_t length) {
  ar.CopyFrom(data, 0, length);
  return ar;
}

std::span<const uint8_t> StreamByteReader::GetData() const {
  // The pointer tells whether the reader works on its copy or in place.
  return m_pData == mCopy.data() ? std::span(mCopy) : std::span(m_pData, m_nLength);
}

int32_t StreamByteReader::GetLength() const {
  return m_nCurPosi;
}

int32_t StreamByteReader::GetRemain() const {
  return m_nLength - m_nCurPosi;
}

bool StreamByteReader::Seek(int32_t position) {
  if (position < 0 || position > m_nLength) return false;
  m_nCurPosi = position;
  return true;
}

void StreamByteReader::IncPosi(int32_t count) {
  const int64_t position = int64_t(m_nCurPosi) + count;
  // The cursor moves before the Error is raised. At 4 of 10 bytes, a count of 8 leaves it at 12
  // and GetRemain at -2, so even a Take of 0 bytes fails until Seek or Load. A target below 0
  // leaves it where it was.
  if (0 <= position && position <= INT32_MAX) m_nCurPosi = int32_t(position);
  if (position < 0 || position > m_nLength)
    throw Error("message of {} bytes: skipping {} leads to {}", m_nLength, count, position);
}

const uint8_t* StreamByteReader::Take(uint32_t count) {
  // Compared in 64 bits, as a length from the message may exceed INT32_MAX and would turn negative
  // in an int32_t.
  if (int64_t(count) > GetRemain()) return nullptr;
  const uint8_t* bytes = Here();
  m_nCurPosi += int32_t(count);
  return bytes;
}

// T is how the number stands in the message.
template <class T>
bool StreamByteReader::ReadNumber(auto& value) {
  const uint8_t* bytes = Take(sizeof(T));
  if (!bytes) return false;
  T number;
  // Copied rather than cast, as a number may begin at any address, aligned or not.
  std::memcpy(&number, bytes, sizeof(T));
  value = number;
  return true;
}

bool StreamByteReader::ReadUInt8(uint8_t& value) {
  return ReadNumber<uint8_t>(value);
}

bool StreamByteReader::ReadByte(uint8_t& value) {
  return ReadNumber<uint8_t>(value);
}

bool StreamByteReader::ReadInt8(int32_t& value) {
  return ReadNumber<uint8_t>(value);
}

bool StreamByteReader::ReadWord(int16_t& value) {
  return ReadNumber<int16_t>(value);
}

bool StreamByteReader::ReadUInt16(uint32_t& value) {
  return ReadNumber<uint16_t>(value);
}

bool StreamByteReader::ReadInt16(int32_t& value) {
  return ReadNumber<int16_t>(value);
}

bool StreamByteReader::ReadUInt32(uint32_t& value) {
  return ReadNumber<uint32_t>(value);
}

bool StreamByteReader::ReadInt32(int32_t& value) {
  return ReadNumber<int32_t>(value);
}

bool StreamByteReader::ReadUInt64(uint64_t& value) {
  return ReadNumber<uint64_t>(value);
}

bool StreamByteReader::ReadInt64(int64_t& value) {
  return ReadNumber<int64_t>(value);
}

bool StreamByteReader::ReadFloat(float& value) {
  return ReadNumber<float>(value);
}

bool StreamByteReader::ReadDouble(double& value) {
  return ReadNumber<double>(value);
}

bool StreamByteReader::ReadString(std::string& value) {
  uint32_t length;  // with the zero behind the text
  if (!ReadUInt32(length) || length == 0) return false;
  const uint8_t* bytes = Take(length);
  if (!bytes) return false;
  // "abc" comes as the length 4 and four bytes, the last of which is dropped without a look at it.
  value.assign(reinterpret_cast<const char*>(bytes), length - 1);
  MendUtf8(value);
  return true;
}

bool StreamByteReader::ReadUTF8String(std::string& value) {
  return ReadString(value);
}

bool StreamByteReader::ReadStringNoLen(std::string& value) {
  // IncPosi may have left the cursor past the end, where the search below would start behind its
  // own limit.
  if (GetRemain() <= 0) return false;
  const uint8_t* end = std::find(Here(), m_pData + m_nLength, 0);
  if (end == m_pData + m_nLength) return false;
  value.assign(Here(), end);
  MendUtf8(value);
  m_nCurPosi = int32_t(end + 1 - m_pData);
  return true;
}

bool StreamByteReader::ReadUnicodeLen(std::string& value, int32_t len) {
  const uint8_t* bytes = len < 0 ? nullptr : Take(len);
  if (!bytes) return false;
  // An odd last byte is consumed but ignored: 7 bytes give 3 units. The text ends at the first
  // zero unit, or fills the field when there is none.
  datal.resize(len / 2);
  std::memcpy(datal.data(), bytes, datal.size() * 2);
  value = ToUtf8(std::u16string_view(datal).substr(0, datal.find(u'\0')));
  return true;
}

bool StreamByteReader::ReadObject(ObjID& value) {
  // Read into a local first, so that a missing second half doesn't leave the caller with half an
  // id.
  ObjID read;
  if (!ReadUInt32(read.m_nIdent) || !ReadUInt32(read.m_nSerial)) return false;
  value = read;
  return true;
}

bool StreamByteReader::ReadUserData(std::vector<uint8_t>& value) {
  // Counts the bytes alone, with no closing zero as in ReadString, so 0 is valid and gives an
  // empty array.
  uint32_t length;
  if (!ReadUInt32(length)) return false;
  const uint8_t* bytes = Take(length);
  if (!bytes) return false;
  value.assign(bytes, bytes + length);
  return true;
}

bool StreamByteReader::ReadUserDataNoLen(std::vector<uint8_t>& value, int32_t len) {
  const uint8_t* bytes = len < 0 ? nullptr : Take(len);
  if (!bytes) return false;
  value.assign(bytes, bytes + len);
  return true;
}

}  // namespace game
