#pragma once

#include "Lua.h"
#include "features/quests/QuestDataItem.h"
#include "world/GameTest.h"

namespace game {

// A new role in the Training Ground, with the content's quests on offer.
class QuestTest : public GameTest {
 protected:
  static constexpr int kGatekeeper = 2002, kHermit = 2302, kApprentice = 2303;

  void TearDown() override;

  void Take(int quest);           // the server gives it to the role
  static int StateOf(int quest);  // -1 unless the role has it or is offered it
  bool AwaitState(int quest, int state);
  void Open(const std::string& menuEntry);
  std::string Talk();  // taps through the talk that is about to open; gives its last button
  static size_t UnitsOf(int64_t npc);
};

}  // namespace game
