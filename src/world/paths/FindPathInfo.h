#pragma once

#include <optional>
#include <string>

#include "engine/core/Nullable.h"
#include "engine/core/Value.h"
#include "engine/core/math/Math.h"
#include "net/values/ObjID.h"

namespace game {

enum FindPathType : int {
  FindPathType_None,
  FindPathType_Quest,
  FindPathType_Copy,
  FindPathType_Follow,
  FindPathType_Daily,
  FindPathType_Talk,
  FindPathType_Reach_Open_Panel,
  FindPathType_Auto_Fight,
  FindPathType_Follow_Npc,
  FindPathType_Follow_BigWorld,
  FindPathType_QTE,
  FindPathType_Follow_Lord,
};

// Where the role is to walk by itself, and why.
class FindPathInfo : public Object {
 public:
  FindPathInfo() = default;
  FindPathInfo(int type, int64_t npcId, const std::optional<Vector3>& pos, int sceneId, const Value& data,
               const Value& conf, bool isDoGroup, const std::string& panel, const ObjID& npcIdent,
               bool isAuto);

  int type = FindPathType_None;
  int64_t npcId = 0;
  std::optional<Vector3> pos;
  int sceneId = 0;  // 0: the current one
  Value data;       // the caller's: a quest's state, a statue's id, a unit
  Value conf;       // a table's row
  bool isDoGroup = false;
  Nullable<std::string> panel;  // to open on arrival
  ObjID npcIdent;
  bool auto_ = false;  // `auto` to scripts
};

}  // namespace game
