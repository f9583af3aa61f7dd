/*
 * Has one unit or effect give up an object and the next take it over, then checks that nothing of
 * the first use shows. The tests compare object addresses to prove that the same object came back,
 * since with a fresh one they would pass without testing anything. Every handover follows the same
 * order: use, release, use again, compare.
 */
#include "actions/animator/AnimatorComponent.h"
#include "engine/animation/Animator.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scene/SceneObject.h"
#include "skills/SkillTest.h"
#include "skills/effects/ISkillEffect.h"
#include "units/tables/NpcData.h"

namespace game {

namespace {

// Models and effects that go from one user to the next.
class PooledThingsTest : public SkillTest {
 protected:
  static constexpr int kAura = 65000007, kStone = 30000012;
};

TEST_F(PooledThingsTest, TheNextFoxIsNotPetrifiedLikeTheLast) {
  const SceneObject* model =
      AddNpc(11, kFox, {10, 0, 16}, {{"RunSpeed", 4.f}, {"RunSpeedAdd", -4.f}}).ModelObject.Get();
  AddBuff(11, kStone, 1);
  Play(0.3);
  ASSERT_EQ(Find(11)->AnimatorComponent->mAnimator->speed, 0);
  Remove(11);
  NpcObject& next = AddNpc(12, kFox, {10, 0, 16});
  ASSERT_EQ(next.ModelObject.Get(), model);
  EXPECT_EQ(next.AnimatorComponent->mAnimator->speed, 1);
}

TEST_F(PooledThingsTest, WhoEndsHisGestureLeavesTheFireworksOfOthersAlone) {
  AnimatorComponent& animation = *AddPlayer(2, {12, 0, 10}).AnimatorComponent;
  PlayerObject& other = AddPlayer(3, {12, 0, 12});
  animation.OnAnimatorSoicalEffect(kAura);
  ASSERT_TRUE(PlayUntil([&] { return Shown("Aura").size() == 1; }));
  const SceneObject* effect = animation.mSocialEffect.at(0).Get();
  // The aura has to run out first, so that the other player is given this very object while the
  // first still has it in his list.
  ASSERT_TRUE(PlayUntil([&] { return Shown("Aura").empty(); }));
  other.AnimatorComponent->OnAnimatorSoicalEffect(kAura);
  ASSERT_EQ(other.AnimatorComponent->mSocialEffect.at(0).Get(), effect);
  animation.DestroySocialEffect();
  EXPECT_EQ(Shown("Aura").size(), 1u);
}

TEST_F(PooledThingsTest, ALoopThatArrivesAfterItsUnitHasGoneIsNotShown) {
  NpcObject& fox = AddNpc(11, kFox, {10, 0, 16});
  // The loop is asked for and its unit removed with no frame in between, so the effect can only
  // turn up afterwards.
  EffectManager::Instance->PlayEffect(&fox, &fox, kAura, true, {}, -1);
  Remove(11);
  AddNpc(12, kFox, {10, 0, 16});  // in the same model
  Play(1);
  EXPECT_TRUE(Shown("Aura").empty());
}

TEST_F(PooledThingsTest, ABuffsEffectIsSeenAfterItsLastUnitWasHidden) {
  AddPlayer(2, {12, 0, 10});
  AddPlayer(3, {12, 0, 12});
  AddBuff(2, kChill, 1);
  ASSERT_TRUE(PlayUntil([] { return Shown("Frost").size() == 1; }));
  const SceneObject* effect = &Shown("Frost")[0]->GetSceneObject();
  const int layer = effect->Layer();
  Change(2, {{"RoleHide", 1}});
  EXPECT_NE(effect->Layer(), layer);
  Remove(2);
  AddBuff(3, kChill, 2);
  ASSERT_EQ(Shown("Frost").size(), 1u);
  EXPECT_EQ(&Shown("Frost")[0]->GetSceneObject(), effect);
  EXPECT_EQ(effect->Layer(), layer);
}

TEST_F(PooledThingsTest, AnEffectHasTheSizeOfEachUnitInTurn) {
  // A size multiplied onto the last user's result would grow with each turn, so the second reading
  // has to equal the first.
  NpcData::GetNpcItem(kFox)->ScaleEffect = 200;
  std::vector<float> sizes;
  for (int fox : {11, 12}) {
    AddNpc(fox, kFox, {10, 0, 16});
    AddBuff(fox, kChill, fox);
    ASSERT_TRUE(PlayUntil([] { return Shown("Frost").size() == 1; }));
    sizes.push_back(Shown("Frost")[0]->GetSceneObject().GetInChildren<ParticleSystem>()->startSize.constant);
    Remove(fox);
  }
  EXPECT_EQ(sizes[1], sizes[0]);
}

}  // namespace

}  // namespace game
