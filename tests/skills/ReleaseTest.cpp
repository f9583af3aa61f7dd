/*
 * Releases skills through the role's components and follows them to both ends: the messages sent
 * and what becomes of the units. In the ordinary mode uses go out as 200 and hits as 202, while
 * with ClientFightMode 1 the facts go out as 219. Sent takes the messages of one number that have
 * gathered since it was last asked, so a call whose result is dropped clears the list before the
 * part that counts. The last tests call the battle manager, the hurt component and the formulas
 * directly.
 */
#include <gmock/gmock.h>

#include "actions/animator/AnimatorComponent.h"
#include "app/settings/PlayerPrefsManager.h"
#include "audio/SoundCheck.h"
#include "engine/audio/SoundEngine.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "net/values/ObjID.h"
#include "net/values/Var.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/SkillTest.h"
#include "skills/battle/BattleFormula.h"
#include "skills/battle/ClientBattleManager.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/runtime/CPVEHurtComponent.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/steps/shared/TimedHitStep.h"
#include "skills/tables/SkillData.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/NpcObject.h"

namespace game {

namespace {

class SkillReleaseTest : public SkillTest {
 protected:
  static SkillComponent& Skills() { return *Role().SkillComponent; }
  static int64_t HealthOf(const IUnitObject& unit) { return unit.DataObject()->QueryPropInt64("Hp"); }

  // The fox is always unit 11. Waiting for the lock matters because an attack released earlier
  // would have no target yet. A lock that never comes is recorded as a failure, but the test goes
  // on.
  NpcObject& AddLockedFox(const Vector3& at) {
    NpcObject& fox = AddNpc(11, kFox, at);
    EXPECT_TRUE(PlayUntil([] { return bool(Role().mLockTarget()); }));
    return fox;
  }
};

TEST_F(SkillReleaseTest, AnAttackIsReportedAndTheServerHurtsTheTarget) {
  NpcObject& fox = AddLockedFox({10, 0, 12});
  Sent(301);  // the stop with which the role came to stand
  Skills().ReleaseAttack(kAttack);
  auto isSound = [](const SceneObject& object) { return object.Get<SoundCheck>(); };
  EXPECT_TRUE(PlayUntil([&] { return bool(Scenes::FindIf(isSound)); }));
  // One reported hit leaves the fox 80 health, and the two hits of the whirlwind further down
  // leave it 60, so a hit takes 20.
  EXPECT_TRUE(PlayUntil([&] { return HealthOf(fox) == 80 && !Shown("Skill/Hit").empty(); }));
  Play(1);

  std::vector<Json> uses = Sent(200), hits = Sent(202);
  ASSERT_EQ(uses.size(), 1u);
  EXPECT_EQ(uses[0].size(), 9u);
  EXPECT_EQ(uses[0][0], kAttack);
  ASSERT_EQ(hits.size(), 1u);
  EXPECT_EQ(hits[0][0], kAttack);
  EXPECT_EQ(Sent(301).at(0)[0], 12800);
  EXPECT_TRUE(
      std::ranges::any_of(SoundEngine::Log(), [](auto& e) { return e.event == "Swing" && e.playingId; }));
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

TEST_F(SkillReleaseTest, ATargetOutOfReachIsDashedToUnlessTheDashCoolsDown) {
  AddLockedFox({10, 0, 17});
  AddNpc(12, kCompanion, {10, 0, 12}, {{"MasterID", Id(kRole)}});  // who makes way
  Skills().ReleaseAttack(kAttack);
  Frames(16);  // it moves by the frame
  Play(0.5);
  std::vector<Json> uses = Sent(200);
  // One attack was asked for and one use goes out, but it names the dash. Its field 8 carries the
  // id of the fox, not that of the companion standing nearer.
  ASSERT_EQ(uses.size(), 1u);
  EXPECT_EQ(uses[0][0], kDash);
  EXPECT_EQ(uses[0][8], Id(11));
  EXPECT_GT(Role().Position().z, 13);

  // Back at the start the fox is 7 away again. The dash is still cooling, so this time the attack
  // itself is sent.
  Role().SetPosition({10, 0, 10});
  Skills().ReleaseAttack(kAttack);
  Play(0.5);
  EXPECT_EQ(Sent(200).at(0)[0], kAttack);
}

TEST_F(SkillReleaseTest, ARollMovesTheRoleOnceAndStartsItsCooldown) {
  Skills().ReleaseSkill(kRollBack, Vector3(0));
  Frames(3);
  // The second roll is asked for three frames into the first and must be swallowed: one use is
  // sent, and the role ends about 3 behind its start, at z 7 instead of 10.
  ClientBattleManager::Instance().ReleaseRoll(&Role(), kRoll, Vector3(0));
  Frames(20);
  Play(0.5);
  EXPECT_EQ(Sent(200).size(), 1u);
  EXPECT_NEAR(Role().Position().z, 7, 0.4);
  EXPECT_FALSE(Role().IsAnimatorMoving);
  // The cooldown is looked up under kRoll although kRollBack was released first.
  EXPECT_TRUE(Role().BuffComponent->InSkillCD(kRoll));
  std::vector<Json> moves = Sent(301);
  // Other moves may be sent around this one, so it is searched for by its first field, and the
  // result is checked before it is dereferenced.
  auto step = std::ranges::find_if(moves, [](const Json& move) { return move[0] == 15616; });
  ASSERT_NE(step, moves.end());
  EXPECT_GT((*step)[7], 0) << "the speed";
}

TEST_F(SkillReleaseTest, ASkillsStepStartsWhenTheServerAnswersAndReportsEachHitMoment) {
  constexpr int64_t kWhirlwind = 20010121;
  NpcObject& fox = AddNpc(11, kFox, {10, 0, 12});
  Play(0.5);
  Sent(301);
  Role().SetRotation(FromEuler({0, 90, 0}));  // it still turns to the fox
  Skills().ReleaseSkill(kWhirlwind, {10, 0, 10.2f});
  // Releasing only sends the request. No step runs until the answer arrives, which the next line
  // waits for.
  EXPECT_FALSE(Effects().GetRoleCurrentSkill());
  ASSERT_TRUE(PlayUntil([] { return Effects().GetRoleCurrentSkill(); }));
  Json use = Sent(200).at(0);
  // The cast was aimed at z 10.2 and is reported at 10.3, so 0.1 is added in the direction of the
  // aim.
  EXPECT_NEAR(use[7].get<float>(), 10.3f, 1e-4) << "aimed a little ahead";
  EXPECT_EQ(use[9], Id(kRole));
  EXPECT_EQ(Sent(301).at(0)[0], 12800);

  Play(1.5);
  EXPECT_EQ(Sent(202).size(), 2u);
  EXPECT_EQ(HealthOf(fox), 60);
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

TEST_F(SkillReleaseTest, TheBarsSkillsAreCastByTaps) {
  NpcObject& fox = AddLockedFox({10, 0, 12});
  for (const char* slot : {"1", "2", "3", "4", "4"}) {  // the first tap opens the fourth
    // The pause lets the cast before come to its end. Five taps make four uses, as one of them
    // only opens a slot.
    Play(1.5);
    TapWhenFree(std::string("JoyStickPanel/RB/RB/Skill") + slot);
  }
  EXPECT_TRUE(PlayUntil([] { return Role().BuffComponent->HasBuff(kIronSkin) && !Shown("Aura").empty(); }));
  EXPECT_EQ(Sent(200).size(), 4u);
  EXPECT_EQ(HealthOf(fox), 20);
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

TEST_F(SkillReleaseTest, InClientPveTheClientReportsTheFactsAndTheTargetSlidesBack) {
  SkillData::GetSkillInfo(kAttack)->mCPVESkillHurtEffect = {12};
  Change(kRole, {{"ClientFightMode", 1}});
  PlayerPrefsManager::Instance->SetGameOptions_Quality("High");
  NpcObject& fox = AddLockedFox({10, 0, 12});
  Skills().ReleaseAttack(kAttack);
  // Both conditions are asked for in the same frame, so the victim's hurt state and its hit-stop
  // have to overlap.
  EXPECT_TRUE(PlayUntil(
      [&] { return fox.CPVEHurtComponent->CPVEHurtState() && fox.AnimatorComponent->AnimatorScaleing; }));
  Play(1);

  std::vector<Json> facts = Sent(219);
  ASSERT_EQ(facts.size(), 3u);
  // The facts must also arrive in this order, because the kind is compared with the index.
  for (int kind : {0, 1, 2}) EXPECT_EQ(facts[kind][0], kind);
  EXPECT_EQ(facts[1][3], Id(11));
  // The reported resting place and the real one have to agree: the fox stood at z 12 and slides 2,
  // to 14.
  EXPECT_NEAR(facts[2][6].get<float>(), 14, 0.05);
  EXPECT_NEAR(fox.Position().z, 14, 0.05);
  EXPECT_EQ(HealthOf(fox), 80);
  EXPECT_TRUE(Sent(200).empty() && Sent(202).empty());
  for (IUnitObject* struck : std::initializer_list<IUnitObject*>{&Role(), &fox})
    EXPECT_EQ(struck->AnimatorComponent->AnimatorSpeed(), 1) << "its hit-stop is over";

  Skills().DelayActionPoint(0.2f, 0.5f, 1);
  // The object is hidden while the hit-stop just asked for is still due, so the component has to
  // call it off itself.
  Skills().GetSceneObject().SetActive(false);
  Play(0.4);
  EXPECT_FALSE(Role().AnimatorComponent->AnimatorScaleing) << "a hidden unit's hit-stop is off";
}

TEST_F(SkillReleaseTest, InClientPveAHeldAttackIsNotHeldUpByItsHitStops) {
  Change(kRole, {{"ClientFightMode", 1}});
  PlayerPrefsManager::Instance->SetGameOptions_Quality("High");
  AddLockedFox({10, 0, 12});
  // Ten seconds of blows at ordinary health would kill the fox and leave the attack without a
  // target.
  Change(11, {{"MaxHp", 99999}, {"Hp", 99999}});
  Press(PlaceOf(*Ref(Widget("JoyStickPanel/RB/RB/Attack"))));
  Sent(219);
  Play(10);
  Release();
  const std::vector<Json> facts = Sent(219);
  // Fifteen attacks in 10 seconds allow about 0.67 seconds for each. Hit-stops that added their
  // length to the attack would push the count below that.
  EXPECT_GE(std::ranges::count_if(facts, [](const Json& fact) { return fact[0] == 0; }), 15);
}

TEST_F(SkillReleaseTest, InClientPveTheServerAimsASkillAtPlaces) {
  Change(kRole, {{"ClientFightMode", 1}});
  NpcObject& fox = AddLockedFox({10, 0, 12});
  // One skill is aimed at the fox's place and the next at the role's own. Neither call names a
  // target unit, yet both must reach the fox.
  Skills().ReleaseSkill(20010123, fox.Position());
  EXPECT_TRUE(PlayUntil([&] { return HealthOf(fox) < 100; }));
  Skills().ReleaseSkill(20010121, Role().Position());
  EXPECT_TRUE(PlayUntil([&] { return fox.AnimatorComponent->AnimatorScaleing; }));
}

TEST_F(SkillReleaseTest, InClientPveABlowFromARampThrowsItsVictimAway) {
  // The striker stands 0.54 higher and 2 away along z. The push has to follow the ground only: the
  // fox goes further down z while its height stays near 0.
  Role().SetPosition({-36, 0.54f, 1.8f});
  NpcObject& fox = AddNpc(11, kFox, {-36, 0, -0.2f});
  fox.CPVEHurtComponent->SetBeHurt(kAttack, Role().Position(), 0.2f, 2, "GetHitForward", 0, 12);
  Play(1);
  EXPECT_LT(fox.Position().z, -2);
  EXPECT_NEAR(fox.Position().y, 0, 0.1);
}

TEST_F(SkillReleaseTest, InClientPveASkillLandsWhereItIsAimedAlsoFarOut) {
  Role().SetPosition({330, 0, 10});
  ClientBattleManager::Instance().CPVEReleaseSkill(20010122, {330, 0, 10}, 1);
  ASSERT_EQ(Effects().mSkillSteps.size(), 1u);
  // The step exists as soon as the call returns, so its position can be read without playing a
  // frame. The cast to a reference throws if the skill made a step of another type.
  EXPECT_NEAR(dynamic_cast<TimedHitStep&>(*Effects().mSkillSteps.front()).mPos.x, 330, 1);
}

TEST_F(SkillReleaseTest, ASkillThatStillCoolsCostsNothingMore) {
  constexpr int64_t kWhirlwind = 20010121;
  auto energy = [] { return Role().DataObject()->QueryPropInt64("Mp"); };
  const int64_t full = energy();
  // Three sends may cost only one price: the energy falls by 10 and not by 30.
  for (int cast = 0; cast < 3; ++cast)  // as of a client that hasn't heard of its cooldown yet
    ClientBattleManager::Instance().SendSkill(kWhirlwind, Role().Position(), ObjID::zero, cast);
  Play(0.5);
  EXPECT_EQ(energy(), full - 10);
}

TEST_F(SkillReleaseTest, TheFormulasWeighDefenceCriticalHitsAndElements) {
  NpcObject& fox = AddNpc(11, kFox, {10, 0, 12}, {{"Level", 0}});
  auto set = [](IUnitObject& unit, const char* name, int value) {
    unit.DataObject()->UpdateProperty(name, Var(4, value));
  };
  // Taken before any property is set, this is the plain value against which the weighted one below
  // can be judged.
  EXPECT_EQ(BattleFormula::GetHurt(Role(), fox, 1000, {}, false), 1000);
  set(fox, "Def", 50);
  set(Role(), "WindAtk", 50);
  set(Role(), "CritAdd", 150);
  EXPECT_EQ(BattleFormula::GetHurt(Role(), fox, 1000, {SkillHurtType_1, SkillHurtType_Unknown}, true), 2250);
  EXPECT_EQ(BattleFormula::GetHurt(fox, fox, 1000, {}, false), 0);
  EXPECT_EQ(BattleFormula::GetCrit(Role(), fox), 100);
  set(Role(), "Cri", 20'000'001);  // no float can hold this
  set(fox, "CriDef", 20'000'150);
  // The two ratings differ by -149. As a float the first would round to 20,000,000 and the
  // difference would be -150, so a result of exactly 1 needs arithmetic that keeps whole numbers
  // of this size.
  EXPECT_EQ(BattleFormula::GetCrit(Role(), fox), 1);
}

}  // namespace

}  // namespace game
