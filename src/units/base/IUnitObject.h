#pragma once

#include "app/defines/GameDefine.h"
#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "net/values/ObjID.h"

namespace game {

class FlyComponent;
class GameSceneObj;

// The base of every unit of the scene: a role, a player, an NPC.
class IUnitObject : public Component {
 public:
  GameDefine::MoveType moveType = GameDefine::MoveType::NONE;
  int isHandStand = 0;

  // The mirrored server object that the unit shows; absent before it is bound.
  READABLE Ref<GameSceneObj> DataObject() const;
  void SetDataObject(const Ref<GameSceneObj>& value);
  READABLE const ObjID& Ident() const;
  void SetIdent(const ObjID& value);
  // The holder that places and turns the unit.
  READABLE Ref<engine::Transform> Transform() const;
  void SetTransform(const Ref<engine::Transform>& value);
  READABLE Ref<engine::Transform> LookAtPoint() const;
  void SetLookAtPoint(const Ref<engine::Transform>& value);
  READABLE Vector3 Position() const;
  void SetPosition(const Vector3& value);
  READABLE Ref<game::FlyComponent> FlyComponent() const;

  // Faces the joystick's direction, seen from the camera.
  void RotationXZ(float x, float z);

 private:
  Ref<GameSceneObj> mDataObject;
  ObjID mIdent;
  Ref<engine::Transform> mTransform;
  Ref<engine::Transform> mLookAtTransform;
};

}  // namespace game
