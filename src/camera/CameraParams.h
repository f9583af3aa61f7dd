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
  float COLUMN(DefDistance);
  float COLUMN(TaskDistance);
  float COLUMN(FollowDistance);
  float COLUMN(AttackDistance);
  float COLUMN(ResetCameraRotateSpeed);
  float COLUMN(BossZoomInSpeed);
  float COLUMN(IntoFightZoomInSpeed);
  float COLUMN(FollowHeaderZoomInSpeed);
  float COLUMN(TaskZoomInSpeed);
  float COLUMN(IntoNormalZoomSpeed);
  float COLUMN(SwitchCameraModeSpeed);
  float COLUMN(CollisionMoveSpeed);
  float COLUMN(SmartRotateSpeed);
  float COLUMN(ManuRotateSpeed);
  float COLUMN(AutoRotateSpeed);
  Vector2 COLUMN(MouseRotateAdd);
  Vector2 COLUMN(PointRotateAdd);  // degrees of yaw and pitch to a unit of the pad
  float COLUMN(RotatePixelLimit);  // that a finger travels before it drags
};

}  // namespace game
