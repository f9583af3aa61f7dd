#pragma once

#include "ui/panels/IView.h"

namespace game {

class IUnitObject;

// The skill buttons and the locked target.
class MainFightPanel : public IView {
 public:
  void BeLockTargetEnemy(IUnitObject* unit);
};

}  // namespace game
