#include "engine/assets/BuiltIn.h"
#include "engine/scene/SceneObject.h"
#include "resources/ResourceTest.h"
#include "ui/widgets/images/AtlasManager.h"

namespace game {
namespace {

// The client's own content, as the build has packed it: an asset that can't be loaded says why in the log.
TEST_F(ResourceTest, AllOfTheContentLoads) {
  SceneObject::Create("atlases").Add<AtlasManager>();
  ASSERT_TRUE(Prepare());
  for (const auto& [name, asset] : *mBackEnd->mNameMD5Dic) {
    if (name == "ABManifest.xml" || name == "configxml" || name == "luascript" || name.ends_with(".mp4"))
      continue;
    bool loaded = false;
    IResManager::Instance->LoadUIAsset(
        name, [&](const Own<Object>& o, const Value&) { loaded = bool(o); }, {}, "", false, false);
    EXPECT_TRUE(loaded) << name << ": " << testing::PrintToString(mLog);
  }
  const std::filesystem::path folder = "content/Resources";
  for (const auto& file : std::filesystem::recursive_directory_iterator(folder))
    if (file.is_regular_file()) {
      std::string path = file.path().lexically_relative(folder).replace_extension();
      EXPECT_TRUE(BuiltIn::Load(path)) << path << ": " << testing::PrintToString(mLog);
    }
}

}  // namespace
}  // namespace game
