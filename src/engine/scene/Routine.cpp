/*
 * Keeps the started routines in one list and resumes each when its wait is over. Start runs a
 * routine at once up to its first wait. From then on Resume reads the wait in the stack shared by
 * routines that await each other, and resumes the innermost one. Stopping only clears the owner,
 * and a later visit by Resume destroys the coroutine, so a routine can stop itself while it runs.
 */
#include "engine/scene/Routine.h"

#include "engine/core/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/Time.h"

namespace engine {

Wait NextFrame() {
  // Called in frame 10 this gives 11, so another pass within frame 10 doesn't end the wait.
  return {Wait::Kind::NextFrame, double(Time::Frame() + 1)};
}
Wait EndOfFrame() {
  return {Wait::Kind::EndOfFrame};
}
Wait NextPhysicsStep() {
  return {Wait::Kind::PhysicsStep};
}
Wait Seconds(double gameSeconds) {
  // The end is fixed at the call: at game time 12.5, Seconds(2) is over in the first frame pass at
  // 14.5 or later.
  return {Wait::Kind::GameTime, Time::Game() + gameSeconds};
}
Wait RealSeconds(double seconds) {
  return {Wait::Kind::RealTime, Time::SinceStart() + seconds};
}
Wait Until(std::function<bool()> condition) {
  return {Wait::Kind::Condition, 0, std::move(condition)};
}

namespace {

struct Running {
  uint64_t number;
  Ref<Component> owner;
  Routines::Lasts lasts;
  std::optional<Routine> routine;  // none once it has ended
  std::unique_ptr<Routine::Stack> stack;
};

// A deque: starting a routine while others are being resumed moves none of them.
std::deque<Running>& All() {
  // Never deleted, so no coroutine is destroyed while the program's statics are torn down.
  static std::deque<Running>& all = *new std::deque<Running>;
  return all;
}

bool IsOver(const Wait& wait) {
  switch (wait.kind) {
    case Wait::Kind::NextFrame:
      return double(Time::Frame()) >= wait.until;
    case Wait::Kind::GameTime:
      return Time::Game() >= wait.until;
    case Wait::Kind::RealTime:
      return Time::SinceStart() >= wait.until;
    case Wait::Kind::Condition:
      return wait.condition();
    // The end of a frame and a physics step need no test: Resume has already matched the moment.
    default:
      return true;
  }
}

// Lets go of a routine that has ended, and raises its error.
void Conclude(std::optional<Routine>& routine, Routine::Handle ended) {
  // Copied out first, as reset destroys the promise that holds it.
  std::exception_ptr error = ended.promise().error;
  routine.reset();
  if (error) std::rethrow_exception(error);
}

}  // namespace

uint64_t Routines::Start(Component& owner, Routine routine, Lasts lasts) {
  static uint64_t last = 0;
  const uint64_t number = ++last;
  Running& running = All().emplace_back(
      Running{number, &owner, lasts, std::move(routine), std::make_unique<Routine::Stack>()});
  Routine::Handle handle = running.routine->mHandle;
  // The stack has its own allocation because erase_if moves the entries while promises point at
  // it.
  handle.promise().stack = running.stack.get();
  running.stack->running = handle;
  handle.resume();
  // A routine that never waits ends here, and its error goes to the caller of Start. The empty
  // entry stays until Resume sweeps it out.
  if (handle.done()) Conclude(running.routine, handle);
  return number;
}

void Routines::Stop(uint64_t number) {
  auto found = std::ranges::find(All(), number, &Running::number);
  if (found != All().end()) found->owner = nullptr;
}

void Routines::Stop(Component& owner) {
  for (Running& running : All())
    if (running.owner == Ref<Component>(&owner)) running.owner = nullptr;
}

void Routines::StopInactive(Component& owner) {
  for (Running& running : All())
    if (running.lasts == Lasts::WhileActive && running.owner.Get() == &owner) running.owner = nullptr;
}

void Routines::Resume(Moment moment) {
  std::deque<Running>& all = All();
  // The count is taken beforehand, so routines started during this pass wait for a later one.
  for (size_t i = 0, count = all.size(); i < count; ++i) {
    Running& running = all[i];
    if (!running.routine) continue;
    if (!running.owner) {
      running.routine.reset();
      continue;
    }
    Wait::Kind kind = running.stack->wait.kind;
    Moment wanted = kind == Wait::Kind::EndOfFrame    ? Moment::EndOfFrame
                    : kind == Wait::Kind::PhysicsStep ? Moment::PhysicsStep
                                                      : Moment::Frame;
    if (wanted != moment) continue;
    try {
      if (!IsOver(running.stack->wait)) continue;
      running.stack->running.resume();
      // The innermost routine was resumed, but only the end of the outermost one concludes the
      // entry.
      Routine::Handle handle = running.routine->mHandle;
      if (handle.done()) Conclude(running.routine, handle);
    } catch (const std::exception& error) {
      Log::Exception(error);
    }
  }
  std::erase_if(all, [](const Running& running) { return !running.routine; });
}

}  // namespace engine
