#pragma once

#include <cstdint>
#include <string>

namespace engine {

// A file of the device or of the app's package, open for reading on any thread. What the package holds is
// located as "PACKAGE!/assets/FILE", with or without "jar:file://" before it. Raises an Error when the file
// or a part of it can't be read.
class PackageFile {
 public:
  static std::string PackageLocation();  // of all that the package holds

  explicit PackageFile(const std::string& location);
  ~PackageFile();
  PackageFile(const PackageFile&) = delete;
  PackageFile& operator=(const PackageFile&) = delete;

  uint64_t Size() const { return mSize; }
  std::string Read(uint64_t offset, size_t count) const;

  static std::string ReadAll(const std::string& location);

 private:
  int mFile;
  uint64_t mSize = 0;
};

}  // namespace engine
