#pragma once

#include "engine/core/Object.h"

namespace game {

// An action as units play it.
class SocialactionData : public Object {
 public:
  std::string ActionName;
  int EffectName = 0;
  int IsLocal = 0;  // the effect follows the unit
  Vector3 EffectOffect{0};
  std::string OverState;
};

// An entry of the action menus.
class SocialActionViewData : public Object {
 public:
  int64_t ItemId = 0;
  float ActionEndTime = 0;
};

// The tables of social actions.
class SocialactionsData {
 public:
  static SocialactionData* GetSocialactionData(int64_t id);
  static SocialActionViewData* GetActionDataById(int id);
  static Vector3 GetStartPos(int myJob, int otherJob);
  static const std::vector<std::string>& GetSocialActions();
  static std::string GetSocialAnimator(const std::string& resource,
                                       const std::string& actionName);  // empty for none
  static Vector3 GetBonePos(int myJob, int otherJob);
};

}  // namespace game
