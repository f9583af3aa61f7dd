#include "engine/storage/AppPaths.h"

namespace engine {

namespace {

std::filesystem::path BesideTheProgram(const char* name) {
  return std::filesystem::read_symlink("/proc/self/exe").parent_path() / name;
}

std::filesystem::path gPackaged = BesideTheProgram("packaged");
std::filesystem::path gPersistent = BesideTheProgram("data");

}  // namespace

const std::filesystem::path& AppPaths::Packaged() {
  return gPackaged;
}

const std::filesystem::path& AppPaths::Persistent() {
  return gPersistent;
}

void AppPaths::SetPackaged(std::filesystem::path folder) {
  gPackaged = std::move(folder);
}

void AppPaths::SetPersistent(std::filesystem::path folder) {
  gPersistent = std::move(folder);
}

}  // namespace engine
