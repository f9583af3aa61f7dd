#pragma once

#include <cstdint>
#include <string_view>

namespace game {

// What an NPC gets or does by its property "Script". NpcScripts.cpp has a line for each script.
enum class HIDDEN NpcTrait : uint32_t {
  // The components that it may have.
  Animator = 1 << 0,
  Gear = 1 << 1,  // weapons and attachments
  ScriptedMotion = 1 << 2,
  Fighting = 1 << 3,  // skills, and showing hits
  Moving = 1 << 4,    // movement and the state machine
  Buffs = 1 << 5,

  BornEffect = 1 << 6,
  DestroyEffect = 1 << 7,
  Fashion = 1 << 8,         // has the look of a player
  ChangesFashion = 1 << 9,  // and follows that look's changes
  MonsterBubble = 1 << 10,  // speaks through a monster's or a boss's label
};

HIDDEN bool ScriptHas(std::string_view script, NpcTrait trait);

}  // namespace game
