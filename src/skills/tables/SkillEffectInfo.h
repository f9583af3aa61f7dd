#pragma once

#include "app/defines/GameDefine.h"
#include "config/Column.h"

namespace game {

// A row of the table of effects, "skill_cg".
class SkillEffectInfo : public Object {
 public:
  int mSkillEffectId = 0;
  Nullable<std::string> mSkillEffectPath = Column("Path");
  Vector3 mEffectOffset{0};
  GameDefine::ModelPoint mModelPoint = Column("ModelPoint");
  bool mBandPosition = Column("Band").Is(1);  // it follows that bone
  bool mBandRotation = mBandPosition && Column("BandR").Is(1);
  bool mIsSkill =
      Column::Element() &&
      !Column("NoSkill").Is(1);  // it is in the folder of a quality, and counts toward the scene's limit
  float mEffectTime = Column("EffectTime").Initially("3.0");
  bool mIsCameraSkill = Column("IsCameraSkill").Is(1);  // it belongs to a camera shot
  int mHideKillerBoss = Column("HideKillerBoss");
  int mSpecialDeal = Column("SpecialDeal");
  bool mDeadDestroy = Column("DeadDestroy").Is(1);  // it ends when its sender dies
};

}  // namespace game
