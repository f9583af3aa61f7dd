/*
 * Times a frame of the scene loop over 10,000 objects and, beside it, direct OnFrame calls on just
 * the 1000 components that have work. The difference is what the loop adds, including whatever the
 * 9000 idle objects cost it.
 */
#include <benchmark/benchmark.h>

#include "engine/scene/Loop.h"
#include "engine/scene/SceneObject.h"

using namespace engine;

namespace {

struct Idle : Component {};
struct Turning : Component {
  void OnFrame() override { GetTransform().SetLocalRotation(GetTransform().LocalRotation() * mStep); }
  Quaternion mStep = FromEuler({0, 1, 0});
};

// 10,000 objects, of which every tenth has work in each frame.
std::vector<Component*> FillScene() {
  Loop::Reset();
  std::vector<Component*> working;
  for (int i = 0; i < 10000; ++i) {
    SceneObject& object = SceneObject::Create("object");
    if (i % 10 == 0) {
      working.push_back(&object.Add<Turning>());
    } else {
      object.Add<Idle>();
    }
  }
  // One frame runs before the timing, so that what the loop does only in the first frame after
  // objects are added stays out of the results.
  Loop::Frame();
  return working;
}

void FrameOf10000Objects(benchmark::State& state) {
  FillScene();
  for (auto _ : state) Loop::Frame();
  Loop::Reset();
}
void PlainLoopOverThe1000WithWork(benchmark::State& state) {
  std::vector<Component*> working = FillScene();
  for (auto _ : state)
    for (Component* component : working) component->OnFrame();
  Loop::Reset();
}
BENCHMARK(FrameOf10000Objects);
BENCHMARK(PlainLoopOverThe1000WithWork);

}  // namespace
