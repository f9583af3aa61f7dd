/*
 * Drives the whole engine: Frame runs one frame's phases in a fixed order, and Run repeats it at
 * the target rate until the count is reached or Quit sets the flag. Most phases reach components
 * through LoopLists, which logs an error and lets the frame go on. State set in an early phase is
 * seen by the later ones, so moving a phase changes what scripts and cameras find.
 */
#include "engine/scene/Loop.h"

#include <thread>

#include "engine/audio/SoundEngine.h"
#include "engine/core/Background.h"
#include "engine/device/NativeBridge.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "engine/physics/Physics.h"
#include "engine/render/passes/Rendering.h"
#include "engine/scene/LoopLists.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/CanvasUpdates.h"
#include "engine/ui/events/EventSystem.h"

namespace engine {

namespace {

int gTargetFrameRate = 30;
std::atomic<bool> gQuitting = false;  // a signal's handler may set it

}  // namespace

void Loop::Frame() {
  Time::BeginFrame();
  Pointer::BeginFrame();
  Keyboard::BeginFrame();
  Rendering::BeginFrame();
  NativeBridge::Deliver();
  LoopLists::Guarded([] { Scenes::LoadRequested(); });
  // This may turn no times or several times in a frame. First-frame calls are made in each turn,
  // so that a new component has had its own before its first physics step.
  while (Time::TakePhysicsStep()) {
    LoopLists::VisitFirstFrames();
    LoopLists::Visit(LoopCall::PhysicsStep, [](Component& component) { component.OnPhysicsStep(); });
    Physics::Step();
    Routines::Resume(Routines::Moment::PhysicsStep);
    Tweens::RunPhysicsStep();
  }
  // Needed again for frames without a physics step, and for what the last step has added.
  LoopLists::VisitFirstFrames();
  LoopLists::Guarded(EventSystem::Process);
  LoopLists::VisitFirstFrames();  // of what a touch has opened
  LoopLists::Visit(LoopCall::Frame, [](Component& component) { component.OnFrame(); });
  Tweens::RunFrame();
  Routines::Resume(Routines::Moment::Frame);
  LoopLists::Visit(LoopCall::Animation, [](Component& component) { component.OnAnimationPass(); });
  LoopLists::Visit(LoopCall::AfterFrame, [](Component& component) { component.OnAfterFrame(); });
  // After all the frame's calls, so that the cameras draw the UI with their changes.
  CanvasUpdates::Run();
  Rendering::RenderCameras();
  Routines::Resume(Routines::Moment::EndOfFrame);
  Scenes::EndFrame();
}

void Loop::Run(int64_t frames, const std::function<void()>& afterEach) {
  using Clock = std::chrono::steady_clock;
  gQuitting = false;
  // A count of -1 is never met, as frame climbs from 0. With 0 no frame runs, but the quit calls
  // below still come.
  for (int64_t frame = 0; !gQuitting && frame != frames; ++frame) {
    // Taken before the frame, so that its work counts towards the period: at 30 a second that is
    // 33333 microseconds, and after 20000 of work about 13333 are slept. A frame that takes longer
    // isn't made up for, since the next period starts anew.
    Clock::time_point next = Clock::now() + std::chrono::microseconds(1'000'000 / gTargetFrameRate);
    Frame();
    if (afterEach) afterEach();
    std::this_thread::sleep_until(next);
  }
  LoopLists::Visit(LoopCall::Quit, [](Component& component) { component.OnQuit(); });
  Background::Finish();  // a file that is being written
}

void Loop::Quit() {
  gQuitting = true;
}

bool Loop::IsQuitting() {
  return gQuitting;
}

int Loop::TargetFrameRate() {
  return gTargetFrameRate;
}

void Loop::SetTargetFrameRate(int framesPerSecond) {
  // At least 1, because Run divides by it.
  gTargetFrameRate = std::max(framesPerSecond, 1);
}

// Reaches only components that are running at this moment; a disabled one doesn't learn of the
// change.
void Loop::SetPaused(bool paused) {
  LoopLists::Visit(LoopCall::Paused, [paused](Component& component) { component.OnPaused(paused); });
}

void Loop::Reset() {
  Scenes::Clear();
  NativeBridge::Reset();
  gQuitting = false;
  Routines::Resume(Routines::Moment::Frame);  // drops those whose component is gone
  Rendering::Reset();
  SoundEngine::Reset();
  Tweens::Reset();
  EventSystem::Reset();
  CanvasUpdates::Reset();
  Pointer::Reset();
  Keyboard::Reset();
  Time::Restart();
}

}  // namespace engine
