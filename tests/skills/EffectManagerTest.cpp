/*
 * Tests skill steps and the effects that they and others put into the scene. A cast adds a step to
 * the manager's list, UpdateSkill moves the steps on, and an effect is handed over by callback
 * once it has loaded, often some frames later. Steps and effects are pooled, so much of what is
 * checked concerns reuse: a late load, an old holder or earlier clothes must not touch the next
 * user. The last test flies a parabola by itself.
 */
#include <gmock/gmock.h>

#include "AllocationCount.h"
#include "EngineTest.h"
#include "actions/animator/AnimatorComponent.h"
#include "app/events/ClientEventManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/render/Renderer.h"
#include "engine/render/materials/Material.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "net/values/ObjID.h"
#include "skills/SkillTest.h"
#include "skills/effects/IParabola.h"
#include "skills/effects/ISkillEffect.h"
#include "skills/effects/lines/LineEffect1.h"
#include "skills/tables/SkillData.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/PlayerObject.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

constexpr int kFanEffect = 65000004, kAuraEffect = 65000007, kBeamEffect = 65385022;

class SkillEffectsTest : public SkillTest {
 protected:
  // The uuid is how the step is found again, so casts that run side by side need different ones.
  // The result is null when the manager refused the cast.
  static ProbeStep* Cast(IUnitObject& caster, int64_t uuid = 1) {
    Effects().PlaySkill(caster, *SkillData::GetSkillInfo(ProbeStep::kSkill), uuid, nullptr, Vector3(1), 5);
    return dynamic_cast<ProbeStep*>(Effects().GetSkill(uuid));
  }

  // The callback runs when the effect has loaded, and the wait lasts until then. What comes back
  // is a pooled object, which a later call may return again once its effect has ended.
  SceneObject& Await(IUnitObject& unit, int effectId) {
    Ref<SceneObject> placed;
    Effects().PlayEffect(
        &unit, &unit, effectId, false, [&](SceneObject* effect) { placed = effect; }, -1);
    EXPECT_TRUE(PlayUntil([&] { return bool(placed); }));
    return *placed;
  }
};

TEST_F(SkillEffectsTest, AnEndedStepComesBackFreshAndTheOneBehindItIsNotSkipped) {
  NpcObject& fox = AddNpc(11, kFox, {10, 0, 12});
  ProbeStep *first = Cast(Role(), 1), *second = Cast(fox, 2);
  Effects().ChangeSkillState(1);
  Effects().ChangeSkillState(2);
  EXPECT_EQ(first->stateChanges, 0) << "the role's steps move on by themselves";
  EXPECT_EQ(second->stateChanges, 1);

  // Puts the first step past its end. UpdateSkill takes it from the list while going through it,
  // and the step behind must still get its one update.
  first->mTime = 9;
  Effects().UpdateSkill();
  EXPECT_EQ(second->updates, 1);
  // The ended step is reused for the new cast, with its counter back at 0.
  EXPECT_EQ(Cast(fox, 3), first);
  EXPECT_EQ(first->updates, 0);
  // Three loads were under way; that of the first cast belongs to nobody.
  EXPECT_TRUE(PlayUntil([] { return Shown("FireFan").size() == 3; }));
  // The load of the role's ended cast must not be attached to the reused step, whose effect now
  // belongs to the fox.
  EXPECT_EQ(first->effect->Get<ISkillEffect>()->Sender().Get(), &fox);

  Remove(11);
  Play(1.1);
  EXPECT_TRUE(Effects().mSkillSteps.empty());
  EXPECT_EQ(ISkillEffect::CurrentEffectIndex, 0);
}

TEST_F(SkillEffectsTest, AWarmCastAllocatesNothing) {
  SkillData::GetSkillStepInfo(122)->mSkillSound.clear();
  auto cast = [] {
    Cast(Role());
    while (!Effects().mSkillSteps.empty()) Effects().UpdateSkill();
  };
  // Warms up: the effect is loaded once and given time to end, and a first cast fills the pools.
  // Only what comes after that is counted.
  Await(Role(), kFanEffect);
  Play(1.1);
  cast();
  AllocationCount allocations;
  cast();
  EXPECT_EQ(allocations.Since(), 0u);
}

TEST_F(SkillEffectsTest, OthersAreLimitedInStepsAndEffects) {
  PlayerObject& player = AddPlayer(2, {12, 0, 12});
  GameSceneManager::Instance->ShowBeHurtEffect = false;
  GlobalData::OtherMaxSkillStep = 1;
  // With a limit of 1, two steps of another player are let through and the third is refused. The
  // role's own cast isn't held to the limit.
  EXPECT_TRUE(Cast(player, 1) && Cast(player, 2));
  EXPECT_FALSE(Cast(player, 3));
  EXPECT_TRUE(Cast(Role(), 4));
  Play(2);

  GameSceneManager::Instance->EffectMax = 1;
  SceneObject& counted = Await(player, kAuraEffect);
  EXPECT_EQ(Await(player, kAuraEffect).Name(), "Prefab/Effect/EmptyEffect");
  EXPECT_THAT(Await(Role(), kAuraEffect).Name(), testing::EndsWith("/Skill/Aura"));
  counted.DestroyNow();
  // The player's and the role's effects were counted. Destroying the first disables it too, but it
  // may be taken off just once, which leaves the role's.
  EXPECT_EQ(ISkillEffect::CurrentEffectIndex, 1) << "once, though it was disabled and destroyed";

  PlayerPrefsManager::Instance->SetBanOtherPlayerEffect(true);
  // A companion is judged by its master: that of the other player falls under the ban, that of the
  // role doesn't.
  EXPECT_TRUE(Effects().BanEffect(&AddNpc(12, kCompanion, {9, 0, 9}, {{"MasterID", Id(2)}})));
  EXPECT_FALSE(Effects().BanEffect(&AddNpc(13, kCompanion, {8, 0, 9}, {{"MasterID", Id(kRole)}})));
}

TEST_F(SkillEffectsTest, AHolderLeavesAloneWhatHasBeenReusedSince) {
  ProbeStep* step = Cast(Role());
  // Keeps the step going long after its effect has ended, so that it is still there when the
  // object has found a new user.
  step->mStepParamInfo->ExuteTime = 60;
  ASSERT_TRUE(PlayUntil([&] { return bool(step->effect); }));
  const SceneObject* first = step->effect.Get();
  ASSERT_TRUE(PlayUntil([&] { return !step->effect; }));
  SceneObject& reused = Await(Role(), kFanEffect);
  ASSERT_EQ(&reused, first);
  // Ending the step must not switch off the object it once had, as that now shows someone else's
  // effect.
  Effects().RemoveSkillStep(step);
  EXPECT_TRUE(reused.IsActive());
}

TEST_F(SkillEffectsTest, AnEffectStaysWithItsUnitAsLongAsItsKeeperWants) {
  NpcObject& fox = AddNpc(11, kFox, {10, 0, 16});
  SceneObject& aura = Await(fox, kAuraEffect);
  ISkillEffect& kept = *aura.Get<ISkillEffect>();
  kept.DestroyTime = 0.1f;
  // Without AutoPool the effect outlasts its 0.1 seconds and goes on following the unit. Once the
  // flag is back, the time has long run out and the next frame ends it.
  kept.AutoPool = false;
  Play(0.5);
  fox.SetPosition({14, 0, 16});
  Frames(2);
  EXPECT_NEAR(aura.GetTransform().Position().x, 14, 0.1);
  kept.AutoPool = true;
  Frame();
  EXPECT_FALSE(aura.IsActive());

  // For a moment the unit has no model, as between two bodies. The effect, already loaded, is
  // placed within the call and takes the unit's own position.
  const Ref<SceneObject> model = std::exchange(fox.ModelObject, nullptr);
  Ref<SceneObject> placed;
  Effects().PlayEffect(
      &fox, &fox, kAuraEffect, 0.0f, [&](SceneObject* effect) { placed = effect; }, 0, -1, false);
  fox.ModelObject = model;
  ASSERT_TRUE(placed);
  EXPECT_NEAR(placed->GetTransform().Position().x, 14, 0.1) << "also between two models";
}

TEST_F(SkillEffectsTest, ABreakTakesAllOfAUnitsWarningsAndStepsAwayAtOnce) {
  NpcObject& boss = AddNpc(11, kFoxKing, {10, 0, 16});
  NpcObject& other = AddNpc(12, kFox, {15, 0, 16});
  Order({{"do", "cast"}, {"id", Id(11)}, {"skill", kStomp}, {"points", {{10, 0, 10}, {12, 0, 10}}}});
  Order({{"do", "cast"}, {"id", Id(12)}, {"skill", kStomp}});
  // The boss warns at two points and the other unit at one, which makes three circles.
  ASSERT_TRUE(PlayUntil([] { return Shown("Warning/Circle").size() == 3; }));
  EXPECT_TRUE(boss.AnimatorComponent->isWarning());
  Cast(boss);
  Cast(Role(), 2);

  ClientEventManager::Instance->DispatchEvent("Skill_Cancel", ToValue(boss.Ident()));
  // No frame has passed since the event: the boss's two circles and its step have gone within the
  // dispatch, while the other unit's circle and the role's step remain.
  ASSERT_EQ(Shown("Warning/Circle").size(), 1u);
  EXPECT_EQ(Shown("Warning/Circle")[0]->Sender().Get(), &other);
  EXPECT_EQ(Effects().mSkillSteps.size(), 1u);
  ClientEventManager::Instance->DispatchEvent("Skill_Cancel", ToValue(Role().Ident()));
  Frame();
  EXPECT_TRUE(boss.AnimatorComponent->isIdle());

  Play(2);
  EXPECT_EQ(Sent(201), std::vector{Json::array({5})});
  EXPECT_TRUE(Shown().empty());
  // Broken off or run out, all three warnings end up in the pool.
  EXPECT_EQ(Effects().mSkillDics["Common_Skill_Warning"].size(), 3u);
}

TEST_F(SkillEffectsTest, ALargeBossShowsAHitOnTheSideFromWhichItCame) {
  PlayerPrefsManager::Instance->SetGameOptions_Quality("High");
  AddNpc(11, kFoxKing, {10, 0, 14});
  for (float side : {-1.0f, 1.0f}) {
    // The role stands at z 10, then at 18, with the boss at 14. Multiplying by the side turns both
    // cases into one check: the hit lies more than 1 toward the role.
    Role().SetPosition({10, 0, 14 + 4 * side});
    Order({{"do", "hurt"}, {"id", Id(11)}, {"by", Id(kRole)}, {"skill", kAttack}});
    ASSERT_TRUE(PlayUntil([] { return Shown("Skill/Hit").size() == 1; }));
    EXPECT_GT((Shown("Skill/Hit")[0]->GetTransform().Position().z - 14) * side, 1);
    // The first hit must be gone, or the next round would measure it again.
    ASSERT_TRUE(PlayUntil([] { return Shown("Skill/Hit").empty(); }));
  }
}

TEST_F(SkillEffectsTest, ACloneIsDressedLikeItsCasterEachTime) {
  constexpr int kClone = 65000021;
  // The color of the cape stands for the clothing, the number of things on the hair for the
  // jewelry.
  auto dressed = [&](SceneObject& clone) {
    Transform& figure = *clone.GetTransform().FindChild("3a/avatar1");
    return std::pair(
        figure.FindChild("Cape")->GetSceneObject().Get<Renderer>()->SharedMaterial()->MainColor(),
        figure.FindChild("Bip001 Head/Hair")->ChildCount());
  };
  SceneObject& clone = Await(Role(), kClone);
  const auto plain = dressed(clone);
  EXPECT_EQ(plain.second, 0);
  Play(4);
  EXPECT_FALSE(clone.IsActive());

  constexpr int kFeather = 500004;
  Order({{"do", "give"}, {"item", kFeather}});  // as the server undresses whoever lacks it
  Change(kRole, {{"clothing", 12}, {"jewelry", "1"}});
  // The same pooled clone returns, so it has to be dressed anew, and below also undressed again.
  EXPECT_EQ(&Await(Role(), kClone), &clone);
  Play(0.5);
  EXPECT_EQ(dressed(clone), std::pair(Role().matFashionColor->MainColor(), 1));
  Play(4);

  Change(kRole, {{"clothing", 0}, {"jewelry", ""}});
  EXPECT_EQ(&Await(Role(), kClone), &clone);
  Play(0.5);
  EXPECT_EQ(dressed(clone), plain);
}

TEST_F(SkillEffectsTest, NothingOutlivesItsScene) {
  Cast(Role());
  Effects().PlayEffect(Vector3(0), kAuraEffect, Role().Transform().Get(), true, {});
  // Step and effect are still on their way when the scene is unloaded; what finishes loading
  // afterwards must not appear.
  Effects().UnLoad();
  Play(0.5);
  EXPECT_TRUE(Effects().mSkillSteps.empty());
  EXPECT_TRUE(Shown().empty());
}

TEST_F(SkillEffectsTest, ALineWaitsForItsUnitAndEndsInEitherDirection) {
  // Unit 11 isn't there yet. The line is kept but hidden until the unit arrives, hides when it
  // leaves and shows again for the next unit of that identity.
  Order({{"do", "line"}, {"id", Id(kRole)}, {"to", {Id(11)}}});
  const SceneObject& line = *dynamic_cast<LineEffect1&>(*Effects().mEffects.at(0)).mEffect1;
  EXPECT_FALSE(line.IsActive());
  AddPlayer(11, {10, 0, 14});
  Frame();
  EXPECT_TRUE(line.IsActive());
  Remove(11);
  EXPECT_FALSE(line.IsActive());
  PlayerObject& other = AddPlayer(11, {10, 0, 16});
  Frame();
  Transform* end = dynamic_cast<LineEffect1&>(*Effects().mEffects.at(0)).mEnd1.Get();
  ASSERT_TRUE(end);
  EXPECT_LT(distance(end->Position(), other.Position() + kUp), 0.1f);
  EXPECT_TRUE(end->GetSceneObject().IsActive());
  // The order to end it names the two units the other way round and must still find the line.
  Order({{"do", "line"}, {"id", Id(11)}, {"to", {Id(kRole)}}, {"kind", "DESTORY_LINE_EFFECT"}});
  EXPECT_TRUE(Effects().mEffects.empty());
  EXPECT_FALSE(end->GetSceneObject().IsActive());

  // Unlike the line above, this kind isn't kept when its target is missing.
  Effects().PlayServerEffect("LINE_EFFECT2", kBeamEffect, Role().Ident(), ObjID(99, 1), 0);
  EXPECT_TRUE(Effects().mEffects.empty());
  Effects().PlayServerEffect("LINE_EFFECT2", kBeamEffect, Role().Ident(), other.Ident(), 0);
  Frames(18);
  // 10 + 6.32 is 16.32, a little beyond the player at 16. The effect stands for this one frame
  // more and is gone in the next.
  EXPECT_NEAR(end->Parent()->Position().z, 10 + 6 * 12 / 11.4f, 0.01);
  EXPECT_EQ(Effects().mEffects.size(), 1u);
  Frame();
  EXPECT_TRUE(Effects().mEffects.empty());

  Order({{"do", "jump over"}, {"id", Id(kRole)}, {"skill", 20010121}, {"to", Id(11)}, {"effect", 65000006}});
  EXPECT_TRUE(PlayUntil([] { return Shown("Hit").size() == 1; }));
}

using ParabolaTest = EngineTest;

TEST_F(ParabolaTest, PeaksHalfWayAndEndsOnce) {
  auto& arc = SceneObject::Create("Stone").Add<IParabola>();
  int ends = 0;
  arc.ParabolaEndEvent = [&] {
    // The event starts another flight from inside the first one's end, and the count must still be
    // 1 after the further frames.
    ++ends;
    arc.Fly({0, 0, 0}, {-1, 0, 0});
  };
  arc.ForwardSpeed = 8, arc.HeightYAxis = 3, arc.RotateXAxis = 30;
  Frame();
  arc.Fly({0, 0, 0}, {-4, 2, 0});
  Frames(8);
  // Half way, x is -2, and y is half of the climb, 1, plus the full height of 3, which makes 4.
  // The stone looks straight along x there, neither up nor down.
  EXPECT_LT(distance(arc.GetTransform().Position(), Vector3(-2, 4, 0)), 1e-3f);
  EXPECT_LT(distance(arc.GetTransform().Forward(), Vector3(-1, 0, 0)), 1e-3f);
  Frames(12);
  EXPECT_EQ(ends, 1);
}

}  // namespace

}  // namespace game
