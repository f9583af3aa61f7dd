/*
 * Collects the draws in one list that lives until the process ends, completing each with the
 * current camera and a created target.
 */
#include "engine/render/passes/DrawLog.h"

#include "engine/render/Camera.h"

namespace engine {

static std::vector<Draw>& LoggedDraws() {
  static auto& draws = *new std::vector<Draw>;
  return draws;
}

const std::vector<Draw>& DrawLog::Draws() {
  return LoggedDraws();
}

void DrawLog::Add(Draw draw) {
  draw.camera = Camera::Current();
  if (draw.target) draw.target->Create();
  // The listener comes before the move, which would leave it an emptied draw.
  onDraw(draw);
  LoggedDraws().push_back(std::move(draw));
}

void DrawLog::Clear() {
  LoggedDraws().clear();
}

}  // namespace engine
