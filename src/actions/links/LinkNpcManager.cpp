/*
 * Ties one unit, self, to another, target, so that it follows him: a thing carried or lifted, a
 * vehicle with its driver, or a player held in an embrace. SetLinkObjPos chooses the kind by what
 * self is; the method for that kind sets up a FollowObj on self's object and notes the kind in
 * linkType. UnLink reads linkType to undo that kind's changes and then clears the link.
 * SetLinkObjPos may run again for a new model, so the steps of linking must bear repetition.
 */
#include "actions/links/LinkNpcManager.h"

#include "actions/animator/AnimatorComponent.h"
#include "actions/links/FollowObj.h"
#include "app/events/ClientEventDefine.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "engine/scene/SceneObject.h"
#include "features/social/relations/SocialactionsData.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/tables/ChangeRoleData.h"
#include "skills/tables/SkillData.h"
#include "ui/hud/HUDMonster.h"
#include "units/kinds/PlayerObject.h"
#include "units/kinds/RoleObject.h"
#include "units/kinds/npcs/CarrierNpcObject.h"
#include "units/kinds/npcs/EventNpcObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/tables/NpcData.h"
#include "world/paths/NavMeshDataManager.h"

namespace game {

namespace {

constexpr int kAsPlayer = 1;  // the layer on which a model is shown again
constexpr float kOutOfSight = -1000;
constexpr float kRadiusOfTwo = 0.6f;  // of the controller of a player who holds another
constexpr float kSetDownAhead = 0.65f, kSetDownHeight = 1;

Transform* ModelOf(const IUnitObject& unit) {
  return unit.ModelObject ? &unit.ModelObject->GetTransform() : nullptr;
}

ChangeRoleData* ShapeOf(const IUnitObject& carrier) {
  return SkillData::GetChangeRoleInfo(GameTools::LongParse(carrier.ModelId));
}

void ShowDriversName(IUnitObject& carrier, bool show) {
  if (auto* label = LabelOf<HUDMonster>(carrier)) label->CarrierName(show);
}

void ShowWayIn(IUnitObject& unit, bool show) {
  if (auto* carrier = dynamic_cast<CarrierNpcObject*>(&unit)) carrier->SetInEffectActive(show);
}

// So that another player's vehicle changes nothing on the role's panels.
bool ShowsOnPanels(const LinkNpcManager& link) {
  const RoleObject* role = UnitObjectManager::Role();
  // Without a role the link counts as shown. It reads linkType, so it must be asked after linking
  // has set that and before ClearData resets it.
  return link.linkType == LinkType::Carrier && (!role || link.targetObjID == role->Ident());
}

// Who is held floats, and so would the disc under him. Others decide whether the role's is active.
void ShowDisc(IUnitObject& held, bool show) {
  if (PlayerObject* player = held.AsPlayer()) return player->SetCircleShadowVisible(show);
  held.SetShadowCirleStatus(show);
}

void PutOnGround(IUnitObject& unit) {
  unit.SetPosition(OnGround(unit.Position()));
}

// The point 0.65 ahead counts only when the way there can be walked and ends at most 1 above or
// below the holder: from height 2, an end at 3 passes and one at 3.2 doesn't. Otherwise the
// holder's own place is given.
Vector3 PlaceBefore(const IUnitObject& holder) {
  const Vector3 place = holder.Position(), ahead = place + holder.Rotation() * kForward * kSetDownAhead;
  Vector3 reached;
  bool isFree = NavMeshDataManager::Instance->CanWalk(place, ahead, reached) &&
                std::abs(reached.y - place.y) <= kSetDownHeight;
  return isFree ? ahead : place;
}

}  // namespace

// Added at first use, so that linking again binds the same component and doesn't add a second.
FollowObj& LinkNpcManager::Follower() {
  if (!fallowObj) fallowObj = &self->Transform()->GetSceneObject().Add<FollowObj>();
  return *fallowObj;
}

void LinkNpcManager::SetLinkObjPos() {
  PATCHABLE(this);
  if (!self || !target || !target->ModelObject) return;  // when the target's model stands, it asks again
  if (self->IsRoleOrPlayer()) return EmbreceLinkOperate();
  if (dynamic_cast<CarrierNpcObject*>(self.Get())) return CarrierNpcLinkOperate();
  if (!dynamic_cast<EventNpcObject*>(self.Get()) || !target->AnimatorComponent) return;

  // When the target doesn't hold the thing yet, its clip of picking up binds it.
  target->IsOperateLiftState();
  // isMoveBox wins when both flags are set: CarryIdle plays and not LiftIdle.
  if (target->isMoveBox || target->isLiftState) {
    EventNpcLinkOperate();
    target->isMoveBox ? target->AnimatorComponent->CarryIdle() : target->AnimatorComponent->LiftIdle();
  } else if (target->isLinkHideStatus) {
    HideLinkNpc();
  }
}

void LinkNpcManager::PlayPickUp() {
  PATCHABLE(this);
  // Until linkState is SUCCESS the clip binds nothing.
  if (linkState == LinkState::SUCCESS) EventNpcLinkOperate();
}

void LinkNpcManager::PlayPutDown() {
  PATCHABLE(this);
  UnLink();
}

void LinkNpcManager::SetAttachBone() {
  PATCHABLE(this);
  if (!target) return;
  carryAttachBone = target->GetRightHindPos();
  liftAttachBone = target->GetLiftHindPos();
  embraceBone = target->GetEmbraceHindPos();
}

int LinkNpcManager::GetWorldActionType(IUnitObject* unitObj) const {
  PATCHABLE(this, unitObj);
  // A null unit or one without a table row counts as No.
  const NpcItem* row = unitObj ? NpcData::GetNpcItem(unitObj->ConfigId()) : nullptr;
  return row ? row->CarryType : int(WorldActionType::No);
}

void LinkNpcManager::EventNpcLinkOperate() {
  PATCHABLE(this);
  if (!self || !target) return;
  SetAttachBone();
  FollowObj& follower = Follower();
  linkType = LinkType::Carry;
  auto held = WorldActionType(GetWorldActionType(self.Get()));
  // Lift and Hide share the lift bone; Carry has its own. The follower is given No in place of the
  // kind, so the thing turns as the target does and the offset is not added. For another kind
  // nothing is bound here.
  if (held == WorldActionType::Carry || held == WorldActionType::Lift || held == WorldActionType::Hide) {
    actionType = held;
    Ref<Transform> bone = held == WorldActionType::Carry ? carryAttachBone : liftAttachBone;
    follower.BindData(offset, bone.Get(), target->Transform().Get(), WorldActionType::No, false);
    if (held == WorldActionType::Hide) HideLinkNpc();
  }
  follower.StartFallow();
}

void LinkNpcManager::HideLinkNpc() {
  PATCHABLE(this);
  if (self) self->SetModelActive(false, kAsPlayer);
}

// The player is steered as ever, unseen, and the vehicle follows.
void LinkNpcManager::CarrierNpcLinkOperate() {
  PATCHABLE(this);
  if (!target || !self) return;
  IUnitObject &driver = *target, &carrier = *self;
  if (driver.AsRole()) {
    UnitObjectManager::Instance->SetAutoFight(false);
    RaiseEvent(ClientEventDefine::AutoFight_False);
  }
  linkType = LinkType::Carrier;
  driver.SetModelActive(false, kAsPlayer);
  ShowWayIn(carrier, false);

  // Only when he gets in. On a repeated call mIsCarrier is already true, and he keeps his place
  // and direction while the vehicle comes to him.
  if (!driver.mIsCarrier) {
    driver.ShowSpeakUI(false, "", -1);  // while it is still his own label's
    driver.Transform()->SetLocalPosition(carrier.Transform()->LocalPosition());
    driver.SettargetRotation(carrier.Rotation());
    driver.SetRotation(carrier.Rotation());
  }
  // The follower sits on the vehicle, and the driver's hidden model leads it.
  Follower().BindData(offset, ModelOf(driver), driver.Transform().Get(), WorldActionType::No, false);
  driver.mIsCarrier = true;
  // Without a shape the controller and the look-at point stay as they are.
  ChangeRoleData* shape = ShapeOf(carrier);
  if (shape) driver.SetCharacterCtrl(false, shape);
  if (RoleObject* role = driver.AsRole()) {
    role->SetCarrierRoleData(carrier.ModelId);
    if (shape) role->SetLookAtPostion(shape->LookAtPoint);
    CameraManager::Instance->ResetCamera();
    role->CheckSkillVisble = true;
    RaiseEvent(ClientEventDefine::Role_ChangeResource, carrier.ModelId);
  }
  Follower().StartFallow();
  ShowDriversName(carrier, true);
  if (!ShowsOnPanels(*this)) return;
  RaiseEvent(ClientEventDefine::MainPanelSkillDesBtnEvent, true);
  RaiseEvent(ClientEventDefine::CarrierMainHpAndMpEvent, ToValue(selfObjId));
}

void LinkNpcManager::EmbreceLinkOperate() {
  PATCHABLE(this);
  if (!target || !self) return;
  IUnitObject &holder = *target, &held = *self;
  SetAttachBone();
  // The held model is shifted by a position that depends on both jobs; UnLinkEmbrece sets it back
  // to zero.
  if (embraceBone && ModelOf(held))
    ModelOf(held)->SetLocalPosition(SocialactionsData::GetBonePos(holder.Job, held.Job));
  linkType = LinkType::SocialAction;
  ShowDisc(held, false);
  held.SetLookAtPoint(holder.RealLookPoint());
  // At first he follows the holder's model, with the offset; ChangeBind moves him to the embrace
  // bone, without it.
  Follower().BindData(offset, ModelOf(holder), holder.Transform().Get(), WorldActionType::Embrace, true);
  Follower().StartFallow();
  holder.StartEmbrace();
  holder.SetCharacterCtrl(false, kRadiusOfTwo);
}

// Needs the bone that EmbreceLinkOperate fetched through SetAttachBone; without it the first
// binding stays.
void LinkNpcManager::ChangeBind() {
  PATCHABLE(this);
  if (!embraceBone || !target || !target->Transform() || !self || !self->ModelObject) return;
  FollowObj& follower = Follower();
  follower.EndFallow();
  follower.BindData(offset, embraceBone.Get(), target->Transform().Get(), WorldActionType::Embrace, false);
  follower.StartFallow();
}

void LinkNpcManager::UnLink() {
  PATCHABLE(this);
  Own<LinkNpcManager> kept = ShareOwnership(this);  // the target may be its last owner
  // The follower goes first, or it could move self again after the steps below have set it down.
  if (fallowObj) SceneObject::DestroyNow(*fallowObj);
  if (linkType == LinkType::SocialAction) UnLinkEmbrece();
  if (linkType == LinkType::Carrier) UnLinkSetPlayerState();
  if (linkType == LinkType::Carry) UnLinkSetEventNpcPos();
  if (self && self->IsHiddenBy(HiddenBy::Others)) self->SetModelActive(true, kAsPlayer);
  if (target) target->BUnLink(this);
  if (ShowsOnPanels(*this)) RaiseEvent(ClientEventDefine::MainPanelSkillDesBtnEvent, false);
  // Last, because the steps above read self, target and linkType.
  ClearData();
}

void LinkNpcManager::ClearData() {
  PATCHABLE(this);
  target = self = nullptr;
  linkState = LinkState::Null;
  linkType = LinkType::Null;
}

void LinkNpcManager::UnLinkSetEventNpcPos() {
  PATCHABLE(this);
  if (!self || !self->DataObject()) return;
  const NpcItem* row = NpcData::GetNpcItem(self->ConfigId());
  // A thing of kind Lift, or one without a table row, is not set down but moved far below: (3, 0,
  // 5) becomes (3, -1000, 5).
  if (row && row->CarryType != int(WorldActionType::Lift)) {
    PutOnGround(*self);
  } else {  // thrown away
    self->SetPosition({self->Position().x, kOutOfSight, self->Position().z});
  }
  UnitObjectManager::Instance->EventNpcEffectState(self.Get(), true);
}

// Undoes CarrierNpcLinkOperate. The driver's part is skipped when he is gone, but the vehicle is
// still put on the ground and its way in shown.
void LinkNpcManager::UnLinkSetPlayerState() {
  PATCHABLE(this);
  if (IUnitObject* driver = target.Get()) {
    driver->SetModelActive(true, kAsPlayer);
    driver->ShowSpeakUI(false, "", -1);  // while it is still his carrier's label that shows it
    driver->mIsCarrier = false;
    if (ChangeRoleData* shape = self ? ShapeOf(*self) : nullptr) driver->SetCharacterCtrl(true, shape);
    if (RoleObject* role = driver->AsRole()) {
      const GameSceneObj& data = MirrorOf(*role);
      // The role's own skills and model come back first; a lent shape is put on top of them
      // afterwards.
      role->BindModelSkill(data.QueryPropString("Resource"));
      role->SetChangeRoleBack(role->ModelId);
      if (role->ChangeResource)  // a lent shape, which may have some skills of its own
        role->SetChangeRoleData(std::to_string(data.QueryPropInt64("TransfigurationModel")));
      role->SetLookAtPostion(role->mDefaultLookAtPos);
      role->CheckSkillVisble = true;
      // The same event as at boarding, with "0" in place of the vehicle's model id.
      RaiseEvent(ClientEventDefine::Role_ChangeResource, "0");
    }
  }
  if (ShowsOnPanels(*this)) RaiseEvent(ClientEventDefine::CarrierMainHpAndMpEvent);
  if (!self) return;
  ShowDriversName(*self, false);
  PutOnGround(*self);
  ShowWayIn(*self, true);
}

void LinkNpcManager::UnLinkEmbrece() {
  PATCHABLE(this);
  if (!self) return;
  IUnitObject& held = *self;
  ShowDisc(held, true);
  if (const Ref animation = held.AnimatorComponent) {  // a placeholder has none
    animation->PlayerPlayIdle();
    if (animation->isBEmbrace()) ForceIdle(held);  // a lent shape has no other way out of that pose
  }
  // Takes back the shift that EmbreceLinkOperate gave the model.
  if (Transform* model = ModelOf(held)) model->SetLocalPosition(Vector3(0));
  held.SetLookAtPoint(held.RealLookPoint());
  held.SettargetRotation(held.Rotation());  // or his next stop would turn him back for the others
  // Without a holder there is no one to set him down before, so he goes to the ground where he is.
  if (!target) return PutOnGround(held);
  target->SetCharacterCtrl(true, 0.f);
  held.SetPosition(PlaceBefore(*target));
}

}  // namespace game
