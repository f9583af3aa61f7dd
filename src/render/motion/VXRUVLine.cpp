/*
 * Builds the points of a line by recursive halving and hands them to the line renderer, anew on
 * each frame while time isn't stopped.
 */
#include "render/motion/VXRUVLine.h"

#include "app/tools/GameTools.h"
#include "engine/render/LineRenderer.h"
#include "engine/scene/SceneObject.h"

namespace game {

void VXRUVLine::OnCreated() {
  PATCHABLE(this);
  _lineRender = GetSceneObject().Get<LineRenderer>();
}

void VXRUVLine::CollectLinePos(const Vector3& startPos, const Vector3& destPos, float displace) {
  PATCHABLE(this, startPos, destPos, displace);
  constexpr int kMostHalvings = 12;  // a detail of 0 would halve for ever
  // Only the start is stored, as the next piece brings its own; Lay adds the last end. With the
  // defaults, 2 and 1 are halved and 0.5 is not, which gives four pieces and five points.
  if (!(displace >= detail) || mHalvings >= kMostHalvings) return _linePosList.push_back(startPos);
  Vector3 middle = (startPos + destPos) / 2.f;
  ++mHalvings;
  CollectLinePos(startPos, middle, displace / 2);
  CollectLinePos(middle, destPos, displace / 2);
  --mHalvings;
}

void VXRUVLine::Lay() {
  _linePosList.clear();
  mHalvings = 0;
  CollectLinePos(start->Position(), end->Position(), displacement);
  _linePosList.push_back(end->Position());
  _lineRender->points = _linePosList;
}

void VXRUVDynamicLine::OnFrame() {
  PATCHABLE(this);
  if (GameTools::TimeScale() != 0 && start && end) Lay();
}

void VXRUVStaticLine::OnFrame() {
  PATCHABLE(this);
  if (GameTools::TimeScale() == 0) return;
  if (startBand) start->SetPosition(startBand->Position() + startOffset);
  if (endBand) end->SetPosition(endBand->Position() + endOffset);
  Lay();
}

}  // namespace game
