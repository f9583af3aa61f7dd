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
  auto add = [](const Own<ZadezevarTitleData>& row) {
    ZadezevarTitleData* title = FirstWhere(mZadezevarTitleList, &ZadezevarTitleData::id, row->id);
    if (!title) title = mZadezevarTitleList.emplace_back(row).Get();
    (Column("LimitType").Is(0) ? title->neednum : title->rankFirstCount) = Column("Param2");
  };
  ConfigFile(o).Each<ZadezevarTitleData>("title_exchanges/title_exchange", add).Mark(mLoaded);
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
