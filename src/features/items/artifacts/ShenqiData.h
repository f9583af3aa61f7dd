/*
 * Plain records for the scripts, whose numbers all start at 0. ShenqiData itself adds nothing but
 * its tier, and no field is bound to a column, so a row holds just what its maker has put in.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/loading/ConfigTier.h"

namespace game {

// Reads no file: the artifacts' scripts make and fill the rows below themselves.
class ShenqiData : public IConfigData {
 public:
  IN_TIER(ShenqiData, Extend, 39);
};

class ShenqiLevel : public Object {
 public:
  int job = 0, level = 0, sumStar = 0, breakLevel = 0;
  // Nullable, so that an absent text can be told from an empty one.
  Nullable<std::string> pack;
  int unLockId = 0;
  int64_t upConId = 0;
  int upConCount = 0;
  int64_t breakConId = 0;
  int breakConCount = 0;
};

class ShenqiJobSkill : public Object {
 public:
  int64_t skillId = 0;
  int job = 0, defLevel = 0, unLockLevel = 0;
};

class ShenqiSkill : public Object {
 public:
  int64_t skillId = 0;
  int group = 0, color = 0, colorScore = 0;
};

class ShenqiBaptize : public Object {
 public:
  int skillNum = 0;
  int64_t conId = 0;
  int conCount = 0;
};

class ShenqiGrow : public Object {
 public:
  int level = 0, point = 0;
  std::vector<int> nextPoint;
};

}  // namespace game
