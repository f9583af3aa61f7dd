/*
 * Plays the bag panel by taps, drags and keys, and compares what its cells, windows and models
 * show with what the server was ordered to do. Orders change the server's state, and the open
 * panel has to follow by itself. Time passes through Play, PlayUntil, Await and Frames, so a check
 * that depends on loading comes after one of them. Except for the last test, which makes and
 * destroys the view directly, the tests reach the panel through Open; they read the grid through
 * Shown and the models' weapons through Held. A test that alters the item table or patches Lua
 * puts things back at its end.
 */
#include "Lua.h"
#include "actions/gear/WeaponComponent.h"
#include "engine/render/Atmosphere.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/materials/Material.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/events/EventSystem.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/character/dressing/WeaponAwatar.h"
#include "features/character/stage/ModelLoader.h"
#include "features/character/stage/UI3DScene.h"
#include "features/items/ItemData.h"
#include "features/items/bag/RolePackagePanel.h"
#include "render/lights/CelShadingLight.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/lists/slots/CustomGridItem.h"
#include "ui/panels/GUIManager.h"
#include "units/UnitTest.h"
#include "units/base/GameObjectLayerManager.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class BagTest : public UnitTest {
 protected:
  static inline const std::string kPanel = "RolePackagePanel",
                                  kBag = kPanel + "/content/RC/Frame/Tween/Package/";
  static inline const std::string kGrid = kBag + "ScrollView/Viewport/Content";

  void Open() {
    TapWhenFree("MainPanel/content/RT/Menu/Bag_Title");
    // The grid is awaited first, and the half second after it lets the panel settle before a test
    // reads or taps it.
    ASSERT_TRUE(Await(kGrid));
    Play(0.5);
  }
  void Give(int64_t item, int amount = 1) { Order({{"do", "give"}, {"item", item}, {"amount", amount}}); }
  void Take(int64_t item, int amount = 1) { Order({{"do", "take"}, {"item", item}, {"amount", amount}}); }

  static std::vector<CustomGridItem*> Cells() { return Widget(kGrid)->GetAll<CustomGridItem>(); }
  // "ITEMxCOUNT" of the cells that show something.
  static std::vector<std::string> Shown() {
    std::vector<std::string> shown;
    // An empty cell stays in the grid with its Grid child scaled to 0, so the scale tells whether
    // it shows something. A cell's object is named after its item, which is also how the tests
    // find cells by path.
    for (CustomGridItem* cell : Cells())
      if (cell->GetTransform().FindChild("Grid")->LocalScale().x > 0)
        shown.push_back(cell->GetSceneObject().Name() + "x" + cell->GetChild<Text>("Grid/Count")->Content());
    return shown;
  }
  static UI3DScene& Stage() { return *Widget(kPanel + "/content/CC")->Get<UI3DScene>(); }
  // The names of what the model below this node holds in its right hand.
  static std::vector<std::string> Held(SceneObject& node) {
    std::vector<std::string> names;
    // A held weapon is a direct child of a node named Grip. The parent is checked first, as a
    // topmost node has none.
    for (Transform* part : node.GetAll<Transform>())
      if (part->Parent() && part->Parent()->GetSceneObject().Name() == "Grip")
        names.push_back(part->GetSceneObject().Name());
    return names;
  }
};

TEST_F(BagTest, CellsAndTabsFollowTheServerOpenOrHidden) {
  Open();
  // This is what the role begins with, and later expectations are sums from it: 1 + 2 of 500002
  // make 3, and 5 - 5 of 500001 empty its cell.
  EXPECT_THAT(Shown(), ElementsAre("500002x1", "500001x5"));
  Give(600002);
  Give(500002, 2);
  Take(500001, 5);
  EXPECT_THAT(Shown(), ElementsAre("500002x3", "600002x1"));
  TapWhenFree(kBag + "Tab1");
  EXPECT_THAT(Shown(), ElementsAre("600002x1"));
  // Writes an item of another tab straight into the slot of 600002, without taking that one out
  // first. Tab 1 must drop it all the same.
  Order({{"do", "item"},
         {"view", 2},
         {"place", 3},
         {"properties", {{"ConfigID", 500003}, {"Amount", 1}, {"TabType", 3}}}});
  EXPECT_THAT(Shown(), IsEmpty()) << "its slot has another item now";

  TapWhenFree(kBag + "Tab5");
  // The bag changes twice while the view is hidden. After ShowView the cells must show the outcome
  // and not what they held before.
  GUIManager::Instance->HideView(kPanel);
  Take(500003);
  Give(500001, 7);
  GUIManager::Instance->ShowView(kPanel);
  Play(0.5);
  EXPECT_THAT(Shown(), ElementsAre("500002x3", "500001x7"));
  EXPECT_EQ(TextAt(kBag + "Used"), "2 of 60 slots used");

  // Each drag covers 350, and four of them reach the end of the list. The 30 cells are reused for
  // the slots scrolled to, so RealIndex, not the position in the grid, tells which slot a cell
  // stands for. Slots 0 to 59 are open, those from 60 on are locked.
  for (int i = 0; i < 4; ++i)
    Drag(PlaceOf(*Widget(kBag + "ScrollView")) - Vector2(0, 150),
         PlaceOf(*Widget(kBag + "ScrollView")) + Vector2(0, 200));
  Play(1);
  EXPECT_EQ(Cells().size(), 30u);
  for (CustomGridItem* cell : Cells())
    EXPECT_EQ(cell->GetChild<Image>("lock")->Enabled(), cell->RealIndex() >= 60);
  // Had the drags fallen short of slot 79, the lock check above could have passed on open slots
  // alone.
  EXPECT_TRUE(std::ranges::any_of(Cells(), [](CustomGridItem* cell) { return cell->RealIndex() == 79; }));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(BagTest, AnItemWithoutAPictureDoesntShowThatOfAnother) {
  // This refers to the item table itself, so a changed Photo reaches the panels that read it. The
  // old one has to be put back before the test ends.
  ItemDataItem& item = *ItemData::GetItem(500001);
  const auto photo = std::exchange(item.Photo, "");
  Open();
  TapWhenFree(kBag + "Tab2");
  EXPECT_THAT(Shown(), ElementsAre("500001x5"));
  // An alpha of 0 hides the image, whatever picture the cell had before.
  for (CustomGridItem* cell : Cells())
    if (cell->GetSceneObject().Name() == "500001") EXPECT_EQ(cell->GetChild<Image>("Grid")->GetColor().a, 0);

  // Now a picture is named but doesn't exist. The icon in the item's window has to be hidden too,
  // after time enough for the load to fail.
  item.Photo = "no_such_picture";
  TapWhenFree(kGrid + "/500001");
  const std::string icon = "ItemInfoPanel/Window/Item/Icon";
  ASSERT_TRUE(Await(icon));
  Play(0.5);
  EXPECT_EQ(Widget(icon)->Get<Image>()->GetColor().a, 0);
  item.Photo = photo;
  Give(500001);  // draws the window anew
  EXPECT_EQ(Widget(icon)->Get<Image>()->GetColor().a, 1);
}

TEST_F(BagTest, APopUpCoversTheBagAndEscapeLeadsBackStepByStep) {
  // Tells whether a tap at the widget's place would reach the widget or something below it. The
  // widget must exist, as it is dereferenced, hence the check of Widget(attack) before the first
  // use.
  auto takesTaps = [](const std::string& path) {
    SceneObject* topmost = EventSystem::HitTopmost(PlaceOf(*Widget(path)));
    return topmost && topmost->GetTransform().IsChildOf(Widget(path)->GetTransform());
  };
  const std::string attack = "JoyStickPanel/RB/RB/Attack";
  Open();
  EXPECT_FALSE(Widget(attack) && takesTaps(attack));
  TapWhenFree(kGrid + "/500001");
  ASSERT_TRUE(Await("ItemInfoPanel/Window/Button1"));
  EXPECT_FALSE(takesTaps(kBag + "Close"));

  // One Escape closes one panel: first the item's window, then the bag, after which the attack
  // button takes taps again.
  PressKey(KeyCode::Escape);
  Play(0.5);
  EXPECT_FALSE(Widget("ItemInfoPanel"));
  EXPECT_TRUE(takesTaps(kBag + "Close"));
  PressKey(KeyCode::Escape);
  Play(0.5);
  EXPECT_FALSE(Widget(kPanel));
  ASSERT_TRUE(Widget(attack));
  EXPECT_TRUE(takesTaps(attack));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(BagTest, APotionIsDrunkFromItsWindow) {
  Open();
  TapWhenFree(kGrid + "/500001");
  TapWhenFree("ItemInfoPanel/Window/Button1");
  // The potion's cell is the last one shown, and one drink takes it from 5 to 4.
  EXPECT_TRUE(PlayUntil([] { return Shown().back() == "500001x4"; }));
  EXPECT_EQ(Role().DataObject()->QueryPropInt64("Hp"), 1000);
  EXPECT_TRUE(Await(kGrid + "/500001/Grid/CD"));
  // This second try falls into the cooldown that CD shows, so it yields a tip.
  TapWhenFree(kGrid + "/500001");
  TapWhenFree("ItemInfoPanel/Window/Button1");
  Play(0.5);
  EXPECT_EQ(TextAt("TipsPanel/Tip1/Text"), "Wait until the last one has worked.");
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(BagTest, AnItemsWindowFollowsTheBagUntilTheItemIsGone) {
  Open();
  TapWhenFree(kGrid + "/500001");
  ASSERT_TRUE(Await("ItemInfoPanel/Window"));
  // 5 and 2 more make 7. Taking 7 then leaves none, which must close the window.
  Give(500001, 2);
  EXPECT_EQ(TextAt("ItemInfoPanel/Window/Facts"), "From level 1. In your bag: 7");
  Take(500001, 7);
  EXPECT_FALSE(Widget("ItemInfoPanel"));
}

TEST_F(BagTest, WhatATakenOffWeaponCostsInPowerIsToldAfterAReconnectToo) {
  // The connection is dropped before the bag opens, and five seconds leave time to connect again.
  // The loss must still be told then: 1322 after -178 means 1500 before.
  mServer.Do({{"do", "drop"}});
  Play(5);
  Open();
  TapWhenFree(kPanel + "/content/LC/Frame/Weapon");
  TapWhenFree("ItemInfoPanel/Window/Button1");
  EXPECT_TRUE(Await("FightingPanel/Change/Text"));
  EXPECT_EQ(TextAt("FightingPanel/Change/Text"), "Power 1322 (-178)");
}

TEST_F(BagTest, ABagWithoutSlotsShowsNoCell) {
  // Replaces the Lua function until Patch.Remove, without which the bag would stay at 0 slots.
  Lua("Patch.Set(RolePackageData, 'GetPackageMaxCount', function() return 0 end)");
  Open();
  EXPECT_THAT(Cells(), IsEmpty());
  Lua("Patch.Remove(RolePackageData, 'GetPackageMaxCount')");
}

TEST_F(BagTest, AKillsLootLandsInTheBagAndIsWornByTaps) {
  AddNpc(9, kFoxKing, {11, 0, 11});
  // The role is named as the one who strikes, and the loot goes to its bag: 3 of 500002 join the
  // one it has.
  Order({{"do", "hurt"}, {"id", Id(9)}, {"by", Id(kRole)}, {"skill", 20010101}, {"damage", 100}});
  Play(12);
  Open();
  ASSERT_THAT(Shown(), ElementsAre("600003x1", "500002x4", "500001x5"));
  PlayUntil([&] { return !Held(*Stage().CloneObject).empty(); });  // it loads by itself
  EXPECT_THAT(Held(*Stage().CloneObject), ElementsAre("Prefab/Character/Weapon/short_blade"));

  TapWhenFree(kGrid + "/600003");
  ASSERT_TRUE(Await("ItemInfoPanel/Window/Button1"));
  EXPECT_EQ(TextAt("ItemInfoPanel/Window/Name"), "Ember Blade");
  TapWhenFree("ItemInfoPanel/Window/Button1");
  Play(1);
  // The weapon worn until now comes back into the bag as 600001.
  EXPECT_THAT(Shown(), ElementsAre("500002x4", "500001x5", "600001x1"));
  EXPECT_THAT(Held(*Stage().CloneObject), ElementsAre("Prefab/Character/Weapon/ember_blade"));

  Vector2 role = PlaceOf(*Widget(kPanel + "/content/LC/Frame/Turn"));
  Drag(role, role + Vector2(100, 0));
  // Turning either way is right, hence the absolute value.
  EXPECT_GT(std::abs(Stage().Models().at(0)->GetTransform().Forward().x), 0.3f);
  TapWhenFree(kBag + "Close");
  Play(1);
  EXPECT_THAT(Held(*Role().ModelObject), ElementsAre("Prefab/Character/Weapon/ember_blade"));
  WeaponAwatar& hand = *Role().mWeaponAwatar;
  // The second round sees the model that PutOnSingleWeapon brings at the end of the first. A
  // reused model must have its enchanted paint again, so the low blue of the edge is checked both
  // times.
  for (const char* time : {"worn for the first time", "out of the pool"}) {
    ASSERT_TRUE(hand.mWeaponModel) << time;
    Transform* edge = hand.mWeaponModel->GetTransform().FindChild("10020002_WQa_1");
    Material* paint = edge->GetSceneObject().Get<Renderer>()->SharedMaterial();
    ASSERT_TRUE(paint) << time;
    EXPECT_LT(paint->MainColor().b, 0.2f) << "enchanted, " << time;
    hand.PutOnSingleWeapon(hand.CurrentWeapon);
    Play(1);
  }
  Change(kRole, {{"EnchantLevel", 21}});
  Play(1);
  EXPECT_TRUE(Role().WeaponComponent->GetWeaponFMEffect()) << "high enchantments burn";
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(BagTest, ItemsAreOpenedSoldAndTakenOffByTheirButtons) {
  Give(500003);
  Open();
  for (const std::string& item :
       {kGrid + "/500003", kGrid + "/500002", kPanel + "/content/LC/Frame/Weapon"}) {
    TapWhenFree(item);
    TapWhenFree("ItemInfoPanel/Window/Button1");
    // Of the three items, 500003 alone asks for a choice.
    if (item.ends_with("500003")) TapWhenFree("SelectItemPanel/Window/Choice1/Do");
    Play(0.5);
  }
  // The choice adds 5 to the 5 of 500001, 500002 is sold, and 600001 is the weapon taken off.
  EXPECT_THAT(Shown(), ElementsAre("500001x10", "600001x1"));
  EXPECT_THAT(Held(*Stage().CloneObject), IsEmpty());

  Change(kRole, {{"CurrTransPartner", 20010003}, {"CurrCaptainPartner", 20010003}, {"WeaponID", 1}});
  Play(0.5);
  EXPECT_TRUE(Stage().Models().at(0)->GetTransform().FindChild("20010003(Model)/20010003Talk(Clone)"));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(BagTest, TheBagGrowsAndItemsBecomeOthers) {
  Give(500008);
  for (int i = 0; i < 4; ++i) Give(500008);
  Open();
  auto press = [&](const std::string& path) {
    TapWhenFree(path);
    Play(0.5);
  };
  // GetChildObject takes a path inside the panel, so kGrid is cut after its first slash. Both
  // calls must return the same value; for functions, Lua's == holds only if they are one and the
  // same object.
  Lua("cell = GUIManager.Instance:GetView('RolePackagePanel'):GetChildObject('" +
      kGrid.substr(kGrid.find('/') + 1) + "/500008'):Get(PackageItemRender)\n" +
      "assert(cell:OnClickItemBtn(nil) == cell:OnClickItemBtn(nil))");
  press(kGrid + "/500008");
  press("ItemInfoPanel/Window/Button1");
  EXPECT_THAT(Shown(), ElementsAre("500002x1", "500001x5", "500005x1")) << "five splinters make a soul";
  press(kBag + "More");
  press("MessageBoxPanel/Window/Ok");
  EXPECT_EQ(TextAt(kBag + "Used"), "3 of 70 slots used") << "paid with money";
  press(kBag + "More");
  EXPECT_EQ(TextAt("TipsPanel/Tip1/Text"), "It takes a role of level 20.");
  press(kGrid + "/500002");
  press("ItemInfoPanel/Window/Link2");
  EXPECT_TRUE(Widget("PartnerGrowPanel")) << "what it is for";
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(BagTest, OfChangesDuringALoadOnlyTheLastShows) {
  Open();
  ModelLoader& slot = *Stage().Models().at(0);
  // Two loads and two weapon changes follow each other with no frame between, so each request is
  // overtaken by the next while loading goes on.
  slot.LoadModel("10010002", ModelLoader::kRole, false, 0, "", "", 2, 2, -1, 0);
  slot.LoadModel("10020001", ModelLoader::kRole, false, 22, "13", "1", 1, 1, -1, 0);
  slot.PutOnSingleWeapon(2);
  slot.PutOnSingleWeapon(11);
  // If the load were over by now, the checks below would say nothing about changes during it.
  ASSERT_FALSE(slot.ModelLoadComplete);
  Play(1);
  // A second child would be a remnant of the first model.
  ASSERT_EQ(slot.GetTransform().ChildCount(), 1);
  Transform* model = slot.GetTransform().FindChild("10020001(Model)/10020001Talk(Clone)");
  ASSERT_TRUE(model);
  EXPECT_THAT(Held(model->GetSceneObject()), ElementsAre("Prefab/Character/Weapon/ember_blade"));
  EXPECT_FALSE(model->FindChild("Hem")->GetSceneObject().IsSelfActive());
  EXPECT_EQ(model->FindChild("Bip001 Head/Hair")->ChildCount(), 1);
}

TEST_F(BagTest, AHundredOpeningsGiveEverythingBack) {
  auto objects = [] {
    int count = 0;
    // The predicate is false for each object, so the search never stops early and merely counts.
    Scenes::FindIf([&](const SceneObject&) { return ++count < 0; });
    return count;
  };
  auto visit = [&](int frames) {
    GUIManager::Instance->CreateView(kPanel, true);
    Frames(frames);
    GUIManager::Instance->DestroyView(kPanel);
    // These frames let the destruction take effect before anything is counted.
    Frames(2);
  };
  size_t cameras = Camera::All().size();
  Color ambient = Atmosphere::Current().ambient;
  Ref<CelShadingLight> light = CelShadingLight::activeLight;
  GUIManager::Instance->CreateView("TipsPanel", true);  // else the server's first tip makes it meanwhile
  // What the first visit loads and keeps belongs to the baseline, so the count is taken after it.
  visit(30);
  int before = objects();
  // The view lives for 1, 2, 3 or 4 frames in turn, so it is also destroyed soon after its
  // creation, at different points.
  for (int i = 0; i < 100; ++i) visit(1 + i % 4);
  EXPECT_LE(objects(), before);
  EXPECT_EQ(Camera::All().size(), cameras);
  EXPECT_EQ(Atmosphere::Current().ambient, ambient);
  EXPECT_EQ(CelShadingLight::activeLight.Get(), light.Get());
  // Two empty references would be equal too, so the light must also still exist.
  EXPECT_TRUE(light);
  EXPECT_THAT(GameObjectLayerManager::sInLayers, IsEmpty());
  EXPECT_THAT(Errors(), IsEmpty());
}

}  // namespace
}  // namespace game
