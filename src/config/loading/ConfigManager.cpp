/*
 * Runs queued loader delegates one per timer tick. Register fills the list and starts the timer,
 * whose callback walks the list by index; the tick after the last loader stops the timer and calls
 * the delegate that came with its start.
 */
#include "config/loading/ConfigManager.h"

#include "app/timing/TimerManager.h"
#include "engine/core/Lists.h"
#include "engine/core/ValueConversion.h"

namespace game {

static constexpr const char* kTimer = "LoadConfigByFrame";

void ConfigManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void ConfigManager::Register(const Delegate<void()>& action, const LoadAllConfigComplete& lc) {
  PATCHABLE(this, action, lc);
  // The list outlives a run, so a known loader is refused until Clear.
  if (Contains(mConfigLoadList, action)) return;
  mConfigLoadList.push_back(action);
  if (TimerManager::Instance->HasTimer(kTimer)) return;
  TimerManager::Instance->AddRepeatTimer(kTimer, 0, -1, {this, &ConfigManager::LoadConfigByFrameCB},
                                         {ToValue(lc)});
}

void ConfigManager::LoadConfigByFrameCB(const ValueList& args) {
  PATCHABLE(this, args);
  if (index < mConfigLoadList.size()) {
    // A copy, as the loader may itself call Register or Clear, which can move or destroy the
    // list's element.
    Delegate<void()> load = mConfigLoadList[index++];  // one that fails isn't tried again
    return load();
  }
  index = 0;
  TimerManager::Instance->RemoveTimer(kTimer);
  bool isCallback = !args.empty() && args[0].GetKind() == Value::Kind::Object;
  if (isCallback) args[0].As<LoadAllConfigComplete>()();
}

void ConfigManager::Clear() {
  PATCHABLE(this);
  mConfigLoadList.clear();
  index = 0;
  TimerManager::Instance->RemoveTimer(kTimer, true);
}

}  // namespace game
