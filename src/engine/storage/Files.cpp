#include "engine/storage/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include "engine/core/Error.h"

namespace engine {

namespace {

class OpenFile {
 public:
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
      bytes.remove_prefix(written);
    }
  }
  void Flush() { Check(fsync(mDescriptor) == 0, "flush"); }

 private:
  void Check(bool done, const char* what) const {
    if (!done) throw Error("{}: can't {}: {}", mPath.native(), what, std::strerror(errno));
  }

  const std::filesystem::path& mPath;
  int mDescriptor;
};

}  // namespace

std::optional<std::string> ReadFile(const std::filesystem::path& path) {
  if (!std::filesystem::exists(path)) return std::nullopt;
  return OpenFile(path, O_RDONLY).Read();
}

void ReplaceFile(const std::filesystem::path& path, std::string_view content) {
  std::filesystem::path folder = path.parent_path();
  std::filesystem::create_directories(folder);
  std::filesystem::path unfinished = path;
  unfinished += ".new";
  try {
    OpenFile file(unfinished, O_WRONLY | O_CREAT | O_TRUNC);
    file.Write(content);
    file.Flush();
    std::filesystem::rename(unfinished, path);
  } catch (...) {
    std::error_code ignored;
    std::filesystem::remove(unfinished, ignored);
    throw;
  }
  OpenFile(folder, O_RDONLY | O_DIRECTORY).Flush();  // the new name
}

void OverwriteFile(const std::filesystem::path& path, std::string_view content) {
  OpenFile(path, O_WRONLY | O_CREAT | O_TRUNC).Write(content);
}

void AppendToFile(const std::filesystem::path& path, std::string_view content) {
  OpenFile(path, O_WRONLY | O_CREAT | O_APPEND).Write(content);
}

}  // namespace engine
