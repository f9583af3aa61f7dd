/*
 * Subscribes the session and the systems around it to the server's events, and withdraws
 * subscriptions again. Events of the connection itself are taken from the socket, the server's
 * messages from the receiver, and custom messages from the hub in CustomSystem, which is itself
 * wired to the receiver. RegisterCallback runs at the start of the network and again in
 * ConnectGameServer, so it has to bear being repeated.
 */
#include "app/log/LogManager.h"
#include "app/scripting/LuaManager.h"
#include "features/social/DataProviderManager.h"
#include "net/messages/CallbackDefine.h"
#include "session/clock/TimeSyncManager.h"
#include "session/commands/CustomMessageTransfer.h"
#include "session/commands/ServerCustomMsgManager.h"
#include "session/connection/NetManager.h"
#include "session/gm/GMManager.h"
#include "session/hubs/CustomSystem.h"
#include "session/hubs/MutualSystem.h"
#include "session/hubs/RecordSystem.h"
#include "session/hubs/TableSystem.h"
#include "session/hubs/ViewSystem.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/GameSceneManager.h"
#include "world/weather/WeatherManager.h"

namespace game {

namespace {

using Handler = void (NetManager::*)(const VarList&);
using SocketHandlers = std::initializer_list<std::pair<SocketEvent, Handler>>;

// The session's own handlers: of the socket, of the login, and of what comes last.
const SocketHandlers kSocketHandlers{{SocketEvent::E_ON_CONNECTED, &NetManager::on_connected},
                                     {SocketEvent::E_ON_CONNECT_FAIL, &NetManager::on_connect_fail},
                                     {SocketEvent::E_ON_CONNECT_BLOCK, &NetManager::on_connect_block},
                                     {SocketEvent::E_ON_CLOSE, &NetManager::on_close}};
// These are messages that the server sends over a standing connection, so they are registered with
// the receiver and not with the socket.
const SocketHandlers kLoginHandlers{
    {SocketEvent::E_ON_QUEUE, &NetManager::on_queue},
    {SocketEvent::E_ON_SET_LOGIN_STRING, &NetManager::on_set_login_string},
    {SocketEvent::E_ON_ERROR_CODE, &NetManager::on_error_code},
    {SocketEvent::E_ON_LOGIN_SUCCEED, &NetManager::on_login_succeed},
    {SocketEvent::E_ON_SET_ENCODE, &NetManager::on_set_encode},
    {SocketEvent::E_ON_SERVER_MSG_VERSION, &NetManager::on_server_msg_version},
    {SocketEvent::E_ON_SERVER_FIGHT_RECONNECT, &NetManager::OnServerFightReconnect}};
const SocketHandlers kLastHandlers{{SocketEvent::E_ON_MSG_TRACERT, &NetManager::on_msg_tracert},
                                   {SocketEvent::E_ON_TERMINATE, &NetManager::on_terminate}};

// A faulty script doesn't cost the session its own subscriptions.
void TellScripts(void (LuaManager::*operation)()) {
  if (!LuaManager::Instance) return;
  try {
    (LuaManager::Instance.Get()->*operation)();
  } catch (const std::exception& error) {
    // What derives from std::exception ends here; anything else thrown would still leave
    // RegisterCallback before its last subscriptions.
    LogManager::LogError(error.what());
  }
}

}  // namespace

// The order counts: the custom message hub forgets its handlers when it is wired, so what listens to custom
// messages comes after it.
void NetManager::RegisterCallback() {
  PATCHABLE(this);
  // InitNetWork calls this even when its start has failed, and then there may be no socket to
  // subscribe to.
  if (!GameSock()) return;
  // Used without a check: whoever sets the socket must set its receiver too before calling this.
  GameReceiver& receiver = *GameRecv();
  for (auto [event, handler] : kSocketHandlers) GameSock()->RegisterCallBack(event, CallBack(this, handler));
  for (auto [event, handler] : kLoginHandlers) receiver.RegisterCallBack(event, CallBack(this, handler));
  UnitObjectManager::Instance->RegisterCallback(&receiver);
  GameSceneManager::Instance->RegisterCallback(&receiver);
  // BClear is true unless someone has set it otherwise, so the hubs drop what an earlier
  // registration left in them, and a repeated one doesn't add to it.
  MutualSystem::RegistCallback(receiver, BClear());
  CustomSystem::RegistCallback(receiver, BClear());
  RecordSystem::RegistCallback(receiver, BClear());
  ViewSystem::RegistCallback(receiver, BClear());
  TableSystem::RegistCallback(BClear());
  ServerCustomMsgManager::Instance->Init();
  WeatherManager::Instance->Init();
  TimeSyncManager::Instance->Init();
  CustomMessageTransfer::Instance->AddCustomMessage();
  // Withdrawn before they are registered, so that a second run doesn't leave the scripts
  // subscribed twice.
  TellScripts(&LuaManager::UnRegistLuaCustomMsg);
  TellScripts(&LuaManager::RegistLuaCustomMsg);
  for (auto [event, handler] : kLastHandlers) receiver.RegisterCallBack(event, CallBack(this, handler));
  // Without this subscription on_heart_beat would never hear an answer, and SendGameHeartBeat
  // would take a living server for a silent one.
  CustomSystem::RegistCustomCallback(CallbackDefine::SERVER_CUSTOMMSG_HEART_BEAT,
                                     CallBack(this, &NetManager::on_heart_beat));
  // Brings the requests to move to a fight server or back, see E_CROSS_HELP_S2C_MSG.
  CustomSystem::RegistCustomCallback(CallbackDefine::SERVER_CUSTOMMSG_CROSS_HELP,
                                     CallBack(this, &NetManager::on_server_fight_Message));
  CustomSystem::RegistCustomCallback(CallbackDefine::SERVER_CUSTOMMSG_PLAYER_ONREADY,
                                     CallBack(this, &NetManager::on_server_ready));
  GMManager::Instance->RegisterEvent();
}

void NetManager::UnregisterCallback() {
  PATCHABLE(this);
  if (!GameSock()) return;
  GameReceiver& receiver = *GameRecv();
  // Removal goes by the event alone. The handler in the table is not needed here, but sharing the
  // table keeps both directions in step: an entry added to it is registered and removed without
  // further changes.
  for (auto [event, handler] : kSocketHandlers) GameSock()->RemoveCallBack(event);
  for (auto [event, handler] : kLoginHandlers) receiver.RemoveCallBack(event);
  UnitObjectManager::Instance->UnregisterCallback(&receiver);
  GameSceneManager::Instance->UnregisterCallback(&receiver);
  MutualSystem::UnregistCallback(receiver);
  CustomSystem::UnregistCallback(receiver);
  RecordSystem::UnregistCallback(receiver);
  ViewSystem::UnregistCallback(receiver);
  TableSystem::UnregistCallback();
  ServerCustomMsgManager::Instance->Uninit();
  CustomMessageTransfer::Instance->RemoveCustomMessage();
  TellScripts(&LuaManager::UnRegistLuaCustomMsg);
  // More than subscriptions goes here: the DataProviderManager is reset as well, which matters to
  // whoever calls this with a game still running.
  DataProviderManager::Instance().Reset();
  for (auto [event, handler] : kLastHandlers) receiver.RemoveCallBack(event);
  // The hub is given the handler along with the number, so each pair has to match the one used in
  // RegisterCallback.
  CustomSystem::UnRegistCustomCallback(CallbackDefine::SERVER_CUSTOMMSG_HEART_BEAT,
                                       CallBack(this, &NetManager::on_heart_beat));
  CustomSystem::UnRegistCustomCallback(CallbackDefine::SERVER_CUSTOMMSG_CROSS_HELP,
                                       CallBack(this, &NetManager::on_server_fight_Message));
}

}  // namespace game
