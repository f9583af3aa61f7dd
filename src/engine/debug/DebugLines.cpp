/*
 * Collects lines in one list, which is emptied when it is first touched in a new frame, be it by
 * drawing or by reading.
 */
#include "engine/debug/DebugLines.h"

#include "engine/scene/Time.h"

namespace engine {

static std::vector<DebugLines::Line>& LinesOfThisFrame() {
  static std::vector<DebugLines::Line> lines;
  static int64_t frame = 0;
  if (std::exchange(frame, Time::Frame()) != Time::Frame()) lines.clear();
  return lines;
}

void DebugLines::Draw(const Vector3& from, const Vector3& to, const Color& color) {
  LinesOfThisFrame().push_back({from, to, color});
}

std::vector<DebugLines::Line> DebugLines::Lines() {
  return LinesOfThisFrame();
}

}  // namespace engine
