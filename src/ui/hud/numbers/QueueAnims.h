#pragma once

#include "ui/hud/numbers/HUDAnimBase.h"

namespace game {

class HUDImageNumber;

// A stack of numbers: the newest stands at its own place and pushes the older ones away. The oldest ends when
// it is full.
class QueueAnim : public HUDAnimBase {
 public:
  void UnInit() override;
  void OnUpdate() override;  // forgets those that have ended
  void Clear();              // forgets all; they fly on

  HIDDEN void Forget(HUDImageNumber& image);

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN bool Holds(HUDImageNumber& image) const;
  HIDDEN void Stack(float direction);

  std::vector<Ref<HUDImageNumber>> mImageNums;  // the oldest first
};

// Upwards.
class QueueMoveAnim : public QueueAnim {
 public:
  static inline int MaxAdderNum = 5;

  void AddImageNumber(HUDImageNumber& image);
  void CheckRemoveOverflow();
  void MoveChildren();
};

// Downwards.
class QueueAdderAnim : public QueueAnim {
 public:
  static inline int MaxAdderNum = 5;

  READABLE int Count() const;
  void AddImageNumber(HUDImageNumber& image);
  void CheckRemoveOverflow();
  void MoveCurrent();
};

}  // namespace game
