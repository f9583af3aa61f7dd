/*
 * Dresses an NPC like the unit named by its MasterID, copying jewelry, fashion parts and the
 * colour of the clothing. Each step looks the master up afresh and reads its mirrored properties,
 * and leaves the NPC as it is when there is no master to be found. Jewelry and colour are loaded
 * and put on in callbacks, whereas the fashion parts are set at once.
 */
#include "engine/render/materials/Material.h"
#include "engine/scene/SceneObject.h"
#include "features/character/FashionData.h"
#include "features/character/FashionJewelrysData.h"
#include "features/character/dressing/Mounter.h"
#include "resources/IResExtend.h"
#include "resources/ResourcesDefine.h"
#include "units/kinds/NpcObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

IUnitObject* NpcObject::Master() const {
  IUnitObject* master =
      UnitObjectManager::Instance->FindUnitObject(MirrorOf(*this).QueryPropObject("MasterID"));
  // A master without a data object counts as none, since the callers read its properties next.
  return master && master->DataObject() ? master : nullptr;
}

IUnitObject::Parts NpcObject::UpdateOwnerJewlryParts(Parts& putOffParts) {
  PATCHABLE(this, putOffParts);
  // Emptied before the master is sought, so that without one both lists are empty and nothing is
  // swapped.
  putOffParts.Drop();
  IUnitObject* master = Master();
  if (!master) return {};
  return Mounter::ChangeJewelry(mJewelryParts, MirrorOf(*master).QueryPropString("jewelry"), putOffParts);
}

void NpcObject::LoadOwnerJewelry() {
  PATCHABLE(this);
  if (!ModelObject) return;
  // The order of the two variables matters: putOff must exist before the call that initialises
  // putOn fills it.
  Parts putOff, putOn = UpdateOwnerJewlryParts(putOff);
  SwapJewelry(putOff, putOn, {this, &NpcObject::OnLoadOwnerJewelryComplete});
}

void NpcObject::OnLoadOwnerJewelryComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Mounter::TakeJewelry(o, obj, std::bind_front(&NpcObject::PutOnJewelry, this));
}

void NpcObject::UpdateOwnerFashionParts() {
  PATCHABLE(this);
  IUnitObject* master = Master();
  if (!master) return;
  mFashionParts = Mounter::ReadIds(MirrorOf(*master).QueryPropString("tailor"));
  SetFashionCutParts(mFashionParts);
}

void NpcObject::LoadOwnerFashionColor() {
  PATCHABLE(this);
  IUnitObject* master = Master();
  if (!master) return;
  mFashionID = MirrorOf(*master).QueryPropInt("clothing");
  Job = master->Job;
  // With id 0, or an id that has no row, there is no outfit and the material named by ModelId is
  // loaded.
  const FashionItem* outfit = mFashionID > 0 ? FashionData::GetFashionItem(mFashionID) : nullptr;
  const std::string& color = outfit && outfit->ColorPath != mFashionColor ? outfit->ColorPath : ModelId;
  mOwnerColorLoad.Load(this, &NpcObject::OnLoadOwnerFashionColor,
                       ResourcesDefine::GetFashionColorPath() + color, IResExtend::Mat);
}

void NpcObject::OnLoadOwnerFashionColor(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // The NPC gets a copy, so a change to its colour does not reach the loaded material that others
  // may share. The model may have gone during the load.
  if (auto* material = dynamic_cast<Material*>(o.Get()); material && ModelObject)
    ChangeFashionColor(material->Copy());
}

}  // namespace game
