/*
 * Keeps the auction house's tables and answers lookups in them, and separately turns an
 * equipment's XML into a record. Init names a callback for each of the three config files; these
 * put rows into the static lists through key maps, so a row with a known key updates the earlier
 * one. The lookups search the lists, not the maps, and need the files to have been read.
 * ParseAuctionEquipProp uses none of this state.
 */
#include "features/store/tables/AuctionData.h"

#include <pugixml.hpp>

#include "app/tools/DelimitedText.h"
#include "config/AppendOrUpdate.h"
#include "engine/core/Lists.h"

namespace game {

namespace {

void SortByOrder(auto& rows) {
  // The sort is stable, so rows with the same Order keep the sequence they had in the list.
  std::ranges::stable_sort(rows, {}, [](const auto& row) { return row->Order; });
}

template <class Number>
void ParseAttribute(pugi::xml_node row, const char* name, Number& field) {
  // In pugixml a missing attribute has an empty text as its value, not null, so the parser gets a
  // valid string either way.
  field = ParseNumber<Number>(row.attribute(name).value());
}

void ReadEquipValues(pugi::xml_node row, AuctionEquipDescInfo& equip) {
  auto read = [&](const char* name, auto& field) { ParseAttribute(row, name, field); };
  read("Cfg", equip.ConfigID);
  read("Amount", equip.Amount);
  read("EquipType", equip.EquipType);
  read("Job", equip.Job);
  read("PropPack", equip.PropPack);
  read("EquipStar", equip.EquipStar);
  read("EquipPower", equip.EquipPower);
  read("SuitProp", equip.SuitProp);
  read("RandomPropPower", equip.RandomPropPower);
  read("EquipDefaultStar", equip.EquipDefaultStar);
}

Own<AuctionEquipRandomPropInfo> ReadRandomProperty(pugi::xml_node row) {
  auto property = Make<AuctionEquipRandomPropInfo>();
  ParseAttribute(row, "Row", property->Row);
  const auto cells = ReadDelimited<std::vector<std::string>>(row.attribute("Value").value(), ",");
  // The value must have exactly four parts: "3,12,Attack,0.5" gives column 3, property 12, the
  // name Attack and the value 0.5. With any other number, for example when the name itself has a
  // comma, only Row is filled, and the caller still adds the property to its list.
  if (cells.size() != 4) return property;
  property->PropColID = ParseNumber<int64_t>(cells[0]);
  property->PropID = ParseNumber<int>(cells[1]);
  property->PropName = cells[2];
  property->PropValue = ParseNumber<double>(cells[3]);
  return property;
}

}  // namespace

void AuctionData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"auction_genre", LoadAuctionGenreComplete, Versions::Channel},
      {"auction_level", LoadAuctionLevelComplete, Versions::Channel},
      {"auction_desc", LoadAuctionDescComplete, Versions::Channel},
  });
  mAuctionGenreDic.clear();
  mAuctionLevelDic.clear();
  mAuctionDescDic.clear();
}

void AuctionData::Clear() {
  PATCHABLE(this);
  ClearWith(mAuctionGenreList, mAuctionLevelList, mAuctionDescList);
}

void AuctionData::LoadAuctionGenreComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each("auction_genres/auction_genre", [](const TbXmlNode&) {
    const int16_t id = Column("ID");
    AppendOrUpdate(mAuctionGenreList, mAuctionGenreDic, id, Make<AuctionGenreInfo>());
  });
}

void AuctionData::LoadAuctionLevelComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each<AuctionLevelInfo>("auction_levels/auction_level", [](const Own<AuctionLevelInfo>& row) {
    AppendOrUpdate(mAuctionLevelList, mAuctionLevelDic, row->Level, row);
  });
}

void AuctionData::LoadAuctionDescComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each<AuctionDescInfo>("auction_descs/auction_desc", [](const Own<AuctionDescInfo>& row) {
    AppendOrUpdate(mAuctionDescList, mAuctionDescDic, row->ID, row);
  });
  // Sorted only after all rows of the file are in, because an updated row may bring a different
  // Order.
  SortByOrder(mAuctionDescList);
}

std::vector<AuctionGenreInfo*> AuctionData::GetGenreByType(int type) {
  PATCHABLE(type);
  std::vector<AuctionGenreInfo*> genres = AllWhere(mAuctionGenreList, &AuctionGenreInfo::Type, type);
  // Sorts the list of pointers made for this call; mAuctionGenreList keeps its own sequence and
  // still owns the rows.
  SortByOrder(genres);
  return genres;
}

std::vector<AuctionGenreInfo*> AuctionData::GetChildGenre(int type, int id) {
  PATCHABLE(type, id);
  std::vector<AuctionGenreInfo*> genres = AllWhere(mAuctionGenreList, &AuctionGenreInfo::Type, type);
  // The type is the level of the children, not of the parent, and a category can have several
  // parents: it stays if id is among them.
  std::erase_if(genres, [&](AuctionGenreInfo* genre) { return !Contains(genre->Parent, id); });
  SortByOrder(genres);
  return genres;
}

AuctionGenreInfo* AuctionData::GetGenreInfo(int type, int id) {
  PATCHABLE(type, id);
  // Each level keeps its id in a different field: level 1 in MainTypeID, 2 in SubType and 3 in
  // MinType. So type 2 with id 5 finds the first category of level 2 whose SubType is 5.
  static constexpr std::array kIdOfLevel{&AuctionGenreInfo::MainTypeID, &AuctionGenreInfo::SubType,
                                         &AuctionGenreInfo::MinType};
  // Guards the array index below; a level outside 1 to 3 has no id field and finds nothing.
  if (type < 1 || type > std::ssize(kIdOfLevel)) return nullptr;
  for (const Own<AuctionGenreInfo>& genre : mAuctionGenreList)
    if (genre->Type == type && (*genre).*kIdOfLevel[type - 1] == id) return genre.Get();
  return nullptr;
}

AuctionLevelInfo* AuctionData::GetLevelInfo(int level) {
  PATCHABLE(level);
  return FirstWhere(mAuctionLevelList, &AuctionLevelInfo::Level, level);
}

Own<AuctionEquipDescInfo> AuctionData::ParseAuctionEquipProp(const std::optional<std::string>& xml) {
  PATCHABLE(xml);
  constexpr int kValuesRow = 0, kRecordRow = 1;
  pugi::xml_document document;
  // Absent text, XML that does not parse and a table without rows all give null, so callers must
  // check the result.
  if (!xml || !document.load_string(xml->c_str()) || !document.child("Table").child("Row")) return nullptr;
  auto equip = Make<AuctionEquipDescInfo>();
  equip->RandomPropList.clear();
  // The rows are of two kinds, told apart by their ID: 0 holds the equipment's own values, and 1
  // holds one random property if its Rec names that record. Others are skipped.
  for (pugi::xml_node row : document.child("Table").children("Row")) {
    int kind = 0;
    ParseAttribute(row, "ID", kind);
    if (kind == kValuesRow) ReadEquipValues(row, *equip);
    // The string_view makes this a comparison of the text; two plain char pointers would be
    // compared by address.
    if (kind == kRecordRow && row.attribute("Rec").value() == std::string_view("equip_random_prop_rec"))
      equip->RandomPropList.push_back(ReadRandomProperty(row));
  }
  return equip;
}

}  // namespace game
