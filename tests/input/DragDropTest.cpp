/*
 * Drags icons with a simulated pointer and checks what the server is told and where the icons end
 * up. AddIcon builds a chain of objects under the fight panel, a test adds the drag component it
 * is about, and Carry moves the icon. The object names matter, because item, skill and slot
 * numbers in the expected messages are those names. Told is expected to give just the messages
 * since it was last asked.
 */
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "input/FightPanelTest.h"
#include "input/drag_drop/Drag2.h"
#include "input/drag_drop/Drop.h"
#include "input/drag_drop/MyDrage.h"
#include "input/drag_drop/MyDrageOrder.h"
#include "input/drag_drop/MyDrageSkill.h"
#include "ui/widgets/images/UGUIImageLoader.h"

namespace game {

// The icons lie in a row over the fight panel, whose pad is their background.
class DragDropTest : public FightPanelTest {
 protected:
  // A place where no test puts an icon, for drops that hit no slot.
  static constexpr Vector2 kBackground{667, 300};

  // The objects of a path, each below the one before; the last is a picture.
  static SceneObject& AddIcon(std::initializer_list<const char*> path, float x) {
    Transform* at = &Panel().GetTransform();
    for (const char* name : path) at = &SceneObject::Create(name, at).GetOrAdd<RectTransform>();
    SceneObject& icon = at->GetSceneObject();
    // Moves the icon's parent and leaves the icon at rest within it. A path therefore needs two
    // names at least; with one, the panel itself would move.
    at->Parent()->SetLocalPosition({x, 40, 0});
    icon.Add<Image>();
    icon.Add<UGUIImageLoader>().SetImagePath("Textures/Skill/Whirlwind");
    return icon;
  }
  static SceneObject& AddOrder(const char* item, const char* slot, float x) {
    SceneObject& icon = AddIcon({"Slot", item}, x);
    SceneObject::Create(slot, &icon.GetTransform());
    icon.Add<MyDrageOrder>().bg = &icon.GetTransform();
    return icon;
  }
  void Carry(const SceneObject& icon, const Vector2& to) {
    // Gives the new objects two frames before their place is read and the drag begins.
    Frames(2);
    Drag(PlaceOf(icon), to);
  }
};

TEST_F(DragDropTest, OrderSlotsExchangeAreEmptiedAndAreFilled) {
  SceneObject &first = AddOrder("1001", "2", -150), &second = AddOrder("1005", "4", 0);
  Carry(first, PlaceOf(second));
  // Item 1001 from slot 2 lands on item 1005 in slot 4, so each is told with the other's slot.
  EXPECT_EQ(Told(883), "[[6,1001,4],[6,1005,2]]");
  Carry(second, kBackground);
  // Item 0 empties a slot. It is slot 4 still, the one named under this icon, although the
  // exchange was told just before.
  EXPECT_EQ(Told(883), "[[6,0,4]]");

  SceneObject &source = AddIcon({"List", "1009"}, 150), &slot = AddIcon({"Row", "3"}, -270);
  source.Add<Drag2>().canv = Panel().SelfCanvas();
  slot.Add<Drop>();
  Carry(source, PlaceOf(slot));
  EXPECT_EQ(Told(883), "[[6,1009,3]]");
  // The drag must leave no object named "icon" behind on the panel.
  EXPECT_FALSE(Panel().GetChildObject("icon"));
}

TEST_F(DragDropTest, TwoIconsChangePlaces) {
  SceneObject& first = AddIcon({"Icon", "First"}, -150);
  const Vector2 from = PlaceOf(first), to = PlaceOf(AddIcon({"Icon", "Second"}, 0));
  // Taken before the drag, because afterwards the icon's parent is the other slot.
  Transform& home = *first.GetTransform().Parent();
  first.Add<MyDrage>().bg = &first.GetTransform();
  Carry(first, to);
  Play(0.5);
  EXPECT_EQ(PlaceOf(first), to);
  EXPECT_EQ(first.GetTransform().Parent()->ChildCount(), 1);
  ASSERT_EQ(home.ChildCount(), 1);
  EXPECT_EQ(PlaceOf(home.FindChild("Second")->GetSceneObject()), from);
}

TEST_F(DragDropTest, ASkillIsEquippedOnlyInASlotThatTheLevelHasOpened) {
  SceneObject &skill = AddIcon({"3010", "Holder", "Skill"}, -150),
              &slot = AddIcon({"EquipSkill", "4", "Mask"}, 100);
  skill.Add<MyDrageSkill>().bg = skill.GetTransform().Parent();
  const Vector2 home = PlaceOf(skill);
  Frames(2);
  Press(home);
  Slide(PlaceOf(slot));
  // The pointer is over an open slot when the touch is cancelled, so an empty answer shows that
  // only a release equips.
  Pointer::Cancel(0);
  Frame();
  EXPECT_EQ(Told(514), "[]");
  Carry(skill, PlaceOf(slot));
  EXPECT_EQ(Told(514), "[[2,3010,4]]");
  EXPECT_EQ(PlaceOf(skill), home);
  // At level 6 slot 4 is not open, so the same drag that was told a moment ago must now tell
  // nothing.
  Change(kRole, {{"Level", 6}});
  Carry(skill, PlaceOf(slot));
  EXPECT_EQ(Told(514), "[]");
}

}  // namespace game
