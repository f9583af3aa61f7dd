/*
 * Loads the prefab for the player's language on creation or on the first frame, as mStep says;
 * with None neither happens. The load answers through Place, which keeps the copy's transform so
 * that OnDestroyed can remove it.
 */
#include "ui/widgets/images/UIPrefabLoader.h"

#include "app/objects/ScenePart.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"

namespace game {

void UIPrefabLoader::OnCreated() {
  if (mStep == ExecuteStep::Created) Load();
}

void UIPrefabLoader::OnFirstFrame() {
  if (mStep == ExecuteStep::FirstFrame) Load();
}

void UIPrefabLoader::OnDestroyed() {
  if (mInst) mInst->GetSceneObject().Destroy();
}

void UIPrefabLoader::Load() {
  if (mPrefabPath.empty()) return;
  std::string language = PlayerPrefsManager::Instance->SelectLanguage();
  // Without a chosen language, "Shop/Banner" becomes the folder of dynamic prefabs followed by
  // "en/Shop/Banner".
  std::string path = GameTools::StringBuilder(
      {ResourcesDefine::mDynamicUIPrefab, language.empty() ? "en" : language, "/", mPrefabPath});
  IResManager::Instance->LoadAsset(path, {this, &UIPrefabLoader::Place}, {}, IResExtend::Prefab, true, false);
}

void UIPrefabLoader::Place(const Own<Object>& o, const Value&) {
  SceneObject* copy = CopyTemplate(o.Get(), &GetTransform());
  // mInst then stays empty, which OnDestroyed checks.
  if (!copy) return;
  mInst = &copy->GetTransform();
  GameTools::ResetTransform(mInst.Get());
}

}  // namespace game
