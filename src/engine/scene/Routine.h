#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <utility>

#include "engine/core/Markers.h"

namespace engine {

class Component;

// What a routine waits for: co_await NextFrame().
struct HIDDEN Wait {
  enum class Kind { NextFrame, EndOfFrame, PhysicsStep, GameTime, RealTime, Condition };
  Kind kind;
  double until = 0;
  std::function<bool()> condition;
};
Wait NextFrame();
Wait EndOfFrame();
Wait NextPhysicsStep();
Wait Seconds(double gameSeconds);
Wait RealSeconds(double seconds);
Wait Until(std::function<bool()> condition);

// A function that goes on over several frames: it returns Routine, waits with co_await, and runs once a
// component starts it. Awaiting another routine runs that one to its end first, and raises its error. It ends
// with its component, and when the component's object is deactivated. Take parameters by value: the caller's
// are gone after the first wait.
class HIDDEN Routine {
 public:
  struct promise_type;
  using Handle = std::coroutine_handle<promise_type>;

  // What the routines that await each other share.
  struct Stack {
    Handle running;
    Wait wait{Wait::Kind::NextFrame};
  };

  Routine(Routine&& other) noexcept : mHandle(std::exchange(other.mHandle, nullptr)) {}
  Routine& operator=(Routine other) noexcept {
    std::swap(mHandle, other.mHandle);
    return *this;
  }
  ~Routine() {
    if (mHandle) mHandle.destroy();
  }

 private:
  friend class Routines;
  explicit Routine(Handle handle) : mHandle(handle) {}

  Handle mHandle;
};

struct Routine::promise_type {
  Stack* stack = nullptr;
  Handle awaiting;  // goes on when this routine ends
  std::exception_ptr error;

  Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
  std::suspend_always initial_suspend() { return {}; }
  void return_void() {}
  void unhandled_exception() { error = std::current_exception(); }

  struct End {
    bool await_ready() noexcept { return false; }
    std::coroutine_handle<> await_suspend(Handle ended) noexcept {
      Handle next = ended.promise().awaiting;
      if (!next) return std::noop_coroutine();
      ended.promise().stack->running = next;
      return next;
    }
    void await_resume() noexcept {}
  };
  End final_suspend() noexcept { return {}; }

  struct Pause {
    Wait wait;
    bool await_ready() { return false; }
    void await_suspend(Handle waiting) { waiting.promise().stack->wait = std::move(wait); }
    void await_resume() {}
  };
  Pause await_transform(Wait wait) { return {std::move(wait)}; }

  struct Call {
    Routine called;
    bool await_ready() { return false; }
    std::coroutine_handle<> await_suspend(Handle caller) {
      promise_type& promise = called.mHandle.promise();
      promise.stack = caller.promise().stack;
      promise.awaiting = caller;
      promise.stack->running = called.mHandle;
      return called.mHandle;
    }
    void await_resume() {
      if (called.mHandle.promise().error) std::rethrow_exception(called.mHandle.promise().error);
    }
  };
  Call await_transform(Routine routine) { return {std::move(routine)}; }
};

// The routines under way. The loop resumes them; components start and stop them.
class HIDDEN Routines {
 public:
  enum class Lasts { WhileActive, WhileHidden };  // whether deactivating the owner's object ends it

  // Returns a number by which this one can be stopped.
  static uint64_t Start(Component& owner, Routine routine, Lasts lasts = Lasts::WhileActive);
  static void Stop(uint64_t number);
  static void Stop(Component& owner);
  static void StopInactive(Component& owner);  // its object has been deactivated

 private:
  friend class Loop;
  enum class Moment { Frame, EndOfFrame, PhysicsStep };
  static void Resume(Moment moment);
};

}  // namespace engine
