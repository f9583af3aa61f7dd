/*
 * Reads files by offset through a descriptor that the object holds from construction to
 * destruction. The size is taken once on opening, and Read checks its range against it.
 */
#include "engine/assets/PackageFile.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include "engine/core/Error.h"
#include "engine/storage/AppPaths.h"

namespace engine {

// Here the package is a folder.
static std::string PathOf(std::string location) {
  constexpr std::string_view kScheme = "jar:file://", kInside = "!/assets/";
  if (location.starts_with(kScheme)) location.erase(0, kScheme.size());
  if (size_t end = location.find(kInside); end != location.npos) location.replace(end, kInside.size(), "/");
  return location;
}

PackageFile::PackageFile(const std::string& location) {
  mFile = open(PathOf(location).c_str(), O_RDONLY | O_CLOEXEC);
  struct stat facts {};
  if (mFile < 0 || fstat(mFile, &facts) != 0) {
    // Kept before close, which may overwrite errno.
    int error = errno;
    if (mFile >= 0) close(mFile);
    throw Error("{}", std::strerror(error));
  }
  mSize = uint64_t(facts.st_size);
}

PackageFile::~PackageFile() {
  close(mFile);
}

std::string PackageFile::Read(uint64_t offset, size_t count) const {
  // Written as a subtraction because offset + count could wrap round and pass the check.
  if (offset > mSize || count > mSize - offset) throw Error("it is cut short");
  std::string bytes(count, '\0');
  for (size_t done = 0; done < count;) {
    // pread leaves the shared file position alone, so threads can read through one object. It may
    // return less than asked, hence the loop.
    ssize_t read = pread(mFile, bytes.data() + done, count - done, off_t(offset + done));
    if (read < 0 && errno == EINTR) continue;
    if (read < 0) throw Error("{}", std::strerror(errno));
    // The end came before the size noted on opening, so the file has shrunk since.
    if (read == 0) throw Error("it is cut short");
    done += size_t(read);
  }
  return bytes;
}

std::string PackageFile::ReadAll(const std::string& location) {
  PackageFile file(location);
  return file.Read(0, file.Size());
}

std::string PackageFile::PackageLocation() {
  return "jar:file://" + AppPaths::Packaged().string() + "!/assets";
}

}  // namespace engine
