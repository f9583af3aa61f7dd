#pragma once

#include "engine/core/Value.h"
#include "engine/scene/Component.h"

namespace game {

class AnimatorComponent;
class IUnitObject;
class MoveComponent;

// Lets a player hang from what the server says it climbs, with a random action now and then.
class HangComponent : public Component {
 public:
  Ref<MoveComponent> mMoveComponent;
  Ref<AnimatorComponent> mAnimaComponent;
  Ref<IUnitObject> UnitObject;
  std::string HangRandomTimeID = "HangRandomTimeID";  // the timer's name, before the unit's identity

  void Initialize();
  void StartHang();
  void OnHangRandomAction(const ValueList& args);
  void StopHang();
  void Clear();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN std::string TimerKey() const;
};

}  // namespace game
