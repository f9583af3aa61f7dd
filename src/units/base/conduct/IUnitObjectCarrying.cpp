/*
 * Keeps what a unit carries in step with its CarryObject property, and seats the unit when
 * SitDownObject changes. CarryObjOperate takes the named thing up or puts it down, with animations
 * and a link between the two units, while IsOperateLiftState only sets the flags. The thing's row
 * decides whether it is lifted, hidden or carried as a box, and isLiftState, isLinkHideStatus and
 * isMoveBox remember which. Putting down ends at the link, either at once through SetPubDown or by
 * way of an animation.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/links/LinkNpcManager.h"
#include "actions/movement/MoveComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "engine/core/text/Text.h"
#include "engine/scene/SceneObject.h"
#include "input/role_control/RoleControlManager.h"
#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"
#include "session/mirror/GameSceneObj.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/npcs/EventNpcObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/tables/NpcData.h"
#include "units/tables/NpcItem.h"

namespace game {

namespace {

using CarryKind = LinkNpcManager::WorldActionType;

// The role has no control while it bends down.
constexpr int kPickUpFrames = 10;

// A missing unit gives null like a missing row, so callers need only one check.
NpcItem* RowOf(IUnitObject* carried) {
  return carried ? NpcData::GetNpcItem(carried->ConfigId()) : nullptr;
}

// Whatever is neither lifted nor hidden is carried as a box.
CarryKind CarryKindOf(const NpcItem* row) {
  // No row also means a box, which ReleaseCarried relies on when the linked unit has none.
  CarryKind kind = row ? CarryKind(row->CarryType) : CarryKind::Carry;
  return kind == CarryKind::Lift || kind == CarryKind::Hide ? kind : CarryKind::Carry;
}

void HoldStill(IUnitObject& unit) {
  if (!unit.AsRole()) return;
  RoleControlManager::Instance->SetUnControl(kPickUpFrames);
  unit.Stop();
}

}  // namespace

bool IUnitObject::isCarryState() const {
  PATCHABLE(this);
  return mIsCarryState;
}

void IUnitObject::SetisCarryState(bool value) {
  PATCHABLE(this, value);
  // Only the change from false to true refreshes the manager, so setting true twice does it once.
  // The flag still has its old value during that call.
  if (value && !mIsCarryState && AsPlayer()) UnitObjectManager::Instance->FreshUnitEmptyRes();
  mIsCarryState = value;
}

bool IUnitObject::GetCarryState() const {
  PATCHABLE(this);
  return mIsCarryState;
}

bool IUnitObject::GetLiftState() const {
  PATCHABLE(this);
  return isLiftState;
}

bool IUnitObject::GetMoveBoxState() const {
  PATCHABLE(this);
  return isMoveBox;
}

void IUnitObject::IsOperateLiftState() {
  PATCHABLE(this);
  ObjID carried = mDataObject->QueryPropObject("CarryObject");
  SetisCarryState(!carried.IsNull());
  if (carried.IsNull()) {
    isMoveBox = isLiftState = false;
    return;
  }
  // If the thing has no unit or row yet, the carry state is already on but its kind stays
  // undecided.
  NpcItem* row = RowOf(UnitObjectManager::Instance->FindUnitObject(carried));
  if (!row) return;
  isMoveBox = CarryKindOf(row) == CarryKind::Carry;
  isLiftState = CarryKindOf(row) == CarryKind::Lift;
  if (CarryKindOf(row) == CarryKind::Hide) {
    isLinkHideStatus = true;
  } else if (AsRole()) {
    RaiseEvent(ClientEventDefine::NoticeMainPanelWorldNpc, ToValue(carried));
  }
}

void IUnitObject::OnCarryObjChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  CarryObjOperate();
}

void IUnitObject::CarryObjOperate() {
  PATCHABLE(this);
  // ReleaseCarried uses the animator and the movement without checks of its own, so both must be
  // there before going on.
  if (!mDataObject || !AnimatorComponent || !MoveComponent) return;
  ObjID carried = mDataObject->QueryPropObject("CarryObject");
  SetisCarryState(!carried.IsNull());
  carried.IsNull() ? ReleaseCarried() : TakeCarried(carried);
}

void IUnitObject::TakeCarried(const ObjID& carried) {
  Ref<IUnitObject> thing = UnitObjectManager::Instance->FindUnitObject(carried);
  NpcItem* row = RowOf(thing.Get());
  if (!row) return;
  // Kept on the carrier, so that JudgePutDownActionType needn't find the thing again when it is
  // put down.
  mPutSmashId = row->Smash;
  CarryKind kind = CarryKindOf(row);
  (kind == CarryKind::Hide ? isLinkHideStatus : kind == CarryKind::Lift ? isLiftState : isMoveBox) = true;
  // The flags are set before this, so they hold even when no link comes about and nothing is
  // played.
  if (!GetLinkObj(carried)) return;
  kind == CarryKind::Hide ? SetPickUpObj() : kind == CarryKind::Lift ? LiftObject() : CarryObj();
  UnitObjectManager::Instance->EventNpcEffectState(thing.Get(), false);
}

void IUnitObject::ReleaseCarried() {
  game::AnimatorComponent& body = *AnimatorComponent;
  LinkNpcManager* link = GetTargetLinkObj(mIdent);
  // A unit that is down, has no link or is ending a jump can't play a put-down. It drops the thing
  // at once, clears the three kinds together, and is forced out of a carrying pose if it is in
  // one.
  if (MoveComponent->mIsDown || !link || body.isJumpEnd()) {
    isLiftState = isMoveBox = isLinkHideStatus = false;
    SetPubDown();
    if (body.isCarryState() || body.isLiftState()) ForceAction(*this, "NormalIdle");
  } else if (!link->self) {
    // The carried unit is gone, so its row can't tell the kind, and the link is simply ended.
    SetPubDown();
  } else if (CarryKindOf(RowOf(link->self.Get())) == CarryKind::Carry) {
    // A box is set down by animation, but only from the carrying pose. In any other pose the link
    // ends directly.
    isMoveBox = false;
    body.isCarryState() ? PutDownCarryObj() : SetPubDown();
  } else {
    // Lifted and hidden things have no put-down animation here: the link ends first, then a
    // lifting pose is forced back to idle.
    isLiftState = false;
    SetPubDown();
    if (body.isLiftState()) ForceAction(*this, "NormalIdle");
  }
}

void IUnitObject::LiftObject() {
  PATCHABLE(this);
  if (!AnimatorComponent) return;
  HoldStill(*this);
  AnimatorComponent->LiftObject();
}

void IUnitObject::CarryObj() {
  PATCHABLE(this);
  if (!AnimatorComponent) return;
  HoldStill(*this);
  AnimatorComponent->PlayPickUp();
}

void IUnitObject::SetPickUpObj() {
  PATCHABLE(this);
  if (!mDataObject) return;
  // For a hidden thing the link plays the pick-up, not the carrier's animator as for the other two
  // kinds.
  if (LinkNpcManager* link = GetLinkObj(mDataObject->QueryPropObject("CarryObject"))) link->PlayPickUp();
}

void IUnitObject::SetPubDown() {
  PATCHABLE(this);
  if (!mDataObject) return;
  // Links of other types are passed over, and the first carry link ends the search, so one call
  // puts down at most one thing.
  for (Own<LinkNpcManager> link : bLinkNpcList)  // a copy: putting down takes it off the list
    if (link && link->linkType == LinkType::Carry) return link->PlayPutDown();
}

void IUnitObject::PutDownCarryObj() {
  PATCHABLE(this);
  if (AnimatorComponent)
    JudgePutDownActionType() ? AnimatorComponent->WorldSmash() : AnimatorComponent->PutDown();
}

// Picks the smashing put-down when a fitting target is near. mPutSmashId holds a reach and a
// config id: "3,1200" asks for a unit of config 1200 at most 3 away, and a distance of exactly 3
// still counts. Text that doesn't split into two parts means the plain put-down.
bool IUnitObject::JudgePutDownActionType() const {
  PATCHABLE(this);
  std::vector<std::string_view> smash = Split(mPutSmashId, ',');
  if (smash.size() != 2) return false;
  int64_t config = GameTools::LongParse(std::string(smash[1]));
  if (config == 0) return false;  // players have this one
  auto targets = UnitObjectManager::Instance->FindUnitObjectsByConfigId(config);
  if (!targets) return false;
  float reach = GameTools::FloatParse(std::string(smash[0]));
  return std::ranges::any_of(*targets, [&](const auto& target) {
    return target && glm::distance(target->Position(), Position()) <= reach;
  });
}

void IUnitObject::BreakCarryAction() {
  PATCHABLE(this);
  constexpr int kBreakOff = 2;
  // Only the role reports the break, but the thing is put down for any unit. The message goes
  // first, while the link is still there.
  if (mIsCarryState && AsRole())
    GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_GLOBAL_EVENT_NPC, kBreakOff,
                            mDataObject->QueryPropObject("CarryObject"));
  SetPubDown();
}

void IUnitObject::ThrowObject() {
  PATCHABLE(this);
  if (AnimatorComponent) AnimatorComponent->ThrowObject();
}

void IUnitObject::ToHandstand() {
  PATCHABLE(this);
  if (AnimatorComponent) AnimatorComponent->ToHandstand();
}

void IUnitObject::ShowStornEffect() {
  PATCHABLE(this);
  if (engine::Transform* effect = ModelChild("Bone001/E_Common_11010053_01"))
    effect->GetSceneObject().SetActive(true);
}

void IUnitObject::OnSitDownObjChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (!sceneObj) return;
  ObjID seat = sceneObj->QueryPropObject("SitDownObject");
  if (seat.IsNull()) {
    mSitDownState = mWaitSitDown = false;
    TimerManager::Instance->RemoveTimer(Ident().ToString(), true);  // by which a chair was about to seat it
    if (AnimatorComponent && AnimatorComponent->isSitDown()) AnimatorComponent->StandUp();
    return;
  }
  IUnitObject* unit = UnitObjectManager::Instance->FindUnitObject(seat);
  // The cast of a null unit is null too, so the next line leaves only for a unit that exists and
  // is no chair. A seat without a unit goes on and is waited for.
  auto* chair = dynamic_cast<EventNpcObject*>(unit);
  if (unit && !chair) return;
  if (!chair || !chair->SetPlayerSitDown(*this)) {
    // Set both when the chair has no unit yet and when it turned the sitter down; an emptied
    // SitDownObject clears it.
    mWaitSitDown = true;
  } else if (AnimatorComponent) {
    AnimatorComponent->SitDown();
    mSitDownState = true;
    RaiseEvent(ClientEventDefine::WorldSitChairEvent, true);
  }
}

}  // namespace game
