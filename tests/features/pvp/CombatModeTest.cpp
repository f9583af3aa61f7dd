/*
 * Plays a role that meets another player and changes its combat mode through the panel. The first
 * test compares who may attack whom in both directions after each choice, then lands a real blow.
 * The other two look at the GuildProtect button alone: tapped twice before an answer, and with a
 * server that confirms nothing. Choices build on one another, so their order within a test
 * matters.
 */
#include "session/mirror/GameSceneObj.h"
#include "ui/widgets/pointer/UGUIEventListener.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/GameTest.h"

namespace game {

class CombatModeTest : public GameTest {
 protected:
  // Takes the first unit marked IsPlayer, so it suits a scene with a single visitor. Until he has
  // appeared it returns null, which the test waits on.
  static IUnitObject* Otto() {
    for (const auto& [id, unit] : UnitObjectManager::Instance->UnitObjects())
      if (unit->IsPlayer) return unit.Get();
    return nullptr;
  }
  static bool CanAttack(IUnitObject* attacker, IUnitObject* victim) {
    return UnitObjectManager::Instance->CheckCanAttack(attacker, victim);
  }
  static int64_t HealthOf(const IUnitObject* unit) { return unit->DataObject()->QueryPropInt64("Hp"); }
  // Closes the panel again, so that the menu and the attack button can be tapped afterwards.
  void Choose(const std::string& button) {
    TapWhenFree("MainPanel/content/RT/Menu/Duel_Title");
    TapWhenFree("PKModePanel/Window/" + button);
    Play(0.5);
    TapWhenFree("PKModePanel/Window/Close");
  }
};

TEST_F(CombatModeTest, WhoIsFreeFightsOtherPlayersWhoMayHitBack) {
  constexpr int kFoxForest = 1002;
  ASSERT_TRUE(GoToScene(kFoxForest));
  Order({{"do", "visit"}, {"name", "Otto"}});
  Order({{"do", "visitor goes"}, {"name", "Otto"}, {"scene", kFoxForest}});
  ASSERT_TRUE(PlayUntil([] { return Otto(); }));
  IUnitObject* role = UnitObjectManager::Instance->mRoleObject.Get();
  EXPECT_FALSE(CanAttack(role, Otto()));

  Choose("Free");
  EXPECT_FALSE(CanAttack(role, Otto())) << "he is in the same guild";
  // Added to the free mode, this lifts the bar on guild members. It works one way: Otto still may
  // not attack the role.
  Choose("GuildProtect");
  EXPECT_TRUE(CanAttack(role, Otto()));
  EXPECT_FALSE(CanAttack(Otto(), role));
  const int64_t health = HealthOf(Otto());
  // Taps anew on every check, as a single attack need not hit.
  EXPECT_TRUE(PlayUntil([&] {
    Tap("JoyStickPanel/RB/RB/Attack");
    return HealthOf(Otto()) < health;
  }));
  Choose("Peace");
  EXPECT_FALSE(CanAttack(role, Otto()));
  // The role is peaceful again, but having been struck, Otto may now strike back.
  EXPECT_TRUE(CanAttack(Otto(), role));
}

TEST_F(CombatModeTest, ASecondTapBeforeTheAnswerDoesntUndoTheFirst) {
  const std::string button = "PKModePanel/Window/GuildProtect";
  auto isGuildFairGame = [] { return UnitObjectManager::RoleData()->QueryPropInt("GuildProtect") == 1; };
  TapWhenFree("MainPanel/content/RT/Menu/Duel_Title");
  ASSERT_TRUE(Await(button));
  // Calls the handler directly, with no time played in between, so the second tap comes before the
  // server's answer. Were it taken as a new switch, the property would end at 0.
  for (int taps = 0; taps < 2; ++taps) UGUIEventListener::Get(*Widget(button)).onClick(Widget(button));
  Play(0.5);
  EXPECT_TRUE(isGuildFairGame());
  TapWhenFree(button);
  Play(0.5);
  EXPECT_FALSE(isGuildFairGame());
}

TEST_F(CombatModeTest, AServerThatConfirmsNothingHoldsNobodyBack) {
  constexpr int kFoxForest = 1002;
  Order({{"do", "confirm"}, {"on", false}});
  ASSERT_TRUE(GoToScene(kFoxForest));
  const std::string button = "PKModePanel/Window/GuildProtect";
  TapWhenFree("MainPanel/content/RT/Menu/Duel_Title");
  // Switches on and then off again. The second tap works just if the button doesn't go on waiting
  // for a confirmation that never comes.
  for (int isFairGame : {1, 0}) {
    TapWhenFree(button);
    EXPECT_TRUE(
        PlayUntil([&] { return UnitObjectManager::RoleData()->QueryPropInt("GuildProtect") == isFairGame; }));
  }
}

}  // namespace game
