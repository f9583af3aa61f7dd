#pragma once

#include "engine/scene/Component.h"

namespace engine {
class BoxCollider;
}  // namespace engine

namespace game {

// Within the box of its object, steps make no sound and no effect.
class DecDataNone : public Component {
 public:
  BoxCollider* GetCollider() const;
  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<BoxCollider> mCollider;
};

// Within the box of its object, the ground has this surface code.
class DecDataGrid : public Component {
 public:
  int mGridType = 2;

  BoxCollider* GetCollider() const;
  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<BoxCollider> mCollider;
};

}  // namespace game
