#pragma once

#include "config/Column.h"

namespace game {

// A shot that takes the game camera for a while.
class SkillCameraAnimation : public Object {
 public:
  int mModelId = 0;
  Nullable<std::string> mAction = Column("Action");
  Nullable<std::string> COLUMN(CameraAnimation);  // its template, and the camera's mount in one with a path
  Nullable<std::string> AnimationClipName = Column("ClipName");
  Nullable<std::string> mCameraChildName = Column("CameraChildName");  // the mount in one without
  bool mFollowParent = Column::Element() && Column("FollowParent").As<std::string>() != "0";
  float mSpeed = Column("ClipSpeed").Or("1.0");
  int mFov = Column("Fov").Or(60);
  int mRotate = Column("Rotate").Or(1);  // 1: the camera looks back
};

}  // namespace game
