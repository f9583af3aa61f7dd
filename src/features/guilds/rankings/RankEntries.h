#pragma once

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace engine {
class SceneObject;
}

namespace game {

// What scripts make of these has no texts and lists until they set them.

// A row of a rank list: a player, a guild, a piece of equipment or a team. RankLayouts.cpp tells which list
// fills what; the other texts are absent.
class RankSeverItemData : public Object {
 public:
  Nullable<std::string> captainname, TowerName, uidStr;  // of a team
  Nullable<std::string> guildName;
  int mylevel = 0;  // the player's, where `level` is a rank of the adventure book
  int equipStar = 0;
  int64_t number = 0;  // what the list counts; of a guild, its members
  int maxnumber = 0;
  int activity = 0;
  Nullable<std::string> pic;  // a guild's flag
  int64_t guildRGuid = 0;
  Nullable<std::string> recordName;
  bool isSelect = false;  // the first row
  bool isHave = false;    // the player's own
  int64_t partner1_id = 0, partner2_id = 0;
  int rank = 0;  // from 1; -1: not in the list
  uint8_t EquipType = 0;
  int64_t RGuid = 0;  // a piece's owner
  int64_t equipId = 0;
  Nullable<std::string> infoStr, TowerNameStr;  // a team's members: their values and their names
  int index = 0;                                // of a member's first value in these
  Nullable<std::string> name;                   // of a team: the player's, if he is in it
  int64_t uid = 0, rguid = 0;
  int sex = 0, job = 0, level = 0;
  int sroce = 0;
  int64_t power = 0;
  int64_t HeadFrame = 0;
  int clothing = 0;
  Nullable<std::string> jewelry, tailor;
  int WeaponClothing = 0;
  int64_t CurrTransPartner = 0;
  Nullable<std::string> GuildName;
  Nullable<std::string> Resource;
  int64_t time = 0;  // a team's, in milliseconds
};

using RankRows = std::vector<Own<RankSeverItemData>>;

class AllRankSeverItemData : public Object {
 public:
  Nullable<std::string> MaskRecord_name;
  Nullable<RankRows> data;
};

class AllMyRankSeverItemData : public Object {
 public:
  Nullable<std::string> MaskRecord_name;
  Own<RankSeverItemData> data;
};

// What "RankRenderAllClickEvent" brings.
class RenderRankSeverItemData : public Object {
 public:
  HIDDEN static constexpr const char* kEquipment = "RankEquip";
  HIDDEN static constexpr const char* kTeam = "RankClimbTower";

  Nullable<std::string> renderType;
  Own<RankSeverItemData> data;
};

// What "ClickRank_PartnerIcon" brings.
class PartnerRenderRankSeverItemData : public Object {
 public:
  Nullable<std::string> fname;
  int64_t uid = 0;
  bool isPartnerTab = false;
};

class Tower_scene_best_scores : public Object {
 public:
  int flag = 0;
  Nullable<std::string> infoStr;
  int64_t time = 0;
};

class SubBtnItemData : public Object {
 public:
  int type = 0;  // the rank type of its tab
  int SubType = 0;
  Nullable<std::string> decs;
  int Job = 0;
  Nullable<std::string> RecordName;
  bool checkMark = false;  // chosen
};

class BtnItemData : public Object {
 public:
  int btnIndex = 0;  // from 1
  Nullable<std::string> decs;
  int type = 0;
  Nullable<std::string> RecordName;
  int PointTag = 0;        // not 0: a divider follows it
  bool flag = false;       // its sub-tabs show
  bool stateMark = false;  // chosen
  Nullable<std::vector<Own<SubBtnItemData>>> InfoTable;
};

// What "RankBtnItemMessageEvent" brings.
class RenderBtnItemData : public Object {
 public:
  HIDDEN static constexpr const char* kTab = "bigBtn";
  HIDDEN static constexpr const char* kSubTab = "subBtn";

  Nullable<std::string> btnType;
  bool flag = false;
  bool stateMark = false;
  Own<Object> data;  // a BtnItemData or a SubBtnItemData
};

// A header or an own row that the panel has made.
class TopInfoItem : public Object {
 public:
  int currentRankType = 0;
  Nullable<std::string> preferName;
  Ref<SceneObject> preferObj;
};

}  // namespace game
