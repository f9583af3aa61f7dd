/*
 * Asks the server for its time and gains from each answer a running millisecond clock, a
 * correction for the device's wall clock and the ping. Init registers the handler and sends the
 * first request, and OnUpdate repeats it while the scene is ready and no level is loading.
 * SendSyncTime notes when it sent, OnSyncServerTime measures the ping from that, and
 * CorrectLocalTime stores the pair of readings on which ServerNowTicks builds.
 */
#include "session/clock/TimeSyncManager.h"

#include "app/events/RaiseEvent.h"
#include "app/tools/GameTools.h"
#include "engine/scene/Time.h"
#include "net/messages/CustomHeader.h"
#include "net/values/VarList.h"
#include "platform/phone/NotificationManager.h"
#include "session/commands/GameCommand.h"
#include "session/hubs/CustomSystem.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/LoadingManager.h"

namespace game {

namespace {

// Reported as the ping, in milliseconds, after a reset and while automatic requests are off.
constexpr int kAssumedPing = 32;

int64_t RunningMilliseconds() {
  return int64_t(Time::SinceStart() * 1000);
}

}  // namespace

void TimeSyncManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

bool TimeSyncManager::SendSysnHeart() const {
  PATCHABLE(this);
  return mSendSysnHeart;
}

void TimeSyncManager::SetSendSysnHeart(bool value) {
  PATCHABLE(this, value);
  mSendSysnHeart = value;
}

bool TimeSyncManager::RecievedServerTime() const {
  PATCHABLE(this);
  return mRecievedServerTime;
}

bool TimeSyncManager::mNotificationInited() const {
  PATCHABLE(this);
  return mHasNotifications;
}

void TimeSyncManager::SetmNotificationInited(bool value) {
  PATCHABLE(this, value);
  mHasNotifications = value;
}

void TimeSyncManager::Init() {
  PATCHABLE(this);
  // Registered before the first request goes out, so that its answer finds the handler.
  CustomSystem::RegistCustomCallback(CustomHeader::SERVER_CUSTOMMSG_SERVER_TIME,
                                     CallBack(this, &TimeSyncManager::OnSyncServerTime));
  SetSendSysnHeart(true);
  SendSyncTime();
  std::time_t now = std::time(nullptr);
  std::tm local{};
  localtime_r(&now, &local);
  // tm_gmtoff holds seconds east of UTC: 28800 becomes "+8" and then 8.
  Local_TimeZone = GameTools::FloatParse(fmt::format("{:+}", local.tm_gmtoff / 3600));
  // tm_gmtoff includes the hour of daylight saving, which Local_TimeZone leaves out: 7200 seconds
  // in summer give 2 and then 1.
  if (local.tm_isdst > 0) --Local_TimeZone;
}

void TimeSyncManager::UnInit() {
  PATCHABLE(this);
  SynTimer = false;
  CustomSystem::UnRegistCustomCallback(CustomHeader::SERVER_CUSTOMMSG_SERVER_TIME,
                                       CallBack(this, &TimeSyncManager::OnSyncServerTime));
}

void TimeSyncManager::OnUpdate() {
  PATCHABLE(this);
  if (!GameSceneManager::Instance->SceneReady() || !SendSysnHeart() || !LoadingManager::Instance ||
      LoadingManager::Instance->IsLoadingLevel())
    return;
  double now = Time::SinceStart();
  // With the default delay of 3, a request at second 10 is followed by the next at second 13 or
  // later.
  if (now - preTime < SynDelay) return;
  preTime = now;
  SendSyncTime();
}

void TimeSyncManager::SendSyncTime() {
  PATCHABLE(this);
  // One list is made on first use and serves all requests, so it has to be emptied before it is
  // filled.
  if (!mVarList) mVarList = VarList::GetVarList();
  mVarList->Clear();
  mVarList->AddInt(CustomHeader::CLIENT_CUSTOMMSG_GET_SERVERTIME);
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_GET_SERVERTIME, {Value(mVarList.Get())});
  mSendTime = Time::SinceStart();
}

void TimeSyncManager::ResetSyncTime() {
  PATCHABLE(this);
  // Moving preTime as well makes the next automatic request wait a full SynDelay.
  preTime = mSendTime = Time::SinceStart();
  GameTools::SetPing(kAssumedPing);
}

void TimeSyncManager::OnSyncServerTime(VarList& args) {
  PATCHABLE(this, args);
  // The positions count on from 2, so the milliseconds are argument 3, the time zone 4 and
  // daylight saving 5.
  enum Field { Seconds = 2, Milliseconds, TimeZone, DaylightSaving };
  // Has to be set before CorrectLocalTime, which reads Server_TimeZone.
  Server_TimeZone = float(args.GetInt(TimeZone));
  Server_Isdst = args.GetInt(DaylightSaving);
  CorrectLocalTime(args.GetInt64(Seconds), args.GetInt64(Milliseconds), Server_Isdst);
  // A request sent at 10.0 seconds and answered at 10.25 gives a ping of 250.
  GameTools::SetPing(int(std::floor((Time::SinceStart() - mSendTime) * 1000)));
  if (!SendSysnHeart()) GameTools::SetPing(kAssumedPing);
  // The exchange returns true for the first answer alone, so the event is raised once.
  if (std::exchange(mIsFristGetSeverTime, false)) RaiseEvent("FreshMainPanelEvent");
  mRecievedServerTime = true;
}

void TimeSyncManager::CorrectLocalTime(int64_t timer, int64_t pServerTicks, int isDst) {
  PATCHABLE(this, timer, pServerTicks, isDst);
  // Zone 8 gives 28800 seconds, and 32400 with daylight saving; added to the UTC seconds they give
  // the server's local time.
  auto zone = std::chrono::seconds(int64_t(Server_TimeZone * 3600) + (isDst > 0 ? 3600 : 0));
  LocalTime server(std::chrono::seconds(timer) + zone);
  // A server 2 seconds ahead gives 2000 milliseconds, which are 20,000,000 ticks; a negative
  // result means that the device is ahead.
  compareTimeTicks = (server - WallClock::LocalNow()).count() * kTicksPerMillisecond;
  serverEnterTicks = pServerTicks;
  // Taken together with serverEnterTicks: the two must describe the same moment, or ServerNowTicks
  // would be off by the gap.
  clientTicks = RunningMilliseconds();
  SynTimer = true;
  // Later answers stop here, so the notifications are registered only after the first correction.
  if (mNotificationInited()) return;
  NotificationManager::Instance->RegisterAllNotification();
  SetmNotificationInited(true);
}

int64_t TimeSyncManager::ServerNowTicks() const {
  PATCHABLE(this);
  // With 50000 from the server at a running time of 2000, a running time of 2600 gives 50600.
  // Before the first answer both stored values are 0, and the result is the running time alone.
  return serverEnterTicks + RunningMilliseconds() - clientTicks;
}

}  // namespace game
