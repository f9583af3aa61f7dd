/*
 * Checks which animator states follow from presses, hurts and clip events, for the role, an archer
 * and NPCs. The tests drive AnimatorComponent directly, without buttons, and then compare the
 * string of states from Watch, the messages from Sent, or the state of the camera and the time
 * scale. Asking for messages uses them up, so each question covers what came since the one before.
 */
#include "actions/ActionTest.h"
#include "actions/aim/ArrowAIMComponent.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "engine/render/Camera.h"
#include "skills/runtime/SkillComponent.h"

namespace game {

namespace {

class AnimationTest : public ActionTest {
 protected:
  static void PressAttack() { Animation().PlayAction("Attack", 0); }
  // The first value of each message 200 is the skill's number. A second call starts from an empty
  // list.
  std::vector<int64_t> ReleasedSkills() {
    std::vector<int64_t> skills;
    for (const Json& release : Sent(200)) skills.push_back(release[0]);
    return skills;
  }
};

TEST_F(AnimationTest, TimedPressesGoThroughTheChainAndEarlyOnesDoNothing) {
  PressAttack();
  Run(0.1);
  // This press comes 0.1 s into the blow, too early to count: the blow runs out into idling, and
  // one skill is reported. Below, presses 0.4 s apart lead on through the chain.
  PressAttack();
  EXPECT_TRUE(Role().FSMComponent->InSkillMovingState());
  EXPECT_EQ(Watch(Role(), 2.2), "normalAttack_Combo_1 FightIdle Idle");
  EXPECT_EQ(ReleasedSkills(), std::vector<int64_t>{20010101});

  for (int step = 1; step <= 3; ++step) {
    PressAttack();
    EXPECT_EQ(Watch(Role(), 0.4), fmt::format("normalAttack_Combo_{}", step));
  }
  PressAttack();
  // The fourth press leads to blow 4 or 5, depending on mAttackCrossing4. Either will do, but the
  // skill reported below must match the blow shown: 20010104 with 4, 20010105 with 5.
  EXPECT_EQ(Watch(Role(), 1), Animation().mAttackCrossing4 ? "normalAttack_Combo_4 FightIdle"
                                                           : "normalAttack_Combo_5 FightIdle");
  EXPECT_EQ(ReleasedSkills(), (std::vector<int64_t>{20010101, 20010102, 20010103,
                                                    Animation().mAttackCrossing4 ? 20010104 : 20010105}));
}

TEST_F(AnimationTest, AnArcherShootsOnItsUpperLayerAndAimsAtItsTarget) {
  ASSERT_NO_FATAL_FAILURE(BecomeArcher());
  PressAttack();
  EXPECT_EQ(Watch(Role(), 0.2, 1), "normalAttack_Combo_1");
  // The shot plays on layer 1 while the base layer goes on idling, so both hold at once.
  EXPECT_TRUE(Animation().isAttack1() && Animation().isIdle());
  // Moves the shot on to 0.6 of its clip, so that the next press continues the chain without a
  // wait.
  Animation().SetArrowNormalizedTime(0.6f);
  Animation().Force("AtkRun_2");
  // An update by no time brings the forced run into effect before the press, which then picks the
  // leaning form of the second shot.
  Animation().mAnimator->Update(0);
  PressAttack();
  EXPECT_EQ(Watch(Role(), 1, 1), "Lean_normalAttack_Combo_2 Empty");

  IUnitObject& fox = AddNpc(20, kFox, {0, 0, 0});
  // The sign follows the height of the target: 3 above gives 0.666, 5 below gives -0.99 and level
  // gives 0. The animator and the server must be told the same.
  for (auto [apart, aim] : {std::pair(Vector3(10, 3, 0), 0.666f), {{0, -5, 2}, -0.99f}, {{4, 0, 0}, 0}}) {
    // Drops older aim messages, so that at(0) below is the one for this target.
    Sent(205);
    fox.SetPosition(Role().Position() + apart);
    Role().SetmLockTarget(&fox);
    Role().ArrowAIMComponent->PlayAIM();
    EXPECT_NEAR(Animation().mAnimator->GetFloat("ATK_UD"), aim, 0.001f);
    EXPECT_NEAR(Sent(205).at(0)[0].get<float>(), aim, 0.001f);
  }
}

TEST_F(AnimationTest, AnArcherAimsEachShotOfAChain) {
  ASSERT_NO_FATAL_FAILURE(BecomeArcher());
  IUnitObject& fox = AddNpc(20, kFox, {10, 0, 15}, {{"Hp", 10000}});
  Role().SetmLockTarget(&fox);
  for (int shot = 1; shot <= 3; ++shot) {
    // The fox is put 3 above the role before each shot, so an aim taken for the first alone isn't
    // enough.
    fox.SetPosition(Role().Position() + Vector3(0, 3, 5));
    PressAttack();
    Run(0.2);
    EXPECT_EQ(StateOf(Role(), 1), fmt::format("normalAttack_Combo_{}", shot));
    EXPECT_GT(Animation().mAnimator->GetFloat("ATK_UD"), 0.5f) << shot;
    Animation().SetArrowNormalizedTime(0.6f);
  }
}

TEST_F(AnimationTest, AClipOfAnotherControllerPlaysWhenThatHasLoadedUnlessALaterPlayCame) {
  Animation().Force("Skill50");
  // Comes while the controller for Skill50 is still loading. Once that has loaded, the older
  // request must not replace this one.
  Animation().Force("GetHitLeft");
  Play(0.25);
  EXPECT_EQ(StateOf(Role()), "GetHitLeft");
  EXPECT_EQ(Animation().mAnimator->Controller(), Animation().mBRAnimatorController.Get());

  Animation().Force("Skill50");
  // With no later play the clip does start, after however many frames the loading takes. The
  // role's own controller is back once it has ended.
  ASSERT_TRUE(PlayUntil([] { return Animation().isSkill(); }));
  EXPECT_EQ(Watch(Role(), 1.2), "Skill50 NormalIdle");
  EXPECT_EQ(Animation().mAnimator->Controller(), Animation().mBRAnimatorController.Get());
}

TEST_F(AnimationTest, ASocialControllerLastsUntilTheNextRun) {
  Animation().OnNextSocialAnimator("Skill50", "HeroFinisher");
  EXPECT_NE(Animation().mAnimator->Controller(), Animation().mBRAnimatorController.Get());
  Texts& stops = Heard("StopSocialAction");
  Animation().PlayRun();
  EXPECT_EQ(Animation().mAnimator->Controller(), Animation().mBRAnimatorController.Get());
  EXPECT_EQ(stops.size(), 1u);
}

TEST_F(AnimationTest, ASecondHandstandLastsAsTheFirstDid) {
  for (int time = 0; time < 2; ++time) {
    Animation().ToHandstand();
    EXPECT_EQ(Watch(Role(), 2), "ToHandstand HandstandPatrol");
    Animation().PlayerHandstandEnd();
    EXPECT_EQ(Watch(Role(), 1), "HandstandTo Idle");
  }
}

TEST_F(AnimationTest, AnNpcPlaysItsOwnFormOfAHurt) {
  IUnitObject &fox = AddNpc(20, kFox, {0, 0, 0}), &post = AddNpc(21, kPost, {3, 0, 0});
  Run(1);
  fox.AnimatorComponent->Force("GetAirHigh");
  EXPECT_TRUE(fox.FSMComponent->InState("FSMSTATE_HURT"));
  EXPECT_EQ(Watch(fox, 2), "GetAir GetDownUp Idle");

  fox.AnimatorComponent->Force("Born");
  // The fox is still being born when the next hurt comes, so that hurt is dropped and Born runs on
  // to Idle.
  Run(0.1);
  fox.AnimatorComponent->Force("GetHitGround");
  EXPECT_EQ(Watch(fox, 1), "Born Idle");

  Change(21, {{"Dead", 1}, {"Hp", 0}});
  // A dead unit answers any such hurt with GetHitDead and stays there; this one is asked for
  // GetHitLeft.
  post.AnimatorComponent->Force("GetHitLeft");
  EXPECT_EQ(Watch(post, 2), "GetHitDead");
}

TEST_F(AnimationTest, TheRoleGetsUpWhileItLivesAndLiesUntilItIsRevived) {
  Animation().Force("GetHitGround");
  EXPECT_EQ(Watch(Role(), 2), "GetHitGround GetHitGroundUp Idle");
  Change(kRole, {{"Dead", 1}, {"Hp", 0}});
  // By now a living role would be up again, as the 2 s above show, so the second Watch would see
  // it.
  Run(3);
  EXPECT_EQ(Watch(Role(), 3), "GetHitGround");
  Change(kRole, {{"Dead", 0}, {"Hp", 100}});
  EXPECT_TRUE(Animation().isIdle());
}

TEST_F(AnimationTest, APooledModelDrivesItsNewUnit) {
  const SceneObject* model = AddNpc(20, kFox, {0, 0, 0}).ModelObject.Get();
  // Starts a jump to (5, 0, 5) that is unfinished when its unit is removed. If it lived on with
  // the model, it would carry off the next unit, which must stay at exactly (1, 0, 1).
  Find(20)->AnimatorComponent->BornJump({5, 0, 5}, 0);
  Units().RemoveObj(Find(20)->Ident());
  IUnitObject& next = AddNpc(21, kFox, {1, 0, 1});
  // Unless the pool hands out the same model again, the checks below prove nothing.
  ASSERT_EQ(next.ModelObject.Get(), model);
  next.AnimatorComponent->Force("Skill1");
  Run(0.6);
  EXPECT_TRUE(next.FSMComponent->InState("FSMSTATE_SKILL"));
  EXPECT_EQ(next.Position(), Vector3(1, 0, 1));
}

TEST_F(AnimationTest, AHitStopSlowsTheClipForItsTime) {
  Animation().Force("Skill1");
  Animation().AnimatorScaleing = true;
  // 0.19 s lies between the two checks: after 3 frames, or 0.1 s, the clip is still slow, and
  // after 6, or 0.2 s, it has its usual speed.
  Animation().AnimatorScaleFrame = 0.19f;
  Animation().SetAnimatorScale(0.2f);
  Run(0.1);
  EXPECT_EQ(Animation().AnimatorSpeed(), 0.2f);
  Run(0.1);
  EXPECT_EQ(Animation().AnimatorSpeed(), 1);
}

TEST_F(AnimationTest, ABossesDeathOutranksOtherSlowMotions) {
  AnimatorComponent &king = *AddNpc(20, kFoxKing, {30, 0, 30}).AnimatorComponent,
                    &fox = *AddNpc(21, kFox, {0, 0, 0}).AnimatorComponent;
  // Neither the ordinary fox's event nor the king's with an x for a number may touch the time
  // scale.
  fox.OnBossWillAnimatorScaleStartEvent("0.5,2,1");
  king.OnBossWillAnimatorScaleStartEvent("0.5,x,1");
  EXPECT_EQ(GameTools::TimeScale(), 1);
  king.OnBossWillAnimatorScaleStartEvent("0.5,2,1");
  // This 0.25 must hold against the 0.5 before it and the one after it. It lasts 2 s, so it is
  // still there at 1.5 s and gone at 2.5 s.
  king.StartAnimatorScale("0.25,2,2", 3);
  king.OnBossWillAnimatorScaleStartEvent("0.5,2,1");
  Run(1.5);
  EXPECT_EQ(GameTools::TimeScale(), 0.25f);
  Run(1);
  EXPECT_EQ(GameTools::TimeScale(), 1);
}

TEST_F(AnimationTest, WhatAClipDoesToTheViewEndsByItself) {
  UseHighQuality();
  const Camera& camera = *CameraManager::Instance->mCurrentCamera;
  const float usual = camera.farPlane;
  Animation().OnChangeCameraClip("20,1");
  // Overlaps with the first change. If it took 20 for the usual distance, the camera would be left
  // at 20 in the end.
  Animation().OnChangeCameraClip("30,1");
  Animation().OnAnimatorModelInvisiableStartEvent();
  EXPECT_EQ(camera.farPlane, 30);
  EXPECT_FALSE(Role().SelfVisible());
  Run(2.2);
  EXPECT_EQ(camera.farPlane, usual);
  EXPECT_TRUE(Role().SelfVisible());

  Animation().OnChangeCameraClip("20,1");
  // No frame passes before the check, so clearing the units must itself give the camera its
  // distance back.
  UnitObjectManager::Instance->ClearAllUnit();  // as when the connection is lost
  EXPECT_EQ(camera.farPlane, usual);
}

TEST_F(AnimationTest, EveryAuthoredStatePlaysWithoutComplaint) {
  for (const Ref<IUnitObject>& unit :
       std::vector<Ref<IUnitObject>>{&Role(), &AddPlayer(20, {12, 0, 10}), &AddNpc(21, kFox, {0, 0, 0})}) {
    Animator& animator = *unit->AnimatorComponent->mAnimator;
    animator.logWarnings = true;
    unit->SkillComponent->SkillId = 20010101;  // as the server tells before an attack
    for (const auto& state : unit->AnimatorComponent->mBRAnimatorController->layers[0].states) {
      animator.Play(state.name, 0, 0.f);
      // Five frames of 0.2 s give each state a second to play and to pass into the next.
      // Complaints go to the log, which is searched once at the end.
      Frames(5, 0.2);
    }
  }
  EXPECT_FALSE(Logged("the animator of"));
}

}  // namespace

}  // namespace game
