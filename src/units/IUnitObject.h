#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "net/ObjID.h"

namespace game {

class FlyComponent;
class IGameSceneObj;

// The base of every unit of the scene: a role, a player, an NPC.
class IUnitObject : public Component {
 public:
  int isHandStand = 0;

  // The mirrored server object that the unit shows; absent before it is bound.
  PROPERTY Ref<IGameSceneObj> DataObject() const;
  void SetDataObject(const Ref<IGameSceneObj>& value);
  PROPERTY const ObjID& Ident() const;
  void SetIdent(const ObjID& value);
  // The holder that places and turns the unit.
  PROPERTY Ref<engine::Transform> Transform() const;
  void SetTransform(const Ref<engine::Transform>& value);
  PROPERTY Ref<engine::Transform> LookAtPoint() const;
  void SetLookAtPoint(const Ref<engine::Transform>& value);
  PROPERTY Vector3 Position() const;
  void SetPosition(const Vector3& value);
  PROPERTY Ref<game::FlyComponent> FlyComponent() const;

  // Faces the joystick's direction, seen from the camera.
  void RotationXZ(float x, float z);

 private:
  Ref<IGameSceneObj> mDataObject;
  ObjID mIdent;
  Ref<engine::Transform> mTransform;
  Ref<engine::Transform> mLookAtTransform;
};

}  // namespace game
