/*
 * Describes the rows of the quick-time tables, whose fields fill themselves from the element that
 * Column::Source has set. The initializers run in the order of declaration, and each Column
 * literal passes its running position along with its name.
 */
#pragma once

#include "config/ParsedColumns.h"

namespace game {

// A step of a quick-time event.
class QteStepInfo : public Object {
 public:
  int64_t COLUMN(QteID);
  int COLUMN(Step);
  int COLUMN(Type);
  int COLUMN(ChangeCamera);
  Vector3 CameraPos = PlaceIn(Column("CameraPos"));
  // Within a table a missing attribute gives a present, empty text; absence is left to rows made
  // outside one.
  Nullable<std::string> COLUMN(Action);
  Nullable<std::string> COLUMN(DoingAction);
  std::vector<std::string> COLUMN(Effect).Split(",");
  std::vector<std::string> COLUMN(DoingEffect).Split(",");
  int COLUMN(NeedComboNextStep);
  int COLUMN(Time);
  int COLUMN(CgID);
  int64_t COLUMN(TriggerNpcID);
  int COLUMN(NeedDeleteDoingEffect);
  int COLUMN(MaxStartOffset);
  int COLUMN(MinStartOffset);
  float COLUMN(MinTime);
  float COLUMN(MaxTime);
  int COLUMN(OverCGId);
  // Unlike Effect, an empty text still counts as one part here.
  std::vector<int> COLUMN(EventList).Split(",").EvenEmpty();
  float COLUMN(MinRunSpeed);
  float COLUMN(MaxRunSpeed);
  float COLUMN(EventRatio);
  float COLUMN(RollMoveDelta);
  Vector3 TargetPos = PlaceIn(Column("TargetPos"));
  float COLUMN(RatioPower);
  float COLUMN(PowerAspeed);
  float COLUMN(TiltedRatio);
  int COLUMN(BtnPower);
  float COLUMN(GravityRatio);
  // Read as an int and then widened, so the field holds whole numbers.
  float NoEventDis = float(Column("NoEventDis").As<int>());
  int COLUMN(FailCanSkip);
};

// A prompt within a step.
class QteEventInfo : public Object {
 public:
  int COLUMN(QteEventID);
  // A single number here, whereas the Effect of QteStepInfo is a list of texts.
  int64_t COLUMN(Effect);
  float COLUMN(Time);
  int COLUMN(Type);
  Nullable<std::string> COLUMN(LeftTips);
  Nullable<std::string> COLUMN(RightTips);
  Vector3 OffsetPos = PlaceIn(Column("OffsetPos"));
  Vector3 OffsetRotation = PlaceIn(Column("OffsetRotation"));
  float COLUMN(Power);
};

}  // namespace game
