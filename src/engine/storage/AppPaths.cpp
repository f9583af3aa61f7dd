/*
 * Holds the folders for packaged and for written files, which by default stand beside the running
 * executable.
 */
#include "engine/storage/AppPaths.h"

namespace engine {

namespace {

std::filesystem::path Made(std::filesystem::path folder) {
  std::error_code ignored;  // whoever writes there learns of it
  std::filesystem::create_directories(folder, ignored);
  return folder;
}

std::filesystem::path gPackaged = AppPaths::BesideTheProgram("packaged");

// The default folder is made on the first call, not at the program's start. The result is a
// reference so that SetPersistent can assign through it.
std::filesystem::path& PersistentFolder() {
  static std::filesystem::path folder = Made(AppPaths::BesideTheProgram("data"));
  return folder;
}

}  // namespace

const std::filesystem::path& AppPaths::Packaged() {
  return gPackaged;
}

const std::filesystem::path& AppPaths::Persistent() {
  return PersistentFolder();
}

std::filesystem::path AppPaths::BesideTheProgram(const char* name) {
  // Linux keeps this link to the running executable, so the result doesn't depend on the working
  // directory. read_symlink raises an error if it can't be read.
  return std::filesystem::read_symlink("/proc/self/exe").parent_path() / name;
}

void AppPaths::SetPackaged(std::filesystem::path folder) {
  gPackaged = std::move(folder);
}

void AppPaths::SetPersistent(std::filesystem::path folder) {
  PersistentFolder() = Made(std::move(folder));
}

}  // namespace engine
