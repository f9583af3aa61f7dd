#pragma once

#include "resources/LoadRequest.h"

namespace engine {
class SceneObject;
}

namespace game {

class UGUIImageLoader;

// Draws the frame that a player wears around his head: a picture, and for some an animation over it.
class HIDDEN PortraitFrame {
 public:
  // `effect` is the owner's field for the animation. A frame that the table lacks hides the picture.
  void Show(UGUIImageLoader& picture, int64_t frameId, Ref<SceneObject>& effect, float effectScale);
  void Cancel() { mAnimation.Cancel(); }

 private:
  LoadRequest mAnimation;
};

}  // namespace game
