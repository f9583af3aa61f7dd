#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/OnDemand.h"

namespace game {

class RankBtnSubItem : public Object {
 public:
  int SubType = 0;
  Nullable<std::string> COLUMN(Decs2);
  int COLUMN(Type);
  Nullable<std::string> COLUMN(RecordName);
  int COLUMN(Job);
};

// A tab, as the first row of its ClassType has it.
class RankBtnItem : public Object {
 public:
  int ShowType = 0;  // 1: with the models of the first three
  int ClassType = 0;
  int COLUMN(Type);  // the rank type, which chooses the cells
  Nullable<std::string> COLUMN(Decs1);
  Nullable<std::string> COLUMN(RecordName);
  int COLUMN(PointTag);
  Nullable<RowMap<int, RankBtnSubItem>> mRankBtnSubItemDic;
};

// The tabs of the rank panel.
class RankBtnData : public IConfigData {
 public:
  ON_DEMAND(RankBtnData);

  static inline RowMap<int, RankBtnItem> mmRankBtnItemDic;
  static inline tsl::ordered_map<std::string, int> mByRecordShowType;

  void Init() override;
  void Clear() override;
  void LoadTabsComplete(const Own<Object>& o, const Value& obj);

  READABLE static const RowMap<int, RankBtnItem>& mRankBtnItemDic();
  static std::optional<std::string> GetBtnDecsByType(int type);  // the number itself when no tab has it
  static int ByRecordGetShowType(const std::string& record);
};

}  // namespace game
