#pragma once

#include "engine/core/Object.h"

namespace game {

enum class ActionBehaviour {
  NONE,
  TASK,
  LOOK_FOR_MAP_ITEM,
  TEAM_FOLLOW,
  AUTO_FIGHT,
  NPC_FOLLOW,
  P2P_PATH,
  LORD_FOLLOW,
  BASE_AERE,
};

// What the own role is doing by itself. A new behaviour cancels what the old one had running.
class PlayerBehaviourManager : public Object {
 public:
  static inline Own<PlayerBehaviourManager> mInstance;
  ActionBehaviour mCurrAction = ActionBehaviour::NONE;

  READABLE static PlayerBehaviourManager& Instance();

  void SetAction(ActionBehaviour ab);
  ActionBehaviour GetAction() const;
  void Reset();  // cancels nothing
};

}  // namespace game
