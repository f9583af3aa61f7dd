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
  ConfigFile(o)
      .Empty(mmRankBtnItemDic)
      .Each<RankBtnItem>(
          "rank_btn_confs/rank_btn_conf",
          [](const Own<RankBtnItem>& row) {
            row->mRankBtnSubItemDic.clear();
            if (mmRankBtnItemDic.try_emplace(row->ClassType, row).second)
              mByRecordShowType[row->RecordName] = row->ShowType;
            const Own<RankBtnSubItem> subTab = NewRow<RankBtnSubItem>();
            if (subTab->SubType != 0 && mmRankBtnItemDic.Find(row->ClassType)
                                            ->mRankBtnSubItemDic.try_emplace(subTab->SubType, subTab)
                                            .second)
              mByRecordShowType.try_emplace(subTab->RecordName, row->ShowType);
          })
      .Mark(mLoaded);
}

const RowMap<int, RankBtnItem>& RankBtnData::mRankBtnItemDic() {
  PATCHABLE();
  return Loaded(mmRankBtnItemDic);
}

std::optional<std::string> RankBtnData::GetBtnDecsByType(int type) {
  PATCHABLE(type);
  return FieldOr(FirstWhere(Loaded(mmRankBtnItemDic), &RankBtnItem::Type, type), &RankBtnItem::Decs1,
                 std::to_string(type));
}

int RankBtnData::ByRecordGetShowType(const std::string& record) {
  PATCHABLE(record);
  const int* showType = Lookup(Loaded(mByRecordShowType), record);
  return showType ? *showType : 0;
}

}  // namespace game
