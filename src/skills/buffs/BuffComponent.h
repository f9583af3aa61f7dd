#pragma once

#include "engine/core/Object.h"

namespace game {

class IBuff;

class IUnitObject;

enum BuffType : int {
  BuffType_2 = 2,
  BuffType_10 = 10,
  BuffType_11,
  BuffType_12,
  BuffType_13,
  BuffType_16 = 16
};

// A unit's buffs.
class BuffComponent : public Object {
 public:
  Ref<IUnitObject> UnitObject;

  void Init();
  void Clear();
  void OnUpdate();
  void Show(bool show);
  int64_t HasBuff(BuffType type);  // the id of its first buff of the type, or -1
  IBuff* GetBuff(int64_t buffId);
  void ShowAllBuffEffect();
};

}  // namespace game
