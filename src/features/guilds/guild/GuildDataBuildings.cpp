/*
 * Chooses the class of a building row by its type, files the rows by type and level, and reads the
 * donation rows. MakeRow reads the Type column, lets CeateData pick the class and then has the row
 * read its columns; SetInBuildData puts finished rows into mBuildsList. The building lookups walk
 * that two-step table, first by type and then by level. Donations lie in a flat map by ID.
 */
#include "features/guilds/guild/GuildData.h"

#include "app/tools/GameTools.h"

namespace game {

Own<GuildBuildBaseData> GuildBuildBaseData::CeateData(int type) {
  PATCHABLE(type);
  Column::Source none;
  Own<GuildBuildBaseData> row;
  switch (type) {
    case 1:
      row = Make<GuildBuildType0Data>();
      break;
    case 2:
      row = Make<GuildBuildType1Data>();
      break;
    // These three types share a class, so the class alone doesn't tell them apart; the Type set
    // below does.
    case 3:
    case 4:
    case 5:
      row = Make<GuildBuildType2Data>();
      break;
    case 6:
      row = Make<GuildBuildType3Data>();
      break;
    default:
      // An unknown type still gives a row, of the base class, and not null.
      row = Make<GuildBuildBaseData>();
  }
  row->Type = type;
  return row;
}

// What scripts have replaced CeateData with may have made the row, so it is read afterwards.
Own<GuildBuildBaseData> GuildBuildBaseData::MakeRow() {
  Own<GuildBuildBaseData> row = CeateData(Column("Type"));
  row->ReadAnew();
  return row;
}

void GuildData::LoadGuidBuildDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // The table is emptied first because SetInBuildData adds to groups that exist: a level dropped
  // from the file would otherwise survive a reload.
  ConfigFile(o).Empty(mBuildsList).Each<GuildBuildBaseData>("guild_builds/guild_build", SetInBuildData);
}

void GuildData::SetInBuildData(const Own<GuildBuildBaseData>& data) {
  PATCHABLE(data);
  // The first row of a type creates its group and later ones join it: type 2 with levels 1 and 2
  // gives one entry with two rows.
  GuildBuildsData& builds = mBuildsList.FindOrAdd(data->Type);
  builds.Type = data->Type;
  builds.BuildList.Store(data->Level, data);
}

GuildBuildBaseData* GuildData::GetGuildBuildData(int type, int level) {
  PATCHABLE(type, level);
  GuildBuildsData* builds = mBuildsList.Find(type);
  return builds ? builds->BuildList.Find(level) : nullptr;
}

int GuildData::GetGuildBuildMaxLevel(int type) {
  PATCHABLE(type);
  // Takes the largest level and not the number of rows: levels 1, 2 and 5 give 5.
  int highest = 0;
  if (GuildBuildsData* builds = mBuildsList.Find(type))
    for (const auto& [level, row] : builds->BuildList) highest = std::max(highest, level);
  return highest;
}

std::vector<int> GuildData::GetGuildBuildTypesData() {
  PATCHABLE();
  std::vector<int> types;
  for (const auto& [type, builds] : mBuildsList) types.push_back(type);
  return types;
}

void GuildData::LoadGuild_donateDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each<GuildDonateItem>("guild_donates/guild_donate", [](const Own<GuildDonateItem>& row) {
    std::vector<std::string> reward = Column("RewardCapital");  // "type,number"
    // "3,500" gives type 3 and number 500, while "3" alone throws before the row is stored. Pieces
    // after the second are ignored.
    if (reward.size() < 2) throw Error("RewardCapital has no number");
    row->RewardCapitalType = GameTools::IntParse(reward[0]);
    row->RewardCapitalNum = GameTools::IntParse(reward[1]);
    mGuildDonateDataDic.Store(row->ID, row, Repeated::kFails);
  });
}

RowMap<int, GuildDonateItem>& GuildData::GetGuildDonateDataDic() {
  PATCHABLE();
  return mGuildDonateDataDic;
}

GuildDonateItem* GuildData::GetGuildDonateData(int id) {
  PATCHABLE(id);
  return mGuildDonateDataDic.Find(id);
}

}  // namespace game
