#pragma once

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// A member of the role's team: a row of "team_rec".
class TeamDataInfo : public Object {
 public:
  int64_t rguid = 0;              // below 10: a hired mercenary
  Nullable<std::string> memName;  // a mercenary's is a key of the character texts
  int sex = 0;
  int level = 0;
  int fightVal = 0;
  int lineState = 0;  // 1: present
  int sceneId = 0;
  int job = 0;
  int vipLv = 0;
  int mainScene = 0;
  int64_t offlineTime = 0;
  int64_t followTarget = 0;
  int skillGenre = 0;
  Nullable<std::string> fashion;
  int ready = 0;
  bool isLeader = false;  // for who shows the list to set
  bool noPlayer = false;
  int index = 0;  // from 1
  bool hasTeam = false;
  int groupID = 0;
  Nullable<std::string> enchant;
  int realSex = 0;
  int questInGroup = 0;  // above 0 during a team quest
  int64_t changePartnerId = 0;
  int64_t partnerId1 = 0;
  int64_t partnerId2 = 0;
  int64_t HeadFrame = 0;
  int partnerFashionId = 0;
};

// What another player asks of the role: a row of "BeRequestRecord".
class RequestDataInfo : public Object {
 public:
  int64_t uid = 0;
  Nullable<std::string> fname;
  int job = 0;
  int level = 0;
  int sex = 0;
  int sword = 0;
  int type = 0;
  Nullable<std::string> guild;
  int64_t time = 0;
  bool showDel = false;
  bool apply = false;
  Nullable<std::string> target;
};

class FollowStatusInfo : public Object {
 public:
  bool IsFollow = false;
  bool Manul = true;  // the player ended it himself, so it isn't resumed
};

class TeamPlayerHp : public Object {
 public:
  int64_t rguid = 0;
  int64_t curHp = 0;
  int64_t maxHp = 0;
};

// For the scripts' own lists of members.
class TeamItemRendererData : public Object {
 public:
  Nullable<std::string> memName;
  int level = 0;
  int lineState = 0;
  int job = 0;
  int sex = 0;
  bool isLeader = false;
};

}  // namespace game
