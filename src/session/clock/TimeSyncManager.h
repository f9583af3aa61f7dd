#pragma once

#include "engine/core/WallClock.h"
#include "engine/scene/Component.h"
#include "net/values/VarList.h"

namespace game {

struct FormatTime {
  int Day = 0;
  int Hour = 0;
  int Minute = 0;
  int Second = 0;
};

// Keeps the server's clock, which it asks for every few seconds, and turns times and durations into texts.
// The time from a request to its answer is the connection's ping.
class TimeSyncManager : public Component {
 public:
  static inline Ref<TimeSyncManager> Instance;

  static inline const LocalTime DateTime_1970;
  float Local_TimeZone = 8;   // hours from UTC, without daylight saving
  float Server_TimeZone = 8;  // hours from UTC
  int Server_Isdst = 0;       // 1 while daylight saving is in effect there
  bool SynTimer = false;
  float SynDelay = 3;                   // seconds between two requests
  READABLE bool SendSysnHeart() const;  // whether requests go out by themselves
  void SetSendSysnHeart(bool value);
  READABLE bool RecievedServerTime() const;
  READABLE bool mNotificationInited() const;  // the first answer lets the day's notifications be scheduled
  void SetmNotificationInited(bool value);

  void Init();
  void UnInit();
  void OnUpdate();
  void SendSyncTime();
  void ResetSyncTime();  // measures the ping anew after a scene was loaded
  void CorrectLocalTime(int64_t timer, int64_t pServerTicks, int isDst);

  // The server's clock (TimeSyncManagerClock.cpp). Its milliseconds go on with the device's running time; its
  // date and time follow the device's own clock, corrected by the last answer.
  int64_t ServerNowTicks() const;  // in milliseconds
  int64_t ServerNowSecond() const;
  int64_t GetNowUTCMTime() const;
  int64_t GetUTCTime() const;
  LocalTime GetServerDataTime() const;
  LocalTime GetLocalDataTime() const;
  int GetServerTotleSecond() const;  // since the server's midnight, as the next two
  int GetServerTotleSeconds() const;
  int GetLocalTotleSecond() const;
  int GetServerTotleMilliSecond() const;
  std::chrono::milliseconds GetCurDaySurplus() const;  // to the server's midnight
  int GetSeverMonthDay() const;
  int GetCurrentMonth() const;
  int GetCurrentMonthHaveDay() const;
  int GetServerDayOfWeek() const;  // 0 is Sunday
  int GetNowWeekDay() const;       // 1 is Monday, 7 Sunday
  std::string GetServerData() const;
  int64_t GetTotleSeconds() const;
  double GetNowServerDoubleTime() const;  // days since 1899-12-30

  // From seconds since 1970 in UTC to the server's date and time, and back.
  LocalTime ConvertSecsToDateTime(int64_t timestamp) const;
  int64_t CorrectDataTimeToTimeStamp(LocalTime time) const;
  LocalTime GetTime(int64_t timeStamp) const;  // on the device's clock
  int CurrentDaySec(int64_t t) const;
  std::string ConverLocSecsToTimeHM(int64_t t) const;
  std::string ConverLocSecsToTime(int64_t t) const;
  std::string ConvertSecsToDay(int64_t t) const;
  std::string ConvertSecsToHour(int64_t t) const;
  std::string ConvertYearToMinute(int64_t t) const;
  std::string ConvertSecsToString(int64_t t) const;
  std::string ConvertSecsToCString(int64_t t) const;

  // Durations in seconds as texts (TimeSyncManagerDurations.cpp); those of `double` are in days.
  std::string changeSecsToTime(int t) const;
  std::string changeDaySecsToTime(int t) const;
  std::string ChangeSecsToTimeNoDay(int64_t t) const;
  std::string ConvertSecsToHours(int64_t t) const;
  std::string CovertLongTimeToHms(int64_t t) const;
  std::string ConvertSecsToTime(int t) const;
  std::string ConvertSecsToMinute(int64_t t) const;
  std::string ConvertSecsToMinute(int t) const;
  std::string ConvertSecsToSecond(int64_t t) const;
  std::string ConvertCountDownToMinute(int t, const std::string& daySuffix, const std::string& hourSuffix,
                                       const std::string& minuteSuffix) const;
  std::string ConvertCountDownToSecond(int t, const std::string& daySuffix, const std::string& hourSuffix,
                                       const std::string& minuteSuffix, const std::string& secSuffix) const;
  void ConvertSecondToDate(int64_t time, int& day, int& hour, int& minute, int& second) const;
  std::string ConvertDaysToString(double t) const;
  FormatTime ConvertDoubleTime(double t) const;

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  void OnSyncServerTime(VarList& args);
  std::string SetFormat(int64_t time, const std::string& sign) const;  // in at least two digits

  HIDDEN static constexpr int64_t kTicksPerMillisecond = 10'000;

  int64_t compareTimeTicks = 0;  // the server's clock less the device's, in ticks of 100 nanoseconds
  int64_t serverEnterTicks = 0;  // the server's milliseconds at the last answer
  int64_t clientTicks = 0;       // and the device's
  double preTime = 0;
  double mSendTime = 0;
  bool mIsFristGetSeverTime = true;
  bool mSendSysnHeart = false;
  bool mRecievedServerTime = false;
  bool mHasNotifications = false;
  Own<VarList> mVarList;
};

}  // namespace game
