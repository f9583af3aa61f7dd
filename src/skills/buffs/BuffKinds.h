#pragma once

#include "skills/buffs/IBuff.h"

namespace engine {
class Renderer;
}  // namespace engine

namespace game {

class IUnitObject;

// The buffs that change what their unit does.

// Type 1. Scripts give it a look; it takes the rim light off again.
class BuffTelvune : public IBuff {
 public:
  Ref<Renderer> mRenderer;

  void OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) override;
  void OnDestroy() override;
  void SetBuffEffect();  // does nothing
};

// Type 3: the own role goes against the joystick, until any such buff ends.
class BuffDirectRevert : public IBuff {
 public:
  void OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) override;
  void OnDestroy() override;
  void SetBuffEffect();
};

// Type 6: under the ground.
class BuffFerret : public IBuff {
 public:
  void OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) override;
  void OnDestroy() override;
  HIDDEN void ShowOnNewModel() override;
};

// Type 7: lifted off the ground.
class BuffYOffset : public IBuff {
 public:
  void OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) override;
  void OnDestroy() override;
  void SetBuffEffect();
};

// Type 8: it goes off when it ends.
class BuffEffectAdd : public IBuff {
 public:
  int mEffectId = 0;

  void OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) override;
  void OnDestroy() override;
};

// Type 10: the unit can't stand still.
class BuffFear : public IBuff {
 public:
  void OnUpdate() override;
};

// Type 12: its animation slows down with its speed, and at a standstill it turns to stone.
class BuffStone : public IBuff {
 public:
  bool mStonePlayed = false;

  void OnUpdate() override;
  void OnDestroy() override;
  HIDDEN void ShowOnNewModel() override;
};

// Type 18 marks the unit's frame in the fight panel.
class BuffWillLock : public IBuff {
 public:
  void OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) override;
  void OnDestroy() override;
};

// Type 19 greys the own role's skill buttons.
class BuffGreySkill : public IBuff {
 public:
  void OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) override;
  void OnDestroy() override;
};

// These add nothing. The first is type 17; the others only scripts make.
class BuffRoleDuel : public IBuff {};
class BuffAttackAdd : public IBuff {};
class BuffAttackDel : public IBuff {};
class BuffControl1 : public IBuff {};
class BuffControl2 : public IBuff {};
class BuffControl3 : public IBuff {};
class BuffHpAdd1 : public IBuff {};
class BuffHpAdd2 : public IBuff {};
class BuffHpDel : public IBuff {};
class BuffInvincible : public IBuff {};
class BuffShield : public IBuff {};
class BuffSpeedAdd : public IBuff {};
class BuffSpeedDel : public IBuff {};

}  // namespace game
