#pragma once

#include <cstdint>
#include <filesystem>
#include <fstream>
#include <map>
#include <string>
#include <string_view>
#include <variant>

namespace engine {

using KeyValues = std::map<std::string, std::variant<int32_t, float, std::string>, std::less<>>;

// Keys and values as bytes, a record each.
std::string WriteKeyValues(const KeyValues& values);
// Reads up to the first record that is damaged or cut short; returns how many bytes were whole.
size_t ReadKeyValues(std::string_view bytes, KeyValues& values);

// Keys and values kept in a file. A change is appended at once, so that it outlives a crash of the app, at
// the cost of a small write. What a crash has cut short is dropped when the file is read again, and outdated
// records are once they prevail. When the file can't be written, the values last as long as the app runs.
class KeyValueFile {
 public:
  explicit KeyValueFile(std::filesystem::path path);

  const KeyValues& Values() const { return mValues; }
  void Set(std::string_view key, KeyValues::mapped_type value);
  void Remove(std::string_view key);  // nothing of the value is left in the file

 private:
  void Read();
  void Rewrite();

  std::filesystem::path mPath;
  KeyValues mValues;
  std::ofstream mFile;  // closed while the file has to be written anew
  size_t mSize = 0;
  size_t mSizeWhenWritten = 0;  // without outdated records
};

}  // namespace engine
