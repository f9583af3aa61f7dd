#pragma once

#include "config/RowMap.h"

namespace game {

class ShopItem : public Object {
 public:
  Nullable<std::string> id = Column("ID");
  Nullable<std::string> name = Column("Name");
  Nullable<std::string> chip_id = Column("ChipId");
  int need_count = Column("ChipCount").Or(999);
  int level = Column("Level");
  int star = Column("Star");
  int stage = Column("Stage");
  int maxLevel = Column("MaxLevel");
  // In steps, eleven to a big star.
  int maxStar = Column::Element() ? (Column("MaxStar").As<int>() - 1) * 11 : 0;
  int maxStage = Column("MaxStage");
  int quality = Column("Quality");
  int type = Column("Type");
  Nullable<std::string> icon = Column("headPic");
  Nullable<std::string> level_pack = Column("LevelPack");
  Nullable<std::string> star_pack = Column("StarPack");
  Nullable<std::string> stage_pack = Column("StagePack");
  Nullable<std::vector<std::string>> jiban_id = Column("FetterList").Split(",").EvenEmpty();
  Nullable<std::vector<std::string>> skill_id = Column("skillList").Split(",").EvenEmpty();
  Nullable<std::vector<int>> upstar_chip = NumberedColumns("StarUpCount", 5);
};

// The older catalogue of partners, by texts as ids. No file belongs to it: it is empty unless a script hands
// one to its reader.
class ShopData {
 public:
  static inline RowMap<std::string, ShopItem> mShopDic;
  static inline bool mShopDataLoaded = false;

  static void Init();
  static bool ShopDataLoaded();
  static void LoadShopItemComplete(const Own<Object>& o, const Value& obj);
  static ShopItem* GetPartner(const std::string& id);
  static RowMap<std::string, ShopItem>& GetPartnerDic();
};

}  // namespace game
