#pragma once

#include "app/events/Subscriptions.h"
#include "engine/core/Nullable.h"
#include "engine/core/Value.h"
#include "world/weather/DayNightType.h"

namespace game {

class AnimatorComponent;
class IUnitObject;

// Lets a function NPC greet the own role: while that is near, the NPC repeats an action and an effect.
class InteractActionComponent : public Object {
 public:
  int64_t m_ConfigID = 0;
  Ref<IUnitObject> m_Target;
  float m_Radio = 0;  // how near
  Nullable<std::string> m_ActionName;
  Nullable<std::string> m_EffectName;  // an effect's id
  DayNightType m_Type{};               // when it greets; at any time for none
  Ref<AnimatorComponent> m_Animator;
  float m_PreTime = 0;  // game time of the last greeting
  float m_Interval = 0;
  DayNightType m_SceneDayNightType{};

  InteractActionComponent(int64_t configID, float radio, const std::string& actionName,
                          const std::string& effectName, DayNightType type, float interval);
  static Own<InteractActionComponent> CheckCreateInstance(int64_t configID);  // null without a function row
  static Own<InteractActionComponent> CreateInstance(int64_t configID, float radio,
                                                     const std::string& actionName,
                                                     const std::string& effectName, DayNightType type,
                                                     float interval);

  READABLE Ref<IUnitObject> Target() const;
  void SetTarget(const Ref<IUnitObject>& value);

  void Init();      // does nothing
  void SetScale();  // of the model, by the scene's placement of the NPC
  void OnUpdate();
  void OnChangeDayNight(const Value& args);
  void Release();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
