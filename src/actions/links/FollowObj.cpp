/*
 * Moves its object to a bone each frame and turns it by the rotation of the bone's unit. BindData
 * sets what to follow, and StartFallow and EndFallow switch the following on and off; without both
 * a bone and a unit nothing moves.
 */
#include "actions/links/FollowObj.h"

#include "engine/scene/Transform.h"

namespace game {

void FollowObj::BindData(const Vector3& offset, Transform* targetObj, Transform* targetParent,
                         WorldActionType actionType, bool use) {
  PATCHABLE(this, offset, targetObj, targetParent, actionType, use);
  this->offset = offset;
  this->targetObj = targetObj;
  this->targetParent = targetParent;
  type = actionType;
  mUseOffest = use;
}

void FollowObj::BindModelData(const Vector3& offset, Transform* modelTran) {
  PATCHABLE(this, offset, modelTran);
  modelOffset = offset;
  ModelObj = modelTran;
}

void FollowObj::StartFallow() {
  PATCHABLE(this);
  isStart = true;
}

void FollowObj::EndFallow() {
  PATCHABLE(this);
  isStart = false;
}

void FollowObj::OnAfterFrame() {
  PATCHABLE(this);
  if (!isStart || !targetObj || !targetParent) return;
  const bool isEmbraced = type == WorldActionType::Embrace;
  Vector3 point = targetObj->LocalPosition();
  // The offset is added in the space of the bone's parent, before the change to world space: a
  // bone at (0, 1, 0) with an offset of (0, 0.5, 0) gives (0, 1.5, 0) there.
  if (isEmbraced && mUseOffest) point += offset;
  worldPos = targetObj->Parent() ? targetObj->Parent()->PointToWorld(point) : point;
  if (ModelObj) ModelObj->SetLocalPosition(targetObj->LocalPosition() + modelOffset);
  GetTransform().SetPosition(worldPos);
  GetTransform().SetRotation(isEmbraced ? LookAlong(-targetParent->Forward()) : targetParent->Rotation());
}

}  // namespace game
