#pragma once

#include <tsl/ordered_map.h>

#include <optional>

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"
#include "engine/core/Value.h"

namespace script {
class Table;
}

namespace game {

class VarList;

// Something that moves, as the maps mark it.
class MsgSyncPos : public Object {
 public:
  enum Kind : int {
    kTeamMember = 1,
    kMember = 2,
    kDrink = 3,
    kTower = 4,  // named by its configuration
    kBoss = 5,   // these two have a ring
    kEscort = 6,
    kLord = 7,
    kFirstBase = 8,
    kSecondBase = 9,
    kEnemy = 10,
    kBellPlayer = 11,
    kNearbyUnit = 12,  // of a team competition
    kWorldObject = 13,
    kMainQuestNpc = 14,
    kQuestNpc = 15,
    kByGuid = 17,  // only in a cancel by kind
  };

  int64_t guid = 0;
  Nullable<std::string> name;
  float posx = 0, posy = 0, posz = 0;
  float scope = 0;     // the ring's radius
  int objectType = 0;  // of a nearby unit or a world object
  int type = 0;
};

// The positions that a cancel by kind has taken away.
class SyncPosData : public Object {
 public:
  Nullable<std::vector<int64_t>> data = std::vector<int64_t>();
  int type = 0;
  int id = 0;
};

// For scripts.
class SetAutoTypeData : public Object {
 public:
  int type = 0;
  bool show = false;
};

// Keeps the positions that the maps mark, and announces each change as a client
// event. They come from the server, from the units nearby, from the quests and
// from scripts.
class MapDataProvider : public Object {
 public:
  using Positions = std::vector<Own<MsgSyncPos>>;

  static inline tsl::ordered_map<int64_t, Own<MsgSyncPos>> SyncPosList;  // a cancelled one keeps its key
  static inline Value SyncSePos;                                         // for scripts
  static inline Nullable<Positions> mLastMiniMapData;                    // the last scan of the units

  // The server's message, and its three sub-commands.
  static void SetMemberPosition(const VarList& varlist);
  static void GetMsgSyncPos(const VarList& varlist);
  static void GetMsgCancelSyncPos(const VarList& varlist);
  static void GetMsgCancelSyncTypePos(const VarList& varlist);

  static void SetClientUnitObjectData(const Positions& list);  // a scan; cancels those that it lacks
  static void SetClientUnitObjectPosition(const Own<MsgSyncPos>& pos);
  static void CheckLastData(const Positions& lastList);
  static bool ExitStatus(const Positions& curList,
                         int64_t rguid);  // whether it is among them
  static void CancelClientUnitObject(int64_t guid);
  static void OnUpdateMapTaskNpcIcon();
  static void SetBigMapObjectPos(const script::Table& dataTab);
  static void ClearSyncPosList();  // without an event
  static tsl::ordered_map<int64_t, Own<MsgSyncPos>>& GetSyncPosData();
  static Value GetSyncSePosData();

  // What the scripts' map screens remember.
  Value MapData, NpcData;
  int currentSelectNpc = -1, currentSelectType = -1, currentSelectFastType = 1;
  std::string SelectFastTypeEvent = "SelectFastTypeEvent";
  void SetMapFastType(int type);
  int GetMapFastType() const;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static std::vector<int64_t> KeysOfKind(int kind);
};

}  // namespace game
