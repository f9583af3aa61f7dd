/*
 * Loads the fund's days into a list, in the order of the file, and into a map by day. Both are
 * static and go together with mInited: the lookups load when it is false, and Clear resets all
 * three.
 */
#include "features/store/funds/OpenServerFundData.h"

#include "config/RowMap.h"

namespace game {

void OpenServerFundData::Init() {
  PATCHABLE(this);
  LoadConfig("open_server_fund", LoadFundComplete);
}

void OpenServerFundData::Clear() {
  PATCHABLE(this);
  ClearWith(OpenServerFundDic, OpenServerFundList, mInited);
}

void OpenServerFundData::LoadFundComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Each("open_server_funds/open_server_fund",
            [](const TbXmlNode&) {
              FundItem day{Column("ID"), Column("Day"), Column("RewardID"), Column("ConditionDesc")};
              // The map holds its own copy, so growth of the list can't harm it. Of two rows with
              // the same day the map keeps the later, the list both.
              OpenServerFundDic[day.Day] = OpenServerFundList.emplace_back(day);
            })
      .Mark(mInited);
}

const std::vector<FundItem>& OpenServerFundData::GetItemList() {
  PATCHABLE();
  if (!mInited) Make<OpenServerFundData>()->Init();
  // This is the shared list itself, so a later Clear empties it for the caller too.
  return OpenServerFundList;
}

FundItem OpenServerFundData::GetItemByID(uint8_t day) {
  PATCHABLE(day);
  if (!mInited) Make<OpenServerFundData>()->Init();
  const FundItem* found = Lookup(std::as_const(OpenServerFundDic), int64_t(day));
  return found ? *found : FundItem();
}

}  // namespace game
