#pragma once

#include "app/events/Callbacks.h"
#include "app/events/Subscriptions.h"
#include "engine/scene/Component.h"
#include "world/drops/IRecyclable.h"
#include "world/drops/PickUpData.h"

namespace game {

class HUD;
class IUnitObject;

// A drop on the ground, with its label and trail. It is reported once: when it reaches the role, when its
// time is up, when the battle is over or when it is destroyed, whichever comes first.
class ItemPickUp : public Component, public IRecyclable {
 public:
  Own<PickUpData> mPickUpData;
  bool bPickup = false;
  std::string mItemPath;  // under which its object is parked
  Callback PickUp;        // called when the trail is placed

  void SetUseRecycle(bool value) override;
  READABLE bool UseRecycle() const override;
  void ReStart() override;
  void Reset();  // sets a used object up for its new drop

  void AddHud();
  void RemoveHUD();
  void HideMesh();
  void ShowMesh();
  void OnLoadComplete(const Own<Object>& o, const Value& obj);
  void ItemPickupEnd();
  void ItemPickup(IUnitObject* picker);  // reports it
  void OnBattleOver(const Value& obj);   // reports and parks it

  void OnFirstFrame() override;
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void SetUp();
  HIDDEN void StartTimer();
  HIDDEN void StopTimer();

  bool inited = false;
  bool mSendMsg = false;
  Own<SceneObject> mTrailTemplate;
  Ref<SceneObject> mTrail;
  Ref<HUD> mHud;
  std::string thisID;  // the name of its timer
  bool mRecycle = false;
  Ref<IUnitObject> UnitObject;  // for the label to follow
  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
