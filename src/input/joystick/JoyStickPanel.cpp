/*
 * Gives the joystick panel's members bodies that consist of the NOT_BUILT_YET marker alone, so
 * none works out an answer from its argument.
 */
#include "input/joystick/JoyStickPanel.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void JoyStickPanel::OnDisConnectBuffClear() {
  NOT_BUILT_YET();
}

bool JoyStickPanel::CheckIsLock(int) {
  NOT_BUILT_YET();
}

bool JoyStickPanel::CheckSkillInCD(int) {
  NOT_BUILT_YET();
}

bool JoyStickPanel::GetSkillStudy(int64_t) {
  NOT_BUILT_YET();
}

int JoyStickPanel::GetSkillLevel(int64_t) {
  NOT_BUILT_YET();
}

}  // namespace game
