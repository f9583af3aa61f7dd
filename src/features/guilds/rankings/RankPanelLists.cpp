/*
 * Takes in the lists that the server sends, keeps each under its record's name, and fills the
 * panel with the chosen one and the player's own row. onReciveRankList handles an arriving list,
 * while AysCheckIsSendMessage shows a stored one or asks for it. Both set rankItemData before they
 * call SetCurrentMyItemInfo, which does nothing while that is missing. The own row is the player's
 * entry in the list if there is one, and otherwise comes from the GetType method that
 * OwnRowOutsideList picks.
 */
#include "features/guilds/rankings/RankPanel.h"

#include "config/RowMap.h"
#include "config/texts/TextData.h"
#include "features/guilds/rankings/RankDataProvider.h"
#include "features/guilds/rankings/RankLayouts.h"
#include "session/role/RolePropQueryMgr.h"

namespace game {

namespace {

// Changes the row it is given and hands the same one back, so that calls can be chained.
Own<RankSeverItemData> WithGuild(const Own<RankSeverItemData>& row) {
  row->GuildName = RolePropQueryMgr::GuildName();
  if (row->GuildName.empty()) row->GuildName = TextData::GetTextByLua("UI_worldWar_040");
  return row;
}

}  // namespace

void RankPanel::onReciveRankList(VarList& args) {
  PATCHABLE(this, args);
  const Own<AllRankSeverItemData> list = Make<AllRankSeverItemData>();
  list->MaskRecord_name = args.GetString(3);
  list->data.clear();
  const std::optional<RankRows> rows = ReadRankRows(args, myName);
  if (rows) {
    // Rows are dropped after they were numbered, so the others keep their ranks: if the second of
    // three has an empty name, 1 and 3 remain.
    for (const Own<RankSeverItemData>& row : *rows)
      if (!FilterNoUseData(*row)) list->data.push_back(row);
    CheckAllRanKDataTable(list);
  }
  if (list->MaskRecord_name != mMyInfoRecordName) return;

  if (rows) InitPostion();
  // For a record of no known layout the data is empty. It isn't stored, but if it is the chosen
  // list the grid is still given no rows.
  GetCurrentSmartToSetData(list->data);
  // Has to come before SetCurrentMyItemInfo, which searches these rows and returns at once if they
  // are not there.
  rankItemData = list->data;
  SetModeTypeRenderData();
  SetCurrentMyItemInfo();
}

bool RankPanel::FilterNoUseData(const RankSeverItemData& addItem) const {
  PATCHABLE(this, addItem);
  // A missing name is not an empty one. The Team layout leaves the name out unless the player is a
  // member, and such rows must pass.
  return addItem.name.IsThere() && addItem.name.empty();
}

void RankPanel::CheckAllRanKDataTable(const Own<AllRankSeverItemData>& bigTypeData) {
  PATCHABLE(this, bigTypeData);
  if (auto* known = FirstWhere(allRanKDataTable, &AllRankSeverItemData::MaskRecord_name,
                               bigTypeData->MaskRecord_name)) {
    // Replacing the data keeps one entry for each record, so the first match is also the latest
    // list.
    known->data = bigTypeData->data;
  } else {
    allRanKDataTable.push_back(bigTypeData);
  }
}

void RankPanel::AysCheckIsSendMessage() {
  PATCHABLE(this);
  rankItemData =
      FieldOrNothing(FirstWhere(allRanKDataTable, &AllRankSeverItemData::MaskRecord_name, mMyInfoRecordName),
                     &AllRankSeverItemData::data);
  SetCurrentMyItemInfo();
  if (rankItemData.IsThere()) InitPostion();
  // While a list is awaited this passes nothing on, so the grid doesn't go on showing the rows of
  // the list chosen before.
  if (currentSmartController) GetCurrentSmartToSetData(Nullable(rankItemData));
  // Only a list that isn't stored is asked for; its answer then comes through onReciveRankList,
  // which does the remaining steps.
  rankItemData.IsThere() ? SetModeTypeRenderData() : RankDataProvider::SendRankTypeInfo(mMyInfoRecordName);
}

void RankPanel::SetCurrentMyItemInfo() {
  PATCHABLE(this);
  if (!rankItemData.IsThere()) return;
  // The rows of this list are guilds, so the player's own one carries the guild's name.
  const std::string ownName = mMyInfoRecordName == RankDataProvider::guild_fight_power_rank_list
                                  ? RolePropQueryMgr::GuildName()
                                  : myName;
  Own<RankSeverItemData> listed;  // the last of that name
  for (RankSeverItemData* row : AllWhere(rankItemData, &RankSeverItemData::name, ownName)) {
    // Each row of that name is marked, even when several match.
    row->isHave = true;
    listed = Own(row);
  }

  const Own<RankSeverItemData> own = listed ? listed : OwnRowOutsideList();
  Own entry(FirstWhere(allMyItemInfoTable, &AllMyRankSeverItemData::MaskRecord_name, mMyInfoRecordName));
  // There is one entry for each record, and its row is replaced whenever the list is shown again.
  if (!entry) {
    entry = allMyItemInfoTable.emplace_back(Make<AllMyRankSeverItemData>());
    entry->MaskRecord_name = mMyInfoRecordName;
  }
  entry->data = own;
  // The row is null for a list that has none for an absent player, so GetcurrentItemInfoClass is
  // called with null as well.
  GetcurrentItemInfoClass(own);
}

bool RankPanel::IsTeamRank(const std::string& RecordName) const {
  PATCHABLE(this, RecordName);
  return RankDataProvider::TeamListNumber(RecordName) != 0;
}

Own<RankSeverItemData> RankPanel::OwnRowOutsideList() {
  using Lists = RankDataProvider;
  constexpr int kListsOfType = 3;
  const std::string record = mMyInfoRecordName;
  if (record == Lists::level_rank_list) return GetType1ItemData();
  if (record == Lists::player_fight_power_rank_list_Record) return GetType2ItemData();
  if (record == Lists::partner_fight_power_rank_list_Record) return GetType3ItemData();
  if (record == Lists::guild_fight_power_rank_list) return GetType4ItemData();
  if (const int slot = Lists::EquipmentListNumber(record)) return GetType5ItemData_type(slot);
  if (record == Lists::adventure_book_rank_list) return GetType6ItemData();
  if (record == Lists::renown_rank_list) return GetType7ItemData();
  if (record == Lists::war_medal_rank_list) return GetType9ItemData();
  if (record == Lists::ninja_arena_rank_list) return GetType10ItemData();
  if (record == Lists::single_matching_rank_list || record == Lists::multi_matching_rank_list)
    return GetType11ItemData();

  constexpr std::array kOfTeams{&RankPanel::GetType12ItemData, &RankPanel::GetType13ItemData,
                                &RankPanel::GetType14ItemData};
  // Lists of teams are numbered from 1 and shared out in threes. Number 5 gives 4, so 4 / 3 = 1
  // picks GetType13ItemData and 4 % 3 + 1 = 2 is its type.
  const int team = Lists::TeamListNumber(record) - 1;
  // A record that is no team's gives -1, which must be caught first, since -1 / 3 is 0 and would
  // pick the first method. Number 10 gives 3 and lies past the last one.
  if (team < 0 || size_t(team / kListsOfType) >= kOfTeams.size()) return nullptr;
  return (this->*kOfTeams[team / kListsOfType])(team % kListsOfType + 1);
}

Own<RankSeverItemData> RankPanel::UnrankedRow() const {
  Own<RankSeverItemData> row = Make<RankSeverItemData>();
  // Ranks in a list begin at 1, so -1 marks a player who isn't in it.
  row->rank = -1;
  row->name = myName;
  row->level = mylevel;
  row->job = myJob;
  row->sex = mySex;
  row->HeadFrame = myHeadFrame;
  return row;
}

Own<RankSeverItemData> RankPanel::GetType1ItemData() {
  PATCHABLE(this);
  return WithGuild(UnrankedRow());
}

Own<RankSeverItemData> RankPanel::GetType2ItemData() {
  PATCHABLE(this);
  Own<RankSeverItemData> row = WithGuild(UnrankedRow());
  row->power = myPower;
  return row;
}

Own<RankSeverItemData> RankPanel::GetType3ItemData() {
  PATCHABLE(this);
  Own<RankSeverItemData> row = UnrankedRow();
  // A partner's row names its owner by any of three ids, so all of them get the player's.
  row->uid = row->RGuid = row->rguid = RolePropQueryMgr::RGuid();
  return row;
}

Own<RankSeverItemData> RankPanel::GetType4ItemData() {
  PATCHABLE(this);
  return nullptr;
}

// The type is the number that EquipmentListNumber found in the record, and isn't 0 when
// OwnRowOutsideList calls this.
Own<RankSeverItemData> RankPanel::GetType5ItemData_type(int type) {
  PATCHABLE(this, type);
  return nullptr;
}

Own<RankSeverItemData> RankPanel::GetType6ItemData() {
  PATCHABLE(this);
  return nullptr;
}

Own<RankSeverItemData> RankPanel::GetType7ItemData() {
  PATCHABLE(this);
  return nullptr;
}

Own<RankSeverItemData> RankPanel::GetType8ItemData_type(int type) {
  PATCHABLE(this, type);
  return nullptr;
}

Own<RankSeverItemData> RankPanel::GetType9ItemData() {
  PATCHABLE(this);
  return nullptr;
}

Own<RankSeverItemData> RankPanel::GetType10ItemData() {
  PATCHABLE(this);
  return nullptr;
}

// Serves both matching lists, which also share one layout.
Own<RankSeverItemData> RankPanel::GetType11ItemData() {
  PATCHABLE(this);
  return nullptr;
}

// Stands for team lists 1 to 3, with type as the place among them.
Own<RankSeverItemData> RankPanel::GetType12ItemData(int type) {
  PATCHABLE(this, type);
  return nullptr;
}

// Stands for team lists 4 to 6, whose types again run from 1 to 3.
Own<RankSeverItemData> RankPanel::GetType13ItemData(int type) {
  PATCHABLE(this, type);
  return nullptr;
}

// Stands for team lists 7 to 9, again with types 1 to 3.
Own<RankSeverItemData> RankPanel::GetType14ItemData(int type) {
  PATCHABLE(this, type);
  return nullptr;
}

}  // namespace game
