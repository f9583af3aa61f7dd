#pragma once

#include "config/Column.h"
#include "skills/tables/OfTable.h"

namespace game {

// A shot that takes the game camera for a while.
class SkillCameraAnimation : public Object {
 public:
  int mModelId = 0;
  std::string mAction = Column("Action");
  std::string COLUMN(CameraAnimation);  // its template, and the camera's mount in one with a path
  std::string AnimationClipName = Column("ClipName");
  std::string mCameraChildName = Column("CameraChildName");  // the mount in one without
  bool mFollowParent = Column::Element() && Column("FollowParent").As<std::string>() != "0";
  float mSpeed = Column("ClipSpeed").Or(OfTable(1));
  int mFov = Column("Fov").Or(OfTable(60));
  int mRotate = Column("Rotate").Or(OfTable(1));  // 1: the camera looks back
};

}  // namespace game
