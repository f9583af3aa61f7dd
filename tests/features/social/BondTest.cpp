/*
 * Plays the bonds between roles from the page of another player: a wedding with its guests'
 * pastimes and the divorce, a lesson between master and apprentice, and a master's call in the
 * guild's chat. The tests tap through the panels and wait for the server's answers, which show as
 * messages, changed texts or the state of the role. The steps of a test build on each other, so
 * their order matters: a divorce needs the wedding before it.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/events/RaiseEvent.h"
#include "features/social/chat/ChatDataprovider.h"
#include "features/social/chat/ChatPanel.h"
#include "features/social/chat/ChatVocabulary.h"
#include "features/social/chat/items/ChatCommonInItem.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/GUIManager.h"
#include "ui/richtext/InlineText.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/GameTest.h"
#include "world/loading/GameSceneManager.h"

namespace game {
namespace {

class BondTest : public GameTest {
 protected:
  // Raises the event that opens a player's page and waits for it. A failed ASSERT leaves only this
  // helper, and the calling test goes on.
  void OpenPageOf(int64_t rguid) {
    RaiseEvent("sendLookPlayerInfoByRGUIDToLua", rguid);
    ASSERT_TRUE(Await("PlayerInfoPanel/Window/Name"));
  }
};

TEST_F(BondTest, AWeddingHasDrinksAndAWayOut) {
  OpenPageOf(7101);
  TapWhenFree("PlayerInfoPanel/Window/Marry");
  // The second kind of wedding is refused for the role's level. The page is then opened afresh for
  // the first kind, which goes through.
  TapWhenFree("MarryMainPanel/Window/Wedding2/Marry");
  EXPECT_TRUE(IsTold("It takes a role of level 15."));
  OpenPageOf(7101);
  TapWhenFree("PlayerInfoPanel/Window/Marry");
  TapWhenFree("MarryMainPanel/Window/Wedding1/Marry");
  ASSERT_TRUE(Await("MarrySceneTimePanel/Bar/Couple"));
  EXPECT_EQ(TextAt("MarrySceneTimePanel/Bar/Couple"), "Kaito and Mika are married!");
  IUnitObject* mika = nullptr;
  // The assignment is meant: the condition keeps the unit it has found. The pointer is good only
  // while that unit exists, so it is used right away and not after the scene is left.
  ASSERT_TRUE(PlayUntil([&] { return mika = UnitObjectManager::Instance->FindUnitObjectByName("Mika"); }));
  EXPECT_EQ(mika->DataObject()->QueryPropInt64("Mp"), 300) << "as in a team";
  OpenPageOf(7101);
  EXPECT_EQ(TextAt("PlayerInfoPanel/Window/Note"), "Level 24\nFox Lantern");
  TapWhenFree("PlayerInfoPanel/Window/Close");
  TapWhenFree("MainPanel/content/CC/MarryDrinkBtn");
  // Drinking is counted on the role, and the count arrives some time after the tap.
  EXPECT_TRUE(PlayUntil([] { return RolePropQueryMgr::WeddingDrinkingCount() == 1; }));
  TapWhenFree("MarrySceneTimePanel/Bar/Fireworks");
  EXPECT_TRUE(PlayUntil([] { return SceneObject::Find("Fireworks"); }));
  Play(0.5);  // the button takes no tap until the player has seen that
  TapWhenFree("MarrySceneTimePanel/Bar/Fireworks");
  EXPECT_TRUE(IsTold("The next rocket"));
  TapWhenFree("MarrySceneTimePanel/Bar/Bless");
  TapWhenFree("MarrySceneTimePanel/Bar/Ceremony");
  ASSERT_TRUE(Await("StoryPlotPanel/Captions"));
  // The ceremony has to play to its end, as the Leave button can't be tapped while it runs.
  ASSERT_TRUE(PlayUntil([] { return !Widget("StoryPlotPanel"); }));
  TapWhenFree("MarrySceneTimePanel/Bar/Leave");
  EXPECT_TRUE(PlayUntil([] { return !Widget("MarrySceneTimePanel"); }));
  // The scene's id alone isn't enough: the main panel must be back as well before the steps below
  // can use the screen.
  ASSERT_TRUE(PlayUntil([] { return GameSceneManager::Instance->SceneId == 1001 && Widget("MainPanel"); }));
  EXPECT_TRUE(PlayUntil([] { return UnitObjectManager::Role()->AnimatorComponent->isIdle(); }))
      << "the cup is empty";
  OpenPageOf(7101);
  TapWhenFree("PlayerInfoPanel/Window/Divorce");
  TapWhenFree("MessageBoxPanel/Window/Ok");
  EXPECT_TRUE(IsTold("You are single again."));
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

TEST_F(BondTest, AStrangerRefusesOnceBeforeHeTakesALessonAndThatIsATaskOfTheDay) {
  Order({{"do", "player"}, {"id", {20, 1}}, {"position", {12, 0, 10}}});
  AnimatorComponent& body = *UnitObjectManager::Role()->AnimatorComponent;
  // The same three taps are made twice. The first offer is refused and the second accepted, so the
  // difference lies in the server's answer and not in what the player does.
  auto offerLesson = [&] {
    OpenPageOf(20);
    TapWhenFree("PlayerInfoPanel/Window/Teach");
    TapWhenFree("MessageBoxPanel/Window/Ok");
  };
  offerLesson();
  EXPECT_TRUE(IsTold("Player20 doesn't know you well enough yet."));
  // A refusal must not start the lesson's action on the role.
  EXPECT_FALSE(body.isACT());
  offerLesson();
  EXPECT_TRUE(PlayUntil([&] { return body.isACT(); }));
  Drag({180, 160}, {180, 240});
  Play(0.5);
  EXPECT_FALSE(body.isACT()) << "a step ends it";

  TapWhenFree("MainPanel/content/RT/Menu/Bond_Lessons");
  // The lesson has made Player20 an apprentice, and it also fulfils the first task, whose reward
  // can then be claimed.
  EXPECT_EQ(TextAt("ApprenticePanel/Window/Master"), "Your apprentices: Player20");
  TapWhenFree("ApprenticePanel/Window/MasterTask1/Claim");
  EXPECT_TRUE(PlayUntil([] { return TextAt("ApprenticePanel/Window/MasterTask1/Note") == "Rewarded"; }));
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

TEST_F(BondTest, AMastersCallIsReadInTheGuildsChannel) {
  TapWhenFree("MainPanel/content/RT/Menu/Bond_Lessons");
  TapWhenFree("ApprenticePanel/Window/Call");
  // Taken before the call arrives; the wait below sees the list fill through this reference.
  const auto& lines = ChatDataprovider::mChatContains[ChatChannel::kGuild];
  ASSERT_TRUE(PlayUntil([&] { return !lines.empty(); }));
  auto& box = dynamic_cast<ChatPanel&>(*Ref(GUIManager::Instance->GetView("ChatPanel")));
  // The line is turned into the text that the chat displays. The bracket is a link with its
  // caption, its kind and the id 7001 of the page it opens.
  EXPECT_EQ(Make<ChatCommonInItem>(lines.back(), *box.mSimpleTextInl)->GetTextContentValue(),
            "I am looking for apprentices. [-1#Come to my page!_BaiShiType_7001]");
  EXPECT_FALSE(ChatDataprovider::LimitTextShowChatPanel(ChatChannel::kGuild, *lines.back()));
}

TEST_F(BondTest, AnEmbraceNeedsSomebodyNearby) {
  TapWhenFree("MainPanel/content/RT/Menu/Social_Title");
  TapWhenFree("SocialActionPanel/Window/Action3/Play");
  // This test puts no other player into the scene, so the action finds no partner and is refused
  // with a message.
  EXPECT_TRUE(IsTold("Nobody is nearby."));
}

TEST_F(BondTest, NobodyMarriesHimself) {
  OpenPageOf(RolePropQueryMgr::RGuid());
  // The helper has already waited for the page's name, so the button is missing by rule and not
  // because the page is still loading.
  EXPECT_FALSE(Widget("PlayerInfoPanel/Window/Marry"));
}

}  // namespace
}  // namespace game
