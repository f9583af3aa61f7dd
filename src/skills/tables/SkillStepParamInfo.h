#pragma once

#include "config/Column.h"
#include "skills/tables/ParsedText.h"

namespace game {

// A switch of the screen's blur, so many seconds after a step's beginning.
struct CameraBlurInfo {
  bool mStart = false;
  float mTime = 0;
};

struct HIDDEN TimedShake {
  float time = 0;  // 0 for none
  int id = 0;
};

struct HIDDEN StagedHurt {
  float time = 0;
  int step = 0, damage = 0, rangeId = 0, effectId = 0, shakeId = 0;

  static std::optional<StagedHurt> Read(std::string_view entry);  // nothing without all six fields
};

// The times and shapes of a step. Times are seconds from its beginning.
class SkillStepParamInfo : public Object {
 public:
  int Id = Column("ID");
  int COLUMN(Type).Initially(1);
  float COLUMN(Forward).Or("");    // of its centre from the caster
  std::string COLUMN(BlurTime);    // "ON,OFF;ON,OFF"
  float COLUMN(ExuteTime).Or("");  // its end
  float COLUMN(NextStepTime);
  std::string COLUMN(ShakeCamera);             // "TIME,SHAKE", or "0"
  std::string COLUMN(RangeParam);              // "RANGE,RANGE"
  std::string COLUMN(HurtParams);              // entries joined by ";"
  std::string mSendTime = Column("SendTime");  // the hit moments
  float mFlySpeed = Column("FlySpeed");
  float mFlyHeight = Column("FlyHeight").Initially(5);
  float mRotateX = Column("RotateX").Initially(30);
  std::string mHurtRange =
      Column("HurtRange").Initially("2,2,3");  // a projectile's box: unused, width, length
  std::string mEmit = Column("Emit");          // the model's child from which projectiles leave
  bool mIsFollow = Column("IsFollow").Initially(1).Is(1);
  float mActionSpeedRatio =
      Column("ActionSpeedRatio").Initially(-1);  // -1 leaves the animation's speed alone

  // The texts as numbers. What is missing or unreadable is 0.
  HIDDEN const std::vector<CameraBlurInfo>& Blurs() const;
  HIDDEN const TimedShake& Shake() const;
  HIDDEN const std::vector<std::string>& RangeIds() const;  // as texts
  HIDDEN const std::vector<float>& SendTimes() const;
  HIDDEN const Vector3& HurtBox() const;
  HIDDEN const std::vector<std::string>& HurtEntries() const;  // without the empty ones

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN ParsedText<std::vector<CameraBlurInfo>> mBlurs;
  HIDDEN ParsedText<TimedShake> mShake;
  HIDDEN ParsedText<std::vector<std::string>> mRangeIds;
  HIDDEN ParsedText<std::vector<float>> mSendTimes;
  HIDDEN ParsedText<Vector3> mHurtBox;
  HIDDEN ParsedText<std::vector<std::string>> mHurtEntries;
};

}  // namespace game
