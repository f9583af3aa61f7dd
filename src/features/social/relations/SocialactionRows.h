#pragma once

#include "config/RowMap.h"

namespace game {

// An action as units play it; its id is their "ActionState".
class SocialactionData : public Object {
 public:
  int64_t COLUMN(ID);
  Nullable<std::string> COLUMN(ActionName);
  float COLUMN(LastTime).Or("5000");
  float COLUMN(ToIdleTime).Or("5000");
  int COLUMN(EffectName);
  int COLUMN(IsLocal);  // not 0: the effect follows the unit
  Vector3 COLUMN(EffectOffect);
  Nullable<std::string> COLUMN(OverState);
};

// An entry of the action menus.
class SocialActionViewData : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(Type);  // 1: for one; else for two
  Nullable<std::string> COLUMN(Name);
  Nullable<std::string> COLUMN(IconName);
  int64_t COLUMN(ItemId);
  float COLUMN(ActionEndTime);
  float COLUMN(WaitTime);
  Nullable<std::string> COLUMN(ActionName);
  Nullable<std::string> COLUMN(StepActionName);
  Nullable<std::string> COLUMN(StopActionName);
  Nullable<std::string> COLUMN(AcceptActionName);
  Nullable<std::string> COLUMN(NoticeTipText);
  Nullable<std::string> COLUMN(BubbleText);  // takes the actor's and the target's name
  bool COLUMN(NeedBreak).Is(1);
  float COLUMN(Distance);
};

// Where a unit of each job, counted from 1, links to one of this job.
class SocialBonePos : public Object {
 public:
  int COLUMN(Job);
  Nullable<std::vector<Vector3>> StartPos, BonePos;
};

}  // namespace game
