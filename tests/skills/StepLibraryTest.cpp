/*
 * Runs the skills of the step library through EffectManager and checks what each cast reports and
 * what it leaves behind. Most tests loop over a table of skills: they cast, play until the list of
 * running steps is empty, then compare the counts of hits (202), stages (203) or client PvE facts
 * (219). Because steps and effects are reused, many casts are made twice or broken off, so that
 * state surviving in a pooled object shows up in the next one. Scripts in Lua patch or start steps
 * in the same way. Sent empties its list when read, which keeps the counts of one skill out of the
 * next.
 */
#include <gmock/gmock.h>

#include "AllocationCount.h"
#include "Lua.h"
#include "actions/animator/AnimatorComponent.h"
#include "app/defines/IGameHelp.h"
#include "app/events/ClientEventManager.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/GlobalData.h"
#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "input/role_control/RoleControlManager.h"
#include "skills/SkillTest.h"
#include "skills/effects/ISkillEffect.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/steps/ball/BallStrikeStep.h"
#include "skills/tables/SkillData.h"

namespace game {

namespace {

using testing::IsEmpty;

constexpr int64_t kShot = 20019008, kAimedShot = 20019009, kBall = 20019013, kBallWithClone = 20019014,
                  kAvatar = 20019015, kSwordHand = 20019016, kStunt = 20010114;

// A skill of each type, and what a cast at an enemy reports: hits and stages, and hits in client PvE.
struct TypeCase {
  int64_t skill;
  size_t hits, stages, ownHits;
};
// As an example, 20019011 reports one hit and one stage in the ordinary mode but strikes twice in
// client PvE.
constexpr TypeCase kTypes[] = {
    {20010121, 2, 0, 2},       {20019001, 2, 0, 2}, {20019002, 2, 0, 2},   {20019003, 2, 0, 2},
    {20019004, 1, 0, 1},       {20019005, 2, 0, 2}, {20019006, 2, 0, 2},   {20019007, 2, 0, 2},
    {20019010, 1, 0, 1},       {20019011, 1, 1, 2}, {20019012, 2, 0, 2},   {kBall, 1, 1, 1},
    {kBallWithClone, 1, 1, 1}, {kAvatar, 2, 1, 1},  {kSwordHand, 1, 0, 1}, {20019017, 2, 0, 2}};

// Adds the skills that have no row of expected counts, for the tests that only ask whether
// anything is left over.
std::vector<int64_t> AllSkills() {
  std::vector<int64_t> skills{kShot, kAimedShot, kStunt, 20010113, 20110202};
  for (const TypeCase& type : kTypes) skills.push_back(type.skill);
  return skills;
}

class StepLibraryTest : public SkillTest {
 protected:
  // Goes straight to EffectManager, past the checks and messages of SkillComponent. The type of
  // the step decides which overload fits: a list of places, a list of unit ids, or one target with
  // a point. The point is where AddSturdyFox puts its fox by default.
  static void Cast(IUnitObject& caster, int64_t skill, IUnitObject* target = nullptr, int64_t uuid = 1) {
    const Vector3 point(10, 0, 12);
    SkillInfo& row = *SkillData::GetSkillInfo(skill);
    if (row.mSkillStepType.starts_with("Skill_MutiPosition")) {
      Effects().PlaySkill(caster, row, uuid, std::vector{point}, 1);
    } else if (row.mSkillStepType == "Skill_MutiTargetAOE1") {
      // Without a target the caster's own id is used, so the list is never empty.
      Effects().PlaySkill(caster, row, uuid, std::vector{(target ? target : &caster)->Ident()}, 1);
    } else {
      Effects().PlaySkill(caster, row, uuid, target, point, 1);
    }
  }

  // The health has to outlast every type in the table, cast twice, or later skills would find no
  // victim.
  NpcObject& AddSturdyFox(const Vector3& at = {10, 0, 12}) {
    NpcObject& fox = AddNpc(11, kFox, at, {{"Hp", 9000}, {"MaxHp", 9000}, {"Will", 1}});
    EXPECT_TRUE(PlayUntil([] { return bool(Role().mLockTarget()); }));
    return fox;
  }

  bool PlayOut() {
    return PlayUntil([] { return Effects().mSkillSteps.empty(); });
  }

  // Meant for the end of a test, as it lets more than ten seconds pass. It then looks for
  // leftovers of every kind: running steps, skill effects in the scene, a raised effect counter, a
  // pause or a joystick press still in force, and logged errors.
  void ExpectNothingLeft() {
    Play(10.5);  // the longest lifetime of an effect
    // A struck fox may just be biting back.
    PlayUntil([] { return Effects().mSkillSteps.empty() && ISkillEffect::CurrentEffectIndex == 0; });
    EXPECT_THAT(Effects().mSkillSteps, IsEmpty());
    // Effects outside the /Skill/ folder may stay, for example those of buffs.
    for (const ISkillEffect* effect : Shown())
      EXPECT_THAT(effect->GetSceneObject().Name(), testing::Not(testing::HasSubstr("/Skill/")));
    EXPECT_EQ(ISkillEffect::CurrentEffectIndex, 0);
    EXPECT_FALSE(IGameHelp::GetEnemyPause() || RoleControlManager::Instance->mJoystickPress);
    EXPECT_THAT(Errors(), IsEmpty());
  }
};

TEST_F(StepLibraryTest, EachTypeReportsItsHitsAndStagesAgainWhenItIsReused) {
  NpcObject& fox = AddSturdyFox();
  for (const TypeCase& type : kTypes) {
    SCOPED_TRACE(type.skill);
    // The second cast gets the step that the first gave back. For a type with 2 hits the sum must
    // be 4, and a hit mark that survived the pool would make it less.
    for (int cast = 0; cast < 2; ++cast) {
      Cast(Role(), type.skill, &fox);
      ASSERT_TRUE(PlayOut());
    }
    // Gives the last reports time to go out before they are counted.
    Play(0.5);
    EXPECT_EQ(Sent(202).size(), 2 * type.hits);
    EXPECT_EQ(Sent(203).size(), 2 * type.stages);
  }
  ExpectNothingLeft();
}

TEST_F(StepLibraryTest, AStepThatAScriptEndsAtItsHitLeavesTheNextCastAllHits) {
  NpcObject& fox = AddSturdyFox();
  for (const TypeCase& type : kTypes) {
    SCOPED_TRACE(type.skill);
    // The patch removes the step at the moment of its first hit, so this cast reports one hit
    // whatever its type. After the patch is lifted the next cast must report its full number: 1 +
    // 2 = 3 for a type with two.
    Lua("Patch.Set(ISkillStep, 'PlayActionPoint', function(s) EffectManager.Instance:RemoveSkillStep(s) "
        "end)");
    Cast(Role(), type.skill, &fox);
    ASSERT_TRUE(PlayOut());
    Lua("Patch.Remove(ISkillStep, 'PlayActionPoint')");
    Cast(Role(), type.skill, &fox);
    ASSERT_TRUE(PlayOut());
    Play(0.5);
    EXPECT_EQ(Sent(202).size(), 1 + type.hits);
  }
  ExpectNothingLeft();
}

TEST_F(StepLibraryTest, InClientPveEachTypeFindsItsVictimItself) {
  Change(kRole, {{"ClientFightMode", 1}});
  NpcObject& fox = AddSturdyFox();
  // Set after the fox was added, because it names the fox's id.
  Change(kRole, {{"LastObject", Id(11)}});
  for (const TypeCase& type : kTypes) {
    SCOPED_TRACE(type.skill);
    Cast(Role(), type.skill, &fox);
    ASSERT_TRUE(PlayOut());
    Play(0.5);
    // Facts of other kinds are sent as well, so only strikes that name the fox are counted.
    auto strikesFox = [](const Json& fact) { return fact[0] == 1 && fact[3] == Id(11); };
    EXPECT_EQ(size_t(std::ranges::count_if(Sent(219), strikesFox)), type.ownHits);
  }
  EXPECT_THAT(Sent(202), IsEmpty());
  ExpectNothingLeft();
}

TEST_F(StepLibraryTest, AnotherPlayersStepsReportNothingAndLeaveNothingWhenHeDiesOrGoes) {
  Change(kRole, {{"Level", 30}});  // an idle newcomer would get a prompt, which listens too
  size_t listeners = 0;
  // Each cast gets a caster with a new id, so nothing is carried over from a player removed
  // before.
  int number = 100;
  for (double delay : {0.0, 0.45}) {  // the first while the effects are still loading
    listeners = ClientEventManager::Instance->ListenerCount();
    for (int64_t skill : AllSkills())
      for (bool dies : {false, true}) {
        SCOPED_TRACE(fmt::format("{} after {}, dies: {}", skill, delay, dies));
        Cast(AddPlayer(++number, {12, 0, 10}), skill);
        Play(delay);
        if (dies) {
          // The damage of about a thousand million is beyond any health, so one blow is enough.
          Order({{"do", "hurt"},
                 {"id", Id(number)},
                 {"by", Id(kRole)},
                 {"skill", kAttack},
                 {"damage", 1 << 30}});
          // When he dies the steps have to end by themselves, while his unit is still there. In
          // the other case his removal has to end them.
          ASSERT_TRUE(PlayOut());
        }
        Remove(number);
        ASSERT_TRUE(PlayOut());
      }
    ExpectNothingLeft();
  }
  EXPECT_TRUE(Sent(202).empty() && Sent(203).empty());
  EXPECT_EQ(ClientEventManager::Instance->ListenerCount(), listeners);
}

TEST_F(StepLibraryTest, AChangeOfSceneLeavesNothingOfAnyType) {
  for (int scene : {1002, 1001}) {
    // All skills are cast in one go with no frame between them, so the scene changes with many
    // steps running side by side.
    for (int64_t skill : AllSkills()) Cast(Role(), skill);
    if (scene == 1001) Play(0.35);  // otherwise all loads are pending
    ASSERT_TRUE(GoToScene(scene));
    // Asked before any time is played: the change of scene itself must have emptied the list, not
    // the steps running out.
    EXPECT_THAT(Effects().mSkillSteps, IsEmpty());
    ExpectNothingLeft();
  }
}

TEST_F(StepLibraryTest, AnOpeningThatIsBrokenOffTakesNoPartInTheNextCast) {
  NpcObject& fox = AddSturdyFox();
  for (int64_t skill : {kBall, kAvatar}) {
    Cast(Role(), skill, &fox);
    Frames(2);
    // One frame of the hurt animation breaks off the opening. If the broken step lived on, it
    // would move to its next stage along with the new cast and two stages would be reported
    // instead of one.
    Role().AnimatorComponent->Force("GetHitForward");
    Frame();
    Role().AnimatorComponent->Force("Run");
    Cast(Role(), skill, &fox);
    Play(2);
    EXPECT_EQ(Sent(203).size(), 1u) << skill;
  }
}

TEST_F(StepLibraryTest, TheServerMovesAnotherPlayersRunOnAndTheCloneStrikesWithHim) {
  Cast(AddPlayer(2, {12, 0, 10}), kBallWithClone);
  ASSERT_TRUE(PlayOut());
  for (int cast = 0; cast < 2; ++cast) {  // the run's effect is cached by now, but none is parked
    // The server gives the order here, so the step is another player's and waits for the next
    // order before it moves on. Reading with at throws if the step vanishes, so the loop below
    // can't spin on an empty list.
    Order({{"do", "cast"}, {"id", Id(2)}, {"skill", kBallWithClone}, {"point", {12, 0, 12}}});
    while (Effects().mSkillSteps.at(0)->mStep < 2) Frame();
    Order({{"do", "next stage"}, {"id", Id(2)}, {"skill", kBallWithClone}});
    // The new stage is another object, so the list is read again. The cast gives null if the stage
    // is of a different type.
    auto* strike = dynamic_cast<BallStrikeStep*>(Effects().mSkillSteps.at(0).Get());
    ASSERT_TRUE(strike);
    // Checked before a frame passes: both effects must be there when the stage begins.
    EXPECT_TRUE(strike->mEffect && strike->mEffect1);
    Frame();
    auto strikes = [](ISkillEffect* clone) {
      return clone->GetSceneObject().GetInChildren<Animator>()->CurrentState(0).IsName("Skill_2_3_avatar");
    };
    EXPECT_EQ(std::ranges::count_if(Shown("Clone"), strikes), 1);
    // Removed by hand so that the next round finds its own step at index 0.
    Effects().RemoveSkillStep(strike);
  }
  ExpectNothingLeft();
}

TEST_F(StepLibraryTest, TheStuntEndsWhenTheServerCallsTheRoleBack) {
  for (int clientFight : {0, 1}) {
    Change(kRole, {{"ClientFightMode", clientFight}});
    Role().SkillComponent->ReleaseSkill(kStunt, Role().Position());
    // The role has to vanish first. Without this wait, the one for its return could succeed before
    // the stunt had even begun.
    EXPECT_TRUE(PlayUntil([] { return !Role().IsSeen(); }));
    EXPECT_TRUE(
        PlayUntil([] { return Role().IsSeen() && Role().AnimatorComponent->isAnimName("Skill2_3"); }));
    EXPECT_TRUE(PlayOut());
  }
  ExpectNothingLeft();
}

TEST_F(StepLibraryTest, AnArchersShotsReachTheirTargetAndAnothersAreSeen) {
  Change(kRole, {{"Resource", "10010002"}, {"Job", 4}});
  ASSERT_TRUE(GoToScene(1002) && GoToScene(1001));
  Locate(kRole, {30, 0, 30});
  AddSturdyFox({30, 0, 36});
  Role().SkillComponent->ArrowAttackCommand = true;
  Role().SkillComponent->ReleaseAttack(Role().mAttackId);
  Play(1.5);
  const std::vector<Json> hits = Sent(202);
  ASSERT_EQ(hits.size(), 1u);
  EXPECT_EQ(hits[0][1], Id(11));

  // The index counts from 0, so 3 is the fourth attack.
  Role().SkillComponent->ReleaseSkill(Role().SkillComponent->GetAttackSkillByIndex(3), Vector3(0));
  Play(1.5);
  EXPECT_EQ(Sent(202).size(), 1u) << "the fourth of the chain";
  // Another animation is forced after the shot to see whether the shot's speed was taken back.
  Role().AnimatorComponent->ForcePlayAction("Skill2", true, false, 0);
  Frames(2);
  EXPECT_EQ(Role().AnimatorComponent->SkillAnimatorSpeed(), 1) << "the shot's double speed was its own";

  AddPlayer(2, {26, 0, 30}, {{"Resource", "10010002"}, {"Job", 4}});
  Order({{"do", "cast"}, {"id", Id(2)}, {"skill", 20110202}, {"point", {26, 0, 40}}});
  // The archer stands at z 30, so an arrow beyond 35 has flown and didn't merely appear at his
  // side.
  EXPECT_TRUE(PlayUntil(
      [] { return !Shown("Arrow").empty() && Shown("Arrow")[0]->GetTransform().Position().z > 35; }));

  Order({{"do", "cast"}, {"id", Id(2)}, {"skill", 20110204}, {"point", {26, 0, 40}}});
  EXPECT_TRUE(PlayUntil([] { return Shown("Arrow").size() == 3; })) << "the third of the chain";
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(StepLibraryTest, ScriptsStartTheChainsThatNoTypeNames) {
  // The expected text in played lists the step numbers in the order they were added: 123 means
  // that the script's first step went on to the second and third by itself.
  struct Case {
    const char* first;
    int64_t skill;
    int step;
    const char* played;
    size_t hits;
  };
  AddSturdyFox();
  // The wrapper notes the number and then calls the original, so the steps run as usual. It
  // appends to a global that each case has to set to an empty text before its first step is added.
  Lua(R"(
    local add = Patch.Original(EffectManager, 'AddSkillStep')
    Patch.Set(EffectManager, 'AddSkillStep', function(self, step) played = played .. step.mStep; add(self, step) end))");
  for (Case c : {Case{"Common_Skill_Dash_Step_1", kAvatar, 1, "123", 0},
                 {"Kelvaro_Skill2_Step_1", kSwordHand, 1, "123", 0},
                 {"Kelvaro_Skill2_Step_4", kSwordHand, 4, "43", 1},
                 {"Kelvaro_Swordhand_Step_4", kSwordHand, 4, "43", 1},
                 {"Kelvaro_Skill1_Step_1", 20010121, 1, "1", 2}}) {
    SCOPED_TRACE(c.first);
    Lua(fmt::format(R"(
      played = ''
      local step = {}()
      step:OnInit(UnitObjectManager.Instance.mRoleObject, {}, {})
      EffectManager.Instance:AddSkillStep(step))",
                    c.first, c.skill, c.step));
    ASSERT_TRUE(PlayOut());
    Play(0.5);
    EXPECT_EQ(LuaManager::Instance->GetGlobalLuaValue<std::string>("played"), c.played);
    EXPECT_EQ(Sent(202).size(), c.hits);
  }
  ExpectNothingLeft();
}

TEST_F(StepLibraryTest, ALingeringBladeBegunAnewWithAnUnknownSkillEnds) {
  for (const char* step : {"Kelvaro_Skill2_Step_4", "Kelvaro_Swordhand_Step_4"}) {
    // The second init reaches the step while it is on the list and running. With no row for skill
    // 404 it has nothing to tell it when to stop, so it has to end at once and not linger.
    Lua(fmt::format(R"(
      local step, role = {}(), UnitObjectManager.Instance.mRoleObject
      step:OnInit(role, {}, 4)
      EffectManager.Instance:AddSkillStep(step)
      step:OnInit(role, 404, 4))",
                    step, kSwordHand));
    EXPECT_TRUE(PlayOut()) << step;
  }
}

TEST_F(StepLibraryTest, ScriptsCastAtPositionsAndAtUnits) {
  // The second cast is handed the list read from the first, so a list must survive the way from
  // C++ to Lua and back. Lua counts from 1, which makes the first entry number 1.
  Lua(R"(
    local role, effects = UnitObjectManager.Instance.mRoleObject, EffectManager.Instance
    effects:PlaySkill(role, SkillData.GetSkillInfo(20019003), 1, {Vector3(10, 0, 12)}, 1)
    effects:PlaySkill(role, SkillData.GetSkillInfo(20019003), 2, effects:GetSkill(1).mPositions, 1)
    effects:PlaySkill(role, SkillData.GetSkillInfo(20019002), 3, {role.Ident}, 1)
    assert(effects:GetSkill(2).mPositions[1].z == 12 and effects:GetSkill(3).mTargetIDs[1] == role.Ident))");
}

TEST_F(StepLibraryTest, ScriptsReadAStepsListsWhileItHasThemAndPatchOneSkillWithoutItsVariant) {
  // The lists change between nil and present. Before init the targets and sounds are nil, after it
  // the ranges are filled, a check that finds nobody leaves an empty target list, and removal
  // makes them nil again. The second half patches a step class without calling its original: only
  // one of the two ball skills may run into it, and the other must still set its sender. The
  // doubled braces stand for single ones in the format.
  Lua(fmt::format(R"(
    local role = UnitObjectManager.Instance.mRoleObject
    local step = Common_Skill_AOE1()
    assert(not step.mTargets and not step.mSoundList and #step.mSendTime == 0)
    step:OnInit(role, 20010121, 1)
    assert(#step.mRangeId == 2 and #step.mBlursList == 0 and not step.mTargets)
    assert(not step:CheckTarget(Vector3(500, 0, 500), 2) and #step.mTargets == 0)
    EffectManager.Instance:RemoveSkillStep(step)
    assert(not step.mTargets and not step.mRangeId and not step.mBlursList and #step.mSkillAudios == 0)

    patched = 0
    Patch.Set(Kelvaro_Mobrelith_Step_1, 'OnInit', function() patched = patched + 1 end)
    for _, skill in ipairs {{ {}, {} }} do
      EffectManager.Instance:PlaySkill(role, SkillData.GetSkillInfo(skill), 1, nil, role.Position, 1)
    end
    assert(patched == 1)
    assert(EffectManager.Instance.mSkillSteps[2].Sender == role))",
                  kBall, kBallWithClone));
}

TEST_F(StepLibraryTest, APatchOfThePoolIsOnlyAskedForWhatIsParked) {
  // The assert fails the script if the patched function is asked for something that the pool
  // doesn't hold, so callers must know beforehand that a thing is parked.
  Lua(R"(
    gets = 0
    local get = Patch.Original(PoolManager, 'GetPool')
    Patch.Set(PoolManager, 'GetPool', function(self, path) gets = gets + 1 return assert(get(self, path), path) end))");
  for (int cast = 0; cast < 2; ++cast) {
    Cast(Role(), kAvatar);
    ASSERT_TRUE(PlayOut());
    ExpectNothingLeft();
  }
  // Without a single call the assert above would have proved nothing.
  EXPECT_GT(LuaManager::Instance->GetGlobalLuaValue<int>("gets"), 0);
}

TEST_F(StepLibraryTest, AnEffectThatIsLoadedAfterTheHandOverIsShownUnlessTheCastIsOver) {
  constexpr int kWhirlwindEffect = 65000003, kAuraEffect = 65000007;
  for (int effect : {kWhirlwindEffect, kAuraEffect}) {
    SkillData::GetSkillStepInfo(1151)->mSkillEffect = effect;
    Cast(Role(), kAvatar, nullptr, effect);
    // The state is forced and applied with an update of zero seconds, so the step hands over to
    // its second stage before the effect has had time to load.
    Role().AnimatorComponent->Force("Skill2_2");
    Role().AnimatorComponent->mAnimator->Update(0);
    Effects().UpdateSkill();
    ISkillStep* run = Effects().GetRoleCurrentSkill();
    ASSERT_TRUE(run && run->mStep == 2);
    // Only the whirlwind's cast is ended here. Its effect arrives too late and must stay hidden,
    // while the aura of the cast that goes on must appear.
    if (effect == kWhirlwindEffect) Effects().RemoveSkillStep(run);
    Play(0.2);
  }
  EXPECT_TRUE(PlayUntil([] { return !Shown("Aura").empty(); }));
  EXPECT_THAT(Shown("Whirlwind"), IsEmpty());
}

// The steps and their effects: without sounds, reports, the animator's frames, the blade's tween, and the
// line that the ball writes to the log.
TEST_F(StepLibraryTest, AWarmCastOfAnyTypeAllocatesNothing) {
  PlayerObject& other = AddPlayer(2, {12, 0, 10});
  other.FSMComponent = nullptr;  // which makes each state anew
  for (const auto& [id, step] : SkillData::mSkillStepInfoDic) step->mSkillSound.clear();
  GlobalData::isTrace = false;
  // Made outside the counted spans, as the vector allocates its own memory.
  const std::vector<Vector3> points{other.Position()};
  for (int64_t skill : AllSkills()) {
    if (skill == kStunt) continue;
    SkillInfo& row = *SkillData::GetSkillInfo(skill);
    // Each cast overwrites the number, so only the third is judged. The first two fill the pools
    // and caches and may allocate.
    size_t allocated = 0;
    for (int cast = 0; cast < 3; ++cast) {
      AllocationCount starting;
      if (row.mSkillStepType.starts_with("Skill_MutiPosition")) {
        Effects().PlaySkill(other, row, 1, points, 1);
      } else {
        Effects().PlaySkill(other, row, 1, nullptr, points[0], 1);
      }
      allocated = starting.Since();
      for (int frame = 0; !Effects().mSkillSteps.empty(); ++frame) {
        AllocationCount running;
        Effects().UpdateSkill();
        // The change of state falls within the counted span, so whatever it sets off has to do
        // without allocating too.
        if (frame == 12) Effects().ChangeSkillState(1);
        allocated += running.Since();
        Frame();
      }
      // The effects are made to expire now and go back during the second played next, so that the
      // following cast finds them parked.
      for (ISkillEffect* effect : Shown()) effect->DestroyTime = 0;
      Play(1);
    }
    EXPECT_EQ(allocated, 0u) << skill;
  }
}

TEST_F(StepLibraryTest, AStepThatIsCutShortLeavesNoProjectileAndNoPause) {
  for (int64_t skill : {kShot, kAimedShot, kSwordHand}) {
    Cast(Role(), skill);
    // The step is removed before a single frame has passed. The second played afterwards gives
    // anything still loading the chance to turn up wrongly.
    Effects().RemoveSkillStep(Effects().GetRoleCurrentSkill());
  }
  Play(1);
  EXPECT_THAT(Shown("Skill/Arrow"), IsEmpty());
  EXPECT_FALSE(IGameHelp::GetEnemyPause());
}

}  // namespace

}  // namespace game
