#include "units/base/IUnitObject.h"

#include "actions/links/LinkNpcManager.h"
#include "engine/render/Material.h"
#include "engine/render/Shader.h"
#include "engine/scene/Transform.h"
#include "features/character/dressing/WeaponAwatar.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/tables/ChangeRoleData.h"
#include "units/tables/FunctionNpcItem.h"
#include "units/tables/NpcItem.h"

namespace game {

IUnitObject::IUnitObject() = default;
IUnitObject::~IUnitObject() = default;

#define READ_ALIAS(type, name, field) \
  type IUnitObject::name() const {    \
    PATCHABLE(this);                  \
    return field;                     \
  }
#define ALIAS(type, name, field)                                                 \
  READ_ALIAS(type, name, field) void IUnitObject::Set##name(const type& value) { \
    PATCHABLE(this, value);                                                      \
    field = value;                                                               \
  }
#include "units/base/IUnitObject.def"

Ref<GameSceneObj> IUnitObject::DataObject() const {
  PATCHABLE(this);
  return mDataObject;
}

void IUnitObject::SetDataObject(const Ref<GameSceneObj>& value) {
  PATCHABLE(this, value);
  mDataObject = ShareOwnership(value.Get());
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

Ref<engine::Transform> IUnitObject::LookAtPoint() {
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

}  // namespace game
