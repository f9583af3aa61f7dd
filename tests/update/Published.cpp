/*
 * Makes what the update tests let a server hand out: asset lists, asset files and archives, in a
 * folder named after the process so that tests running side by side don't meet. PutAsset writes a
 * file and changes the list in memory, and PutLists then writes that list out. Changed client
 * content is packed apart from this, by running the project's Python tools on a copy.
 */
#include "update/Published.h"

#include <unistd.h>

#include "engine/storage/AppPaths.h"
#include "engine/storage/Files.h"
#include "engine/storage/Md5.h"

namespace game {

std::string ArchiveOf(const NamedBytes& records) {
  std::string archive;
  // Appends four bytes, the lowest first: 300 becomes 2C 01 00 00.
  auto number = [&](size_t value) {
    for (int shift = 0; shift < 32; shift += 8) archive += char(value >> shift);
  };
  for (const auto& [name, content] : records) {
    // The record's length counts the two length fields after it, but not itself. The name "c" with
    // the content "C" gives 10, and the record takes 14 bytes.
    number(8 + name.size() + content.size());
    number(name.size());
    archive += name;
    number(content.size());
    archive += content;
  }
  return archive;
}

std::filesystem::path PackChanged(const std::filesystem::path& workFolder, const NamedBytes& files) {
  std::filesystem::path built = AppPaths::Packaged().parent_path();
  std::filesystem::create_directories(workFolder);
  // The path is relative, as are those of the tools below, so the test must run from the project's
  // root.
  std::filesystem::copy("content", workFolder / "content", std::filesystem::copy_options::recursive);
  for (const auto& [name, text] : files) {
    std::filesystem::create_directories((workFolder / "content" / name).parent_path());
    OverwriteFile(workFolder / "content" / name, text);
  }
  // The && stops at the first step that fails, and its exit status then raises the error.
  std::string command = fmt::format(
      "cp -r {1}/packaged* {0} && python3 tools/tables.py {0}/content/tables {0}/tables && "
      "python3 tools/pack.py --content {0}/content --tables {0}/tables --output {0}/packaged "
      "--baker {1}/bake_navigation --version 1.0.0",
      workFolder.string(), built.string());
  if (std::system(command.c_str()) != 0) throw Error("the changed content can't be packed");
  return workFolder / "packaged";
}

Published::Published()
    : folder(std::filesystem::temp_directory_path() / fmt::format("published-{}", getpid())),
      list(ResVersionList::Parse(ReadFile(AppPaths::Packaged() / "ResVersion1.0.0.xml").value())) {
  std::filesystem::remove_all(folder);  // left by a killed test
  PutLists(list.version);
  PutArchive(0, "");
}

Published::~Published() {
  std::filesystem::remove_all(folder);
}

void Published::Put(const std::string& path, const std::string& bytes) {
  std::filesystem::create_directories((folder / path).parent_path());
  OverwriteFile(folder / path, bytes);
}

std::string Published::PutAsset(const std::string& name, const std::string& bytes) {
  // A new entry takes the old one's place, so an entry that a test has kept still describes the
  // old bytes and can be put back.
  VersionAssetData& entry = *(list.assets[name] = Make<VersionAssetData>());
  entry.name = name;
  entry.md5 = Md5::Of(bytes);
  // Kilobytes, rounded up: 1024 bytes give 1 and 1025 give 2.
  entry.size = int(bytes.size() + 1023) / 1024;
  // A video keeps its name. Any other asset is named by its MD5 within its folder, so two with the
  // same bytes in one folder share a file.
  std::string path =
      name.starts_with("Video/") ? name : (std::filesystem::path(name).parent_path() / entry.md5).string();
  Put(path, bytes);
  return path;
}

void Published::PutLists(const std::string& version) {
  Put("ResVersion1.0.0.xml", ResVersionList::ToXml(version, list.assets));
  // The app's list carries the same version but names no assets.
  Put("AppResVersion1.0.0.xml", ResVersionList::ToXml(version, {}));
}

void Published::PutArchive(int version, const std::string& bytes) {
  Put(fmt::format("Zip{}.zab", version), bytes);
  Put("ZipVersion.xml", fmt::format("<root version='{}' size='{}'/>", version, bytes.size()));
}

}  // namespace game
