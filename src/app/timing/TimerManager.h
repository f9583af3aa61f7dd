#pragma once

#include <tsl/ordered_map.h>

#include "engine/core/Delegate.h"
#include "engine/core/Value.h"
#include "engine/scene/Component.h"

namespace game {

using TimerCallback = engine::Delegate<void(const engine::ValueList& args)>;
using TimerCountCallback = engine::Delegate<void(float count, const engine::ValueList& args)>;
using LuaTimerCallback = engine::Delegate<void(const engine::Value& arg)>;
using LuaTimerCountCallback = engine::Delegate<void(float count, const engine::Value& arg)>;

enum TimerType : int { TimerType_Once = 1, TimerType_Repeat = 2, TimerType_Delay = 3 };
enum TimerWeight : int {
  TimerWeight0 = 0,
  TimerWeight2 = 2,
  TimerWeight4 = 4,
  TimerWeight8 = 8,
  TimerWeight16 = 16
};

// Calls back after some seconds of real time. A timer has a name, by which it is asked for and removed. It
// starts at the next tick; while one of its name waits or runs, another one is dropped.
class TimerManager : public Component {
 public:
  class Timer : public Object {
   public:
    TimerType mType = TimerType_Once;
    float mTimerDuring = 0;
    double mEndTime = 0;  // in real time since the start
    int mCount = 1;       // calls left of a repeat timer, -1 until it is removed
    TimerCallback mCb;
    LuaTimerCallback mLuaCb;
    TimerCountCallback mCountCb;
    LuaTimerCountCallback mLuaCountCb;
    bool luaUse = false;  // the script's callback and argument count
    ValueList mArgs;
    Value mLuaArg;
  };

  static inline Ref<TimerManager> Instance;

  // Calls once.
  void AddOnceTimer(const std::string& timerKey, float timerDuring, const TimerCallback& cb,
                    const ValueList& args = {});
  // The same in place of a timer of this name that still runs.
  HIDDEN void RestartOnceTimer(const std::string& timerKey, float timerDuring, const TimerCallback& cb,
                               const ValueList& args = {});
  void AddLuaOnceTimer(const std::string& timerKey, float timerDuring, const LuaTimerCallback& cb,
                       const Value& arg = {});
  // Calls `count` times, or until it is removed when `count` is -1. A period of 0 calls every frame.
  void AddRepeatTimer(const std::string& timerKey, float timerDuring, int count, const TimerCallback& cb,
                      const ValueList& args = {});
  void AddLuaRepeatTimer(const std::string& timerKey, float timerDuring, int count,
                         const LuaTimerCallback& cb, const Value& arg = {});
  // Calls every frame with the seconds that remain, and at last with 0.
  void AddDelayTimer(const std::string& timerKey, float timerDuring, const TimerCountCallback& cb,
                     const ValueList& args = {});
  void AddLuaDelayTimer(const std::string& timerKey, float timerDuring, const LuaTimerCountCallback& cb,
                        const Value& args = {});
  // Does nothing; scripts still call it.
  void AddCountDownTimer(const std::string& timerKey, float timerDuring, int repeatCount,
                         const TimerCallback& cb, const ValueList& args = {});

  // The timer isn't called again, not even in this tick. One that waits to start is dropped only when
  // `immediately` is set; so removing a timer and adding it anew replaces it.
  void RemoveTimer(const std::string& timerKey, bool immediately = false);
  // Removes every timer whose name contains the text, wherever it stands.
  void RemoveTimerByPrefix(const std::string& timerKey);
  void ClearTimers();
  bool HasTimer(const std::string& timeKey) const;
  Timer* GetTimer(const std::string& timeKey) const;  // only one that runs

  // Sets the game's time scale back to 1 after some seconds. The caller has slowed it down before.
  void AddOnceTimerScale(float timerDuring, TimerWeight weight, const TimerCallback& cb = {},
                         const ValueList& args = {});
  bool HasHighWeightTimer(TimerWeight weight) const;  // of this weight or heavier
  void RemoveLowWeightTimer(TimerWeight weight);      // lighter ones, uncalled
  void ClearTimerScale();

  void OnUpdate();  // does nothing within a timer's own callback

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  struct ScaleTimer : Object {
    double mEndTime = 0;
    TimerCallback mCb;
    ValueList mArgs;
    TimerWeight mTimerWeight = TimerWeight0;
  };

  Timer* Add(const std::string& timerKey, TimerType type, float timerDuring, int count);
  HIDDEN bool WaitsForRemoval(const std::string& timerKey) const;
  void QueueRemoval(const std::string& timerKey);
  HIDDEN void Tick();
  void UpdateScaleTimers();
  HIDDEN void RemoveAndAddTimers();
  void UpdateTimer(const std::string& timerKey, Timer& timer, double now);

  std::vector<std::string> mTimeRemoveKeys;
  // Where each name was put in it, by the name's hash: a crowd that leaves gives thousands, and scripts may
  // change the list.
  HIDDEN tsl::ordered_map<size_t, size_t> mRemovalPlaces;
  tsl::ordered_map<std::string, Own<Timer>> mTimeAddKeys;
  tsl::ordered_map<std::string, Own<Timer>> mTimerDic;
  std::vector<Own<ScaleTimer>> mScaleTimerList;
  HIDDEN bool mTicking = false;
};

}  // namespace game
