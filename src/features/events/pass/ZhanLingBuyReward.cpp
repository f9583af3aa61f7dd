/*
 * Loads the rewards that come with buying the pass and works out, once while parsing, how many of
 * each item the levels give. The sums are taken from ZhanLingData's table, so that table must be
 * filled before this file is parsed. Later changes to the levels don't alter mNum.
 */
#include "features/events/pass/ZhanLingBuyReward.h"

#include "config/ConfigFile.h"
#include "config/Repeated.h"
#include "config/binary/TbXmlNode.h"
#include "features/events/pass/ZhanLingData.h"
#include "features/events/pass/ZhangLingReward.h"
#include "session/role/RolePropQueryMgr.h"

namespace game {

void ZhanLingBuyReward::Init() {
  PATCHABLE(this);
  LoadConfig("zhanling_buyreward", {this, &ZhanLingBuyReward::LoadZhanLingComplete});
}

void ZhanLingBuyReward::Clear() {
  PATCHABLE(this);
  ClearWith(ZhanLingBuyRewardDic);
}

void ZhanLingBuyReward::LoadZhanLingComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Parse(ParseZhanLingXML, "zhanling_buyrewards/zhanling_buyreward");
}

void ZhanLingBuyReward::ParseZhanLingXML(const TbXmlNode& doc, const std::string& head) {
  PATCHABLE(doc, head);
  ConfigFile(doc).Each<ZhanLingBuyReward>(head, [](const Own<ZhanLingBuyReward>& offer) {
    // Reward IDs are text in the level table and a number here, so the number is turned into text
    // once per offer. A level without a normal reward has null there and counts as 0.
    auto count = [item = std::to_string(offer->mReward)](const Own<ZhangLingReward>& reward) {
      return reward && reward->mId == item ? reward->mCount : 0;
    };
    for (const auto& [key, level] : ZhanLingData::mZhanLingDataDic) {
      // Key 0 is the base reward, which belongs to no level, and is left out. With mLimLevel 2, an
      // item given 5 times at level 1 and 3 times at level 2 gets mNum 8.
      if (key < 1 || key > offer->mLimLevel) continue;
      offer->mNum += count(level->mNormalReward);
      for (const Own<ZhangLingReward>& reward : level->mHoaredReward) offer->mNum += count(reward);
    }
    ZhanLingBuyRewardDic.Store(offer->mId, offer, Repeated::Logged("zhanling repeat:"));
  });
}

RowMap<int, ZhanLingBuyReward> ZhanLingBuyReward::GetCurrentZhanLingBuyReward() {
  PATCHABLE();
  const int season = RolePropQueryMgr::ZhanlingSeason();
  // The map is built anew for each call, but its offers are the table's own, so a change to an
  // offer shows in both.
  RowMap<int, ZhanLingBuyReward> current;
  for (const auto& [id, offer] : ZhanLingBuyRewardDic)
    if (offer->mSeason == season) current[id] = offer;
  return current;
}

ZhanLingBuyReward* ZhanLingBuyReward::GetZLBuyReward(int id) {
  PATCHABLE(id);
  return ZhanLingBuyRewardDic.Find(id);
}

}  // namespace game
