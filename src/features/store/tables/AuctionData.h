#pragma once

#include "config/IConfigData.h"
#include "features/store/tables/AuctionRows.h"

namespace game {

// The auction house's categories, levels and auctions. A channel's rows change those with their keys.
class AuctionData : public IConfigData {
 public:
  IN_TIER(AuctionData, Extend, 41);

  static inline std::vector<Own<AuctionGenreInfo>> mAuctionGenreList;
  static inline std::vector<Own<AuctionLevelInfo>> mAuctionLevelList;
  static inline std::vector<Own<AuctionDescInfo>> mAuctionDescList;  // by their Order

  void Init() override;
  void Clear() override;
  static void LoadAuctionGenreComplete(const Own<Object>& o, const Value& obj);
  static void LoadAuctionLevelComplete(const Own<Object>& o, const Value& obj);
  static void LoadAuctionDescComplete(const Own<Object>& o, const Value& obj);

  // `type` is the categories' level. The lists are sorted by Order.
  static std::vector<AuctionGenreInfo*> GetGenreByType(int type);
  static std::vector<AuctionGenreInfo*> GetChildGenre(int type, int id);
  static AuctionGenreInfo* GetGenreInfo(int type, int id);
  static AuctionLevelInfo* GetLevelInfo(int level);
  static Own<AuctionEquipDescInfo> ParseAuctionEquipProp(const std::optional<std::string>& xml);

 private:
  OPEN_TO_SCRIPTS;

  // Only while the files are read.
  static inline RowMap<int, AuctionGenreInfo> mAuctionGenreDic;
  static inline RowMap<int, AuctionLevelInfo> mAuctionLevelDic;
  static inline RowMap<int, AuctionDescInfo> mAuctionDescDic;
};

}  // namespace game
