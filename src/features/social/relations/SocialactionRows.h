#pragma once

#include "config/RowMap.h"

namespace game {

// An action as units play it; its id is their "ActionState".
class SocialactionData : public Object {
 public:
  int64_t COLUMN(ID);
  std::string COLUMN(ActionName);
  float COLUMN(LastTime).Or(5000);
  float COLUMN(ToIdleTime).Or(5000);
  int COLUMN(EffectName);
  int COLUMN(IsLocal);  // not 0: the effect follows the unit
  Vector3 COLUMN(EffectOffect);
  std::string COLUMN(OverState);
};

// An entry of the action menus.
class SocialActionViewData : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(Type);  // 1: for one; else for two
  std::string COLUMN(Name);
  std::string COLUMN(IconName);
  int64_t COLUMN(ItemId);
  float COLUMN(ActionEndTime);
  float COLUMN(WaitTime);
  std::string COLUMN(ActionName);
  std::string COLUMN(StepActionName);
  std::string COLUMN(StopActionName);
  std::string COLUMN(AcceptActionName);
  std::string COLUMN(NoticeTipText);
  std::string COLUMN(BubbleText);  // takes the actor's and the target's name
  bool COLUMN(NeedBreak).Is(1);
  float COLUMN(Distance);
};

// Where a unit of each job, counted from 1, links to one of this job.
class SocialBonePos : public Object {
 public:
  int COLUMN(Job);
  std::vector<Vector3> StartPos, BonePos;
};

}  // namespace game
