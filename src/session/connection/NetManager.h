#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "net/ClientNet.h"
#include "net/socket/TextSock.h"
#include "session/connection/LoginSucceedType.h"
#include "update/web/LoadWebConfigComplete.h"

namespace game {

class VarList;

// What the server's message about fight servers asks for.
enum E_CROSS_HELP_S2C_MSG : int {
  CROSS_HELP_S2C_NONE = -1,
  CROSS_HELP_S2C_TRANSFER_TO_CROSS_SERVER = 0,
  CROSS_HELP_S2C_TRANSFER_TO_NORMAL_SERVER = 1,
  CROSS_HELP_S2C_MAX = 2,
};

// The session with the game server: it finds the server through the text server, connects, logs in again by
// itself with the string of the last login, keeps the connection alive, reconnects, and switches to a fight
// server and back. The first login of a run is the scripts' to send, after "Connect_Succeed_Msg".
//
// Who notices that a server says nothing more: CheckConnectToMember for a text server; a cycle's timer while
// it reconnects; nobody in a queue, which the player can leave; and SendGameHeartBeat all the rest of the way
// into the game (see AwaitEntry), to a fight server, and in the game. GameSock does too, all the time, when
// the server has asked for it.
class NetManager : public Component {
 public:
  static inline Ref<NetManager> Instance;

  // The parts of the network library; absent before InitNetWork, which makes them anew.
  READABLE Ref<IGameClient> GameClient() const;
  void SetGameClient(const Own<IGameClient>& value);
  READABLE Ref<IGameSock> GameSock() const;
  void SetGameSock(const Own<IGameSock>& value);
  HIDDEN bool IsConnected() const;  // to a game's server
  READABLE Ref<IGameReceiver> GameRecv() const;
  void SetGameRecv(const Own<IGameReceiver>& value);
  READABLE Ref<game::GameSender> GameSender() const;
  void SetGameSender(const Own<game::GameSender>& value);

  bool mbConnected = false;
  bool mbRecvMsgVersion = false;
  int mReconnectCount = 0;   // the attempts of the running cycle
  bool mIsBreakNet = false;  // the session has broken the connection itself
  bool mFirstReady = false;  // a role was chosen, and the server isn't ready yet
  bool mbFightServer = false;
  static inline std::string mstrRoleName;
  static inline int loginType = LoginSucceedType::loginNormal;
  bool mIsTempCreate = false;  // a guide role was just asked for
  Own<ClientNet> mClientNet = Make<ClientNet>();

  // Whether the callback hubs forget what they hold when they are registered.
  READABLE bool BClear() const;
  void SetBClear(bool value);
  READABLE bool ReconnectFaild() const;
  void SetReconnectFaild(bool value);
  // The heartbeat: -1 off, 0 measured anew, above 0 its seconds; 1 while the server lets the player in.
  HIDDEN static constexpr int kBeatUntilLetIn = 1;
  HIDDEN static constexpr int kPatience = 20;  // a slow server would be as slow again after a new login
  READABLE int BeatDuration() const;
  void SetBeatDuration(int value);

  // Start, end and tick (NetManager.cpp)
  void InitNetWork();
  void UnInitNetWork();
  void UserLoginClear();
  void SetValidateString(const std::string& strValidateString);
  void OnUpdate();
  void on_heart_beat(const VarList& args);
  // After a pause of the client, during which it could hear nothing: the server's silence counts from now on.
  HIDDEN void ForgetSilence();
  // The server has shown the role, so the player is back in the game.
  HIDDEN void ForgetVainCycles();
  // The server is letting the player in, for which it has so many seconds more than for a heartbeat's answer;
  // then it is left. The next login, the entry, or another BeatDuration ends that.
  void AwaitEntry(int patience = kPatience);

  // The subscriptions to the server's events (NetManagerCallbacks.cpp)
  void RegisterCallback();
  void UnregisterCallback();

  // Finding and connecting the server (NetManagerConnect.cpp)
  bool ConnectTo(const std::string& strServerIP, int iPort, bool fightServer);  // a text server
  void ReConnectTextServer();
  bool ConnecToMember(const std::string& strServerIP, int iPort, const std::string& strUserName,
                      const std::string& strPassword, int iReconnect);  // a game server
  void ConnectGameServer();
  void on_connected(const VarList& args);
  void on_set_encode(const VarList& args);
  void on_set_login_string(const VarList& args);
  void on_queue(const VarList& args);
  void on_server_msg_version(const VarList& args);
  void on_msg_tracert(const VarList& args);
  void on_terminate(const VarList& args);

  // Reconnecting, errors and the ways back (NetManagerReconnect.cpp)
  void SelfBreakNet();
  void ReConnect();
  void ReLogin();
  void on_connect_fail(const VarList& args);
  void on_connect_block(const VarList& args);
  void on_close(const VarList& args);
  void on_error_code(const VarList& args);
  void KickOutRole();
  void Back2LoginPanel();
  // Ends the game and the connection and shows the login scene.
  HIDDEN void LeaveForLogin(bool tellServer);
  void Back2ChooseRolePanel();
  void change_2_create_role();

  // Battles across worlds (NetManagerFight.cpp)
  void ConnectFightServer(const std::string& strServerIP, int iPort, const std::string& loginStr,
                          const std::string& regionServerId, bool backNormal);
  void on_server_fight_Message(const VarList& args);
  void OnServerFightReconnect(const VarList& args);

  // What follows a login (NetManagerLogin.cpp)
  void on_login_succeed(const VarList& args);
  void CreateGuideRole(int index);
  bool CheckIsTemp(int index, RoleTempType type) const;
  void on_server_ready(const VarList& args);

  // The announced activities (NetManagerActivity.cpp)
  void UpdateActivityConfig();
  void LoadOtherWebConfig(const std::string& path, const LoadWebConfigComplete& cb);
  void LoadActivityComplete(const std::string& json);

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  void OnTextSockConnected(TextSock& textSock);
  void OnTextSockConnectFailed(TextSock& textSock);
  void OnTextSockRecieveData(TextSock& textSock, const VarList& args);
  void CheckSendHeartBeat();
  void SendGameHeartBeat();
  void CheckConnectToMember();
  void TakeMember(const std::string& address, int port);
  static bool CanLogInAgain();
  bool Connect(const std::string& address, int port);
  // The routines do nothing once their connection is no longer the session's.
  Routine DelayReconnect();
  Routine DelayOnConnected();
  void SendTokenOnce();

  void OnReconnectTimer();
  void OnReconnectLoginTimer();
  bool IsAttemptAlive() const;
  void EndReconnect();  // both cycles, and the wait for a text server
  void EndReLogin();
  void GiveUpReconnect();
  Routine DelayReConnect();
  bool ShowReconnecting(const std::string& timer);

  Routine DelayConnectFightServer(Nullable<std::string> loginStr, Nullable<std::string> regionServerId,
                                  std::string strServerIP, int iPort, bool backNormal);

  HIDDEN bool GoWhereLoginLeads();
  bool GuideTempRoleHandle();
  bool VantorTempRoleHandle();
  void ShowLoginScene(bool roleLogin);
  void GetGuildData(const IGameObj& roleObj);

  std::string ActivityAddress() const;
  Routine WebOtherStreamLoader(Nullable<std::string> path, LoadWebConfigComplete cb);

  static constexpr int mfIntervalTime = 2;  // ticks from one look at the socket to the next

  Own<IGameClient> mGameClient;
  Own<IGameSock> mGameSock;
  Own<IGameReceiver> mGameRecv;
  Own<game::GameSender> mGameSender;
  bool mbNetInit = false;
  int mConnection = 0;               // counts the connections begun and broken
  bool mConnectFightServer = false;  // the server being connected is a fight server
  double mLastCall = 0;              // when a server was last asked, connected or sent a login
  int mVainCycles = 0;               // since the last login, or since the role was shown
  bool mReLogining = false;
  bool mKickOut = false;       // waits until no level is loading
  bool mAccountBlock = false;  // a closed connection stays closed
  bool bReconnectFaild = false;
  bool bClear = true;
  std::string mNormalServerIp;  // like the port, only for scripts to read
  int mNormalServerPort = 0;
  int m_BeatDuration = 0;
  double m_BeatStartTime = 0;  // when the heartbeat last began anew
  double m_BeatReplyTime = 0;
  float mSendTime = 0;
  int iTick = 0;

  // What the text server has answered, which a timer looks at.
  enum TextServerAnswer : int { NoAddress = -2, Failed, Waiting, Named, OldClient };
  int miRecieveMemberType = Waiting;
  double mTextServerAsked = 0;  // when
  std::string mTextIp;
  int mTextPort = 0;
  HIDDEN Own<TextSock> mTextSock;
};

}  // namespace game
