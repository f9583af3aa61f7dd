/*
 * Loads four keepsake tables and answers lookups on them: the keepsakes, their advancement by
 * level, the links from partners to keepsakes, and the attribute packs. The packs' table also
 * carries the weights that turn a pack into a power figure, and these go into the static members
 * of KeepsakePropCoefficient. A typical path runs from a partner to its link, on to the keepsake's
 * id and level, and from there to the pack or the advancement step.
 */
#include "features/partners/tables/PartnerKeepsakeData.h"

#include "app/log/LogManager.h"
#include "config/binary/TbXmlNode.h"
#include "engine/core/math/Nearly.h"

namespace game {

using Weights = KeepsakePropCoefficient;
// The id that marks the row of weights among the packs.
constexpr int kWeightsRow = -2;
// In the order in which they are summed.
static const std::pair<int KeepsakePack::*, float*> kKeepsakeAttributes[] = {
    {&KeepsakePack::Accurate, &Weights::Accurate},
    {&KeepsakePack::Atk, &Weights::Atk},
    {&KeepsakePack::Crit, &Weights::Crit},
    {&KeepsakePack::MaxHp, &Weights::MaxHp},
    {&KeepsakePack::Def, &Weights::Def},
    {&KeepsakePack::Dodge, &Weights::Dodge},
    {&KeepsakePack::CritResist, &Weights::CritResist},
    {&KeepsakePack::CritDamage, &Weights::CritDamage},
};

void PartnerKeepsakeData::Init() {
  PATCHABLE(this);
  // The handlers are static members, so they are passed by name alone, without an object.
  LoadConfigs({
      {"keepsake", LoadPartnerKeepsakeDataComplete},
      {"keepsake_advance", LoadPartnerKeepsakeAdvancedDataComplete},
      {"partner_keepsake", LoadPartnerKeepsakeComplete},
      {"ModifyPack/partner_keepsake_pack", LoadPartnerKeepsakePackageComplete},
  });
}

void PartnerKeepsakeData::Clear() {
  PATCHABLE(this);
  ClearWith(mKeepsakeDic, mPartnerKeepsake, mKeepsakePackage, mKeesakeAdAvancedDic);
}

void PartnerKeepsakeData::LoadPartnerKeepsakeDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mKeepsakeDic, "keepsakes/keepsake", &Keepsake::KeepsakeID);
}

void PartnerKeepsakeData::LoadPartnerKeepsakeAdvancedDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Two keys make a nested map, the keepsake first and then the level. LookupRow has to be given
  // them in the same order.
  ConfigFile(o).Reload(mKeesakeAdAvancedDic, "keepsake_advances/keepsake_advance",
                       &KeepsakeAdvanced::KeepsakeId, &KeepsakeAdvanced::Lv);
}

void PartnerKeepsakeData::LoadPartnerKeepsakeComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Old links must go first: the numbering below goes by size, and rows left from an earlier load
  // would push the new ones up.
  ConfigFile(o)
      .Empty(mPartnerKeepsake)
      .Each<PartnerKeepsake>("partner_keepsakes/partner_keepsake", [](const Own<PartnerKeepsake>& row) {
        // The brackets create the partner's map at its first row. Its links are then numbered from
        // 1 in table order, so a third row for the same partner gets key 3. The row's own Index is
        // a separate value.
        auto& links = mPartnerKeepsake[row->PartnerID];
        links.Store(int(links.size()) + 1, row);
      });
}

void PartnerKeepsakeData::LoadPartnerKeepsakePackageComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mKeepsakePackage)
      .Each("partner_keepsake_packs/partner_keepsake_pack", [](const TbXmlNode& element) {
        int id = Column("ID");
        // Only positive ids are packs. The row -2 supplies the weights, and others such as 0 or -1
        // are passed over.
        if (id > 0) StoreRowOf(element, mKeepsakePackage, &KeepsakePack::ID);
        if (id != kWeightsRow) return;
        // Column still reads the current element here, so these values must be taken inside the
        // callback.
        Weights::ID = Column("ID");
        Weights::Atk = Column("Atk");
        Weights::Def = Column("Def");
        Weights::MaxHp = Column("MaxHp");
        Weights::Crit = Column("Crit");
        Weights::CritResist = Column("CritResist");
        Weights::CritDamage = Column("CritDamage");
        Weights::Accurate = Column("Accurate");
        Weights::Dodge = Column("Dodge");
      });
}

int PartnerKeepsakeData::GetKeepsakeItemID(int keepsakeId) {
  PATCHABLE(keepsakeId);
  return mKeepsakeDic.Get(keepsakeId, &Keepsake::ItemID);
}

int PartnerKeepsakeData::GetKeepsakePropPackage(int keepsakeId) {
  PATCHABLE(keepsakeId);
  return mKeepsakeDic.Get(keepsakeId, &Keepsake::PropPackage);
}

int PartnerKeepsakeData::GetPartnerKeepsakeMaxLv(int keepsakeId) {
  PATCHABLE(keepsakeId);
  return mKeepsakeDic.Get(keepsakeId, &Keepsake::MaxLv);
}

// The sum of each attribute times its weight. With Atk 100 at 0.5, Def 40 at 0.25 and the rest 0,
// it is 50 + 10 = 60. The weights come with the pack table, so that has to be loaded first.
int PartnerKeepsakeData::GetKeepsakePower(int packageId) {
  PATCHABLE(packageId);
  float power = 0;
  // Float sums depend on their order, so rearranging the list can change the last digits and with
  // them the whole number.
  for (auto [field, weight] : kKeepsakeAttributes)
    power += float(mKeepsakePackage.Get(packageId, field)) * *weight;
  return ToWhole(power);
}

int PartnerKeepsakeData::GetPartnerKeepsakeCount(int pid) {
  PATCHABLE(pid);
  // Asks before reading, so an unknown partner counts as 0 and, unlike in LinksOf, nothing is
  // logged.
  return mPartnerKeepsake.contains(pid) ? int(mPartnerKeepsake.at(pid).size()) : 0;
}

// Finds a partner's links, or logs that no keepsake is configured for it and gives null. It tests
// with contains because brackets would add an empty entry, and the partner would then seem
// configured. The pointer leads into the shared map, so don't keep it across Clear or a reload.
static RowMap<int, PartnerKeepsake>* LinksOf(int64_t partner) {
  auto& all = PartnerKeepsakeData::mPartnerKeepsake;
  if (all.contains(partner)) return &all.at(partner);
  LogManager::Log("没有添加该伙伴的信物配置", partner);
  return nullptr;
}

RowMap<int, PartnerKeepsake>* PartnerKeepsakeData::GetPartnerKeepsakeData(int64_t partnerid) {
  PATCHABLE(partnerid);
  return LinksOf(partnerid);
}

void PartnerKeepsakeData::GetPartnerKeepsakeByIndex(int64_t parnerid, int index, int& keepsakeid, int& level,
                                                    int& idx) {
  PATCHABLE(parnerid, index, keepsakeid, level, idx);
  // The commas make the three assignments one statement under the if. With no such link, none of
  // the outputs is touched.
  if (const PartnerKeepsake* link = LookupRow(mPartnerKeepsake, parnerid, index))
    keepsakeid = link->KeepsakeID, level = link->level, idx = link->Index;
}

PartnerKeepsake* PartnerKeepsakeData::GetPartnerKeepsakeDataById(int partnerid) {
  PATCHABLE(partnerid);
  auto* links = LinksOf(partnerid);
  // Key 1 is the partner's first row in the table, as the loader numbers them from 1.
  return links ? links->Find(1) : nullptr;
}

tsl::ordered_map<int, int>* PartnerKeepsakeData::GetPartnerKeesakeAdvancedMaterias(int keepsakeid, int lv) {
  PATCHABLE(keepsakeid, lv);
  KeepsakeAdvanced* step = LookupRow(mKeesakeAdAvancedDic, keepsakeid, lv);
  // Null means either that there is no such step or that the step has no materials; the caller
  // can't tell which.
  return step ? step->MaterialDic.OrNull() : nullptr;
}

float PartnerKeepsakeData::GetKeepsakePropRatio(int keepsakeId, int lv) {
  PATCHABLE(keepsakeId, lv);
  // A missing step gives 1, which leaves a value unchanged when multiplied by it, where 0 would
  // wipe it out.
  return FieldOr(LookupRow(mKeesakeAdAvancedDic, keepsakeId, lv), &KeepsakeAdvanced::PropRatio, 1);
}

// Reads the step stored under lv itself, with nothing added, so the caller passes the level whose
// row it wants. GetKeepsakeUpStar works alike.
int PartnerKeepsakeData::GetKeepsakeUpLv(int keepsakeId, int lv) {
  PATCHABLE(keepsakeId, lv);
  return FieldOr(LookupRow(mKeesakeAdAvancedDic, keepsakeId, lv), &KeepsakeAdvanced::PartnerLv);
}

int PartnerKeepsakeData::GetKeepsakeUpStar(int keepsakeId, int lv) {
  PATCHABLE(keepsakeId, lv);
  return FieldOr(LookupRow(mKeesakeAdAvancedDic, keepsakeId, lv), &KeepsakeAdvanced::Star);
}

}  // namespace game
