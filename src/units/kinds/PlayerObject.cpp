/*
 * Brings another player's unit into the scene, keeps it up to date each frame and takes it down.
 * CreateObject registers property handlers; InstantiateComplete then fits out a model that has
 * arrived with components, label, lock marker and shadow disc. Marker and disc take the same path:
 * a parked instance from the pool is used at once, otherwise a load is started whose callback
 * attaches a new one. DestroyObject gives both back to the pool and frees the cells that OnUpdate
 * has blocked.
 */
#include "units/kinds/PlayerObject.h"
#include "app/events/ClientEventDefine.h"
#include "app/objects/ScenePart.h"
#include "engine/render/Layers.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "resources/IResExtend.h"
#include "resources/PoolManager.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameScene.h"
#include "units/shared/PropertyHandlers.h"
#include "units/shared/Surroundings.h"
#include "units/shared/UnitMarks.h"

namespace game {

namespace {

// Shared by the places that size the disc, so that it doesn't jump when one of them follows
// another.
constexpr Vector3 kPlayerShadowScale{3, 3, 1};

// Both lists have the same type, so their order matters here: the current cells first, then the
// last ones.
BlockedCells CellsOf(PlayerObject& player) {
  return {player.mCurrentGrids, player.mLastGrids};
}

}  // namespace

void PlayerObject::CreateObject() {
  PATCHABLE(this);
  GetSceneObject().SetLayer(Layers::Number(GameDefine::LayerMask_Player));
  mCollisionSize = 1;
  RegisterHandlers(*this, {
                              {"Level", &IUnitObject::OnLevelChange},
                              {"HpRatio", &IUnitObject::OnHpChange},
                              {"MoveSpeed", &IUnitObject::OnMoveSpeedChange},
                              {"ChuangongStatus", &IUnitObject::OnChuangongChange, kOnlyChanges},
                              {"ActionState", &IUnitObject::OnSocialActionChange, kOnlyChanges},
                              {"SFCamp", &PlayerObject::OnChangeSFCamp},
                              {"FightState", &PlayerObject::OnFightStateChange},
                              {"MoveType", &PlayerObject::OnHandstandChange},
                          });
  AddBuffBase();
  IUnitObject::CreateObject();
  SetParabolaDistanceData(ModelId);
  mShowWill = IsComputeCollision = true;
}

void PlayerObject::InstantiateComplete(SceneObject* go) {
  PATCHABLE(this, go);
  IUnitObject::InstantiateComplete(go);
  if (!go) return;
  const GameSceneObj& object = MirrorOf(*this);
  // A placeholder gets none of these components, so code that uses them has to test for null.
  if (!IsEmptyRes()) {
    AddSkillBase();
    AddFightBase();
    // An id of 1 or more means that he is transformed, and such a body gets no attachments.
    if (object.QueryPropInt64("TransfigurationModel") < 1) AddAttachmentBase();
    AddMoveBase();
    AddWeaponBase();
    AddLiveBase();
    AddFSMBase();
    if (mIsArrow) AddArrowAIMIKBase();
  }
  IsPlayer = true;
  IsRole = IsNpc = IsTrajactoryNpcObject = false;

  std::string name = object.QueryPropString("Name");
  AddHud(name.empty() ? "NO Name" : name, object.QueryPropInt("HpRatio"), kFullHealth);
  SetTargetEffect();
  BindHandlers(*this, {
                          {"RoleHide", &PlayerObject::OnRoleHideChange},
                          {"ConvoyLordGuildStatus", &PlayerObject::OnUpdateGuildHostile},
                          {"SitDownObject", &PlayerObject::OnSitDownChange, kOnlyChanges},
                      });
  SetCircleShadowEffect();
}

void PlayerObject::OnUpdate() {
  PATCHABLE(this);
  IUnitObject::OnUpdate();
  // MoveState sets this time when a follower stops. It is cleared before DelayStand is called, so
  // one stop leads to one call.
  if (mStandTime && Time::Game() >= *mStandTime) {
    mStandTime.reset();
    DelayStand();
  }
  if (IsEmptyRes()) UpdateShadowCircleScale();
  ShadowDisc::BringBack(*this);
  CountDownToPlaceholder();
  // The cells from before are aged first, and only then are those around his present place
  // blocked.
  if (IsComputeCollision && Transform()) {
    CancelOldGrid();
    CellsOf(*this).BlockAround(*this);
  }
}

// Marker, disc and cells are given up before the base class destroys the unit. The renderer
// belongs to the disc, so its reference is dropped along with it.
void PlayerObject::DestroyObject() {
  PATCHABLE(this);
  CancelInvokeDelay();
  mSubscriptions.Clear();
  GiveToPool(mTargetEffect);
  RaiseEvent(ClientEventDefine::OtherPlayer_Destroy, ToValue(Ident()));
  GiveToPool(CircleShadow);
  mCircleShadowMeshRenderer = nullptr;
  CellsOf(*this).FreeAll();
  IUnitObject::DestroyObject();
  // A countdown to the placeholder that was still running ends here.
  mEmptyResChange = false;
  mEmptyResIndex = 0;
}

void PlayerObject::CancelOldGrid() {
  PATCHABLE(this);
  CellsOf(*this).Age();
}

void PlayerObject::OnFightStateChange(const std::string& propName) {
  PATCHABLE(this, propName);
  SetWillInfo(MirrorOf(*this).QueryPropInt("WillRecoverTime"));
  GameScene* scene = SceneNow();
  // Either flag is enough, the scene's or his own. The scene's is read at this moment, so a later
  // change of it alone doesn't reach mShowWill from here.
  mShowWill = (scene && scene->QueryPropInt("PlayerFightState") == 1) ||
              MirrorOf(*this).QueryPropInt("FightState") == 1;
}

void PlayerObject::OnRoleHideChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  ShowIfSeen();
}

void PlayerObject::OnSitDownChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  OnSitDownObjChange(sceneObj);
}

void PlayerObject::SetInvisible(bool hidden) {
  PATCHABLE(this, hidden);
  ShowModel(!hidden);
}

SceneObject* PlayerObject::TargetEffect() const {
  PATCHABLE(this);
  return mTargetEffect.Get();
}

Vector3 PlayerObject::TargetOffset() const {
  PATCHABLE(this);
  return mTargetOffset;
}

void PlayerObject::SetTargetEffect() {
  PATCHABLE(this);
  // InstantiateComplete calls this for each model, and a marker that he already has stays.
  if (mTargetEffect || !Transform()) return;
  std::string path = ResourcesDefine::GetTargetEffect();
  if (SceneObject* marker = PoolManager::ParkedInstance(path)) {
    InitTargetEffect(*marker);
  } else {
    mMarkerLoad.Load(this, &PlayerObject::TargetEffectLoadOver, path, IResExtend::Prefab, path);
  }
  // Subscribing again would have each event handled twice.
  if (!mSubscriptions.IsEmpty()) return;  // this is its second model
  mSubscriptions.Event(ClientEventDefine::MainPanel_LockTarget, {this, &PlayerObject::OnLockTarget});
  mSubscriptions.Event(ClientEventDefine::HidePlayerTargetEffect, {this, &PlayerObject::HideEffect});
}

// If the unit has lost its transform while the marker was loading, no instance is made. obj brings
// back the path that was given to Load, the same key that ParkedInstance was asked with.
void PlayerObject::TargetEffectLoadOver(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (SceneObject* marker = Transform() ? PoolManager::NewInstance(o, obj.AsText()) : nullptr)
    InitTargetEffect(*marker);
}

void PlayerObject::InitTargetEffect(SceneObject& go) {
  PATCHABLE(this, go);
  // Until a marker is attached, TargetOffset returns zero.
  mTargetOffset = {0, 0.8f, 0};
  MarkerOf(*this).Attach(go, *this, 1, mTargetOffset);
}

void PlayerObject::SetLockEffectStatus(ClientConstDefine::LOCKEFFECTTYPE status) {
  PATCHABLE(this, status);
  // Without a marker the base class isn't told either, so a status that comes while the marker is
  // loading is dropped.
  if (!mTargetEffect) return;
  IUnitObject::SetLockEffectStatus(status);
  MarkerOf(*this).Show(status);
}

void PlayerObject::OnLockTarget(const Value& objId) {
  PATCHABLE(this, objId);
  MarkerOf(*this).FollowLock(*this, objId);
}

void PlayerObject::HideEffect(const Value& arg) {
  PATCHABLE(this, arg);
  Activate(mTargetEffect, false);
}

void PlayerObject::SetCircleShadowEffect() {
  PATCHABLE(this);
  if (CircleShadow || !Transform()) return;
  if (SceneObject* disc = PoolManager::ParkedInstance(ShadowDisc::Path())) return ShowShadow(*disc);
  mShadowLoad.Load(this, &PlayerObject::OnCircleShadowComplete, ShadowDisc::Path(), IResExtend::Prefab);
}

void PlayerObject::OnCircleShadowComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // The load may outlast the unit, so what held when it was started is tested again.
  if (IsDestroyed || !Transform()) return;
  if (SceneObject* disc = PoolManager::NewInstance(o, ShadowDisc::Path())) ShowShadow(*disc);
}

void PlayerObject::ShowShadow(SceneObject& disc) {
  ShadowDisc::Attach(disc, *this);
  disc.GetTransform().SetLocalScale(kPlayerShadowScale);
  mCircleShadowMeshRenderer = disc.Get<MeshRenderer>();
}

void PlayerObject::UpdateShadowCircleScale() {
  PATCHABLE(this);
  if (!CircleShadow || !mCircleShadowMeshRenderer) return;
  ShadowDisc::LayOnGround(*CircleShadow, *this);
  CircleShadow->GetTransform().SetLocalScale(kPlayerShadowScale);
}

// This hides the disc by its scale, which UpdateShadowCircleScale sets back to full size whenever
// it runs. SetCircleShadowVisible switches the disc itself and leaves the scale alone.
void PlayerObject::SetShadowCirleStatus(int flag) {
  PATCHABLE(this, flag);
  if (CircleShadow) CircleShadow->GetTransform().SetLocalScale(flag == 1 ? kPlayerShadowScale : Vector3(0));
}

void PlayerObject::SetCircleShadowVisible(bool flag) {
  PATCHABLE(this, flag);
  Activate(CircleShadow, flag);
}

}  // namespace game
