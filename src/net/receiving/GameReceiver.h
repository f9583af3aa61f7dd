#pragma once

#include "net/messages/MenuData.h"
#include "net/messages/RecordTarget.h"
#include "net/messages/RoleData.h"
#include "net/receiving/CallBacks.h"
#include "net/receiving/ICustomHandler.h"
#include "net/receiving/IGameMsgHander.h"
#include "net/receiving/SocketRevMsgHandle.h"
#include "net/values/VarList.h"
#include "session/mirror/GameObj.h"
#include "session/mirror/PropData.h"
#include "session/mirror/RecData.h"

namespace game {

class GameClient;
class GameSceneObj;
class GameView;
class GameViewObj;
class StreamByteReader;

// The receive side of the game connection. It keeps what the server sends once and the client looks up later
// (the property and record tables, the account's roles, the menu), holds the callbacks through which all else
// learns of the server's messages, and applies property and record updates to the mirror. For the main
// thread.
class GameReceiver : public Object {
 public:
  GameReceiver();

  void SetGameClient(GameClient* client);
  void ProcessMsg(std::span<const uint8_t> message);  // a whole message, its id in front
  void ProcessMsg(std::span<const uint8_t> message, int32_t size);
  void SetSimpleProtocal(bool bSimple);

  // These take messages in place of the callbacks.
  void SetGameMsgHander(const Own<IGameMsgHander>& handler);
  IGameMsgHander* GetGameMsgHandler() const;
  void SetCustomHandler(const Own<ICustomHandler>& handler);
  ICustomHandler* GetCustomHandler() const;

  // One callback for each event; a later registration replaces the earlier.
  bool RegisterCallBack(SocketEvent event, const CallBack& callback);
  bool RemoveCallBack(SocketEvent event);
  bool Excute_CallBack(SocketEvent event, VarList& args) const;  // false when none is there, or it fails

  // Heartbeat, as the server asks for it: type 0 none, 1 when the server is quiet, 2 always; in seconds.
  uint32_t GetBeatType() const;
  void SetBeatType(uint32_t type);
  uint32_t GetBeatInterval() const;
  void SetBeatInterval(uint32_t seconds);
  uint32_t GetCheckInterval() const;
  void SetCheckInterval(uint32_t seconds);
  int32_t GetMaxCustomArguments() const;  // kept for scripts; nothing limits messages by it
  void SetMaxCustomArguments(int32_t count);

  bool ClearAll();  // the mirror's views, the tables, the roles and the menu
  bool DumpMsgStat(const std::string& file_name) const;

  // Tables (GameReceiverTables.cpp), by the index that messages use. An index that is taken keeps its entry.
  void ClearPropertyTable();
  void ClearRecordTable();
  void AddPropData(int32_t index, const PropData& property);
  void AddRecData(int32_t index, const RecData& record);
  const PropData& GetPropDataByIndex(int32_t index) const;  // an empty one when there is none
  const RecData* GetRecDataByIndex(int32_t index) const;
  std::string GerPropertyName(int32_t index) const;
  std::string GetRecordName(int32_t index) const;
  // The digests of the table messages, for the server's login.
  void SetPropertyTableMd5(std::span<const uint8_t> message);
  void SetRecordTableMd5(std::span<const uint8_t> message);
  std::string GetPropertyTableMd5() const;
  std::string GetRecordTableMd5() const;

  // The account's roles by position (GameReceiverRoles.cpp). Past the last one everything is empty.
  void ClearRoles();
  void AddRoleData(int32_t position, const RoleData& role);
  int32_t GetRoleCount() const;
  int32_t GetRoleInfoCount() const;
  int32_t GetRoleIndex(int32_t position) const;
  int32_t GetRoleSysFlags(int32_t position) const;
  std::string GetRoleName(int32_t position) const;
  std::string GetRolePara(int32_t position) const;
  int32_t GetRoleDeleted(int32_t position) const;
  double GetRoleDeleteTime(int32_t position) const;
  const std::string& GetServerInfo(int32_t position) const;
  void GetRoleInfo(const VarList& args, VarList& result) const;  // the parameters of the role at args[0]

  // The menu that the server shows (GameReceiverRoles.cpp)
  void ClearMunus();
  bool AddMenuData(int32_t position, const MenuData& menu);
  int32_t GetMenuCount() const;
  int32_t GetMenuType(int32_t position) const;
  int32_t GetMenuMark(int32_t position) const;
  std::string GetMenuContent(int32_t position) const;

  // Updates of the mirror (GameReceiverUpdates.cpp), read from a message. They are false when it ends too
  // early or has what the tables don't know; what came before that stays applied. An error is logged.
  bool RecvProperty(GameObj* obj, StreamByteReader* ar, int32_t count, bool change);
  bool RecvViewProperty(const std::string& view_ident, GameViewObj* obj, StreamByteReader* ar, int32_t count,
                        bool change);
  bool AddRecord(GameObj* obj, int32_t index);
  bool RecvRecordRow(GameRecord* record, int32_t index, StreamByteReader* ar, int32_t row, int32_t count);
  HIDDEN bool RecvRecordGrid(GameRecord* record, const RecordTarget& target, StreamByteReader* ar,
                             int32_t count);
  bool RecvRecordGrid(GameRecord* record, uint8_t holder, uint32_t ident, uint32_t serial, int16_t index,
                      StreamByteReader* ar, int32_t count);
  GameView* GetView(const std::string& ident) const;
  GameViewObj* GetViewObj(const std::string& view_ident, const std::string& item_ident) const;
  GameSceneObj* GetSceneObj(const ObjID& ident) const;

  const Own<SocketRevMsgHandle> m_RecvHandle = Make<SocketRevMsgHandle>();

 private:
  OPEN_TO_SCRIPTS;

  const RoleData* Role(int32_t position, const char* operation) const;
  const MenuData& Menu(int32_t position) const;
  void RaiseCellChange(const RecordTarget& target, const std::string& record, int32_t row, int32_t column);
  // Stores each property and then, if it is a change, calls `tell` with its name.
  bool ReadProperties(GameObj* obj, StreamByteReader* ar, int32_t count, bool change, auto tell);

  std::unordered_map<int32_t, RoleData> mRoles;
  std::unordered_map<int32_t, PropData> mPropertyTable;
  std::unordered_map<int32_t, RecData> mRecordTable;
  std::unordered_map<int32_t, MenuData> mMenus;
  CallBacks m_CallBacks;
  Ref<GameClient> m_client;
  uint32_t mnBeatType = 0;
  uint32_t m_nBeatInterval = 10;
  uint32_t m_nCheckInterval = 15;
  std::string m_strPropertyTableMd5;
  std::string m_strRecordTableMd5;
  int32_t m_nMaxCustomArguments = 64;
};

using IGameReceiver = GameReceiver;

}  // namespace game
