/*
 * Turns an end time into a text of what remains. Both setters store the end and call formatTime,
 * which writes the text and switches the component on or off; OnFrame then repeats that about once
 * a second. The current time comes from the server's clock at each update, so frame times only
 * decide when to refresh and no error adds up.
 */
#include "ui/widgets/texts/CountDown.h"

#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/text/FillPattern.h"
#include "engine/core/text/Text.h"
#include "engine/scene/Time.h"
#include "engine/ui/graphics/Text.h"
#include "session/clock/TimeSyncManager.h"

namespace game {

static std::string RemainingTimeText(const CountDown& form, int64_t remaining) {
  constexpr int kMinute = 60, kHour = 3600, kDay = 86400;
  auto twoDigits = [](int64_t number) { return fmt::format("{:02}", number); };
  // 3725 seconds give "02" and "05"; whole hours are left out.
  std::string minutes = twoDigits(remaining % kHour / kMinute), seconds = twoDigits(remaining % kMinute);
  if (form.uiString.empty()) return minutes + ":" + seconds;
  // Without days the hours run past 23: 90000 seconds are "25", but with days 1 and "01".
  const Value parts[] = {remaining / kDay, twoDigits((form.showDay ? remaining % kDay : remaining) / kHour),
                         minutes, seconds};
  size_t shown = form.showDay ? 4 : form.showHour ? 3 : form.showMinite ? 2 : 1;
  // Takes the parts from the end, so the pattern's first place is the largest unit shown: hours
  // with three parts, minutes with two.
  return FillPattern(TextData::GetText(form.uiString), std::span(parts).last(shown));
}

void CountDown::setTime(int64_t endTime, const std::string& oldStr) {
  PATCHABLE(this, endTime, oldStr);
  this->endTime = endTime;
  this->oldStr = oldStr;
  formatTime();
}

void CountDown::setTimeByStr(const std::string& endTime, const std::string& oldStr) {
  PATCHABLE(this, endTime, oldStr);
  using namespace std::chrono;
  if (endTime.empty()) return;
  this->oldStr = oldStr;
  std::vector<std::string_view> parts = Split(endTime, ':');
  // By now oldStr is replaced, though the end time stays; an empty time changes neither.
  if (parts.size() < 2) return;
  auto part = [&](size_t i) { return i < parts.size() ? GameTools::IntParse(std::string(parts[i])) : 0; };
  TimeSyncManager& clock = *TimeSyncManager::Instance;
  // The day is the server's, not the device's. A time already past today isn't moved to tomorrow,
  // and leaves nothing to count.
  LocalTime midnight = floor<days>(clock.GetServerDataTime());
  this->endTime =
      clock.CorrectDataTimeToTimeStamp(midnight + hours(part(0)) + minutes(part(1)) + seconds(part(2)));
  formatTime();
}

void CountDown::formatTime() {
  PATCHABLE(this);
  int64_t now = TimeSyncManager::Instance->ServerNowSecond();
  int64_t remaining = endTime > now ? endTime - now : 0;
  // An end in the future enables the component again after a countdown that had switched it off.
  if (remaining > 0 || disableWhenTimeOut) SetEnabled(remaining > 0);
  // With 60, the old text still shows at 60 seconds left and the countdown begins at 59.
  bool counts = remaining > 0 && (startCountDownTime < 1 || remaining < startCountDownTime);
  if (text) text->SetContent(counts ? RemainingTimeText(*this, remaining) : oldStr);
}

void CountDown::OnFrame() {
  PATCHABLE(this);
  if (!text) return;
  if (updateTime < 1) {
    updateTime += float(Time::Delta());
    return;
  }
  updateTime = 0;
  if (TimeSyncManager::Instance->ServerNowSecond() >= endTime) {
    text->SetContent(oldStr);
    if (disableWhenTimeOut) SetEnabled(false);
  }
  formatTime();
}

}  // namespace game
