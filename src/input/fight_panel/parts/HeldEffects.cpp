/*
 * Pairs each named timer with a copy of its end callback and arguments, so that the end can still
 * run when the timer itself has vanished. Hold places an effect and starts its timer through
 * Start; GiveBack stops the timer and returns the effect to the pool.
 */
#include "input/fight_panel/parts/HeldEffects.h"

#include "engine/scene/SceneObject.h"
#include "ui/widgets/effects/UIEffectManager.h"

namespace game {

bool HeldEffects::Start(const std::string& timer, float seconds, const TimerCallback& end,
                        const ValueList& args) {
  const bool isFirst = !TimerManager::Instance->HasTimer(timer);
  if (isFirst) {
    // An entry of this name may be left from a lost timer, and its end must run before the entry
    // is overwritten.
    EndLost();
    mTimers[timer] = {end, args};
  }
  TimerManager::Instance->AddOnceTimer(timer, seconds, end, args);  // changes nothing while one runs
  return isFirst;
}

void HeldEffects::Stop(const std::string& timer) {
  TimerManager::Instance->RemoveTimer(timer);
  Forget(timer);
}

void HeldEffects::Forget(const std::string& timer) {
  mTimers.erase(timer);
}

void HeldEffects::EndLost() {
  auto isLost = [](const auto& timer) { return !TimerManager::Instance->HasTimer(timer.first); };
  for (auto lost = mTimers.end(); (lost = std::ranges::find_if(mTimers, isLost)) != mTimers.end();) {
    // The entry leaves the map before its end runs, since that end may change the map; the search
    // then starts over.
    const auto [end, args] = mTimers.extract(lost).mapped();
    end(args);
  }
}

bool HeldEffects::Hold(SceneObject* effect, const std::string& timer, float seconds, const TimerCallback& end,
                       const Vector2& place) {
  if (effect) effect->GetTransform().SetLocalPosition(Vector3(place, 0));
  if (Start(timer, seconds, end, {effect})) return true;
  // The effect that came too late is already back in the pool when this returns false.
  UIEffectManager::GiveBack(effect);
  return false;
}

void HeldEffects::GiveBack(const std::string& timer, const ValueList& args) {
  Stop(timer);
  if (args.empty() || args[0].GetKind() != Value::Kind::Object) return;
  UIEffectManager::GiveBack(dynamic_cast<SceneObject*>(args[0].AsObject().Get()));
}

}  // namespace game
