#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

// Files and directories for scripts. What the file system refuses is raised as an error.
class QFileUtils {
 public:
  static bool Exists(const std::string& fileName);
  static bool ExistsDir(const std::string& dirName);
  static bool CreateDir(const std::string& dirName);    // with missing parents
  static bool CreateFile(const std::string& fileName);  // empty, unless it exists

  // Nothing when there is no such file. The texts are in UTF-8, or in what the file's byte order mark says.
  static std::optional<std::string> Read(const std::string& fileName);
  static std::optional<std::vector<uint8_t>> ReadBinary(const std::string& fileName);
  static std::optional<std::string> ReadLine(
      const std::string& fileName);  // the first; nothing if it's empty

  // These replace the content of a file that exists, and are false when there is none or nothing to write.
  static bool Write(const std::string& fileName, const std::string& content);
  static bool WriteBytes(const std::string& fileName, const std::vector<uint8_t>& bytes);
  static bool WriteLine(const std::string& fileName, const std::string& content);  // at the end of the file

  static bool CopyDir(const std::string& fromDir, const std::string& toDir);
  static bool DeleteFile(const std::string& fileName);
  // Deletes the files in the whole tree; the directories stay.
  static void DeleteDir(const std::string& dir);
  // Deletes an empty directory. Of one that isn't empty it deletes the files, but only when `onlyDir` is set.
  static bool DeleteDir(const std::string& dir, bool onlyDir);
  // Whether any directory below `dir` holds the file; `dir` itself doesn't count.
  static bool FindFile(const std::string& dir, const std::string& fileName);
};

}  // namespace game
