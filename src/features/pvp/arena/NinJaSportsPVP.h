/*
 * Keeps the arena and ninja book tables as static maps and lists, with static getters over them,
 * so a lookup needs no instance. Init, Clear and LoadMultiRewardsComplete are the methods that
 * work on the object. Most lookups hand out raw pointers to rows that the tables own, so a caller
 * shouldn't hold on to them across a Clear or a reload.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/pvp/arena/NinJaSportsPVPRows.h"

namespace game {

// The arena's tiers and season rewards, and the ninja book.
class NinJaSportsPVP : public IConfigData {
 public:
  IN_TIER(NinJaSportsPVP, Extend, 50);

  // Searched by score from the front, so its rows must come in rising order of Score.
  static inline RowMap<int, NinJaSportsPVPItem> mNinJaSportsPVPItemDic;  // for single players
  static inline RowMap<int, NinJaBookItem> mNinJaBookItemDic;
  static inline RowMap<int, NinJaBookStatisItem> mNinJaBookStatisItemDic;  // by SortType
  // Filled from the same file rows as the categories, but under SubType.
  static inline RowMap<int, NinJaBookStatisSubItem> mNinJaBookStatisSubItemDic;
  static inline RowMap<int, NinJaBookCGItem> mNinJaBookCGItemDic;  // by story
  static inline RowMap<int, NinJaPVPRankRewardItem> mNinJaPVPRankRewardItemDic;
  // A plain list, while the single players' rewards can be found by ID.
  static inline std::vector<Own<NinJaPVPRankRewardItem>> mNinjaMultiRewardItemDic;
  // Must rise by Score too, and its last tier must be the highest, because that one also serves
  // the scores beyond it.
  static inline std::vector<Own<NinJaSportsPVPItem>> mNinJaMultiPvpList;  // for teams

  void Init() override;
  void Clear() override;
  static void LoadTiersComplete(const Own<Object>& o, const Value& obj);
  static void LoadTrajectoryComplete(const Own<Object>& o, const Value& obj);
  static void LoadStatisticsComplete(const Own<Object>& o, const Value& obj);
  static void LoadPicturesComplete(const Own<Object>& o, const Value& obj);
  static void LoadSingleRewardsComplete(const Own<Object>& o, const Value& obj);
  void LoadMultiRewardsComplete(const Own<Object>& o, const Value& obj);

  // Null for a score above the highest tier, unlike the team lookup below.
  static NinJaSportsPVPItem* GetNinJaSportsPVPItemByScore(int score);
  static NinJaSportsPVPItem* GetNinjaMultiPVPItemByScore(int score);  // above them all, the last
  static Nullable<std::string> GetMultiTitleName(int score);
  static int GetMultiMaxCountByScore(int score);
  static Nullable<std::string> GetMultiAwardItem1ByScore(int score);
  // This is the table itself and not a copy: what a caller adds or removes changes it for
  // everyone.
  static std::vector<Own<NinJaSportsPVPItem>>& GetMultiItemList();
  static std::vector<std::string> GetMultiScoreList();
  static std::vector<NinJaSportsPVPItem*> GetItemList();
  static std::vector<std::string> GetSroceList();
  static std::vector<std::string> GetPVPRankRewardList();
  static std::vector<NinJaPVPRankRewardItem*> GetNinJaPVPRankRewardItemList();
  static std::vector<Own<NinJaPVPRankRewardItem>>& GetNinjaMultiItemList();
  static NinJaBookItem* GetNinJaBookById(int id);
  static NinJaBookStatisItem* GetNinJaBookStatisItem(int maintype);
  static NinJaBookStatisSubItem* GetNinJaBookStatisSubIteme(int SubType);
  static int GetNinJaBookStateisCount();
  static NinJaBookCGItem* GetNinJaBookCGItemById(int id);
  // An empty list when no picture has the type.
  static std::vector<NinJaBookCGItem*> GetNinJaBookCGItemByType(int type);
  static std::vector<NinJaBookCGItem*> GetNinJaBookCGItem();
};

}  // namespace game
