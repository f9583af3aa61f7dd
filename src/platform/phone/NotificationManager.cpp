#include "platform/phone/NotificationManager.h"

#include "app/log/LogManager.h"
#include "config/texts/TextData.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Text.h"
#include "platform/phone/NotificationData.h"
#include "platform/phone/PluginsManager.h"
#include "session/clock/TimeSyncManager.h"
#include "session/hubs/Guarded.h"

namespace game {

namespace {

// The numbers of "19:30:00" or "2030-01-31"; none when one is no number.
std::vector<int> NumbersBetween(std::string_view text, char separator) {
  std::vector<int> numbers;
  for (std::string_view part : Split(text, separator)) {
    std::optional<uint16_t> number = ReadNumber<uint16_t>(part);
    if (!number) return {};
    numbers.push_back(*number);
  }
  return numbers;
}

// A time of day, "19:30" or "19:30:00", on the date of `now` unless a date stands before it.
LocalTime MomentOf(const NotificationInfoData& row, LocalTime now) {
  using namespace std::chrono;
  auto fault = [&] {
    return Error("notification_data, row {}: '{}' is no time", row.mNotificationId, row.mTime);
  };
  std::string_view text = Trimmed(row.mTime);
  local_days date = floor<days>(now);
  if (size_t blank = text.find(' '); blank != text.npos) {
    std::vector<int> given = NumbersBetween(text.substr(0, blank), '-');
    if (given.size() != 3 || !(year(given[0]) / given[1] / given[2]).ok()) throw fault();
    date = local_days(year(given[0]) / given[1] / given[2]);
    text.remove_prefix(blank);
  }
  std::vector<int> time = NumbersBetween(text, ':');
  if (time.size() == 2) time.push_back(0);
  if (time.size() != 3 || time[0] > 23 || time[1] > 59 || time[2] > 59) throw fault();
  return date + hours(time[0]) + minutes(time[1]) + seconds(time[2]);
}

void ScheduleForToday(const NotificationInfoData& row) {
  LocalTime now = TimeSyncManager::Instance->GetServerDataTime();
  if (row.mWeek != NotificationInfoData::kEveryDay && row.mWeek != DateTime(now).weekday) return;
  double delay = std::chrono::duration<double>(MomentOf(row, now) - now).count();
  if (delay < 0) return;
  LogManager::Log("RegisterAllNotification second:", delay);
  PluginsManager::Instance->AddLocalNotification(int64_t(delay), TextData::GetText(row.mContent),
                                                 row.mNotificationId, TextData::GetText(row.mTitle));
}

}  // namespace

void NotificationManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void NotificationManager::RegisterAllNotification() {
  PATCHABLE(this);
  PluginsManager::Instance->ClearAllNotifications();
  for (auto rows = NotificationData::GetNotificationInfo(); const auto& [id, row] : rows)
    Guarded([&row = *row] { ScheduleForToday(row); });
}

void NotificationManager::RegisterNotification(int id) {
  PATCHABLE(this, id);
  if (id > 0) NotificationData::GetNotificationInfoData(id);
}

void NotificationManager::CancelNotification(int id) {
  PATCHABLE(this, id);
  if (id > 0) NotificationData::GetNotificationInfoData(id);
}

void NotificationManager::CancelAllNotifications() {
  PATCHABLE(this);
}

}  // namespace game
