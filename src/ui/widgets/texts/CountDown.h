#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace engine {
class Text;
}  // namespace engine

namespace game {

// Counts down on a text to a moment of the server's clock, about once a second.
class CountDown : public Component {
 public:
  int64_t endTime = 0;  // in the server's seconds
  Ref<Text> text;
  std::string oldStr;  // shown instead before the countdown begins, and from its end
  // The key of a pattern, which gets the parts from the first of these on; without a key, minutes:seconds.
  bool showDay = false;
  bool showHour = false;
  bool showMinite = true;
  std::string uiString;
  float updateTime = 0;
  int startCountDownTime = -1;  // so many seconds before the end it begins; below 1 at once
  bool disableWhenTimeOut = true;

  void setTime(int64_t endTime, const std::string& oldStr);
  void setTimeByStr(const std::string& endTime, const std::string& oldStr);  // "20:30" or "20:30:15" today
  void formatTime();
  void OnFrame() override;
};

}  // namespace game
