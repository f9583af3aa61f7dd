#pragma once

#include "app/events/Subscriptions.h"
#include "engine/core/math/Curve.h"
#include "ui/widgets/tweens/MovingTween.h"

namespace game {

// Moves its object between the places that two markers have when it is created.
class UGUIAnchoredPositionMove : public MovingTween {
 public:
  Ref<Transform> start, end;
  Curve easeCurve = Curve::Linear(0, 0, 1, 1);  // for Ease::Curve
  float delay = 0;                              // before each leg, in game time
  bool useOpenPanel = true;                     // it begins anew when the screen is restored
  bool enableActive = false;                    // and whenever it is enabled

  void OnCreated() override;
  void OnEnabled() override;
  void OnFirstFrame() override;
  void OnFrame() override;
  void Move(const Vector3& _to) override;
  void SetMove() override;
  void OnComplete() override;
  void Reset();
  void Restart();
  void OnClearScreenPanel(const Value& obj);
  void OnRestoreScreenPanel(const Value& obj);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Begin();

  double preTime = 0;  // when the leg was asked for
  Vector3 _startPos{0}, _endPos{0};
  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
