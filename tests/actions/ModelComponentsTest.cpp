// What works on a model without a unit.

#include "EngineTest.h"
#include "actions/aim/ArrowAIMIK.h"
#include "actions/aim/ArrowAimController.h"
#include "actions/aim/IKControl.h"
#include "actions/animator/ActionDefine.h"
#include "actions/animator/ClipTexts.h"
#include "actions/receivers/AnimatorRecieverComponent.h"
#include "actions/receivers/EmptyEventComponent.h"
#include "app/events/ClientEventManager.h"
#include "engine/core/math/Random.h"
#include "engine/scene/SceneObject.h"

namespace game {

namespace {

class ModelComponentsTest : public EngineTest {
 protected:
  // Builds a controller with one layer from XML text. States are State elements, and parameters
  // are attributes such as int="random", which go into the Parameters tag as they stand.
  Animator& Animate(const std::string& states, const std::string& parameters = "") {
    auto& animator = mModel.Add<Animator>();
    animator.SetController(
        AnimatorController::Parse(
            fmt::format(
                R"(<AnimatorController><Parameters {}/><Layer name="Base">{}</Layer></AnimatorController>)",
                parameters, states),
            "test")
            .Get());
    return animator;
  }

  SceneObject& mModel = SceneObject::Create("Model");
};

TEST(ActionDefineTest, NumberedListsKeepTheirOddOnesInPlace) {
  // Asserted first, because the indexes below would reach past the end of a shorter list.
  ASSERT_EQ(ActionDefine::Skills.size(), 157u);
  EXPECT_EQ(ActionDefine::Skills[55], "BackSkill_52");
  EXPECT_EQ(ActionDefine::Skills[146], "skill5_1");
  EXPECT_EQ(ActionDefine::warning_action.at(10), "Warning_1 Loop");
  EXPECT_EQ(ActionDefine::attack_down4, "down_normalAttack_Combo_4");
}

TEST(ClipTextsTest, DrawsTheFirstSoundWhoseRangeHoldsTheNumber) {
  // Entries are low, high and sound, parted by semicolons. The second text never gives 2, since
  // its first range already takes every number; in the third a number above 30 finds nothing and
  // is noted as 0; in the fourth the entries without three numbers are passed over.
  const std::pair<std::string, std::set<int>> kCases[] = {{"0,50,1;50,100,2", {1, 2}},
                                                          {"0,100,1;0,100,2", {1}},
                                                          {"0,30,1", {0, 1}},
                                                          {"0,100;x;0,100,7", {7}},
                                                          {"", {0}}};
  // A fixed seed makes the draws repeatable, so a case that must meet both results cannot fail by
  // chance.
  Random::Seed(1);
  for (const auto& [text, expected] : kCases) {
    ClipTexts::SoundChoices choices;
    std::set<int> heard;
    for (int i = 0; i < 100; ++i) heard.insert(ClipTexts::DrawSound(text, choices).value_or(0));
    EXPECT_EQ(heard, expected) << text;
  }
}

TEST_F(ModelComponentsTest, ARandomStateNeverRepeatsItsVariant) {
  mModel.Add<ClientEventManager>();
  Animator& animator = Animate(R"(<State name="Sit"><AnimatorRandomState/></State>)", R"(int="random")");
  std::set<int> seen;
  for (int i = 0, last = 0; i < 60; ++i) {
    animator.Play("Sit", 0, 0.f);
    Frame();
    EXPECT_NE(animator.GetInteger("random"), last);
    // The assignment happens after the comparison, so each round is held against the one before
    // it; the first is held against 0, which is no variant.
    seen.insert(last = animator.GetInteger("random"));
  }
  EXPECT_EQ(seen, std::set({1, 2, 3}));
}

TEST_F(ModelComponentsTest, AUnitsClipPlaysWithoutComplaintOnAModelThatTakesItsEvents) {
  mModel.Add<EmptyEventComponent>();
  int sprung = 0;
  mModel.Add<AnimatorRecieverComponent>().mStartCallBack = [&] { ++sprung; };
  Animate(
      R"(<State name="Idle"><IdleController/><HeadPointController/><Event time="0" call="OnLookAtChange" int="1"/>
             <Event time="0" call="OnIdleEvent"/><Event time="0" call="OnTrapStartEvent"/></State>)");
  Frames(2);
  // Two frames pass, but the event at time 0 may fire only once.
  EXPECT_EQ(sprung, 1);
  EXPECT_EQ(mLog, std::vector<std::string>());
}

TEST_F(ModelComponentsTest, OuterClothesFadeInOverTwentyFiveFramesOnThatModelAlone) {
  Own<Material> shared = Make<Material>("Cel/Waiyi");
  auto& skin = mModel.Add<SkinnedMeshRenderer>();
  skin.materials = {Make<Material>("Cel/Body"), shared};
  auto& receiver = mModel.Add<AnimatorRecieverComponent>();
  receiver.OnPartnerWYEffect();
  // The fade counts frames: 0.01 for each, so 0.24 after 24, and at 0.25 it stops.
  Frames(24);
  EXPECT_NEAR(skin.materials[1]->GetFloat("_Alpha"), 0.24f, 1e-4);
  Frame();
  EXPECT_EQ(skin.materials[1]->GetFloat("_Alpha"), 0.25f);
  EXPECT_FALSE(receiver.mWeiyi_Playing);
  // The renderer must fade a copy of its own; writing to the shared material would fade the
  // clothes of other models too.
  EXPECT_FALSE(shared->Has("_Alpha"));
}

TEST_F(ModelComponentsTest, TheLookEasesToItsTargetAndTheHandFollowsItsOwn) {
  Animator& animator = Animate(R"(<State name="Idle"/>)");
  auto& control = mModel.Add<IKControl>();
  control.headTargetObj = &SceneObject::Create("Face");
  Frame();
  // The look starts at a height of 100.347 and the face is at 0, so the first frame covers an
  // eighth of the way: 100.347 * 0.875 is about 87.8.
  EXPECT_NEAR(animator.lookAt.position.y, 100.347f * (1 - 4 / 32.f), 1e-3);
  EXPECT_EQ(animator.rightHand.positionWeight, 1);

  control.handTargetObj = &SceneObject::Create("Cup");
  control.handTargetObj->GetTransform().SetPosition({1, 2, 3});
  Frame();
  EXPECT_EQ(animator.rightHand.position, Vector3(1, 2, 3));
  control.SetEnabled(false);
  Frame();
  EXPECT_EQ(animator.rightHand.positionWeight, 0);
}

TEST_F(ModelComponentsTest, TheAimFollowsTheClipsPlacesAndFadesWithoutATarget) {
  Transform& point = SceneObject::Create("Point", &mModel.GetTransform()).GetTransform();
  mModel.Add<AimController>().target = &point;
  mModel.Add<ArrowAIMIK>().AIMIKAnimPosAtkRightward = {3, 1, 0};
  EXPECT_EQ(point.LocalPosition(), Vector3(0, 1.352f, 1.275f));

  auto& leader = mModel.Add<IKScript::ArrowAimController>();
  leader.ik = &mModel.Add<AimSolver>();
  leader.target = &point;
  Frames(2);
  // The text picks the place set in AIMIKAnimPosAtkRightward, so the point leaves for (3, 1, 0),
  // about 3.3 from where it was. The aim must still trail it by more than 1 after a frame and
  // catch up within 64 more.
  mModel.Send("AIMIKEvent", "PosAtkRightward");
  Frame();
  EXPECT_GT(glm::distance(leader.ik->aimPoint, point.Position()), 1);
  Frames(64);
  EXPECT_LT(glm::distance(leader.ik->aimPoint, point.Position()), 0.01f);

  leader.target = nullptr;
  Frames(64);
  EXPECT_EQ(leader.ik->weight, 0);
}

}  // namespace

}  // namespace game
