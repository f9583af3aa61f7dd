#pragma once

#include "ui/panels/IView.h"

namespace game {

// The panel with the joystick and the skill buttons.
class JoyStickPanel : public IView {
 public:
  void OnDisConnectBuffClear();

  tsl::ordered_map<int, int64_t> mAutoFightSkillIds;  // by button

  bool CheckIsLock(int index);
  bool CheckSkillInCD(int index);
  bool GetSkillStudy(int64_t skillId);
  int GetSkillLevel(int64_t skillId);
};

}  // namespace game
