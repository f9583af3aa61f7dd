#pragma once

#include "config/Column.h"

namespace game {

// What the game camera works with in one mode. A distance is a factor of the offset's z.
class CameraParams : public Object {
 public:
  float COLUMN(Fov);
  Vector3 COLUMN(Offset);
  Vector2 COLUMN(NearFarScale);  // the range of the player's zoom
  float COLUMN(LookDownAngle);
  Vector2 COLUMN(UpDownAngle);   // the range of the pitch in CameraMode_25
  Vector2 COLUMN(NearFarPanle);  // the clip planes
  float COLUMN(DefDistance).Or("");
  float COLUMN(TaskDistance).Or("");
  float COLUMN(FollowDistance).Or("");
  float COLUMN(AttackDistance).Or("");
  float COLUMN(ResetCameraRotateSpeed).Or("");
  float COLUMN(BossZoomInSpeed).Or("");
  float COLUMN(IntoFightZoomInSpeed).Or("");
  float COLUMN(FollowHeaderZoomInSpeed).Or("");
  float COLUMN(TaskZoomInSpeed).Or("");
  float COLUMN(IntoNormalZoomSpeed).Or("");
  float COLUMN(SwitchCameraModeSpeed).Or("");
  float COLUMN(CollisionMoveSpeed).Or("");
  float COLUMN(SmartRotateSpeed).Or("");
  float COLUMN(ManuRotateSpeed).Or("");
  float COLUMN(AutoRotateSpeed).Or("");
  Vector2 COLUMN(MouseRotateAdd);
  Vector2 COLUMN(PointRotateAdd);  // degrees of yaw and pitch to a unit of the pad
  float COLUMN(RotatePixelLimit);  // that a finger travels before it drags
};

}  // namespace game
