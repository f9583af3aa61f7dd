/*
 * Improves the role's gear through its panels: forging, rolled properties, gems, an artifact,
 * trades and the power page. The fixture turns luck good and opens the bag, so tries succeed until
 * a test calls Luck(false). Tests put materials into the bag by orders, press buttons, and read
 * the outcome from texts, tips and the role's properties. Amounts build up over a test, so an
 * expected number depends on the steps before it. The role owns one Fox Tail (500002) from the
 * start, which the sums include.
 */
#include "Lua.h"
#include "actions/gear/WeaponComponent.h"
#include "engine/render/Renderer.h"
#include "engine/render/materials/Material.h"
#include "features/character/dressing/WeaponAwatar.h"
#include "features/store/CapitalDataProvider.h"
#include "session/containers/ViewPortManager.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RolePropQueryMgr.h"
#include "units/UnitTest.h"

namespace game {
namespace {

using testing::HasSubstr;
using testing::IsEmpty;

// The panels in which the role's gear grows, by taps. All prices and chances are those of the tables.
class GrowthTest : public UnitTest {
 protected:
  static inline const std::string kRoleSide = "RolePackagePanel/content/LC/Frame/",
                                  kBag =
                                      "RolePackagePanel/content/RC/Frame/Tween/Package/ScrollView/"
                                      "Viewport/Content/";

  void SetUp() override {
    UnitTest::SetUp();
    // Without this, chances such as the forge's 70 % would decide how a test ends.
    Luck(true);
    TapWhenFree("MainPanel/content/RT/Menu/Bag_Title");
  }
  void Give(int64_t item, int amount) { Order({{"do", "give"}, {"item", item}, {"amount", amount}}); }
  void Luck(bool good) { Order({{"do", "luck"}, {"good", good}}); }
  void Press(const std::string& path) {
    TapWhenFree(path);
    // The half second gives the server's answer and the panels time, so that a test can read the
    // result right after a press.
    Play(0.5);
  }
  // The button on the worn weapon's window, from the right.
  void OpenFromWeapon(int button) {
    // Button 1 takes the weapon off, 2 opens the forge and 3 the panel for gems.
    Press(kRoleSide + "Weapon");
    Press("ItemInfoPanel/Window/Button" + std::to_string(button));
  }
  static std::string Tip() { return TextAt("TipsPanel/Tip1/Text"); }
  static int64_t Attack() { return Role().DataObject()->QueryPropInt("Atk"); }
};

TEST_F(GrowthTest, TheForgeTakesItsPriceAlsoForAFailure) {
  const std::string strength = "ForgePanel/Window/Way1/", stars = "ForgePanel/Window/Way2/",
                    enchantment = "ForgePanel/Window/Way3/";
  Give(500002, 11);
  OpenFromWeapon(2);
  // 11 given and 1 owned make 12. The +32 is the total at four stars, not the gain: the fourth
  // star adds 8 below, so three already give 24.
  EXPECT_EQ(TextAt(stars + "Note"), "Fox Tail 12/4, 400 Copper\n70 %, then Attack +32");
  Press(stars + "Do");
  EXPECT_EQ(Tip(), "Strengthen the piece to 2 first.");
  EXPECT_EQ(TextAt(stars + "Note"), "Fox Tail 12/4, 400 Copper\n70 %, then Attack +32") << "nothing is taken";

  const int64_t attack = Attack();
  Press(strength + "Do");
  Press(strength + "Do");
  EXPECT_EQ(TextAt(strength + "Name"), "Strength: 2");
  EXPECT_EQ(Attack(), attack + 8);
  Luck(false);
  Press(stars + "Do");
  EXPECT_EQ(TextAt(stars + "Name"), "Stars: 3");
  // 12 less 2 for two strengthenings and 4 for the failed star leave 6. The chance has risen from
  // 70 to 80 %.
  EXPECT_EQ(TextAt(stars + "Note"), "Fox Tail 6/4, 400 Copper\n80 %, then Attack +32") << "a failure helps";
  Luck(true);
  Press(stars + "Do");
  EXPECT_EQ(Role().DataObject()->QueryPropInt("WeaponStar"), 4);
  // 8 come from the strength and 8 from the star.
  EXPECT_EQ(Attack(), attack + 16);
  Press(strength + "Do");
  EXPECT_EQ(TextAt(strength + "Name"), "Strength: 3");
  // The fourth star took strength 2, the fifth takes 4, so strength 3 isn't enough.
  Press(stars + "Do");
  EXPECT_EQ(Tip(), "Strengthen the piece to 4 first.");

  // The materials last for two enchantments. The third press is refused and leaves the level at 2.
  Give(500002, 2);
  Press(enchantment + "Do");
  Press(enchantment + "Do");
  Press(enchantment + "Do");
  EXPECT_EQ(TextAt(enchantment + "Name"), "Enchantment: 2");
  EXPECT_EQ(Tip(), "You have too few of the materials.");
  // The enchantment must also reach the model in the role's hand, whose edge then has a paint with
  // little blue.
  Transform* edge = Role().mWeaponAwatar->mWeaponModel->GetTransform().FindChild("10020002_WQa_1");
  EXPECT_LT(edge->GetSceneObject().Get<Renderer>()->SharedMaterial()->MainColor().b, 0.2f) << "enchanted";
  Press("ForgePanel/Window/Close");
  Press(kRoleSide + "Weapon");
  EXPECT_THAT(TextAt("ItemInfoPanel/Window/Text"), HasSubstr("Strength: 3, Stars: 4, Enchantment: 2"));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GrowthTest, RandomPropertiesAreRolledAndKeptByLocks) {
  const std::string panel = "BaptizeEntryPanel/Window/";
  Give(500002, 9);
  OpenFromWeapon(2);
  Press("ForgePanel/Window/Roll/Do");
  EXPECT_EQ(TextAt(panel + "Property1/Name"), "Attack +15");
  EXPECT_EQ(TextAt(panel + "Values/Note"), "Fox Tail 10/1");
  // Locks the first property. That adds to the price of a roll: a Binding Thread, or Silver in its
  // place.
  Press(panel + "Property1/Do");
  EXPECT_EQ(TextAt(panel + "Values/Note"), "Fox Tail 10/1, Binding Thread 0/1 or 40 Silver");
  Press(panel + "Property2/Do");
  EXPECT_EQ(Tip(), "Only 1 can be locked.");
  // The lock has to outlast its window: after opening it anew, the roll changes the values but
  // leaves Attack +15.
  Press(panel + "Close");
  Press("ForgePanel/Window/Roll/Do");
  Press(panel + "Values/Do");
  EXPECT_EQ(TextAt(panel + "Property1/Name"), "Attack +15");
  EXPECT_THAT(TextAt(panel + "Property2/Name"), HasSubstr("Defence"));
  // No thread was there, so the roll took 40 Silver of 200.
  EXPECT_EQ(CapitalDataProvider::GetMoneyValueByType(1), 160) << "for the thread";
  Give(500007, 1);
  // The roll took one of 10 tails. With a thread in the bag, the note no longer offers Silver.
  EXPECT_EQ(TextAt(panel + "Values/Note"), "Fox Tail 9/1, Binding Thread 1/1");
  // This rolls the properties themselves and not just their values. It takes Ember Souls, of which
  // there are none here.
  Press(panel + "Properties/Do");
  EXPECT_EQ(Tip(), "You have too few of the materials.");
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GrowthTest, APropertyThatAStarHasBroughtStaysWhenAllAreRolled) {
  const std::string panel = "BaptizeEntryPanel/Window/";
  Give(600003, 1);
  Give(500005, 4);
  Press(kBag + "600003");
  Press("ItemInfoPanel/Window/Button1");
  OpenFromWeapon(2);
  // The star brings the fourth property. The roll after it uses up the four souls and must leave
  // four lines.
  Press("ForgePanel/Window/Way2/Do");
  Press("ForgePanel/Window/Roll/Do");
  EXPECT_TRUE(Widget(panel + "Property4"));
  Press(panel + "Properties/Do");
  EXPECT_EQ(TextAt(panel + "Properties/Note"), "Ember Soul 0/4");
  EXPECT_TRUE(Widget(panel + "Property4"));

  // OpenFromWeapon has to tap the weapon in the bag panel again, so both windows above it are
  // closed first.
  Press(panel + "Close");
  Press("ForgePanel/Window/Close");
  // Puts a blade with six stars and four random properties straight into the worn weapon's place,
  // view 1 and place 10. The properties are pairs of id and value.
  Order({{"do", "item"},
         {"view", 1},
         {"place", 10},
         {"properties",
          {{"ConfigID", 600003},
           {"UniqueID", "blade"},
           {"EquipStar", 6},
           {"RandomProps", "5:60,6:120,7:22,8:2"}}}});
  Give(500005, 4);
  OpenFromWeapon(2);
  Press("ForgePanel/Window/Roll/Do");
  Press(panel + "Properties/Do");
  EXPECT_TRUE(Widget(panel + "Property4")) << "though one of them is drawn for less stars only";
}

TEST_F(GrowthTest, APriceLeavesThePieceInWhichThePlayerHasPutMost) {
  constexpr int kCloak = 600002;
  // Three pieces of one item that differ in what was put into them: sewn has a star and a high
  // value but no rolls, rolled has two rolls, and locked has two rolls and a lock.
  const Json sewn{{"EquipStar", 1}, {"RandomProps", "5:60"}},
      rolled{{"RandomProps", "5:9"}, {"TimesRolled", 2}};
  const Json locked{{"RandomProps", "5:9,7:2"}, {"TimesRolled", 2}, {"LockedProps", "5"}};
  // The place counts up along the list: locked lies at 20, sewn at 21, rolled at 22. UniqueID is
  // set before place++ and so has the same number.
  for (int place = 20; Json piece : {locked, sewn, rolled}) {
    piece.update({{"ConfigID", kCloak}, {"Amount", 1}, {"UniqueID", std::to_string(place)}});
    Order({{"do", "item"}, {"view", 2}, {"place", place++}, {"properties", piece}});
  }
  // Takes one cloak out of the bag and returns the places where others still lie, each followed by
  // a space. As each call takes one more, the second result builds on the first.
  auto left = [&] {
    std::string places;
    Order({{"do", "take"}, {"item", kCloak}});
    mServer.Do({{"do", "facts"}});
    // The items are kept in a variable because items() merely refers to them during the loop.
    const Json bag = mServer.Await("facts")["views"]["2"]["items"];
    for (const auto& [place, piece] : bag.items())
      if (piece["ConfigID"] == kCloak) places += place + " ";
    return places;
  };
  // 21 goes first and 22 next: rolls weigh more than a star with a high value, and between equal
  // rolls the lock decides.
  EXPECT_EQ(left(), "20 22 ");
  EXPECT_EQ(left(), "20 ");
}

TEST_F(GrowthTest, ABowIsNoWeaponForWhoFightsWithABlade) {
  Give(600005, 1);
  Press(kBag + "600005");
  // Wearing it is refused with a tip, and the bow has to stay in the bag.
  Press("ItemInfoPanel/Window/Button1");
  EXPECT_EQ(Tip(), "Your role can't fight with it.");
  EXPECT_TRUE(Widget(kBag + "600005"));
}

TEST_F(GrowthTest, WhatIsLentIsGoneAfterItsTimeAndNothingElse) {
  // Counts lent and owned feathers of the bag together.
  auto feathers = [] { return ViewPortManager::Instance->GetItemCountByItemId("2", 500004); };
  Give(500009, 1);
  Press(kBag + "500009");
  Press("ItemInfoPanel/Window/Button1");
  EXPECT_EQ(feathers(), 1);
  Give(500004, 2);
  // Two days pass. Of 3 feathers the lent one goes, and the 2 given stay.
  Order({{"do", "skip time"}, {"seconds", 48 * 3600}});
  EXPECT_TRUE(PlayUntil([&] { return feathers() == 2; }));

  Give(500009, 1);
  Press(kBag + "500009");
  Press("ItemInfoPanel/Window/Button1");
  // There are 3 feathers again. If this took an owned one, the lent one would still run out later
  // and leave 1 instead of 2.
  Order({{"do", "take"}, {"item", 500004}});
  Order({{"do", "skip time"}, {"seconds", 48 * 3600}});
  // The count is 2 before the loan ends as well, so PlayUntil would return at once and prove
  // nothing. A fixed time lets a wrong removal show.
  Play(2);
  EXPECT_EQ(feathers(), 2) << "a price takes the one that is lent";
}

TEST_F(GrowthTest, GemsGoIntoTheSocketsThatTakeThemAndBecomeBetterOnes) {
  const std::string panel = "MagatamaPanel/Window/", gems = panel + "List/Viewport/Content/";
  Give(540001, 4);
  Give(550001, 1);
  OpenFromWeapon(3);
  const int64_t attack = Attack();
  // Three of the four dull beads become a fair one, so one of each is left, the better one first.
  Press(gems + "Gem1/Combine");
  EXPECT_EQ(TextAt(gems + "Gem1/Name"), "Fair Ember Bead x1");
  EXPECT_EQ(TextAt(gems + "Gem2/Name"), "Dull Ember Bead x1");
  EXPECT_FALSE(Widget(gems + "Gem3")) << "the socket doesn't take the moss bead";
  // Combining takes three, and one is left.
  Press(gems + "Gem2/Combine");
  EXPECT_EQ(Tip(), "You have too few of the materials.");
  // The dull bead goes into socket 1 for +6. The fair one then replaces it for +14 and sends it
  // back to the bag, where it moves up to the first line.
  Press(gems + "Gem2/Do");
  EXPECT_EQ(Attack(), attack + 6);
  Press(gems + "Gem1/Do");
  EXPECT_EQ(TextAt(panel + "Socket1/Text"), "Attack +14");
  EXPECT_EQ(TextAt(gems + "Gem1/Name"), "Dull Ember Bead x1") << "it is back in the bag";

  Press(panel + "Socket3");
  Press(gems + "Gem1/Do");
  EXPECT_EQ(Tip(), "It takes a role of level 20.");
  Press(panel + "Socket1");
  Press(panel + "TakeOut");
  EXPECT_EQ(TextAt(panel + "Socket1/Text"), "Empty");
  // The attack was read before the first bead went in, so nothing of either bonus may be left.
  EXPECT_EQ(Attack(), attack);

  Press(panel + "Close");
  Press(kRoleSide + "Weapon");
  // Takes the weapon off. The gem's own button then finds no piece to work on, so it yields a tip
  // and must not open the panel.
  Press("ItemInfoPanel/Window/Button1");
  Press(kBag + "540001");
  Press("ItemInfoPanel/Window/Button1");
  EXPECT_EQ(Tip(), "You wear nothing.");
  EXPECT_FALSE(Widget("MagatamaPanel"));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GrowthTest, GemsOfAllKindsCanBeReached) {
  const std::string list = "MagatamaPanel/Window/List", line = list + "/Viewport/Content/Gem4";
  // Four kinds fill four lines, and the last must be scrolled into reach before its button can be
  // tapped.
  for (int64_t gem = 540001; gem <= 540004; ++gem) Give(gem, 3);
  OpenFromWeapon(3);
  Drag(PlaceOf(*Widget(list)), PlaceOf(*Widget(list)) + Vector2(0, 100));
  Press(line + "/Combine");
  // The new bead joins a kind that is listed already, so three lines remain.
  EXPECT_FALSE(Widget(line)) << "three are one of the next kind";
}

TEST_F(GrowthTest, AWokenArtifactIsRefinedAndLendsItsSkill) {
  const std::string panel = "AritfactPanel/Window/", skill = "JoyStickPanel/RB/RB/Skill12";
  Press(kRoleSide + "Artifact");
  Press(panel + "Level/Do");
  EXPECT_EQ(Tip(), "You have too few of the materials.");
  Give(500002, 30);
  Give(500005, 3);
  EXPECT_FALSE(Widget(skill));
  Press(panel + "Level/Do");
  EXPECT_EQ(TextAt(panel + "Name"), "Moon Mirror, level 1");
  Press(panel + "Star2/Do");
  EXPECT_EQ(Tip(), "Refine the star before it first.");
  Luck(false);
  Press(panel + "Star1/Do");
  EXPECT_THAT(TextAt(panel + "Star1/Note"), HasSubstr("90 %"));
  Luck(true);
  // These are read after the waking, so the gains below come from the refined stars and level 2
  // alone.
  const int64_t attack = Attack(), health = RolePropQueryMgr::MaxHp();
  // The first star must be done before the second can begin. The second then has one of the two
  // good tries it needs, so the level is refused until one more press.
  for (const std::string star : {"Star1", "Star1", "Star2"}) Press(panel + star + "/Do");
  Press(panel + "Level/Do");
  EXPECT_EQ(Tip(), "Refine all its stars first.");
  Press(panel + "Star2/Do");
  Press(panel + "Level/Do");
  EXPECT_EQ(TextAt(panel + "Name"), "Moon Mirror, level 2");
  // The new level starts its stars from zero again, with three steps for the first.
  EXPECT_EQ(TextAt(panel + "Star1/Name"), "Star 1: 0/3");
  EXPECT_EQ(Attack(), attack + 12);
  EXPECT_EQ(RolePropQueryMgr::MaxHp(), health + 90);

  for (int shown = 2; shown > 0; --shown) PressKey(KeyCode::Escape);  // its window, and the bag
  Play(0.5);
  constexpr int kUseSkill = 200;
  // The result is dropped, so that at(0) below is what the tap sends and not something earlier.
  Sent(kUseSkill);
  TapWhenFree(skill + "/mask12/imgSkill12");
  // This has to stay short, or the wait that CheckSkillInCD looks for would be over.
  Play(0.125);
  EXPECT_EQ(Sent(kUseSkill).at(0)[0], 20010151);
  Lua("assert(GUIManager.Instance:GetView('JoyStickPanel'):CheckSkillInCD(0))");  // all wait for a moment
  // A shape takes the artifact's skill away, and 0, the role's own shape, brings it back.
  for (int64_t shape : {10020009, 0}) {
    Change(kRole, {{"TransfigurationModel", shape}});
    Play(1);
    EXPECT_EQ(!Widget(skill), shape > 0) << "a shape has skills of its own";
  }
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GrowthTest, TradesMakeThingsAndLearn) {
  const std::string panel = "EquipmentMakePanel/Window/";
  // With the one owned there are 21 tails. Two purses take 4 each, which leaves the 13 seen on
  // page 3.
  Give(500002, 20);
  Give(500004, 1);
  Press(kRoleSide + "Craft");
  EXPECT_TRUE(Widget(panel + "Line1/Ready"));
  EXPECT_FALSE(Widget(panel + "Line2/Ready")) << "it takes a higher level";
  Press(panel + "Line2/Do");
  EXPECT_EQ(Tip(), "This plan takes level 3 in the trade.");
  Press(panel + "Line1/Do");
  EXPECT_EQ(Tip(), "Hunter's purse");
  Press(panel + "Line1/Do");
  EXPECT_EQ(TextAt(panel + "State"), "Level 2, 0 of 150. Vigour 90 of 100");
  Press(panel + "Page3");
  EXPECT_EQ(TextAt(panel + "Line2/Name"), "Sew a fox cloak");
  Press(panel + "Line2/Do");
  EXPECT_EQ(TextAt(panel + "Line1/Note"), "Fox Tail 13/6\n3 vigour, 100 %") << "as for the other job";
  Press(panel + "Line1/Do");
  EXPECT_EQ(TextAt(panel + "State"), "Vigour 82 of 100");
  // A minute gives back one point of vigour. The panel must show it by itself, with no press.
  Order({{"do", "skip time"}, {"seconds", 60}});
  EXPECT_TRUE(PlayUntil([&] { return TextAt(panel + "State") == "Vigour 83 of 100"; }));
  Press(panel + "Close");
  Press(kBag + "600002");
  EXPECT_THAT(TextAt("ItemInfoPanel/Window/Text"), HasSubstr("Health +50, Defence +12\nStars: 1\n"));
  EXPECT_THAT(TextAt("ItemInfoPanel/Window/Text"), HasSubstr("\nSmelts to Ember Soul x2"));
  // Button 3 turns the cloak into the souls that its text promises.
  Press("ItemInfoPanel/Window/Button3");
  EXPECT_TRUE(Widget(kBag + "500005")) << "smelted";
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GrowthTest, APlanIsLearntFromItsRecipeAndItsProductTakesTime) {
  const std::string panel = "EquipmentMakePanel/Window/", plan = panel + "Line3/";
  // What the plan takes is in the bag from the start, so the missing recipe alone keeps Ready
  // away.
  Give(540001, 4);
  Give(500005, 2);
  Give(500006, 1);
  Press(kRoleSide + "Craft");
  Press(panel + "Page2");
  EXPECT_THAT(TextAt(plan + "Note"), HasSubstr("not learnt"));
  EXPECT_FALSE(Widget(plan + "Ready"));
  Press(plan + "Do");
  EXPECT_EQ(Tip(), "Learn this plan first. The store sells its recipe.");
  Press(panel + "Close");
  Press(kBag + "500006");
  EXPECT_THAT(TextAt("ItemInfoPanel/Window/Text"), HasSubstr("Teaches to make: Fair Ember Bead"));
  // Learning uses the recipe up.
  Press("ItemInfoPanel/Window/Button1");
  EXPECT_EQ(Tip(), "You have learnt a new plan.");
  EXPECT_FALSE(Widget(kBag + "500006"));

  Press(kRoleSide + "Craft");
  Press(panel + "Page2");
  EXPECT_TRUE(Widget(plan + "Ready"));
  // The same button starts the job, is refused while it runs, fetches the product, and is refused
  // again during the wait that follows.
  Press(plan + "Do");
  // The text is compared without its seconds, as these run on while the test reads it.
  EXPECT_THAT(TextAt(plan + "Note"), HasSubstr("It takes another 00:"));
  Press(plan + "Do");
  EXPECT_EQ(Tip(), "It takes more time.");
  // 31 seconds finish the job, but the product comes into the bag only with the next press.
  Order({{"do", "skip time"}, {"seconds", 31}});
  EXPECT_TRUE(PlayUntil([&] { return TextAt(plan + "Note") == "It is done."; }));
  Press(plan + "Do");
  EXPECT_TRUE(Widget(kBag + "540002"));
  EXPECT_THAT(TextAt(plan + "Note"), HasSubstr("again in 01:"));
  Press(plan + "Do");
  EXPECT_EQ(Tip(), "It takes more time.");
  Order({{"do", "skip time"}, {"seconds", 90}});
  EXPECT_TRUE(PlayUntil([&] { return Widget(plan + "Ready") != nullptr; }));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(GrowthTest, ThePowerPageTellsWhatCountsAndLeadsOn) {
  const std::string panel = "RolePowerPanel/Window/";
  Give(600002, 1);
  Give(500002, 9);
  // Read before the cloak is worn, so the +50 below is the cloak's.
  const int64_t health = RolePropQueryMgr::MaxHp();
  Give(600004, 1);
  Press(kBag + "600004");
  Press("ItemInfoPanel/Window/Button3");
  Press("MessageBoxPanel/Window/Ok");  // the piece is precious
  EXPECT_EQ(Tip(), "You are a smelter of level 1 now.");
  const Transform& back = *Role().ModelObject->GetTransform().FindChild("Bip001 Spine2");
  // Counted while no cloak is on, as the cloak hangs from the spine as one more child.
  const int bare = back.ChildCount();
  Press(kBag + "600002");
  Press("ItemInfoPanel/Window/Button1");
  EXPECT_EQ(back.ChildCount(), bare + 1) << "the cloak is seen";
  Press(kRoleSide + "Power");
  EXPECT_THAT(TextAt(panel + "Suits"), HasSubstr("Smelter of level 1, 10 souls: Attack +3"));
  EXPECT_EQ(Widget(panel + "Smelter")->GetTransform().ChildCount(), 1) << "its emblem";
  EXPECT_THAT(TextAt(panel + "Power"), HasSubstr("weak. At your level, 1700 is good."));
  EXPECT_EQ(TextAt(panel + "Property1"), "Health " + std::to_string(health + 50));
  // The remaining 40 are the role's without the cloak, which is the second piece and so completes
  // the suit.
  EXPECT_EQ(TextAt(panel + "Property3"), "Defence 72") << "the cloak's 12, and 20 for two pieces of a suit";
  EXPECT_THAT(TextAt(panel + "Suits"), HasSubstr("Fox garb, 2 of 2 pieces: Defence +20"));
  Press(panel + "Temper1/Do");
  // 1 owned and 9 given make 10, of which tempering took 3.
  EXPECT_EQ(TextAt(panel + "Temper1/Note"), "Fox Tail 7/3");
  Press(panel + "Advice1/Do");
  EXPECT_TRUE(Widget("ForgePanel"));
  EXPECT_THAT(Errors(), IsEmpty());
}

}  // namespace
}  // namespace game
