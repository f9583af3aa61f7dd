/*
 * Drives the chat by taps, typed text, orders to the test server and messages built by hand, then
 * compares three views of the same lines: the lists in ChatDataprovider, the small box and the
 * large window. A line goes into the provider's list for its channel first; the box and the window
 * keep rows of their own with limits of their own. Much of this state is static, so the counts in
 * a test include the lines that were there at login. An order or a tap takes effect over later
 * frames, so a test plays on before it looks. The last test starts the whole client several times
 * to see what is kept on disk.
 */
#include "ClientTest.h"
#include "Lua.h"
#include "app/events/RaiseEvent.h"
#include "audio/GameSoundManager.h"
#include "engine/audio/SoundEngine.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/Files.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/InputField.h"
#include "features/social/chat/ChatDataprovider.h"
#include "features/social/chat/ChatLocalDataManager.h"
#include "features/social/chat/ChatMainPanel.h"
#include "features/social/chat/ChatPanel.h"
#include "features/social/chat/ChatVocabulary.h"
#include "features/social/chat/items/ChatCommonInItem.h"
#include "features/social/team/TeamDataProvider.h"
#include "features/store/CapitalDataProvider.h"
#include "platform/simulated/SimulatedPhone.h"
#include "ui/hud/HUD.h"
#include "ui/panels/GUIManager.h"
#include "ui/richtext/InlineText.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/GameTest.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using Json = nlohmann::json;

const std::string kBox = "ChatPanel/content/CB/ChatContent",
                  kWindow = "ChatMainPanel/content/LC/ChatMainLeftPanel";

// Shared steps for the chat tests. The helpers look up the panels afresh at each call, because
// tests destroy views and lose the connection, and a kept reference could dangle.
class ChatTest : public GameTest {
 protected:
  // Channel numbers: they index mChatContains and chatContains, and go unchanged into the orders
  // and messages.
  static constexpr int kWorld = 11, kPrivate = 3, kFights = 10;

  template <class Panel>
  static Panel& Find(const char* name) {
    // A dynamic_cast to a reference throws std::bad_cast when the view under this name has another
    // type, so a wrong pair of name and class stops the test here.
    return dynamic_cast<Panel&>(*Ref(GUIManager::Instance->GetView(name)));
  }
  static ChatPanel& Box() { return Find<ChatPanel>("ChatPanel"); }
  static ChatMainPanel& Window() { return Find<ChatMainPanel>("ChatMainPanel"); }

  void OpenWindow() {
    TapWhenFree(kBox + "/Open");
    Play(1);
  }
  // Goes the player's way through the input field, so the text passes whatever the client does to
  // typed text. The final Play gives the line time to come back before a caller reads the lists.
  void Say(const std::string& text) {
    TapWhenFree(kWindow + "/Say/Input");
    TypeText(text);
    TapWhenFree(kWindow + "/Say/Send");
    Play(1.5);
  }
  // Reads the whole log and keeps the latest event with the prefix, so other sounds in between
  // don't matter. The result is empty if no such event was logged.
  static std::string LastOfMusic() {
    std::string last;
    for (const SoundEngine::Entry& entry : SoundEngine::Log())
      if (entry.event.starts_with("Music_")) last = entry.event;
    return last;
  }
  // The cell that is lowest in the open window's list.
  static SceneObject& LastCell() {
    auto cells =
        Widget(kWindow + "/ChatMainContainer/ChatMainViewport/ChatMainContent")->GetAll<InlineText>();
    // Heights grow upwards, so the smallest y is the newest row. At least one row must exist: on
    // an empty list min_element gives the end, which must not be dereferenced.
    auto* text = *std::ranges::min_element(cells, {},
                                           [](InlineText* one) { return PlaceOf(one->GetSceneObject()).y; });
    // The text sits two levels below its cell, so a change to the cell's prefab that moves the
    // text has to be followed here.
    return text->GetTransform().Parent()->Parent()->GetSceneObject();
  }
  static std::string LastText() { return LastCell().GetInChildren<InlineText>()->Content(); }

  // Feeds a line in as if it had come from the server. The leading number counts the values after
  // it, the 150 included: Hear(22, 22, "system", "", "") passes five values and so starts with 6.
  // The result is null when the line is refused, and null is then handed to OnCustomChatMsg as
  // well, which has to bear it.
  static Own<ChatBaseItemInfo> Hear(const auto&... values) {
    VarList message;
    message.Add(int(sizeof...(values)) + 1, 150, values...);
    Own<ChatBaseItemInfo> line = ChatDataprovider::OnCustomChatMsgCash(message);
    ChatDataprovider::OnCustomChatMsg(line);
    return line;
  }
};

// Hostile text comes once from another client and once from the player's own keyboard. Braces must
// not be taken for places to fill in, nor brackets and angle brackets for markup.
TEST_F(ChatTest, TwoClientsChatAndNoBraceOrTagBreaksALine) {
  ChatDataprovider::hiscontain.clear();  // it outlives a login
  Order({{"do", "visit"}, {"name", "Yuki_2"}});
  OpenWindow();
  Order({{"do", "visitor sends"},
         {"name", "Yuki_2"},
         {"id", 150},
         {"values", {kWorld, 0, "001{1} {0:Z</color><size=9999>[-1#[9#x]", "a"}}});
  // One line is in the world channel from the start, so the visitor's makes two.
  ASSERT_TRUE(PlayUntil([] { return ChatDataprovider::mChatContains[kWorld].size() == 2; }));
  // An underscore parts the fields of a name tag, so the one in Yuki_2 is shown as two spaces and
  // can't be read as a separator.
  EXPECT_THAT(Box().ChatItems.back()->content, HasSubstr("[-1#Yuki  2_chatname2_"));
  // If the size tag in the text took effect, the row would be far higher than this.
  EXPECT_LT(Window().chatContains[kWorld].back()->GetItemRealHight(), 250);

  Say("{0} and {{ <b> #3 #9 #007 [2#channel22]");
  // #3 is a known face and becomes a tag, while #9 and #007 stay as typed. Angle brackets and the
  // bracket before 2# are swapped for lookalikes, so they show but do nothing.
  EXPECT_EQ(LastText(), "{0} and {{ ‹b› [#emoji_03_01] #9 #007 ［2#channel22]") << "only codes become tags";
  EXPECT_THAT(Box().ChatItems.back()->content, HasSubstr("[2#channel11][-1#Kaito_chatname1_0]:{0} and {{"));
  // The history was emptied at the start and now holds the player's own line, not the visitor's.
  EXPECT_EQ(ChatDataprovider::hiscontain.size(), 1);

  TapWhenFree(kWindow + "/Channels/SystemBtn");
  EXPECT_EQ(Window().chatContains[22].at(0)->GetTextContentValue(), "[2#channel22]Welcome to the village!");
  TapWhenFree(kWindow + "/Close");
  Play(1);
  ASSERT_TRUE(GoToScene(1002));
  // The first line, the visitor's and the player's: a change of scene keeps them.
  EXPECT_EQ(ChatDataprovider::mChatContains[kWorld].size(), 3);
  EXPECT_THAT(Errors(), IsEmpty());
}

// Three forms of announcement have to reach both the tip and channel 22. The expected counts build
// on one another, starting from the one welcome line, so the order of the cases matters.
TEST_F(ChatTest, WhatTheServerSaysToAllIsATipAndStaysInTheChat) {
  struct {
    const char* hex;  // a message with "noon" in it
    size_t lines;
  } cases[] = {{"7803000000040000006e6f6f6e00", 2}, {"7903006e6f6f6e00", 3}, {"8003006e6f6f6e00", 4}};
  for (const auto& [hex, lines] : cases) {
    Order({{"do", "message"}, {"hex", hex}});
    EXPECT_EQ(TextAt("TipsPanel/Tip1/Text"), "noon");
    EXPECT_EQ(ChatDataprovider::mChatContains[22].size(), lines);
    Play(1);
  }
}

// Each blow of 5000 is far more than Ren's 10 health. The pairs are victim first, then victor:
// with Ren as the victim the player has won, and with the two swapped he has lost, which gives the
// two lines in this order.
TEST_F(ChatTest, VictoriesOverPlayersAndDefeatsAreReadAmongTheFights) {
  const Json role{1, 1}, ren{9, 1}, properties{{"Name", "Ren"}, {"Type", 2}, {"Hp", 10}, {"MaxHp", 10}};
  Order({{"do", "add"}, {"object", {{"id", ren}, {"position", {12, 0, 12}}, {"properties", properties}}}});
  for (const auto& [victim, victor] : {std::pair{ren, role}, {role, ren}})
    Order({{"do", "hurt"}, {"id", victim}, {"by", victor}, {"skill", 20010101}, {"damage", 5000}});
  Play(1);
  std::vector<std::string> lines;
  for (const auto& line : ChatDataprovider::mChatContains[kFights]) lines.push_back(line->text);
  EXPECT_THAT(lines, ElementsAre("You have beaten Ren.", "Ren has beaten you."));
}

// The same panel has two sorts of faces: one is put into the input field and sent as text, the
// other appears over the role's head without a line in the chat.
TEST_F(ChatTest, FacesAreTypedAndShownOverTheHeadByTaps) {
  const std::string faces = "ChatFunctionPanel/Window/Faces";
  OpenWindow();
  TapWhenFree(kWindow + "/Say/Faces");
  TapWhenFree(faces + "/Typed3/Tap");
  TapWhenFree(kWindow + "/Say/Send");
  Play(1.5);
  // The tapped face ends as the same tag as a typed #3.
  EXPECT_EQ(LastText(), "[#emoji_03_01]");

  // The bubble is looked up before the tap, so that the wait below watches one object change from
  // hidden to shown.
  const Transform& label = UnitObjectManager::Role()->HudComponent->GetTransform();
  const SceneObject& bubble = label.FindChild("Frame/Emoji")->GetSceneObject();
  TapWhenFree(kWindow + "/Say/Faces");
  TapWhenFree(faces + "/Shown2/Tap");
  EXPECT_TRUE(PlayUntil([&] { return bubble.IsSelfActive(); }));
  EXPECT_FALSE(Widget(faces));
  EXPECT_THAT(Errors(), IsEmpty());
}

// Three links are followed in turn: one to a team, one to a thing, one to a place. They are read
// from the newest world line, so each new line must have arrived before follow is called.
TEST_F(ChatTest, LinksLeadToPlacesThingsAndTeams) {
  OpenWindow();
  // Calls the row's handler with the last link's own data instead of tapping on the words, whose
  // place in the text would depend on the font and the line breaks.
  auto follow = [] {
    const Own<ChatInItem> line = Window().chatContains[kWorld].back();
    const Own<InlineLink> link = dynamic_cast<ChatCommonInItem&>(*line).linkdata.back();
    line->onClickLink(link->type, link->content, link->param);
  };
  follow();  // Mika's
  ASSERT_TRUE(PlayUntil([] { return TeamDataProvider::GetTeamNum() == 3; }));

  TapWhenFree(kWindow + "/Say/Faces");
  Play(0.5);
  TapWhenFree("ChatFunctionPanel/Window/Weapon");
  Play(1.5);
  follow();
  EXPECT_TRUE(Await("ItemInfoPanel/Window/Name"));
  TapWhenFree("ItemInfoPanel/Window/Close");

  const IUnitObject& role = *Ref(UnitObjectManager::Role());
  TapWhenFree(kWindow + "/Say/Faces");
  TapWhenFree("ChatFunctionPanel/Window/Place");
  Play(1.5);
  // Moves the role away after the place was sent. From (16, 16) to (10, 10) is about 8.5, so the
  // distance below 2 can't be met until the link has led him back.
  UnitObjectManager::Role()->SetPosition({16, 0, 16});
  follow();
  EXPECT_TRUE(PlayUntil([&] { return glm::distance(role.Position(), {10, 0, 10}) < 2; }));
  EXPECT_THAT(Errors(), IsEmpty());
}

// Two separate filters: the switch keeps a channel out of the box but not out of the window,
// whereas blocking a player drops his lines before they are stored.
TEST_F(ChatTest, ThePlayerChoosesWhatTheBoxShowsAndWhomHeHears) {
  OpenWindow();
  TapWhenFree(kWindow + "/InBox");
  Order({{"do", "chat"}, {"text", "first"}});
  Play(1);
  EXPECT_EQ(LastText(), "first");
  // The line has reached the window, as the check above shows, yet not the box.
  EXPECT_NE(Box().ChatItems.back()->textitem->text, "first");

  // Turns the channel on again for the box, or the last check on "third" could not succeed.
  TapWhenFree(kWindow + "/InBox");
  TapWhenFree(kWindow +
              "/ChatMainContainer/ChatMainViewport/ChatMainContent/WorldContent/ChatBubbleCell/Head");
  TapWhenFree("PlayerInfoPanel/Window/Block");
  Play(0.5);
  Order({{"do", "chat"}, {"text", "second"}});
  Say("third");
  // The first line, "first" and "third" make three; "second" came from the blocked player and
  // isn't counted.
  EXPECT_EQ(ChatDataprovider::mChatContains[kWorld].size(), 3);
  EXPECT_EQ(Box().ChatItems.back()->textitem->text, "third");
  EXPECT_THAT(Errors(), IsEmpty());
}

// Unsent text is kept for each channel, and in whispers for each partner. It must outlast a change
// of channel, a lost connection and the destruction of the panel, and go once it has been sent.
TEST_F(ChatTest, WhatIsTypedStaysWhileTheWindowIsClosed) {
  const std::string line = kWindow + "/Say/Input";
  auto typed = [](const std::string& path) { return Widget(path)->Get<InputField>()->Content(); };
  OpenWindow();
  TapWhenFree(line);
  TypeText("for all");
  TapWhenFree(kWindow + "/Channels/HornBtn");
  // The horn has its own text, so the field is empty here although the world's text is still kept.
  EXPECT_EQ(typed(line), "");
  mServer.Do({{"do", "drop"}});
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  Play(2);
  OpenWindow();
  EXPECT_EQ(typed(line), "for all");
  TapWhenFree(kWindow + "/Say/Send");
  // The field is cleared some time after the tap, so this waits instead of checking at once.
  EXPECT_TRUE(PlayUntil([&] { return typed(line) == ""; }));

  // Both partners are given the same name, so a text stored by name instead of by number would
  // show up with the wrong one.
  auto whisper = [](int rguid) { Lua(fmt::format("require('Chat').whisper({}, 'Mika')", rguid)); };
  const std::string field = "PrivateChatPanel/Window/Input";
  whisper(7101);
  TapWhenFree(field);
  TypeText("psst");
  // The stranger comes first: his panel must open empty, and opening it must not wipe what was
  // typed for 7101, which is checked second.
  for (auto [partner, text] : {std::pair(7102, ""), {7101, "psst"}}) {
    GUIManager::Instance->DestroyView("PrivateChatPanel");
    whisper(partner);
    Play(0.5);
    EXPECT_EQ(typed(field), text) << partner;
  }
}

// The first line on the horn is free, and the second asks before it takes 50 copper. The answer is
// given after the window has gone, so sending and paying must not depend on the window.
TEST_F(ChatTest, TheHornCostsSomethingAfterItsFreeLine) {
  const int64_t copper = CapitalDataProvider::GetMoneyValueByType(0);
  OpenWindow();
  TapWhenFree(kWindow + "/Channels/HornBtn");
  Say("first");
  Play(5);
  Say("second");
  GUIManager::Instance->DestroyView("ChatMainPanel");  // as at a quest's NPC
  TapWhenFree("MessageBoxPanel/Window/Ok");
  EXPECT_TRUE(PlayUntil([&] { return CapitalDataProvider::GetMoneyValueByType(0) == copper - 50; }));
  OpenWindow();
  TapWhenFree(kWindow + "/Channels/HornBtn");
  Play(1);
  EXPECT_EQ(LastText(), "second");
  // A line that was paid for and sent must not come back as unsent text when the window is built
  // again.
  EXPECT_EQ(Widget(kWindow + "/Say/Input")->Get<InputField>()->Content(), "");
  EXPECT_THAT(Errors(), IsEmpty());
}

// The box must go on taking in lines after its connection was renewed, and must catch up on what
// arrived while another panel covered the screen.
TEST_F(ChatTest, TheBoxGoesOnAfterADropAndAFullScreenPanel) {
  auto shows = [&](const std::string& text) {
    return PlayUntil([&] { return Box().ChatItems.back()->textitem->text == text; });
  };
  EnteredScene();
  mServer.Do({{"do", "drop"}});
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  Play(2);
  Order({{"do", "chat"}, {"text", "back"}});
  EXPECT_TRUE(shows("back"));

  TapWhenFree("MainPanel/content/RT/Menu/Rank_Title");
  Play(1);
  // Sent while the rank panel is open; the box is looked at after that panel is closed.
  Order({{"do", "chat"}, {"text", "meanwhile"}});
  TapWhenFree("RankPanel/content/LT/Common_BtnClose");
  EXPECT_TRUE(shows("meanwhile"));
}

// Follows a voice line from the microphone to the loudspeaker, then the ways in which playing can
// end. Whatever the end, isVoicing must fall back to false, and where the music is checked it must
// be unmuted again.
TEST_F(ChatTest, AVoiceLineIsRecordedSentAndPlayedByTaps) {
  SimulatedPhone::Install("");
  OpenWindow();
  TapWhenFree(kWindow + "/Say/Voice");  // asks for the microphone
  Play(0.5);
  // This tap starts the recording and the next one ends and sends it.
  TapWhenFree(kWindow + "/Say/Voice");
  Play(2.5);
  TapWhenFree(kWindow + "/Say/Voice");
  ASSERT_TRUE(PlayUntil([] { return ChatDataprovider::mChatContains[kWorld].size() == 2; }));
  const Own<ChatBaseItemInfo> line = ChatDataprovider::mChatContains[kWorld].back();
  // The length is kept as text in whole numbers: 2.5 of play gives "2".
  EXPECT_EQ(line->voicelenth, "2");
  Play(0.5);
  EXPECT_EQ(LastText(), "Hello");

  Tap(LastCell().GetTransform().FindChild("Bubble/Play")->GetSceneObject());
  Play(1);
  EXPECT_TRUE(dynamic_cast<ChatCommonInItem&>(*Window().chatContains[kWorld].back()).isVoicing);
  EXPECT_EQ(LastOfMusic(), "Music_mute");
  TapWhenFree(kWindow + "/Close");  // the recording outlasts its row
  // With the window closed no row is left to notice the end, so the provider itself has to clear
  // the flag and bring the music back.
  Play(3);
  EXPECT_FALSE(ChatDataprovider::isVoicing);
  EXPECT_EQ(LastOfMusic(), "Music_unmute");

  Box().ChatItems.back()->onPlayVoice();
  // Set after the call above, so it hits the next call to the voice service, not the download.
  // Moved one line up it would test another failure.
  Lua("VoiceManager.Instance.context.failNextCall = 5");  // the playing, as the download has begun
  Play(1);
  EXPECT_FALSE(ChatDataprovider::isVoicing) << "who is refused waits for no end";
  EXPECT_EQ(LastOfMusic(), "Music_unmute");

  Box().ChatItems.back()->onPlayVoice();
  Play(1);
  EXPECT_TRUE(ChatDataprovider::isVoicing);
  // The event must stop the voice at once, as no frame is played before the check.
  RaiseEvent("Show_Panel", "LoginPanel");
  EXPECT_FALSE(ChatDataprovider::isVoicing) << "the next role can play others";

  // The first body has no & in its first part, the second has dots in place of a file name, and
  // the third names a file that isn't there. The row still answers true to the tap, but nothing
  // may be left marked as playing.
  for (const char* body : {"002id,2,no path", "002id&..,2,no name", "002id&gone,2,no file"}) {
    Hear(kWorld, "Mika", "", body, 0);
    EXPECT_TRUE(Box().ChatItems.back()->onPlayVoice()) << body;
    Play(1);
    EXPECT_FALSE(ChatDataprovider::isVoicing) << body;
  }
}

// With slow answers the second recording starts while the first is still on its way, and neither
// may overwrite the other. After that both ways of failing must be told to the player.
TEST_F(ChatTest, ASpokenLineIsSentWhileTheNextIsRecordedAndALostOneIsTold) {
  SimulatedPhone::Install("");
  OpenWindow();
  TapWhenFree(kWindow + "/Say/Voice");  // asks for the microphone
  Play(0.5);
  Lua("VoiceManager.Instance.context.delay = 1");
  auto lines = [] { return ChatDataprovider::mChatContains[kWorld].size(); };
  for (int line = 0; line < 2; ++line) {
    TapWhenFree(kWindow + "/Say/Voice");
    Play(1.5);
    TapWhenFree(kWindow + "/Say/Voice");
  }
  // Two spoken lines on top of the one that was there.
  EXPECT_TRUE(PlayUntil([&] { return lines() == 3; })) << lines();

  // In the first round the service takes the call and fails in its answer; in the second it
  // refuses the call itself.
  for (const char* failure : {"failNextAnswer", "failNextCall"}) {
    TapWhenFree(kWindow + "/Say/Voice");
    Play(1);
    Lua(fmt::format("VoiceManager.Instance.context.{} = 5", failure));
    TapWhenFree(kWindow + "/Say/Voice");
    EXPECT_TRUE(IsTold("What you said couldn't be sent."));
    // Waits until the tip has gone, or the second round could be satisfied by the tip from the
    // first.
    EXPECT_TRUE(PlayUntil([] { return !Widget("TipsPanel/Tip1/Text"); }));
  }
}

// Long lists are cut to a length, and a player who has scrolled back keeps his place while new
// lines come in.
TEST_F(ChatTest, TheListsStayShortAndALockedOneStaysPut) {
  OpenWindow();
  // A frame after each line lets the panels take them in one by one, as in play, and not as one
  // heap.
  for (int i = 1; i <= 300; ++i) Hear(kWorld, "Mika", "", fmt::format("001line {}", i), 0), Frame();
  EXPECT_EQ(LastText(), "line 300");
  // Of 301 lines the provider and the box keep 81 and the window 200; the limits are separate, and
  // the newest lines are the ones that stay.
  EXPECT_EQ(ChatDataprovider::mChatContains[kWorld].size(), 81);
  EXPECT_EQ(Box().ChatItems.size(), 81);
  EXPECT_EQ(Window().chatContains[kWorld].size(), 200);

  const Vector2 middle = PlaceOf(*Widget(kWindow + "/ChatMainContainer"));
  // Pulling the content down shows older lines, and leaving the end is what locks the list. Five
  // long drags bring the view well away from it.
  for (int i = 0; i < 5; ++i) Drag(middle + Vector2(150, 250), middle + Vector2(150, -250));
  ASSERT_TRUE(Window().isLockScreen);
  const std::string read = LastText();
  Order({{"do", "chat"}, {"text", "new #"}, {"times", 3}});
  Play(1);
  // The lowest row is unchanged, so the new lines were not put below it; the hint counts them
  // instead.
  EXPECT_EQ(LastText(), read);
  const std::string hint = kWindow + "/ChatMainContainer/ChatMainViewport/ChatInfoHint";
  EXPECT_EQ(TextAt(hint + "/ChatInfoHintText"), "New lines: 3");

  // A line arrives in the middle of a drag. The finger moves one unit after held was read, so the
  // row may move by that one unit and no more.
  Press(middle);
  Slide(middle + Vector2(0, 20));
  const Vector2 held = PlaceOf(LastCell());
  Hear(kWorld, "Mika", "", "001new 4", 0);
  Slide(middle + Vector2(0, 21), 1);
  EXPECT_EQ(LastText(), read);
  EXPECT_NEAR(PlaceOf(LastCell()).y, held.y + 1, 0.1f) << "the rows stay under the finger";
  // The finger rests before it lets go, so there is no speed left to carry the list on.
  Frame(0.2);
  Hear(kWorld, "Mika", "", "001new 5", 0);
  Release();
  Play(0.5);
  EXPECT_NEAR(PlaceOf(LastCell()).y, held.y + 1, 1) << "and aren't flung away";
  // The hint leads to the end, which also undoes the lock.
  TapWhenFree(hint);
  Play(0.5);
  EXPECT_EQ(LastText(), "new 5");
  EXPECT_FALSE(Window().isLockScreen);
  EXPECT_THAT(Errors(), IsEmpty());
}

// Locks by the button instead of by scrolling. The lines heard before the window was opened may
// get their rows later, as the player scrolls, but they must not be counted as new.
TEST_F(ChatTest, AHeldListStaysAndCountsOnlyWhatIsNew) {
  const std::string hint = kWindow + "/ChatMainContainer/ChatMainViewport/ChatInfoHint/ChatInfoHintText";
  for (int i = 1; i <= 60; ++i) Hear(kWorld, "Mika", "", fmt::format("001line {}", i), 0);
  OpenWindow();
  TapWhenFree(kWindow + "/LockBtn/ScreenLockPic");
  Order({{"do", "chat"}, {"text", "new #"}, {"times", 3}});
  Play(1);
  EXPECT_EQ(LastText(), "line 60");
  EXPECT_TRUE(Window().isLockScreen);
  const Vector2 middle = PlaceOf(*Widget(kWindow + "/ChatMainContainer"));
  for (int i = 0; i < 3; ++i) Drag(middle + Vector2(150, 200), middle + Vector2(150, -200));
  EXPECT_EQ(TextAt(hint), "New lines: 3") << "older ones aren't new";

  TapWhenFree(kWindow + "/Channels/CurrentBtn");
  Play(0.5);
  EXPECT_FALSE(Window().isLockScreen) << "another channel's list shows its end";
  TapWhenFree(kWindow + "/Channels/WorldBtn");
  Play(0.5);
  // Coming back to the channel builds its list up to the end, with the three lines that were held
  // back.
  EXPECT_EQ(LastText(), "new 3");
  Drag(middle + Vector2(150, 100), middle + Vector2(150, -100));
  EXPECT_TRUE(Window().isLockScreen);
  // The odd letters stand for braces inside an argument. They are turned back after the places
  // have been filled, so the {0} that results stays as text and isn't filled again.
  Hear(kWorld, "Mika", "", "001{0}", 1, "ぷ0ஐ and ぷ", int64_t(9), "", 1001);
  // Dragging back to the end undoes the lock just as a tap on the hint does.
  for (int i = 0; i < 3; ++i) Drag(middle + Vector2(150, -200), middle + Vector2(150, 200));
  Play(1);
  EXPECT_FALSE(Window().isLockScreen);
  EXPECT_EQ(LastText(), "{0} and {");
  EXPECT_THAT(Errors(), IsEmpty());
}

// The whisper panel holds 51 lines, so at the limit each new one pushes out the oldest. The rows
// then move up by one height, and the content must be shifted by as much, so that the reader sees
// the same lines.
TEST_F(ChatTest, WhoReadsAConversationIsNotMovedByANewWhisper) {
  for (int i = 0; i < 55; ++i) Order({{"do", "chat"}, {"text", "psst"}, {"channel", kPrivate}});
  Lua("IView.SetUIData('PrivateChatPanel', { rguid = 7101, name = 'Mika' }) "
      "GUIManager.Instance:CreateView('PrivateChatPanel', true)");
  const std::string list = "PrivateChatPanel/Window/List";
  ASSERT_TRUE(Await(list + "/Viewport/Content/Line51"));
  const SceneObject& row = *Widget(list + "/Viewport/Content/Line40");
  const auto place = [&] {
    return Widget(list + "/Viewport/Content")->Get<RectTransform>()->AnchoredPosition().y;
  };
  const float end = place();
  const Vector2 middle = PlaceOf(*Widget(list));
  Drag(middle, middle - Vector2(0, 150));
  Play(2);
  const float read = place();
  // Makes sure that the drag has really left the end; at the end the list would be expected to
  // follow new lines.
  ASSERT_LT(read, end - 100);
  // Content of 51 rows, so its height divided by 51 is one row. Line40 serves here to reach its
  // parent.
  const float height = row.GetTransform().Parent()->GetSceneObject().Get<RectTransform>()->Size().y / 51;
  Order({{"do", "chat"}, {"text", "psst"}, {"channel", kPrivate}});
  Play(0.5);
  EXPECT_NEAR(place(), read - height, 1) << "the oldest line has gone";

  Press(middle);
  Slide(middle + Vector2(0, 20));
  const float held = place();
  Order({{"do", "chat"}, {"text", "psst"}, {"channel", kPrivate}});
  Slide(middle + Vector2(0, 21), 1);
  // The finger adds 1 and the lost row takes away one height, both counted from held.
  EXPECT_NEAR(place(), held + 1 - height, 1) << "also under a finger";
  EXPECT_THAT(Errors(), IsEmpty());
}

// Feeds the parser one line of each sort. The digits before the text choose how the rest is read,
// and the values after it fill the numbered places.
TEST_F(ChatTest, ReadsEachKindOfLine) {
  const char* mika = "1,2,7101,5,6,7";
  // {1} gives b and {0} gives a, while the letters that stand for braces become a plain {0}.
  EXPECT_EQ(Hear(kWorld, "Mika", mika, "001{1}{0}ぷ0ஐ", 2, "a", "b", int64_t(9), "", 0)->text, "ba{0}");
  // The message claims two billion arguments but brings one; reading must stop at what is there.
  EXPECT_EQ(Hear(kWorld, "Mika", mika, "001{0}", 2'000'000'000, "a")->text, "a");
  EXPECT_EQ(Hear(kWorld, "Kaito", "", "001-1@hi", 0)->historyType, 1);
  // Doubled braces are written as single ones, and what stands before the @ doesn't show.
  EXPECT_EQ(Hear(22, 22, "system", "", "-8@{{x}}")->text, "{x}");
  // A system line without text gives no line at all.
  EXPECT_EQ(Hear(22, 22, "system", "", ""), nullptr);
  // The name and the text are both keys into the vocabulary here and come out as words.
  EXPECT_EQ(Hear(6, "Mika", "Chat_Title", "005Chat_Whispered", 0)->text, "[2#channel6]Chat whispers to you.");
  // A line sent on channel 30 is filed under 13, and the place it came from is added to the name
  // after a dash.
  EXPECT_EQ(Hear(30, "Mika", mika, "001far", "East", 4), ChatDataprovider::mChatContains[13].back());
  EXPECT_THAT(Box().ChatItems.back()->content, HasSubstr("[-1#Mika-East_chatname2_7101]:far"));
  // The record keeps the name as it is. For the box, brackets and underscores are replaced, since
  // they have a meaning inside the name tag.
  EXPECT_EQ(Hear(kWorld, "[FOX]A_n", mika, "001hi", 0)->name, "[FOX]A_n");
  EXPECT_THAT(Box().ChatItems.back()->content, HasSubstr("[-1#［FOX］A  n_chatname2_7101]:hi"));
  // No list is expected for this channel; the line is there to show that the call returns.
  Hear(99, "Mika", mika, "001nowhere", 0);

  const Own<ChatBaseItemInfo> hidden = Hear(22, 22, "system", "", "a-9_b");
  // This form of system line is stored with its text but left out of the box's list.
  EXPECT_EQ(hidden->text, "b");
  EXPECT_NE(ChatDataprovider::mChatMainContains.back(), hidden);

  // For a whisper the player sent himself, rGuid is the partner, 7101, under whom the talk is
  // filed, and SendRguid is the player, 7001.
  const Own<ChatBaseItemInfo> sent =
      Hear(kPrivate, "Kaito", "1,1,7001,0,0,0", "001psst", int64_t(1), "Mika", int64_t(7101), 0, 0);
  EXPECT_EQ(std::pair(sent->rGuid, sent->SendRguid), std::pair(int64_t(7101), int64_t(7001)));

  Order({{"do", "rows"}, {"id", {1, 1}}, {"record", "BlackListRecord"}, {"rows", {{7101}}}});
  // The same sender was heard above, so it is the new row in the block list that makes the result
  // null.
  EXPECT_EQ(Hear(kWorld, "Mika", mika, "001hi", 0), nullptr);
}

// Whispers go into one file for each partner. Clear empties what is in memory, so what a later
// load finds must have come from the file.
TEST_F(ChatTest, APrivateLineIsKeptWhileTheBoxIsHiddenAndNoneIsLostToALoad) {
  ChatLocalDataManager& store = ChatLocalDataManager::Instance();
  auto texts = [&] {
    std::vector<std::string> all;
    for (const ChatItemContent& message : *store.LoadChatDatabyPlayer(7101)) all.push_back(message.content);
    return all;
  };
  store.Clear();
  Box().OnHide();
  Order({{"do", "chat"}, {"text", "one"}, {"channel", kPrivate}});
  store.Clear();
  // Added without a load first. Saving must join it to "one" in the file and not write over it;
  // "three" is then added unsaved, and the load must put it after both.
  store.AddChatDataByPlayer(7101, {.content = "two"});
  store.SaveChatDataByPlayer(7101);
  store.Clear();
  store.AddChatDataByPlayer(7101, {.content = "three"});
  EXPECT_THAT(texts(), ElementsAre("one", "two", "three"));

  store.Clear();
  // A file broken off in the middle must not stop the chat: the history starts again with the next
  // line.
  ReplaceFile(AppPaths::Persistent() / "7001/7101.txt", "[{");
  Order({{"do", "chat"}, {"text", "anew"}, {"channel", kPrivate}});
  EXPECT_THAT(texts(), ElementsAre("anew"));
}

using PrivateChatTest = ClientTest;

// Starts the client three times: as the first role, as the same role after the store was thrown
// away, and as the second role. What was whispered must be there for the first and hidden from the
// second.
TEST_F(PrivateChatTest, TheHistorySurvivesAKillAndIsTheRolesOwn) {
  auto whisperToMika = [&] {
    TapWhenFree(kBox + "/Open");
    Play(1);
    TapWhenFree(kWindow +
                "/ChatMainContainer/ChatMainViewport/ChatMainContent/WorldContent/ChatBubbleCell/Head");
    TapWhenFree("PlayerInfoPanel/Window/Whisper");
    return Await("PrivateChatPanel/Window/Input");
  };
  mServer.Do({{"do", "role"}, {"name", "Second"}});
  ASSERT_TRUE(EnterGame());
  ASSERT_TRUE(whisperToMika());
  TapWhenFree("PrivateChatPanel/Window/Input");
  TypeText("Where?");
  TapWhenFree("PrivateChatPanel/Window/Send");
  ASSERT_TRUE(Await("PrivateChatPanel/Window/List/Viewport/Content/Line2"));

  TapWhenFree("PrivateChatPanel/Window/Close");
  mServer.Do({{"do", "chat"}, {"text", "Hurry!"}, {"channel", ChatChannel::kPrivate}});
  // The whisper came while its panel was closed, so the box marks it as unread.
  ASSERT_TRUE(Await(kBox + "/Whisper"));

  // Drops the store without a save, so the next start has to rely on what was already written.
  ChatLocalDataManager::sInstance = nullptr;  // as the end of the process does
  ASSERT_TRUE(EnterGame());
  EXPECT_TRUE(Await(kBox + "/Whisper")) << "who hasn't read it yet still can";
  ASSERT_TRUE(whisperToMika());
  // Opening the conversation counts as reading it, and the mark goes.
  EXPECT_FALSE(Widget(kBox + "/Whisper"));
  EXPECT_EQ(TextAt("PrivateChatPanel/Window/List/Viewport/Content/Line1"), "Kaito: Where?");
  EXPECT_EQ(TextAt("PrivateChatPanel/Window/List/Viewport/Content/Line2"), "Mika: Meet me at the gate!");

  ASSERT_TRUE(EnterGame(2));
  ASSERT_TRUE(whisperToMika());
  // The second role has the same partner but no lines with him, so the files must be parted by
  // role as well.
  EXPECT_FALSE(Widget("PrivateChatPanel/Window/List/Viewport/Content/Line1"));
  EXPECT_EQ(ChatDataprovider::mChatMainContains.size(), 2);
}

}  // namespace
}  // namespace game
