#pragma once

#include "actions/links/LinkNpcManager.h"
#include "engine/scene/Component.h"

namespace game {

// Keeps its object on a bone of another unit, turned as that unit is.
class FollowObj : public Component {
 public:
  using WorldActionType = LinkNpcManager::WorldActionType;

  Ref<Transform> targetObj;     // the bone
  Ref<Transform> targetParent;  // its unit
  Ref<Transform> ModelObj;      // moves as the bone does in its model, by modelOffset beside it
  Vector3 offset{0};            // counts in an embrace with mUseOffest
  Vector3 modelOffset{0};
  bool isStart = false;
  Vector3 worldPos{0};
  bool mUseOffest = false;
  WorldActionType type = WorldActionType::No;  // in an embrace the two face each other

  void BindData(const Vector3& offset, Transform* targetObj, Transform* targetParent,
                WorldActionType actionType, bool use);
  void BindModelData(const Vector3& offset, Transform* modelTran);
  void StartFallow();
  void EndFallow();

  void OnAfterFrame() override;  // once the bone has its pose
};

}  // namespace game
