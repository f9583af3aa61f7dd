/*
 * Keeps floating numbers in a stack and shifts the older ones whenever one is added. Both kinds
 * add in the same way: a number already held is ignored, room is made, the new one goes to the end
 * and Stack sets the offsets anew. Removal does not restack, so those left keep their offsets
 * until the next number arrives.
 */
#include "ui/hud/numbers/QueueAnims.h"

#include "engine/core/Lists.h"
#include "ui/hud/numbers/HUDImageNumber.h"

namespace game {

void QueueAnim::UnInit() {
  PATCHABLE(this);
  HUDAnimBase::UnInit();
  Clear();
}

void QueueAnim::OnUpdate() {
  PATCHABLE(this);
  if (!mRunning) return;
  // Going backwards, an erased entry does not shift those still to be looked at; the index is
  // checked again in case the list has shrunk further.
  for (size_t i = mImageNums.size(); i-- > 0;) {
    Ref<HUDImageNumber> number = i < mImageNums.size() ? mImageNums[i] : nullptr;
    if (number && !number->Running()) std::erase(mImageNums, number);
  }
}

void QueueAnim::Clear() {
  PATCHABLE(this);
  mTempTime = 0;
  mImageNums.clear();
}

void QueueAnim::Forget(HUDImageNumber& image) {
  std::erase(mImageNums, Ref(&image));
}

bool QueueAnim::Holds(HUDImageNumber& image) const {
  return Contains(mImageNums, Ref(&image));
}

void QueueAnim::Stack(float direction) {
  for (size_t age = 0; age < mImageNums.size(); ++age) {
    Ref<HUDImageNumber> number = mImageNums[mImageNums.size() - 1 - age];
    // Upwards, with numbers 40 high, the newest gets 0, the one before it 40 and the next 80.
    if (number) number->OffsetMoveAnima({0, direction * float(age) * number->GetSize().y, 0});
  }
}

void QueueMoveAnim::AddImageNumber(HUDImageNumber& image) {
  PATCHABLE(this, image);
  if (Holds(image)) return;
  // Room is made before the push, so the new number is not the one that has to go.
  CheckRemoveOverflow();
  mImageNums.push_back(&image);
  MoveChildren();
}

void QueueMoveAnim::CheckRemoveOverflow() {
  PATCHABLE(this);
  HUDImageNumber::MakeRoom(mImageNums, MaxAdderNum);
}

void QueueMoveAnim::MoveChildren() {
  PATCHABLE(this);
  Stack(1);
}

int QueueAdderAnim::Count() const {
  PATCHABLE(this);
  return int(mImageNums.size());
}

void QueueAdderAnim::AddImageNumber(HUDImageNumber& image) {
  PATCHABLE(this, image);
  if (Holds(image)) return;
  CheckRemoveOverflow();
  mImageNums.push_back(&image);
  MoveCurrent();
}

void QueueAdderAnim::CheckRemoveOverflow() {
  PATCHABLE(this);
  HUDImageNumber::MakeRoom(mImageNums, MaxAdderNum);
}

void QueueAdderAnim::MoveCurrent() {
  PATCHABLE(this);
  Stack(-1);
}

}  // namespace game
