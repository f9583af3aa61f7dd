#pragma once

#include "app/events/Subscriptions.h"
#include "engine/physics/ContactListener.h"

namespace engine {
class RigidBody;
}  // namespace engine

namespace game {

class RoleObject;

// The probe with which the role feels air walls while its character controller is off.
class AirWalkRoleCollision : public ContactListener {
 public:
  void OnRemoveCollistion(const Value& arg);  // a wall that goes ends its contact without a call

  void OnCreated() override;
  void OnContactBegan(Collider& other) override;
  void OnContactEnded(Collider& other) override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN bool MarkRole(bool touching);

  Ref<RoleObject> myRole;
  Ref<Transform> mCacheTransform;
  Ref<RigidBody> mBody;
  int mInstaceID = 0;  // of the transform of the wall that it entered last
  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
