
/*
 * Follows partners from server messages and taps to what the player sees. Order makes the server
 * act, Tell wraps the partner message, and the panel tests tap their way in from the main menu and
 * read the texts that result. Since answers take time, they play on or wait with PlayUntil before
 * they read. The panel tests are sequences: tokens, levels and line-ups left by one step are what
 * the next one starts from. The last two tests query the manager and tables directly.
 */
#include "Lua.h"
#include "app/defines/GameDefine.h"
#include "features/partners/PartnerBattleDataManager.h"
#include "features/partners/PartnerData.h"
#include "features/partners/tables/PartnerKeepsakeData.h"
#include "net/values/ObjID.h"
#include "session/containers/ViewPortManager.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "units/UnitTest.h"

namespace game {

namespace {

using Battle = PartnerBattleDataManager;

class PartnerTest : public UnitTest {
 protected:
  // Sends custom message 600. The first value selects what happened and decides how the rest is
  // read: in the test below 0 brings a partner, 1 takes one away, 2 sets its anger and 3 tells
  // whether it is dead.
  template <class... Values>
  void Tell(const Values&... values) {
    Order({{"do", "custom"}, {"id", 600}, {"arguments", Json::array({Typed(values)...})}});
  }

 private:
  // The overload is chosen by the C++ type, and int and int64_t are sent differently. A partner's
  // number must therefore be passed as int64_t, as kPartner is; a plain literal would go out as an
  // int.
  static Json Typed(int number) { return number; }
  static Json Typed(int64_t number) { return Json::array({"int64", number}); }
  static Json Typed(const ObjID& id) { return Json::array({"object", Id(int(id.m_nIdent))}); }
};

TEST_F(PartnerTest, APartnerComesGrowsAngryDiesAndRevives) {
  constexpr int64_t kPartner = 20010002;
  Battle::ClearData();
  Tell(0, ObjID(7, 1), kPartner, 10);
  // The same partner under a new object replaces the old entry, so one entry is left and it is
  // found by ObjID(8, 1).
  Tell(0, ObjID(8, 1), kPartner, 20);
  Tell(2, kPartner, 70);
  ASSERT_EQ(Battle::GetPartnerData().size(), 1u);
  EXPECT_EQ(Battle::GetPartnerBattleData(ObjID(8, 1))->angleRate, 70);

  Tell(3, kPartner, 1);
  EXPECT_FALSE(Battle::PartnerIsDead(kPartner)) << "outside a fight";
  Order({{"do", "change"}, {"id", {1, 1}}, {"properties", {{"LogicState", GameDefine::LS_FIGHTING}}}});
  // Names the object and not the partner. Its entry goes, but during a fight the partner is
  // remembered as dead.
  Tell(1, INT32_MAX, ObjID(8, 1));
  EXPECT_TRUE(Battle::GetPartnerData().empty());
  EXPECT_TRUE(Battle::PartnerIsDead(kPartner));
  // One message can carry several pairs of partner and state. The partner that matters comes
  // second, so reading the first pair alone would leave it dead.
  Tell(3, int64_t(5), 0, kPartner, 0);
  EXPECT_FALSE(Battle::PartnerIsDead(kPartner));
}

TEST_F(PartnerTest, APartnerStandsStillBesideWhoStrikesOnTheSpot) {
  Change(kRole, {{"LogicState", GameDefine::LS_FIGHTING}});
  Order({{"do", "happen"}, {"event", "hit"}, {"values", {0, 0}}});
  IUnitObject* partner = nullptr;
  // The unit can be there before its model is, so the wait asks for both and keeps the pointer for
  // the check below.
  ASSERT_TRUE(PlayUntil(
      [&] { return (partner = Units().FindUnitObject(ObjID(20010002, 1))) && partner->ModelObject; }));
  Order({{"do", "happen"}, {"event", "moved"}});
  EXPECT_FALSE(partner->IsMoving());
}

TEST_F(PartnerTest, ASkillsBannerShowsForItsTime) {
  const std::string banner = "PartnerReleaseSkillPanel/content/LC/Frame/IconImage";
  // The skill's number is set before the view is created, so that it is there when the panel
  // opens.
  IView::SetUIData("PartnerReleaseSkillPanel", int64_t(3001));
  GUIManager::Instance->CreateView("PartnerReleaseSkillPanel", true);
  ASSERT_TRUE(Await(banner));
  // The banner must outlast the first Play(1) and be gone after the second, so its time is pinned
  // between the two.
  Play(1);
  EXPECT_TRUE(Widget(banner));
  Play(1);
  EXPECT_FALSE(Widget(banner));
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

TEST_F(PartnerTest, PartnersAreRecruitedRaisedAndLead) {
  const std::string panel = "PartnerGrowPanel/Window/";
  // Plays on after the tap so that the server's answer has arrived before the next tap or read.
  auto press = [&](const std::string& path) {
    TapWhenFree(panel + path);
    Play(0.5);
  };
  // A cloak with a gem in it, beside the plain 600002 given below. Line5 must use up the plain one
  // first; when it is tried again for Partner1, just this one is left and is refused for its gem.
  Order({{"do", "item"},
         {"view", 2},
         {"place", 9},
         {"properties", {{"ConfigID", 600002}, {"Amount", 1}, {"UniqueID", "own"}, {"Gem1", 540001}}}});
  for (auto [item, amount] : {std::pair{510004, 10}, {500002, 30}, {600002, 1}, {520001, 1}, {520002, 1}})
    Order({{"do", "give"}, {"item", item}, {"amount", amount}});
  TapWhenFree("MainPanel/content/RT/Menu/Partner_Title");
  TapWhenFree("PartnerBattlePanel/Window/Grow");
  press("Page6");
  press("Line3/Do");
  press("Partner3");
  press("Page1");
  EXPECT_EQ(TextAt(panel + "Name"), "Mio the Archer, power 427");
  press("Line1/Do");
  EXPECT_THAT(TextAt(panel + "State"), testing::StartsWith("Level 2, 0 of 100 experience."));
  EXPECT_THAT(TextAt(panel + "State"), testing::EndsWith("Health 340, Attack 138, Defence 40, Critical 7"));
  // Afterwards the note reads 3/2: three tokens left of the ten given, two needed for the next
  // step.
  press("Line3/Do");
  EXPECT_EQ(TextAt(panel + "Line3/Note"), "Step 1 of 11\nMio's Token 3/2");
  press("Line5/Do");
  EXPECT_EQ(TextAt(panel + "Line5/Note"), "It grows no further");
  press("Partner1");
  press("Line5/Do");
  EXPECT_EQ(TextAt("TipsPanel/Tip1/Text"), "Take its gems out first.") << "the plain cloak was taken";
  press("Partner3");
  press("Page2");
  // Refused, as Mio is at level 2. The power of 503 below comes from the earlier steps.
  press("Line1/Do");
  EXPECT_EQ(TextAt("TipsPanel/Tip1/Text"), "It takes a partner of level 10");
  EXPECT_EQ(TextAt(panel + "Name"), "Mio the Archer, power 503");

  const int64_t health = RolePropQueryMgr::MaxHp();
  press("Page4");
  press("Line1/Do");
  EXPECT_EQ(RolePropQueryMgr::MaxHp(), health + 200) << "of the captain";
  const GameSceneObj& own = *UnitObjectManager::RoleData();
  // Fills health up to the raised maximum. Otherwise the next press, which takes the captain's 200
  // away again, would have nothing to cut and the check of Hp and HpRatio would prove little.
  Order({{"do", "change"}, {"id", {1, 1}}, {"properties", {{"Hp", health + 200}}}});
  press("Line1/Do");
  EXPECT_EQ(std::tuple(RolePropQueryMgr::MaxHp(), own.QueryPropInt64("Hp"), own.QueryPropInt("HpRatio")),
            std::tuple(health, health, 100));
  // Makes Mio captain once more, so that the next press has to move a partner who already holds a
  // place.
  press("Line1/Do");
  press("Line2/Do");
  EXPECT_EQ(TextAt(panel + "Line2/Note"), "Mio the Archer");
  press("Partner2");
  press("Line2/Do");
  EXPECT_EQ(TextAt(panel + "Line3/Note"), "Mio the Archer") << "they change places";
  press("Line1/Do");
  EXPECT_TRUE(PlayUntil([] { return Role().ModelId == "20010003"; })) << "the fox lends its shape";

  press("Page5");
  press("Line1/Do");
  TapWhenFree("SelectItemPanel/Window/Choice2/Do");
  Play(0.5);
  EXPECT_EQ(TextAt(panel + "Line1/Name"), "Stamp of Defence") << "though there is one of attack, too";
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

TEST_F(PartnerTest, ARoleWithoutPartnersRecruitsItsFirst) {
  const std::string panel = "PartnerGrowPanel/Window/";
  // Partners are kept as items in view 6, so emptying its two places leaves the role with none.
  for (int place : {1, 2}) Order({{"do", "remove item"}, {"view", 6}, {"place", place}});
  Order({{"do", "give"}, {"item", 510004}, {"amount", 5}});
  TapWhenFree("MainPanel/content/RT/Menu/Partner_Title");
  TapWhenFree("PartnerBattlePanel/Window/Grow");
  // Opens all six pages with no partner to show; an error in any of them would fail the last
  // check.
  for (int page = 1; page <= 6; ++page) TapWhenFree(panel + "Page" + std::to_string(page));
  EXPECT_EQ(TextAt(panel + "State"), "You have no partner yet. The atlas shows whom you can recruit.");
  TapWhenFree(panel + "Line3/Do");
  EXPECT_TRUE(PlayUntil([&] { return TextAt(panel + "Name") == "Mio the Archer, power 427"; }));
  // Gives the partner itself twice more. It is already recruited, so both turn into tokens.
  Order({{"do", "give"}, {"item", 20010004}, {"amount", 2}});
  EXPECT_TRUE(PlayUntil([] { return ViewPortManager::Instance->GetItemCountByItemId("2", 510004) == 10; }))
      << "whoever is there already leaves tokens, each time";
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

TEST_F(PartnerTest, ATrialIsWonForItsTokensAndTheNextOneOpens) {
  const std::string line = "PartnerGrowPanel/Window/Line6/";
  auto openTraining = [&] {
    TapWhenFree("MainPanel/content/RT/Menu/Partner_Title");
    TapWhenFree("PartnerBattlePanel/Window/Grow");
  };
  auto king = [] { return UnitObjectManager::Instance->FindUnitObjectByConfigId(2004); };
  openTraining();
  TapWhenFree(line + "Do");
  ASSERT_TRUE(PlayUntil([&] { return king(); }));
  // Copies the identity while the king is there, since the blow below may remove him.
  const ObjID id = king()->Ident();
  Order({{"do", "hurt"},
         {"id", {id.m_nIdent, id.m_nSerial}},
         {"by", {1, 1}},
         {"skill", 20010121},
         {"damage", 10000}});
  EXPECT_TRUE(PlayUntil([] { return TextAt("CopySceneMainPanel/Bar/Progress") == "Lost Trail is passed!"; }));
  TapWhenFree("CopySceneMainPanel/Bar/Leave");
  ASSERT_TRUE(PlayUntil([] { return !Widget("CopySceneMainPanel") && Widget("MainPanel"); }));
  openTraining();
  EXPECT_TRUE(PlayUntil([&] { return TextAt(line + "Note") == "Night Watch\nHaru's Token x10"; }));
  EXPECT_EQ(TextAt("PartnerGrowPanel/Window/Line3/Note"), "Step 1 of 11\nHaru's Token 5/5");

  // Passes the second trial without playing it. 70801002 is the battle that the script test below
  // finds second for partner 20010002. Changing pages afterwards draws the first one anew.
  Order({{"do", "pass"}, {"level", 70801002}});
  for (const char* page : {"Page2", "Page1"}) TapWhenFree(std::string("PartnerGrowPanel/Window/") + page);
  EXPECT_TRUE(PlayUntil([&] { return TextAt(line + "Note") == "Night Watch\nYou have won it."; }));
  EXPECT_FALSE(Widget(line + "Do"));
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

TEST_F(PartnerTest, ScriptsFindAPartnerByItsIdOrItsSlot) {
  // GetPartnerData takes a partner's ID or its slot: 20010003 and 1 both find one. A 9 is neither
  // and gives nil, and its fashion reads as 0.
  Lua(R"(
    local partners = PartnerManager.Instance
    assert(partners:GetPartnerData(20010003).index == 2 and partners:GetPartnerData(1).itemId == 20010002)
    assert(partners:GetPartnerData(9) == nil and partners:GetPartnerFashionId(9) == 0)
    assert(PartnerDefine.GetNameTextColor(20010003, 6) == '<color=HB_color_6>Fox Spirit</color>')
    assert(PartnerData.GetPartnerAllBattle(20010002)[2].battle_id == 70801002))");
}

// Reads the tables without a panel, so a failure here points to the parsing and not to the
// display.
TEST_F(PartnerTest, TheColumnsOfSeveralPartsAreRead) {
  EXPECT_EQ(PartnerData::GetPartnerAllBattleCount(20010002), 2);
  EXPECT_EQ(PartnerData::GetPartner(20010003)->upstar_item.at(1)->item_count, 10);
  EXPECT_EQ(PartnerData::GetPartnerIdBySkillId(3002), 20010003);
  EXPECT_THAT(PartnerData::GetPartnerStampItem(520001)->rate, testing::ElementsAre(35));
  EXPECT_EQ(PartnerData::GetPartnerFormationUnLockLv(2, 1), 20);
  EXPECT_EQ(PartnerKeepsakeData::GetKeepsakePower(1), 57);
}

}  // namespace

}  // namespace game
