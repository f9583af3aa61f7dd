/*
 * Turns the message of a rank list into rows, and a team's row into its members. ReadRankRows
 * looks up a layout by the record's name at place 3, and the layout names the row's fields in the
 * order in which the message holds them. One Values runs through all the rows from place 5 on, so
 * a layout that reads one value too many or too few shifts each row after it. Teams come as
 * comma-separated texts, which ReadMember takes apart, both for the row itself and for the list of
 * members.
 */
#include "features/guilds/rankings/RankLayouts.h"

#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/Lists.h"
#include "engine/core/text/Text.h"
#include "features/guilds/guild/GuildData.h"
#include "features/guilds/rankings/RankDataProvider.h"
#include "net/values/VarList.h"

namespace game {

namespace rank_layout {
namespace {

using Row = RankSeverItemData;
using Lists = RankDataProvider;

// The values of a row, each read as the type of its field.
struct Values {
  const VarList& message;
  int place;

  // The fold over the comma runs from left to right, so the order of the arguments is the order of
  // the values in the message. The type of each field chooses its Take, and with it the getter.
  void Read(auto&&... fields) { (Take(fields), ...); }

  // A field of 64 bits whose value comes with 32.
  struct Narrow {
    int64_t& field;
  };
  void Take(Narrow number) { number.field = message.GetInt(place++); }
  void Take(int& field) { field = message.GetInt(place++); }
  void Take(int64_t& field) { field = message.GetInt64(place++); }
  void Take(std::string& field) { field = message.GetString(place++); }
  void Take(Nullable<std::string>& field) { field = message.GetString(place++); }
  void Take(Row& looks) {
    Read(looks.HeadFrame, looks.clothing, looks.jewelry, looks.tailor, looks.WeaponClothing,
         looks.CurrTransPartner);
  }
};
using Narrow = Values::Narrow;

// The row itself stands for the six values of a player's looks.
Row& Looks(Row& row) {
  return row;
}

void Level(Values& in, Row& r) {
  in.Read(r.rguid, r.name, r.level, r.job, r.sex, Narrow{r.power}, r.Resource, r.GuildName, Looks(r));
}

void Power(Values& in, Row& r) {
  in.Read(r.rguid, r.name, r.level, r.job, r.sex, Narrow{r.power}, r.Resource, Looks(r), r.GuildName);
  r.recordName = Lists::player_fight_power_rank_list_Record;
}

void Partners(Values& in, Row& r) {
  in.Read(r.name, r.uid, r.partner1_id, r.partner2_id, Narrow{r.power}, r.Resource, r.job, r.sex, r.level,
          Looks(r), r.GuildName);
  // This message gives the player's id once, as uid, so it is copied to have rguid filled as in
  // the other players' rows.
  r.rguid = r.uid;
}

void Guild(Values& in, Row& r) {
  std::string flag;
  // Power is read with 64 bits here and number with 32, the reverse of the layouts that wrap power
  // in Narrow and read number plainly.
  in.Read(r.guildRGuid, flag, r.name, r.level, Narrow{r.number}, r.maxnumber, r.activity, r.power);
  // The flag arrives as the text of a number; one without flag data gives an empty icon path.
  r.pic = FieldOr(GuildData::GetFlagData(GameTools::LongParse(flag)), &GuildFlagData::IconPath, "");
}

void Equipment(Values& in, Row& r) {
  in.Read(r.RGuid, r.equipId, r.name, r.sex, r.job, r.level, Narrow{r.power}, r.equipStar, Looks(r),
          r.GuildName, r.Resource);
  r.rguid = r.RGuid;
}

// Keeps guildName and GuildName the same, with a configured text in both for a player without a
// guild.
void NameGuild(Row& r) {
  if (r.guildName.empty()) r.guildName = TextData::GetTextByLua("UI_worldWar_035");
  r.GuildName = r.guildName;
}

void AdventureBook(Values& in, Row& r) {
  in.Read(r.rguid, r.name, r.job, r.sex, r.mylevel, r.guildName, r.level, r.number, Looks(r), r.Resource);
  // The value in the message is one below the level kept in the row, so 4 becomes 5. The largest
  // int stays as it is, since adding to it would overflow.
  if (r.level < std::numeric_limits<int>::max()) ++r.level;
  NameGuild(r);
}

void Renown(Values& in, Row& r) {
  in.Read(r.rguid, r.name, r.job, r.sex, r.level, r.guildName, r.number, Looks(r), r.Resource);
  NameGuild(r);
}

void WarMedals(Values& in, Row& r) {
  in.Read(r.rguid, r.name, r.job, r.sex, r.level, r.number, Looks(r), r.GuildName, r.Resource);
}

void Arena(Values& in, Row& r) {
  in.Read(r.rguid, r.name, r.job, r.sex, Narrow{r.power}, r.level, r.Resource, Looks(r), r.GuildName);
}

void Matching(Values& in, Row& r) {
  in.Read(r.rguid, r.name, r.sex, r.job, r.level, r.sroce, Looks(r), r.GuildName, r.Resource);
}

// A team's members come as two texts: their names, from the second place on, and 13 values for each. What
// these lack is empty.
constexpr size_t kValuesOfMember = 13;

// Returns a copy, so the result outlives the text that the pieces point into.
std::string PieceAt(const std::vector<std::string_view>& pieces, size_t index) {
  return std::string(index < pieces.size() ? pieces[index] : "");
}

// Each call of next moves on by one piece, so the statements must keep the order of the text. They
// take 1 + 3 + 2 + 7 pieces, which has to equal kValuesOfMember. The pieces may point into the
// row's own infoStr, so that field must not be written here.
void ReadMember(Row& r, const std::vector<std::string_view>& values, size_t place) {
  auto next = [&] { return PieceAt(values, place++); };
  r.rguid = r.uid = GameTools::LongParse(next());
  for (int* number : {&r.sex, &r.job, &r.level}) *number = GameTools::IntParse(next());
  for (int64_t* number : {&r.power, &r.HeadFrame}) *number = GameTools::LongParse(next());
  r.clothing = GameTools::IntParse(next());
  r.jewelry = next();
  r.tailor = next();
  r.WeaponClothing = GameTools::IntParse(next());
  r.CurrTransPartner = GameTools::LongParse(next());
  r.GuildName = next();
  r.Resource = next();
}

void Team(Values& in, Row& r) {
  in.Read(r.uidStr, r.TowerNameStr, r.infoStr, r.time);
  // From "x,Ann,Bob" this takes Ann, the piece at index 1, as both the captain and the team's
  // name.
  r.TowerName = r.captainname = PieceAt(Split(r.TowerNameStr, ','), 1);
  // The first member's values fill the row itself, so a team's row carries that member's looks,
  // level and guild.
  ReadMember(r, Split(r.infoStr, ','), 0);
}

using Layout = void (*)(Values&, Row&);

Layout LayoutOf(const std::string& record) {
  const std::pair<const std::string&, Layout> layouts[] = {
      {Lists::level_rank_list, Level},
      {Lists::player_fight_power_rank_list_Record, Power},
      {Lists::partner_fight_power_rank_list_Record, Partners},
      {Lists::guild_fight_power_rank_list, Guild},
      {Lists::adventure_book_rank_list, AdventureBook},
      {Lists::renown_rank_list, Renown},
      {Lists::war_medal_rank_list, WarMedals},
      {Lists::ninja_arena_rank_list, Arena},
      {Lists::single_matching_rank_list, Matching},
      {Lists::multi_matching_rank_list, Matching},
  };
  // Exact names are tried first, then the two families of numbered lists, where 0 means that the
  // record isn't one of them.
  for (const auto& [list, layout] : layouts)
    if (list == record) return layout;
  if (Lists::EquipmentListNumber(record)) return Equipment;
  return Lists::TeamListNumber(record) ? Team : nullptr;
}

}  // namespace
}  // namespace rank_layout

std::optional<RankRows> ReadRankRows(const VarList& message, const std::string& myName) {
  const rank_layout::Layout layout = rank_layout::LayoutOf(message.GetString(3));
  if (!layout) return std::nullopt;
  RankRows rows;
  rank_layout::Values values{message, 5};
  // Stops at the smaller of the two limits. A count of 0 gives rows that are there but empty,
  // which callers can tell from the nothing of an unknown layout.
  for (int rank = 1, count = message.GetInt(4); rank <= count && values.place < message.GetCount(); ++rank) {
    RankSeverItemData& row = *rows.emplace_back(Make<RankSeverItemData>());
    layout(values, row);
    // The rank isn't in the message; it follows from the order of the rows, counted from 1.
    row.rank = rank;
    row.isSelect = rank == 1;
    // The Team layout sets no name. Giving the player's own team their name lets
    // SetCurrentMyItemInfo find it by name, as in the other lists.
    if (layout == rank_layout::Team && Contains(Split(row.TowerNameStr, ','), myName)) row.name = myName;
  }
  return rows;
}

RankRows MembersOfRankedTeam(const RankSeverItemData& team) {
  using namespace rank_layout;
  const std::vector<std::string_view> names = Split(team.TowerNameStr, ','),
                                      values = Split(team.infoStr, ',');
  RankRows members;
  // With 26 values the places are 0 and 13, which pair with the names at 1 and 2, since the piece
  // at 0 isn't a member's name.
  for (size_t place = 0; place < values.size(); place += kValuesOfMember) {
    const std::string name = PieceAt(names, place / kValuesOfMember + 1);
    if (name.empty()) continue;
    RankSeverItemData& member = *members.emplace_back(Make<RankSeverItemData>());
    // The index is the place of the member's first value, so it goes 0, 13, 26 and not 0, 1, 2.
    member.index = int(place);
    member.name = name;
    ReadMember(member, values, place);
  }
  return members;
}

}  // namespace game
