/*
 * Gathers short questions and actions that units put to the client's managers. Lookups such as
 * MirrorNow and CameraNow give null when their manager is missing, while others, such as QualityIs
 * and JoystickMoves, use its Instance unchecked and need it to exist. The one thing kept here is
 * the empty object that MirrorOf falls back on.
 */
#include "units/shared/Surroundings.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/states/FSMComponent.h"
#include "actions/states/FSMDefine.h"
#include "app/objects/ObjectIn.h"
#include "app/settings/PlayerPrefsManager.h"
#include "audio/GameSoundManager.h"
#include "audio/WwiseAudioManager.h"
#include "camera/CameraManager.h"
#include "camera/story/StoryPlayManager.h"
#include "engine/render/Camera.h"
#include "engine/scene/Time.h"
#include "input/role_control/RoleControlManager.h"
#include "resources/PoolManager.h"
#include "session/connection/NetManager.h"
#include "session/mirror/GameClient.h"
#include "skills/effects/EffectManager.h"
#include "units/kinds/npcs/PartnerNpcObject.h"
#include "world/loading/GameSceneManager.h"
#include "world/paths/NavMeshDataManager.h"

namespace game {

const GameSceneObj& MirrorOf(const IUnitObject& unit) {
  // One empty object serves every unit without a mirror, so callers can query the result without a
  // null test, as IsHiddenByServer does.
  static const GameSceneObj none;
  const GameSceneObj* object = unit.DataObject().Get();
  return object ? *object : none;
}

bool IsHiddenByServer(const IUnitObject& unit) {
  return MirrorOf(unit).QueryPropByte("RoleHide") != 0;
}

IUnitObject* UnitIn(const Value& value) {
  return ObjectIn<IUnitObject>(value);
}

bool IsPartner(IUnitObject* unit) {
  return unit && unit->AsNpc() && dynamic_cast<PartnerNpcObject*>(unit);
}

GameClient* MirrorNow() {
  return NetManager::Instance ? NetManager::Instance->GameClient().Get() : nullptr;
}

GameScene* SceneNow() {
  GameClient* mirror = MirrorNow();
  return mirror ? mirror->GetCurrentScene() : nullptr;
}

SceneMode SceneModeNow() {
  return GameSceneManager::Instance->SceneModel();
}

Camera* CameraNow() {
  return CameraManager::Instance ? CameraManager::Instance->mCurrentCamera.Get() : nullptr;
}

bool RecordHas(const GameSceneObj& object, const std::string& record, int column, int64_t value) {
  for (int row = 0, rows = object.GetRecordRows(record); row < rows; ++row)
    if (object.QueryRecordInt64(record, row, column) == value) return true;
  return false;
}

bool QualityIs(std::string_view tier) {
  return PlayerPrefsManager::Instance->GameOptions_Quality() == tier;
}

bool InCutscene() {
  return StoryPlayManager::Instance && StoryPlayManager::Instance->PlayCGing;
}

bool JoystickMoves() {
  return RoleControlManager::Instance->mIsMoving;
}

bool RecordHas(const GameSceneObj& object, const std::string& record, int column, const std::string& text) {
  for (int row = 0, rows = object.GetRecordRows(record); row < rows; ++row)
    if (object.QueryRecordString(record, row, column) == text) return true;
  return false;
}

Vector3 OnGround(const Vector3& point, float searchUp) {
  // x and z stay as given; the navigation mesh supplies just the height.
  return {point.x, NavMeshDataManager::Instance->GetGroundHeight(point, searchUp), point.z};
}

Vector3 NearestGround(const Vector3& point) {
  Vector3 ground;
  // ground counts only when the call returns true; otherwise the point comes back unchanged.
  return NavMeshDataManager::Instance->GetGroundHeight(point, ground) ? ground : point;
}

void GiveToPool(Ref<SceneObject>& instance) {
  // The caller's reference is emptied before the pool gets the instance, so a second call with it
  // hands over nothing.
  GiveLateToPool(std::exchange(instance, nullptr).Get());
}

void GiveLateToPool(SceneObject* instance) {
  if (instance && PoolManager::Instance) PoolManager::Instance->AddPool(instance, false);
}

void GiveToPool(std::vector<Ref<SceneObject>>& instances) {
  // The caller's list is already empty when the first instance is handed over.
  for (Ref<SceneObject>& instance : std::exchange(instances, {})) GiveToPool(instance);
}

void PlaySoundOn(int sound, IUnitObject* unit) {
  // Both managers are asked for each sound; nothing here chooses between them.
  GameSoundManager::Instance->PlayAudio(sound, unit, false, {});
  WwiseAudioManager::Instance->PlayAudio(sound, unit, false, {});
}

void PlayEffectOn(IUnitObject* unit, int effectId, const GameObjectDelegate& shown) {
  if (unit) EffectManager::Instance->PlayEffect(unit, unit, effectId, 0.0f, shown, 0, -1, false);
}

void PlayEffectAt(IUnitObject& unit, int effectId) {
  EffectManager::Instance->PlayEffect(&unit, &unit, unit.Position(), effectId, {}, false);
}

void PlayEffectFile(IUnitObject& unit, const std::string& path, bool loop, const GameObjectDelegate& shown) {
  constexpr float kSeconds = 3;
  EffectManager::Instance->PlayEffect(&unit, &unit, unit.Transform().Get(), unit.Position(), loop, loop, path,
                                      loop, shown, 0, kSeconds, 0, false, false, false, -1, false);
}

void ForceAction(IUnitObject& unit, const std::string& action, bool replay) {
  if (unit.AnimatorComponent)
    unit.AnimatorComponent->ForcePlayAction(action, replay, false, AnimatorComponent::kBodyLayer);
}

void ForceIdle(IUnitObject& unit) {
  // With neither state, or without an animator, nothing is forced and the unit goes on as it was.
  if (HasAction(unit, "NormalIdle")) {
    ForceAction(unit, "NormalIdle");
  } else if (HasAction(unit, "Idle")) {
    ForceAction(unit, "Idle");
  }
}

bool HasAction(const IUnitObject& unit, std::string_view action) {
  return unit.AnimatorComponent &&
         unit.AnimatorComponent->HasState(AnimatorComponent::kBodyLayer, Animator::Hash(action));
}

bool IsHurtOrCasting(const IUnitObject& unit) {
  const FSMComponent* states = unit.FSMComponent.Get();
  return states && (states->InState(FSMDefine::FSMSTATE_HURT) || states->InState(FSMDefine::FSMSTATE_SKILL));
}

bool EveryFrames(int count) {
  const int64_t now = Time::UsualFrames();
  // True when a multiple of count was reached since the last frame, even if the count of frames
  // jumped over it. With count 5, going from 9 to 11 compares 2 with 1 and is true; from 11 to 12
  // compares 2 with 2 and is false. A long frame answers true once, however many multiples it
  // passes. count must not be 0, as it divides.
  return now / count != (now - Time::UsualFramesPassed()) / count;
}

}  // namespace game
