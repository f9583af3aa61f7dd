#pragma once

#include "engine/core/Value.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "world/drops/IRecyclable.h"
#include "world/drops/PickUpData.h"

namespace game {

class FlyToRole;

// Any but the normal kind only moves, and is never picked up.
enum class DorpNpcType { Normal, P15V15Drop, MarryItemDrop };

// Slides its object to where it lands, and sends it flying once the role comes near.
class DropJumpOut : public Component, public IRecyclable {
 public:
  Ref<Transform> testTarget;  // takes the role's place

  READABLE DorpNpcType DropType() const;
  void SetDropType(DorpNpcType value);
  void SetUseRecycle(bool value) override;
  READABLE bool UseRecycle() const override;
  void ReStart() override;

  // It can be picked up after `delay` seconds, from nearer than `pickRange`.
  void SetData(const Own<PickUpData>& data, float pickRange, float delay, bool autoRemove);
  void SetData(const Vector3& pos, float pickRange, float delay, bool autoRemove);
  void SetMarryData(const Vector3& pos, float pickRange, float delay, bool autoRemove);  // slides slowly
  void Execute();
  void MarryExecute();
  void OnComplete();
  void OnLoadComplete(const Own<Object>& o, const Value& obj);

  void OnCreated() override;
  void OnFirstFrame() override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Aim(const Vector3& pos, float pickRange, float delay, bool autoRemove);
  HIDDEN void Slide(float seconds);
  HIDDEN bool IsWithinRange(const Transform& target) const;
  HIDDEN void FlyTo(Transform& role);
  HIDDEN void StopSliding();

  Ref<Tween> mSeq;
  Vector3 mPos{0};
  float mPickRange = 0;
  float mDelay = 0;
  float mAdder = 0;  // seconds since it began
  Ref<Transform> mSelfTransform;
  bool mAutoRemove = false;
  DorpNpcType dropType = DorpNpcType::Normal;
  Own<PickUpData> mData;
  Ref<SceneObject> jumpOutEff;
  bool mRecycle = false;
  Ref<FlyToRole> mFlyToRole;
};

}  // namespace game
