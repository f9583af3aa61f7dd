#pragma once

namespace game {

// The colour lookup for the time of day and the weather.
class UserLutComponent : public Object {
 public:
  float dayBlendToDayRain = 0;
};

}  // namespace game
