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
  constexpr int kMostPieces = 4096;  // a detail of 0 would halve for ever
  int pieces = 1;
  for (; displace >= detail && pieces < kMostPieces; displace /= 2) pieces *= 2;
  for (int i = 0; i < pieces; ++i)
    _linePosList.push_back(glm::mix(startPos, destPos, float(i) / float(pieces)));
}

void VXRUVLine::Lay() {
  _linePosList.clear();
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
