/*
 * Fills the static equipment tables from their configs and answers lookups on them. Init pairs
 * each config with a parser, and the parsers store rows under the keys that the getters use, such
 * as part and level, part and colour, or an id. The getters read the tables directly and don't
 * start a load, so Init must have run first. When a row is missing, a getter returns null or a
 * default, or leaves its output arguments as they were, depending on its signature.
 */
#include "features/items/equipment/EquipmentData.h"

#include "app/tools/DelimitedText.h"
#include "config/AppendOrUpdate.h"
#include "config/Column.h"
#include "config/ConfigFile.h"
#include "config/Repeated.h"
#include "config/ScriptRows.h"
#include "config/binary/TbXmlNode.h"
#include "engine/core/Lookup.h"

namespace game {

// Several rows may share a part and colour. The first of them decides the cost and the lock limit
// for the getters that call this.
static EquipmentBaptize* FirstBaptize(int part, int color) {
  const auto* rows = Lookup(EquipmentData::mBaptizeDic, part, color);
  return rows ? FirstWhere(*rows, &EquipmentBaptize::EquipColor, color) : nullptr;
}

// Shares in owning the row, and the caller in owning the range: a script that stands in for a parser may drop
// the row from the table meanwhile.
static Own<PropRange> RangeOf(int64_t id, int property) {
  Own<EquipmentEntry> entry(EquipmentData::mEntryDic.Find(id));
  // A missing entry and a missing property both end as a null Own, so callers need just one test.
  return Own(entry ? entry->prop_range().Find(property) : nullptr);
}

void EquipmentData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"equip_strengthen", LoadEquipmentStrengthenComplete, Versions::Channel},
      {"equip_strengthen_rate", LoadEquipmentStrengthenRateComplete, Versions::Channel},
      {"suit_prop", LoadEquipmentSuitComplete, Versions::Channel},
      {"equip_produce", LoadEquipmentProduceComplete, Versions::Channel},
      {"equip_produce_random", LoadEquipmentMakeEntryComplete, Versions::Channel},
      {"equip_prop_random", LoadEquipmentBaptizeComplete, Versions::Channel},
      {"equip_random_sort", LoadEquipmentPropNameComplete, Versions::Channel},
      {"equip_enchant", LoadEquipmentEnchantStoneComplete, Versions::Channel},
      {"equip_strengthen_suit", LoadEquipmentStrSuitComplete, Versions::Channel},
      {"melting_probability", LoadEquipmentSmeltComplete, Versions::Channel},
      {"melting_xianyu", LoadEquipmentSmeltXianYuComplete},
      {"equip_random_lock", LoadEquipmentBapLockComplete, Versions::Channel},
      {"capacity_weight", LoadEquipWeightComplete, Versions::Channel},
      {"equip_upgrade_star", LoadEquipUpStartComplete, Versions::Channel},
      {"equip_random_suit", LoadEquipmentRandomSuitComplete},
      {"ModifyPack/equip_random_suit_pack", LoadEquipmentRandomSuitPackComplete},
  });
  // These maps are needed only while parsing, to find a row by its id. The rows live on in the
  // lists and groups, which the getters read.
  mEquipmentBaptizeDic.clear();
  mEquipmentStrSuitDic.clear();
  mEquipmentSmeltDic.clear();
}

void EquipmentData::Clear() {
  PATCHABLE(this);
  // The stage number is reset with the tables because its parser can only raise it. An old maximum
  // would otherwise outlast the rows it came from.
  ClearWith(mStrengthenDic, mSuitDic, mEntryDic, mBaptizeDic, mStrengthenRateDic, mPropDic, mEnchantDic,
            mStrSuitList, mSmeltList, mBaptizeLockDic, mEquipWeightDataDic, mMakeEquip, mEnergyDic,
            mEquipmentXianYuDic, mEnchantStageNum);
}

void EquipmentData::LoadEquipmentStrengthenComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // The outer key is the part and the inner one the level, the same order in which the getters
  // pass them to LookupRow.
  ConfigFile(o).Reload(mStrengthenDic, "equip_strengthens/equip_strengthen", "EquipPart", "StrengLevel");
}

void EquipmentData::LoadEquipmentStrengthenRateComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mStrengthenRateDic, "equip_strengthen_rates/equip_strengthen_rate", "ID",
                      "StrengthenSuccessRate");
}

void EquipmentData::LoadEquipmentSuitComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mSuitDic, "suit_props/suit_prop", &EquipmentSuit::id);
}

void EquipmentData::LoadEquipmentProduceComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mMakeEquip)
      .Each<EquipmentProduce>("equip_produces/equip_produce", [](const Own<EquipmentProduce>& row) {
        // Energy is kept by type alone, so when several jobs have a row for the same type, the
        // last one read sets the value for all of them.
        mEnergyDic[row->EquipType] = Column("Energy");
        Own<script::Table>& ofJob = mMakeEquip[row->job];
        // The first row of a job creates its table and later ones add to it. A second row with the
        // same job and type replaces the first.
        if (!ofJob) ofJob = NewScriptTable();
        ofJob->Set(row->EquipType, row);
      });
}

void EquipmentData::LoadEquipmentMakeEntryComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mEntryDic, "equip_produce_randoms/equip_produce_random", &EquipmentEntry::id);
}

void EquipmentData::LoadEquipmentBaptizeComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each("equip_prop_randoms/equip_prop_random", [](const TbXmlNode&) {
    const int id = Column("ID");
    // The row's members take their values from the columns of the current node, so it has to be
    // made inside this callback.
    const Own<EquipmentBaptize> row = Make<EquipmentBaptize>();
    // The row's own part and colour choose the group, while the id map spans all groups.
    AppendOrUpdate(mBaptizeDic[row->part][row->EquipColor], mEquipmentBaptizeDic, id, row);
  });
}

void EquipmentData::LoadEquipmentPropNameComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mPropDic, "equip_random_sorts/equip_random_sort", &EquipmentProp::id);
}

void EquipmentData::LoadEquipmentEnchantStoneComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each<EquipmentEnchant>("equip_enchants/equip_enchant", [](const Own<EquipmentEnchant>& row) {
    // Rows needn't be sorted by stage, as the highest one seen is kept. Stages 1, 3, 2 give 3.
    mEnchantStageNum = std::max(mEnchantStageNum, row->mStageLevel);
    mEnchantDic.Store(row->mLevel, row);
  });
}

void EquipmentData::LoadEquipmentStrSuitComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each<EquipmentStrSuit>("equip_strengthen_suits/equip_strengthen_suit",
                                       [](const Own<EquipmentStrSuit>& row) {
                                         // The list follows the order of the config. The two step
                                         // getters compare neighbours, so the config must list the
                                         // levels from low to high.
                                         AppendOrUpdate(mStrSuitList, mEquipmentStrSuitDic, row->level, row);
                                       });
}

void EquipmentData::LoadEquipmentSmeltComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each("melting_probabilitys/melting_probability", [](const TbXmlNode&) {
    const int id = Column("ID");
    // Order matters here too: GetEquipmentSmeltInfo returns the first row whose ranges fit.
    AppendOrUpdate(mSmeltList, mEquipmentSmeltDic, id, Make<EquipmentSmelt>());
  });
}

void EquipmentData::LoadEquipmentSmeltXianYuComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mEquipmentXianYuDic, "melting_xianyus/melting_xianyu", &EquipmentXianYu::Type,
                      &EquipmentXianYu::Level);
}

void EquipmentData::LoadEquipmentBapLockComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mBaptizeLockDic, "Object/Property", &EquipmentBaptizeLock::mLockNum);
}

void EquipmentData::LoadEquipWeightComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mEquipWeightDataDic, "capacity_weights/capacity_weight", &EquipWeightData::mID);
}

void EquipmentData::LoadEquipUpStartComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mEquipmentUpStarDic, "equip_upgrade_stars/equip_upgrade_star", &EquipUpStar::EquipPart,
                       &EquipUpStar::StarLevel);
}

void EquipmentData::LoadEquipmentRandomSuitComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // One ID can have several rows, so each key holds a list that GetRandomSuitPakageId returns
  // whole.
  ConfigFile(o).Reload(mEquipRandomSuitDic, "equip_random_suits/equip_random_suit", &EquipRandomSuit::ID);
}

void EquipmentData::LoadEquipmentRandomSuitPackComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mEquipRandomSuitPackDic)
      .Each("equip_random_suit_packs/equip_random_suit_pack", [](const TbXmlNode&) {
        int id = Column("ID");
        // Ids below 1 get no table, so GetEquipRandomPack answers them with an empty Value.
        if (id < 1) return;
        auto table = NewScriptTable();
        // The column names are also the keys that scripts read from the table. Renaming one here
        // changes both the config and the script side.
        for (const char* name : {"MaxHpAdd", "CritResistAdd", "DodgeAdd", "DefAdd", "AtkAdd", "AccurateAdd",
                                 "CritDamageAdd", "CritAdd"})
          table->Set(std::string(name), Column::Named(name).As<int>());
        // A repeated id replaces the earlier table as a whole; the two aren't merged.
        mEquipRandomSuitPackDic[id] = Value(table);
      });
}

EquipmentStrengthen* EquipmentData::GetEquipmentStrengthen(uint8_t equipType, int16_t strLevel) {
  PATCHABLE(equipType, strLevel);
  return LookupRow(mStrengthenDic, equipType, strLevel);
}

int EquipmentData::GetStrengthenPack(uint8_t equipType, int16_t strLevel) {
  PATCHABLE(equipType, strLevel);
  return FieldOr(LookupRow(mStrengthenDic, equipType, strLevel), &EquipmentStrengthen::job_pack);
}

bool EquipmentData::IsBreakStrengthen(uint8_t equipType, int16_t strLevel) {
  PATCHABLE(equipType, strLevel);
  return FieldOr(LookupRow(mStrengthenDic, equipType, strLevel), &EquipmentStrengthen::is_break);
}

int EquipmentData::GetClientStrengthenLevel(uint8_t equipType, int16_t strLevel) {
  PATCHABLE(equipType, strLevel);
  // Subtracts the number of levels the part has in the table. With 10 rows, level 12 gives 2 and
  // level 7 gives -3. The cast keeps the result within 16 bits, and the contains test keeps at()
  // from throwing for an unknown part.
  return mStrengthenDic.contains(equipType) ? int16_t(strLevel - std::ssize(mStrengthenDic.at(equipType)))
                                            : 0;
}

int EquipmentData::GetStrengthenRate(int level) {
  PATCHABLE(level);
  return mStrengthenRateDic.contains(level) ? int(mStrengthenRateDic.at(level) * 100) : 0;
}

RowMap<int64_t, EquipmentSuit>& EquipmentData::GetAllSuit() {
  PATCHABLE();
  return mSuitDic;
}

std::vector<EquipmentSuit*> EquipmentData::GetAllSuitByLuaTable() {
  PATCHABLE();
  return mSuitDic.List();
}

EquipmentSuit* EquipmentData::GetEquipmentSuit(int64_t id) {
  PATCHABLE(id);
  return mSuitDic.Find(id);
}

EquipmentStrSuit* EquipmentData::GetEquipmentStrSuitPack(int level) {
  PATCHABLE(level);
  // Finds the step whose level is at or below the given one and whose successor isn't below it.
  // With steps at 5 and 10, level 7 gives step 5, level 10 still gives 5, and 11 gives 10, since
  // the last step has no upper end. Level 4 gives null.
  for (size_t i = 0; i < mStrSuitList.size(); ++i)
    if (mStrSuitList[i]->level <= level &&
        (i + 1 == mStrSuitList.size() || mStrSuitList[i + 1]->level >= level))
      return mStrSuitList[i].Get();
  return nullptr;
}

EquipmentStrSuit* EquipmentData::GetEquipmentNextStrSuitPack(int level) {
  PATCHABLE(level);
  // Below the first step there is no pair of neighbours to compare, so that step is returned
  // directly. The empty test must come first, as it guards the access to element 0.
  if (!mStrSuitList.empty() && level < mStrSuitList[0]->level) return mStrSuitList[0].Get();
  // With steps at 5 and 10, levels 5 to 10 all give step 10, which matches GetEquipmentStrSuitPack
  // still giving 5 at level 10. Level 11 gives null because nothing follows.
  for (size_t i = 1; i < mStrSuitList.size(); ++i)
    if (mStrSuitList[i - 1]->level <= level && mStrSuitList[i]->level >= level) return mStrSuitList[i].Get();
  return nullptr;
}

std::vector<Own<EquipRandomSuit>>* EquipmentData::GetRandomSuitPakageId(int id) {
  PATCHABLE(id);
  // Points into the table itself, so the pointer is good only until the table is reloaded or
  // changed.
  return mEquipRandomSuitDic.contains(id) ? &mEquipRandomSuitDic.at(id) : nullptr;
}

Value EquipmentData::GetEquipRandomPack(int packid) {
  PATCHABLE(packid);
  return mEquipRandomSuitPackDic.contains(packid) ? mEquipRandomSuitPackDic.at(packid) : Value();
}

Own<script::Table> EquipmentData::GetJobMakeEquip(int job) {
  PATCHABLE(job);
  // Hands out the stored table, not a copy, so what a script writes to it shows up for later
  // callers.
  return mMakeEquip.contains(job) ? mMakeEquip.at(job) : nullptr;
}

int EquipmentData::GetEquipmentmEnergy(int equiptype) {
  PATCHABLE(equiptype);
  return mEnergyDic.contains(equiptype) ? mEnergyDic.at(equiptype) : 0;
}

EquipmentEntry* EquipmentData::GetEquippmentEntry(int64_t id) {
  PATCHABLE(id);
  return mEntryDic.Find(id);
}

Own<PropRange> EquipmentData::GetEquipmentEntryRange(int64_t id, int prop_id) {
  PATCHABLE(id, prop_id);
  return RangeOf(id, prop_id);
}

void EquipmentData::GetEquipmentEntryRangeRef(int64_t id, int prop_id, float& minValue, float& maxValue) {
  PATCHABLE(id, prop_id, minValue, maxValue);
  // Both limits are set together or not at all. The caller should give them starting values, which
  // remain when the entry or the property is missing.
  if (Own<PropRange> range = RangeOf(id, prop_id)) minValue = range->min_value, maxValue = range->max_value;
}

float EquipmentData::GetEquipmentEntryRangeMax(int64_t id, int prop_id) {
  PATCHABLE(id, prop_id);
  // The temporary Own lives until the end of the full expression, long enough for the field to be
  // read from the bare pointer.
  return FieldOr(RangeOf(id, prop_id).Get(), &PropRange::max_value);
}

bool EquipmentData::IsExistProp(EquipmentEntry& entry, int prop_id) {
  PATCHABLE(entry, prop_id);
  return entry.prop_range().contains(prop_id);
}

Own<CostMaterial> EquipmentData::GetEquipmentBaptizeMaterial(int part, int colorlevel, bool is_value) {
  PATCHABLE(part, colorlevel, is_value);
  Own<EquipmentBaptize> row(FirstBaptize(part, colorlevel));  // as in RangeOf
  if (!row) return nullptr;
  // The same row carries two prices, and is_value picks between them. The range of part and colour
  // is the same for both.
  return Own(is_value ? &row->cost() : &row->cost_entry());
}

int EquipmentData::GetBaptizeMaxLock(int part, int ColorLevel) {
  PATCHABLE(part, ColorLevel);
  return FieldOr(FirstBaptize(part, ColorLevel), &EquipmentBaptize::max_lock);
}

EquipmentBaptizeLock* EquipmentData::GetBaptizeLock(int lockNum) {
  PATCHABLE(lockNum);
  return mBaptizeLockDic.Find(lockNum);
}

EquipmentProp* EquipmentData::GetEquipmentPropInfo(int id) {
  PATCHABLE(id);
  return mPropDic.Find(id);
}

int EquipmentData::GetEquipmentPropColorLevel(int id, float value) {
  PATCHABLE(id, value);
  const auto* limits = mPropDic.Find(id, &EquipmentProp::color_list);
  // An unknown property counts as level 1.
  if (!limits) return 1;
  // Counts the limits up to the first one above the value. With limits 10, 20 and 30, a value of
  // 25 gives 2. The comparison is strict, so exactly 20 also gives 2. At 30 or more no limit is
  // above, and the count of limits, 3, is the result.
  int level =
      int(std::ranges::find_if(*limits, [&](float limit) { return limit > value; }) - limits->begin());
  return level > 0 ? level : int(limits->size());
}

void EquipmentData::GetEquipPropIsRatioAndSepcialShow(int id, bool& isRatio, bool& sepcial_show) {
  PATCHABLE(id, isRatio, sepcial_show);
  // Both outputs keep the caller's values if the property is unknown.
  if (const EquipmentProp* row = mPropDic.Find(id)) isRatio = row->is_ratio, sepcial_show = row->sepcial_show;
}

void EquipmentData::GetEquipPropColor(int id, Nullable<std::string>& color) {
  PATCHABLE(id, color);
  if (const EquipmentProp* row = mPropDic.Find(id)) color = row->color;
}

void EquipmentData::GetEquipPropWeightAndRatiodReduce(int id, int& weight, int& ratio_reduce) {
  PATCHABLE(id, weight, ratio_reduce);
  if (const EquipmentProp* row = mPropDic.Find(id)) weight = row->weight, ratio_reduce = row->ratio_reduce;
}

void EquipmentData::GetEquipPropJipin(int id, bool& jipin) {
  PATCHABLE(id, jipin);
  // The caller's own value is passed as the default, so an unknown property leaves it unchanged.
  jipin = mPropDic.Get(id, &EquipmentProp::jipin, jipin);
}

float EquipmentData::GetEquipWeight(int prop_id) {
  PATCHABLE(prop_id);
  const std::string* name = mPropDic.Find(prop_id, &EquipmentProp::name);
  // Weights are stored by the name without its "Add" ending: "MaxHpAdd" is looked up as "MaxHp".
  // If "Add" isn't found, rfind returns npos and substr keeps the whole name. An unknown property
  // or a name without a weight gives 1, which leaves a product unchanged.
  return name ? mEquipWeightDataDic.Get(name->substr(0, name->rfind("Add")), &EquipWeightData::mWeight_A, 1)
              : 1;
}

EquipmentEnchant* EquipmentData::GetEquipmentEnchant(int level) {
  PATCHABLE(level);
  return mEnchantDic.Find(level);
}

bool EquipmentData::GetEquipmentEnchantDic() {
  PATCHABLE();
  return !mEnchantDic.empty();
}

int EquipmentData::GetEquipmentEnchantStage() {
  PATCHABLE();
  return mEnchantStageNum;
}

Nullable<std::string> EquipmentData::GetEquipmentStagePack(int stage) {
  PATCHABLE(stage);
  // Scans for the first enchant level in the stage and takes its pack, so the other rows of the
  // stage aren't consulted.
  return FieldOr(FirstWhere(mEnchantDic, &EquipmentEnchant::mStageLevel, stage),
                 &EquipmentEnchant::mStagePackId, "");
}

EquipmentSmelt* EquipmentData::GetEquipmentSmeltInfo(int level, int star) {
  PATCHABLE(level, star);
  // Both ends of both ranges count as inside. A row for levels 1 to 10 and stars 0 to 2 fits level
  // 10 with star 2, but not level 11. Where ranges overlap, the earlier row wins.
  for (const auto& row : mSmeltList)
    if (row->mMinLevel <= level && level <= row->mMaxLevel && row->mMinStar <= star && star <= row->mMaxStar)
      return row.Get();
  return nullptr;
}

void EquipmentData::GetSmeltLevelEffect(int type, int level, Nullable<std::string>& effect) {
  PATCHABLE(type, level, effect);
  // Unlike the getters for property fields, this one overwrites the output even when there is no
  // row, with an empty string.
  effect = FieldOr(LookupRow(mEquipmentXianYuDic, type, level), &EquipmentXianYu::Effect, "");
}

EquipUpStar* EquipmentData::GetUpStarItem(int equipPart, int starLevel) {
  PATCHABLE(equipPart, starLevel);
  return LookupRow(mEquipmentUpStarDic, equipPart, starLevel);
}

int EquipmentData::GetEquipTypeStarMaxNum(int equipPart) {
  PATCHABLE(equipPart);
  // Counts the star levels in the table instead of reading the highest one, so the two agree only
  // if the config numbers them from 1 without gaps.
  return mEquipmentUpStarDic.contains(equipPart) ? int(mEquipmentUpStarDic.at(equipPart).size()) : 0;
}

int EquipmentData::GetEquipStarPackId(int equipPart, int level) {
  PATCHABLE(equipPart, level);
  // A part or star level that isn't in the table falls back to FieldOr's default.
  return FieldOr(LookupRow(mEquipmentUpStarDic, equipPart, level), &EquipUpStar::StarModifyPack);
}

}  // namespace game
