#include "input/drag_drop/MyDrageSkill.h"

#include "app/events/RaiseEvent.h"
#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "engine/storage/SettingsStore.h"
#include "engine/ui/events/PointerEvent.h"
#include "net/messages/CustomHeader.h"
#include "net/values/Var.h"
#include "net/values/VarType.h"
#include "session/commands/GameCommand.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/tables/learning/SkillInfoData.h"
#include "skills/tables/learning/SkillPanelRows.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

constexpr int kEquip = 2, kTakeOff = 3;
const std::string kBarRecord = "SkillColumnRecord";

// Empty for none.
std::string NameOf(const Transform* element) {
  return element ? element->GetSceneObject().Name() : "";
}

// The element that is named after the slot under the finger, if that is an open slot or a part of one.
const Transform* SlotAt(const SceneObject* hit) {
  if (!hit) return nullptr;
  auto isCover = [](const Transform* element) {
    return NameOf(element) == "Mask" && element->GetSceneObject().IsSelfActive();
  };
  const Transform &element = hit->GetTransform(), *parent = element.Parent();
  if (isCover(&element) || (hit->Name() == "Icon" && hit->IsSelfActive())) return parent;
  if (NameOf(parent) == "EquipSkill" && isCover(element.FindChild("Mask"))) return &element;
  return isCover(parent) ? parent->Parent() : nullptr;
}

int64_t EquippedSkill(const GameSceneObj& role, int column) {
  const int bar = role.QueryPropInt("SkillGenre") * 10 + role.QueryPropInt("Tricks");
  const int row = role.FindRecordRow(kBarRecord, 0, Var(VarType::Int, bar), 0);
  return row < 0 ? 0 : role.QueryRecordInt64(kBarRecord, row, column);
}

}  // namespace

int MyDrageSkill::IsOnDrop() const {
  PATCHABLE(this);
  return misOnDrop;
}

void MyDrageSkill::SetIsOnDrop(int value) {
  PATCHABLE(this, value);
  misOnDrop = value;
}

void MyDrageSkill::OnBeginDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (!HasPicture()) return;
  PickUp(eventData);
  mCarried = true;
  SettingsStore::Set<int>(kDropped, 0);
  SetIsOnDrop(0);
}

void MyDrageSkill::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (HasPicture()) Follow(eventData);
}

void MyDrageSkill::OnEndDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (!std::exchange(mCarried, false)) return;
  PutDown(rawParent.Get());
  if (eventData.phase == TouchPhase::Canceled) return;
  const GameSceneObj* role = UnitObjectManager::RoleData();
  const bool equipped = NameOf(rawParent.Get()) == "Mask";
  if (!role || !HasPicture() || (equipped && !role->FindRecord(kBarRecord))) return;
  const int column = equipped ? GameTools::IntParse(NameOf(bg.Get())) : 0;
  const int64_t skillId =
      equipped ? EquippedSkill(*role, column) : GameTools::LongParse(NameOf(rawParent->Parent()));
  const Transform* slot = SlotAt(eventData.hit.Get());
  const int index = slot ? GameTools::IntParse(NameOf(slot)) : 0;
  if (!slot && column > 0 && skillId > 0) SendUnEquipSkillMsg(skillId, column);
  SkillEquipItem* row = SkillInfoData::GetSkillEquipData(index);
  if (row && index > 0 && skillId > 0 && role->QueryPropInt("Level") >= row->UnLocalLevel)
    SendEquipSkillMsg(skillId, index);
}

void MyDrageSkill::SendEquipSkillMsg(int64_t skillId, int index) {
  PATCHABLE(this, skillId, index);
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_SKILL, kEquip, skillId, index);
  callBackType = "EquipSkill";
}

void MyDrageSkill::SendUnEquipSkillMsg(int64_t skillId, int index) {
  PATCHABLE(this, skillId, index);
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_SKILL, kTakeOff, skillId, index);
  callBackType = "UnEquipSkill";
}

void MyDrageSkill::SendToPanel() {
  PATCHABLE(this);
  RaiseEvent(callBackType);
}

void MyDrageSkill::on_record_table(int nRecordCount) {
  PATCHABLE(this, nRecordCount);
}

void MyDrageSkill::on_record_remove_row_before(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
}

void MyDrageSkill::on_record_add_row(const std::string& strRecordName, int nRow, int nRows) {
  PATCHABLE(this, strRecordName, nRow, nRows);
  SendToPanel();
}

void MyDrageSkill::on_record_remove_row(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
  SendToPanel();
}

void MyDrageSkill::on_record_grid(const std::string& strRecordName, int nCount) {
  PATCHABLE(this, strRecordName, nCount);
  SendToPanel();
}

void MyDrageSkill::on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) {
  PATCHABLE(this, strRecordName, nRow, nCol);
  SendToPanel();
}

void MyDrageSkill::on_record_clear(const std::string& strRecordName) {
  PATCHABLE(this, strRecordName);
  SendToPanel();
}

}  // namespace game
