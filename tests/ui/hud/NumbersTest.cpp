/*
 * Floating damage, healing and status numbers are requested over the role's head and checked for
 * their sprites, paths, stacking, reuse and limits. A number is found again as the last child of
 * the labels' shared number root, so its reference has to be taken before another one is shown.
 * Finished numbers stay under that root for reuse, which is why a test about reuse empties the
 * cache first. Frames are advanced by hand between showing a number and measuring it.
 */
#include "app/defines/GameDefine.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/core/math/Random.h"
#include "engine/render/Camera.h"
#include "engine/scene/Transform.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "skills/runtime/SkillComponent.h"
#include "ui/hud/LabelTest.h"
#include "ui/hud/numbers/HUDImageNumber.h"
#include "ui/hud/numbers/QueueAnims.h"

namespace game {

class NumbersTest : public LabelTest {
 protected:
  using Effect = GameDefine::SKILL_EFFECT_TYPE;
  static constexpr Effect kDamage = GameDefine::SkillStageEffectType_DecHP,
                          kHeal = GameDefine::SkillStageEffectType_AddHP;

  void SetUp() override {
    LabelTest::SetUp();
    PlayerPrefsManager::Instance->SetSelectLanguage("en");
    // The reload comes after the language is set, so the number images are read under "en".
    Labels().ReloadImageNum();
  }

  static HUDImageNumber& Newest() {
    Transform& root = *Labels().mHUDNumRoot;
    return *root.Child(root.ChildCount() - 1).GetSceneObject().Get<HUDImageNumber>();
  }
  // The result is the number just asked for only when it appears at once. If the labels drop or
  // delay it, an older number comes back, so the flood test ignores the result.
  static HUDImageNumber& Show(bool isRole, Effect type, int value = 25, GameDefine::BloodNpcType npc = {}) {
    Labels().ShowBloodNumber(isRole, Role().HeadPoint.Get(), value, type, npc);
    return Newest();
  }
  static std::string Sprites(HUDImageNumber& number) {
    std::string names;
    // A reused number keeps surplus images and hides them by a scale of zero, so only images with
    // a positive scale count as shown.
    for (Image* image : number.GetSceneObject().GetAll<Image>())
      if (image->GetTransform().LocalScale().x > 0) names += image->GetSprite()->Name() + " ";
    return names;
  }
  static int Flying() {
    // Finished numbers remain children of the root, so they have to be filtered out by whether
    // they still run.
    return int(std::ranges::count_if(Labels().mHUDNumRoot->GetSceneObject().GetAll<HUDImageNumber>(),
                                     &HUDImageNumber::Running));
  }
  // In pixels from the role's head.
  static Vector2 Offset(HUDImageNumber& number) {
    return number.GetRect()->LocalToScreen({0, 0}) -
           Vector2(Camera::Main()->WorldToScreen(Role().HeadPoint->Position()));
  }
};

TEST_F(NumbersTest, TheEffectAndTheSideChooseTheSprites) {
  // The default value 25 gives one sprite per digit. The role's own damage has a leading minus,
  // the other side's has none.
  EXPECT_EQ(Sprites(Show(true, kDamage)), "shanghai_- shanghai_2 shanghai_5 ");
  EXPECT_EQ(Sprites(Show(false, kDamage)), "pugong_2 pugong_5 ");
  EXPECT_EQ(Sprites(Show(false, kDamage, 7, GameDefine::BloodNpcType::PARTNER)), "zhandouli_7 ");
  EXPECT_EQ(Sprites(Show(false, GameDefine::SkillStageEffectType_VA, 7)), "baoji_7 ");
  EXPECT_EQ(Sprites(Show(true, GameDefine::SkillStageEffectType_AddHPVA, 7)), "combo_shuzi1_7 ");
  EXPECT_EQ(Sprites(Show(false, GameDefine::SkillStageEffectType_AddHPVA, 7)), "zhiliao_+ zhiliao_7 ");
  EXPECT_EQ(Sprites(Show(true, GameDefine::SkillStageEffectType_DecMP, 7)), "huilan_- huilan_7 ");
  // A dodge shows a single word sprite and none of the digits of the default 25.
  EXPECT_EQ(Sprites(Show(false, GameDefine::SkillStageEffectType_Dodge)), "e_19 ");
}

TEST_F(NumbersTest, AReusedNumberShowsOnlyItsNewCharacters) {
  Labels().CleanCache();
  HUDImageNumber& number = Show(false, kDamage, 12345);
  Frames(16);
  // The same object must come back, now with one digit instead of five: four images have to be
  // hidden and the faded alpha set back to 1.
  ASSERT_EQ(&Show(false, kDamage, 7), &number);
  EXPECT_EQ(Sprites(number), "pugong_7 ");
  EXPECT_EQ(number.CG()->Alpha(), 1);
}

TEST_F(NumbersTest, TheRolesDamageSlidesAndStacksUpwards) {
  Play(1);  // the camera comes to rest
  HUDImageNumber &older = Show(true, kDamage), &newer = Show(true, kDamage);
  Frames(16);
  EXPECT_NEAR(Offset(newer).x, -60, 8);
  EXPECT_NEAR(Offset(newer).y, -120, 3);
  // The older number sits above the newer one by exactly its own height, so the two touch without
  // overlapping.
  EXPECT_NEAR(Offset(older).y - Offset(newer).y, older.GetSize().y, 0.1f);
  Frames(16);
  EXPECT_EQ(newer.CG()->Alpha(), 0);
  // Invisible numbers still count as running; their motion ends only during the longer wait below.
  EXPECT_EQ(Flying(), 2);
  Play(4.5);
  EXPECT_EQ(Flying(), 0);
}

TEST_F(NumbersTest, TheHitsOfAFrameMakeAColumnAndLeaveTheRandomNumbersRandom) {
  auto drawAfterAHit = [&](uint64_t seed) {
    Random::Seed(seed);
    Show(false, kDamage);
    return Random::Range(0, 1 << 30);
  };
  // Equal draws after different seeds would mean that showing a hit reseeds the shared generator.
  EXPECT_NE(drawAfterAHit(1), drawAfterAHit(2));

  std::vector<HUDImageNumber*> column;
  for (int i = 0; i < 6; ++i) column.push_back(&Show(false, kDamage));
  Frame();
  // Sorting by height makes the check independent of which hit got which place. Measured from the
  // lowest, number i is 15 * i pixels higher at the same x, so the sixth is 75 pixels up.
  std::ranges::sort(column, {}, [](HUDImageNumber* number) { return Offset(*number).y; });
  for (int i = 0; i < 6; ++i)
    EXPECT_LT(glm::distance(Offset(*column[i]) - Offset(*column[0]), Vector2(0, 15 * i)), 0.1f);
}

TEST_F(NumbersTest, TheSameWordOverTheRoleWaitsHalfASecond) {
  auto show = [&](bool isRole) { Labels().ShowHUDEffect(isRole, Role().HeadPoint.Get(), "IMMUNE_EFFECT"); };
  for (bool isRole : {true, true, false, false}) show(isRole);
  // The role's second word is dropped while both words of the other side appear: 1 + 2 = 3.
  EXPECT_EQ(Flying(), 3);
  Frames(17);
  show(true);
  EXPECT_EQ(Flying(), 4);
  EXPECT_EQ(Sprites(Newest()), "m_IMMUNE_EFFECT ");
}

TEST_F(NumbersTest, StayFewInAFloodAlsoAfterARestart) {
  for (int run = 0; run < 2; ++run) {
    for (int i = 0; i < 100; ++i) {
      for (bool isRole : {true, false}) Show(isRole, kDamage);
      Show(true, kHeal);
    }
    // Of the 300 numbers requested, 25 run at once, since each of the three kinds has its own
    // limit.
    EXPECT_EQ(Flying(), 15 + 5 + 5);
    for (int i = 0; i < 50; ++i) Show(false, GameDefine::SkillStageEffectType_VA);
    Play(6);
    // At least 25 objects existed before the last 50 hits, so those hits added six at most. The
    // rest had to wait or reuse, and the queue must be empty by now.
    EXPECT_EQ(Labels().mHUDNumRoot->ChildCount(), 31);
    EXPECT_EQ(Labels().QueueAdder->Count(), 0);
    Labels().CleanCache();
    Labels().DestroyAllLabels();
    // The second run needs both queues, so clearing the labels must not stop them.
    EXPECT_TRUE(Labels().QueueAdder->Running() && Labels().QueueMove->Running());
  }
}

TEST_F(NumbersTest, AHitChangesTheBarAndShowsItsDamage) {
  constexpr int64_t kAttack = 20010101;
  NpcObject& fox = AddNpc(20, kFox, {10, 0, 12});
  Change(kRole, {{"LastObject", Id(20)}});
  Play(3);  // until the server's time has come
  Role().SkillComponent->ReleaseAttack(kAttack);
  ASSERT_TRUE(PlayUntil([&] { return Flying() > 0 && Fill(fox, "HpBg/Hp") < 1; }));
  EXPECT_EQ(Sprites(Newest()), "pugong_2 pugong_0 ");
  // The digits 2 and 0 and the missing fifth of the bar describe the same hit: 20 taken from 100
  // leaves 0.8.
  EXPECT_FLOAT_EQ(Fill(fox, "HpBg/Hp"), 0.8f);
}

}  // namespace game
