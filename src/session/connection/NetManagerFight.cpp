/*
 * Moves the session between the normal server and a fight server. Two message handlers save the
 * target's address and login strings in PlayerPrefsManager and GlobalData, from where a later
 * reconnect reads them, and then connect. ConnectFightServer opens the connection at once and
 * leaves the login to DelayConnectFightServer, which runs a second later and gives up if
 * mConnection has changed by then. mbFightServer tells the reconnect code which of the two servers
 * to go back to.
 */
#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/scene/Time.h"
#include "session/connection/NetManager.h"

namespace game {

namespace {

// Reads the saved record, changes address and port and writes it back, so that its other fields
// survive.
void StoreFightServer(const std::string& address, int port) {
  PlayerPrefsManager::ServerInfo server = PlayerPrefsManager::Instance->FightServer();
  server.server_ip = address;
  server.server_port = port;
  PlayerPrefsManager::Instance->SetFightServer(server);
}

}  // namespace

void NetManager::on_server_fight_Message(const VarList& args) {
  PATCHABLE(this, args);
  // Counted on from 2: Address is 3, Port 4, LoginString 5 and ServerId 6.
  enum Field { SubCommand = 2, Address, Port, LoginString, ServerId };
  LogManager::LogError("on_server_fight_Message...");
  switch (args.GetInt(SubCommand)) {
    case CROSS_HELP_S2C_TRANSFER_TO_CROSS_SERVER:
      mConnectFightServer = true;
      StoreFightServer(args.GetString(Address), args.GetInt(Port));
      GlobalData::FightLoginStr = args.GetString(LoginString);
      GlobalData::FightServerId = fmt::format("{}", args.GetInt(ServerId));
      ConnectTo(args.GetString(Address), args.GetInt(Port), true);
      LogManager::LogError("on_server_fight_Message 1...:", args.GetString(Address));
      break;
    // The way back takes the same path as the way in, with the normal server's address and login
    // string. backNormal is true, so the delayed login won't set mbFightServer again after it is
    // cleared here.
    case CROSS_HELP_S2C_TRANSFER_TO_NORMAL_SERVER: {
      PlayerPrefsManager::ServerInfo server = PlayerPrefsManager::Instance->Server();
      mConnectFightServer = false;
      ConnectFightServer(server.server_ip, server.server_port, GlobalData::LoginStr, "", true);
      mbFightServer = false;
      LogManager::LogError("on_server_fight_Message 2...:", server.server_ip);
      RaiseEvent("SwitchFightServer", mbFightServer);
      break;
    }
  }
}

void NetManager::OnServerFightReconnect(const VarList& args) {
  PATCHABLE(this, args);
  enum Field { Account = 1, LoginString, FightLoginString, Address, Port, ServerId };
  // ServerId is 6, so at least seven values are needed. This comes before the first global is
  // written: a short message changes nothing.
  if (args.GetCount() <= ServerId) return;  // cut short: it would cost the strings of the login
  GlobalData::LoginStr = args.GetString(LoginString);
  GlobalData::UserChargeAccount = args.GetString(Account);
  StoreFightServer(args.GetString(Address), args.GetInt(Port));
  GlobalData::FightLoginStr = args.GetString(FightLoginString);
  GlobalData::FightServerId = fmt::format("{}", args.GetInt(ServerId));
  mConnectFightServer = true;
  // Raises mConnection, which ends a login routine that still waits on the old connection.
  SelfBreakNet();
  RegisterCallback();
  UserLoginClear();
  ConnectTo(args.GetString(Address), args.GetInt(Port), true);
}

void NetManager::ConnectFightServer(const std::string& strServerIP, int iPort, const std::string& loginStr,
                                    const std::string& regionServerId, bool backNormal) {
  PATCHABLE(this, strServerIP, iPort, loginStr, regionServerId, backNormal);
  LogManager::LogError("ConnectFightServer:", strServerIP);
  SetBClear(false);
  StoreFightServer(strServerIP, iPort);
  GlobalData::FightLoginStr = loginStr;
  GlobalData::FightServerId = regionServerId;
  // DelayReConnect ignores a close while this is set; the login routine clears it a second later.
  mIsBreakNet = true;
  InitNetWork();
  UnregisterCallback();
  RegisterCallback();
  UserLoginClear();
  // A port of 0 is refused here, for example. With mbFightServer cleared, the next reconnect
  // attempt goes to the normal server.
  if (iPort < 1 || strServerIP.empty()) {
    LogManager::LogError("Error Fight Server  IP ", strServerIP, "  Port", iPort);
    mbFightServer = false;
    return;
  }
  if (Connect(strServerIP, iPort)) {
    LogManager::LogError("ConnectFightServer connected:", strServerIP);
    mReLogining = false;
    Start(DelayConnectFightServer(loginStr, regionServerId, strServerIP, iPort, backNormal));
  } else {
    LogManager::LogError("Connect Fight Server failure IP  ", strServerIP, "  Port", iPort);
  }
  SetBClear(true);
}

// The address is taken by value because the routine goes on after the caller has returned, when a
// reference could be dangling.
Routine NetManager::DelayConnectFightServer(Nullable<std::string> loginStr,
                                            Nullable<std::string> regionServerId, std::string strServerIP,
                                            int iPort, bool backNormal) {
  PATCHABLE_ROUTINE(this, loginStr, regionServerId, strServerIP, iPort, backNormal);
  // Started at 4, for example, the routine finds 5 after a SelfBreakNet during the wait and ends
  // without logging in.
  const int connection = mConnection;
  AwaitEntry(0);
  co_await Seconds(1);
  if (connection != mConnection) co_return;
  // A close is answered from here on: the heartbeat wouldn't notice it before there is a role.
  mIsBreakNet = false;
  SendTokenOnce();
  // IsAttemptAlive measures TimeoutBeat from here, so the login gets its full time to be answered.
  mLastCall = Time::SinceStart();
  LogManager::LogError("DelayConnectFightServer....");
  if (GameSender()->LoginFightServer(GlobalData::UserChargeAccount, loginStr, GlobalData::DeviceUID(),
                                     regionServerId)) {
    if (!backNormal) mbFightServer = true;
    RaiseEvent("SwitchFightServer", mbFightServer);
    LogManager::LogError("Enter Success Fight Server  IP  ", strServerIP, "  Port", iPort);
  } else {
    LogManager::LogError("Enter Fight Server failure IP  ", strServerIP, "  Port", iPort);
  }
  RaiseEvent("SwitchFightServer", mbFightServer);
}

}  // namespace game
