/*
 * Loads the arena's tiers and season rewards and the ninja book from six config files, and answers
 * lookups in them. Init pairs the file names with callbacks, and a callback fills one or two
 * static tables through ConfigFile. The getters read those tables, so they have rows to find once
 * the callbacks have run. Tiers are split by their Type column into a map for single players and a
 * list for teams, and both go through the same two helpers, TierOfScore and ScoreRanges.
 */
#include "features/pvp/arena/NinJaSportsPVP.h"

#include "app/tools/GameTools.h"
#include "config/Column.h"
#include "config/ConfigFile.h"
#include "config/Repeated.h"

namespace game {

namespace {

// Serves the map of single tiers and the vector of team tiers alike, as EntryOf takes the row out
// of either kind of entry. The tiers must come in ascending order of Score, since the first one
// that reaches the score wins.
template <class Tiers>
NinJaSportsPVPItem* TierOfScore(const Tiers& tiers, int score) {
  // With tiers ending at 100 and 300, a score of 100 gives the first and 101 the second, while 301
  // runs out of the loop. Scores of 0 or less fall into the first tier.
  for (const auto& entry : tiers)
    if (EntryOf(entry)->Score >= score) return EntryOf(entry);
  return nullptr;
}

// "101-300&Adept" for each.
template <class Tiers>
std::vector<std::string> ScoreRanges(const Tiers& tiers) {
  std::vector<std::string> ranges;
  // Starting from 0 makes the first range begin at 1: tiers ending at 100 and 300 give "1-100&"
  // and "101-300&", each with its ParagraphDec behind it.
  int64_t below = 0;
  for (const auto& entry : tiers) {
    const NinJaSportsPVPItem& tier = *EntryOf(entry);
    ranges.push_back(GameTools::StringBuilder({below + 1, "-", tier.Score, "&", tier.ParagraphDec}));
    // The next range begins one above this tier's top, so the ranges have no gap or overlap as
    // long as the scores rise.
    below = tier.Score;
  }
  return ranges;
}

}  // namespace

void NinJaSportsPVP::Init() {
  PATCHABLE(this);
  // LoadMultiRewardsComplete is bound to this object because it marks mLoaded; the other callbacks
  // are static.
  LoadConfigs({
      {"ninja_sport_pvp", LoadTiersComplete},
      {"ninjia_book_trajectory", LoadTrajectoryComplete},
      {"ninjia_book_statistics", LoadStatisticsComplete},
      {"ninjia_book_cg", LoadPicturesComplete},
      {"single_matchmaking_season_rank_reward", LoadSingleRewardsComplete},
      {"multi_matchmaking_season_rank_reward", {this, &NinJaSportsPVP::LoadMultiRewardsComplete}},
  });
}

void NinJaSportsPVP::Clear() {
  PATCHABLE(this);
  // The tables are static and outlive the object, so their rows have to be dropped explicitly.
  ClearWith(mNinJaSportsPVPItemDic, mNinJaBookItemDic, mNinJaBookStatisItemDic, mNinJaBookStatisSubItemDic,
            mNinJaBookCGItemDic, mNinJaPVPRankRewardItemDic, mNinjaMultiRewardItemDic, mNinJaMultiPvpList);
}

void NinJaSportsPVP::LoadTiersComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mNinJaSportsPVPItemDic)
      .Each<NinJaSportsPVPItem>("ninja_sport_pvps/ninja_sport_pvp", [](const Own<NinJaSportsPVPItem>& tier) {
        // A row goes to one place: Type 1 to the team list in file order, any other Type to the
        // map under its ID. Column reads from the row being loaded, so Type needs no field in the
        // item.
        Column("Type").Is(1) ? mNinJaMultiPvpList.push_back(tier)
                             : mNinJaSportsPVPItemDic.Store(tier->ID, tier);
      });
}

void NinJaSportsPVP::LoadTrajectoryComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mNinJaBookItemDic, "ninjia_book_trajectorys/ninjia_book_trajectory",
                       &NinJaBookItem::ID);
}

void NinJaSportsPVP::LoadStatisticsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  constexpr const char* kRows = "ninjia_book_statisticss/ninjia_book_statistics";
  // Goes through the same rows twice, for the categories and then for their parts. Rows may share
  // a SortType, and kIgnored passes over the repeats: SortTypes 1, 1 and 2 make two categories.
  ConfigFile(o)
      .Reload(mNinJaBookStatisItemDic, kRows, &NinJaBookStatisItem::SortType, Repeated::kIgnored)
      .Reload(mNinJaBookStatisSubItemDic, kRows, &NinJaBookStatisSubItem::SubType);
}

void NinJaSportsPVP::LoadPicturesComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mNinJaBookCGItemDic, "ninjia_book_cgs/ninjia_book_cg", &NinJaBookCGItem::StoryID);
}

void NinJaSportsPVP::LoadSingleRewardsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mNinJaPVPRankRewardItemDic, "Object/Property", &NinJaPVPRankRewardItem::ID);
}

void NinJaSportsPVP::LoadMultiRewardsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // The target is a list, so no key is given. This is the one callback here that marks mLoaded.
  ConfigFile(o).Reload(mNinjaMultiRewardItemDic, "Object/Property").Mark(mLoaded);
}

NinJaSportsPVPItem* NinJaSportsPVP::GetNinJaSportsPVPItemByScore(int score) {
  PATCHABLE(score);
  return TierOfScore(mNinJaSportsPVPItemDic, score);
}

NinJaSportsPVPItem* NinJaSportsPVP::GetNinjaMultiPVPItemByScore(int score) {
  PATCHABLE(score);
  NinJaSportsPVPItem* tier = TierOfScore(mNinJaMultiPvpList, score);
  // Null comes back just for an empty list, which has to be ruled out before back() may be called.
  return tier || mNinJaMultiPvpList.empty() ? tier : mNinJaMultiPvpList.back().Get();
}

Nullable<std::string> NinJaSportsPVP::GetMultiTitleName(int score) {
  PATCHABLE(score);
  return FieldOr(GetNinjaMultiPVPItemByScore(score), &NinJaSportsPVPItem::ParagraphDec, "");
}

int NinJaSportsPVP::GetMultiMaxCountByScore(int score) {
  PATCHABLE(score);
  return FieldOr(GetNinjaMultiPVPItemByScore(score), &NinJaSportsPVPItem::ChangeNum);
}

Nullable<std::string> NinJaSportsPVP::GetMultiAwardItem1ByScore(int score) {
  PATCHABLE(score);
  return FieldOr(GetNinjaMultiPVPItemByScore(score), &NinJaSportsPVPItem::RewardItem1, "");
}

std::vector<Own<NinJaSportsPVPItem>>& NinJaSportsPVP::GetMultiItemList() {
  PATCHABLE();
  return mNinJaMultiPvpList;
}

std::vector<std::string> NinJaSportsPVP::GetMultiScoreList() {
  PATCHABLE();
  return ScoreRanges(mNinJaMultiPvpList);
}

std::vector<NinJaSportsPVPItem*> NinJaSportsPVP::GetItemList() {
  PATCHABLE();
  return mNinJaSportsPVPItemDic.List();
}

std::vector<std::string> NinJaSportsPVP::GetSroceList() {
  PATCHABLE();
  return ScoreRanges(mNinJaSportsPVPItemDic);
}

std::vector<std::string> NinJaSportsPVP::GetPVPRankRewardList() {
  PATCHABLE();
  return ScoreRanges(mNinJaSportsPVPItemDic);
}

std::vector<NinJaPVPRankRewardItem*> NinJaSportsPVP::GetNinJaPVPRankRewardItemList() {
  PATCHABLE();
  return mNinJaPVPRankRewardItemDic.List();
}

std::vector<Own<NinJaPVPRankRewardItem>>& NinJaSportsPVP::GetNinjaMultiItemList() {
  PATCHABLE();
  return mNinjaMultiRewardItemDic;
}

NinJaBookItem* NinJaSportsPVP::GetNinJaBookById(int id) {
  PATCHABLE(id);
  return mNinJaBookItemDic.Find(id);
}

// The argument is matched with SortType, the table's key, and not with the row's MainType.
NinJaBookStatisItem* NinJaSportsPVP::GetNinJaBookStatisItem(int maintype) {
  PATCHABLE(maintype);
  return mNinJaBookStatisItemDic.Find(maintype);
}

NinJaBookStatisSubItem* NinJaSportsPVP::GetNinJaBookStatisSubIteme(int SubType) {
  PATCHABLE(SubType);
  return mNinJaBookStatisSubItemDic.Find(SubType);
}

// Counts the distinct SortTypes, not the rows of the file.
int NinJaSportsPVP::GetNinJaBookStateisCount() {
  PATCHABLE();
  return int(mNinJaBookStatisItemDic.size());
}

// The id is a StoryID, as the pictures are stored under that column and not under their ID.
NinJaBookCGItem* NinJaSportsPVP::GetNinJaBookCGItemById(int id) {
  PATCHABLE(id);
  return mNinJaBookCGItemDic.Find(id);
}

std::vector<NinJaBookCGItem*> NinJaSportsPVP::GetNinJaBookCGItemByType(int type) {
  PATCHABLE(type);
  // Type isn't a key, so this goes through the whole table and may match several pictures.
  return AllWhere(mNinJaBookCGItemDic, &NinJaBookCGItem::Type, type);
}

std::vector<NinJaBookCGItem*> NinJaSportsPVP::GetNinJaBookCGItem() {
  PATCHABLE();
  return mNinJaBookCGItemDic.List();
}

}  // namespace game
