#include <benchmark/benchmark.h>

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDManager.h"
#include "units/LiveScene.h"

namespace game {

// A frame of the labels of 300 running foxes, all near enough to show, with its share of the checks and the
// sorting. Beside it, in the same frames, the bare projection of their heads into the labels' root.
static void FrameOf300Labels(benchmark::State& state) {
  using Clock = std::chrono::steady_clock;
  LiveScene scene;
  scene.AddRunningFoxes(300);
  HUDManager& manager = *HUDManager::Instance;
  manager.SetCameraDistance(1000);
  std::vector<HUD*> labels = manager.mHUDRoot->GetSceneObject().GetAll<HUD>();
  // The benchmark makes their calls, in place of the loop.
  for (HUD* label : labels) label->SetEnabled(false);
  manager.SetEnabled(false);
  Camera &camera = *Camera::Main(), *uiCamera = SceneObject::Find("UICamera")->Get<Camera>();

  std::chrono::duration<double, std::micro> projecting{0};
  for (auto _ : state) {
    scene.Frame();
    Clock::time_point start = Clock::now();
    manager.OnFrame();
    for (HUD* label : labels) label->OnFrame();
    for (HUD* label : labels) label->OnAfterFrame();
    Clock::time_point between = Clock::now();
    for (HUD* label : labels)
      benchmark::DoNotOptimize(
          manager.mHUDRoot->ScreenToLocal(camera.WorldToScreen(label->Owner()->GetHeadPosition()), uiCamera));
    projecting += Clock::now() - between;
    state.SetIterationTime(std::chrono::duration<double>(between - start).count());
  }
  state.counters["labels"] = double(labels.size());
  state.counters["shown"] = double(manager.SortHUDs().size());
  state.counters["bare projection, us"] = projecting.count() / double(state.iterations());
}
BENCHMARK(FrameOf300Labels)->Iterations(600)->UseManualTime()->Unit(benchmark::kMicrosecond);

}  // namespace game
