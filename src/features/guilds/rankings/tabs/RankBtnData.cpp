/*
 * Turns the rows of rank_btn_conf into tabs by ClassType, each with its sub-tabs, and into an
 * index from record name to show type. Init starts the load, LoadTabsComplete fills both tables,
 * and the getters read them through Loaded.
 */
#include "features/guilds/rankings/tabs/RankBtnData.h"

namespace game {

void RankBtnData::Init() {
  PATCHABLE(this);
  LoadConfig("rank_btn_conf", {this, &RankBtnData::LoadTabsComplete});
}

void RankBtnData::Clear() {
  PATCHABLE(this);
  ClearWith(mmRankBtnItemDic, mByRecordShowType);
}

void RankBtnData::LoadTabsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  auto add = [](const TbXmlNode&) {
    const int showType = Column("ShowType"), classType = Column("ClassType");
    if (!mmRankBtnItemDic.contains(classType)) {
      Own<RankBtnItem> tab = Make<RankBtnItem>();
      tab->ShowType = showType;
      tab->ClassType = classType;
      tab->mRankBtnSubItemDic.clear();
      mmRankBtnItemDic.Store(classType, tab);
      mByRecordShowType[tab->RecordName] = showType;
    }
    const int subType = Column("SubType");
    // Of three rows with ClassType 3 and SubType 1, 2 and 2, the first makes the tab and sub-tab
    // 1, the second adds sub-tab 2 and the third is dropped. SubType 0 adds none.
    if (subType == 0 || mmRankBtnItemDic.at(classType)->mRankBtnSubItemDic.contains(subType)) return;
    Own<RankBtnSubItem> subTab = Make<RankBtnSubItem>();
    subTab->SubType = subType;
    mmRankBtnItemDic.at(classType)->mRankBtnSubItemDic.Store(subType, subTab);
    // A record name entered before keeps its show type here, while a new tab overwrites it above.
    mByRecordShowType.try_emplace(subTab->RecordName, showType);
  };
  ConfigFile(o).Empty(mmRankBtnItemDic).Each("rank_btn_confs/rank_btn_conf", add).Mark(mLoaded);
}

const RowMap<int, RankBtnItem>& RankBtnData::mRankBtnItemDic() {
  PATCHABLE();
  return Loaded(mmRankBtnItemDic);
}

std::optional<std::string> RankBtnData::GetBtnDecsByType(int type) {
  PATCHABLE(type);
  // The tabs are keyed by ClassType, not Type, so this searches them and the first match wins.
  return FieldOr(FirstWhere(Loaded(mmRankBtnItemDic), &RankBtnItem::Type, type), &RankBtnItem::Decs1,
                 std::to_string(type));
}

int RankBtnData::ByRecordGetShowType(const std::string& record) {
  PATCHABLE(record);
  const int* showType = Lookup(Loaded(mByRecordShowType), record);
  // The result 0 can mean an unknown record or a stored 0.
  return showType ? *showType : 0;
}

}  // namespace game
