/*
 * Keeps a unit's will in step with its properties and refills it locally between updates.
 * SetWillInfo works out the gain per frame and sets mWillAdding when the will is used up; WillAdd
 * then raises the value for as long as that flag stands and drops it at the maximum. For NPCs the
 * loop effect and the lock events follow the same flag. Values are stored through SetWill, which
 * keeps the rate in line with them.
 */
#include "app/events/ClientEventDefine.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/PoolManager.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameScene.h"
#include "session/mirror/GameSceneObj.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void IUnitObject::ReadWill() {
  // The maximum has to be read first, because SetWill divides by it: MaxWill 200 and Will 50 give
  // a rate of 0.25.
  mMaxWill = float(mDataObject->QueryPropInt("MaxWill"));
  SetWill(float(mDataObject->QueryPropInt("Will")));
}

void IUnitObject::SetWill(float will) {
  mCurrentWill = will;
  // A maximum of 0 gives the rate 0 instead of a division by zero.
  mWillRate = mMaxWill != 0 ? will / mMaxWill : 0;
}

void IUnitObject::SetWillInfo(int addTime) {
  PATCHABLE(this, addTime);
  ReadWill();
  if (addTime < 1) return;
  // Gain for one usual frame. A maximum of 100 and an addTime of 5000 give 20 times kUsualFrame;
  // the gain grows with the maximum, so a full refill lasts equally long for a small and a large
  // one.
  mWillFrameAdd = mMaxWill * 1000 / float(addTime) * float(Time::kUsualFrame);
  if (mMaxWill <= 0) return;
  // A refill starts only when the will is below 1, and an update that brings 1 or more ends it.
  // The old flag is kept so that an NPC's effect is also switched off by the update that ends the
  // refill, but is left alone by updates outside one.
  const bool wasAdding = std::exchange(mWillAdding, mCurrentWill < 1);
  if (AsNpc() && (mWillAdding || wasAdding)) SetWillLoopEffect(mWillAdding);
}

void IUnitObject::OnNpcWillChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  bool follows =
      !AsNpc() || NpcType == GameDefine::NPC_TYPE_BOSS || NpcType == GameDefine::NPC_TYPE_NORMAL_BOSS ||
      Script() == GameDefine::NPC_SCRIPT::NinjaArenaNpc || Script() == GameDefine::NPC_SCRIPT::TowerRobotNpc;
  if (!follows) return;
  int recoverTime = mDataObject->QueryPropInt("WillRecoverTime");
  // Without a positive recover time the values are only copied, and a refill is neither started
  // nor ended.
  recoverTime > 0 ? SetWillInfo(recoverTime) : ReadWill();
}

void IUnitObject::OnNpcMaxWillChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
}

void IUnitObject::WillAdd() {
  PATCHABLE(this);
  if (!mWillAdding || !mDataObject) return;
  bool refills = !AsNpc() || NpcType == GameDefine::NPC_TYPE_BOSS ||
                 NpcType == GameDefine::NPC_TYPE_WORLD_BOSS || NpcType == GameDefine::NPC_TYPE_NORMAL_BOSS ||
                 NpcType == GameDefine::NPC_TYPE_AREN_NPC;
  if (!refills) return;
  // Scaled by the frames that have passed, so the refill takes the same time at a low frame rate.
  mCurrentWill += mWillFrameAdd * float(Time::UsualFramesPassed());
  if (mCurrentWill > mMaxWill) {
    mCurrentWill = mMaxWill;
    mWillAdding = false;
    if (AsNpc()) {
      // A dead NPC must not be made to stand idle, but its loop effect still has to end.
      if (!IsDead()) ForceAction(*this, "Idle");
      SetWillLoopEffect(false);
    } else {
      PlayEffectOn(this, ResourcesDefine::mWillMaxEffectPlayer);
    }
  }
  // The value was raised directly above, so it goes through SetWill to bring mWillRate up to date.
  SetWill(mCurrentWill);
}

void IUnitObject::SetWillLoopEffect(bool show) {
  PATCHABLE(this, show);
  if (!ModelObject) return;
  // Once the effect has been placed it is only switched on and off; the pool and the loader are
  // asked only while there is none.
  if (mWillLoopEffect) {
    mWillLoopEffect->SetActive(show);
  } else if (show) {
    std::string path = ResourcesDefine::GetWillLoopEffect();
    if (SceneObject* parked = PoolManager::ParkedInstance(path)) {
      ShowWillLoop(*parked);
    } else {
      IResManager::Instance->LoadAsset(path, {this, &IUnitObject::WillLoopEffectLoadOver}, {},
                                       IResExtend::Prefab, true, false);
    }
  }
  RaiseEvent(show ? ClientEventDefine::ShowNpcWillLockEvent : ClientEventDefine::HideNpcWillLockEvent,
             ToValue(mIdent));
}

void IUnitObject::WillLoopEffectLoadOver(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (!ModelObject) return;
  if (SceneObject* effect = PoolManager::NewInstance(o, ResourcesDefine::GetWillLoopEffect()))
    ShowWillLoop(*effect);
}

void IUnitObject::ShowWillLoop(SceneObject& effect) {
  engine::Transform& model = ModelObject->GetTransform();
  engine::Transform* chest = GameDefine::GetModelPoint(model, GameDefine::ModelPoint_Bip001_Spine2);
  mWillLoopEffect = &effect;
  effect.GetTransform().SetParent(chest ? chest : &model);
  effect.SetActive(true);
  // Counts from the parent, so it has to follow SetParent to put the effect right on the chest
  // bone, or on the model's root if that bone is absent.
  effect.GetTransform().SetLocalPosition(Vector3(0));
  ShowAsSeen(mWillLoopEffect);
}

bool IUnitObject::PlayerStateShowWill() const {
  PATCHABLE(this);
  if (!mDataObject) return false;
  GameScene* scene = SceneNow();
  // Either the scene or the unit itself being in state 1 is enough; without a scene the unit alone
  // decides.
  return (scene && scene->QueryPropByte("PlayerFightState") == 1) ||
         mDataObject->QueryPropByte("FightState") == 1;
}

}  // namespace game
