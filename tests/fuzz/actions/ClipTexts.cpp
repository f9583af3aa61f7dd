/*
 * Builds a small scene with the managers, a role with its model, and a separate object with two
 * receivers, then sends the input as the argument of every listed event to both objects. An Error
 * is an accepted answer to a bad text; a crash or an unusable time scale is a finding.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/receivers/AnimatorRecieverComponent.h"
#include "actions/receivers/PartnerSkillRecieverComponent.h"
#include "app/events/ClientEventManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/TimerManager.h"
#include "audio/GameSoundManager.h"
#include "audio/WwiseAudioManager.h"
#include "camera/CameraManager.h"
#include "engine/core/Log.h"
#include "engine/scene/Loop.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "skills/effects/EffectManager.h"
#include "units/kinds/RoleObject.h"

// The text of a clip event, given to each handler that takes one, on the own role's model and on others.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  // The previous sink is kept and put back at the end, as the process runs many inputs.
  Log::Sink sink = Log::Redirect([](LogChannel, std::string_view) {});
  SceneObject& launch = SceneObject::Create("Launch");
  for (const char* manager : {"PlayerPrefsManager", "ClientEventManager", "TimerManager", "CameraManager",
                              "EffectManager", "GameSoundManager", "WwiseAudioManager"})
    launch.Add(manager);

  auto& role = SceneObject::Create("Role").Add<RoleObject>();
  role.SetTransform(&role.GetTransform());
  SceneObject& model = SceneObject::Create("Model", &role.GetTransform());
  model.Add<AnimatorComponent>().UnitObject = &role;
  SceneObject& shown = SceneObject::Create("Shown");
  shown.Add<AnimatorRecieverComponent>();
  shown.Add<PartnerSkillRecieverComponent>();

  const Value text(std::string_view(reinterpret_cast<const char*>(data), size));
  for (const char* event :
       {"OnAnimatorRandomSound", "OnIVewAnimatorRandomSound", "PlayEffect", "PlayLoopEffect",
        "PlayDeviceLongEffect", "OnDodgeEffectStartIndexEvent", "OnWeaponAnimatorEvent", "OnShowWeaponEvent",
        "StartBlackScene", "OnBlackCameraColor", "OnChangeCameraClip", "OnAnimatorScaleStartEvent",
        "OnBossWillAnimatorScaleStartEvent", "OnCameraAnimationStartEvent"})
    for (SceneObject* object : {&model, &shown}) {
      // Caught for each call, so one refused text doesn't keep the remaining events from running.
      try {
        object->Send(event, text);
      } catch (const Error&) {
      }
    }
  // Written as a negation so that NaN, which fails every comparison, aborts too.
  if (!(Time::Scale() >= 0 && std::isfinite(Time::Scale()))) std::abort();
  // Clears the loop before the next input builds its own scene.
  Loop::Reset();
  Log::Redirect(std::move(sink));
  return 0;
}
