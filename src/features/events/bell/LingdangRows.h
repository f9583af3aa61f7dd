#pragma once

#include "engine/core/Nullable.h"

namespace game {

// A member of the bell battle.
class LingdangTeamData : public Object {
 public:
  LingdangTeamData() = default;
  LingdangTeamData(int64_t rguid, const std::string& memName, int score, int camp, int job, int sex,
                   int level, int fightVal, int skillGenre, int status, const std::string& path);

  int64_t rguid = 0;
  Nullable<std::string> memName;
  int score = 0, camp = 0, job = 0, sex = 0, level = 0, fightVal = 0, skillGenre = 0, status = 0;
  Nullable<std::string> path;  // of the head's icon
};

// A member's new score.
class UpdateLingdangData : public Object {
 public:
  UpdateLingdangData() = default;
  UpdateLingdangData(int64_t rguid, int score);

  int64_t rguid = 0;
  int score = 0;
};

// In the server's seconds.
class SendTimeInfo : public Object {
 public:
  int64_t aTime = 0, eTime = 0, pTime = 0, sTime = 0;
};

// What has come so far, for panels that open later. The scripts clear it.
class LingdangCacheData {
 public:
  static inline Nullable<std::vector<Own<LingdangTeamData>>> initData;
  static inline std::vector<Own<UpdateLingdangData>> updateData;
  static inline int myCamp = -1;
  static inline int64_t sTime = 0, aTime = 0, eTime = 0, pTime = 0, finishTime = 0;
};

}  // namespace game
