/*
 * Loads the levels of the battle pass and builds merged reward lists from them. LevelsOfThisSeason
 * picks the levels, MergeTracks chooses the normal or the bought track, and AddNotRe adds each
 * reward to the list under construction. The parse also reads ZhanLingRule's table, so the rules
 * must be loaded first, and telling partner shards apart needs ItemData.
 */
#include "features/events/pass/ZhanLingData.h"

#include "app/tools/ParseNumber.h"
#include "config/ConfigFile.h"
#include "config/Repeated.h"
#include "config/binary/TbXmlNode.h"
#include "features/events/pass/ZhanLingRule.h"
#include "features/items/ItemData.h"
#include "features/items/ItemDataItem.h"
#include "session/role/RolePropQueryMgr.h"

namespace game {

namespace {

// By their keys.
std::vector<Own<ZhanLingData>> LevelsOfThisSeason(int firstKey) {
  const int season = RolePropQueryMgr::ZhanlingSeason();
  std::vector<Own<ZhanLingData>> levels;
  // The walk ends at the table's size, so it relies on keys that run from 0 without gaps. Keys
  // that are missing on the way and levels of other seasons are skipped.
  for (int key = firstKey; key < std::ssize(ZhanLingData::mZhanLingDataDic); ++key)
    if (ZhanLingData* level = ZhanLingData::mZhanLingDataDic.Find(key); level && level->mSeason == season)
      levels.emplace_back(level);
  return levels;
}

bool IsPartnerShard(const ZhangLingReward& reward) {
  // An item that ItemData doesn't know counts as an ordinary one.
  const ItemDataItem* item = ItemData::GetItem(ParseNumber<int64_t>(reward.mId));
  return item && item->Script == "PartItem";
}

void MergeTracks(ZhanLingData::Rewards& merged, const ZhanLingData& level, bool normal, bool hoard) {
  ZhanLingData::Rewards rewards;  // scripts may change the level's own meanwhile
  // The normal reward goes first, so it also comes first in the merged list unless a shard takes
  // the front.
  if (normal && level.mNormalReward) rewards.push_back(level.mNormalReward);
  if (hoard) rewards.insert(rewards.end(), level.mHoaredReward.begin(), level.mHoaredReward.end());
  for (const Own<ZhangLingReward>& reward : rewards) ZhanLingData::AddNotRe(merged, *reward);
}

}  // namespace

void ZhanLingData::Init() {
  PATCHABLE(this);
  Instance = this;
  LoadConfig("zhanling_reward", {this, &ZhanLingData::LoadZhanLingComplete});
}

void ZhanLingData::Clear() {
  PATCHABLE(this);
  ClearWith(mZhanLingDataDic);
}

void ZhanLingData::LoadZhanLingComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Parse(ParseZhanLingXML, "zhanling_rewards/zhanling_reward");
}

void ZhanLingData::ParseZhanLingXML(const TbXmlNode& doc, const std::string& head) {
  PATCHABLE(doc, head);
  const Repeated repeated = Repeated::Logged("zhanling repeat:");
  ConfigFile(doc).Each<ZhanLingData>(head, [&](const Own<ZhanLingData>& level) {
    // Without a normal reward the pointer stays null, and the readers of mNormalReward check for
    // that.
    if (std::string normal = Column("NormalReward"); !normal.empty())
      level->mNormalReward = Make<ZhangLingReward>(normal);
    std::vector<std::string> hoard = Column("HoardReward").Split(";").EvenEmpty();
    // Only the first two rewards of the bought track are kept; further ones are dropped.
    hoard.resize(std::min<size_t>(hoard.size(), 2));
    for (const std::string& reward : hoard) level->mHoaredReward.push_back(Make<ZhangLingReward>(reward));
    mZhanLingDataDic.Store(level->mId, level, repeated);
  });
  // Key 0 gets a made-up level whose one reward is the icon item of the first rule. The added
  // ",1,1" completes the three parts that ZhangLingReward expects: a count of 1, and bound.
  auto base = Make<ZhanLingData>();
  base->mHoaredReward = {
      Make<ZhangLingReward>(ZhanLingRule::mZhanlingRules.Get(1, &ZhanLingRule::mBaseRewardIcon) + ",1,1")};
  mZhanLingDataDic.Store(0, base, repeated);
}

RowMap<int, ZhanLingData>& ZhanLingData::ZhanLingDataDic() {
  PATCHABLE();
  return mZhanLingDataDic;
}

std::vector<Own<ZhangLingReward>> ZhanLingData::CreatShareDate() {
  PATCHABLE();
  Rewards reached;
  for (const Own<ZhanLingData>& level : LevelsOfThisSeason(0)) {
    // Stopping at the first level above the role's needs mLevel to rise with the keys. At level 3
    // the rewards of levels 1 to 3 are merged, with the bought track only if the role has it.
    if (level->mLevel > RolePropQueryMgr::ZhanlingLevel()) break;
    MergeTracks(reached, *level, true, RolePropQueryMgr::ZhanlingHoard() == 1);
  }
  return reached;
}

std::vector<Own<ZhangLingReward>> ZhanLingData::CreatShowRewardDate(bool isNormal) {
  PATCHABLE(isNormal);
  Rewards track;
  // Starting at key 1 leaves the base reward out. Exactly one of the two tracks is taken.
  for (const Own<ZhanLingData>& level : LevelsOfThisSeason(1))
    MergeTracks(track, *level, isNormal, !isNormal);
  return track;
}

int ZhanLingData::CountGoodNum(int startLevel, int endLevel) {
  PATCHABLE(startLevel, endLevel);
  // 200 holds only when no rule matches the season; if several match, the last one's mMaxView
  // counts.
  int shownUpTo = 200;
  for (const ZhanLingRule* season :
       AllWhere(ZhanLingRule::mZhanlingRules, &ZhanLingRule::mSeason, RolePropQueryMgr::ZhanlingSeason()))
    shownUpTo = season->mMaxView;
  int count = 0;
  for (const Own<ZhanLingData>& level : LevelsOfThisSeason(0))
    if (level->mLevel >= startLevel && level->mLevel <= std::min(shownUpTo, endLevel))
      count += int(level->mHoaredReward.size()) + 1;
  return count;
}

// Adds a reward to a merged list, raising the count of a matching entry instead of adding a second
// one. Ordinary items match by ID, while a shard matches a shard of any partner. Since shards are
// kept at the front, looking at the first entry is enough, which holds only for lists built
// through this method.
void ZhanLingData::AddNotRe(std::vector<Own<ZhangLingReward>>& zhangLingRewards,
                            const ZhangLingReward& item) {
  PATCHABLE(zhangLingRewards, item);
  Rewards& list = zhangLingRewards;
  bool shard = IsPartnerShard(item);
  auto same = list.end();
  if (!shard) {
    same = std::ranges::find(list, item.mId, [](const auto& entry) { return entry->mId; });
  } else if (!list.empty() && IsPartnerShard(*list[0])) {
    same = list.begin();
  }
  // The entry keeps its own ID and bound flag; only the count grows.
  if (same != list.end()) {
    (*same)->mCount += item.mCount;
    return;
  }
  // A copy goes in, so later additions don't change the counts in the level table.
  list.push_back(Make<ZhangLingReward>(item));
  // The former first entry moves to the end: adding shard S to A, B gives S, B, A.
  if (shard) std::swap(list.front(), list.back());
}

}  // namespace game
