#include "engine/assets/AssetBundle.h"

#include "EngineTest.h"
#include "PackedContent.h"
#include "engine/assets/AssetLoading.h"
#include "engine/assets/BuiltIn.h"
#include "engine/assets/BundleOpening.h"
#include "engine/assets/Sprite.h"
#include "engine/assets/TextAsset.h"
#include "engine/core/Background.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/AppPaths.h"

namespace engine {
namespace {

const std::string kPng("\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\0\x10\0\0\0\x20", 24);

class AssetBundleTest : public EngineTest {
 protected:
  PackedContent content;
};

TEST_F(AssetBundleTest, AssetsAreSharedAndOutliveTheirBundle) {
  content.Add("Textures/Fire.png", kPng);
  ASSERT_EQ(content.Pack(), "");
  Own<AssetBundle> bundle = AssetBundle::Open(content.Bundle("textures/fire"));
  Own<Object> texture = bundle->Load("fire");
  EXPECT_EQ(texture, bundle->Load("fire"));
  EXPECT_FALSE(bundle->Load("water"));
  bundle = nullptr;
  auto* fire = dynamic_cast<Texture*>(texture.Get());
  ASSERT_TRUE(fire);
  EXPECT_EQ(fire->Name(), "fire");
  EXPECT_EQ(fire->Width(), 16);
  EXPECT_EQ(fire->Height(), 32);
}

TEST_F(AssetBundleTest, BackgroundLoadingGivesTheSame) {
  content.Add("Local/List.json", "{}");
  ASSERT_EQ(content.Pack(), "");
  BundleOpening opening(content.Bundle("local/list"));
  Background::Finish();
  ASSERT_TRUE(opening.IsDone());
  Own<AssetBundle> bundle = opening.Finish();
  AssetLoading loading(*bundle, "list");
  loading.ReadInBackground();
  Background::Finish();
  ASSERT_TRUE(loading.IsDone());
  Own<Object> text = loading.Finish();
  EXPECT_EQ(dynamic_cast<TextAsset&>(*text).Text(), "{}");
  EXPECT_EQ(bundle->Load("list"), text);
}

// Every byte of a bundle matters: whichever is lost or altered, the bundle or its asset isn't there, and the
// log says which one it was.
TEST_F(AssetBundleTest, DamageIsNoticed) {
  content.Add("A/Text.txt", "some text");
  ASSERT_EQ(content.Pack(), "");
  std::string path = content.Bundle("a/text");
  std::ifstream file(path, std::ios::binary);
  const std::string whole{std::istreambuf_iterator<char>(file), {}};
  auto isThere = [&](const std::string& bytes) {
    std::ofstream(path, std::ios::binary) << bytes;
    mLog.clear();
    Own<AssetBundle> bundle = AssetBundle::Open(path);
    bool loaded = bundle && bundle->Load("text");
    EXPECT_EQ(loaded, !Logged(path));
    return loaded;
  };
  EXPECT_TRUE(isThere(whole));
  for (size_t i = 0; i < whole.size(); ++i) {
    std::string altered = whole;
    altered[i] ^= 0x10;
    EXPECT_FALSE(isThere(altered)) << "altered byte " << i;
    EXPECT_FALSE(isThere(whole.substr(0, i))) << "cut at " << i;
  }
  std::filesystem::remove(path);
  EXPECT_FALSE(AssetBundle::Open(path));
}

TEST_F(AssetBundleTest, ScenesAndBuiltInAssetsComeFromThePackage) {
  content.Add("Scenes/Cave.xml", R"(<Scene><Object name="Rock"><Object name="Moss"/></Object></Scene>)");
  content.Add("Resources/Movie/Intro.txt", "a ninja");
  ASSERT_EQ(content.Pack(), "");
  std::filesystem::path packaged = AppPaths::Packaged();
  AppPaths::SetPackaged(content.packaged());
  Scenes::Load("Cave");
  Frame();
  EXPECT_TRUE(SceneObject::Find("Rock/Moss"));
  EXPECT_TRUE(BuiltIn::Load("Movie/Intro"));
  EXPECT_FALSE(BuiltIn::Load("Movie/Outro"));
  Scenes::Load("Nowhere");
  Frame();
  EXPECT_TRUE(Logged("Nowhere"));
  AppPaths::SetPackaged(packaged);
}

}  // namespace
}  // namespace engine
