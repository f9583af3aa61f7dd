#pragma once

#include <cstdint>
#include <string_view>

namespace engine {
class SceneObject;
}

namespace game {

class NpcObject;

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

  // How NpcObject sets it up.
  Combatant = 1 << 11,     // follows its health and will, blocks cells, and needs its row
  FighterModel = 1 << 12,  // its model gets a fighter's components, label and marker
  NameLabel = 1 << 13,     // or else just its name
  WorldWar = 1 << 14,      // is sealed or charged

  // How the unit manager treats it.
  Queued = 1 << 15,       // there are many, so it waits for its turn to be made
  Copied = 1 << 16,       // a story can have a copy of it walk off
  Monster = 1 << 17,      // holds up a role that fights its way along by itself
  Target = 1 << 18,       // of all searches for enemies
  EventTarget = 1 << 19,  // of all but the plain rectangle
  LockedByRow = 1 << 20,  // can only be locked when its row says so
};

HIDDEN bool ScriptHas(std::string_view script, NpcTrait trait);
// Puts a unit of the script's class on a holder; null for a script that has none.
HIDDEN NpcObject* AddNpcOfScript(SceneObject& holder, std::string_view script);

}  // namespace game
