/*
 * Gives a test a temporary folder to write content into, runs the build's Python tools on it and
 * finds the packed results. Add comes first, then Pack, and only then Bundle, which reads the list
 * that packing leaves. The tools are named by relative paths, so the test has to run from the
 * folder that holds "tools".
 */
#pragma once

#include <filesystem>
#include <fstream>
#include <map>
#include <string>

// Content of a test's own, packed as the build packs the client's.
class PackedContent {
 public:
  PackedContent() {
    std::string name = (std::filesystem::temp_directory_path() / "contentXXXXXX").string();
    // Replaces the six X's in place, so name holds the real path afterwards.
    if (!mkdtemp(name.data())) throw std::runtime_error("no temporary folder");
    folder = name;
  }
  ~PackedContent() { std::filesystem::remove_all(folder); }
  // A copy would remove the same folder a second time, under the first one's feet.
  PackedContent(const PackedContent&) = delete;

  void Add(const std::string& path, const std::string& text) {
    std::filesystem::path file = folder / "content" / path;
    std::filesystem::create_directories(file.parent_path());
    // The stream is a temporary, so the file is written out and closed by the end of this
    // statement, before a tool can read it.
    std::ofstream(file, std::ios::binary) << text;
  }
  // Returns what tools/pack.py has to complain about.
  std::string Pack() {
    // The baker is expected beside the running test program, wherever that was built.
    std::filesystem::path baker =
        std::filesystem::read_symlink("/proc/self/exe").replace_filename("bake_navigation");
    return ComplaintOf("python3 tools/pack.py --version 1.0.0 --content " + (folder / "content").string() +
                       " --tables " + (folder / "content/tables").string() + " --output " +
                       packaged().string() + " --baker " + baker.string());
  }
  // The same of tools/tables.py, which puts the tables' binary form into the folder "compiled".
  std::string CompileTables() {
    const std::string content = folder / "content";
    return ComplaintOf("python3 tools/tables.py " + content + "/tables " + (folder / "compiled").string() +
                       " " + content);
  }
  std::filesystem::path packaged() const { return folder / "packaged"; }
  // The packed file of an asset.
  std::filesystem::path Bundle(const std::string& name) const {
    std::ifstream file(packaged() / "ResVersion1.0.0.xml");
    std::string list{std::istreambuf_iterator<char>(file), {}};
    // The quotes on both sides make the whole name match: "b" finds neither "ab" nor "bc". The 32
    // characters after the entry are the packed file's name, so "a/b" is found in the folder "a"
    // under those.
    std::string entry = "n=\"" + name + "\" m=\"";
    size_t start = list.find(entry);
    if (start == list.npos) throw std::runtime_error("no bundle " + name);
    return packaged() / std::filesystem::path(name).parent_path() / list.substr(start + entry.size(), 32);
  }

  std::filesystem::path folder;

 private:
  std::string ComplaintOf(const std::string& command) {
    std::string said = folder / "said";
    // An exit code of 0 counts as no complaint, even if the tool has printed something. Otherwise
    // both its output and its errors are returned.
    if (std::system((command + " > " + said + " 2>&1").c_str()) == 0) return "";
    std::ifstream file(said);
    return {std::istreambuf_iterator<char>(file), {}};
  }
};
