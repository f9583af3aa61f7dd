#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "engine/core/Markers.h"

namespace engine {

// The whole file; nothing when there is none. Raises an Error when it can't be read.
std::optional<std::string> ReadFile(const std::filesystem::path& path);

// Writes the file whole or not at all: whatever happens on the way, the path holds the old content or the
// new. Only the user can read it. Makes missing folders; raises an Error when it can't be written.
void ReplaceFile(const std::filesystem::path& path, std::string_view content);

// Write the file itself, which they make when it is missing, and touch nothing beside it. They raise an Error
// with the system's reason.
void OverwriteFile(const std::filesystem::path& path, std::string_view content);
void AppendToFile(const std::filesystem::path& path, std::string_view content);

// A file that is written in pieces beside its place, and takes that only once it is finished. It then
// outlives the end of the app, but a loss of power only after FlushFiles. Makes missing folders; raises an
// Error when it can't be written.
class HIDDEN UnfinishedFile {
 public:
  explicit UnfinishedFile(std::filesystem::path path);
  ~UnfinishedFile();  // leaves nothing of what wasn't finished
  UnfinishedFile(const UnfinishedFile&) = delete;

  void Write(std::string_view bytes);
  void Flush();
  void Finish();

 private:
  class Writer;

  const std::filesystem::path mPath;
  std::unique_ptr<Writer> mWriter;
};

// Waits until files of one disk are on it. Raises an Error when they can't be brought there.
void FlushFiles(std::span<const std::filesystem::path> files);

}  // namespace engine
