#pragma once

#include "engine/scene/Component.h"

namespace game {

class IView;

// Lets a button that many templates share close whichever panel it is in.
class SecondUITools : public Component {
 public:
  void CommonClose();
  static IView* GetCompParent(Transform* trans);  // the panel that it is in, if any
  HIDDEN static IView* OrLogged(IView* panel);    // logs when there is none
};

}  // namespace game
