/*
 * Builds a rank list message under a chosen list name, reads its rows and aborts if there are more
 * rows than values. The members of each row are read as well.
 */
#include "features/guilds/rankings/RankDataProvider.h"
#include "features/guilds/rankings/RankLayouts.h"
#include "features/guilds/rankings/RecordToModel.h"
#include "fuzz/driver/FuzzBytes.h"

// A rank list of any layout. Whatever it counts, it has no more rows than values.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  static const std::vector<Own<RecordToModel>> lists = RankDataProvider::ModeTypeE();
  FuzzBytes bytes{{data, size}};
  // One number past the last list is possible and keeps the guild name set below: with 5 lists, a
  // byte of 11 gives 5.
  const size_t list = bytes.Take<uint8_t>() % (lists.size() + 1);
  const Own<VarList> message = bytes.TakeMessage(RankDataProvider::SERVER_CUSTOMMSG_WORLD_RANK);
  // Value 3 is overwritten next, so there must be at least four.
  if (message->GetCount() <= 3) return 0;
  message->SetString(3, RankDataProvider::guild_fight_power_rank_list);
  if (list < lists.size()) message->SetString(3, lists[list]->record_name);
  const RankRows rows = ReadRankRows(*message, "a").value_or(RankRows());
  if (int(rows.size()) > message->GetCount()) abort();
  for (const Own<RankSeverItemData>& row : rows) MembersOfRankedTeam(*row);
  return 0;
}
