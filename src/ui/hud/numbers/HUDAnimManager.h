#pragma once

#include "ui/hud/numbers/HUDAnimBase.h"

namespace game {

// Runs the animations that belong to no one number: the two stacks.
class HUDAnimManager : public Object {
 public:
  static HUDAnimManager& Instance();

  Own<HUDAnimBase> AddAnimate(const Own<HUDAnimBase>& hAnima);  // once, however often it is added
  void RemoveAnimate(const Own<HUDAnimBase>& hAnima);
  void Update();
  void Clear();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void EachBackwards(void (HUDAnimBase::*operation)());

  static inline Own<HUDAnimManager> mInstance;
  std::vector<Own<HUDAnimBase>> mAnimations;
};

}  // namespace game
