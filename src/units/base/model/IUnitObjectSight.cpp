#include "app/objects/ScenePart.h"
#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "skills/buffs/BuffComponent.h"
#include "ui/hud/HUD.h"
#include "units/base/IUnitObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

void IUnitObject::ShowModel(bool show, HiddenBy reason) {
  PATCHABLE(this, show, reason);
  NoteHiding(reason, !show);
  ShowIfSeen();
}

void IUnitObject::SetModelActive(bool state, int layerType) {
  PATCHABLE(this, state, layerType);
  NoteHiding(HiddenBy::Others, !state);
  ShowIfSeen();
}

void IUnitObject::NoteHiding(HiddenBy reason, bool hides) {
  auto bit = uint8_t(reason);
  mHiddenBy = hides ? mHiddenBy | bit : mHiddenBy & ~bit;
}

bool IUnitObject::IsHiddenBy(HiddenBy reason) const {
  return mHiddenBy & uint8_t(reason);
}

bool IUnitObject::IsSeen() const {
  return mSelfVisible && !IsHiddenBy(HiddenBy::Others) && !IsHiddenBy(HiddenBy::Camera);
}

int IUnitObject::LayerNow() const {
  return IsSeen() ? Layer : GameDefine::LAYER_INVISIBLE;
}

// The player always sees his own role, and the switches aren't meant for a story's copies.
void IUnitObject::ShowIfSeen() {
  const UnitObjectManager& units = *UnitObjectManager::Instance;
  const bool allowed = IsCopy || ((AsRole() || !IsHiddenByServer(*this)) && units.GetShowUnit() &&
                                  (!AsPlayer() || units.GetShowPlayer()));
  const int onlyUnseen = int(HiddenBy::Others) | (AsRole() ? int(HiddenBy::Camera) : 0);
  SetSelfVisible(allowed && !(mHiddenBy & ~onlyUnseen));

  for (const Ref<SceneObject>& part : {ModelObject, quickrunEff1, mSaEffect, mCgEffect}) ShowAsSeen(part);
  // Its activity is for real shadows and embraces.
  if (CircleShadow) CircleShadow->SetLayer(LayerNow());
  Activate(HudComponent, IsSeen());
  if (BuffComponent) BuffComponent->ShowIfSeen();
}

// By its layer, as its activity has reasons of its own. What is seen may be on a talk's, and stays there.
void IUnitObject::ShowAsSeen(const Ref<SceneObject>& part) {
  if (part && (!IsSeen() || part->Layer() == GameDefine::LAYER_INVISIBLE))
    GameTools::SetLayer(part->GetTransform(), LayerNow());
}

}  // namespace game
