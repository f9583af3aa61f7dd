/*
 * Covers the data that tells the resource system what exists and where: the bundle manifest, the
 * preload tables, the paths for each quality, and the back end that has no bundles. The table
 * tests put their XML in place before the readers are initialized, because the readers keep what
 * they found until they are cleared. The path and cache tests add the managers they need to an
 * object of their own, and reach them through shared instances.
 */
#include "app/settings/PlayerPrefsManager.h"
#include "config/TableTest.h"
#include "engine/core/Error.h"
#include "engine/scene/SceneObject.h"
#include "render/quality/QualityManager.h"
#include "resources/AssetDataManager.h"
#include "resources/CacheManager.h"
#include "resources/ResourcesDefine.h"
#include "resources/bundles/ABManifest.h"
#include "resources/preload/PreloadData.h"

namespace game {
namespace {

using testing::ElementsAre;

TEST(ABManifestTest, TextAndManifestAreEachOthersForm) {
  Own<ABManifest> manifest = ABManifest::Load(
      "<root><assetbundle name='a'/><assetbundle name='b'><x name='a'/></assetbundle>"
      "<assetbundle name='b'><x name='c'/><x name='a'/></assetbundle></root>");
  // A bundle listed twice appears once, and the later entry's dependencies replace the earlier
  // ones in their own order.
  EXPECT_THAT(manifest->GetAllAssetBundles(), ElementsAre("a", "b"));
  EXPECT_THAT(manifest->GetAllDependencies("b"), ElementsAre("c", "a"));
  EXPECT_THAT(manifest->GetAllDependencies("a"), ElementsAre());
  EXPECT_THAT(manifest->GetAllDependencies("?"), ElementsAre());
  // Adding "b" without dependencies leaves its known ones in place, while the new "d" goes to the
  // end.
  manifest->LoadAddtive("<root><assetbundle name='b'/><assetbundle name='d'/></root>");
  EXPECT_EQ(manifest->ToXMLString(),
            "<root ><assetbundle name='a'></assetbundle><assetbundle name='b'><dependency name='c'/>"
            "<dependency name='a'/></assetbundle><assetbundle name='d'></assetbundle></root>");
  // An unclosed root and a dependency without a name both have to be refused.
  for (const char* wrong : {"<root>", "<root><assetbundle name='a'><x/></assetbundle></root>"})
    EXPECT_THROW(ABManifest::Load(wrong), Error);
}

class ResourceDataTest : public TableTest {};

TEST_F(ResourceDataTest, PreloadingLists) {
  PutTable("preload_res",
           "<preload_ress><preload_res Res='b'/><preload_res Res='a'/><preload_res Res='b'/></preload_ress>");
  PutTable("preload_job",
           "<preload_jobs><preload_job Id='7' Res='x' Type='Animator'/><preload_job Id='7' Res='y' "
           "Type=''/></preload_jobs>");
  PreloadData().Init();
  // A repeated entry is dropped and the order of first appearance is kept.
  EXPECT_THAT(PreloadData::GetPreloadList(), ElementsAre("b", "a"));
  ASSERT_TRUE(PreloadData::GetJobRes(7));
  // Rows with the same Id gather in table order, so index 1 is the second row. An unknown Id gives
  // null.
  EXPECT_EQ(PreloadData::GetJobRes(7)->at(1)->Res, "y");
  EXPECT_FALSE(PreloadData::GetJobRes(8));
  // A different object from the one that was initialized, so the lists are shared between
  // instances.
  PreloadData().Clear();
  EXPECT_FALSE(PreloadData::GetJobRes(7));
}

TEST_F(ResourceDataTest, PathsDependOnQualityAndTheHighResolutionPack) {
  SceneObject& launch = SceneObject::Create("Launch");
  launch.Add<QualityManager>();
  PlayerPrefsManager& settings = launch.Add<PlayerPrefsManager>();
  settings.SetGameOptions_Quality("Mid");
  EXPECT_EQ(ResourcesDefine::GetCharacterNpcPath(true), "Prefab/Character/Npc/");
  settings.SetGameOptions_Quality("High");
  settings.SetUseHighRes(true);
  // The paths follow the high-resolution setting after Init, so it is called again whenever that
  // changes.
  ResourcesDefine::Init();
  EXPECT_EQ(ResourcesDefine::GetCharacterNpcPath(true), "HighRes/Prefab/Character/Npc_H/");
  EXPECT_EQ(ResourcesDefine::GetCharacterNpcPath(false), "HighRes/Prefab/Character/Npc/");
  EXPECT_EQ(ResourcesDefine::GetTargetEffect(), "Prefab/Effect/Common/target_high");
  // The suit becomes a folder of its own. When it is empty, as further down, no doubled slash may
  // remain.
  EXPECT_EQ(ResourcesDefine::GetCharacterRolePath("1001", "suit"), "HighRes/Prefab/Character/Role/suit/1001");
  settings.SetUseHighRes(false);
  ResourcesDefine::Init();
  EXPECT_EQ(ResourcesDefine::GetCharacterRolePath("1001", ""), "Prefab/Character/Role/1001");
}

TEST_F(ResourceDataTest, TheBackEndWithoutBundlesAnswersFromTheCaches) {
  SceneObject& object = SceneObject::Create("resources");
  CacheManager& cache = object.Add<CacheManager>();
  object.Add<AssetDataManager>();
  cache.AddStaticCacheObject("panel", Make<TextAsset>("panel"), 1);
  cache.AddCacheObject("effect", Make<TextAsset>("effect"), 1);
  std::string calls;
  // Writes a dash for a null asset. Another asset type would throw here, since the cast is to a
  // reference.
  LoadComplete note = [&](const Own<Object>& o, const Value&) {
    calls += o ? dynamic_cast<TextAsset&>(*o).Text() + " " : "- ";
  };
  for (const char* path : {"panel", "effect", "missing", ""}) {
    IResManager::Instance->LoadAsset(path, note, {}, "", false, false);
    IResManager::Instance->LoadUIAsset(path, note, {}, "", false, false);
  }
  // Eight calls leave six notes, so some end without calling back. "panel" from the static cache
  // answers both ways of loading, "effect" from the ordinary one just one of them.
  EXPECT_EQ(calls, "panel panel effect - - - ");
  EXPECT_EQ(IResManager::Instance->LoadLuaText("main"), "");
}

}  // namespace
}  // namespace game
