#pragma once

#include "engine/scene/Component.h"

namespace engine {
class RawImage;
class Transform;
}  // namespace engine

namespace game {

// On the root of a chapter's map: finds its parts by the levels' numbers, and holds their "new" flags.
class ChildrenPositionGetter : public Component {
 public:
  // By the names of the anchors: where each flag came from, and the anchor.
  tsl::ordered_map<std::string, Ref<Transform>> owner, newFlags;

  Vector2 GetPositionByName(const std::string& name) const;
  std::optional<std::vector<RawImage*>> GetMapCellState(int index) const;
  RawImage* GetMapLinkObj(int index) const;
  void SetTitle(int index, const std::string& numTitle, const std::string& title);
  void SetNewLevel(Transform& newFlag, int idx);
  void OnDestroyed() override;  // gives the flags back
};

}  // namespace game
