/*
 * Checks that a unit is hidden as a whole and as long as any reason for it lasts. Model, disc,
 * label and effects are each looked at, because they arrive at different times and each has to
 * learn on its own that its unit is hidden. The tests combine reasons, let parts arrive before or
 * after the hiding, and swap the model in between. Drawn turns what can be seen into a text, so a
 * single comparison covers all the parts.
 */
#include "actions/animator/AnimatorComponent.h"
#include "camera/addons/CameraPickManager.h"
#include "engine/scene/SceneObject.h"
#include "skills/SkillTest.h"
#include "skills/effects/ISkillEffect.h"
#include "ui/hud/HUD.h"

namespace game {
namespace {

// What of a unit is drawn: its model, its disc, its label and its buff's effect.
class UnitSightTest : public SkillTest {
 protected:
  // The parts are named in a fixed order, each with a space after it, and the text is empty when
  // nothing is seen.
  static std::string Drawn(IUnitObject& unit) {
    // Model, disc and effects are hidden by moving them to another layer and stay active, so
    // asking IsActive would not tell. The label is the part that is switched off.
    auto isOnLayer = [](const SceneObject& object) { return object.Layer() != GameDefine::LAYER_INVISIBLE; };
    std::string drawn;
    if (unit.ModelObject && isOnLayer(*unit.ModelObject)) drawn += "model ";
    if (unit.CircleShadow && isOnLayer(*unit.CircleShadow)) drawn += "disc ";
    if (unit.HudComponent && unit.HudComponent->GetSceneObject().IsActive()) drawn += "label ";
    // Other units may carry the same effect, so only those sent by this unit count.
    for (ISkillEffect* effect : Shown("Frost"))
      if (effect->Sender().Get() == &unit && isOnLayer(effect->GetSceneObject())) drawn += "buff ";
    return drawn;
  }

  static constexpr const char* kAll = "model disc label buff ";
};

TEST_F(UnitSightTest, OfSeveralReasonsToHideAUnitNoneLiftsAnother) {
  IUnitObject& player = AddPlayer(11, {12, 0, 14});
  AddBuff(11, kChill, 1);
  Play(0.5);
  ASSERT_EQ(Drawn(player), kAll);
  auto tellServer = [&](int hides) { Change(11, {{"RoleHide", hides}}); };
  // Each entry takes true to hide and false to end the hiding, so calls that mean "show" get the
  // opposite value.
  const std::pair<const char*, std::function<void(bool)>> reasons[] = {
      {"server", tellServer},
      {"bag", [](bool hides) { Units().SetShowUnit(!hides); }},
      {"no players", [](bool hides) { Units().SetShowPlayer(!hides); }},
      {"script", [&](bool hides) { player.ShowModel(!hides); }},
      {"cart", [&](bool hides) { player.SetModelActive(!hides, 1); }},
      {"camera",
       [&](bool hides) { hides ? CameraPickManager::OnEnter(1, &player) : CameraPickManager::OnExit(1); }},
      {"clip",
       [&](bool hides) {
         hides ? player.AnimatorComponent->OnAnimatorModelInvisiableStartEvent()
               : player.AnimatorComponent->OnAnimatorModelInvisiableEndEvent();
       }},
  };
  for (const auto& [first, hideFirst] : reasons) {
    // Every ordered pair is tried: seven reasons, each with the six others, make 42.
    for (const auto& [second, hideSecond] : reasons) {
      if (first == second) continue;
      hideFirst(true);
      hideSecond(true);
      // The second reason ends while the first still holds. A single flag shared by both would be
      // cleared here and show the unit too soon.
      hideSecond(false);
      EXPECT_EQ(Drawn(player), "") << first << " holds, " << second << " has ended";
      // Also clears the way for the next pair, which must start with a unit that is fully drawn.
      hideFirst(false);
      EXPECT_EQ(Drawn(player), kAll) << first;
    }
  }
}

TEST_F(UnitSightTest, WhatAHiddenUnitGetsIsHiddenToo) {
  IUnitObject &fox = AddNpc(11, kFox, {12, 0, 14}, {{"RoleHide", 1}}), &player = AddPlayer(12, {12, 0, 16});
  player.SetModelActive(false, 1);  // he drives
  // The buffs and the player's new model come after the hiding, so each must take it over on
  // arrival.
  for (int number : {11, 12}) AddBuff(number, kChill, number);
  Change(12, {{"TransfigurationModel", 10010002}});
  Play(1);
  EXPECT_EQ(Drawn(fox) + Drawn(player), "");
  Change(11, {{"RoleHide", 0}});
  EXPECT_EQ(Drawn(fox), kAll);
  player.SetModelActive(true, 1);
  // Only the start is compared, which leaves open whether the buff's effect is back at this
  // moment.
  EXPECT_THAT(Drawn(player), testing::StartsWith("model disc label"));
}

// Whether the effect has come, and when it had: before its unit was hidden, or after.
TEST_F(UnitSightTest, NoEffectOfItsOwnGivesAHiddenUnitAway) {
  struct Case {
    const char* property;
    Json value;
    // A function and not a pointer, because the effect doesn't exist yet when the table is made.
    std::function<const SceneObject*(IUnitObject&)> effect;
  };
  const Case cases[] = {
      {"CurState", 8, [](IUnitObject& unit) { return unit.AsNpc()->mAlertEffect.Get(); }},
      {"ConvoyWERideRatio", 1.5,
       [](IUnitObject& unit) { return unit.AsNpc()->ConvoyLordFastRunEffect.Get(); }},
      {"ChuangongStatus", 1, [](IUnitObject& unit) { return unit.mCgEffect.Get(); }},
  };
  // Raised before each use, so every round has a fresh unit, from 21 to 26, and no effect of an
  // earlier round is seen.
  int number = 20;
  for (const Case& one : cases) {
    for (bool hiddenFirst : {false, true}) {
      SCOPED_TRACE(fmt::format("{} {}", one.property, hiddenFirst));
      const bool isPlayer = std::string_view(one.property) == "ChuangongStatus";
      // The cast gives both arms the same type, which the conditional operator needs to yield a
      // reference.
      IUnitObject& unit = isPlayer ? static_cast<IUnitObject&>(AddPlayer(++number, {12, 0, 14}))
                                   : AddNpc(++number, kFox, {12, 0, 14}, {{"Script", "ConvoyNpc"}});
      // Follows the pointer without a check, so it may be called only after the wait below has
      // found the effect.
      auto isSeen = [&] { return one.effect(unit)->Layer() != GameDefine::LAYER_INVISIBLE; };
      if (hiddenFirst) Change(number, {{"RoleHide", 1}});
      Change(number, {{one.property, one.value}});
      ASSERT_TRUE(PlayUntil([&] { return one.effect(unit) != nullptr; }));
      EXPECT_EQ(isSeen(), !hiddenFirst);
      // In the second round the unit is hidden already. Hearing it twice must change nothing, and
      // one 0 must still show it.
      Change(number, {{"RoleHide", 1}});
      EXPECT_FALSE(isSeen());
      Change(number, {{"RoleHide", 0}});
      EXPECT_TRUE(isSeen());
    }
  }
}

TEST_F(UnitSightTest, WhatHidAModelDoesNotHideTheNextOne) {
  IUnitObject& player = AddPlayer(11, {12, 0, 14});
  // Neither this nor the camera's hold is ended in the test. Both concerned the old model, so the
  // new one must come up visible.
  player.AnimatorComponent->OnAnimatorModelInvisiableStartEvent();
  CameraPickManager::OnEnter(player.InstanceNumber(), &player);
  Change(11, {{"TransfigurationModel", 10010002}});
  Play(0.5);
  // No buff was added here, so the text ends with the label and differs from kAll.
  EXPECT_EQ(Drawn(player), "model disc label ");
}

}  // namespace
}  // namespace game
