/*
 * Keeps settings in memory and, as a row of records with checksums, in a file. Reading goes
 * through the records in order, so a later one replaces an earlier one of the same key; that lets
 * Set append a single record instead of writing everything. Rewrite puts one record per key into a
 * new file when outdated ones take too much room, a key is removed or appending isn't possible.
 */
#include "engine/storage/KeyValueFile.h"

#include <zlib.h>

#include "engine/core/Log.h"
#include "engine/storage/Files.h"

namespace engine {

namespace {

constexpr size_t kSpareBytes = 1 << 16;  // of outdated records

// A record: the length of what follows the head, its checksum, the length of the key, the value's type, the
// key and the value.
struct Head {
  // Counts the Key struct, the key and the value. An int under "vol" gives 8 + 3 + 4 = 15, and
  // with the head the record takes 23 bytes.
  uint32_t length;
  uint32_t checksum;
};
struct Key {
  uint32_t length;
  // The index of the variant's alternative: 0 for int32_t, 1 for float, 2 for a string. Files
  // depend on that order.
  uint32_t type;
};

std::string_view Bytes(const auto& data) {
  return {reinterpret_cast<const char*>(&data), sizeof(data)};
}
// Without this overload the one above would give the bytes of the string object, not its text.
std::string_view Bytes(const std::string& text) {
  return text;
}

uint32_t ChecksumOf(std::string_view bytes) {
  return crc32(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size());
}

// The body is put together first, because the head needs its length and checksum.
void WriteRecord(std::string& out, std::string_view key, const KeyValues::mapped_type& value) {
  std::string body(Bytes(Key{uint32_t(key.size()), uint32_t(value.index())}));
  body += key;
  std::visit([&](const auto& data) { body += Bytes(data); }, value);
  out += Bytes(Head{uint32_t(body.size()), ChecksumOf(body)});
  out += body;
}

// Takes a T from the front of the bytes; false when they are too few.
template <class T>
bool Take(std::string_view& bytes, T& data) {
  if (bytes.size() < sizeof(T)) return false;
  // Copied rather than cast, as the bytes may not be aligned for a T.
  std::memcpy(&data, bytes.data(), sizeof(T));
  bytes.remove_prefix(sizeof(T));
  return true;
}

template <class T>
bool ReadNumberAs(std::string_view bytes, KeyValues::mapped_type& value) {
  // The size must match exactly; bytes left over mean a damaged record.
  return bytes.size() == sizeof(T) && Take(bytes, value.emplace<T>());
}

bool ReadValue(uint32_t type, std::string_view bytes, KeyValues::mapped_type& value) {
  if (type == 0) return ReadNumberAs<int32_t>(bytes, value);
  if (type == 1) return ReadNumberAs<float>(bytes, value);
  value = std::string(bytes);
  return type == 2;
}

// Enters a value only after the whole record has been checked. On false, `bytes` may already have
// moved on, so its position is of no use then.
bool ReadRecord(std::string_view& bytes, KeyValues& values) {
  Head head;
  if (!Take(bytes, head) || head.length > bytes.size()) return false;
  std::string_view body = bytes.substr(0, head.length);
  bytes.remove_prefix(head.length);
  Key key;
  if (ChecksumOf(body) != head.checksum || !Take(body, key) || key.length > body.size()) return false;
  KeyValues::mapped_type value;
  if (!ReadValue(key.type, body.substr(key.length), value)) return false;
  values.insert_or_assign(std::string(body.substr(0, key.length)), std::move(value));
  return true;
}

}  // namespace

std::string WriteKeyValues(const KeyValues& values) {
  std::string bytes;
  for (const auto& [key, value] : values) WriteRecord(bytes, key, value);
  return bytes;
}

// Returns where the last whole record ends. With two records of 23 bytes and 10 bytes of a third,
// that is 46, and the first two values are in the map.
size_t ReadKeyValues(std::string_view bytes, KeyValues& values) {
  std::string_view rest = bytes;
  size_t whole = 0;
  while (ReadRecord(rest, values)) whole = bytes.size() - rest.size();
  return whole;
}

// Doesn't throw when the file can't be read: the settings then start empty and the next change
// goes through Rewrite.
KeyValueFile::KeyValueFile(std::filesystem::path path) : mPath(std::move(path)) {
  try {
    Read();
  } catch (const std::exception& error) {
    Log::Error(fmt::format("settings are lost: {}", error.what()));
  }
}

void KeyValueFile::Read() {
  std::optional<std::string> bytes = ReadFile(mPath);
  if (!bytes) return;
  mSize = ReadKeyValues(*bytes, mValues);
  mSizeWhenWritten = WriteKeyValues(mValues).size();
  // The file is opened for appending only if all of it was readable. Records behind a damaged one
  // would never be read, so otherwise it stays closed and the next change rewrites it.
  if (mSize == bytes->size()) {
    mFile.open(mPath, std::ios::binary | std::ios::app);
  } else {
    Log::Warning(fmt::format("{}: dropped what stands behind byte {}", mPath.native(), mSize));
  }
}

void KeyValueFile::Set(std::string_view key, KeyValues::mapped_type value) {
  auto found = mValues.find(key);
  if (found == mValues.end()) {
    found = mValues.emplace(key, std::move(value)).first;
  } else if (found->second != value) {
    found->second = std::move(value);
  } else {
    return;
  }
  std::string record;
  WriteRecord(record, key, found->second);
  mSize += record.size();
  // mSize already includes the new record. A file that had 1000 bytes when written may grow to 2 *
  // 1000 + 65536 = 67536 before it is rewritten. If writing fails, Rewrite takes over too.
  bool appended = mFile.is_open() && mSize <= 2 * mSizeWhenWritten + kSpareBytes &&
                  mFile.write(record.data(), record.size()).flush();
  if (!appended) Rewrite();
}

void KeyValueFile::Remove(std::string_view key) {
  auto found = mValues.find(key);
  if (found == mValues.end()) return;
  mValues.erase(found);
  // No record can say that a key is gone, and its old ones would bring it back at the next start.
  Rewrite();
}

void KeyValueFile::Rewrite() {
  // Closed first, since a stream left open would go on writing to the replaced file, which no
  // longer has a name.
  mFile = {};
  std::string bytes = WriteKeyValues(mValues);
  mSize = mSizeWhenWritten = bytes.size();
  try {
    ReplaceFile(mPath, bytes);
    mFile.open(mPath, std::ios::binary | std::ios::app);
  } catch (const std::exception& error) {
    // The values stay in memory and the file stays closed, so the next change tries to write all
    // of them again.
    Log::Error(fmt::format("settings are not kept: {}", error.what()));
  }
}

}  // namespace engine
