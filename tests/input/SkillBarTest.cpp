/*
 * Opens the skill bar from the main menu and drags skills and potions between its parts, then
 * checks what the fight panel or the role's record holds. Carry() does one whole drag and gives
 * the result time to arrive. Dropping something on Hint, which is no button, takes it off its
 * place.
 */
#include "input/FightPanelTest.h"

#include "session/mirror/GameSceneObj.h"
namespace game {

// The panel of the menu where the player arranges the fight buttons.
class SkillBarTest : public FightPanelTest {
 protected:
  void SetUp() override {
    // The base must have set up the fight panel first. If the assertion below fails, the test's
    // body isn't run.
    FightPanelTest::SetUp();
    TapWhenFree("MainPanel/content/RT/Menu/SkillBar_Title");
    ASSERT_TRUE(Await("SkillBarPanel/Window"));
  }
  void Carry(const std::string& from, const std::string& to) {
    Drag(PlaceOf(Part(from)), PlaceOf(Part(to)));
    Play(0.25);
  }

  static SceneObject& Part(const std::string& path) { return *Ref(Widget("SkillBarPanel/Window/" + path)); }
};

TEST_F(SkillBarTest, SkillsChangePlacesAndLeaveTheirButtons) {
  Carry("Learnt2/20010122/Holder/Skill", "EquipSkill/1");
  // Buttons count from 1 in the paths but from 0 in GetSkillIdByIndex(). The skill dropped on
  // button 1 changes places with the one there, which moves to index 1.
  EXPECT_EQ(Panel().GetSkillIdByIndex(0), kFireFan);
  EXPECT_EQ(Panel().GetSkillIdByIndex(1), kWhirlwind);
  Carry("EquipSkill/3/Mask/Skill", "Hint");
  EXPECT_EQ(Panel().GetSkillIdByIndex(2), 0);
  Carry("Learnt3/20010123/Holder/Skill", "EquipSkill/4/Lock");
  EXPECT_EQ(Panel().GetSkillIdByIndex(3), 20010123) << "the skill has opened the button";

  TapWhenFree("SkillBarPanel/Window/Close");
  AwaitButtons();
  Tap(At("RB/RB/Skill1"));
  EXPECT_EQ(Sent(kUseSkill).at(0)[0], kFireFan);
}

TEST_F(SkillBarTest, AnotherGenreHasItsOwnSkills) {
  constexpr int64_t kEmberGust = 20019001;
  TapWhenFree("SkillBarPanel/Window/Genre");
  EXPECT_TRUE(PlayUntil([&] { return Panel().GetSkillIdByIndex(0) == kEmberGust; }));
  EXPECT_EQ(TextAt("SkillBarPanel/Window/Learnt1/Name"), "Ember Gust");

  // While another finger carries two of them away.
  Press(PlaceOf(Part("Learnt1/20019001/Holder/Skill")));
  Slide(PlaceOf(Part("Hint")));
  Press(PlaceOf(Part("EquipSkill/2/Mask/Skill")), 1);
  Slide(PlaceOf(Part("Hint")), 8, 1);
  // Fingers 0 and 1 are still down in the middle of their drags when finger 2 changes the genre,
  // so the parts they hold belong to the genre being left.
  Press(PlaceOf(Part("Genre")), 2);
  Release(2);
  EXPECT_TRUE(PlayUntil([&] { return Panel().GetSkillIdByIndex(0) != kEmberGust; }));
}

TEST_F(SkillBarTest, ASkillGrowsForMoneyOnceTheRoleIsReady) {
  Tap(PlaceOf(Part("Learnt1")));
  TapWhenFree("SkillInfoPanel/Window/Raise");
  EXPECT_TRUE(PlayUntil([] { return TextAt("SkillInfoPanel/Window/Level").starts_with("Level 2 of 3"); }));
  EXPECT_EQ(TextAt("SkillInfoPanel/Window/Next"), "It can grow once you are at level 15.");
  EXPECT_FALSE(Widget("SkillInfoPanel/Window/Raise"));
}

TEST_F(SkillBarTest, APotionFitsOnlyItsButton) {
  auto chosen = [](int kind) {
    // Kinds count from 1 and the record's rows from 0, so kind 2 is read from row 1.
    return Role().DataObject()->QueryRecordInt64("potion_button_rec", kind - 1, 0);
  };
  Carry("Potion1/500001", "Order2");
  EXPECT_EQ(chosen(2), 0);
  Carry("Potion1/500001", "Order1");
  EXPECT_EQ(chosen(1), 500001);
  Carry("Order1/Holder/500001", "Order2");
  // A drop on the wrong button changes neither of them, unlike the drop on Hint below, which
  // clears the row.
  EXPECT_EQ(chosen(1), 500001) << "it stays where it fits";
  Carry("Order1/Holder/500001", "Hint");
  EXPECT_EQ(chosen(1), 0);
  Carry("Potion3/500011", "Order2");
  EXPECT_EQ(chosen(2), 500011);
  EXPECT_TRUE(Widget("SkillBarPanel/Window/Order2/Holder/500011"));
}

}  // namespace game
