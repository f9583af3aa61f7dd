#pragma once

#include "config/IConfigData.h"
#include "config/loading/OnDemand.h"
#include "features/social/team/TeamRows.h"

namespace game {

// The targets of teams, and the places where members don't follow.
class TeamData : public IConfigData {
 public:
  ON_DEMAND(TeamData);

  static inline RowGroups<int, TeamItem> mConfigDic;  // by main type
  static inline std::vector<int> mTypes;
  static inline RowMap<int64_t, TeamItem> mAllConfigDic;
  static inline RowMap<int, TeamItem> mConfigDicKey_ActId;
  static inline RowGroups<int, TeamFollow> mFollowDic;  // by scene

  void Init() override;
  void Clear() override;
  void LoadConfigComplete(const Own<Object>& o, const Value& obj);
  static void LoadFollowComplete(const Own<Object>& o, const Value& obj);

  static TeamItem* GetItemById(int64_t id);
  static const std::vector<Own<TeamItem>>* GetItem(int id);  // of a main type
  static TeamItem* GetItemByActId(int actID);
  static TeamItem* GetItemByTargetId(int64_t id);
  static int64_t FindFirstChild(int maintype);  // that the role's level allows; else 0
  static const std::vector<int>& GetTypes();
  static bool CanTeamFollow(int scene_id, float pos_x, float pos_y, float pos_z);
};

}  // namespace game
