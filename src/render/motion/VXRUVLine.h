#pragma once

#include "engine/scene/Component.h"

namespace engine {
class LineRenderer;
class Transform;
}  // namespace engine

namespace game {

// Lays the line renderer on its object between two others, in equal pieces.
class VXRUVLine : public Component {
 public:
  // The line is halved, and the displacement with it, until that is below the detail.
  float detail = 1;
  float displacement = 2;
  Ref<Transform> end, start;
  float mSpeed = 0.2f;

  void CollectLinePos(const Vector3& startPos, const Vector3& destPos, float displace);

  void OnCreated() override;

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN void Lay();

  Ref<LineRenderer> _lineRender;
  std::vector<Vector3> _linePosList;
  HIDDEN int mHalvings = 0;  // under way
};

class VXRUVDynamicLine : public VXRUVLine {
 public:
  void OnFrame() override;
};

// Its ends follow two further objects.
class VXRUVStaticLine : public VXRUVLine {
 public:
  Ref<Transform> endBand, startBand;
  Vector3 startOffset{0}, endOffset{0};

  void OnFrame() override;
};

}  // namespace game
