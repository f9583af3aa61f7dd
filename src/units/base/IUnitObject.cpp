#include "units/base/IUnitObject.h"

#include "engine/core/NotBuiltYet.h"
#include "engine/scene/Transform.h"

namespace game {

Ref<GameSceneObj> IUnitObject::DataObject() const {
  PATCHABLE(this);
  return mDataObject;
}

void IUnitObject::SetDataObject(const Ref<GameSceneObj>& value) {
  PATCHABLE(this, value);
  mDataObject = value;
}

const ObjID& IUnitObject::Ident() const {
  PATCHABLE(this);
  return mIdent;
}

void IUnitObject::SetIdent(const ObjID& value) {
  PATCHABLE(this, value);
  mIdent = value;
}

Ref<engine::Transform> IUnitObject::Transform() const {
  PATCHABLE(this);
  return mTransform;
}

void IUnitObject::SetTransform(const Ref<engine::Transform>& value) {
  PATCHABLE(this, value);
  mTransform = value;
}

Ref<engine::Transform> IUnitObject::LookAtPoint() const {
  PATCHABLE(this);
  return mLookAtTransform;
}

void IUnitObject::SetLookAtPoint(const Ref<engine::Transform>& value) {
  PATCHABLE(this, value);
  mLookAtTransform = value;
}

Vector3 IUnitObject::Position() const {
  PATCHABLE(this);
  return mTransform ? mTransform->Position() : Vector3(0);
}

void IUnitObject::SetPosition(const Vector3& value) {
  PATCHABLE(this, value);
  if (mTransform) mTransform->SetPosition(value);
}

Ref<game::FlyComponent> IUnitObject::FlyComponent() const {
  NOT_BUILT_YET();
}

void IUnitObject::RotationXZ(float, float) {
  NOT_BUILT_YET();
}

}  // namespace game
