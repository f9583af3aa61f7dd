/*
 * Runs the packer on small contents and compares the files it writes. Fill supplies the same five
 * sources to each test, and PackedFiles reads a packed directory into a map that can be compared
 * as a whole. Together they show that equal sources give equal packages, that a second run leaves
 * unchanged bundles alone, and that a fault is reported with the file it is in.
 */
#include <gmock/gmock.h>

#include "PackedContent.h"
#include "engine/assets/PackageFile.h"

namespace engine {
namespace {

using Files = std::map<std::string, std::string>;  // contents by path

// Paths are taken relative to the package, so that two contents in different directories can be
// equal.
Files PackedFiles(const PackedContent& content) {
  Files files;
  for (const auto& file : std::filesystem::recursive_directory_iterator(content.packaged()))
    if (file.is_regular_file())
      files[file.path().lexically_relative(content.packaged())] = PackageFile::ReadAll(file.path());
  return files;
}

void Fill(PackedContent& content) {
  // The tag spells the path of the other prefab, yet the panel must stay as it was packed when
  // that prefab changes.
  content.Add("Prefab/Panel.xml", R"(<Template><Object name="panel" tag="Prefab/Item"/></Template>)");
  content.Add("Prefab/Item.xml", R"(<Template><Object name="item"/></Template>)");
  content.Add("lua/Game/main.lua", "print('hello')");
  content.Add("tables/item.bytes", "rows");
  content.Add("Movie/Intro.mp4", "a film");
}

TEST(PackingTest, TheResultDependsOnTheContentAlone) {
  PackedContent one, other;
  for (PackedContent* content : {&one, &other}) {
    Fill(*content);
    ASSERT_EQ(content->Pack(), "");
  }
  EXPECT_EQ(PackedFiles(one), PackedFiles(other));
}

TEST(PackingTest, OnlyWhatChangesIsPackedAgain) {
  PackedContent content;
  Fill(content);
  ASSERT_EQ(content.Pack(), "");
  // Both paths are taken before the second Pack. The bundle of the item has another path once its
  // content has changed, which is why it is asked for again below.
  std::filesystem::path panel = content.Bundle("prefab/panel"), item = content.Bundle("prefab/item");
  auto panelsTime = std::filesystem::last_write_time(panel);
  content.Add("Prefab/Item.xml", R"(<Template><Object name="another item"/></Template>)");
  ASSERT_EQ(content.Pack(), "");
  EXPECT_EQ(std::filesystem::last_write_time(panel), panelsTime);
  EXPECT_FALSE(std::filesystem::exists(item));
  EXPECT_TRUE(std::filesystem::exists(content.Bundle("prefab/item")));

  PackedContent fresh;
  Fill(fresh);
  fresh.Add("Prefab/Item.xml", R"(<Template><Object name="another item"/></Template>)");
  ASSERT_EQ(fresh.Pack(), "");
  Files files = PackedFiles(content);
  for (const char* list :
       {"ResVersion1.0.0.xml", "AppResVersion1.0.0.xml"})  // whose version counts the changes
    files[list].replace(files[list].find("1.0.0.2"), 7, "1.0.0.1");
  EXPECT_EQ(files, PackedFiles(fresh));
}

TEST(PackingTest, AFaultNamesItsFile) {
  struct Case {
    const char *path, *text, *message;
  };
  // The two clashes are with sources from Fill: prefab/item.xml differs from one only in its
  // capitals, and lua/main.lua from another only in its folder.
  for (auto [path, text, message] : std::initializer_list<Case>{
           {"Prefab/A.xml", "<Template>", "Prefab/A.xml: "},
           {"Prefab/A.xml", "<Template><Object at='${n * m}' repeat='1..2'/></Template>",
            "Prefab/A.xml: ${n * m} can't be worked out"},
           {"Prefab/A.xml", "<Template><Object at='${2 * m}'/></Template>", "${2 * m} can't be worked out"},
           {"Prefab/A.psd", "", "Prefab/A.psd: there is no asset format"},
           {"prefab/item.xml", "<Template/>", "have the same name"},
           {"lua/main.lua", "", "have the same name"},
           {"Prefab/A'B.xml", "<Template/>", "A'B.xml: a name can't have"}}) {
    PackedContent content;
    Fill(content);
    content.Add(path, text);
    EXPECT_THAT(content.Pack(), testing::HasSubstr(message));
  }
}

}  // namespace
}  // namespace engine
