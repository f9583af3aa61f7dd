#include "app/helpers/QFileUtils.h"

#include <filesystem>

#include "engine/core/Absent.h"
#include "engine/core/Error.h"
#include "engine/core/text/Text.h"
#include "engine/core/text/Unicode.h"
#include "engine/storage/Files.h"

namespace game {

namespace fs = std::filesystem;

namespace {

bool IsBlank(const std::string& name) {
  return Trimmed(name).empty();
}

// These don't ask the operations below, which scripts may have replaced.
bool IsFile(const fs::path& path) {
  return fs::exists(path) && !fs::is_directory(path);
}

// All else that keeps a file from being written is told as the system tells it.
void RefuseReadOnly(const std::string& fileName) {
  constexpr fs::perms kWritable = fs::perms::owner_write | fs::perms::group_write | fs::perms::others_write;
  if (IsFile(fileName) && (fs::status(fileName).permissions() & kWritable) == fs::perms::none)
    throw Error("文件fileName={}是只读文件不能写入!", fileName);
}

// Units of UTF-16 of either byte order as a text.
std::string FromUtf16(std::string_view bytes, bool bigEndian) {
  std::u16string units;
  for (size_t i = 0; i + 1 < bytes.size(); i += 2)
    units += char16_t(uint8_t(bytes[i + bigEndian]) | uint8_t(bytes[i + !bigEndian]) << 8);
  return ToUtf8(units);
}

std::string DecodeText(std::string bytes) {
  if (bytes.starts_with("\xEF\xBB\xBF")) return bytes.substr(3);
  if (bytes.starts_with("\xFF\xFE")) return FromUtf16(std::string_view(bytes).substr(2), false);
  if (bytes.starts_with("\xFE\xFF")) return FromUtf16(std::string_view(bytes).substr(2), true);
  return bytes;
}

bool Replace(const std::string& fileName, std::string_view content) {
  if (!QFileUtils::Exists(fileName)) return false;
  RefuseReadOnly(fileName);
  OverwriteFile(fileName, content);
  return true;
}

// The files of the whole tree, each folder's own before those of the folders in it. Listed before they are
// touched, so that a copy into the tree itself ends.
std::vector<fs::path> FilesBelow(const fs::path& dir) {
  std::vector<fs::path> files, folders;
  for (const fs::directory_entry& entry : fs::directory_iterator(dir)) {
    if (!entry.is_directory()) files.push_back(entry.path());
    if (entry.is_directory() && !entry.is_symlink()) folders.push_back(entry.path());
  }
  for (const fs::path& folder : folders) std::ranges::copy(FilesBelow(folder), std::back_inserter(files));
  return files;
}

}  // namespace

bool QFileUtils::Exists(const std::string& fileName) {
  PATCHABLE(fileName);
  return !IsBlank(fileName) && IsFile(fileName);
}

bool QFileUtils::ExistsDir(const std::string& dirName) {
  PATCHABLE(dirName);
  return fs::is_directory(dirName);
}

bool QFileUtils::CreateDir(const std::string& dirName) {
  PATCHABLE(dirName);
  fs::create_directories(dirName);
  return true;
}

bool QFileUtils::CreateFile(const std::string& fileName) {
  PATCHABLE(fileName);
  if (!IsFile(fileName)) AppendToFile(fileName, "");
  return true;
}

std::optional<std::string> QFileUtils::Read(const std::string& fileName) {
  PATCHABLE(fileName);
  if (!Exists(fileName)) return std::nullopt;
  return DecodeText(ReadFile(fileName).value_or(""));
}

std::optional<std::vector<uint8_t>> QFileUtils::ReadBinary(const std::string& fileName) {
  PATCHABLE(fileName);
  if (!Exists(fileName)) return std::nullopt;
  std::string content = ReadFile(fileName).value_or("");
  return std::vector<uint8_t>(content.begin(), content.end());
}

std::optional<std::string> QFileUtils::ReadLine(const std::string& fileName) {
  PATCHABLE(fileName);
  if (!Exists(fileName)) return std::nullopt;
  std::string text = DecodeText(ReadFile(fileName).value_or(""));
  if (text.empty()) return std::nullopt;
  return text.substr(0, text.find_first_of("\r\n"));
}

bool QFileUtils::Write(const std::string& fileName, const std::string& content) {
  PATCHABLE(fileName, content);
  return !IsAbsent(content) && Replace(fileName, content);
}

bool QFileUtils::WriteBytes(const std::string& fileName, const std::vector<uint8_t>& bytes) {
  PATCHABLE(fileName, bytes);
  return !IsAbsent(bytes) && Replace(fileName, {reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

bool QFileUtils::WriteLine(const std::string& fileName, const std::string& content) {
  PATCHABLE(fileName, content);
  RefuseReadOnly(fileName);
  AppendToFile(fileName, content + '\n');
  return true;
}

bool QFileUtils::CopyDir(const std::string& fromDir, const std::string& toDir) {
  PATCHABLE(fromDir, toDir);
  if (IsAbsent(fromDir) || IsAbsent(toDir)) throw Error("参数为空");
  if (fromDir == toDir) throw Error("两个目录都是{}", fromDir);
  if (!fs::is_directory(fromDir)) throw Error("目录fromDir={}不存在", fromDir);
  if (toDir.empty()) throw Error("参数为空");  // or the copy would go wherever the client was started
  for (const fs::path& file : FilesBelow(fromDir)) {
    fs::path copy = toDir / file.lexically_relative(fromDir);
    CreateDir(copy.parent_path().string());
    fs::copy_file(file, copy, fs::copy_options::overwrite_existing);
  }
  return true;
}

bool QFileUtils::DeleteFile(const std::string& fileName) {
  PATCHABLE(fileName);
  return Exists(fileName) && fs::remove(fileName);
}

void QFileUtils::DeleteDir(const std::string& dir) {
  PATCHABLE(dir);
  if (!fs::is_directory(dir)) throw Error("目录不存在");
  std::vector<fs::path> files = FilesBelow(dir);
  std::for_each(files.rbegin(), files.rend(), [](const fs::path& file) { fs::remove(file); });
}

bool QFileUtils::DeleteDir(const std::string& dir, bool onlyDir) {
  PATCHABLE(dir, onlyDir);
  if (IsBlank(dir)) throw Error("目录dir={}不存在", dir);
  if (!fs::is_directory(dir)) return false;
  if (fs::is_empty(dir)) return fs::remove(dir);
  if (onlyDir) DeleteDir(dir);
  return onlyDir;
}

bool QFileUtils::FindFile(const std::string& dir, const std::string& fileName) {
  PATCHABLE(dir, fileName);
  if (IsBlank(dir) || IsBlank(fileName) || !fs::is_directory(dir)) return false;
  return std::ranges::any_of(fs::recursive_directory_iterator(dir), [&](const fs::directory_entry& entry) {
    return entry.is_directory() && IsFile(entry.path() / fileName);
  });
}

}  // namespace game
