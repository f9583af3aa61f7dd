/*
 * Reads and looks up the role's other shapes: genres, partners and carriers. SetChangeRoleDicData
 * makes one object for each element, enters it in two tables, by its own id and by partner, and
 * notes whether its resource is a high one. Each lookup then searches the table that fits the kind
 * of id it is given. GetChangeRoleSkillInfo sorts the genres and partners into one list, asking
 * ViewPortManager which partners are owned.
 */
#include "skills/tables/SkillData.h"

#include <fmt/ranges.h>

#include "app/tools/GameTools.h"
#include "config/Column.h"
#include "config/ConfigFile.h"
#include "config/Repeated.h"
#include "config/RowMap.h"
#include "config/binary/TbXmlNode.h"
#include "net/values/ObjID.h"
#include "session/containers/ViewPortManager.h"
#include "skills/tables/ChangeRoleData.h"
#include "skills/tables/SkillRows.h"

namespace game {

ChangeRoleData* SkillData::GetChangeRoleInfo(int64_t id) {
  PATCHABLE(id);
  return mChangeRoleDic.Find(id);
}

ChangeRoleData* SkillData::GetSkillGenreInfo(int64_t currGenre) {
  PATCHABLE(currGenre);
  return mChangeRoleDic.Find(currGenre);
}

ChangeRoleData* SkillData::GetChangeRoleByPartnerInfo(int64_t id) {
  PATCHABLE(id);
  return mPartnerIDto.Find(id);
}

int64_t SkillData::GetPartnerById(int64_t id) {
  PATCHABLE(id);
  return mChangeRoleDic.Get(id, &ChangeRoleData::PartnerID);
}

std::optional<std::string> SkillData::GetSkillTag(int64_t id) {
  PATCHABLE(id);
  return FieldOrNothing(mPartnerIDto.Find(id), &ChangeRoleData::Tag);
}

void SkillData::GetPartnerCurrGenre(int64_t partnerid, int64_t& currGenre) {
  PATCHABLE(partnerid, currGenre);
  currGenre = mPartnerIDto.Get(partnerid, &ChangeRoleData::Id, currGenre);
}

Nullable<std::string> SkillData::GetChangeRoleIcon(int64_t modelID) {
  PATCHABLE(modelID);
  return mChangeRoleDic.Get(modelID, &ChangeRoleData::IconName, "");
}

std::vector<Own<ChangeRoleData>> SkillData::GetChangeRoleSkillInfo(int job, int64_t Formation1,
                                                                   int64_t Formation2, int64_t selfGenre) {
  PATCHABLE(job, Formation1, Formation2, selfGenre);
  std::vector<Own<ChangeRoleData>> shapes;
  // A genre's id is the digits of the job followed by 1 or 2: job 3 gives 31 and 32.
  const int64_t first = GameTools::LongParse(fmt::format("{}1", job)),
                second = GameTools::LongParse(fmt::format("{}2", job));
  const Own<ChangeRoleData> firstGenre = ShareOwnership(GetChangeRoleInfo(first)),
                            secondGenre = ShareOwnership(GetChangeRoleInfo(second));
  // Comparing the match with chosen lets one lambda serve two places in the list. With selfGenre
  // 32, the call with true adds 32 and the call with false adds 31. If selfGenre is neither, both
  // come with false.
  auto addGenres = [&](bool chosen) {
    AddRoleSkillData((first == selfGenre) == chosen, firstGenre, shapes);
    AddRoleSkillData((second == selfGenre) == chosen, secondGenre, shapes);
  };
  enum Standing { kInFormation, kOwned, kNotOwned };
  // Each call walks the whole table. A shape has exactly one standing, so the three calls together
  // list a partner once, and each group keeps the order of the table.
  auto addPartners = [&](Standing wanted) {
    const std::string kPartnerView = "6";
    for (ChangeRoleData* shape : mChangeRoleDic.List()) {
      if (!shape || !shape->IsPartner) continue;
      bool owned = ViewPortManager::Instance->GetItemById(kPartnerView, shape->PartnerID);
      bool fights = shape->PartnerID == Formation1 || shape->PartnerID == Formation2;
      // Ownership is tested first: a partner in the formation that isn't owned counts as
      // kNotOwned.
      const Standing standing = !owned ? kNotOwned : fights ? kInFormation : kOwned;
      AddRoleSkillData(standing == wanted, ShareOwnership(shape), shapes);
    }
  };
  // These five calls set the order of the result, so moving one reorders the choice.
  addGenres(true);
  addPartners(kInFormation);
  addPartners(kOwned);
  addGenres(false);
  addPartners(kNotOwned);
  return shapes;
}

void SkillData::AddRoleSkillData(bool flag, const Own<ChangeRoleData>& roleData,
                                 std::vector<Own<ChangeRoleData>>& list) {
  PATCHABLE(flag, roleData, list);
  // A genre without a row is kept out of the list by the test of roleData.
  if (flag && roleData) list.push_back(roleData);
}

void SkillData::SetNpcResourceName(const std::string& name, bool ishighName) {
  PATCHABLE(name, ishighName);
  // Since Clear leaves this table alone, the first value for a name also holds through later
  // loads.
  if (mNpcResNameDic.contains(name)) return;
  NpcResName& model = mNpcResNameDic.FindOrAdd(name);
  model.Resource = name;
  model.IsHighResource = ishighName;
}

bool SkillData::GetNpcHighResourceName(const std::string& name) {
  PATCHABLE(name);
  return mNpcResNameDic.Get(name, &NpcResName::IsHighResource);
}

Vector3 SkillData::GetVector3(const std::vector<std::string>& posStrs) {
  PATCHABLE(posStrs);
  // Two or four texts give zero as well; a position is never read in part.
  if (posStrs.size() != 3) return Vector3(0);
  return {GameTools::FloatParse(posStrs[0]), GameTools::FloatParse(posStrs[1]),
          GameTools::FloatParse(posStrs[2])};
}

std::string SkillData::JoinSkill(const ChangeRoleData& data) {
  PATCHABLE(data);
  return fmt::format("{}", fmt::join(data.SkillList, ","));
}

// Without a current element there is nothing to read, so an object made in code gets zero.
Vector3 ChangeRoleData::Point(Column column) {
  return Column::Element() ? SkillData::GetVector3(column) : Vector3(0);
}

// Needs the element's Column::Source to be alive. It also sets PartnerID, so it has to run before
// the shape is stored by partner.
void ChangeRoleData::ReadRest() {
  IconName = Column("IconName");
  Scale = Column("Scale");
  GreySkill = Column("GreySkill");
  NPCBackRoll = Column("NPCBackRoll");
  Tag = Column("Tag");
  PartnerID = Column("PartnerID");
  GenreName = Column("GenreName");
  GenreDesc = Column("GenreDesc");
  UnlockLevel = Column("UnlockLevel");
}

void SkillData::SetChangeRoleDicData(const std::vector<const TbXmlNode*>& nodes) {
  PATCHABLE(nodes);
  for (const TbXmlNode* node : nodes) {
    if (!node) continue;
    // Makes this node the one that Column reads from, so it must stand before the object is made
    // and last until the final column is read.
    Column::Source columns(*node);
    Own<ChangeRoleData> shape = Make<ChangeRoleData>();
    // JoinSkill writes the twelve entries in this order, so a change here changes the Skills text
    // too.
    shape->SkillList = {shape->Attack01, shape->Attack02,     shape->Attack03, shape->Attack04,
                        shape->Roll,     shape->ReplaceSkill, shape->Dash,     shape->Skill01,
                        shape->Skill02,  shape->Skill03,      shape->Skill04,  shape->BackRoll};
    shape->Skills = JoinSkill(*shape);
    shape->ReadRest();
    SetNpcResourceName(std::to_string(shape->Id), Column("IsHighRes").Is<uint8_t>(1));
    // With Id 9001 and PartnerID 205 the shape is under 205 here and under 9001 below. With
    // PartnerID 0 it is under 9001 in both.
    mPartnerIDto.Store(shape->PartnerID >= 1 ? shape->PartnerID : shape->Id, shape);
    mChangeRoleDic.Store(shape->Id, shape, Repeated::Logged("change_role id exist:"));
  }
}

void SkillData::LoadChangeRoleComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Carriers live in this table too, so they have to be loaded after it is emptied here.
  if (ConfigFile file = ConfigFile(o).Empty(mChangeRoleDic))
    SetChangeRoleDicData(file.Document().ElementsAt("change_roles/change_role"));
}

void SkillData::LoadCarrierComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  if (ConfigFile file{o}) SetChangeRoleDicData(file.Document().ElementsAt("carriers/carrier"));
}

}  // namespace game
