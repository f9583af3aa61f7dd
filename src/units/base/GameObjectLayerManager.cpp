/*
 * Hides objects, and through their managers the units and the HUD, while a mask is in force.
 * Register files an object under a mask; BranchSetLayer moves the mask's live objects to a layer
 * and counts one more hider for each. RecoverLayer counts down and returns an object to its old
 * layer when no hider is left. The HUD and the units each have such a count of their own, which
 * UseHUDAndObject ties to the masks.
 */
#include "units/base/GameObjectLayerManager.h"

#include "app/tools/GameTools.h"
#include "engine/core/Lists.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/GraphicRaycaster.h"
#include "engine/ui/RectTransform.h"
#include "ui/hud/HUDManager.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

using MaskTarget = GameObjectLayerManager::MaskTarget;

void MoveToLayer(GameObjectLayerManager::MaskTargetData& target, int layer) {
  // The present layer must be read before SetLayer replaces it.
  target.preLayer = target.targetTrans->GetSceneObject().Layer();
  target.currLayer = layer;
  GameTools::SetLayer(*target.targetTrans, layer);
}

bool Covers(MaskTarget target, MaskTarget part) {
  // GameObject_HUD covers either part; any other target covers just itself.
  return target == part || target == MaskTarget::GameObject_HUD;
}

// Whether none is left; a count never goes below 0.
bool CountDown(uint32_t& count) {
  // The count is unsigned, so a recovery without a hiding before it would otherwise wrap round to
  // a huge number.
  if (count > 0) --count;
  return count == 0;
}

}  // namespace

void GameObjectLayerManager::Register(LayerMask mask, SceneObject* go) {
  PATCHABLE(mask, go);
  if (!go) return;
  int id = go->InstanceNumber();
  std::vector<int>& ids = LayerUniqueDic[mask];
  if (Contains(ids, id)) return;
  ids.push_back(id);
  // A control is drawn on the layer of its canvas, so it needs one of its own.
  if (go->Get<RectTransform>()) {
    go->GetOrAdd<Canvas>();
    go->GetOrAdd<GraphicRaycaster>();
  }
  Own<MaskTargetData> target = MaskUniqueDic[id] = Make<MaskTargetData>();
  target->targetTrans = &go->GetTransform();
  target->oldLayer = target->preLayer = target->currLayer = go->Layer();
  // The mask is already in force, so a latecomer is hidden and counted at once, and the next
  // RecoverLayer brings it back. The list holds masks without their layers, hence the fixed layer
  // here.
  if (Contains(sInLayers, mask)) {
    target->refCount = 1;
    MoveToLayer(*target, GameDefine::LAYER_INVISIBLE);
  }
}

void GameObjectLayerManager::Unregister(LayerMask mask, SceneObject* go) {
  PATCHABLE(mask, go);
  if (!go) return;
  if (auto ids = LayerUniqueDic.find(mask); ids != LayerUniqueDic.end())
    std::erase(ids->second, go->InstanceNumber());
  MaskUniqueDic.erase(go->InstanceNumber());
}

void GameObjectLayerManager::BranchSetLayer(LayerMask mask, int layer) {
  PATCHABLE(mask, layer);
  AddOnce(sInLayers, mask);
  for (const Own<MaskTargetData>& target : LiveTargets(mask)) {
    // An object whose own layer this is has nowhere to go, so it is neither moved nor counted.
    if (target->oldLayer == layer) continue;
    // Hidden twice, an object has a count of 2: the first recovery leaves 1 and the object where
    // it is, the second returns it to oldLayer.
    ++target->refCount;
    MoveToLayer(*target, layer);
  }
  if (Hides(mask, MaskTarget::HUD)) {
    ++sHudRefCount;
    SetManagersLayer(MaskTarget::HUD, false);
  }
  if (Hides(mask, MaskTarget::GameObject)) {
    ++sObjectRefCount;
    SetManagersLayer(MaskTarget::GameObject, false);
  }
}

void GameObjectLayerManager::RecoverLayer(LayerMask mask) {
  PATCHABLE(mask);
  std::erase(sInLayers, mask);
  for (const Own<MaskTargetData>& target : LiveTargets(mask))
    if (CountDown(target->refCount)) MoveToLayer(*target, target->oldLayer);
  // Hides is asked first, so a mask that doesn't concern the HUD leaves its count alone.
  if (Hides(mask, MaskTarget::HUD) && CountDown(sHudRefCount)) SetManagersLayer(MaskTarget::HUD, true);
  if (Hides(mask, MaskTarget::GameObject) && CountDown(sObjectRefCount))
    SetManagersLayer(MaskTarget::GameObject, true);
}

void GameObjectLayerManager::SetManagersLayer(MaskTarget target, bool val) {
  PATCHABLE(target, val);
  CheckMangers();
  // A manager that doesn't exist yet is passed over.
  if (UnitMgr && Covers(target, MaskTarget::GameObject)) UnitMgr->SetShowUnit(val);
  if (HUDMgr && Covers(target, MaskTarget::HUD)) HUDMgr->SetHUDState(val, HUDManager::Hider::Panel);
}

void GameObjectLayerManager::CheckMangers() {
  PATCHABLE();
  // Asked again at each use until the manager is there.
  if (!UnitMgr) UnitMgr = UnitObjectManager::Instance;
  if (!HUDMgr) HUDMgr = HUDManager::Instance;
}

void GameObjectLayerManager::ResetIt() {
  PATCHABLE();
  LayerUniqueDic.clear();
  MaskUniqueDic.clear();
  sInLayers.clear();
  sHudRefCount = sObjectRefCount = 0;
  // With these dropped, the next use looks the managers up anew.
  UnitMgr = nullptr;
  HUDMgr = nullptr;
}

std::vector<Own<GameObjectLayerManager::MaskTargetData>> GameObjectLayerManager::LiveTargets(LayerMask mask) {
  std::vector<Own<MaskTargetData>> live;
  auto listed = LayerUniqueDic.find(mask);
  if (listed == LayerUniqueDic.end()) return live;
  std::vector<int>& ids = listed->second;
  // Runs backwards, so that erasing an id shifts only those already seen.
  for (size_t i = ids.size(); i-- > 0;) {
    // The subscript adds an empty entry for an id that has none; the else branch removes it again
    // together with the id.
    Own<MaskTargetData> target = MaskUniqueDic[ids[i]];
    if (target && target->targetTrans) {
      live.push_back(target);
    } else {
      MaskUniqueDic.erase(ids[i]);
      ids.erase(ids.begin() + ptrdiff_t(i));
    }
  }
  return live;
}

bool GameObjectLayerManager::Hides(LayerMask mask, MaskTarget target) {
  auto found = UseHUDAndObject.find(mask);
  // A mask without an entry hides neither the units nor the HUD, only its registered objects.
  return found != UseHUDAndObject.end() && Covers(found->second, target);
}

}  // namespace game
