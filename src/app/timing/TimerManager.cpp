/*
 * Runs timers known by a key, and beside them unnamed ones that mark the end of a slow motion. New
 * keys wait in mTimeAddKeys and removals in mTimeRemoveKeys; each tick first carries both over
 * into mTimerDic, removals before additions, and then calls the timers that are due. So a callback
 * can add and remove timers while the table is being walked. The slow motions have a list of their
 * own, which is handled before the table.
 */
#include "app/timing/TimerManager.h"

#include "app/tools/GameTools.h"
#include "engine/core/Lists.h"
#include "engine/scene/Time.h"
#include "session/hubs/Guarded.h"

namespace game {

namespace {

// Ends with `after`, also when the call raises an error: what has been called is not called again for it.
void CallThen(const auto& call, const auto& after) {
  // The error is passed on after the clean-up; in a tick it ends at the Guarded around the timer.
  try {
    call();
  } catch (...) {
    after();
    throw;
  }
  after();
}

// Lets go of what the callbacks hold at once, though the timer itself stays in the table until the
// next tick.
void ClearCallbacks(TimerManager::Timer& timer) {
  timer.mCb = nullptr;
  timer.mLuaCb = nullptr;
  timer.mCountCb = nullptr;
  timer.mLuaCountCb = nullptr;
}

void CallBackOf(const TimerManager::Timer& timer) {
  // luaUse tells which callback and which argument were filled in by the Add method; the others
  // are empty.
  if (timer.luaUse) {
    timer.mLuaCb(timer.mLuaArg);
  } else {
    timer.mCb(timer.mArgs);
  }
}

void CallCount(const TimerManager::Timer& timer, float seconds) {
  if (timer.luaUse) {
    timer.mLuaCountCb(seconds, timer.mLuaArg);
  } else {
    timer.mCountCb(seconds, timer.mArgs);
  }
}

// Whether a tick calls back: when the timer is due, and for a countdown also before.
bool CallsBack(const TimerManager::Timer& timer, double now) {
  return now >= timer.mEndTime || timer.mType == TimerType_Delay;
}

}  // namespace

void TimerManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void TimerManager::AddOnceTimer(const std::string& timerKey, float timerDuring, const TimerCallback& cb,
                                const ValueList& args) {
  PATCHABLE(this, timerKey, timerDuring, cb, args);
  // Null means that the key already waits to be added. The earlier timer then stays as it is and
  // this callback is dropped.
  if (Timer* timer = Add(timerKey, TimerType_Once, timerDuring, 1)) {
    timer->mCb = cb;
    timer->mArgs = args;
  }
}

void TimerManager::RestartOnceTimer(const std::string& timerKey, float timerDuring, const TimerCallback& cb,
                                    const ValueList& args) {
  // Removing at once frees the key among the waiting timers, so the Add below succeeds. A running
  // timer of that name is erased at the next tick, just before the new one goes in.
  RemoveTimer(timerKey, true);
  AddOnceTimer(timerKey, timerDuring, cb, args);
}

void TimerManager::AddLuaOnceTimer(const std::string& timerKey, float timerDuring, const LuaTimerCallback& cb,
                                   const Value& arg) {
  PATCHABLE(this, timerKey, timerDuring, cb, arg);
  if (Timer* timer = Add(timerKey, TimerType_Once, timerDuring, 1)) {
    timer->luaUse = true;
    timer->mLuaCb = cb;
    timer->mLuaArg = arg;
  }
}

void TimerManager::AddRepeatTimer(const std::string& timerKey, float timerDuring, int count,
                                  const TimerCallback& cb, const ValueList& args) {
  PATCHABLE(this, timerKey, timerDuring, count, cb, args);
  if (Timer* timer = Add(timerKey, TimerType_Repeat, timerDuring, count)) {
    timer->mCb = cb;
    timer->mArgs = args;
  }
}

void TimerManager::AddLuaRepeatTimer(const std::string& timerKey, float timerDuring, int count,
                                     const LuaTimerCallback& cb, const Value& arg) {
  PATCHABLE(this, timerKey, timerDuring, count, cb, arg);
  if (Timer* timer = Add(timerKey, TimerType_Repeat, timerDuring, count)) {
    timer->luaUse = true;
    timer->mLuaCb = cb;
    timer->mLuaArg = arg;
  }
}

void TimerManager::AddDelayTimer(const std::string& timerKey, float timerDuring, const TimerCountCallback& cb,
                                 const ValueList& args) {
  PATCHABLE(this, timerKey, timerDuring, cb, args);
  if (Timer* timer = Add(timerKey, TimerType_Delay, timerDuring, 1)) {
    timer->mCountCb = cb;
    timer->mArgs = args;
  }
}

void TimerManager::AddLuaDelayTimer(const std::string& timerKey, float timerDuring,
                                    const LuaTimerCountCallback& cb, const Value& args) {
  PATCHABLE(this, timerKey, timerDuring, cb, args);
  if (Timer* timer = Add(timerKey, TimerType_Delay, timerDuring, 1)) {
    timer->luaUse = true;
    timer->mLuaCountCb = cb;
    timer->mLuaArg = args;
  }
}

void TimerManager::AddCountDownTimer(const std::string& timerKey, float timerDuring, int repeatCount,
                                     const TimerCallback& cb, const ValueList& args) {
  PATCHABLE(this, timerKey, timerDuring, repeatCount, cb, args);
}

// Shared by the Add methods: makes the timer and leaves callback and arguments to the caller. The
// pointer is borrowed, as the table of waiting timers owns the timer.
TimerManager::Timer* TimerManager::Add(const std::string& timerKey, TimerType type, float timerDuring,
                                       int count) {
  PATCHABLE(this, timerKey, type, timerDuring, count);
  // Looks only at the timers still waiting, not at the running ones in mTimerDic.
  auto [entry, isNew] = mTimeAddKeys.try_emplace(timerKey);
  if (!isNew) return nullptr;
  Own<Timer>& timer = entry.value() = Make<Timer>();
  timer->mType = type;
  timer->mTimerDuring = timerDuring;
  // The time runs from this call, not from the tick that takes the timer in: 1.5 seconds asked for
  // at 10 are due at 11.5.
  timer->mEndTime = Time::SinceStart() + timerDuring;
  timer->mCount = count;
  return timer.Get();
}

// `immediately` concerns a timer that still waits to be added, which is dropped on the spot. A
// running one leaves the table at the next tick in either case.
void TimerManager::RemoveTimer(const std::string& timerKey, bool immediately) {
  PATCHABLE(this, timerKey, immediately);
  if (immediately) mTimeAddKeys.erase(timerKey);
  // Keeps a key from being queued twice by repeated calls.
  if (!WaitsForRemoval(timerKey)) QueueRemoval(timerKey);
}

void TimerManager::RemoveTimerByPrefix(const std::string& timerKey) {
  PATCHABLE(this, timerKey);
  // The names are copied first, so both tables have been walked to the end before QueueRemoval
  // runs.
  std::vector<std::string> names;
  for (const auto* timers : {&mTimerDic, &mTimeAddKeys})
    for (const auto& [name, timer] : *timers)
      if (name.find(timerKey) != name.npos) names.push_back(name);
  for (const std::string& name : names) QueueRemoval(name);
}

void TimerManager::ClearTimers() {
  PATCHABLE(this);
  const auto running = mTimerDic;  // a patch of RemoveTimer may take them out at once
  for (const auto& [name, timer] : running) RemoveTimer(name, false);
}

// Looks up the place by the hash of the key, so a key that is not queued is usually answered
// without a search. Two keys may share a hash, and then the later one owns the place: with A
// queued at 0 and B at 1, asking for A finds B at 1, and the search through the list finds A.
bool TimerManager::WaitsForRemoval(const std::string& timerKey) const {
  auto place = mRemovalPlaces.find(std::hash<std::string>()(timerKey));
  if (place == mRemovalPlaces.end()) return false;
  const size_t i = place->second;
  return (i < mTimeRemoveKeys.size() && mTimeRemoveKeys[i] == timerKey) ||
         Contains(mTimeRemoveKeys, timerKey);
}

void TimerManager::QueueRemoval(const std::string& timerKey) {
  PATCHABLE(this, timerKey);
  // Noted before the push, when the size is still the index the key will get: with three keys
  // queued, it goes to place 3.
  mRemovalPlaces[std::hash<std::string>()(timerKey)] = mTimeRemoveKeys.size();
  mTimeRemoveKeys.push_back(timerKey);
  if (auto running = mTimerDic.find(timerKey); running != mTimerDic.end()) ClearCallbacks(*running->second);
}

// A waiting timer counts even if a removal of the same key is queued, because the removal only
// hits the running one. A running timer no longer counts once its removal is queued.
bool TimerManager::HasTimer(const std::string& timeKey) const {
  PATCHABLE(this, timeKey);
  if (timeKey.empty()) return false;
  return mTimeAddKeys.contains(timeKey) ||
         (mTimerDic.contains(timeKey) && !Contains(mTimeRemoveKeys, timeKey));
}

// Knows only the running timers: one just added gives null until the next tick, and one queued for
// removal is still found until then.
TimerManager::Timer* TimerManager::GetTimer(const std::string& timeKey) const {
  PATCHABLE(this, timeKey);
  auto found = mTimerDic.find(timeKey);
  return found == mTimerDic.end() || timeKey.empty() ? nullptr : found->second.Get();
}

// Does not change the time scale itself. It only notes when the slow motion ends and how much it
// weighs against others.
void TimerManager::AddOnceTimerScale(float timerDuring, TimerWeight weight, const TimerCallback& cb,
                                     const ValueList& args) {
  PATCHABLE(this, timerDuring, weight, cb, args);
  Own<ScaleTimer> timer = Make<ScaleTimer>();
  timer->mEndTime = Time::SinceStart() + timerDuring;
  timer->mCb = cb;
  timer->mArgs = args;
  timer->mTimerWeight = weight;
  mScaleTimerList.push_back(timer);
}

bool TimerManager::HasHighWeightTimer(TimerWeight weight) const {
  PATCHABLE(this, weight);
  // An equal weight counts as high here, while RemoveLowWeightTimer leaves equal weights in the
  // list.
  return std::ranges::any_of(mScaleTimerList,
                             [&](const auto& timer) { return timer->mTimerWeight >= weight; });
}

void TimerManager::RemoveLowWeightTimer(TimerWeight weight) {
  PATCHABLE(this, weight);
  std::erase_if(mScaleTimerList, [&](const auto& timer) { return timer->mTimerWeight < weight; });
}

void TimerManager::ClearTimerScale() {
  PATCHABLE(this);
  // No callback runs. The next tick finds the list empty and brings a time scale below 1 back to
  // 1.
  mScaleTimerList.clear();
}

void TimerManager::OnUpdate() {
  PATCHABLE(this);
  // A callback that calls OnUpdate again returns here instead of starting a tick within the tick.
  // CallThen clears the flag even when the tick raises an error.
  if (std::exchange(mTicking, true)) return;
  CallThen([this] { Tick(); }, [this] { mTicking = false; });
}

void TimerManager::Tick() {
  UpdateScaleTimers();
  RemoveAndAddTimers();
  double now = Time::SinceStart();
  // Callbacks may write into the table, so each name is copied, into a buffer that lasts: a tick allocates
  // nothing.
  static std::string buffer;
  // Takes the buffer's memory for this tick; it is handed back at the end.
  std::string name = std::exchange(buffer, {});
  // Goes by index and reads the size anew each round, since iterators might not survive a callback
  // that writes into the table.
  for (size_t i = 0; i < mTimerDic.size(); ++i) {
    auto entry = mTimerDic.nth(i);
    if (!CallsBack(*entry->second, now)) continue;
    name = entry->first;
    // Holds the timer through its callback, even if that takes it out of the table.
    Own<Timer> timer = entry->second;
    Guarded([&] { UpdateTimer(name, *timer, now); });
    // A timer that fell due during a long callback is thus still called in this tick.
    now = Time::SinceStart();  // the callback has taken its time
  }
  buffer = std::move(name);
}

void TimerManager::UpdateScaleTimers() {
  PATCHABLE(this);
  // Covers a slow motion whose timers were removed without running out. A scale above 1 is left
  // alone.
  if (mScaleTimerList.empty() && GameTools::TimeScale() < 1) GameTools::SetTimeScale(1);
  for (size_t i = mScaleTimerList.size(); i-- > 0;) {
    if (i >= mScaleTimerList.size()) continue;  // a callback has removed some
    Own<ScaleTimer> timer = mScaleTimerList[i];
    if (timer->mEndTime >= Time::SinceStart()) continue;
    // Set before the callback, so that one which starts another slow motion is not overruled. If
    // two timers run out in the same tick, the first handled leaves the scale alone and the
    // second, by then the only one, resets it.
    if (mScaleTimerList.size() == 1) GameTools::SetTimeScale(1);  // else a later slow motion goes on
    Guarded([&] { timer->mCb(timer->mArgs); });
    // Erased by identity rather than by index, since the callback may have changed the list. Until
    // then the timer still counts for HasHighWeightTimer.
    std::erase(mScaleTimerList, timer);
  }
}

void TimerManager::RemoveAndAddTimers() {
  // Removals go first: in the other order, a restarted timer would be erased together with the one
  // it replaces.
  for (size_t i = mTimeRemoveKeys.size(); i-- > 0;) mTimerDic.erase(mTimeRemoveKeys[i]);
  mTimeRemoveKeys.clear();
  mRemovalPlaces.clear();
  for (auto& [name, timer] : mTimeAddKeys) mTimerDic.insert({name, timer});
  mTimeAddKeys.clear();
}

// What the callbacks add and remove changes the table of the running timers at the next tick, unless a script
// writes into the table itself.
void TimerManager::UpdateTimer(const std::string& timerKey, Timer& timer, double now) {
  PATCHABLE(this, timerKey, timer, now);
  if (!CallsBack(timer, now)) return;
  if (now < timer.mEndTime)
    return CallCount(timer, float(std::nearbyint((timer.mEndTime - now) * 100) / 100));
  switch (timer.mType) {
    case TimerType_Once:
      // Removed after the call. If the callback adds a timer under the same key, that one waits
      // and goes in at the next tick, after this one is erased.
      CallThen([&] { CallBackOf(timer); }, [&] { QueueRemoval(timerKey); });
      break;
    case TimerType_Repeat:
      CallThen([&] { CallBackOf(timer); },
               [&] {
                 // A count of -1 repeats without end and is never lowered. A count of 3 falls to 2
                 // and 1, each setting a new end, and to 0 at the third call, which removes the
                 // timer. A count of 0 still gives one call.
                 if (timer.mCount == -1 || --timer.mCount > 0) {
                   // Counts from this tick, not from the old end: a one-second timer due at 10 and
                   // called at 10.02 is next due at 11.02. A long pause therefore brings one call,
                   // not a burst.
                   timer.mEndTime = now + timer.mTimerDuring;
                 } else {
                   QueueRemoval(timerKey);
                 }
               });
      break;
    case TimerType_Delay:
      // The last call reports 0 seconds, which tells the callback that the countdown is over.
      CallThen([&] { CallCount(timer, 0); }, [&] { QueueRemoval(timerKey); });
      break;
  }
}

}  // namespace game
