/*
 * Describes the rows of the equipment tables, one class for each kind of row. Plain fields take
 * their values from the named columns while a row is being constructed, in the order in which they
 * are declared. Columns that hold two numbers are split into a hidden pair first, and the fields
 * after it pick its halves. Longer texts stay as they are in the row, and getters turn them into
 * costs, lists or ranges on first use and keep the result in private members.
 */
#pragma once

#include "config/Column.h"
#include "config/RowMap.h"
#include "engine/core/Nullable.h"
#include "features/items/CostText.h"

namespace game {

// Costs, lists and ranges are made of the texts of their columns when they are first read. Scripts may set
// them.

class EquipmentStrengthen : public Object {
 public:
  // Any value other than zero counts as true, unlike the flags further down that compare with 1.
  bool is_break = Column("Isbreakout").As<uint8_t>() != 0;
  // Must stay above the two fields below, since members are initialized in the order of
  // declaration and both read this pair. A text of "2:500" gives type 2 and count 500.
  HIDDEN std::pair<int, int> mMoneyCost = NumberPair(Column("MoneyUnitCost"), ":");
  int capital_type = mMoneyCost.first;
  int capital_count = mMoneyCost.second;
  // Kept as text, because cost_material() parses it later. A change to it after that first read
  // has no effect until the cache is reset.
  Nullable<std::string> material = Column("StrAddengthenMaterialID");
  int job_pack = Column("StrengthenPack");

  // Returns a reference to the row's own list, which is valid no longer than the row and changes
  // with the next call of the setter.
  READABLE std::vector<Own<CostMaterial>>& cost_material();
  void Setcost_material(const Nullable<std::vector<Own<CostMaterial>>>& value);

 private:
  OPEN_TO_SCRIPTS;

  // Absent until the first read or until a script sets it. Absent and empty differ: an empty list
  // is a finished result.
  Nullable<std::vector<Own<CostMaterial>>> mCostMaterial;
};

class EquipmentSuit : public Object {
 public:
  int64_t id = Column("ID");
  int COLUMN(SuitType);
  int can_make = Column("Make");
  Nullable<std::string> ui_string = Column("String");
  // The source of prop_num(), while the text below it is the source of prop_pack(). The two are
  // parsed separately, so nothing here makes the lists equally long.
  Nullable<std::string> prop_num_str = Column("SuitPropNum");
  Nullable<std::string> prop_pack_str = Column("SuitPropPack");

  READABLE std::vector<int>& prop_num();
  void Setprop_num(const Nullable<std::vector<int>>& value);
  READABLE std::vector<std::string>& prop_pack();
  void Setprop_pack(const Nullable<std::vector<std::string>>& value);

 private:
  OPEN_TO_SCRIPTS;

  // Each list has its own cache, so reading or setting one leaves the other as it was.
  Nullable<std::vector<int>> mPropNum;
  Nullable<std::vector<std::string>> mPropPack;
};

// A step of the bonus for strengthening everything.
class EquipmentStrSuit : public Object {
 public:
  int level = Column("ID");
  Nullable<std::string> pack_id = Column("EquipStrengthenSuitPack");
};

class EquipRandomSuit : public Object {
 public:
  int ID = Column("EquipID");
  int COLUMN(PropColor);
  int COLUMN(PackageID);
};

class EquipmentProduce : public Object {
 public:
  int64_t id = Column("ID");
  // Split before the two fields that take its halves, as in EquipmentStrengthen, and with the same
  // colon.
  HIDDEN std::pair<int, int> mMoneyCost = NumberPair(Column("MoneyCost"), ":");
  int capital_type = mMoneyCost.first;
  int capital_count = mMoneyCost.second;
  // Job 1 is the fallback for a row that names none.
  int COLUMN(job).Or(1);
  int COLUMN(EquipType);
  int COLUMN(PropPack);
  Nullable<std::string> COLUMN(icon);
  Nullable<std::string> COLUMN(UIString);
  // Holds a list of costs for cost_material(), whereas the text below holds a single cost for
  // add_material().
  Nullable<std::string> produce_material_str = Column("BasicProduceMaterial");
  Nullable<std::string> add_material_str = Column("AddProduceMeterial");

  READABLE std::vector<Own<CostMaterial>>& cost_material();
  void Setcost_material(const Nullable<std::vector<Own<CostMaterial>>>& value);
  READABLE CostMaterial& add_material();
  void Setadd_material(const Own<CostMaterial>& value);

 private:
  OPEN_TO_SCRIPTS;

  Nullable<std::vector<Own<CostMaterial>>> mCostMaterial;
  // Null until add_material() first reads the text or a script sets a cost, and null again after a
  // script sets null.
  Own<CostMaterial> mAddMaterial;
};

// Both ends are zero until ReadRanges fills them from a text such as "10-20".
class PropRange : public Object {
 public:
  float min_value = 0;
  float max_value = 0;
};

// The random properties of a piece that is made.
class EquipmentEntry : public Object {
 public:
  int64_t id = Column("ID");
  // This and the next four numbers are held in a byte, so they cannot go above 255.
  uint8_t star = Column("EquipStar");
  uint8_t entry_num = Column("RandomEntryNum");
  uint8_t max_entry_num = Column("MaxEntryNum");
  uint8_t success_ratio = Column("BaseSuccessRatio");
  uint8_t add_ratio = Column("BaseAddEntryRatio");
  Nullable<std::string> entry_prop_str = Column("RandomEntryProp");

  READABLE RowMap<int, PropRange>& prop_range();  // by property
  void Setprop_range(const Nullable<RowMap<int, PropRange>>& value);

 private:
  OPEN_TO_SCRIPTS;

  Nullable<RowMap<int, PropRange>> mPropRange;
};

// What it costs to roll the random properties again.
class EquipmentBaptize : public Object {
 public:
  uint8_t part = Column("EquipPart");
  // Read as a byte but kept as an int, so the field holds 0 to 255.
  int COLUMN(EquipColor).As<uint8_t>();
  int max_lock = Column("MaxLockProp").As<uint8_t>();
  // The source of cost(), while the text below is the source of cost_entry().
  Nullable<std::string> material_str = Column("StrengthenMaterialID");
  Nullable<std::string> material_str2 = Column("EntryMaterialID");

  READABLE CostMaterial& cost();
  void Setcost(const Own<CostMaterial>& value);
  READABLE CostMaterial& cost_entry();
  void Setcost_entry(const Own<CostMaterial>& value);

 private:
  OPEN_TO_SCRIPTS;

  // Two separate caches, each null until its own getter runs or its setter fills it.
  Own<CostMaterial> mCost, mCostEntry;
};

class EquipmentBaptizeLock : public Object {
 public:
  int mLockNum = Column("LockPropNum");
  // The fallbacks differ on purpose of use: a ratio of 1 leaves a product unchanged, and the price
  // below falls back to 99.
  int mCostRatio = Column("RandItemCostRatio").Or(1);
  int mCostMoney = Column("LockItemPrice").Or(99);
  // Parsed by mLockCost() with commas between the parts, not with the default separator of the
  // other costs.
  Nullable<std::string> materialCost = Column("NeedLockItem");

  READABLE CostMaterial& mLockCost();
  void SetmLockCost(const Own<CostMaterial>& value);

 private:
  OPEN_TO_SCRIPTS;

  Own<CostMaterial> lockCost;
};

class EquipmentProp : public Object {
 public:
  int id = Column("ID");
  // Only 1 counts as true here, so a 2 in the column gives false.
  bool is_ratio = Column("IsRatioEntry").Is(1);
  int ratio_reduce = Column("RandomRatioReduce");
  bool sepcial_show = Column("SpecialShow").Is(1);
  Nullable<std::string> name = Column("RandomEntry");
  int weight = Column("RandomRatio");
  // Two stars joined by a dash, so "3-5" gives a min_star of 3 and a max_star of 5. It has to come
  // before both.
  HIDDEN std::pair<int, int> mStars = NumberPair(Column("EquipStarRange"), "-");
  int min_star = mStars.first;
  int max_star = mStars.second;
  bool jipin = Column("ValueEntry").As<int>() > 0;  // of the top grade
  Nullable<std::string> color = Column("Color");
  // Split while the row is constructed, not on first read like the lists of the rows above.
  Nullable<std::vector<float>> color_list = Column("Range").Split(",");
};

class EquipWeightData : public Object {
 public:
  Nullable<std::string> mID = Column("ID");
  float mWeight_A = Column("Weight_A");
  float mWeight_P = Column("Weight_P");
  Nullable<std::string> mDesc = Column("Desc");
};

class EquipmentEnchant : public Object {
 public:
  int mLevel = Column("Level");
  int mSubLevel = Column("SubmitLevel");
  int mLimitLevel = Column("RuleLevel");
  int mRate = Column("Rate");
  int mRateUp = Column("RateUp");
  int mDownLevel = Column("DownLevel");
  int mStageLevel = Column("StageLevel");
  Nullable<std::string> mLevelPackId = Column("PackageID1");
  Nullable<std::string> mStagePackId = Column("PackageID2");
  // EffectOf chooses among the first four by job, and its order differs from the numbers. The
  // fifth is not among its choices.
  Nullable<std::string> mEffect1 = Column("EnchantEffect1");
  Nullable<std::string> mEffect2 = Column("EnchantEffect2");
  Nullable<std::string> mEffect3 = Column("EnchantEffect3");
  Nullable<std::string> mEffect4 = Column("EnchantEffect4");
  Nullable<std::string> mEffect5 = Column("EnchantEffect5");
  // The source of mItemID1(), which is a cost and not a bare number in spite of its name. The text
  // below serves mItemID2() likewise.
  Nullable<std::string> material_str1 = Column("ItemID1");
  Nullable<std::string> material_str2 = Column("ItemID2");

  HIDDEN Nullable<std::string> EffectOf(int job) const;  // on the job's weapon; empty for another job

  READABLE CostMaterial& mItemID1();
  void SetmItemID1(const Own<CostMaterial>& value);
  READABLE CostMaterial& mItemID2();
  void SetmItemID2(const Own<CostMaterial>& value);

 private:
  OPEN_TO_SCRIPTS;

  Own<CostMaterial> mCost1, mCost2;
};

class EquipmentSmelt : public Object {
 public:
  int mValue = Column("MeltingSoulNum");
  int mRate = Column("ProduceProbability");
  // The pairs in this row are split at a comma, so "10,40" gives levels 10 to 40. Each pair must
  // precede the fields that read it.
  HIDDEN std::pair<int, int> mLevels = NumberPair(Column("EquipLevel"), ",");
  int mMinLevel = mLevels.first;
  int mMaxLevel = mLevels.second;
  HIDDEN std::pair<int, int> mStars = NumberPair(Column("EquipStar"), ",");
  int mMinStar = mStars.first;
  int mMaxStar = mStars.second;
};

class EquipmentXianYu : public Object {
 public:
  int COLUMN(ID);
  // A row without a type counts as type 1, and one without a level as level 99.
  int COLUMN(Type).Or(1);
  int COLUMN(Level).Or(99);
  int64_t COLUMN(XianyuPack);
  Nullable<std::string> COLUMN(Effect);
};

class EquipUpStar : public Object {
 public:
  int COLUMN(ID);
  uint8_t COLUMN(EquipPart);
  int COLUMN(StarLevel);
  int COLUMN(NeedStrLevel);
  // Both costs stay plain text in this row, which has no getter that parses them.
  Nullable<std::string> COLUMN(MoneyCost);
  Nullable<std::string> COLUMN(MaterialCost);
  int COLUMN(StarModifyPack);
  int COLUMN(SuccessRate);
  uint8_t COLUMN(OneFailAddRate);
};

}  // namespace game
