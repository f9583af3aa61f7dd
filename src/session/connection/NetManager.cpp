/*
 * Starts, ends and ticks the session. InitNetWork takes the socket, the receiver and the sender
 * from the client library and has the callbacks hung on them; OnUpdate then lets the library work
 * through what has arrived, and runs the heartbeat. The heartbeat has two halves that share
 * m_BeatDuration: one sends the beat, the other compares the clock with m_BeatReplyTime and gives
 * up a server that has been silent too long.
 */
#include "session/connection/NetManager.h"

#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "engine/scene/Time.h"
#include "net/messages/CustomHeader.h"
#include "net/socket/GameSock.h"
#include "session/commands/GameCommand.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/LoadingManager.h"
#include "world/loading/SceneDefine.h"

namespace game {

void NetManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

Ref<IGameClient> NetManager::GameClient() const {
  PATCHABLE(this);
  return mGameClient;
}

void NetManager::SetGameClient(const Own<IGameClient>& value) {
  PATCHABLE(this, value);
  mGameClient = value;
}

Ref<IGameSock> NetManager::GameSock() const {
  PATCHABLE(this);
  return mGameSock;
}

void NetManager::SetGameSock(const Own<IGameSock>& value) {
  PATCHABLE(this, value);
  mGameSock = value;
}

bool NetManager::IsConnected() const {
  const Ref<IGameSock> socket = GameSock();
  return socket && socket->Connected();
}

Ref<IGameReceiver> NetManager::GameRecv() const {
  PATCHABLE(this);
  return mGameRecv;
}

void NetManager::SetGameRecv(const Own<IGameReceiver>& value) {
  PATCHABLE(this, value);
  mGameRecv = value;
}

Ref<game::GameSender> NetManager::GameSender() const {
  PATCHABLE(this);
  return mGameSender;
}

void NetManager::SetGameSender(const Own<game::GameSender>& value) {
  PATCHABLE(this, value);
  mGameSender = value;
}

bool NetManager::BClear() const {
  PATCHABLE(this);
  return bClear;
}

void NetManager::SetBClear(bool value) {
  PATCHABLE(this, value);
  bClear = value;
}

bool NetManager::ReconnectFaild() const {
  PATCHABLE(this);
  return bReconnectFaild;
}

void NetManager::SetReconnectFaild(bool value) {
  PATCHABLE(this, value);
  bReconnectFaild = value;
}

int NetManager::BeatDuration() const {
  PATCHABLE(this);
  return m_BeatDuration;
}

void NetManager::SetBeatDuration(int value) {
  PATCHABLE(this, value);
  m_BeatDuration = value;
}

void NetManager::InitNetWork() {
  PATCHABLE(this);
  // Raised before anything else, so that a routine still waiting out its delay for the former
  // connection finds another number than it noted and ends.
  ++mConnection;
  if (mbNetInit) {
    mClientNet->ShutDown(true);
    mClientNet->UnInit();
  }
  try {
    mbNetInit = mClientNet->Init(GlobalData::DeviceUID());
    // The socket has to be set first, because the receiver and the sender are read from it.
    SetGameSock(Own<IGameSock>(mClientNet->GetGameSock()));
    SetGameClient(Own(mClientNet->GetGameClient()));
    SetGameRecv(Own(GameSock()->GetGameReceiver().Get()));
    SetGameSender(Own(GameSock()->GetGameSender().Get()));
    GameCommand::SetSender(GameSender().Get());
  } catch (const std::exception& error) {
    // A failed start is logged and goes no further; the activities are still fetched, as they come
    // from the web and not from the game server.
    LogManager::LogError("InitNetWork : ", error.what());
  }
  LoadOtherWebConfig(ActivityAddress(), {this, &NetManager::LoadActivityComplete});
  RegisterCallback();
}

void NetManager::UnInitNetWork() {
  PATCHABLE(this);
  if (!mbNetInit) return;
  ++mConnection;
  try {
    // GameCommand has to let go of the sender before the client behind it is shut down.
    GameCommand::SetSender(nullptr);
    mClientNet->ShutDown(true);
    mClientNet->UnInit();
    mClientNet = nullptr;
    mbNetInit = false;
  } catch (const std::exception& error) {
    LogManager::LogError("UnInitNetWork : ", error.what());
  }
}

void NetManager::UserLoginClear() {
  PATCHABLE(this);
  mbConnected = false;
  mbRecvMsgVersion = false;
}

void NetManager::SetValidateString(const std::string& strValidateString) {
  PATCHABLE(this, strValidateString);
}

void NetManager::OnUpdate() {
  PATCHABLE(this);
  if (!mbNetInit || !mClientNet) return;
  // With an interval of 2, ticks 2, 4 and 6 look at the socket and 1, 3 and 5 don't. A frame that
  // lasted as long as two usual ones looks in any case, so a low frame rate doesn't delay the
  // messages further.
  const bool isSlowFrame = Time::UsualFramesPassed() >= mfIntervalTime;
  if (++iTick % mfIntervalTime == 0 || isSlowFrame) mClientNet->Excutue();
  if (!mbNetInit) return;  // a message may have ended it

  const GameSceneManager& scenes = *GameSceneManager::Instance;
  // With or without the role: the server may fall silent before it has sent it.
  bool isInScene = scenes.SceneId != 0 && scenes.SceneReady();
  // Nobody has a scene yet who waits for a place, or is sent to a fight server, when he logs in.
  bool isLetInAtLogin = m_BeatDuration == kBeatUntilLetIn && scenes.SceneId == 0;
  // The beat is sent in a scene alone, while the server's silence is also watched during the
  // login.
  if (isInScene) CheckSendHeartBeat();
  if (isInScene || isLetInAtLogin) SendGameHeartBeat();
  if (mKickOut && !LoadingManager::Instance->IsLoading()) {
    // Cleared before the break and the event, so that one kick is carried out once and not again
    // on the next tick.
    mKickOut = false;
    SelfBreakNet();
    RaiseEvent("Server_Kick_Out");
  }
}

void NetManager::AwaitEntry(int patience) {
  PATCHABLE(this, patience);
  SetBeatDuration(kBeatUntilLetIn);
  // The reply time is set into the future. At 100 seconds with a patience of 20 it becomes 120,
  // and as the duration is now 1, SendGameHeartBeat gives up after 121 seconds plus TimeoutBeat.
  m_BeatReplyTime = Time::SinceStart() + patience;
}

void NetManager::CheckSendHeartBeat() {
  PATCHABLE(this);
  if (m_BeatDuration < 0) return;
  mSendTime += float(Time::UnscaledDelta());
  // A duration of 0 lets a beat go out at once; SendGameHeartBeat, next in the same tick, then
  // puts GlobalData::HeartBeat in its place.
  if (mSendTime < float(m_BeatDuration)) return;
  mSendTime = 0;
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_HEART_BEAT, {});
}

// Notices a server that no longer answers the heartbeat.
void NetManager::SendGameHeartBeat() {
  PATCHABLE(this);
  if (m_BeatDuration < 0) return;
  double now = Time::SinceStart();
  if (m_BeatDuration == 0) {
    m_BeatStartTime = m_BeatReplyTime = now;
    m_BeatDuration = GlobalData::HeartBeat;
  }
  if (now - m_BeatReplyTime <= m_BeatDuration + GlobalData::TimeoutBeat) return;
  // Set before acting, or the next tick would find the same silence and start all over again.
  m_BeatReplyTime = now;
  bool isInGuide = GameSceneManager::Instance->SceneRes == SceneDefine::Scene_NewPlayer;
  // In Scene_NewPlayer, or without the string of an earlier login, the session can't bring the
  // player back by itself, so it breaks the connection and leaves the rest to the listeners of the
  // event.
  if (!isInGuide && CanLogInAgain()) return ReConnect();
  SelfBreakNet();
  LogManager::LogError("Server_Reconnect_Failed");
  RaiseEvent("Server_Reconnect_Failed");
}

// An answer can move the reply time forward but not back: if it stands at 120, an answer at 105
// leaves it there, and the patience granted is kept.
void NetManager::on_heart_beat(const VarList& args) {
  PATCHABLE(this, args);
  m_BeatReplyTime = std::max(m_BeatReplyTime, Time::SinceStart());  // it may lie ahead, see AwaitEntry
}

void NetManager::ForgetVainCycles() {
  mVainCycles = 0;
}

void NetManager::ForgetSilence() {
  // Two waits start afresh: this one for the text server's address, which CheckConnectToMember
  // limits, and the next for the heartbeat's answer.
  mTextServerAsked = Time::SinceStart();
  m_BeatReplyTime = std::max(m_BeatReplyTime, Time::SinceStart());
  auto* socket = dynamic_cast<game::GameSock*>(mGameSock.Get());
  if (socket && socket->Connected()) socket->SetConnected(true);
}

}  // namespace game
