/*
 * Sets up and tears down the client's network, handles its messages from OnUpdate and watches the
 * heartbeat. mbNetInit governs the rest: while it is false the accessors give null and OnUpdate
 * does nothing. CheckSendHeartBeat sends the beats, on_heart_beat notes when an answer came, and
 * SendGameHeartBeat measures the silence since then; both senders go by m_BeatDuration.
 */
#include "session/NetManager.h"

#include "app/ClientEventManager.h"
#include "app/GlobalData.h"
#include "app/LogManager.h"
#include "engine/scene/Time.h"
#include "net/CustomHeader.h"
#include "session/GameCommand.h"
#include "units/RoleObject.h"
#include "units/UnitObjectManager.h"
#include "world/GameSceneManager.h"
#include "world/LoadingManager.h"

namespace game {

void NetManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

IGameClient* NetManager::GameClient() const {
  // The flag is tested first because UnInitNetWork leaves mClientNet null.
  return mbNetInit ? mClientNet->GetGameClient() : nullptr;
}

IGameSock* NetManager::GameSock() const {
  return mbNetInit ? mClientNet->GetGameSock() : nullptr;
}

IGameReceiver* NetManager::GameRecv() const {
  return GameSock() ? GameSock()->GetGameReceiver() : nullptr;
}

GameSender* NetManager::GameSender() const {
  return GameSock() ? GameSock()->GetGameSender() : nullptr;
}

bool NetManager::BClear() const {
  return mbClear;
}

void NetManager::SetBClear(bool value) {
  mbClear = value;
}

bool NetManager::ReconnectFaild() const {
  return mReconnectFaild;
}

void NetManager::SetReconnectFaild(bool value) {
  mReconnectFaild = value;
}

int NetManager::BeatDuration() const {
  return m_BeatDuration;
}

void NetManager::SetBeatDuration(int value) {
  m_BeatDuration = value;
}

void NetManager::InitNetWork() {
  if (mbNetInit) {
    mClientNet->ShutDown(true);
    mClientNet->UnInit();
  }
  try {
    mbNetInit = mClientNet->Init(GlobalData::DeviceUID());
    // GameSender() depends on mbNetInit, so it can be asked only after Init's result is stored; if
    // Init returned false, the sender becomes null.
    GameCommand::SetSender(GameSender());
  } catch (const std::exception& error) {
    LogManager::LogError("InitNetWork : ", error.what());
  }
  UpdateActivityConfig();
  RegisterCallback();
}

void NetManager::UnInitNetWork() {
  if (!mbNetInit) return;
  try {
    // Cleared before the network goes down, so that GameCommand doesn't keep a sender of a
    // connection that has ended.
    GameCommand::SetSender(nullptr);
    mClientNet->ShutDown(true);
    mClientNet->UnInit();
    mClientNet = nullptr;
  } catch (const std::exception& error) {
    LogManager::LogError("UnInitNetWork : ", error.what());
  }
  // Outside the try block, so the flag falls even when the shutdown throws.
  mbNetInit = false;
}

void NetManager::UserLoginClear() {
  mbConnected = false;
  mbRecvMsgVersion = false;
}

void NetManager::SetValidateString(const std::string&) {}

void NetManager::OnUpdate() {
  if (!mbNetInit) return;
  // The counter rises with each call that gets this far, and messages are handled on every second
  // one.
  if (++iTick % 2 == 0 && GameSock() && GameSock()->Connected()) mClientNet->Excutue();
  if (!mbNetInit) return;  // a message may have ended it

  if (UnitObjectManager::Instance->mRoleObject && GameSceneManager::Instance->SceneReady()) {
    CheckSendHeartBeat();
    SendGameHeartBeat();
  }
  // A kick that arrives during loading waits until loading ends. The flag is reset first, so the
  // event goes out once for each kick.
  if (mKickOut && !LoadingManager::Instance->IsLoading()) {
    mKickOut = false;
    SelfBreakNet();
    ClientEventManager::Instance->DispatchEvent("Server_Kick_Out");
  }
}

void NetManager::CheckSendHeartBeat() {
  constexpr float kFrame = 0.0333f;  // each call counts as a frame of 1/30 second
  if (m_BeatDuration < 0) return;
  mSendTime += kFrame;
  // With a duration of 5, 150 calls add up to 4.995 and the 151st sends the beat.
  if (mSendTime < float(m_BeatDuration)) return;
  mSendTime = 0;
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_HEART_BEAT, {});
}

// Notices a server that no longer answers the heartbeat.
void NetManager::SendGameHeartBeat() {
  const std::string guideScene = "10610000";
  if (m_BeatDuration < 0) return;
  double now = Time::SinceStart();
  // Zero starts the measurement: silence counts from now, and the configured interval takes the
  // zero's place.
  if (m_BeatDuration == 0) {
    m_BeatReplyTime = now;
    m_BeatDuration = GlobalData::HeartBeat;
  }
  // With an interval of 5 and a timeout of 10, more than 15 seconds without an answer count as a
  // lost connection.
  if (now - m_BeatReplyTime <= m_BeatDuration + GlobalData::TimeoutBeat) return;
  // Restarts the wait, or the next update would find the same silence and act again.
  m_BeatReplyTime = now;
  // Elsewhere the client reconnects; in the scene named by guideScene it breaks the connection and
  // reports the failure instead.
  if (GameSceneManager::Instance->SceneRes != guideScene) return ReConnect();
  SelfBreakNet();
  LogManager::LogError("Server_Reconnect_Failed");
  ClientEventManager::Instance->DispatchEvent("Server_Reconnect_Failed");
}

void NetManager::on_heart_beat(const VarList&) {
  m_BeatReplyTime = Time::SinceStart();
}

}  // namespace game
