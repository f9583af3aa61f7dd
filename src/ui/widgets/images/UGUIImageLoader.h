#pragma once

#include "engine/scene/Component.h"

namespace game {

// Shows the picture at a resource path on the image beside it.
class UGUIImageLoader : public Component {
 public:
  static void UnLoad();
};

}  // namespace game
