/*
 * Builds one worn attachment from an equipment item and hangs its model on a bone of the owner.
 * CreateAttachment picks out what can be attached, OnInit stores the data and asks for the model,
 * and LoadmAttachModelComplete puts a copy on the bone when it arrives. OnDestroy empties the
 * fields and gives the model to the pool.
 */
#include "actions/gear/IAttachment.h"

#include "actions/gear/Mounting.h"
#include "app/log/LogManager.h"
#include "app/objects/ScenePart.h"
#include "engine/scene/SceneObject.h"
#include "features/items/EquipDataItem.h"
#include "features/items/ItemData.h"
#include "features/items/equipment/EquipType.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

// Returns null silently for a weapon and with a logged error for an unknown item, so callers must
// expect null.
Own<IAttachment> IAttachment::CreateAttachment(int64_t unitId, int64_t attachId, IUnitObject* owner) {
  PATCHABLE(unitId, attachId, owner);
  const EquipDataItem* equipment = ItemData::GetEquip(attachId);
  if (!equipment) LogManager::LogError("item null:", attachId);
  if (!equipment || equipment->EquipType == Equip_Type_Weapon) return nullptr;
  Own<IAttachment> attachment = Make<IAttachment>();
  attachment->OnInit(unitId, attachId, owner);
  return attachment;
}

int64_t IAttachment::UID() const {
  PATCHABLE(this);
  return mUID;
}

int64_t IAttachment::AttachID() const {
  PATCHABLE(this);
  return mAttachID;
}

// attachId must name a known item, which CreateAttachment has checked. Without a model path the
// attachment exists but shows nothing.
void IAttachment::OnInit(int64_t unitId, int64_t attachId, IUnitObject* owner) {
  PATCHABLE(this, unitId, attachId, owner);
  mUID = unitId;
  mAttachID = attachId;
  UnitObject = owner;
  mEquipDataItem = ItemData::GetEquip(attachId);
  AttachType = mEquipDataItem->EquipType;
  mAttachPath = mEquipDataItem->Model.empty() ? "" : mEquipDataItem->Model.front();
  if (!mAttachPath.empty())
    Mounting::Fetch(mAttachModel, mAttachPath, Bone(), {this, &IAttachment::LoadmAttachModelComplete});
}

void IAttachment::LoadmAttachModelComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // The load may end after OnDestroy, which has cleared UnitObject; the model is then not copied.
  if (!UnitObject || !UnitObject->ModelObject) return;
  SceneObject* model = Mounting::Copy(o, Bone());
  if (!model) return;
  mAttachModel = model;
  mAttachModel->SetName(mAttachPath);
}

Transform* IAttachment::Bone() const {
  if (!UnitObject || !UnitObject->ModelObject || !mEquipDataItem) return nullptr;
  return UnitObject->ModelObject->GetTransform().FindChild(mEquipDataItem->BandTrans);
}

void IAttachment::PlayAction(const std::string& actionName) {
  PATCHABLE(this, actionName);
}

void IAttachment::SetActive(bool active) {
  PATCHABLE(this, active);
  Activate(mAttachModel, active);
}

void IAttachment::OnDestroy() {
  PATCHABLE(this);
  mUID = mAttachID = 0;
  UnitObject = nullptr;
  mEquipDataItem = nullptr;
  mAttachPath.clear();
  GiveToPool(mAttachModel);
}

}  // namespace game
