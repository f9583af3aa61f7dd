/*
 * Turns the text columns of the equipment rows into costs, lists and ranges when they are first
 * asked for. Each getter hands its cache member, the column's text and a small parser to
 * FirstRead, or does the same steps by hand for the ranges, and returns a reference into the row.
 * The setters write the same cache members, so a value set before the first read keeps the text
 * from being parsed at all.
 */
#include "features/items/equipment/EquipmentRows.h"

namespace game {

namespace {

// Parses the text only while the cache is absent and then returns the cached value itself, so a
// caller's changes to it persist. An empty list still counts as there and is not parsed again.
template <class Value, class Read>
Value& FirstRead(Nullable<Value>& value, const std::string& text, Read read) {
  if (!value.IsThere()) value = read(text);
  return value;
}

// The same for a single cost, where a null pointer marks what has not been read yet.
template <class Read>
CostMaterial& FirstRead(Own<CostMaterial>& value, const std::string& text, Read read) {
  if (!value) value = read(text);
  return *value;
}

// FirstRead calls its parser with the text alone, so these small functions fix the other arguments
// of the shared parsers.
Own<CostMaterial> ReadCost(const std::string& text) {
  return CostOf(text);
}

Own<CostMaterial> ReadCommaCost(const std::string& text) {
  return CostOf(text, ",");
}

std::vector<Own<CostMaterial>> ReadCosts(const std::string& text) {
  return CostsOf(text);
}

std::vector<std::string> ReadTexts(const std::string& text) {
  return DelimitedForm<std::vector<std::string>>::Read({text, ",", false, true});
}

std::vector<int> ReadNumbers(const std::string& text) {
  return ParseNumbers<int>(text);
}

// "5:10-20:3,6:1-2:1": a property, its range, and a number that nobody reads.
void ReadRanges(const std::string& text, RowMap<int, PropRange>& ranges) {
  // The outer split is at commas and the inner one at colons: "5:10-20:3" becomes "5", "10-20" and
  // "3", which stores 10 to 20 under property 5.
  for (const auto& parts : ReadDelimited<std::vector<std::vector<std::string>>>(text, ",:")) {
    if (parts.size() != 3) continue;
    const int property = ParseNumber<int>(parts[0]);
    auto ends = TwoNumbers<float>(parts[1], "-");
    // Checked before FindOrAdd, so that an entry with a bad range leaves no row of zeros behind.
    if (!ends) continue;
    // A property listed twice keeps one row, and the later range overwrites the earlier.
    PropRange& range = ranges.FindOrAdd(property);
    std::tie(range.min_value, range.max_value) = *ends;
  }
}

}  // namespace

std::vector<Own<CostMaterial>>& EquipmentStrengthen::cost_material() {
  PATCHABLE(this);
  return FirstRead(mCostMaterial, material, ReadCosts);
}

// Setting an absent value empties the cache, and the next read parses the text again. The other
// setters here work the same way.
void EquipmentStrengthen::Setcost_material(const Nullable<std::vector<Own<CostMaterial>>>& value) {
  PATCHABLE(this, value);
  mCostMaterial = value;
}

std::vector<int>& EquipmentSuit::prop_num() {
  PATCHABLE(this);
  return FirstRead(mPropNum, prop_num_str, ReadNumbers);
}

void EquipmentSuit::Setprop_num(const Nullable<std::vector<int>>& value) {
  PATCHABLE(this, value);
  mPropNum = value;
}

std::vector<std::string>& EquipmentSuit::prop_pack() {
  PATCHABLE(this);
  return FirstRead(mPropPack, prop_pack_str, ReadTexts);
}

void EquipmentSuit::Setprop_pack(const Nullable<std::vector<std::string>>& value) {
  PATCHABLE(this, value);
  mPropPack = value;
}

std::vector<Own<CostMaterial>>& EquipmentProduce::cost_material() {
  PATCHABLE(this);
  return FirstRead(mCostMaterial, produce_material_str, ReadCosts);
}

void EquipmentProduce::Setcost_material(const Nullable<std::vector<Own<CostMaterial>>>& value) {
  PATCHABLE(this, value);
  mCostMaterial = value;
}

CostMaterial& EquipmentProduce::add_material() {
  PATCHABLE(this);
  return FirstRead(mAddMaterial, add_material_str, ReadCost);
}

void EquipmentProduce::Setadd_material(const Own<CostMaterial>& value) {
  PATCHABLE(this, value);
  mAddMaterial = value;
}

RowMap<int, PropRange>& EquipmentEntry::prop_range() {
  PATCHABLE(this);
  // ReadRanges fills a map in place instead of returning one, so this getter does not go through
  // FirstRead.
  if (!mPropRange.IsThere()) {
    mPropRange.clear();  // is there while a script that stands in for a parser runs
    ReadRanges(entry_prop_str, mPropRange);
  }
  return mPropRange;
}

void EquipmentEntry::Setprop_range(const Nullable<RowMap<int, PropRange>>& value) {
  PATCHABLE(this, value);
  mPropRange = value;
}

CostMaterial& EquipmentBaptize::cost() {
  PATCHABLE(this);
  return FirstRead(mCost, material_str, ReadCost);
}

void EquipmentBaptize::Setcost(const Own<CostMaterial>& value) {
  PATCHABLE(this, value);
  mCost = value;
}

CostMaterial& EquipmentBaptize::cost_entry() {
  PATCHABLE(this);
  return FirstRead(mCostEntry, material_str2, ReadCost);
}

void EquipmentBaptize::Setcost_entry(const Own<CostMaterial>& value) {
  PATCHABLE(this, value);
  mCostEntry = value;
}

// This cost has commas between its parts, so it needs ReadCommaCost rather than the parser of the
// other costs.
CostMaterial& EquipmentBaptizeLock::mLockCost() {
  PATCHABLE(this);
  return FirstRead(lockCost, materialCost, ReadCommaCost);
}

void EquipmentBaptizeLock::SetmLockCost(const Own<CostMaterial>& value) {
  PATCHABLE(this, value);
  lockCost = value;
}

// The numbers of the columns do not follow the jobs: job 1 takes EnchantEffect3, job 2
// EnchantEffect1 and job 3 EnchantEffect2. Only job 4 matches its column.
Nullable<std::string> EquipmentEnchant::EffectOf(int job) const {
  switch (job) {
    case 1:
      return mEffect3;
    case 2:
      return mEffect1;
    case 3:
      return mEffect2;
    case 4:
      return mEffect4;
    default:
      return "";
  }
}

CostMaterial& EquipmentEnchant::mItemID1() {
  PATCHABLE(this);
  return FirstRead(mCost1, material_str1, ReadCost);
}

void EquipmentEnchant::SetmItemID1(const Own<CostMaterial>& value) {
  PATCHABLE(this, value);
  mCost1 = value;
}

CostMaterial& EquipmentEnchant::mItemID2() {
  PATCHABLE(this);
  return FirstRead(mCost2, material_str2, ReadCost);
}

void EquipmentEnchant::SetmItemID2(const Own<CostMaterial>& value) {
  PATCHABLE(this, value);
  mCost2 = value;
}

}  // namespace game
