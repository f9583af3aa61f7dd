/*
 * Follows the speeds in the mirrored data and shows the fast run with its effects. When the role
 * reaches fast-run speed, OnMoveSpeedChange sets a short timer, and OnDelayFastRun then starts the
 * pose, a first burst, the running loop and the trails at the feet. Trails come from the pool or
 * are loaded, and SetFootEffect hangs them on the model or gives them back if the unit has slowed
 * down. CollectQuickRunEffect ends it all: it cancels the loads under way and returns the effects
 * to the pool.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/movement/MoveComponent.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "resources/IResExtend.h"
#include "resources/PoolManager.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/panels/GUIManager.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"
#include "world/surface/DecDataManager.h"
#include "world/weather/WeatherManager.h"

namespace game {

namespace {

constexpr float kFastRunSpeed = 7;

// On low effect quality the running loop is left out, and the trails too where PlayFeetEffect asks
// for them.
bool SavesOnEffects() {
  return PlayerPrefsManager::Instance->EffectQuality() == GameDefine::GameQuality::Low;
}

void PutOnFoot(const Ref<SceneObject>& trail, const Ref<Transform>& foot) {
  if (!trail) return;
  // The foot becomes the parent before the transform is reset, so that the reset puts the trail on
  // the foot and not at its old place.
  trail->GetTransform().SetParent(foot.Get());
  GameTools::ResumeTrailRenderer(trail->GetTransform());
  GameTools::ResetTransform(&trail->GetTransform());
}

}  // namespace

// Takes the new speed from the data, which must be there, and starts or ends the role's fast run.
void IUnitObject::OnMoveSpeedChange(const std::string& propName) {
  PATCHABLE(this, propName);
  constexpr const char* kTimer = "DelayFastRun";
  constexpr float kDelay = 0.1f;
  MoveSpeed = mDataObject->QueryPropFloat("MoveSpeed");
  if (AsRole() && MoveComponent) MoveComponent->SetmSpeed(MoveSpeed);
  // Only exactly 7 is a fast run here: at 7.5 the flag is off. SetFootEffect is less strict and
  // lets any speed from 7 up keep its trails.
  mIsFastRun = MoveSpeed == kFastRunSpeed && moveType != MoveType::FLY;
  GetGuid();
  // The effects go at once when the run ends, but come only after the delay, so a short change of
  // speed does not make them flicker.
  if (AsRole() && !mIsFastRun) CollectQuickRunEffect();
  // The timer has one fixed name, so a second change within the 0.1 seconds does not start
  // another.
  if (AsRole() && mIsFastRun && !mIsArrow && AnimatorComponent && !TimerManager::Instance->HasTimer(kTimer))
    TimerManager::Instance->AddOnceTimer(kTimer, kDelay, {this, &IUnitObject::OnDelayFastRun});
  if (MoveComponent) MoveComponent->ChangeMoveSpeed(MoveSpeed);
}

// This and the handlers below each copy one jump value. Base and addition stay in separate fields
// and are not added up here.
void IUnitObject::OnJumpStep1Speed(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  JumpStep1Speed = mDataObject->QueryPropFloat("JumpStep1Speed");
}

void IUnitObject::OnJumpStep1SpeedAdd(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  JumpStep1SpeedAdd = mDataObject->QueryPropFloat("JumpStep1SpeedAdd");
}

void IUnitObject::OnJumpStep2Speed(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  JumpStep2Speed = mDataObject->QueryPropFloat("JumpStep2Speed");
}

void IUnitObject::OnJumpStep2SpeedAdd(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  JumpStep2SpeedAdd = mDataObject->QueryPropFloat("JumpStep2SpeedAdd");
}

void IUnitObject::OnJumpSpeed(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  JumpSpeed = mDataObject->QueryPropFloat("JumpSpeed");
}

void IUnitObject::OnJumpSpeedAdd(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  JumpSpeedAdd = mDataObject->QueryPropFloat("JumpSpeedAdd");
}

void IUnitObject::OnDelayFastRun(const ValueList& args) {
  PATCHABLE(this, args);
  constexpr uint16_t kPanelsWithoutFastRun[] = {2052, 3047};
  game::AnimatorComponent* body = AnimatorComponent.Get();
  // Asked again after the delay, in which the role may have stopped, taken off or begun a skill.
  if (!body || !mIsFastRun || moveType == MoveType::FLY || body->isIdle() || body->isSkill() ||
      body->isRunStop())
    return;
  for (uint16_t panel : kPanelsWithoutFastRun)
    if (GUIManager::Instance->HasView(panel)) return;

  ForceAction(*this, "FightRun");
  // Water underfoot or rain anywhere is enough for the splashing start.
  bool wet = DecDataManager::Instance().GetGridDec(Position()) == DecDataManager::kWater ||
             WeatherManager::Instance->WeatherType == WEATHER_TYPE_RAIN;
  // The start effect plays once and nothing is kept of it, so there is no callback; the loop below
  // is kept, to be given back later.
  PlayEffectFile(*this, wet ? ResourcesDefine::GetQuickWaterStart() : ResourcesDefine::GetQuickRunStart(),
                 false, nullptr);
  ShowRunLoop(&IUnitObject::OnQuickRunLoopEffLoadComplete);
  PlayFeetEffect();
}

// Shows loop and trails without the pose and the first burst. The trails appear on low quality as
// well, since this does not go through PlayFeetEffect.
void IUnitObject::PlayFastRunEffect() {
  PATCHABLE(this);
  ShowRunLoop(&IUnitObject::OnQuickRunLoopComplete);
  ShowFeetTrails();
}

// The loop is loaded only if none is there yet. keep is the method that receives it; a load that
// comes too late goes to the pool instead.
void IUnitObject::ShowRunLoop(void (IUnitObject::*keep)(SceneObject*)) {
  if (!quickrunEff1 && !SavesOnEffects())
    PlayEffectFile(*this, ResourcesDefine::GetQuickRunLoop(), true,
                   mRunLoopLoad.Newest(this, keep, GiveLateToPool));
}

void IUnitObject::PlayFeetEffect() {
  PATCHABLE(this);
  if (!SavesOnEffects()) ShowFeetTrails();
}

void IUnitObject::ShowFeetTrails() {
  // The left trail stands for both: if it is there or a load is under way, nothing more is needed.
  if (quickrunLEff || mTrailLoad.IsPending()) return;
  std::string path = ResourcesDefine::GetQuickRunBandFeet();
  quickrunLEff = PoolManager::ParkedInstance(path);
  // With nothing parked, the rest is left to OnLoadEffComplete, which makes both trails.
  if (!quickrunLEff) return mTrailLoad.Load(this, &IUnitObject::OnLoadEffComplete, path, IResExtend::Prefab);
  quickrunREff = PoolManager::ParkedInstance(path);
  // If the pool had only one, the second is copied from it, which saves a load.
  if (!quickrunREff) {
    quickrunREff = &SceneObject::Copy(*quickrunLEff);
    quickrunREff->SetName(path);
  }
  SetFootEffect();
}

void IUnitObject::OnLoadEffComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // After a failed load there are no trails, and a later call of ShowFeetTrails may try again.
  if (!o) return;
  for (Ref<SceneObject>* trail : {&quickrunLEff, &quickrunREff})
    *trail = PoolManager::NewInstance(o, ResourcesDefine::GetQuickRunBandFeet());
  SetFootEffect();
}

// Hangs the trails on the feet, or gives them back. The speed is checked anew because a load may
// end long after the run: at 5 the trails that have just arrived go straight back.
void IUnitObject::SetFootEffect() {
  PATCHABLE(this);
  // Without a model there are no feet yet, and the trails stay unattached.
  if (!ModelObject) return;
  engine::Transform& model = ModelObject->GetTransform();
  // Each foot is looked up once and then remembered.
  if (!mLFootPoint) mLFootPoint = GameDefine::GetModelPoint(model, GameDefine::ModelPoint_Bip001_L_Foot);
  if (!mRFootPoint) mRFootPoint = GameDefine::GetModelPoint(model, GameDefine::ModelPoint_Bip001_R_Foot);
  // These two keep their trails at any speed, even if the feet were not found.
  bool keepsTrails = Script() == GameDefine::NPC_SCRIPT::QuestFlowNpc || IsClimbing();
  if (!keepsTrails && (MoveSpeed < kFastRunSpeed || !mLFootPoint || !mRFootPoint))
    return CollectQuickRunEffect();
  PutOnFoot(quickrunLEff, mLFootPoint);
  PutOnFoot(quickrunREff, mRFootPoint);
  for (const Ref<SceneObject>& trail : {quickrunLEff, quickrunREff}) ShowAsSeen(trail);
}

void IUnitObject::StopFeetEffect() {
  PATCHABLE(this);
  // Cancelled before the trails are returned, so that a load under way cannot bring new ones
  // afterwards.
  mTrailLoad.Cancel();
  GiveToPool(quickrunLEff);
  GiveToPool(quickrunREff);
}

// Takes away both the loop and the trails, and may be called when there are none.
void IUnitObject::CollectQuickRunEffect() {
  PATCHABLE(this);
  mRunLoopLoad.Cancel();
  GiveToPool(quickrunEff1);
  StopFeetEffect();
}

void IUnitObject::RemoveFastRunEffect() {
  PATCHABLE(this);
  CollectQuickRunEffect();
}

void IUnitObject::OnQuickRunLoopComplete(SceneObject* go) {
  PATCHABLE(this, go);
  quickrunEff1 = go;
  ShowAsSeen(quickrunEff1);
}

void IUnitObject::OnQuickRunLoopEffLoadComplete(SceneObject* go) {
  PATCHABLE(this, go);
  quickrunEff1 = go;
  ShowAsSeen(quickrunEff1);
}

// Only keeps the object; unlike the loop's callbacks it does not update whether it is seen.
void IUnitObject::OnQuickRunLoopEffLFootLoadComplete(SceneObject* go) {
  PATCHABLE(this, go);
  quickrunLEff = go;
}

void IUnitObject::OnQuickRunLoopEffRFootLoadComplete(SceneObject* go) {
  PATCHABLE(this, go);
  quickrunREff = go;
}

}  // namespace game
