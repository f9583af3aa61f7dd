/*
 * Reads sixteen config tables about partners into static maps and serves lookups on them. Init
 * pairs each config with its loader, and a loader turns rows into entries under the keys that the
 * getters use. The partner rows feed several maps at once. Their loader also empties five tables
 * that other loaders fill, so it has to run before those, or their rows are lost. For an unknown
 * id the getters differ: some give null or an empty value, some 0 or -1, and some leave the
 * caller's variable as it was.
 */
#include "features/partners/PartnerData.h"

#include "app/tools/DelimitedText.h"
#include "config/ScriptRows.h"
#include "config/binary/TbXmlNode.h"
#include "engine/core/math/Nearly.h"
#include "engine/core/math/Random.h"
#include "features/items/CostText.h"
#include "resources/LoadComplete.h"

namespace game {

// In the order of the columns.
static void ReadPartnerLists(PartnerItem& partner) {
  std::vector<std::string> costs = NumberedColumns("Consume", 5);
  // The place in the list gives the star: the text at index 0 belongs to star 1. "1001,20" becomes
  // a cost of 20 of item 1001, and a text that isn't two numbers leaves that star without an
  // entry.
  for (int star = 1; star <= std::ssize(costs); ++star)
    if (auto cost = TwoNumbers<int64_t, int>(costs[star - 1], ","))
      partner.upstar_item[star] = Make<StampCost>(cost->first, cost->second);
  partner.skill_id = Column("skillList").Split(",").EvenEmpty();
  partner.train_cost = CostsOf<ItemCost>(Column("QualificationCost"));
  std::vector<std::string> battles = NumberedColumns("Battle", 4);
  for (int star = 1; star <= std::ssize(battles); ++star) {
    auto parts = ReadDelimited<std::vector<std::string>>(battles[star - 1], ",");
    // All four parts are needed: battle id, open flag, team flag and join group. "501,1,0,3" makes
    // battle 501 open, without a team and in group 3. Otherwise the star is left out, and
    // GetPartnerBattle then finds nothing for it.
    if (parts.size() != 4) continue;
    PartnerBattle& battle = partner.battle_dic.FindOrAdd(star);
    battle.star = star;
    battle.battle_id = ParseNumber<int64_t>(parts[0]);
    battle.is_open = ParseNumber<int>(parts[1]) != 0;
    battle.is_team = ParseNumber<int>(parts[2]) != 0;
    battle.join_group = ParseNumber<int>(parts[3]);
  }
}

// Goes through the partner rows and looks at the first skill alone. A partner without skills
// yields an empty optional, which equals no id, so it can't match even a skillId of 0.
static const PartnerItem* PartnerWithFirstSkill(int64_t skillId) {
  return FirstWhere(
      PartnerData::mPartnerDic, [](const PartnerItem& row) { return EntryAt(row.skill_id, 0); }, skillId);
}

void PartnerData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"partner", LoadPartnerComplete},
      {"partner_fetter", LoadFetterComplete},
      {"partner_add_prop", LoadAddPropComplete},
      {"partner_attributes", LoadAttributesComplete},
      {"partner_upgrade_exp", LoadUpExpComplete},
      {"partner_qualification", LoadAptitudeComplete},
      {"partner_item_exp", LoadItemExpComplete},
      {"deployment", LoadStampComplete},
      {"deployment_upgrade", LoadStampItemComplete},
      {"deployment_recommend", LoadRecommendComplete},
      {"deployment_skill", LoadStampSkillComplete},
      {"partner_life", LoadLifeComplete},
      {"partner_skill_feature", LoadFeatureComplete},
      {"partner_tactical", LoadTacticalComplete},
      {"partner_captainskill", LoadCaptainComplete},
      {"partner_scene", LoadSceneComplete},
  });
}

void PartnerData::Clear() {
  PATCHABLE(this);
  // A table added to this class has to be listed here too, or its rows stay after a clear.
  ClearWith(mPartnerDic, mPartnerIdxDic, mByChipIdKeyGetPartnerDic, mTransfigurationPartnerDic,
            mPartnerChangeDic, mPartnerJibanDic, mPartnerAddProp, mPartnerAttributeDic, mPartnerUpExpDic,
            mAptitudeDic, mItemExpDic, mPartnerLifeDic, mPartnerStampDic, mPartnerStampItemDic, mRecommendDic,
            mPartnerRecomStr, mPartnerStampSkillDic, mPartnertacticalDic, mPartnerCaptainDic,
            mPartnerSceneDic, mPartnerFeatureDic);
}

void PartnerData::LoadPartnerComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Counts the rows from 1. A row that repeats an id still uses up a position, but gets no entry
  // in mPartnerIdxDic.
  int position = 0;
  ConfigFile(o)
      .Empty(mPartnerDic, mByChipIdKeyGetPartnerDic, mTransfigurationPartnerDic, mPartnerJibanDic,
             mPartnerAddProp, mPartnerUpExpDic, mAptitudeDic, mItemExpDic)
      .Each<PartnerItem>("partners/partner", [&](const Own<PartnerItem>& row) {
        // Reads further columns of the current row, so it has to be called from inside this
        // callback.
        ReadPartnerLists(*row);
        ++position;
        // Has to be asked before the row goes into mPartnerDic below, after which its id would
        // count as known. Only the first row of an id gets a position and an entry by chip.
        if (!mPartnerDic.contains(row->id)) {
          mPartnerIdxDic[position] = row->id;
          mByChipIdKeyGetPartnerDic.Store(row->chip_id, row, Repeated::Noted(kRepeatedId));
        }
        mPartnerDic.Store(row->id, row, Repeated::Noted(kRepeatedId));
        // Partners may share a transfiguration value, so a repeat isn't noted here as it is for
        // the id and the chip.
        mTransfigurationPartnerDic.Store(row->transfiguration, row, Repeated::kIgnored);
      });
}

void PartnerData::LoadFetterComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Adds to the table as it stands; the emptying is part of LoadPartnerComplete.
  ConfigFile(o).Merge(mPartnerJibanDic, "partner_fetters/partner_fetter", &PartnerJiban::id,
                      Repeated::Noted(kRepeatedId));
}

void PartnerData::LoadAddPropComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Keeps the bare names as a list. The place of a name in it is the index that both
  // GetPartnerAddPropIndex methods work with.
  ConfigFile(o).Merge(mPartnerAddProp, "partneraddprops/partneraddprop", "Name");
}

void PartnerData::LoadAttributesComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // This table is emptied by its own loader, so it doesn't depend on when LoadPartnerComplete
  // runs.
  mPartnerAttributeDic.clear();
  ConfigFile(o).Each("partner_attributess/partner_attributes", [](const TbXmlNode&) {
    const int id = Column("ID");
    auto table = NewScriptTable();
    table->Set(std::string("ID"), id);
    // Each name serves both as the column to read and as the field in the script table, so another
    // whole-number attribute needs just its name added here.
    for (const char* name : {"MaxHp", "Atk", "Def", "Crit", "CritResist", "CritDamage", "Accurate", "Dodge"})
      table->Set(std::string(name), Column::Named(name).As<int>());
    mPartnerAttributeDic[id] = Value(table);
  });
}

void PartnerData::LoadUpExpComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mPartnerUpExpDic, "partner_upgrade_exps/partner_upgrade_exp", &PartnerUpExp::level,
                      Repeated::Noted(kRepeatedId));
}

void PartnerData::LoadAptitudeComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mAptitudeDic, "partner_qualifications/partner_qualification", &PartnerAptitude::id,
                      Repeated::Noted(kRepeatedId));
}

void PartnerData::LoadItemExpComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // The key is a running number, the size before the store plus 1: the first row gets 1 and the
  // third gets 3. GetPartnerItemExpByIndex looks rows up by it, so numbering starts at 1 only if
  // the table was empty beforehand.
  ConfigFile(o).Each<PartnerItemExp>(
      "partner_item_exps/partner_item_exp",
      [](const Own<PartnerItemExp>& row) { mItemExpDic.Store(int(mItemExpDic.size()) + 1, row); });
}

void PartnerData::LoadStampComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Merge(mPartnerStampDic, "deployments/deployment", &PartnerStamp::form_id,
                      Repeated::Noted(kRepeatedId));
}

void PartnerData::LoadStampItemComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each<PartnerStampItem>(
      "deployment_upgrades/deployment_upgrade", [](const Own<PartnerStampItem>& row) {
        // Chances are scaled by 100 and kept as whole numbers, so 0.25 is stored as 25.
        for (float chance : Column("Probability").Split(",").EvenEmpty().As<std::vector<float>>())
          row->rate.push_back(ToWhole(chance * 100));
        row->aptitudeType = Column("AptitudeRelation").Split(",").EvenEmpty().As<std::vector<int>>();
        mPartnerStampItemDic.Store(row->item_id, row, Repeated::Noted(kRepeatedId));
      });
}

void PartnerData::LoadRecommendComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each("deployment_recommends/deployment_recommend", [](const TbXmlNode&) {
    int64_t job = Column("ID");
    // Gives the job its three slots at once; the ids go in after the columns below have been read.
    mRecommendDic[job].assign(3, {});
    std::vector<int64_t> first = Column("RecommendID1").Split(",").EvenEmpty();
    std::vector<int64_t> second = Column("RecommendID2").Split(",").EvenEmpty();
    mPartnerRecomStr[job] = Column("String").Split(",").EvenEmpty().As<std::vector<std::string>>();
    // Just two columns supply ids, so the third slot gets none.
    mRecommendDic[job] = {first, second, {}};
  });
}

void PartnerData::LoadStampSkillComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Each<PartnerStampSkill>(
      "deployment_skills/deployment_skill", [](const Own<PartnerStampSkill>& row) {
        // "5:100" gives cost type 5 and count 100. If the text isn't two numbers, the whole row is
        // dropped, its skills included.
        auto cost = TwoNumbers(Column("ResetCost").As<std::string>(), ":");
        if (!cost) return;
        std::tie(row->cost_type, row->cost_count) = *cost;
        // Split at semicolons and then at commas: "11,1;12,3" adds skills 11 and 12, and the
        // second number of each pair isn't kept. The order matters, as GetStampSkillPosition
        // reports a skill's place in this list.
        for (const auto& entry : Column("SkillID").Split(";,").As<std::vector<std::vector<std::string>>>())
          if (entry.size() == 2) row->skill_list.push_back(ParseNumber<int64_t>(entry[0]));
        mPartnerStampSkillDic.Store(row->type, row, Repeated::Noted(kRepeatedId));
      });
}

void PartnerData::LoadLifeComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mPartnerLifeDic)
      .Each<PartnerLife>("partner_lifes/partner_life", [](const Own<PartnerLife>& row) {
        // Pairs the columns title1 and life1 up to title10 and life10. A pair with an empty title
        // is passed over, and a title that occurs twice keeps the later text.
        for (int number = 1; number <= 10; ++number) {
          const std::string title = Column::Named(fmt::format("title{}", number));
          const std::string life = Column::Named(fmt::format("life{}", number));
          if (!title.empty()) row->titleDic[title] = life;
        }
        mPartnerLifeDic.Store(row->partnerId, row);
      });
}

void PartnerData::LoadFeatureComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mPartnerFeatureDic, "Object/Property", &PartnerSkillFeature::skillId,
                       Repeated::Noted("partner_skill_feature 配置id重了啊大哥:"));
}

void PartnerData::LoadTacticalComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Two keys lead to one number: the type, then the tactical id, give the unlock level.
  // GetPartnerFormationUnLockLv passes its arguments in that same order.
  ConfigFile(o).Reload(mPartnertacticalDic, "partner_tacticals/partner_tactical", "Type", "TacticalID",
                       "UnlockLevel");
}

void PartnerData::LoadCaptainComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mPartnerCaptainDic)
      .Each("partner_captainskills/partner_captainskill", [](const TbXmlNode&) {
        const int skill = Column("CaptainSkill");
        // A row without a captain skill gets no entry, and IsPartnerCaptain relies on that absence
        // to answer false.
        if (skill < 1) return;
        const int id = Column("ID");
        auto table = NewScriptTable();
        table->Set("ID", id);
        table->Set("CaptainSkill", skill);
        table->Set("SkillInfo", Column("SkillInfo").As<std::string>());
        int index = 0;
        // The pieces go into the same table as the named fields, under numbers from 1: "a;b" puts
        // "a" at 1 and "b" at 2.
        for (const std::string& piece : Column("Desc").Split(";").EvenEmpty().As<std::vector<std::string>>())
          table->Set(++index, piece);
        mPartnerCaptainDic[id] = Value(table);
      });
}

void PartnerData::LoadSceneComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mPartnerSceneDic, "Object/Property", &PartnerSceneData::ID);
}

PartnerItem* PartnerData::GetPartner(int64_t id) {
  PATCHABLE(id);
  return mPartnerDic.Find(id);
}

bool PartnerData::ContainsPartnerConfig(int64_t id) {
  PATCHABLE(id);
  return mPartnerDic.contains(id);
}

RowMap<int64_t, PartnerItem>& PartnerData::GetPartnerDic() {
  PATCHABLE();
  return mPartnerDic;
}

int PartnerData::GetIndexPartnerCount() {
  PATCHABLE();
  return int(mPartnerDic.size());
}

int64_t PartnerData::GetPartnerIdByIndex(int idx) {
  PATCHABLE(idx);
  // Positions start at 1, so index 0 finds nothing and the result is id 0. An index above the
  // number of partners is turned away before the lookup.
  const int64_t* id = idx <= std::ssize(mPartnerDic) ? Lookup(mPartnerIdxDic, idx) : nullptr;
  return id ? *id : 0;
}

void PartnerData::GetPartnerQuality(int64_t id, int& quality) {
  PATCHABLE(id, quality);
  // For an unknown id the caller's variable keeps its value, so set a default before the call.
  if (const PartnerItem* row = mPartnerDic.Find(id)) quality = row->quality;
}

void PartnerData::GetPartnerSort(int64_t id, int& sort) {
  PATCHABLE(id, sort);
  // Passing sort as its own fallback leaves it unchanged when the id is unknown.
  sort = mPartnerDic.Get(id, &PartnerItem::sort, sort);
}

std::optional<std::string> PartnerData::GetPartnerIcon(int64_t id) {
  PATCHABLE(id);
  // A missing partner gives an empty optional here, whereas GetPartnerIcon2 gives an empty string.
  return FieldOrNothing(mPartnerDic.Find(id), &PartnerItem::icon);
}

Nullable<std::string> PartnerData::GetPartnerIcon2(int64_t partnerID) {
  PATCHABLE(partnerID);
  return mPartnerDic.Get(partnerID, &PartnerItem::icon2, "");
}

Nullable<std::string> PartnerData::GetPartnerRoundIconPath(int64_t id) {
  PATCHABLE(id);
  return GetPartnerIcon2(id);
}

Nullable<std::string> PartnerData::GetSpcialSqureIcon(int64_t partnerID) {
  PATCHABLE(partnerID);
  return mPartnerDic.Get(partnerID, &PartnerItem::SpecialSquareIcon, "");
}

std::optional<std::string> PartnerData::GetPartnerModel(int64_t partnerid) {
  // Not a static method, unlike its neighbours that pass only their parameters, so this comes
  // first as in Init and Clear.
  PATCHABLE(this, partnerid);
  return FieldOrNothing(mPartnerDic.Find(partnerid), &PartnerItem::model);
}

bool PartnerData::IsHighRes(int64_t partnerID) {
  PATCHABLE(partnerID);
  return mPartnerDic.Get(partnerID, &PartnerItem::IsHighRes);
}

int PartnerData::GetPartnerTypeById(int64_t id) {
  PATCHABLE(id);
  const PartnerItem* row = mPartnerDic.Find(id);
  // An unknown partner gives -1, so check for that before using the type as an index.
  return row ? row->type : -1;
}

bool PartnerData::GetPartnerTransfiguration(int64_t id) {
  PATCHABLE(id);
  // An unknown id falls back to the default of 0 and so counts as false, as does a stored value of
  // 0 or less.
  return mPartnerDic.Get(id, &PartnerItem::transfiguration) > 0;
}

PartnerItem* PartnerData::GetParnterByTran(int64_t Tran) {
  PATCHABLE(Tran);
  return mTransfigurationPartnerDic.Find(Tran);
}

PartnerItem* PartnerData::ByChipIdGetPartner(int64_t ChipId) {
  PATCHABLE(ChipId);
  return mByChipIdKeyGetPartnerDic.Find(ChipId);
}

int64_t PartnerData::GetPartnerIdByItemId(int64_t itemId) {
  PATCHABLE(itemId);
  // Walks the partner table until a chip id matches, so each call costs a scan. Without a match
  // the result is 0.
  return FieldOr(FirstWhere(mPartnerDic, &PartnerItem::chip_id, itemId), &PartnerItem::id);
}

int64_t PartnerData::GetPartnerChipById(int64_t itemId) {
  PATCHABLE(itemId);
  // The argument has to be a partner's id, whatever its name suggests, because that is the key of
  // mPartnerDic.
  return mPartnerDic.Get(itemId, &PartnerItem::chip_id);
}

int PartnerData::GetPartnerTypeBySkillId(int64_t skillId) {
  PATCHABLE(skillId);
  const PartnerItem* row = PartnerWithFirstSkill(skillId);
  return row ? row->type : -1;
}

int64_t PartnerData::GetPartnerIdBySkillId(int64_t skillId) {
  PATCHABLE(skillId);
  return FieldOr(PartnerWithFirstSkill(skillId), &PartnerItem::id);
}

std::string PartnerData::GetRandomAction(int64_t id) {
  PATCHABLE(id);
  const auto* actions = mPartnerDic.Find(id, &PartnerItem::actions);
  // Three actions mean a draw from Range(0, 3). If the partner is unknown or the draw leads to no
  // entry, the result is an empty string.
  return actions ? EntryAt(actions, Random::Range(0, int(actions->size()))).value_or("") : "";
}

RowMap<int, PartnerBattle> PartnerData::GetPartnerAllBattle(int64_t partnerId) {
  PATCHABLE(partnerId);
  // Handed out by value, so adding or removing entries in the result leaves the partner's own map
  // alone. The count and the lookup of a single battle below read that map in place.
  return mPartnerDic.Get(partnerId, &PartnerItem::battle_dic);
}

int PartnerData::GetPartnerAllBattleCount(int64_t partnerId) {
  PATCHABLE(partnerId);
  const auto* battles = mPartnerDic.Find(partnerId, &PartnerItem::battle_dic);
  return battles ? int(battles->size()) : 0;
}

PartnerBattle* PartnerData::GetPartnerBattle(int64_t partnerId, int star) {
  PATCHABLE(partnerId, star);
  const PartnerItem* row = mPartnerDic.Find(partnerId);
  return row ? row->battle_dic.Find(star) : nullptr;
}

void PartnerData::GetUpBigStarCost(int64_t partnerid, int star, int64_t& chipId, int& chipCount) {
  PATCHABLE(partnerid, star, chipId, chipCount);
  const PartnerItem* row = mPartnerDic.Find(partnerid);
  const StampCost* cost = row ? row->upstar_item.Find(star) : nullptr;
  // Both outputs are written in every case: an unknown partner, or a star without a cost, sets
  // them to 0 instead of leaving them as they were.
  chipId = FieldOr(cost, &StampCost::item_id);
  chipCount = FieldOr(cost, &StampCost::item_count);
}

PartnerChangeItem* PartnerData::GetPartnerChangeDataById(int64_t partnerid) {
  PATCHABLE(partnerid);
  return mPartnerChangeDic.Find(partnerid);
}

PartnerJiban* PartnerData::GetPartnerJiban(int64_t id) {
  PATCHABLE(id);
  return mPartnerJibanDic.Find(id);
}

std::optional<std::string> PartnerData::GetPartnerJibanDes(int64_t id) {
  PATCHABLE(id);
  return FieldOrNothing(mPartnerJibanDic.Find(id), &PartnerJiban::jiban_des);
}

int PartnerData::GetPartnerJibanCount(int64_t id) {
  PATCHABLE(id);
  // An unknown id yields an empty list and so a count of 0.
  return int(mPartnerJibanDic.Get(id, &PartnerJiban::partners_id).size());
}

int64_t PartnerData::GetPartnerJibanPartnerid(int64_t id, int index) {
  PATCHABLE(id, index);
  // The index counts from 0. An unknown id and an index without an entry both give 0, so the
  // result alone doesn't tell them apart.
  return EntryAt(mPartnerJibanDic.Find(id, &PartnerJiban::partners_id), index).value_or(0);
}

std::vector<std::string>& PartnerData::GetPartnerAddProp() {
  PATCHABLE();
  // Hands out the list itself, so a change made by the caller also changes what the index lookups
  // find.
  return mPartnerAddProp;
}

int PartnerData::GetPartnerAddPropCount() {
  PATCHABLE();
  return int(mPartnerAddProp.size());
}

std::optional<std::string> PartnerData::GetPartnerAddPropIndex(int index) {
  PATCHABLE(index);
  return EntryAt(mPartnerAddProp, index);
}

int PartnerData::GetPartnerAddPropIndex(const std::string& name) {
  PATCHABLE(name);
  auto found = std::ranges::find(mPartnerAddProp, name);
  // The reverse of the lookup by number: if the list is A, B, C, then "C" gives 2. A name that
  // isn't in it gives -1.
  return found == mPartnerAddProp.end() ? -1 : int(found - mPartnerAddProp.begin());
}

Value PartnerData::GetPartnerAttr(int64_t id) {
  PATCHABLE(id);
  // An id without a row gives an empty Value, so test the result before reading fields from it.
  return mPartnerAttributeDic.contains(id) ? mPartnerAttributeDic.at(id) : Value();
}

void PartnerData::GetPartnerUpExp(int level, int& up_exp) {
  PATCHABLE(level, up_exp);
  // Here too the caller's own value is the fallback, so an unknown level leaves up_exp unchanged.
  up_exp = mPartnerUpExpDic.Get(level, &PartnerUpExp::up_exp, up_exp);
}

PartnerAptitude* PartnerData::GetPartnerAptitude(int64_t id) {
  PATCHABLE(id);
  return mAptitudeDic.Find(id);
}

int PartnerData::GetPartnerItemExpCount() {
  PATCHABLE();
  return int(mItemExpDic.size());
}

void PartnerData::GetPartnerItemExpByIndex(int index, int64_t& id, int& exp) {
  PATCHABLE(index, id, exp);
  // The index is the running number from LoadItemExpComplete, which starts at 1. If there is no
  // such row, neither output is touched.
  if (const PartnerItemExp* row = mItemExpDic.Find(index)) id = row->id, exp = row->exp;
}

PartnerLife* PartnerData::GetPartnerLife(int64_t id) {
  PATCHABLE(id);
  return mPartnerLifeDic.Find(id);
}

PartnerStamp* PartnerData::GetPartnerStamp(int form_id) {
  PATCHABLE(form_id);
  return mPartnerStampDic.Find(form_id);
}

PartnerStampItem* PartnerData::GetPartnerStampItem(int64_t item_id) {
  PATCHABLE(item_id);
  return mPartnerStampItemDic.Find(item_id);
}

tsl::ordered_map<int64_t, int> PartnerData::GetAllStampItem() {
  PATCHABLE();
  tsl::ordered_map<int64_t, int> counts;
  // Starts each item at 0, so the caller gets an entry even for items it ends up counting none of.
  for (const auto& [id, row] : mPartnerStampItemDic) counts[row->item_id] = 0;
  return counts;
}

const std::vector<int64_t>* PartnerData::GetRecommendStamp(int job, int index) {
  PATCHABLE(job, index);
  auto* lists = Lookup(mRecommendDic, int64_t(job));
  // The cast turns a negative index into a huge one, so one comparison guards both ends: with
  // three slots, -1 fails just as 3 does. The pointer leads into the table itself, so don't keep
  // it across a reload.
  return lists && size_t(index) < lists->size() ? (*lists)[index].OrNull() : nullptr;
}

std::optional<std::string> PartnerData::GetRecommednDesc(int job, int index) {
  PATCHABLE(job, index);
  return EntryAt(Lookup(mPartnerRecomStr, int64_t(job)), index);
}

PartnerStampSkill* PartnerData::GetPartnerStampSkillInfo(int type) {
  PATCHABLE(type);
  return mPartnerStampSkillDic.Find(type);
}

int PartnerData::GetStampSkillPosition(int type, int64_t skillId) {
  PATCHABLE(type, skillId);
  auto skills = mPartnerStampSkillDic.Get(type, &PartnerStampSkill::skill_list);
  auto found = std::ranges::find(skills, skillId);
  // Places count from 1, which leaves 0 free to mean not found. In a list of 11 and 12, skill 12
  // gives 2, and an unknown type gives 0 because its list is empty.
  return found == skills.end() ? 0 : int(found - skills.begin()) + 1;
}

int PartnerData::GetPartnerFormationUnLockLv(int idex, int pos) {
  PATCHABLE(idex, pos);
  const int* level = Lookup(mPartnertacticalDic, idex, pos);
  // Gives -1 if either key is missing, which keeps that case apart from a stored level of 0.
  return level ? *level : -1;
}

Value PartnerData::GetPartnerCaptain(int partnerid) {
  PATCHABLE(partnerid);
  return mPartnerCaptainDic.contains(partnerid) ? mPartnerCaptainDic.at(partnerid) : Value();
}

bool PartnerData::IsPartnerCaptain(int partnerid) {
  PATCHABLE(partnerid);
  return mPartnerCaptainDic.contains(partnerid);
}

std::vector<int> PartnerData::GetLockPartner(int64_t id) {
  PATCHABLE(id);
  const PartnerSceneData* rule = mPartnerSceneDic.Find(id);
  if (!rule) return {};
  // A known row with no text gives a list holding a single 0, while an unknown id gives an empty
  // list, so the two can be told apart. "3,5" gives 3 and 5.
  return rule->LockPartner.empty() ? std::vector{0} : ReadDelimited<std::vector<int>>(rule->LockPartner, ",");
}

bool PartnerData::GetPartnerSceneData(int64_t id) {
  PATCHABLE(id);
  constexpr int kHidden = 2;
  const PartnerSceneData* rule = mPartnerSceneDic.Find(id);
  // The text is compared as a whole, so "-1" counts but "-1,3" doesn't. Either condition is
  // enough, and an id without a row gives false.
  return rule && (rule->LockPartner == "-1" || rule->DisplayType == kHidden);
}

PartnerSkillFeature* PartnerData::GetPatnerFeatureData(int64_t skillId) {
  PATCHABLE(skillId);
  return mPartnerFeatureDic.Find(skillId);
}

}  // namespace game
