/*
 * Sends requests through the resource facade and checks what comes back, on a small pack of
 * content that the fixture builds anew for each test. Every request carries a number, and its
 * callback adds that number and the asset to one text, so a test compares both answers and order
 * at once. Asynchronous requests that can't be answered at once wait for FinishLoading. Bundle
 * records tell how many holders each bundle has, which shows when shared bundles open and close.
 */
#include "AllocationCount.h"
#include "PackedContent.h"
#include "app/settings/GlobalData.h"
#include "engine/assets/PackageFile.h"
#include "engine/assets/TextAsset.h"
#include "engine/core/Background.h"
#include "engine/core/Error.h"
#include "engine/core/classes/TypeName.h"
#include "engine/scene/SceneObject.h"
#include "resources/CacheManager.h"
#include "resources/IResExtend.h"
#include "resources/ResourceTest.h"

namespace game {
namespace {

// The length is given because the text holds zero bytes; read as a plain C string it would end
// after 8.
const std::string kPng("\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\0\x10\0\0\0\x20", 24);

class ResourceFacadeTest : public ResourceTest {
 protected:
  ResourceFacadeTest() {
    content.Add("Textures/Fire.png", kPng);
    // Torch and lamp both name Textures/Fire as their tag, so both depend on the texture's bundle.
    // The holder counts in the tests rest on this sharing.
    content.Add("Prefab/Torch.xml", R"(<Template><Object name="torch" tag="Textures/Fire"/></Template>)");
    content.Add("Prefab/Lamp.xml", R"(<Template><Object name="lamp" tag="Textures/Fire"/></Template>)");
    content.Add("lua/Game/main.lua", "print('hello')");
    content.Add("tables/item.bytes", "rows");
    content.Add("Movie/Intro.mp4", "a film");
  }
  // A fatal failure here keeps the test's body from running, so the bodies can count on a prepared
  // facade.
  void SetUp() override {
    ASSERT_EQ(content.Pack(), "");
    ASSERT_TRUE(Prepare(content.packaged()));
  }

  // Notes who was called, and with what.
  LoadComplete Note() {
    // Adds "number:asset " for each answer. A scene object gives its name, a text its contents,
    // another asset its type, and a null one "-".
    return [this](const Own<Object>& o, const Value& obj) {
      auto* object = dynamic_cast<SceneObject*>(o.Get());
      auto* text = dynamic_cast<TextAsset*>(o.Get());
      mCalls += obj.ToText() + ":" +
                (object ? object->Name()
                 : text ? text->Text()
                 : o    ? TypeName(typeid(*o))
                        : "-");
      mCalls += " ";
    };
  }
  void Load(const std::string& path, const Value& obj, const std::string& extend = "", bool async = false) {
    IResManager::Instance->LoadAsset(path, Note(), obj, extend, true, async);
  }
  // As a pool does with instances of an asset.
  static void Release(const std::string& path, int count) {
    IResManager::Instance->RemoveRefCount(path, count);
    CacheManager::Instance->Unload(path, count);
  }
  int Holders(const std::string& name) {
    const AssetsBundleData* open = Bundle::RecordOf(name);
    // -1 means that there is no record of the bundle; 0 means that it is open with no holder.
    return open ? open->depIndex() : -1;
  }

  PackedContent content;
  std::string mCalls;
};

TEST_F(ResourceFacadeTest, RequestsThatAreAnsweredAtOnce) {
  Load("Prefab/Torch", 1);
  // Differs from the cached path in case only and still finds it. Though asynchronous, it is
  // answered within the call, as are the missing asset and the empty path after it.
  Load("prefab/TORCH", 2, "", true);  // cached
  Load("Prefab/Missing", 3, "", true);
  Load("", 4, "", true);
  Load("Config/Item", 5, IResExtend::Bytes, true);
  Load("Config/Missing", 6, IResExtend::Bytes);
  Load("Textures/Fire", 7, IResExtend::Png);
  Load("Prefab/Lamp", 8, IResExtend::Png);   // no sprite
  Load("Prefab/Torch", 8, IResExtend::Png);  // cached
  // Makes the next asynchronous request an immediate one. Nothing here calls FinishLoading, so a
  // late answer would be absent from the text.
  GlobalData::LoadAsync = false;
  Load("Textures/Fire", 9, "", true);
  EXPECT_EQ(mCalls, "1:torch 2:torch 3:- 4:- 5:rows 6:- 7:Sprite 8:- 8:torch 9:Texture ");
  EXPECT_EQ(IResManager::Instance->LoadLua("main"), "print('hello')");
  EXPECT_EQ(IResManager::Instance->LoadLua("game"), std::nullopt);
  EXPECT_EQ(IResManager::Instance->GetVideoPath("Movie/Intro"),
            "jar:file://" + content.packaged().string() + "!/assets/Movie/Intro.mp4");
  // Videos are looked up by exact case, unlike the assets above.
  EXPECT_EQ(IResManager::Instance->GetVideoPath("movie/intro"), std::nullopt);
}

TEST_F(ResourceFacadeTest, AnImageThatWasPreloadedIsASpriteForWhoAsksForOne) {
  IResManager::Instance->LoadUIAsset("Textures/Fire", Note(), 1, IResExtend::Prefab, true, false);
  Load("Textures/Fire", 2, IResExtend::Png);
  EXPECT_EQ(mCalls, "1:Texture 2:Sprite ");
}

TEST_F(ResourceFacadeTest, ACachedAssetIsAnsweredWithoutAllocating) {
  int answers = 0;
  // Callback and path are made before counting starts, as converting a lambda or a literal within
  // the measured call could allocate by itself.
  LoadComplete count = [&](const Own<Object>&, const Value&) { ++answers; };
  const std::string path = "Prefab/Torch";
  auto load = [&] { IResManager::Instance->LoadAsset(path, count, {}, IResExtend::Prefab, true, false); };
  load();
  load();
  // The first call has loaded the asset and the second was answered from the cache, so one-time
  // work of either isn't counted.
  AllocationCount allocations;
  load();
  EXPECT_EQ(allocations.Since(), 0u);
  EXPECT_EQ(answers, 3);
}

TEST_F(ResourceFacadeTest, AsynchronousRequestsShareOneLoadAndAreAnsweredInOrder) {
  Load("Prefab/Torch", 1, "", true);
  Load("Prefab/Torch", 2, "", true);
  EXPECT_EQ(mCalls, "");
  FinishLoading();
  EXPECT_EQ(mCalls, "1:torch 2:torch ");
  // One load serves both requests, but each counts as a holder, of the torch's bundle and also of
  // the texture's.
  EXPECT_EQ(Holders("prefab/torch"), 2);
  EXPECT_EQ(Holders("textures/fire"), 2);
  GlobalData::LoadAsync = false;
  // Unlike LoadAsset, LoadUIAsset stays asynchronous with LoadAsync off: the lamp arrives only
  // after FinishLoading.
  IResManager::Instance->LoadUIAsset("Prefab/Lamp", Note(), 3, "", true, true);
  EXPECT_EQ(mCalls, "1:torch 2:torch ");
  FinishLoading();
  EXPECT_EQ(mCalls, "1:torch 2:torch 3:lamp ");
}

TEST_F(ResourceFacadeTest, AnErrorInACallbackDoesNotKeepTheOthersWaiting) {
  // The throwing callback is first in line, so the second request is answered only if the error is
  // caught for each callback on its own.
  IResManager::Instance->LoadAsset(
      "Prefab/Torch", [](const Own<Object>&, const Value&) { throw Error("failed on purpose"); }, {}, "",
      true, true);
  Load("Prefab/Torch", 2, "", true);
  FinishLoading();
  EXPECT_EQ(mCalls, "2:torch ");
  EXPECT_TRUE(Logged("failed on purpose"));
}

TEST_F(ResourceFacadeTest, ABundleClosesWithItsLastHolder) {
  Load("Prefab/Torch", 1);
  Load("Prefab/Torch", 2);
  Load("Prefab/Lamp", 3, "", true);
  FinishLoading();
  // Two requests for the torch and one for the lamp. Releasing the torch twice takes this to 1 and
  // closes the torch's own bundle.
  EXPECT_EQ(Holders("textures/fire"), 3);
  Release("Prefab/Torch", 1);
  EXPECT_EQ(Holders("prefab/torch"), 1);
  Release("Prefab/Torch", 1);
  EXPECT_EQ(Holders("prefab/torch"), -1);
  EXPECT_EQ(Holders("textures/fire"), 1);
  Load("Textures/Fire", 4);  // its bundle is open, as the lamp needs it
  Release("Prefab/Lamp", 1);
  // The direct load had made it 2; the lamp's end takes one away.
  EXPECT_EQ(Holders("textures/fire"), 1);
  Release("Textures/Fire", 1);
  EXPECT_EQ(Holders("textures/fire"), 0) << "never cached, so it stays open until the level changes";
  IResManager::Instance->UnLoadAllAB();
  EXPECT_TRUE(Bundle::mAssetsABDic.empty());
  EXPECT_TRUE(CacheManager::Instance->mCacheObjectDic.empty());

  GlobalData::CacheRelease = false;
  Load("Prefab/Torch", 5);
  Release("Prefab/Torch", 1);
  EXPECT_EQ(Holders("prefab/torch"), 1) << "nothing is counted, and nothing closes";
  EXPECT_EQ(Holders("textures/fire"), 1);
}

TEST_F(ResourceFacadeTest, DependenciesAreFollowedFarAndInCircles) {
  // Torch needs lamp, and lamp needs torch again. Each bundle must be counted once for a request,
  // or the single Release below couldn't close all three.
  mBackEnd->mMainManifest->SetDependency(
      {{"prefab/torch", {"prefab/lamp"}}, {"prefab/lamp", {"textures/fire", "prefab/torch"}}});
  for (bool async : {false, true}) {
    mCalls.clear();
    Load("Prefab/Torch", 1, "", async);
    FinishLoading();
    EXPECT_EQ(mCalls, "1:torch ");
    for (const char* name : {"prefab/torch", "prefab/lamp", "textures/fire"})
      EXPECT_EQ(Holders(name), 1) << name;
    Release("Prefab/Torch", 1);
    EXPECT_TRUE(Bundle::mAssetsABDic.empty());
  }
  mCalls.clear();
  Load("Prefab/Torch", 1, "", true);
  Load("Prefab/Lamp", 2, "", true);
  FinishLoading();
  // Each asset waits for the other's bundle, so either may be answered first.
  EXPECT_TRUE(mCalls == "1:torch 2:lamp " || mCalls == "2:lamp 1:torch ") << mCalls;
  EXPECT_EQ(Holders("textures/fire"), 2);
  EXPECT_TRUE(Bundle::mLoadingBundDic.empty());
  // The same three bundles were loaded asynchronously in the loop too; new loaders for each load
  // would leave more than 3.
  EXPECT_EQ(Bundle::mAsyncBundleQueue.size(), 3u) << "the same loaders serve again";
}

TEST_F(ResourceFacadeTest, ALoadOutlastsAChangeOfLevelAtAnyStep) {
  for (int step = 0; step < 10; ++step) {
    mCalls.clear();
    Load("Prefab/Torch", 1, "", true);
    // Each round moves the load on, so the level changes at another stage for each step: at 0
    // before anything has run, at high ones perhaps after the end.
    for (int i = 0; i < step; ++i) Background::Finish(), IResManager::Instance->OnUpdate();
    IResManager::Instance->UnLoadAllAB();
    Load("Prefab/Torch", 2, "", true);
    FinishLoading();
    EXPECT_EQ(mCalls, "1:torch 2:torch ") << step;
    CacheManager::Instance->Clear();
    IResManager::Instance->UnLoadAllAB();
  }
}

TEST_F(ResourceFacadeTest, RemovingARecordLeavesItsBundleOpen) {
  Load("Textures/Fire", 1);
  Ref<AssetBundle> bundle = Bundle::RecordOf("textures/fire")->ab;
  IResManager::Instance->Remove("textures/fire");
  EXPECT_EQ(Holders("textures/fire"), -1);
  EXPECT_TRUE(bundle);
}

TEST_F(ResourceFacadeTest, ALevelLoadClosesAllButTheBundlesOfTheUI) {
  Load("Prefab/Torch", 1);
  IResManager::Instance->LoadUIAsset("Prefab/Lamp", Note(), 2, "", true, false);
  IResManager::Instance->UnLoadAllAB();
  EXPECT_EQ(Holders("prefab/torch"), -1);
  EXPECT_EQ(Holders("prefab/lamp"), 1);
}

// A damaged or missing bundle, loaded at once or later: nothing arrives, the log names it, and nothing of it
// is kept.
TEST_F(ResourceFacadeTest, DamagedBundlesLeaveNothingBehind) {
  std::filesystem::path torch = content.Bundle("prefab/torch");
  std::string whole = PackageFile::ReadAll(torch);
  for (bool async : {false, true}) {
    // An empty file, one cut after 60 bytes, and one of full length with its last 3 bytes
    // replaced, which its size can't give away.
    for (const std::string& damaged :
         {std::string(), whole.substr(0, 60), whole.substr(0, whole.size() - 3) + "abc"}) {
      std::ofstream(torch, std::ios::binary) << damaged;
      mLog.clear();
      mCalls.clear();
      Load("Prefab/Torch", 1, "", async);
      FinishLoading();
      EXPECT_EQ(mCalls, "1:- ");
      EXPECT_TRUE(Logged(torch.filename().string()));
      EXPECT_TRUE(CacheManager::Instance->mCacheObjectDic.empty());
      // The texture's bundle was opened for the torch; 0 shows that the failed load has given up
      // its hold.
      if (damaged.size() < whole.size()) EXPECT_EQ(Holders("textures/fire"), 0);
      IResManager::Instance->UnLoadAllAB();
    }
  }
  std::ofstream(torch, std::ios::binary) << whole;
  Load("Prefab/Torch", 2);
  // The text still begins with the answer of the last damaged round.
  EXPECT_EQ(mCalls, "1:- 2:torch ");
}

TEST_F(ResourceFacadeTest, AFileOfTheUpdaterComesBeforeThePackagedOne) {
  std::filesystem::path packed = content.Bundle("textures/fire");
  std::filesystem::create_directories(mFolder / "textures");
  // The file is moved, not copied, so the answer can only come from mFolder.
  std::filesystem::rename(packed, mFolder / "textures" / packed.filename());
  Load("Textures/Fire", 1);
  EXPECT_EQ(mCalls, "1:Texture ");
}

TEST_F(ResourceFacadeTest, PreparationEndsWithOneOfItsCallbacks) {
  std::filesystem::path list = content.packaged() / "ResVersion1.0.0.xml";
  std::string whole = PackageFile::ReadAll(list);
  std::filesystem::path manifest = content.Bundle("ABManifest.xml");
  auto prepare = [&](const std::string& listText, const std::string& manifestText) {
    std::ofstream(list) << listText;
    std::ofstream(manifest) << manifestText;
    return Prepare(content.packaged());
  };
  EXPECT_TRUE(prepare(whole, "<root ></root>"));
  EXPECT_FALSE(prepare(whole, "<root "));
  EXPECT_FALSE(prepare(whole.substr(0, whole.size() / 2), ""));
  // Each entry has ".." in one of its names. Neither is taken over, yet the list as a whole is
  // accepted, and so is the empty manifest.
  EXPECT_TRUE(prepare(R"(<root><as n="../a" m="b" s="1"/><as n="a" m="../b" s="1"/></root>)", ""));
  EXPECT_TRUE(mBackEnd->mNameMD5Dic->empty());
  EXPECT_TRUE(Logged("WWW Manifest Error"));

  IResManager::Instance->FixAB();
  Frame(0.25);
  // This is the copy that Prepare made, not the packaged list.
  EXPECT_FALSE(std::filesystem::exists(mFolder / "ResVersion1.0.0.xml"));
}

}  // namespace
}  // namespace game
