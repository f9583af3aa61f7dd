#pragma once

#include "app/tools/ParseNumber.h"
#include "config/Column.h"
#include "skills/tables/ParsedText.h"

namespace game {

enum SkillRangeType : int {
  TARGETFILTER_SHAPETYPE_NONE,     // the locked target
  TARGETFILTER_SHAPETYPE_CIRCLE1,  // round the caster
  TARGETFILTER_SHAPETYPE_CIRCLE2,  // round the target
  TARGETFILTER_SHAPETYPE_FAN,
  TARGETFILTER_SHAPETYPE_CIRCLE_DIST1,  // ahead
  TARGETFILTER_SHAPETYPE_CIRCLE3,       // at the point aimed at
  TARGETFILTER_SHAPETYPE_RECTANGLE1,
  TARGETFILTER_SHAPETYPE_RECTANGLE2 = 9,
  TARGETFILTER_SHAPETYPE_RECTANGLE_DIST1,
  TARGETFILTER_SHAPETYPE_RECTANGLE_PICK,
  TARGETFILTER_SHAPETYPE_CIRCLE4,
  TARGETFILTER_SHAPETYPE_CYLINDER,
  TARGETFILTER_SHAPETYPE_CIRCLE_DIST2,
  TARGETFILTER_SHAPETYPE_RECTANGLE_DIST2
};

// The region that a hit reaches.
class SkillRangeInfo : public Object {
 public:
  int mRangeId = 0;
  SkillRangeType mHitType = SkillRangeType(Column("HitShape").Initially(1).As<int>());
  std::string COLUMN(HitShapeParam1);  // a ring's inner radius
  std::string COLUMN(HitShapeParam2);  // the radius or length
  std::string COLUMN(HitShapeParam3);  // the angle, the width or the distance ahead
  int COLUMN(HitCount);                // the most units that it strikes

  HIDDEN float Param1() const { return mParams[0].Of(HitShapeParam1, Read); }
  HIDDEN float Param2() const { return mParams[1].Of(HitShapeParam2, Read); }
  HIDDEN float Param3() const { return mParams[2].Of(HitShapeParam3, Read); }

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static float Read(std::string_view text) { return ParseNumber<float>(text); }

  HIDDEN std::array<ParsedText<float>, 3> mParams;
};

}  // namespace game
