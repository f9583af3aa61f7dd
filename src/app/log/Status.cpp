/*
 * Counts frames in OnFrame until more than updateInterval seconds have passed, then puts the
 * average into CurrentFps, mFPS and the label. FPS() stands apart from this: it looks at the
 * running frame alone.
 */
#include "app/log/Status.h"

#include "app/objects/ScenePart.h"
#include "app/settings/GlobalData.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/graphics/Text.h"

namespace game {

float Status::FPS() {
  PATCHABLE();
  constexpr double kSlowest = 8, kFastest = 1000;
  const double seconds = Time::UnscaledDelta();
  // A frame of 0.02 s gives 50, and one of 0.5 s gives 2, which is raised to 8. A delta of zero
  // can't be divided by and counts as a usual frame.
  return float(seconds > 0 ? std::clamp(1 / seconds, kSlowest, kFastest) : 1 / Time::kUsualFrame);
}

void Status::ShowStatus(bool show) {
  PATCHABLE(this, show);
  Activate(label, show);
}

void Status::OnFirstFrame() {
  PATCHABLE(this);
  Instance = this;
  lastInterval = Time::SinceStart();
  frames = 0;
  // Without a child the label stays empty, and the rate is measured but not shown.
  if (GetTransform().ChildCount() > 0) label = GetTransform().Child(0).GetSceneObject().Get<Text>();
  Activate(label, GlobalData::isStatus());
}

void Status::OnFrame() {
  PATCHABLE(this);
  ++frames;
  double now = Time::SinceStart();
  if (now <= lastInterval + updateInterval) return;
  float fps = float(frames / (now - lastInterval));
  GlobalData::CurrentFps = fps;
  if (GlobalData::isStatus() && label)
    label->SetContent(fmt::format("{:.1f}ms {:.2f}FPS", 1000 / std::max(fps, 0.00001f), fps));
  frames = 0;
  mFPS = fps;
  lastInterval = now;
}

}  // namespace game
