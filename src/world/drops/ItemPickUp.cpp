/*
 * Runs a drop from its appearance to its pick-up. SetUp prepares the object, starts its timer and
 * loads the trail, whose arrival also brings the label. The timer, the BattleOver event or the end
 * of the flight leads to OnBattleOver, which picks the drop up if that has not happened and hands
 * the object to ItemPickUpManager. For a reused object, Reset sets up the new drop's parts and
 * ReStart clears the old pick-up state.
 */
#include "world/drops/ItemPickUp.h"

#include "app/events/ClientEventManager.h"
#include "app/events/RaiseEvent.h"
#include "app/timing/TimerManager.h"
#include "config/texts/TextData.h"
#include "engine/render/MeshRenderer.h"
#include "net/messages/CustomHeader.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "session/commands/GameCommand.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDManager.h"
#include "ui/hud/HUDPool.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/drops/DropEffect.h"
#include "world/drops/ItemPickUpManager.h"

namespace game {

static void ShowMeshes(const SceneObject& drop, bool shown) {
  for (MeshRenderer* mesh : drop.GetAll<MeshRenderer>(true)) mesh->SetEnabled(shown);
}

void ItemPickUp::SetUseRecycle(bool value) {
  PATCHABLE(this, value);
  mRecycle = value;
}

bool ItemPickUp::UseRecycle() const {
  PATCHABLE(this);
  return mRecycle;
}

void ItemPickUp::OnFirstFrame() {
  PATCHABLE(this);
  SetUp();
}

void ItemPickUp::Reset() {
  PATCHABLE(this);
  // Before the first frame there is nothing to redo, as OnFirstFrame will call SetUp itself.
  if (inited) SetUp();
}

// For a used object it replaces what belongs to the drop, and keeps the rest.
void ItemPickUp::SetUp() {
  if (!UnitObject) {
    UnitObject = &GetSceneObject().Add<IUnitObject>();
    UnitObject->SetTransform(&GetTransform());
  }
  // A drop without data or without a table row cannot be shown, so it is given up before a timer
  // or a load is started.
  if (!mPickUpData || !mPickUpData->Row()) {
    ItemPickUpManager::Instance->DestroyObj(*this);
    return;
  }
  // SetUp may run again for a reused object, and a second subscription would handle the same event
  // twice.
  if (mSubscriptions.IsEmpty()) mSubscriptions.Event("BattleOver", {this, &ItemPickUp::OnBattleOver});
  StartTimer();
  mSendMsg = bPickup;  // it may have been picked up before its first frame
  inited = true;
  std::string trail =
      ResourcesDefine::GetCommonEffectPath() + "trail_" + std::to_string(mPickUpData->ColorLevel);
  IResManager::Instance->LoadAsset(trail, {this, &ItemPickUp::OnLoadComplete}, {}, IResExtend::Prefab, true,
                                   false);
}

void ItemPickUp::ReStart() {
  PATCHABLE(this);
  // Both flags must fall together: with mSendMsg still set, the next pick-up would send nothing.
  bPickup = mSendMsg = false;
  ShowMesh();
  // OnDisabled removed the earlier timer.
  StartTimer();
}

void ItemPickUp::StartTimer() {
  constexpr float kSecondsOnGround = 10;
  thisID = std::to_string(InstanceNumber());
  // A drop that nobody has fetched after 10 seconds is picked up for the role all the same. The
  // instance number serves as the timer's name, by which StopTimer finds it.
  TimerManager::Instance->AddOnceTimer(thisID, kSecondsOnGround,
                                       {this, [this](const ValueList&) { OnBattleOver({}); }});
}

void ItemPickUp::StopTimer() {
  // The manager may already be gone when objects are torn down, and an empty name means that no
  // timer was started.
  if (TimerManager::Instance && !thisID.empty()) TimerManager::Instance->RemoveTimer(thisID);
}

void ItemPickUp::OnLoadComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // If the load brings no scene object the template is null; the drop then has no new trail but
  // still gets its label.
  mTrailTemplate = ShareOwnership(dynamic_cast<SceneObject*>(o.Get()));
  ItemPickupEnd();
  AddHud();
}

void ItemPickUp::ItemPickupEnd() {
  PATCHABLE(this);
  PickUp();
  // A reused object may still carry the trail of its last drop, perhaps in another colour.
  if (mTrail) mTrail->DestroyNow();
  if (mTrailTemplate) mTrail = &AttachDropEffect(*mTrailTemplate, GetTransform());
}

void ItemPickUp::AddHud() {
  PATCHABLE(this);
  constexpr auto kKind = HUDManager::HUDType::ITEM;
  // An earlier label goes back to the pool first, or its reference would be lost below.
  RemoveHUD();
  if (!mPickUpData || !mPickUpData->Row()) return;
  HUDManager& labels = *HUDManager::Instance;
  HUDPool* pool = labels.GetHUD();
  mHud = pool ? pool->GetCacheHUD(kKind) : nullptr;
  if (!mHud) return;
  std::string text = TextData::GetCharacterText(std::to_string(mPickUpData->Row()->ID));
  // An amount of 3 adds " X 3", while an amount of 1 adds nothing.
  if (mPickUpData->amount > 1) text += fmt::format(" X {}", mPickUpData->amount);
  mHud->InitHUD(UnitObject.Get(), text, mPickUpData->ColorLevel, kKind);
  labels.AddHud(mHud.Get());
}

void ItemPickUp::RemoveHUD() {
  PATCHABLE(this);
  // Emptying the member first makes a second call harmless, which matters because flight,
  // disabling and destruction may each ask for the removal.
  Ref<HUD> label = std::exchange(mHud, nullptr);
  if (label && HUDManager::Instance) HUDManager::Instance->GetHUD()->FreeHud(label.Get());
}

void ItemPickUp::HideMesh() {
  PATCHABLE(this);
  ShowMeshes(GetSceneObject(), false);
}

void ItemPickUp::ShowMesh() {
  PATCHABLE(this);
  ShowMeshes(GetSceneObject(), true);
}

void ItemPickUp::ItemPickup(IUnitObject* picker) {
  PATCHABLE(this, picker);
  bPickup = true;
  if (mSendMsg || !mPickUpData) return;
  // Set before anything goes out, so a drop is reported once even if the report leads back here.
  mSendMsg = true;
  // A drop with clientEffect is announced by a local event, and others by a message with item and
  // amount.
  if (!mPickUpData->clientEffect) {
    GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_PICK_UP_DROP_ITEM, mPickUpData->ItemId,
                            mPickUpData->amount);
  } else if (ClientEventManager::Instance) {
    RaiseEvent("ClientPickUpItem", ToValue(mPickUpData));
  }
}

void ItemPickUp::OnBattleOver(const Value& obj) {
  PATCHABLE(this, obj);
  // The pick-up must come before CollectObject, which takes the object over.
  if (!bPickup) ItemPickup(UnitObjectManager::Role());
  ItemPickUpManager::Instance->CollectObject(mItemPath, GetSceneObject());
}

void ItemPickUp::OnDisabled() {
  PATCHABLE(this);
  RemoveHUD();
  StopTimer();
}

void ItemPickUp::OnDestroyed() {
  PATCHABLE(this);
  StopTimer();
  mSubscriptions.Clear();
  RemoveHUD();
  // A drop destroyed before anyone fetched it still counts as picked up. This needs mPickUpData,
  // so it comes while the members are intact.
  if (!bPickup) ItemPickup(UnitObjectManager::Role());
  UnitObject = nullptr;
  mTrailTemplate = nullptr;
}

}  // namespace game
