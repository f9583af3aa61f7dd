/*
 * Loads the general settings, floors and weekly drops of the tower, and answers from them. A scene
 * leads to its floor, and the floor with a week leads to the next drop. Weeks are stored as they
 * come and wrapped into the cycle of loaded drops when read, so the drops must be loaded before a
 * week can be worked out.
 */
#include "features/events/timed/StealthData.h"

#include "config/ConfigFile.h"

namespace game {

void StealthData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"time_limit_tower_comment", LoadCommentComplete},
      {"time_limit_tower_floors", LoadFloorsComplete},
      {"time_limit_tower_awards", LoadAwardsComplete},
  });
  // Set here because the three loaders are static and none of them marks the data as loaded.
  mLoaded = true;
}

void StealthData::Clear() {
  PATCHABLE(this);
  ClearWith(mFloorDic, mAwardDic);
}

void StealthData::LoadCommentComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Only the first row counts. If the file has none, the earlier settings stay.
  Own<StealthItem> first;
  ConfigFile(o).Each<StealthItem>("time_limit_tower_comments/time_limit_tower_comment",
                                  [&](const Own<StealthItem>& row) { first = first ? first : row; });
  if (first) mStealthItem = first;
}

void StealthData::LoadFloorsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // The doubled "s" is part of the path and must match the data.
  ConfigFile(o).Merge(mFloorDic, "time_limit_tower_floorss/time_limit_tower_floors",
                      &StealthFloorItem::SceneID);
}

void StealthData::LoadAwardsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each("time_limit_tower_awardss/time_limit_tower_awards", [](const TbXmlNode&) {
    // The award has no field for its week, so the column is read here, while its row is current.
    const uint8_t week = Column("Week");
    Own<StealthAwardItem> award = Make<StealthAwardItem>();
    mAwardDic[week].Store(award->Floor, award);
  });
}

void StealthData::LoadConfig() {
  PATCHABLE();
  Loaded();
}

StealthItem* StealthData::GetStealthItem() {
  PATCHABLE();
  LoadConfig();
  return mStealthItem.Get();
}

StealthFloorItem* StealthData::GetFloorBySceneId(int sceneId) {
  PATCHABLE(sceneId);
  LoadConfig();
  return mFloorDic.Find(sceneId);
}

uint8_t StealthData::GetMatchRate(uint8_t floor) {
  PATCHABLE(floor);
  LoadConfig();
  // The map is keyed by scene, so a floor number has to be searched for.
  return FieldOr(FirstWhere(mFloorDic, &StealthFloorItem::Floor, floor), &StealthFloorItem::MatchProbability);
}

int StealthData::GetMatchDataLength() {
  PATCHABLE();
  return int(mFloorDic.size());
}

int64_t StealthData::GetNextAward(int week, int sceneId) {
  PATCHABLE(week, sceneId);
  LoadConfig();
  const StealthFloorItem* floor = mFloorDic.Find(sceneId);
  // Goes from scene to floor to drop. With four weeks loaded, week 5 reads the drops of week 2; a
  // scene that is no floor gives 0.
  return floor ? FieldOr(LookupRow(mAwardDic, WeekOfCycle(week), floor->Floor), &StealthAwardItem::NextDrop)
               : 0;
}

void StealthData::SetWeek(int week) {
  PATCHABLE(week);
  mWeek = week;
}

int StealthData::GetWeek() {
  PATCHABLE();
  LoadConfig();
  return WeekOfCycle(mWeek);
}

int StealthData::WeekOfCycle(int week) {
  // Turns a count from 0 into a key from 1: with four weeks, 0 gives 1, 3 gives 4, and 4 gives 1
  // again. This relies on weeks numbered without gaps and on a week that isn't negative. With no
  // drops loaded there is no cycle, and the week is only raised by one.
  int weeks = int(mAwardDic.size());
  return int(int64_t(weeks ? week % weeks : week) + 1);
}

}  // namespace game
