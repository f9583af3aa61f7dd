/*
 * Plays event panels in a running client by taps, drags and orders, and reads the outcome from
 * widget texts, marker positions and sent messages. Open creates a panel and lets the client run
 * on before a test looks at it. Later steps wait through Play, Await or PlayUntil, since replies
 * and animations take time. TearDown demands an empty error list, so a test that provokes an error
 * has to clear it.
 */
#include "app/events/Subscriptions.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "features/events/games/BalloonMain.h"
#include "features/events/pass/ZhanLingLocal.h"
#include "ui/panels/GUIManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/GameTest.h"

namespace game {

using testing::ElementsAre;
using testing::IsEmpty;

class EventPanelsTest : public GameTest {
 protected:
  void TearDown() override { EXPECT_THAT(Errors(), IsEmpty()); }

  void Open(const std::string& panel) {
    GUIManager::Instance->CreateView(panel, true);
    Play(1);
  }

  // The markers that point to a bell, by their objects.
  static int ShownMarkers() {
    // A marker can be hidden by a zero scale as well as by being inactive, so both are looked at.
    // The pointer has to exist: a caller that polls tests Widget for it first.
    const Transform& pointer = Ref(Widget("LingdangPointPanel/LingdangPointer"))->GetTransform();
    int shown = 0;
    for (int i = 0; i < pointer.ChildCount(); ++i)
      shown += pointer.Child(i).GetSceneObject().IsActive() && pointer.Child(i).LocalScale().x > 0;
    return shown;
  }

  // On the mini-map.
  static Vector2 RingedPlace() {
    // Takes the first child named "Marker" whose own active flag is set. Without one the answer is
    // (0, 0), so a marker at the origin can't be told from none.
    const Transform& marks =
        Ref(Widget("MiniMapPanel/content/RT/MiniMap/Mask/Bg/Map/NpcContent"))->GetTransform();
    for (int i = 0; i < marks.ChildCount(); ++i)
      if (marks.Child(i).GetSceneObject().IsSelfActive() &&
          marks.Child(i).GetSceneObject().Name() == "Marker")
        return marks.Child(i).LocalPosition();
    return Vector2(0);
  }
};

TEST_F(EventPanelsTest, ABellBattleIsPlayedAndItsMarkersSurviveAReconnect) {
  Open("LingdangPanel");
  TapWhenFree("LingdangPanel/Entry/Window/SignUp");
  ASSERT_TRUE(Await("TeamPVPReadyPanel"));
  EXPECT_EQ(TextAt("TeamPVPReadyPanel/Window/Theirs"), "Rin, level 12");
  TapWhenFree("TeamPVPReadyPanel/Window/Ready");
  Play(6);
  EXPECT_EQ(ShownMarkers(), 2) << "the third bell is in view";
  EXPECT_EQ(RingedPlace(), Vector2(0, 18));

  // TearDown checks this too, but here an error from before the dropped connection shows up apart
  // from those of the reconnect.
  EXPECT_THAT(Errors(), IsEmpty());
  mServer.Do({{"do", "drop"}});
  // The result is ignored: this takes up an entry that was noted earlier, so that the wait below
  // is for the one after the reconnect.
  EnteredScene();
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  Play(7);
  EXPECT_EQ(ShownMarkers(), 2);

  UnitObjectManager::Role()->FindPathMove({-22, 0, -4}, 5, true);
  EXPECT_TRUE(PlayUntil([] { return TextAt("LingdangPanel/Battle/Score") == "We 1 : 1 They"; }));
  const std::string skill = "JoyStickPanel/RB/RB/Skill1/";
  EXPECT_EQ(TextAt(skill + "Main_BtnSkill2/Text"), "2") << "a bell hands out a skill";
  TapWhenFree(skill + "mask1/imgSkill1");
  EXPECT_TRUE(PlayUntil([&] { return TextAt(skill + "Main_BtnSkill2/Text") == "1"; }));
  // Counted before the time skip, so that the growth below can come from the new bell. The ring on
  // the mini-map moves from (0, 18) to (-18, 10) when that bell is announced, which is why the
  // list is compared after that wait.
  const size_t bells = UnitObjectManager::Instance->GetAllLingdangNpcs().size();
  Order({{"do", "skip time"}, {"seconds", 30}});
  EXPECT_TRUE(PlayUntil([] { return RingedPlace() == Vector2(-18, 10); }));
  EXPECT_GT(UnitObjectManager::Instance->GetAllLingdangNpcs().size(), bells) << "the map has announced it";
  Order({{"do", "skip time"}, {"seconds", 300}});  // it ends by itself
  EXPECT_TRUE(PlayUntil([] { return !Widget("LingdangPointPanel") && !Widget("LoadingPanel"); }));
}

TEST_F(EventPanelsTest, NoMarkerStaysForABellThatWentWhileThePanelWasHidden) {
  Open("LingdangPanel");
  TapWhenFree("LingdangPanel/Entry/Window/SignUp");
  TapWhenFree("TeamPVPReadyPanel/Window/Ready");
  // The order of the two conditions matters: ShownMarkers goes through the pointer's children, and
  // while polling begins the panel may not be built yet.
  ASSERT_TRUE(PlayUntil([] { return Widget("LingdangPointPanel/LingdangPointer") && ShownMarkers() == 2; }));
  // The bells go while the panel is hidden, so it has to compare its markers with the remaining
  // bells when it is shown again.
  GUIManager::Instance->HideView("LingdangPointPanel");
  for (const auto& bell : UnitObjectManager::Instance->GetAllLingdangNpcs())
    Order({{"do", "remove"}, {"id", {bell->Ident().m_nIdent, bell->Ident().m_nSerial}}});
  GUIManager::Instance->ShowView("LingdangPointPanel");
  Play(1);
  EXPECT_EQ(ShownMarkers(), 0);
}

TEST_F(EventPanelsTest, ThePuzzleIsSolvedByDragsWithOneEvent) {
  // Declared before the subscriptions and so destroyed after them, because the callback writes to
  // it by reference.
  int solved = 0;
  Subscriptions listening;
  listening.Event("PingtuGameComplete", [&](const Value&) { ++solved; });
  Open("PingtuPanel");
  ASSERT_TRUE(Widget("PingtuPanel"));
  const Transform& board = Widget("PingtuPanel/Window/Board")->GetTransform();
  const Vector2 middle = PlaceOf(*Widget("PingtuPanel/Window/Board/Frame"));
  // Collected before the first drag, as the board's last child changes while pieces are placed.
  // Going from the last child down takes the uppermost piece first, which no other piece covers.
  std::vector<SceneObject*> heap;  // from its top
  for (int i = board.ChildCount() - 1; i >= 0; --i)
    if (board.Child(i).GetSceneObject().Name().starts_with("Piece"))
      heap.push_back(&board.Child(i).GetSceneObject());

  for (SceneObject* piece : heap) {
    EXPECT_EQ(solved, 0);
    // "Piece3" gives 2: even, so x is -100, and 2 / 2 is not zero, so y is -100 as well. "Piece2"
    // gives 1 and goes to (100, 100). This holds for names ending in 1 to 4.
    int number = piece->Name().back() - '1';
    Drag(PlaceOf(*piece), middle + Vector2(number % 2 ? 100 : -100, number / 2 ? -100 : 100), 40);
    Play(0.2);
    const Transform& above = board.Child(board.ChildCount() - 1);
    EXPECT_EQ(above.GetSceneObject().Name(), piece == heap.back() ? "Effect" : "UI_PT_one");
  }
  Play(3);
  const Transform& effect = board.Child(board.ChildCount() - 1);
  EXPECT_EQ(effect.Child(0).GetSceneObject().Get<Image>()->GetColor().a, 0) << "it never ends";
  EXPECT_EQ(solved, 1);
  EXPECT_EQ(Sent(662).size(), 1);
}

TEST_F(EventPanelsTest, AShurikenSticksAndASpecialHitTakesItsTargetAway) {
  Open("ShurikenPanel");
  const Transform& board = Widget("ShurikenPanel/Window/Board")->GetTransform();
  auto shows = [&](int target, const char* part) {
    return board.Child(target).FindChild(part)->GetSceneObject().IsActive();
  };
  // Target 1 is left out on purpose, to show that a hit changes no neighbour. Target 0 keeps its
  // face and gets the stuck part, while target 2 loses its face.
  for (int target : {0, 2}) Tap(board.Child(target).GetSceneObject());
  Play(3);
  EXPECT_TRUE(shows(0, "Img_bazi_1_24") && shows(0, "Img_zhuanpan_zhuangshi_23"));
  EXPECT_FALSE(shows(1, "Img_zhuanpan_zhuangshi_23"));
  EXPECT_FALSE(shows(2, "Img_bazi_1_24"));
  board.GetSceneObject().Get<BalloonMain>()->RandomPosition(0, 0, false);
  EXPECT_FALSE(shows(0, "Img_zhuanpan_zhuangshi_23") || shows(0, "AddNum")) << "it is set up anew";
}

TEST_F(EventPanelsTest, ThePassRisesWithTasksAndItsRewardsAndTreasuresAreClaimed) {
  auto line = [](int number, const std::string& part) {
    return fmt::format("ZhanlingPanel/Window/List/Viewport/Content/Line{}/{}", number, part);
  };
  Open("ZhanlingPanel");
  // Level 2 isn't reached yet, so its line has no button. The gesture played further down raises
  // the pass to it.
  EXPECT_FALSE(Widget(line(2, "Button1")));
  TapWhenFree(line(1, "Button1"));
  EXPECT_TRUE(PlayUntil([&] { return !Widget(line(1, "Button1")); }));
  TapWhenFree("ZhanlingPanel/Window/Close");

  UnitObjectManager::Role()->FindPathMove({10, 0, 13}, 5, true);
  Play(2);
  TapWhenFree("MainPanel/content/RT/Menu/Social_Title");
  TapWhenFree("SocialActionPanel/Window/Action1/Play");
  Play(1);
  TapWhenFree("MainPanel/content/RT/Menu/Menu_Pass");
  ASSERT_TRUE(Await("ZhanlingUpPanel"));
  EXPECT_EQ(TextAt("ZhanlingUpPanel/Window/Info"), "The pass has reached level 2!");
  TapWhenFree("ZhanlingUpPanel/Window/Close");
  Order({{"do", "hurt"}, {"id", {4, 1}}, {"by", {1, 1}}, {"skill", 20010121}, {"damage", 100}});
  TapWhenFree("ZhanlingPanel/Window/Choice2");
  EXPECT_TRUE(PlayUntil([&] { return TextAt(line(1, "Note")).starts_with("1/20"); }));
  EXPECT_THAT(TextAt(line(2, "Note")), testing::StartsWith("Done")) << "a gesture at the gate";

  Order({{"do", "money"}, {"currency", 3}, {"amount", 700}});
  TapWhenFree("ZhanlingPanel/Window/Choice3");
  TapWhenFree(line(1, "Button1"));
  TapWhenFree("MessageBoxPanel/Window/Ok");
  TapWhenFree("ZhanlingPanel/Window/Choice1");
  EXPECT_TRUE(PlayUntil([&] { return Widget(line(1, "Button1")) && Widget(line(2, "Button1")); }));
  EXPECT_FALSE(Widget(line(3, "Button1")));

  Order({{"do", "change"}, {"id", {1, 1}}, {"properties", {{"ZhanlingLevel", 5}, {"ZhanlingExp", 40}}}});
  TapWhenFree("ZhanlingUpPanel/Window/Close");
  Order({{"do", "money"}, {"currency", 3}, {"amount", 50}});
  TapWhenFree("ZhanlingPanel/Window/Choice3");
  TapWhenFree(line(2, "Button1"));
  auto isComplete = [] { return TextAt("ZhanlingPanel/Window/Standing").starts_with("Level 6: 100/100."); };
  EXPECT_TRUE(PlayUntil(isComplete)) << "the last level, bought";
  // One more task at the last level must leave the standing at 100/100 instead of counting on.
  Order({{"do", "hurt"}, {"id", {2, 1}}, {"by", {1, 1}}, {"skill", 20010121}, {"damage", 100}});
  EXPECT_TRUE(isComplete());
}

TEST_F(EventPanelsTest, ADamagedRecordOfThePassBeginsAnew) {
  // This is cut off in the middle of an object and can't be parsed. Init has to report it once and
  // write a fresh record of level 1.
  PlayerPrefsManager::Instance->SetZhanLingLevel("[{");
  ZhanLingLocal::Init(true);
  EXPECT_THAT(PlayerPrefsManager::Instance->ZhanLingLevel(), testing::EndsWith(R"(","roleZLLevel":1}])"));
  EXPECT_THAT(Errors(), ElementsAre(testing::HasSubstr("ZhanLingLevel is damaged")));
  // The error was expected, and TearDown would fail the test if it stayed in the list.
  mErrors.clear();
}

}  // namespace game
