/*
 * Lends effects out and takes them back. GetPool wakes the oldest spare of a path or has a new
 * effect loaded, which LoadUIEffectComplete builds with MakeEffect and passes to the callback.
 * MakeEffect names the effect after its whole key and AddPool files it under its name, so an
 * effect must not be renamed while it is out.
 */
#include "ui/widgets/effects/UIEffectPool.h"

#include "app/log/LogManager.h"
#include "app/objects/ScenePart.h"
#include "engine/core/Lists.h"
#include "engine/core/Lookup.h"
#include "engine/scene/SceneObject.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"

namespace game {

UIEffectPool& UIEffectPool::Instance() {
  PATCHABLE();
  static const Own<UIEffectPool> pool = Make<UIEffectPool>();
  return *pool;
}

void UIEffectPool::GetPool(const std::string& path, bool async, const GameObjectDelegate& cb) {
  PATCHABLE(this, path, async, cb);
  std::string key = ResourcesDefine::mUIEffectPath + path;
  SceneObject* effect = nullptr;
  if (auto* spares = Lookup(mPool, key); spares && !spares->empty()) {
    effect = spares->front().Get();  // null when it has ended with its panel
    spares->pop_front();
  }
  // LoadUIEffectComplete reads this list by position: the key at 0, the callback at 1.
  if (!effect)
    return IResManager::Instance->LoadUIAsset(key, {this, &UIEffectPool::LoadUIEffectComplete},
                                              ValueList{key, ToValue(cb)}, IResExtend::Prefab, true, async);
  effect->GetTransform().SetLocalScale(Vector3(1));
  effect->SetActive(true);
  cb(effect);
}

void UIEffectPool::LoadUIEffectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  const ValueList& request = obj.AsList();
  if (SceneObject* effect = MakeEffect(o, request.at(0).AsText()))
    request.at(1).As<GameObjectDelegate>()(effect);
}

// UIEffectPlayManager builds its effects here too, so the error can be logged for a path that
// never went through GetPool.
SceneObject* UIEffectPool::MakeEffect(const Own<Object>& asset, const std::string& path) {
  SceneObject* effect = CopyTemplate(asset.Get());
  if (!effect) {
    LogManager::LogError("GetPool Asset Is Null");
    return nullptr;
  }
  effect->GetTransform().SetLocalPosition(Vector3(0));
  effect->GetTransform().SetLocalRotation(kNoRotation);
  effect->SetName(path);
  effect->SetActive(true);
  return effect;
}

void UIEffectPool::AddPool(SceneObject* go) {
  PATCHABLE(this, go);
  if (!go) return;
  go->SetActive(false);
  std::deque<Ref<SceneObject>>& spares = mPool[go->Name()];
  AddOnce(spares, Ref(go));
  // A 30th spare brings the queue to COUNT_MAX, so the oldest is destroyed and 29 stay.
  if (spares.size() < COUNT_MAX) return;
  if (spares.front()) spares.front()->Destroy();
  spares.pop_front();
}

// Looks only at the spare that GetPool would take next, and drops it if it has ended.
bool UIEffectPool::InPool(const std::string& path) {
  PATCHABLE(this, path);
  auto* spares = Lookup(mPool, path);
  if (!spares || spares->empty()) return false;
  if (spares->front()) return true;
  spares->pop_front();
  return false;
}

// A spare that was made active again since its return is forgotten but not destroyed.
void UIEffectPool::Clear() {
  PATCHABLE(this);
  // The main screen's panels outlive the level, and would collect the spares of each.
  for (const auto& [path, spares] : std::exchange(mPool, {}))
    for (const Ref<SceneObject>& spare : spares)
      if (spare && !spare->IsSelfActive()) spare->Destroy();
}

}  // namespace game
