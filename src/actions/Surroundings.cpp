/*
 * Gives the unit components one-line access to the managers around them, so that they need not
 * know each manager's interface. Every method is stateless and goes straight through a manager's
 * Instance. OwnRole, InCutscene and the parking of objects allow for a manager that does not
 * exist; the other calls need theirs to be there already. The two Park overloads work together,
 * the list form passing each entry to the single one.
 */
#include "actions/Surroundings.h"

#include "app/events/ClientEventManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "audio/GameSoundManager.h"
#include "audio/WwiseAudioManager.h"
#include "camera/story/StoryPlayManager.h"
#include "input/role_control/RoleControlManager.h"
#include "resources/PoolManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/paths/NavMeshDataManager.h"

namespace game {

// The result is null both when the manager is absent and when it holds no role, so callers need
// only one test.
RoleObject* Surroundings::OwnRole() {
  return UnitObjectManager::Instance ? UnitObjectManager::Instance->mRoleObject.Get() : nullptr;
}

// The comparison is by exact text, so a tier in another letter case does not match.
bool Surroundings::QualityIs(std::string_view tier) {
  return PlayerPrefsManager::Instance->GameOptions_Quality() == tier;
}

bool Surroundings::InCutscene() {
  return StoryPlayManager::Instance && StoryPlayManager::Instance->PlayCGing;
}

bool Surroundings::JoystickMoves() {
  return RoleControlManager::Instance->mIsMoving;
}

// Only the height is replaced: a point (3, 10, 7) over ground of height 2 gives (3, 2, 7).
Vector3 Surroundings::GroundBelow(const Vector3& point, float upDistance) {
  return {point.x, NavMeshDataManager::Instance->GetGroundHeight(point, upDistance), point.z};
}

Vector3 Surroundings::GroundAt(const Vector3& point) {
  // This is read only when the call below returns true, so it needs no starting value.
  Vector3 ground;
  return NavMeshDataManager::Instance->GetGroundHeight(point, ground) ? ground : point;
}

void Surroundings::Raise(const std::string& event, const Value& argument) {
  ClientEventManager::Instance->DispatchEvent(event, argument);
}

// Both audio managers get the same number and unit, with no choice made here between them.
void Surroundings::PlaySound(int sound, IUnitObject* unit) {
  GameSoundManager::Instance->PlayAudio(sound, unit, false, {});
  WwiseAudioManager::Instance->PlayAudio(sound, unit, false, {});
}

// The caller's reference is cleared even when there is no pool to take the object. The temporary
// reference ends with the first statement, so something else has to keep the object alive until
// AddPool has it.
void Surroundings::Park(Ref<SceneObject>& instance) {
  SceneObject* object = std::exchange(instance, nullptr).Get();
  if (object && PoolManager::Instance) PoolManager::Instance->AddPool(object, false);
}

// The list is emptied before the first object is parked, so whatever the pool sets off finds the
// caller's list already empty and cannot disturb this loop. Null entries pass through without
// effect.
void Surroundings::Park(std::vector<Ref<SceneObject>>& instances) {
  for (Ref<SceneObject>& instance : std::exchange(instances, {})) Park(instance);
}

}  // namespace game
