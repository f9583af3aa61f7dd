#pragma once

#include "app/defines/GameDefine.h"
#include "engine/scene/Component.h"

namespace engine {
class Transform;
}  // namespace engine

namespace game {

class ISkillEffect;

// Keeps the end of a beam on a bone of the sender. It is authored three levels below the root of an ordinary
// effect.
class LineEffect4 : public Component {
 public:
  int ModelPoint = 0;  // authored
  bool mLeft = true;

  void OnEnabled() override;
  void OnDisabled() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<ISkillEffect> mSkillEffect;
  GameDefine::ModelPoint mModelPoint{};
  Ref<Transform> mRecieverEnd, mEnd;
};

}  // namespace game
