/*
 * Runs the unit of the role, the player at this device: its creation, components, label, shadow,
 * camera target and end. CreateObject publishes the role's ids and sets up properties, camera and
 * voice; InstantiateComplete adds the components and the label once the model is there. The air
 * wall sphere, the shadow disc and the skill range can arrive later through load callbacks, so the
 * code that uses them allows for their absence. DestroyObject undoes this in a fixed order,
 * scripts first.
 */
#include "units/kinds/RoleObject.h"
#include "actions/fighting/FightComponent.h"
#include "actions/gear/WeaponComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/objects/ScenePart.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/GlobalData.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "audio/VoiceManager.h"
#include "audio/WwiseAudioManager.h"
#include "camera/CameraManager.h"
#include "config/game/GameData.h"
#include "config/texts/TextData.h"
#include "engine/core/math/Motion.h"
#include "engine/render/Layers.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/materials/Material.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "features/guilds/guild/GuildDataProvider.h"
#include "features/guilds/guild/GuildHostileDataManager.h"
#include "render/quality/QualityManager.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/PoolManager.h"
#include "resources/ResourcesDefine.h"
#include "resources/preload/PreloadData.h"
#include "script/Function.h"
#include "session/containers/ViewPortManager.h"
#include "session/mirror/GameScene.h"
#include "skills/buffs/BuffComponent.h"
#include "ui/hud/HUDPool.h"
#include "ui/hud/HUDRole.h"
#include "ui/panels/GUIManager.h"
#include "units/shared/Surroundings.h"
#include "units/shared/UnitMarks.h"
#include "world/walls/AirWalkRoleCollision.h"

namespace game {

namespace {

constexpr float kRoleShadowSize = 3;

// A setting that reads as nearly zero gives the default, so 0 can't be set this way.
float ModelSetting(const std::string& key, float otherwise) {
  float value = GameTools::FloatParse(GameData::GetGameData(key));
  return IsNearlyZero(value) ? otherwise : value;
}

}  // namespace

// RoleObject.def is read with this macro in force, and an ALIAS entry there yields a getter and a
// setter for one field. The setter writes the field and raises no event of its own.
#define ALIAS(type, name, field)                  \
  type RoleObject::name() const {                 \
    PATCHABLE(this);                              \
    return field;                                 \
  }                                               \
  void RoleObject::Set##name(const type& value) { \
    PATCHABLE(this, value);                       \
    field = value;                                \
  }
#include "units/kinds/RoleObject.def"

void RoleObject::CreateObject() {
  PATCHABLE(this);
  ViewPortManager::Instance->Clear();
  ViewPortManager::Instance->Init();
  // The global ids are set before the base class creates the unit, and the voice setup at the end
  // needs RoleRGuid as well.
  GlobalData::RoleRGuid = MirrorOf(*this).QueryPropInt64("RGuid");
  GlobalData::RoleId = Ident().ToString();
  IsRole = true;
  IsPlayer = IsNpc = IsTrajactoryNpcObject = false;
  CreateAirWallCollider();
  GetSceneObject().SetLayer(Layers::Number(GameDefine::LayerMask_Player));
  IUnitObject::CreateObject();

  GUIManager::Instance->ResumeEvent();
  mCollisionSize = 1;
  RegisterProperties();
  mHurtList.clear();
  AddBuffBase();
  RaiseEvent(ClientEventDefine::MainPanel_RoleBuffChange);

  SetLockData(ModelId);
  SetRotateLerpData(ModelId);
  SetParabolaDistanceData(ModelId);
  SetAtkUpTimeData(ModelId);
  mShowTarget = true;
  CameraManager::Instance->InitCameraPosition();
  BindModelSkill(ModelId);
  // Stays null without a transform or without such a bone, so it needs a test before use.
  mCarryBone = Transform() ? Transform()->FindChild("Bip001 Spine2") : nullptr;
  CheckColorGray();
  GuildDataProvider::FollowRole(RGuid);
  VoiceManager::Instance->Init(GlobalData::GMEAppId, GlobalData::GMEAppKey,
                               std::to_string(GlobalData::RoleRGuid));
}

void RoleObject::InstantiateComplete(SceneObject* go) {
  PATCHABLE(this, go);
  IUnitObject::InstantiateComplete(go);
  const GameSceneObj& object = MirrorOf(*this);
  AddSkillBase();
  AddFightBase();
  // The fight component has only just been added, so it has to be told whether the server hides
  // the role.
  if (FightComponent) FightComponent->SetInvisible(IsHiddenByServer(*this));
  if (object.QueryPropInt64("TransfigurationModel") < 1) AddAttachmentBase();
  AddMoveBase();
  AddWeaponBase();
  AddLiveBase();
  AddAudioListener();
  AddAutoFightBase();
  AddFSMBase();
  if (mIsArrow) AddArrowAIMIKBase();

  SetName(object.QueryPropString("Name"));
  AddHud(Name(), object.QueryPropInt("HpRatio"), kFullHealth);
  BindProperties();
  // The range comes through a callback, and DestroyObject may run before it has arrived.
  mSkillRangeLoad.Load(this, &RoleObject::OnSkillRangeComplete, ResourcesDefine::mCharacterSkillRangePath,
                       IResExtend::Prefab);
  SetCircleShadow();
}

void RoleObject::DestroyObject() {
  PATCHABLE(this);
  // A second call must not release the scripts and the rest again.
  if (IsDestroyed) return;
  // Scripts are released first, while the unit is still whole. If they define no release_manager,
  // this step is skipped.
  if (LuaManager::Instance)
    if (auto release = LuaManager::Instance->GetGlobalLuaValue("release_manager").As<Own<script::Function>>())
      (*release)();
  TimerManager::Instance->RemoveTimer("RoleObject_ResetLogicState");
  // The collision is a component on the collider's object, so its reference is dropped before that
  // object is destroyed.
  mCollision = nullptr;
  if (mCollider) mCollider->GetSceneObject().Destroy();
  GiveToPool(CircleShadow);  // while the holder still has it
  SetmLockTarget(nullptr);   // while scripts can still be told of it
  IUnitObject::DestroyObject();

  mHurtList.Drop();
  if (mSkillRange) mSkillRange->Destroy();
  mSkillRange = nullptr;
  GuildHostileDataManager::ClearData();
  WwiseAudioManager::Instance->SetGlobalAudioLitener(true);
  mCaptainID = 0;
  spine2Bone = nullptr;
}

void RoleObject::AddHud(const std::string& name, int hp, int maxHp) {
  PATCHABLE(this, name, hp, maxHp);
  HUD* label = TakeLabel(*this, HUDManager::HUDType::ROLE);
  if (!label) return;
  const GameSceneObj& object = MirrorOf(*this);
  bool temporary = object.QueryPropInt("PlayerTemp") == 1;
  // A temporary player goes by a stock name from the text table instead of the one passed in.
  label->InitHUD(this, temporary ? TextData::GetText(kNamelessHero) : name, hp, maxHp,
                 HUDManager::HUDType::ROLE);
  if (temporary) label->UpdateHp(object.QueryPropInt("HpRatio"));

  auto* playersLabel = dynamic_cast<HUDRole*>(label);
  if (playersLabel) playersLabel->ShowPK(PKModel == 1);
  HUDManager::Instance->RoleHUD = label;
  HUDManager::Instance->AddHud(label);
  if (playersLabel) playersLabel->UpdatePKMode();
  int64_t leader = object.QueryPropInt64("LeaderID");
  // Asking for at least 1 keeps a LeaderID of 0 from matching an RGuid of 0.
  label->IsLeader(leader >= 1 && leader == RGuid, 1);
}

void RoleObject::FreeHUD() {
  PATCHABLE(this);
  if (HudComponent) HudComponent->UpdateShield(0);
  GiveLabelBack(*this);
}

// The keys end in the model's id: for model 12 they are RotateLerp_12 and RotateLiftLerp_12.
// NextRotation picks between the two values.
void RoleObject::SetRotateLerpData(const std::string& modelId) {
  PATCHABLE(this, modelId);
  mRotateLerp = ModelSetting("RotateLerp_" + modelId, 0.3f);
  mRotateLiftLerp = ModelSetting("RotateLiftLerp_" + modelId, 0.1f);
}

Quaternion RoleObject::NextRotation() const {
  // With the defaults this is 0.1 instead of 0.3, so he turns more slowly in a lift or while
  // isLinkHideStatus is set.
  const float share = isLiftState || isLinkHideStatus ? mRotateLiftLerp : mRotateLerp;
  return motion::Turn(Rotation(), mtargetRotation, Time::ShareOfWay(share));
}

void RoleObject::SetAtkUpTimeData(const std::string& modelId) {
  PATCHABLE(this, modelId);
  const std::string& seconds = GameData::GetGameData("AtkUpTime_" + modelId);
  // A missing setting leaves mAtkUpTime as it was. Unlike in ModelSetting, a 0 is taken as it
  // stands.
  if (!seconds.empty()) mAtkUpTime = GameTools::FloatParse(seconds);
}

void RoleObject::CheckColorGray() {
  PATCHABLE(this);
  // Gray is only taken away here, never put on. He has to be alive and without BuffType_4, for
  // which HasBuff gives -1; having no buff component counts as not having the buff.
  if (MirrorOf(*this).QueryPropInt("Dead") == 0 &&
      (!BuffComponent || BuffComponent->HasBuff(BuffType_4) == -1))
    CameraManager::Instance->CloseColorGray();
}

void RoleObject::CreateAirWallCollider() {
  PATCHABLE(this);
  // mCollider is set by the load's callback, so the guard works only once the sphere is there.
  if (mCollider) return;
  IResManager::Instance->LoadAsset(ResourcesDefine::mCollisionSpherePath,
                                   {this, &RoleObject::LoadModelComplete}, {}, IResExtend::Prefab, true,
                                   false);
}

void RoleObject::LoadModelComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // If the role's transform has gone while the sphere was loading, no instance is made and
  // mCollider stays null.
  SceneObject* sphere =
      Transform() ? PoolManager::NewInstance(o, ResourcesDefine::mCollisionSpherePath) : nullptr;
  if (!sphere) return;
  mCollider = &sphere->GetTransform();
  mCollision = &sphere->Add<AirWalkRoleCollision>();
  mCollider->SetParent(Transform().Get());
  GameTools::ResetTransform(mCollider.Get());
}

void RoleObject::EnableAirWalkRoleCollision(bool enable) {
  PATCHABLE(this, enable);
  Activate(mCollision, enable);
}

void RoleObject::SetCircleShadow() {
  PATCHABLE(this);
  // A second model finds the disc still there and keeps it.
  if (CircleShadow || !Transform()) return;
  if (SceneObject* disc = PoolManager::ParkedInstance(ShadowDisc::Path())) return ShowShadow(*disc);
  mShadowLoad.Load(this, &RoleObject::OnCircleShadowComplete, ShadowDisc::Path(), IResExtend::Prefab);
}

void RoleObject::OnCircleShadowComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (IsDestroyed || !Transform()) return;
  if (SceneObject* disc = PoolManager::NewInstance(o, ShadowDisc::Path())) ShowShadow(*disc);
}

void RoleObject::ShowShadow(SceneObject& disc) {
  ShadowDisc::Attach(disc, *this);
  // The size is set before the quality settings are applied, so that these have the last word.
  SetShadowCirleStatus(1);
  QualityManager::Instance->SettingDetails();  // which hides it where real shadows are on
}

void RoleObject::UpdateShadowCircleScale() {
  PATCHABLE(this);
  if (!CircleShadow) return;
  // The larger the value from LayOnGround, the smaller and fainter the disc. A value of 1 gives a
  // shrink of 0.1, a size of 2.9 and an alpha of 105, since 171 - 30 = 141 is cut to that. A value
  // of 5 gives 0.5, a size of 2.5 and an alpha of 21. Fading thus starts at 2.2, while shrinking
  // starts at once.
  float shrunk = ShadowDisc::LayOnGround(*CircleShadow, *this) / 10;
  CircleShadow->GetTransform().SetLocalScale({kRoleShadowSize - shrunk, kRoleShadowSize - shrunk, 1});
  auto* renderer = CircleShadow->Get<MeshRenderer>();
  if (Material* material = renderer ? renderer->OwnMaterial() : nullptr)
    material->SetMainColor({0, 0, 0, std::min(171 - 300 * shrunk, 105.0f) / 255});
}

void RoleObject::SetShadowCirleStatus(int flag) {
  PATCHABLE(this, flag);
  // A flag other than 1 hides the disc by a scale of 0, until UpdateShadowCircleScale sizes it
  // again.
  if (CircleShadow)
    CircleShadow->GetTransform().SetLocalScale(flag == 1 ? Vector3(kRoleShadowSize, kRoleShadowSize, 1)
                                                         : Vector3(0));
}

void RoleObject::ChangeLookAt(bool bonePoint) {
  PATCHABLE(this, bonePoint);
  // The bone is looked up anew each time, as the model may have changed since. If there is no
  // model or no such bone, the view falls back to mLookAt.
  if (bonePoint)
    spine2Bone = ModelObject ? GameDefine::GetModelPoint(ModelObject->GetTransform(),
                                                         GameDefine::ModelPoint_Bip001_Spine2)
                             : nullptr;
  SetLookAtPoint(bonePoint && spine2Bone ? spine2Bone : mLookAt);
}

// A null target goes back to mLookAt. Mind the other overload: a raw pointer of an unrelated type
// would turn into a bool and pick that one.
void RoleObject::ChangeLookAt(engine::Transform* target) {
  PATCHABLE(this, target);
  SetLookAtPoint(target ? Ref(target) : mLookAt);
}

void RoleObject::SetLookAtPostion(const Vector3& pos) {
  PATCHABLE(this, pos);
  // This moves mLookAt alone, so it doesn't shift the view while that is on the bone or another
  // target.
  if (mLookAt) mLookAt->SetLocalPosition(pos);
}

void RoleObject::ParseSceneMode() {
  PATCHABLE(this);
  mPromptSceneMode.clear();
  for (int mode : ReadDelimited<std::vector<int>>(GameData::GetGameData("LeaveSceneTip"), ","))
    mPromptSceneMode.push_back(SceneMode(mode));
}

bool RoleObject::ManulSwitchScenePrompt() {
  PATCHABLE(this);
  // The list is read at the first question and then kept, so a changed setting needs a new call of
  // ParseSceneMode.
  if (!mPromptSceneMode.IsThere()) ParseSceneMode();
  GameScene* scene = SceneNow();
  // Without a scene the answer is false, so no prompt is shown.
  return scene && Contains(mPromptSceneMode, SceneMode(scene->QueryPropInt("SceneType")));
}

bool RoleObject::NeedShowPrompt() {
  PATCHABLE(this);
  // A prompt needs both: a scene kind from the list and somebody whom the role follows.
  return ManulSwitchScenePrompt() && mFollowGuid != 0;
}

int64_t RoleObject::GetWeaponFmId() const {
  PATCHABLE(this);
  // Callers get -1 when there is no weapon component.
  return WeaponComponent ? WeaponComponent->GetWeaponFmId() : -1;
}

std::optional<std::vector<Own<PreloadJobInfo>>> RoleObject::GetRolePreloadRes() const {
  PATCHABLE(this);
  // A transformation has its jobs under its own id; otherwise the model's number is the key. With
  // a transformation of 0 and a ModelId of "12", the jobs of 12 are taken.
  int64_t transformation = MirrorOf(*this).QueryPropInt64("TransfigurationModel");
  const auto* jobs =
      PreloadData::GetJobRes(transformation >= 1 ? transformation : GameTools::LongParse(ModelId));
  // No entry gives no value, which a caller can tell from an entry with an empty list. Otherwise
  // the caller gets his own copy of the list.
  if (!jobs) return std::nullopt;
  return *jobs;
}

}  // namespace game
