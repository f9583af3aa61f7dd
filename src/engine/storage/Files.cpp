/*
 * Reads and writes files through POSIX descriptors and turns failures into Errors. ReplaceFile
 * writes a neighbour file, flushes it, renames it over the target and then flushes the folder; in
 * this order the new name can't reach the disk before its content. OverwriteFile and AppendToFile
 * write to the path directly and don't wait for the disk.
 */
#include "engine/storage/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include "engine/core/Error.h"

namespace engine {

namespace {

// Owns the descriptor from construction to destruction. If opening fails the constructor throws
// and the destructor doesn't run, but then there is nothing to close.
class OpenFile {
 public:
  // The mode 0600 counts only for a file that is created here; an existing one keeps its rights.
  OpenFile(const std::filesystem::path& path, int flags)
      : mPath(path), mDescriptor(open(path.c_str(), flags | O_CLOEXEC, 0600)) {
    Check(mDescriptor >= 0, "open");
  }
  ~OpenFile() { close(mDescriptor); }

  std::string Read() {
    std::string content;
    std::array<char, 1 << 16> part;
    while (true) {
      ssize_t size = read(mDescriptor, part.data(), part.size());
      // A signal interrupted the call before it read anything, so it is simply repeated.
      if (size < 0 && errno == EINTR) continue;
      Check(size >= 0, "read");
      if (size == 0) return content;
      content.append(part.data(), size);
    }
  }
  void Write(std::string_view bytes) {
    while (!bytes.empty()) {
      ssize_t written = write(mDescriptor, bytes.data(), bytes.size());
      if (written < 0 && errno == EINTR) continue;
      Check(written >= 0, "write");
      // The system may take only a part; the next round writes what is left.
      bytes.remove_prefix(written);
    }
  }
  void Flush() { Check(fsync(mDescriptor) == 0, "flush"); }
  void FlushDisk() { Check(syncfs(mDescriptor) == 0, "flush"); }

 private:
  void Check(bool done, const char* what) const {
    if (!done) throw Error("{}: can't {}: {}", mPath.native(), what, std::strerror(errno));
  }

  // Only a reference, so the path has to outlive this object.
  const std::filesystem::path& mPath;
  int mDescriptor;
};

}  // namespace

std::optional<std::string> ReadFile(const std::filesystem::path& path) {
  if (!std::filesystem::exists(path)) return std::nullopt;
  return OpenFile(path, O_RDONLY).Read();
}

void ReplaceFile(const std::filesystem::path& path, std::string_view content) {
  UnfinishedFile file(path);
  file.Write(content);
  file.Flush();
  file.Finish();
  OpenFile(path.parent_path(), O_RDONLY | O_DIRECTORY).Flush();  // the new name
}

class UnfinishedFile::Writer {
 public:
  explicit Writer(std::filesystem::path at) : path(std::move(at)), file(path, O_WRONLY | O_CREAT | O_TRUNC) {}

  // Declared before `file`, which is opened with it and goes on referring to it.
  const std::filesystem::path path;
  OpenFile file;
};

UnfinishedFile::UnfinishedFile(std::filesystem::path path) : mPath(std::move(path)) {
  if (mPath.has_parent_path()) std::filesystem::create_directories(mPath.parent_path());
  // Being in the same folder, it is on the same file system, without which rename can't replace
  // the target in one step.
  mWriter = std::make_unique<Writer>(mPath.native() + ".new");
}

UnfinishedFile::~UnfinishedFile() {
  std::error_code ignored;
  // After Finish there is no writer, so only an unfinished file is removed. The error code keeps
  // the destructor from throwing.
  if (mWriter) std::filesystem::remove(mWriter->path, ignored);
}

void UnfinishedFile::Write(std::string_view bytes) {
  mWriter->file.Write(bytes);
}

void UnfinishedFile::Flush() {
  mWriter->file.Flush();
}

void UnfinishedFile::Finish() {
  // If this throws, the writer is still there and the destructor cleans up. After success Write
  // and Flush may no longer be called.
  std::filesystem::rename(mWriter->path, mPath);
  mWriter = nullptr;
}

void FlushFiles(std::span<const std::filesystem::path> files) {
  constexpr size_t kMostOneByOne = 16;  // for more, the whole disk at once is quicker
  // Any of the files will do to name the disk, as all are on the same one.
  if (files.size() > kMostOneByOne) return OpenFile(files[0], O_RDONLY).FlushDisk();
  for (const std::filesystem::path& file : files) OpenFile(file, O_RDONLY).Flush();
}

void OverwriteFile(const std::filesystem::path& path, std::string_view content) {
  OpenFile(path, O_WRONLY | O_CREAT | O_TRUNC).Write(content);
}

void AppendToFile(const std::filesystem::path& path, std::string_view content) {
  OpenFile(path, O_WRONLY | O_CREAT | O_APPEND).Write(content);
}

}  // namespace engine
