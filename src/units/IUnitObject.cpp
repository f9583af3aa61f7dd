/*
 * Keeps what a unit is bound to, and passes its position through to the holder's transform instead
 * of storing a copy.
 */
#include "units/IUnitObject.h"

#include "engine/core/NotBuiltYet.h"
#include "engine/scene/Transform.h"

namespace game {

Ref<GameSceneObj> IUnitObject::DataObject() const {
  return mDataObject;
}

void IUnitObject::SetDataObject(const Ref<GameSceneObj>& value) {
  mDataObject = value;
}

const ObjID& IUnitObject::Ident() const {
  return mIdent;
}

void IUnitObject::SetIdent(const ObjID& value) {
  mIdent = value;
}

Ref<engine::Transform> IUnitObject::Transform() const {
  return mTransform;
}

void IUnitObject::SetTransform(const Ref<engine::Transform>& value) {
  mTransform = value;
}

Ref<engine::Transform> IUnitObject::LookAtPoint() const {
  return mLookAtTransform;
}

void IUnitObject::SetLookAtPoint(const Ref<engine::Transform>& value) {
  mLookAtTransform = value;
}

Vector3 IUnitObject::Position() const {
  // Without a holder this reads as the origin, which a caller can't tell from a unit that really
  // stands there.
  return mTransform ? mTransform->Position() : Vector3(0);
}

void IUnitObject::SetPosition(const Vector3& value) {
  // Without a holder the value is dropped, not kept for a later SetTransform, so the holder has to
  // be set first.
  if (mTransform) mTransform->SetPosition(value);
}

Ref<game::FlyComponent> IUnitObject::FlyComponent() const {
  NOT_BUILT_YET();
}

void IUnitObject::RotationXZ(float, float) {
  NOT_BUILT_YET();
}

}  // namespace game
