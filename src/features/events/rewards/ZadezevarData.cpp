/*
 * Loads the exchangeable titles on demand into one list, merging rows that share a title ID, and
 * finds them by that ID.
 */
#include "features/events/rewards/ZadezevarData.h"

#include "config/Column.h"
#include "config/ConfigFile.h"
#include "config/RowMap.h"

namespace game {

void ZadezevarData::Init() {
  PATCHABLE(this);
  LoadConfig("title_exchange", {this, &ZadezevarData::LoadTitlesComplete});
}

void ZadezevarData::Clear() {
  PATCHABLE(this);
  ClearWith(mZadezevarTitleList);
}

void ZadezevarData::LoadTitlesComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  auto add = [](const TbXmlNode&) {
    int id = Column("TitleID"), count = Column("Param2");
    // LimitType 0 puts Param2 into neednum, and other values put it into rankFirstCount. Rows (0,
    // 100) and (1, 3) of one title give neednum 100 and rankFirstCount 3.
    bool isOfFirstRanks = !Column("LimitType").Is(0);
    ZadezevarTitleData* title = FirstWhere(mZadezevarTitleList, &ZadezevarTitleData::id, id);
    if (!title) {
      // Making the title also reads its name, so the name comes from the title's first row.
      title = mZadezevarTitleList.emplace_back(Make<ZadezevarTitleData>()).Get();
      title->id = id;
    }
    (isOfFirstRanks ? title->rankFirstCount : title->neednum) = count;
  };
  ConfigFile(o).Each("title_exchanges/title_exchange", add).Mark(mLoaded);
}

std::vector<Own<ZadezevarTitleData>>& ZadezevarData::GetZadezevarTitleData() {
  PATCHABLE();
  return Loaded(mZadezevarTitleList);
}

ZadezevarTitleData* ZadezevarData::GetInfoById(int id) {
  PATCHABLE(id);
  return FirstWhere(Loaded(mZadezevarTitleList), &ZadezevarTitleData::id, id);
}

}  // namespace game
