/*
 * Packs small made-up contents into real bundle files and loads them back. Tests add sources to
 * the content, call Pack, whose empty result means success, and open bundles by the path that
 * Bundle gives for a lower-case name without extension. They check sharing and lifetime of assets,
 * references between bundles, loading in the background, damaged files, and scenes and built-in
 * assets read from the package. An asset must survive its bundle, so several tests close bundles
 * before they look at what was loaded.
 */
#include "engine/assets/AssetBundle.h"

#include "EngineTest.h"
#include "PackedContent.h"
#include "engine/assets/AssetLoading.h"
#include "engine/assets/BuiltIn.h"
#include "engine/assets/BundleOpening.h"
#include "engine/assets/Sprite.h"
#include "engine/assets/TextAsset.h"
#include "engine/core/Background.h"
#include "engine/scene/Described.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/AppPaths.h"
#include "engine/ui/graphics/Image.h"

namespace engine {
namespace {

// The length is given because the text holds null bytes, at the first of which a plain C string
// would end. It is only the start of an image, enough for a texture of 16 by 32.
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
  // A second Load gives the same object, not an equal one.
  EXPECT_EQ(texture, bundle->Load("fire"));
  EXPECT_FALSE(bundle->Load("water"));
  // Closes the bundle; the checks below must work on the texture alone.
  bundle = nullptr;
  auto* fire = dynamic_cast<Texture*>(texture.Get());
  ASSERT_TRUE(fire);
  EXPECT_EQ(fire->Name(), "fire");
  EXPECT_EQ(fire->Width(), 16);
  EXPECT_EQ(fire->Height(), 32);
}

TEST_F(AssetBundleTest, AuthoredReferencesAreFoundInOpenBundlesAndKeepTheirAssets) {
  content.Add("Textures/Fire.png", kPng);
  content.Add("Mat/Glow.xml", R"(<Material Shader="Effect/Glow"/>)");
  content.Add("Sounds/Crackle.xml", R"(<AudioClip length="2.5"/>)");
  content.Add("Prefab/Item.xml", R"(<Template><Object name="item"><Door sign="x"/></Object></Template>)");
  // The doors name one prefab of another bundle and, with the leading slash, an object of this
  // same template. References are spelled with and without capitals, and both spellings must be
  // found.
  content.Add("Prefab/Panel.xml", R"(<Template><Object name="panel"><Object name="icon">
      <Image Sprite="Textures/Fire" material="mat/glow"/><Cupboard doors="Prefab/Item;/own" sound="sounds/crackle"/></Object>
      <Object name="own"><Door sign="y"/></Object></Object></Template>)");
  ASSERT_EQ(content.Pack(), "");
  std::vector<Own<AssetBundle>> bundles;
  // The panel comes last, since back() below is the bundle it is loaded from. The other four must
  // be open by then for its references to be found.
  for (const char* name : {"textures/fire", "mat/glow", "sounds/crackle", "prefab/item", "prefab/panel"})
    bundles.push_back(AssetBundle::Open(content.Bundle(name)));
  Own<Object> panel = bundles.back()->Load("panel");
  // From here on nothing but the panel can keep the assets it refers to.
  bundles.clear();
  ASSERT_TRUE(panel) << testing::PrintToString(mLog);
  SceneObject& copy = SceneObject::Copy(dynamic_cast<SceneObject&>(*panel));
  // Now the copy has to keep them by itself.
  panel = nullptr;
  Transform& icon = copy.GetTransform().Child(0);
  EXPECT_EQ(icon.GetSceneObject().Get<Image>()->GetSprite()->rect.width, 16);
  EXPECT_EQ(icon.GetSceneObject().Get<Image>()->material->ShaderName(), "Effect/Glow");
  auto* cupboard = icon.GetSceneObject().Get<Cupboard>();
  EXPECT_EQ(cupboard->sound->length, 2.5f);
  ASSERT_EQ(cupboard->doors.size(), 2u);
  EXPECT_EQ(cupboard->doors[0]->sign + cupboard->doors[1]->sign, "xy");
  // The reference within the template leads to the copy's own door, not to that of the object it
  // was copied from.
  EXPECT_EQ(cupboard->doors[1], copy.GetInChildren<Door>());

  // Without the bundle of an image the panel comes without the image.
  bundles.push_back(AssetBundle::Open(content.Bundle("prefab/panel")));
  panel = bundles.back()->Load("panel");
  EXPECT_TRUE(panel);
}

TEST_F(AssetBundleTest, ABundleOpenedTwiceServesReferencesUntilBothAreClosed) {
  content.Add("Sounds/Crackle.xml", R"(<AudioClip length="2.5"/>)");
  content.Add("Prefab/Item.xml",
              R"(<Template><Object name="item"><Cupboard sound="sounds/crackle"/></Object></Template>)");
  ASSERT_EQ(content.Pack(), "");
  Own<AssetBundle> first = AssetBundle::Open(content.Bundle("sounds/crackle"));
  Own<AssetBundle> second = AssetBundle::Open(content.Bundle("sounds/crackle"));
  // Closing one of the two must not take away what the other still offers to references.
  second = nullptr;
  Own<AssetBundle> items = AssetBundle::Open(content.Bundle("prefab/item"));
  Own<Object> item = items->Load("item");
  ASSERT_TRUE(item) << testing::PrintToString(mLog);
  EXPECT_TRUE(dynamic_cast<SceneObject&>(*item).Get<Cupboard>()->sound);
}

TEST_F(AssetBundleTest, BackgroundLoadingGivesTheSame) {
  content.Add("Local/List.json", "{}");
  ASSERT_EQ(content.Pack(), "");
  BundleOpening opening(content.Bundle("local/list"));
  // Waits for the work in the background, after which IsDone must hold. Only then does Finish hand
  // over the result; the loading of the asset below goes through the same steps.
  Background::Finish();
  ASSERT_TRUE(opening.IsDone());
  Own<AssetBundle> bundle = opening.Finish();
  AssetLoading loading(*bundle, "list");
  loading.ReadInBackground();
  Background::Finish();
  ASSERT_TRUE(loading.IsDone());
  Own<Object> text = loading.Finish();
  EXPECT_EQ(dynamic_cast<TextAsset&>(*text).Text(), "{}");
  // An asset loaded in the background is shared with later calls of Load.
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
  // Writes the bytes over the bundle's file and tries to load the text from it. The log must name
  // the path exactly when that fails, and is cleared first so that an earlier round can't answer
  // for this one. The bundle is closed on return, before the next round writes.
  auto isThere = [&](const std::string& bytes) {
    std::ofstream(path, std::ios::binary) << bytes;
    mLog.clear();
    Own<AssetBundle> bundle = AssetBundle::Open(path);
    bool loaded = bundle && bundle->Load("text");
    EXPECT_EQ(loaded, !Logged(path));
    return loaded;
  };
  EXPECT_TRUE(isThere(whole));
  // Each round flips one bit of byte i and, separately, keeps only the first i bytes: from an
  // empty file up to one that lacks just its last byte.
  for (size_t i = 0; i < whole.size(); ++i) {
    std::string altered = whole;
    altered[i] ^= 0x10;
    EXPECT_FALSE(isThere(altered)) << "altered byte " << i;
    EXPECT_FALSE(isThere(whole.substr(0, i))) << "cut at " << i;
  }
  std::filesystem::remove(path);
  // A missing file gives null rather than an exception.
  EXPECT_FALSE(AssetBundle::Open(path));
}

TEST_F(AssetBundleTest, ScenesAndBuiltInAssetsComeFromThePackage) {
  content.Add("Scenes/Cave.xml", R"(<Scene><Object name="Rock"><Object name="Moss"/></Object></Scene>)");
  content.Add("Resources/Movie/Intro.txt", "a ninja");
  ASSERT_EQ(content.Pack(), "");
  // The packaged path is shared by the whole program, so it is put back at the end. The checks in
  // between are EXPECTs, as a failing ASSERT would return before that.
  std::filesystem::path packaged = AppPaths::Packaged();
  AppPaths::SetPackaged(content.packaged());
  Scenes::Load("Cave");
  // The scene is looked for only after a frame has passed since Load.
  Frame();
  EXPECT_TRUE(SceneObject::Find("Rock/Moss"));
  // Built-in assets are named from below Resources, without their extension.
  EXPECT_TRUE(BuiltIn::Load("Movie/Intro"));
  EXPECT_FALSE(BuiltIn::Load("Movie/Outro"));
  Scenes::Load("Nowhere");
  Frame();
  EXPECT_TRUE(Logged("Nowhere"));
  AppPaths::SetPackaged(packaged);
}

}  // namespace
}  // namespace engine
