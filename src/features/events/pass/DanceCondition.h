#pragma once

namespace game {

// Where a task is to be done.
class DanceCondition : public Object {
 public:
  static inline Own<DanceCondition> currentCondition;  // the newest

  explicit DanceCondition(const std::string& condition);  // "x,y,z;radius"

  Vector3 mPosition{0};
  float mRadius = 0;
};

}  // namespace game
