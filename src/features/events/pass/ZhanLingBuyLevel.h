#pragma once

#include "config/Column.h"
#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"

namespace game {

class TbXmlNode;

// An offer of battle pass levels, and the table of them.
class ZhanLingBuyLevel : public IConfigData {
 public:
  IN_TIER(ZhanLingBuyLevel, Extend, 57);

  int mId = Column("ID");
  int mSeason = Column("Season");
  int mLevel = Column("Level");
  int mPrice = Column("Price");
  int mOldGold = Column("OldGold");
  int mLimitCount = LimitOf(Column("LimitCount"));  // -1: no limit

  static inline RowMap<int, ZhanLingBuyLevel> mZLBuyLevelDic;

  void Init() override;
  void Clear() override;
  void LoadZhanLingComplete(const Own<Object>& o, const Value& obj);

  static void ParseZhanLingXML(const TbXmlNode& doc, const std::string& head);
  READABLE static RowMap<int, ZhanLingBuyLevel>& ZLBuyLevelDic();
  static ZhanLingBuyLevel* GetZLBuyLevel(int type);  // of the role's season, from 1

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static int LimitOf(int count) { return Column::Element() && count == 0 ? -1 : count; }
};

}  // namespace game
