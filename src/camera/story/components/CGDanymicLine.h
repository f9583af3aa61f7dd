#pragma once

#include "engine/scene/Component.h"

namespace game {

class VXRUVDynamicLine;

// Stretches the line on its object between two figures of a cutscene, as soon as both are there.
class CGDanymicLine : public Component {
 public:
  std::string CGGOStartName = "66042002(Clone)", CGGOEndName = "66043002(Clone)";
  std::string CGGOStartTransName = "Bip001 L Hand", CGGOEndTransName = "Bip001 Spine";
  Ref<Transform> CGGOStartTrans, CGGOEndTrans;
  float DestroyTime = 3;
  Ref<VXRUVDynamicLine> line;

  void OnFirstFrame() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Routine EndInTime();
};

}  // namespace game
