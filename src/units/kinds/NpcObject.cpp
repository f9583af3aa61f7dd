/*
 * Carries an NPC from its creation, through the arrival of its model, to its removal, with the
 * script kind and NPC type choosing what it gets. CreateObject reads the mirrored properties and
 * hooks up handlers before there is a model, and a fighter without a config row stops there.
 * InstantiateComplete does what needs the model: scale, fighter or function set-up, boss camera,
 * quest visibility and ground shadow. The boss flags set in the first stage steer the second, as
 * well as the later visibility and clean-up code. DestroyObject drops the subscriptions first and
 * calls the base class last.
 */
#include "units/kinds/NpcObject.h"
#include "actions/animator/InteractActionComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/log/LogManager.h"
#include "app/objects/ScenePart.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "config/game/GameData.h"
#include "engine/render/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/TweenAnimation.h"
#include "features/quests/QuestData.h"
#include "features/quests/executor/QuestManager.h"
#include "resources/IResExtend.h"
#include "resources/PoolManager.h"
#include "resources/ResourcesDefine.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/PropertyHandlers.h"
#include "units/shared/Surroundings.h"
#include "units/shared/UnitMarks.h"
#include "units/tables/FuncNpcOptionRows.h"
#include "units/tables/NoShadowNpcData.h"
#include "units/tables/NpcItem.h"

namespace game {

namespace {

using Kind = GameDefine::NPC_SCRIPT;

// Both ShowShadow and SetShadowCirleStatus scale to this, so a disc that was shrunk away comes
// back at its first size.
constexpr float kNpcShadowSize = 2;

// Wider than the IsBoss flag: a normal boss passes here, but PrepareFighter does not set IsBoss
// for it.
bool IsBossType(int npcType) {
  return IsOneOf(npcType, {GameDefine::NPC_TYPE_BOSS, GameDefine::NPC_TYPE_NORMAL_BOSS,
                           GameDefine::NPC_TYPE_WORLD_BOSS});
}

// Gates the whole group of bindings in SetUpFighter, so a type outside the list, such as 5, goes
// without the RoleHide and LastObject handlers there as well as the Hp ones.
bool TypeShowsHealth(int npcType) {
  return IsOneOf(npcType, {1, 2, 3, 4, 6, 7, 12, 13, 14, 15, 22, 23, 30});
}

// Shared by fighters and walking function NPCs, so that both end up with the same identity flags.
void MarkAsNpc(NpcObject& npc) {
  npc.mIsNormalNpc = npc.IsNpc = true;
  npc.IsRole = npc.IsPlayer = npc.IsTrajactoryNpcObject = false;
}

// The handler for the ride ratio is registered in CreateObject, before this effect exists. The
// callback therefore stores the effect first, matches it to the unit's present visibility, and
// then calls the handler by hand so that the current ratio reaches it.
void LoadConvoysDust(NpcObject& npc) {
  auto keep = [&npc](SceneObject* dust) {
    npc.ConvoyLordFastRunEffect = dust;
    npc.ShowAsSeen(npc.ConvoyLordFastRunEffect);
    npc.OnConvoyWERideRatioChange("");
  };
  PlayEffectFile(npc, ResourcesDefine::GetConvoyLordFastRunEffect(), /*loop=*/true, {&npc, keep});
}

}  // namespace

NpcObject::NpcObject() : mNpcTalkV(GameTools::FloatParse(GameData::GetGameData("NpcTalkVolume"))) {
  PATCHABLE_CONSTRUCTOR(this);
}
NpcObject::~NpcObject() = default;

// The order matters: mIsFuncNpc and the boss flags must be settled before the subscriptions that
// depend on them, and the base creation comes last, when the handlers are in place.
void NpcObject::CreateObject() {
  PATCHABLE(this);
  GetSceneObject().SetLayer(Layers::Number(GameDefine::LayerMask_Npc));
  mIsFuncNpc = Script() == Kind::FunctionNpc;
  // A fighter whose preparation fails leaves here, before the event subscriptions, the range talk
  // and the base class's CreateObject. Other kinds skip the preparation altogether.
  if (IsNpcWith(NpcTrait::Combatant) && !PrepareFighter()) return;
  if (Script() == Kind::ConvoyNpc)
    RegisterHandlers(*this, {{"ConvoyWERideRatio", &NpcObject::OnConvoyWERideRatioChange}});
  mLastGrids.clear();
  if (mIsFuncNpc) {
    mSubscriptions.Event(ClientEventDefine::TaskChanged, {this, &NpcObject::OnTaskChanged});
    mSubscriptions.Event(ClientEventDefine::OnCheckTeamEntryValidated,
                         {this, &NpcObject::OnCheckTeamEntryValidated});
  }
  // PrepareFighter, called above, may have just set these flags, so this test can't move ahead of
  // it.
  if (IsBoss || IsFuBenBoss)
    mSubscriptions.Event(ClientEventDefine::BossLineRefrush, {this, &NpcObject::isChangeModel});
  StarCheckRangeTalk();
  SetRotateLerpData(MirrorOf(*this).QueryPropString("Resource"));  // ModelId isn't set yet
  RegisterHandlers(*this, {{"NpcType", &NpcObject::OnNpcTypeChange},
                           {"RoleHide", &NpcObject::OnRoleHideChange, kOnlyChanges}});
  // The result may be null even for a function NPC, which is why each later use of mInterActAction
  // tests it first.
  if (mIsFuncNpc) mInterActAction = InteractActionComponent::CheckCreateInstance(ConfigId());
  if (mInterActAction) mInterActAction->SetTarget(this);
  IUnitObject::CreateObject();
}

// Reads the type first, because the will display and the boss flags are derived from it. The
// config row is fetched only after the handlers are registered; without one, the collision size,
// blocked cells and buffs are left alone and the caller gives up.
bool NpcObject::PrepareFighter() {
  constexpr int kUnbreakableWill = 99999;
  mWillRate = 1;
  mIsNormalNpc = true;
  NpcType = MirrorOf(*this).QueryPropInt("NpcType");
  // A MaxWill of 99999 or more counts as unbreakable and shows nothing. A boss with 500 gets
  // mShowWill true, the same boss with 99999 gets false, and an ordinary type with 500 gets it
  // only under one of the two listed scripts.
  mShowWill = (IsBossType(NpcType) || Script() == Kind::NinjaArenaNpc || Script() == Kind::TowerRobotNpc) &&
              MirrorOf(*this).QueryPropInt("MaxWill") < kUnbreakableWill;
  if (NpcType == GameDefine::NPC_TYPE_BOSS || NpcType == GameDefine::NPC_TYPE_WORLD_BOSS)
    mIsBoss = IsBoss = true;
  // Relies on mShowWill from just above. A normal boss without a will display can still gain this
  // flag in SetUpFighter, through its model.
  if (NpcType == GameDefine::NPC_TYPE_NORMAL_BOSS && mShowWill) IsFuBenBoss = true;
  RegisterHandlers(*this, {
                              {"Level", &IUnitObject::OnLevelChange},
                              {"Hp", &IUnitObject::OnHpChange},
                              {"MoveSpeed", &IUnitObject::OnMoveSpeedChange},
                              {"NameColor", &NpcObject::OnHpColorChange},
                              {"ShowingState", &NpcObject::OnChangeShowingState, kOnlyChanges},
                              {"RC_FirstDamagePlayer", &NpcObject::OnChangeDamagePlayer, kOnlyChanges},
                              {"BuffEffectState", &NpcObject::OnBuffEffectState, kOnlyChanges},
                          });
  IsComputeCollision = true;

  const NpcItem* row = npcConfigData();
  if (!row) return LogManager::LogError("NpcItem null: id = ", ConfigId()), false;
  if (row->IsKillStar == 1) IsKillBoss = true;
  mCollisionSize = row->CollideRadius;
  if (!MasterRole()) mCurrentGrids.clear();  // the role's own partners don't stand in its way
  AddBuffBase();
  return true;
}

// The base call comes first because the test after it, and everything that follows, needs
// ModelObject.
void NpcObject::InstantiateComplete(SceneObject* go) {
  PATCHABLE(this, go);
  IUnitObject::InstantiateComplete(go);
  if (!ModelObject) return;
  CameraPoint = ModelChild("CameraPoint");  // PresentToCamera asks for it
  ScaleByRow();
  if (FieldOr(npcConfigData(), &NpcItem::IsKillStar) == 1)
    BindHandlers(*this, {{"HelpSkillCDBegin", &NpcObject::OnHelpSkillCDBegin, kOnlyChanges},
                         {"ShowingState", &NpcObject::OnShowingState, kOnlyChanges}});
  // The HUD is made in one of these two branches, so the task status and the quest bubble below
  // have to wait for them.
  IsNpcWith(NpcTrait::FighterModel) ? SetUpFighter() : SetUpFunction();
  UnitObjectManager::Instance->UpdateOneNpcTaskStatus(this);  // there was no label to take its flag
  QuestManager::Instance->ShowBubbleOf(*this);
  if (IsBoss) PresentToCamera();

  BindHandlers(*this, {{"CurState", &NpcObject::OnCurStateChange, kOnlyChanges}});
  RegisterHandlers(*this, {{"ExclusiveName", &NpcObject::OnExclusiveNameChange}});
  if (Script() == Kind::TrapNpc)
    BindHandlers(*this, {{"WorldWarTrapVisual", &IUnitObject::OnWorldWarTrapVisual}});
  if (mIsFuncNpc) {
    CheckNpcVisible();
    CheckMultNpcVisible();
  }
  mSubscriptions.Event(ClientEventDefine::DetectionRoleChat, {this, &NpcObject::TalkFontDetection});
  if (Script() != Kind::StatueNpc) CheckNpcBorn();
  if (FieldOr(NoShadowNpcData::GetInfoByCfgID(ConfigId()), &NoShadowNpcInfo::NoCastShadow)) return;

  SetCircleShadowEffect();
  // Being needed by a quest wins over being unwanted. If neither holds, the Quest reason for
  // hiding is left as it was.
  if (QuestData::NpcNeedDisplay(ConfigId())) {
    ShowModel(true, HiddenBy::Quest);
  } else if (IsUnwanted()) {
    ShowModel(false, HiddenBy::Quest);
  }
  SetArenaNpcBornAnimator(*ModelObject);
  if (mInterActAction) mInterActAction->SetScale();
}

// Brings the standing model in line with the unit's present state: it looks the camera point up
// again, switches the boss_quan child by type, and calls the state handlers directly instead of
// waiting for a property to change.
void NpcObject::ModelStands() {
  IUnitObject::ModelStands();
  if (!ModelObject) return;
  CameraPoint = ModelChild("CameraPoint");
  if (IsNpcWith(NpcTrait::FighterModel)) Activate(ModelChild("boss_quan"), IsBossType(NpcType));
  UnitObjectManager::Instance->CheckCanGather(this);
  if (!IsDead()) {
    // Covers a will recovery that is under way while its looping effect does not exist yet; the
    // second test prevents a duplicate.
    if (mWillAdding && !mWillLoopEffect) SetWillLoopEffect(true);
    OnCurStateChange(nullptr);
  }
  if (IsNpcWith(NpcTrait::Combatant) && MirrorOf(*this).QueryPropByte("ShowingState") != 0)
    OnChangeShowingState("");
}

// ScaleMode is a percentage: 150 becomes a uniform scale of 1.5. The row has no say once
// mServerScaled is set, so the server's scale isn't overwritten.
void NpcObject::ScaleByRow() {
  const Ref row = npcConfigData();
  if (!row || mServerScaled) return;
  SetChangeResourceScale(Vector3(row->ScaleMode / 100.0f));
  SetScale(ChangeResourceScale());
}

// NpcType is read afresh before the HUD and the health bindings, as both come after it and the
// bindings are chosen by it.
void NpcObject::SetUpFighter() {
  mIsNormalNpc = true;
  AddSkillBase();
  AddFightBase();
  AddScriptAnimBase();
  AddMoveBase();
  AddFSMBase();
  AddWeaponBase();
  MarkAsNpc(*this);

  NpcType = MirrorOf(*this).QueryPropInt("NpcType");
  AddFighterHud();
  if (TypeShowsHealth(NpcType))
    BindHandlers(*this, {
                            {"Hp", &NpcObject::OnNpcHpChange, kOnlyChanges},
                            {"MaxHp", &NpcObject::OnNpcHpChange, kOnlyChanges},
                            {"MaxHpAdd", &NpcObject::OnNpcHpChange},
                            {"RoleHide", &NpcObject::OnNpcHideChange},
                            {"LastObject", &NpcObject::PartnerHurtBeLockTarget},
                        });
  // This second route to the flag needs the model's child object, so it can't be taken in
  // PrepareFighter.
  if (ModelChild("boss_quan") && NpcType == GameDefine::NPC_TYPE_NORMAL_BOSS) IsFuBenBoss = true;
  if (Script() == Kind::MapNpc) AddPlainHud();
  if (Script() != Kind::TrapNpc) SetTargetEffect();
  // The test for an existing effect keeps a repeated set-up from loading the dust twice once it
  // has arrived.
  if (Script() == Kind::ConvoyNpc && !ConvoyLordFastRunEffect) LoadConvoysDust(*this);
  if (IsNpcWith(NpcTrait::WorldWar)) {
    BindHandlers(*this, {
                            {"WorldWarSealPoints", &NpcObject::OnNpcSealPointsChange},
                            {"WorldWarChargePoints", &NpcObject::OnChargePointChange},
                            {"WorldWarChargeStatus", &NpcObject::WorldChargeStatus},
                        });
    mSubscriptions.Record(Ident(), "WorldWarSealMemberRec", this);
    mSubscriptions.Record(Ident(), "WorldWarChargeMemberRec", this);
  }
}

// The name label depends on a trait and is decided on its own; after that, at most one script
// branch applies. A function NPC gets movement and a state machine but none of the skill, fight or
// weapon parts that SetUpFighter adds.
void NpcObject::SetUpFunction() {
  if (IsNpcWith(NpcTrait::NameLabel)) {
    AddPlainHud();
    if (MirrorOf(*this).QueryPropInt("NpcType") == GameDefine::NPC_TYPE_NewYearBoss)
      BindHandlers(*this, {{"ExclusiveGUID", &NpcObject::OnNpcInChallenge}});
  }
  if (Script() == Kind::FunctionNpc) {
    AddMoveBase();
    AddFSMBase();
    MarkAsNpc(*this);
  } else if (Script() == Kind::VelishaTrialNpc) {
    BindHandlers(*this, {{"NpcState", &NpcObject::OnNpcStateChange}});
  } else if (Script() == Kind::GeneralNpc) {
    BindHandlers(*this, {{"SummonState", &NpcObject::OnSummonStateChanged}});
  } else if (Script() == Kind::WorldWarFlag) {
    BindHandlers(*this, {{"CampValue", &NpcObject::OnWarCampValueChange}});
  } else if (Script() == Kind::LeiTaiFlagNpc) {
    RegisterHandlers(*this, {{"OwnerName", &NpcObject::OnExclusiveNameChange, kOnlyChanges},
                             {"ContinuousWinCount", &NpcObject::OnExclusiveNameChange, kOnlyChanges}});
  } else if (Script() == Kind::StatueNpc) {
    // The statue's label is filled from the current properties here, and the bindings below then
    // follow later changes to those same properties.
    const GameSceneObj& object = MirrorOf(*this);
    AddGuildWorldWarNpcHud(object.QueryPropString("GuildName"), object.QueryPropInt64("DisplayRoleTitle"),
                           object.QueryPropString("NpcName"));
    BindHandlers(*this, {
                            {"Resource", &NpcObject::OnGuildWorldWarModelChange, kOnlyChanges},
                            {"NpcName", &NpcObject::OnGuildWorldWarPropChange, kOnlyChanges},
                            {"DisplayRoleTitle", &NpcObject::OnGuildWorldWarPropChange, kOnlyChanges},
                            {"GuildName", &NpcObject::OnGuildWorldWarPropChange, kOnlyChanges},
                        });
  }
}

// Without a CameraPoint the boss isn't made the camera's mBoss, but it can still become the body
// the camera collides with.
void NpcObject::PresentToCamera() {
  CameraManager& camera = *CameraManager::Instance;
  if (CameraPoint) {
    camera.mBoss = this;
    if (camera.SetLockBoss() && camera.mCameraMode != CameraMode::CameraMode_LockTarget)
      camera.CheckCameraMode_LockTarget();
    if (const NpcItem* row = npcConfigData()) {
      // Copies false as well as true, which overwrites a value left by an earlier boss.
      // CollideWithCamera only ever sets it to true.
      camera.BossIsCollide = row->IsCollide;
      camera.BossRadius = row->CollideRadius;
    }
  }
  CollideWithCamera();
}

// Leaves the camera untouched when there is no row or the row doesn't collide, so another unit's
// registration survives.
void NpcObject::CollideWithCamera() {
  const NpcItem* row = npcConfigData();
  if (!row || !row->IsCollide) return;
  CameraManager& camera = *CameraManager::Instance;
  camera.mCollideBoss = this;
  camera.BossIsCollide = true;
  camera.BossRadius = row->CollideRadius;
}

// Subscriptions go first so that no event reaches a unit that is half taken down.
void NpcObject::DestroyObject() {
  PATCHABLE(this);
  mSubscriptions.Clear();
  RemoveBossLine();
  // Only a boss with the zoom-out in effect resets the camera's action; the end of any other NPC
  // leaves the camera as it is.
  if (mIsBoss && mBossZoomOut) {
    CameraManager::Instance->SetCameraAct(CameraAction::CameraAction_None);
    CameraManager::Instance->SetCameraAct(CameraAction::CameraAction_Normal);
    mIsBoss = false;
  }
  // Cells that this unit blocked would otherwise stay blocked after it is gone.
  if (mCurrentGrids.IsThere()) BlockedCells{mCurrentGrids, mLastGrids}.FreeAll();
  GiveToPool(mTargetEffect);
  GiveToPool(mAlertEffect);
  ConvoyLordFastRunEffect = nullptr;
  if (mTalkActionIdent.IsThere() && !IsCopy)
    TimerManager::Instance->RemoveTimer(mTalkActionIdent, true);  // a copy's is its source's
  ClearSealEffect();
  GiveToPool(CircleShadow);
  if (mInterActAction) mInterActAction->Release();
  IUnitObject::DestroyObject();
}

// The alert mark and the dust are handled separately from what the base class shows, so they are
// matched to the unit's visibility here. A boss also records its visibility in isActive and loses
// its line as soon as it is hidden.
void NpcObject::ShowIfSeen() {
  IUnitObject::ShowIfSeen();
  for (const Ref<SceneObject>& part : {mAlertEffect, ConvoyLordFastRunEffect}) ShowAsSeen(part);
  if (!IsBoss && !IsFuBenBoss) return;
  isActive = SelfVisible();
  if (!isActive) RemoveBossLine();
}

// Hiding always goes through, so each reason is passed on even if the unit is already hidden.
// Showing is passed on only while the unit isn't visible: SetInvisible(false) on a visible NPC
// does nothing.
void NpcObject::SetInvisible(bool visible, HiddenBy reason) {
  PATCHABLE(this, visible, reason);
  if (visible || !SelfVisible()) ShowModel(!visible, reason);
}

// Takes the model id as an argument because CreateObject calls it before ModelId is set. A value
// that parses to about zero is replaced by 0.02, so mRotateLerp never stays at zero.
void NpcObject::SetRotateLerpData(const std::string& modelId) {
  PATCHABLE(this, modelId);
  mRotateLerp = GameTools::FloatParse(GameData::GetGameData("RotateLerp_" + modelId));
  if (IsNearlyZero(mRotateLerp)) mRotateLerp = 0.02f;
}

// Plays the birth action only in state 0; an NPC that is already in another state when its model
// arrives skips it.
void NpcObject::CheckNpcBorn() {
  PATCHABLE(this);
  if (MirrorOf(*this).QueryPropByte("CurState") == 0) ForceAction(*this, "Born");
}

// The flag of a duel drops from the sky.
void NpcObject::SetArenaNpcBornAnimator(SceneObject& go) {
  PATCHABLE(this, go);
  if (Script() != Kind::LeiTaiFlagNpc) return;
  for (TweenAnimation* drop : go.GetAll<TweenAnimation>()) {
    drop->GetTransform().SetLocalPosition({0, 10, 0});
    drop->Restart();
  }
}

// Uses a parked disc at once if the pool has one, and otherwise loads the prefab and finishes in
// OnCircleShadowComplete. An existing CircleShadow makes a further call do nothing.
void NpcObject::SetCircleShadowEffect() {
  PATCHABLE(this);
  if (CircleShadow || !Transform() || !DataObject()) return;
  if (SceneObject* disc = PoolManager::ParkedInstance(ShadowDisc::Path())) return ShowShadow(*disc);
  mShadowLoad.Load(this, &NpcObject::OnCircleShadowComplete, ShadowDisc::Path(), IResExtend::Prefab);
}

void NpcObject::OnCircleShadowComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // The unit may have been destroyed or lost its transform or data while the prefab was loading,
  // so these are tested again before an instance is made.
  if (IsDestroyed || !Transform() || !DataObject()) return;
  if (SceneObject* disc = PoolManager::NewInstance(o, ShadowDisc::Path())) ShowShadow(*disc);
}

void NpcObject::ShowShadow(SceneObject& disc) {
  ShadowDisc::Attach(disc, *this);
  disc.GetTransform().SetLocalScale(Vector3(kNpcShadowSize));
}

// Hides the disc by scaling it to 0 and keeps it attached, so flag 1 can bring it back without
// another load. Any flag other than 1 hides it.
void NpcObject::SetShadowCirleStatus(int flag) {
  PATCHABLE(this, flag);
  if (CircleShadow) CircleShadow->GetTransform().SetLocalScale(Vector3(flag == 1 ? kNpcShadowSize : 0));
}

}  // namespace game
