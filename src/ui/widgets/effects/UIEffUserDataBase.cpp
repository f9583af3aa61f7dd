/*
 * Ignores the data by default; effects that need it override SetUserData.
 */
#include "ui/widgets/effects/UIEffUserDataBase.h"

namespace game {

void UIEffUserDataBase::SetUserData(const Value& userData) {
  PATCHABLE(this, userData);
}

}  // namespace game
