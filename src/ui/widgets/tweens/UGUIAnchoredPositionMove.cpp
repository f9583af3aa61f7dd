/*
 * Waits out a delay before each leg and leaves the moving to the base. Begin puts the object on
 * the start marker and calls Move, which notes the goal and the time; OnFrame then holds the base
 * back until the delay is over. OnCreated has to run first, because Reset takes both ends from
 * what it stored.
 */
#include "ui/widgets/tweens/UGUIAnchoredPositionMove.h"

#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"

namespace game {

void UGUIAnchoredPositionMove::OnCreated() {
  PATCHABLE(this);
  MovingTween::OnCreated();
  // Both markers must be set by now. The ends are copied, so moving a marker later doesn't change
  // them.
  _startPos = start->LocalPosition();
  _endPos = end->LocalPosition();
  if (!useOpenPanel) return;
  mSubscriptions.Event("UniqueClearScreen", {this, &UGUIAnchoredPositionMove::OnClearScreenPanel});
  mSubscriptions.Event("UniqueRestoreScreen", {this, &UGUIAnchoredPositionMove::OnRestoreScreenPanel});
}

void UGUIAnchoredPositionMove::OnEnabled() {
  PATCHABLE(this);
  if (enableActive) Restart();
}

void UGUIAnchoredPositionMove::OnFirstFrame() {
  PATCHABLE(this);
  if (StartAwake) Begin();
}

void UGUIAnchoredPositionMove::OnFrame() {
  PATCHABLE(this);
  // With a delay of 0.5 and a leg asked for at 10, the base gets its frames again from 10.5.
  if (delay <= 0 || Time::Game() - preTime >= delay) MovingTween::OnFrame();
}

void UGUIAnchoredPositionMove::Move(const Vector3& _to) {
  PATCHABLE(this, _to);
  targetTo = _to;
  setMoving = true;
  preTime = Time::Game();
  if (delay == 0) SetMove();
}

void UGUIAnchoredPositionMove::SetMove() {
  PATCHABLE(this);
  MovingTween::SetMove();
  tweener->SetEase(easeType, easeCurve);
}

void UGUIAnchoredPositionMove::OnComplete() {
  PATCHABLE(this);
  // Cleared before MoveOn, which may ask for the next leg and so set it again.
  setMoving = false;
  MoveOn();
  mCompleteCallback();
}

void UGUIAnchoredPositionMove::Reset() {
  PATCHABLE(this);
  from = _startPos;
  to = _endPos;
}

void UGUIAnchoredPositionMove::Restart() {
  PATCHABLE(this);
  Begin();
}

void UGUIAnchoredPositionMove::Begin() {
  KillLeg();  // or each restart of a loop would leave one more running beside it
  Reset();
  if (RectTransform* marker = RectTransform::Of(start.Get()))
    rect->SetAnchoredPosition(marker->AnchoredPosition());
  Move(to);
}

void UGUIAnchoredPositionMove::OnClearScreenPanel(const Value& obj) {
  PATCHABLE(this, obj);
  Reset();
}
void UGUIAnchoredPositionMove::OnRestoreScreenPanel(const Value& obj) {
  PATCHABLE(this, obj);
  Begin();
}

}  // namespace game
