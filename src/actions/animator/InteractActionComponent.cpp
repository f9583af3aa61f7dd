/*
 * Lets a unit repeat an action, an effect or both while the role is near it. The settings come
 * from a table row by way of CheckCreateInstance, SetTarget supplies the unit, and OnUpdate does
 * the playing whenever range, time of day and interval allow. A day and night event keeps
 * m_SceneDayNightType current and can send the unit back to idle.
 */
#include "actions/animator/InteractActionComponent.h"

#include "actions/animator/AnimatorComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "skills/effects/EffectManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/manager/client_npcs/ClientCreateNpcData.h"
#include "units/tables/FuncNpcData.h"
#include "world/loading/GameSceneManager.h"
#include "world/weather/WeatherManager.h"

namespace game {

// The current time of day is read from WeatherManager, which must exist by now, because the event
// only tells of later changes.
InteractActionComponent::InteractActionComponent(int64_t configID, float radio, const std::string& actionName,
                                                 const std::string& effectName, DayNightType type,
                                                 float interval)
    : m_ConfigID(configID),
      m_Radio(radio),
      m_ActionName(actionName),
      m_EffectName(effectName),
      m_Type(type),
      m_Interval(interval),
      m_SceneDayNightType(WeatherManager::Instance->eDayNightType) {
  mSubscriptions.Event(ClientEventDefine::ChangeDayNightEvent,
                       {this, &InteractActionComponent::OnChangeDayNight});
  PATCHABLE_CONSTRUCTOR(this, configID, radio, actionName, effectName, type, interval);
}

Own<InteractActionComponent> InteractActionComponent::CheckCreateInstance(int64_t configID) {
  PATCHABLE(configID);
  const FunctionNpcItem* row = FuncNpcData::GetFunctionNpcItem(configID);
  // An ID without a row gives null, so the caller has to test the result.
  if (!row) return nullptr;
  return CreateInstance(configID, row->actionRange, row->actionName, row->actionEffect,
                        DayNightType(row->showNight), row->interval);
}

Own<InteractActionComponent> InteractActionComponent::CreateInstance(int64_t configID, float radio,
                                                                     const std::string& actionName,
                                                                     const std::string& effectName,
                                                                     DayNightType type, float interval) {
  PATCHABLE(configID, radio, actionName, effectName, type, interval);
  return Make<InteractActionComponent>(configID, radio, actionName, effectName, type, interval);
}

Ref<IUnitObject> InteractActionComponent::Target() const {
  PATCHABLE(this);
  return m_Target;
}

void InteractActionComponent::SetTarget(const Ref<IUnitObject>& value) {
  PATCHABLE(this, value);
  m_Target = value;
}

void InteractActionComponent::Init() {
  PATCHABLE(this);
}

void InteractActionComponent::SetScale() {
  PATCHABLE(this);
  if (!m_Target) return;
  // The target's own ID replaces the one from the constructor, so the scale is looked up for the
  // unit that is really there.
  m_ConfigID = m_Target->ConfigId();
  float scale = ClientCreateNpcData::GetModelScale(GameSceneManager::Instance->SceneId, m_ConfigID,
                                                   m_Target->Position());
  if (m_Target->ModelObject) m_Target->ModelObject->GetTransform().SetLocalScale(Vector3(scale));
}

void InteractActionComponent::OnUpdate() {
  PATCHABLE(this);
  // DayNightType_None suits both day and night; another type must match the scene's.
  if ((m_Type != DayNightType_None && m_Type != m_SceneDayNightType) || !m_Target) return;
  RoleObject* role = UnitObjectManager::Role();
  // The radius itself is outside: with a radius of 5 a role at 5 gets nothing, and with a radius
  // of 0 nothing ever plays.
  if (!role || !(glm::distance(role->Position(), m_Target->Position()) < m_Radio)) return;
  float now = float(Time::Game());
  // With an interval of 5 and the last play at 12, a time of 16.9 is too early and 17 plays again.
  if (now - m_PreTime < m_Interval) return;

  if (!m_ActionName.empty()) {
    if (!m_Animator) m_Animator = m_Target->AnimatorComponent;
    if (m_Animator) {
      m_Animator->Force(m_ActionName);
      // The time moves on only when something has played, so a target whose animator is still
      // absent is tried again at the next update.
      m_PreTime = now;
    }
  }
  if (!m_EffectName.empty()) {
    EffectManager::Instance->PlayEffect(GameTools::IntParse(m_EffectName), m_Target->Transform().Get(),
                                        false);
    m_PreTime = now;
  }
}

void InteractActionComponent::OnChangeDayNight(const Value& args) {
  PATCHABLE(this, args);
  m_SceneDayNightType = args.As<DayNightType>();
  bool isOver = (m_Type == DayNightType_Night && m_SceneDayNightType == DayNightType_Day) ||
                (m_Type == DayNightType_Day && m_SceneDayNightType == DayNightType_Night);
  // Only a change from the unit's own time to the opposite one ends the action. m_Animator is null
  // until OnUpdate has forced an action, so a unit that hasn't acted keeps its pose.
  if (isOver && m_Animator) m_Animator->PlayerPlayIdle();
}

void InteractActionComponent::Release() {
  PATCHABLE(this);
  // Once unsubscribed and without a target, the component gets no more day and night changes and
  // OnUpdate returns early.
  mSubscriptions.Clear();
  m_Target = nullptr;
  m_Animator = nullptr;
}

}  // namespace game
