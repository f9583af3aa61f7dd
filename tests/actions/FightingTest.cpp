/*
 * Drives the role's automatic fighting, the check that a skill can be paid for, the walking of a
 * stored route and the feedback of a hit. The tests bring in units or change properties, let game
 * time run until a condition holds, and then read components, sent messages and spied calls.
 * Auto() looks the component up on each call, so the lambdas need no capture.
 */
#include "actions/ActionTest.h"
#include "actions/fighting/AutoFightComponent.h"
#include "actions/fighting/FightComponent.h"
#include "actions/fighting/PlayerBehaviourManager.h"
#include "input/fight_panel/JoyStickPanel.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/tables/SkillData.h"

namespace game {

namespace {

class FightingTest : public ActionTest {
 protected:
  static AutoFightComponent& Auto() { return *Role().AutoFightComponent; }
};

TEST_F(FightingTest, TheRoleWalksUpToThreeMonstersAndKillsThem) {
  for (auto [number, place] : {std::pair(20, Vector3(10, 0, 18)), {21, {18, 0, 16}}, {22, {16, 0, 8}}})
    AddNpc(number, kFox, place);
  Auto().SetAutoFight(true);
  EXPECT_TRUE(PlayUntil([] {
    // A fox that has been removed counts as killed, so the null test has to come before IsDead().
    return std::ranges::all_of(std::array{20, 21, 22},
                               [](int fox) { return !Find(fox) || Find(fox)->IsDead(); });
  }));

  PlayerBehaviourManager::Instance().SetAction(ActionBehaviour::TEAM_FOLLOW);
  EXPECT_FALSE(Auto().AutoFight());
  Auto().SetAutoFight(false);
  // Following the team has already ended the fight, so the explicit switch-off must not add a
  // second [0].
  EXPECT_EQ(Json(Sent(405)), Json::parse("[[1], [0]]"));
}

TEST_F(FightingTest, ASkillIsChosenOnlyWhenItsCostCanBePaid) {
  Change(kRole, {{"Mp", 50}, {"Crit", 1}, {"CritDamage", 200}});
  constexpr int64_t kWhirlwind = 20010121;
  SkillInfo& skill = *SkillData::GetSkillInfo(kWhirlwind);
  // With 50 Mp a cost of 200 / 4 * 1 = 50 is just payable, and 50 plus the level is not. In the
  // last case 51 is too much, yet the second entry makes the skill affordable.
  const std::tuple<std::vector<int>, Texts, bool> kCases[] = {
      {{}, {}, false},
      {{3}, {"49+#Level"}, true},
      {{3}, {"50+#Level"}, false},
      {{3}, {"@CritDamage"}, false},
      {{3}, {"@CritDamage/4*@Crit"}, true},
      {{3, 2}, {"51", "@MaxHp/2"}, true},
  };
  for (const auto& [kinds, formulas, affordable] : kCases) {
    skill.mConsumeTypeList = kinds;
    skill.mConsumeValueList = formulas;
    EXPECT_EQ(Auto().GetConsume(kWhirlwind), affordable) << Json(formulas);
  }
}

TEST_F(FightingTest, ARouteIsWalkedToItsEnd) {
  ASSERT_TRUE(GoToScene(1002, {{"properties", {{"SceneType", 3}}}}));
  const Vector3 start = Role().Position();
  Auto().mAutoPathList = {start, start + Vector3(0, 0, 12), start + Vector3(12, 0, 12)};
  Auto().mAutoPathState = true;
  EXPECT_TRUE(RunUntil([] { return Auto().UpdateAutoPathFight(), !Auto().mAutoPathState; }));
  EXPECT_FALSE(Auto().HasNextAutoPathPoint());
  EXPECT_LT(glm::distance(Role().Position(), Auto().mAutoPathList.back()), 1.5f);
}

TEST_F(FightingTest, AHitFlashesAndCountsForTheComboOnlyWhenItIsTheRolesOwn) {
  UseHighQuality();
  IUnitObject &fox = AddNpc(20, kFox, {0, 0, 0}), &other = AddPlayer(21, {3, 0, 0});
  Texts &numbers = Spy("IUnitObject", "ShowBloodNumber", 2), &combos = Heard("MainPanel_ComboMsg");
  FightComponent& fight = *fox.FightComponent;
  const Material& fur = *fight.mNpcRenderers.at(0).materials.at(0);
  fight.Hurt(&other, &other, -100, 2, 1);  // which would kill it
  EXPECT_EQ(fur.GetFloat("_RimIntensity"), 0);
  fight.Hurt(&Role(), &Role(), -7, 2, 1);
  // The number 8 is shown, but the combo stays at one, since the second unit is not the role.
  fight.Hurt(&Role(), &other, -8, 2, 1);
  EXPECT_EQ(numbers, (Texts{"7", "8"}));
  EXPECT_EQ(combos.size(), 1u);
  Run(0.3);
  EXPECT_EQ(fur.GetFloat("_RimIntensity"), 1);
  Run(0.2);
  EXPECT_EQ(fur.GetFloat("_RimIntensity"), 0);
}

}  // namespace

}  // namespace game
