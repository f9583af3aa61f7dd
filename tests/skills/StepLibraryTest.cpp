
#include "app/defines/IGameHelp.h"
#include "config/static/StaticDataType.h"
#include "engine/Description.h"
#include "skills/SkillTest.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/tables/SkillData.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/RoleObject.h"

namespace game {

namespace {

class StepLibraryTest : public SkillTest {
 protected:
  void Cast(int64_t skill, IUnitObject* target) {
    Effects().PlaySkill(Role(), *SkillData::GetSkillInfo(skill), 1, target, Vector3(10, 0, 12), 1);
  }
};

TEST_F(StepLibraryTest, EachTypeReportsItsHitsAndStagesAgainWhenItIsReused) {
  struct Case {
    int64_t skill;
    size_t hits, stages;
  };
  NpcObject& fox = AddNpc(11, kFox, {10, 0, 12}, {{"Hp", 9000}, {"MaxHp", 9000}});
  for (Case c : {Case{20010121, 2, 0},
                 {20019001, 2, 0},
                 {20019002, 2, 0},
                 {20019003, 2, 0},
                 {20019004, 1, 0},
                 {20019005, 2, 0},
                 {20019006, 2, 0},
                 {20019007, 2, 0},
                 {20019010, 1, 0},
                 {20019011, 1, 1},
                 {20019012, 2, 0},
                 {20019013, 1, 1},
                 {20019014, 1, 1},
                 {20019015, 2, 1},
                 {20019016, 1, 0},
                 {20019017, 2, 0}}) {
    SCOPED_TRACE(c.skill);
    for (int cast = 0; cast < 2; ++cast) {
      Cast(c.skill, &fox);
      ASSERT_TRUE(PlayUntil([] { return Effects().mSkillSteps.empty(); }));
    }
    Play(0.5);
    EXPECT_EQ(Sent(202).size(), 2 * c.hits);
    EXPECT_EQ(Sent(203).size(), 2 * c.stages);
  }
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

TEST_F(StepLibraryTest, AStepThatIsCutShortLeavesNoProjectileAndNoPause) {
  for (int64_t skill : {20019008, 20019009, 20019016}) {
    Cast(skill, nullptr);
    Effects().RemoveSkillStep(Effects().GetRoleCurrentSkill());
  }
  Play(1);
  EXPECT_THAT(Shown("Skill/Arrow"), testing::IsEmpty());
  EXPECT_FALSE(IGameHelp::GetEnemyPause());
}

}  // namespace

}  // namespace game
