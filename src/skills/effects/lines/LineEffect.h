#pragma once

#include "skills/effects/IEffect.h"

namespace engine {
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

// A tether of four beams, two from each of the sender's hands to points of the receiver.
class TetherEffect : public IEffect {
 public:
  Ref<Transform> mSenderTransLHand, mSenderTransRHand;
  Ref<Transform> mReceiverTransL1, mReceiverTransL2, mReceiverTransR1, mReceiverTransR2;
  Ref<SceneObject> mEffect1, mEffect2, mEffect3, mEffect4;
  Ref<Transform> mStart1, mStart2, mStart3, mStart4;
  Ref<Transform> mEnd1, mEnd2, mEnd3, mEnd4;

  void OnInit() override;
  void OnUpdate() override;
  void OnDestroy() override;
  void SetIUnit();  // looks for the units and points that it still lacks

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN virtual std::array<std::string_view, 4> ReceiverPoints() const;  // on the body

 private:
  HIDDEN std::array<Beam, 4> Beams();
  HIDDEN void Stretch();
};

class LineEffect : public TetherEffect {};

// Its beams end at the receiver's hands and upper arms.
class LineEffect3 : public TetherEffect {
 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN std::array<std::string_view, 4> ReceiverPoints() const override;
};

}  // namespace game
