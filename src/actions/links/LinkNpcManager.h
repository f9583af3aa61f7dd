#pragma once

#include "engine/core/math/Math.h"
#include "net/values/ObjID.h"

namespace engine {
class Transform;
}  // namespace engine

namespace game {

class FollowObj;
class IUnitObject;

// START waits for the linking unit's model. Scripts say NULL, which is a macro here.
#pragma push_macro("NULL")
#undef NULL
enum class LinkState { Null, START, SUCCESS, END, NULL = Null };
#pragma pop_macro("NULL")
enum class LinkType { Null, Carry, Carrier, SocialAction };

// Binds one unit, `self`, to another at the server's command: a thing to the hand that carries it, a vehicle
// to its driver, a player to the one who holds him. The linking unit owns it.
class LinkNpcManager : public Object {
 public:
  enum class WorldActionType { No = -1, Carry, Lift, Embrace, Hide };

  Ref<IUnitObject> target;  // absent while it is out of view
  Ref<IUnitObject> self;
  Vector3 offset{0};
  float orient = 0;
  ObjID targetObjID, selfObjId;
  bool isLose = false;  // the target is out of view
  LinkState linkState = LinkState::Null;
  Ref<Transform> carryAttachBone, liftAttachBone, embraceBone;  // the target's
  LinkType linkType = LinkType::Null;
  Ref<FollowObj> fallowObj;
  WorldActionType actionType = WorldActionType::No;

  void SetLinkObjPos();  // binds, by the kind of the linking unit; again when either has a new model
  void PlayPickUp();
  void PlayPutDown();
  void ChangeBind();  // at the key frame of the embrace
  void UnLink();

  void SetAttachBone();
  int GetWorldActionType(IUnitObject* unitObj) const;  // how that thing is carried
  void EventNpcLinkOperate();
  void HideLinkNpc();
  void CarrierNpcLinkOperate();
  void EmbreceLinkOperate();
  void UnLinkSetEventNpcPos();
  void UnLinkSetPlayerState();
  void UnLinkEmbrece();
  void ClearData();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN FollowObj& Follower();
};

}  // namespace game
