/*
 * Turns an XML element of the item or equipment table into a row, files it in ItemData's
 * catalogues and answers for the columns kept outside the row. AddItemData and AddEquipData make
 * the row, FillFrom reads its columns, and AddRow stores it. Columns that few rows have go into
 * ItemData's stores under the row's ID, and the accessors at the end read them back by that ID. So
 * ID has to be read before the first of those columns, and all of them before AddRow asks for
 * SubType.
 */
#include "app/log/LogManager.h"
#include "app/tools/DelimitedText.h"
#include "features/items/CostText.h"
#include "features/items/ItemData.h"

// How the rows of items and equipment are read, and the columns that ItemData keeps. Their fields can't name
// the columns, as those of other tables do: a dozen columns have no field, and while files have others before
// the ID, exports need that field first.

namespace game {

// Names of effects by a number. Only entries of exactly two parts count, and of a number only the first.
template <class Key>
static tsl::ordered_map<Key, std::string> ReadEffects(const std::string& text, std::string_view separators) {
  tsl::ordered_map<Key, std::string> effects;
  // With the separators ",:" the text "1:a,2:b,1:c" gives a for 1 and b for 2, and the second 1 is
  // logged.
  for (const DelimitedText& entry : DelimitedText{text, separators}.Parts())
    if (std::vector<DelimitedText> parts = entry.Parts(); parts.size() == 2)
      if (!effects.emplace(ParseNumber<Key>(parts[0].text), parts[1].text).second)
        LogManager::LogError("equipment.xml Repeat effect ", parts[0].text, " in ", text);
  return effects;
}

// "601:3,602": item and count, of which there is one when it isn't said.
static std::vector<Own<ItemCost>> ReadChoices(const std::string& text) {
  std::vector<Own<ItemCost>> choices;
  for (const DelimitedText& entry : DelimitedText{text, ",:"}.Parts()) {
    // Without this, the empty piece after a trailing comma would add one of item 0.
    if (entry.text.empty()) continue;
    std::vector<DelimitedText> parts = entry.Parts();
    const int item = ParseNumber<int>(parts[0].text);
    // Parts after the second are ignored, so "601:3:9" is three of 601, where CostsOf would drop
    // the entry.
    choices.push_back(Make<ItemCost>(item, parts.size() > 1 ? ParseNumber<int>(parts[1].text) : 1));
  }
  return choices;
}

// Files the columns under ID, which must be set by then. Column is given just a name, so it relies
// on the Column::Source that the calling FillFrom holds.
void CatalogueItem::StoreAuctionTypes() const {
  ItemData::sMainTypeID->Add(ID, Column("MainTypeID").As<uint8_t>());
  ItemData::sSubType->Add(ID, Column("SubType").As<uint16_t>());
  ItemData::sMinType->Add(ID, Column("MinType").As<uint16_t>());
}

// Kept apart from StoreAuctionTypes because both kinds of row read other columns, BasePrice among
// them, between the two groups.
void CatalogueItem::StoreAuctionPrices() const {
  ItemData::sUncommon->Add(ID, Column("Uncommon").As<uint8_t>());
  ItemData::sPreSellTime->Add(ID, Column("PreSellTime").As<int>());
  ItemData::sWorldAuctionBidPrice->Add(ID, Column("WorldAuctionBidPrice").As<int>());
  ItemData::sGuildAuctionBidPrice->Add(ID, Column("GuildAuctionBidPrice").As<int>());
  ItemData::sWorldAuctionBuyPrice->Add(ID, Column("WorldAuctionBuyPrice").As<int>());
  ItemData::sGuildAuctionBidMaxPrice->Add(ID, Column("GuildAuctionBidMaxPrice").As<int>());
}

void ItemDataItem::FillFrom(const TbXmlNode& element) {
  // Makes this element the one that the columns below are read from, so it has to stay in scope
  // until the last of them.
  Column::Source source(element);
  COLUMN(ShowLimit);
  // Has to come before the first Add below, since until then ID is 0 and the value would be filed
  // under 0.
  COLUMN(ID);
  COLUMN(Photo);
  COLUMN(Script);
  COLUMN(SortPriority);
  COLUMN(ColorLevel);
  COLUMN(TabType);
  COLUMN(ScriptName);
  COLUMN(Level);
  COLUMN(ItemType);
  COLUMN(Durability);
  COLUMN(CollectType);
  COLUMN(LimitLevel).Or(1);
  ItemData::sLimitMaxLevel->Add(ID, Column("LimitMaxLevel").As<uint16_t>());
  COLUMN(SellPrice);
  // COLUMN takes one name for both field and column. Where the two differ, as here, the assignment
  // is written out.
  JobLimit = Column("Job").Or(123);
  COLUMN(UseEffect);
  COLUMN(ValidItemId);
  ItemData::sEffectID->Add(ID, Column("EffectID").As<std::string>());
  COLUMN(AimItem);
  ItemData::sEffectValue1->Add(ID, Column("EffectValue1").As<std::string>());
  ItemData::sEffectValue2->Add(ID, Column("EffectValue2").As<std::string>());
  PackId = Column("PropPack");
  COLUMN(UseNum);
  COLUMN(CoolDownType);
  COLUMN(CoolDownTime);
  COLUMN(IsUse);
  COLUMN(IsSell).Or(1);
  COLUMN(SellLevel);
  COLUMN(Resource).Or("Prefab/Effect/Common/fx_diaoluo_bag");
  COLUMN(JumpRelation);
  COLUMN(CapitalType).Or(-1);
  COLUMN(IsClip).Is<uint8_t>(1);
  SelectItemList = ReadChoices(Column("SelectItem"));
  CanSellInAuction = Column("Auction");
  COLUMN(DayLimitCount);
  COLUMN(InitMagatamaId);
  // AddRow's check of SubType depends on this having run.
  StoreAuctionTypes();
  COLUMN(BasePrice);
  StoreAuctionPrices();
  // A semicolon parts the entries and a comma the item from its count: "501,2;502,1" is two of 501
  // and one of 502. An entry without exactly two parts is dropped.
  Compose = CostsOf<ItemCost>(Column("Compose"), ";,");
  chipid = Column("ChipId");
  chipcount = Column("ChipCount");
  COLUMN(Way).OrNothing();
}

void EquipDataItem::FillFrom(const TbXmlNode& element) {
  Column::Source source(element);
  COLUMN(ShowLimit);
  COLUMN(ID);
  COLUMN(Photo);
  COLUMN(Script).Or("Equipment");
  // Equipment keeps ItemType, IsUse and IsSell in the stores, while items have them as fields.
  ItemData::sItemType->Add(ID, Column("ItemType").As<uint8_t>());
  // Any number other than 0 counts as true, not just 1.
  isMaterial = Column("IsMaterial").As<int>() != 0;
  COLUMN(SortPriority).Or(99999);
  COLUMN(ColorLevel);
  COLUMN(Level);
  COLUMN(LimitLevel).As<uint8_t>();
  COLUMN(LimitMaxLevel);
  COLUMN(SellPrice);
  JobLimit = Column("Job");
  SuitId = Column("SuitProp");
  COLUMN(EquipType);
  COLUMN(EquipDefaultStar);
  PackId = Column("PropPack");
  // A missing column is stored as 1, because the store itself is made with a default of 0.
  ItemData::sIsUse->Add(ID, Column("IsUse").Or(1).As<int>());
  ItemData::sIsSell->Add(ID, Column("IsSell").As<uint8_t>());
  COLUMN(Resource);
  COLUMN(Model).EvenEmpty();
  COLUMN(BandTrans);
  CanMake = Column("IsMake").Is(0);
  CanSellInAuction = Column("Auction");
  StoreAuctionTypes();
  COLUMN(UncommonMainTypeID);
  COLUMN(UncommonSubType);
  COLUMN(UncommonMinType);
  COLUMN(BasePrice);
  COLUMN(EquipFightPower);
  StoreAuctionPrices();
  // The two effect columns use different separators: "5:a,6:b" here, but "5,a;6,b" for StarEffect.
  ModelEffect = ReadEffects<int64_t>(Column("ModelEffect"), ",:");
  StarEffect = ReadEffects<int>(Column("StarEffect"), ";,");
  // CantBaptize answers with this column.
  ItemData::sRandom->Add(ID, Column("Random").As<uint8_t>());
  Compose = CostsOf<ItemCost>(Column("Compose"), ";,");
  COLUMN(Way).OrNothing();
}

// Adds a row to a catalogue and, when it can be sold there, to the auction's list.
template <class Row>
static void AddRow(const Own<Row>& row, RowMap<int64_t, Row>& rows, std::vector<Own<Row>>& auction) {
  rows.Store(row->ID, row);
  // SubType is fetched from the store by ID, so the row must be filled by now. A row marked for
  // the auction whose SubType is 0 stays in the catalogue but isn't listed.
  if (row->CanSellInAuction == 1 && row->SubType() != 0) auction.push_back(row);
}

// Reads a row and puts it in the catalogue, first taking an earlier row with the same ID off the
// auction list. That list holds its own reference, so replacing the row in mItemDic alone would
// leave the old one listed.
void ItemData::AddItemData(const TbXmlNode& node) {
  PATCHABLE(node);
  const Own<ItemDataItem> row = Make<ItemDataItem>();
  row->FillFrom(node);
  // A channel's item takes the place of the earlier one there, too.
  if (ItemDataItem* earlier = mItemDic.Find(row->ID))
    std::erase_if(mAuctionItemList, [&](const Own<ItemDataItem>& listed) { return listed.Get() == earlier; });
  // Comes after the removal, because once the new row is stored the map no longer leads to the
  // earlier one.
  AddRow(row, mItemDic, mAuctionItemList);
}

void ItemData::AddEquipData(const TbXmlNode& node) {
  PATCHABLE(node);
  const Own<EquipDataItem> row = Make<EquipDataItem>();
  row->FillFrom(node);
  AddRow(row, mEquipDic, mAuctionEquipList);
}

// This accessor and those below look the value up by ID on each call, so a row whose ID is changed
// answers with the columns of another.
uint16_t ItemDataItem::LimitMaxLevel() const {
  PATCHABLE(this);
  return ItemData::sLimitMaxLevel->GetValue(ID).As<uint16_t>();
}

std::string ItemDataItem::EffectID() const {
  PATCHABLE(this);
  return ItemData::sEffectID->GetValue(ID).AsText();
}

std::string ItemDataItem::EffectValue1() const {
  PATCHABLE(this);
  return ItemData::sEffectValue1->GetValue(ID).AsText();
}

std::string ItemDataItem::EffectValue2() const {
  PATCHABLE(this);
  return ItemData::sEffectValue2->GetValue(ID).AsText();
}

uint8_t CatalogueItem::MainTypeID() const {
  PATCHABLE(this);
  return ItemData::sMainTypeID->GetValue(ID).As<uint8_t>();
}

uint16_t CatalogueItem::SubType() const {
  PATCHABLE(this);
  return ItemData::sSubType->GetValue(ID).As<uint16_t>();
}

// The column is read as 16 bits, so the answer stays within 0 to 65535 although it is an int.
int CatalogueItem::MinType() const {
  PATCHABLE(this);
  return ItemData::sMinType->GetValue(ID).As<int>();
}

uint8_t CatalogueItem::Uncommon() const {
  PATCHABLE(this);
  return ItemData::sUncommon->GetValue(ID).As<uint8_t>();
}

int CatalogueItem::PreSellTime() const {
  PATCHABLE(this);
  return ItemData::sPreSellTime->GetValue(ID).As<int>();
}

int CatalogueItem::GuildAuctionBidPrice() const {
  PATCHABLE(this);
  return ItemData::sGuildAuctionBidPrice->GetValue(ID).As<int>();
}

int CatalogueItem::WorldAuctionBidPrice() const {
  PATCHABLE(this);
  return ItemData::sWorldAuctionBidPrice->GetValue(ID).As<int>();
}

int CatalogueItem::WorldAuctionBuyPrice() const {
  PATCHABLE(this);
  return ItemData::sWorldAuctionBuyPrice->GetValue(ID).As<int>();
}

int CatalogueItem::GuildAuctionBidMaxPrice() const {
  PATCHABLE(this);
  return ItemData::sGuildAuctionBidMaxPrice->GetValue(ID).As<int>();
}

uint8_t EquipDataItem::ItemType() const {
  PATCHABLE(this);
  return ItemData::sItemType->GetValue(ID).As<uint8_t>();
}

int EquipDataItem::IsUse() const {
  PATCHABLE(this);
  return ItemData::sIsUse->GetValue(ID).As<int>();
}

uint8_t EquipDataItem::IsSell() const {
  PATCHABLE(this);
  return ItemData::sIsSell->GetValue(ID).As<uint8_t>();
}

uint8_t EquipDataItem::CantBaptize() const {
  PATCHABLE(this);
  return ItemData::sRandom->GetValue(ID).As<uint8_t>();
}

}  // namespace game
