#pragma once

#include "skills/buffs/IBuff.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class IUnitObject;

// The buffs that change the whole screen, while they are on the own role.

// Type 4.
class BuffColorGray : public IBuff {
 public:
  void UpdateState() override;  // its time has changed
  void OnDestroy() override;
  void SetBuffEffect();  // once it has its time

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN int FramesLeft() const;
};

// Type 15: a fade to black and back.
class BuffBlackCamera : public IBuff {
 public:
  void OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) override;
  void OnDestroy() override;
};

// Type 16.
class BuffRoleInvisible : public IBuff {
 public:
  Ref<SceneObject> mInvisibleEffect;

  void OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) override;
  void OnDestroy() override;
  void PlayInvisibleEffect();
  void LoadInvisibleEffectComplete(SceneObject* go);
  void DestroyInvisibleEffect();
};

}  // namespace game
