#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Graphic;
class RectTransform;
}  // namespace engine

namespace game {

// For developers: logs each frame which graphics make their canvas build its meshes anew.
class UIBuildRevertCheck : public Component {
 public:
  void OnFrame() override;
  bool ObjectValidForUpdate(Object* element) const;
  // What waits to be rebuilt after this frame's calls.
  READABLE const std::vector<Ref<RectTransform>>& m_LayoutRebuildQueue() const;
  READABLE const std::vector<Ref<Graphic>>& m_GraphicRebuildQueue() const;
};

}  // namespace game
