/*
 * Plays through teams, comrades and gestures by taps and by requests from a second, simulated
 * client, then reads the outcome from the panels, TeamDataProvider and the role's own properties.
 * Changes pass through the server, so most checks wait for a state instead of expecting it at
 * once. The cell and the member list are also tested directly, without a team on the server. The
 * table tests at the end need no game world: they put small tables in place, load them and look at
 * the static results.
 */
#include "Lua.h"
#include "actions/animator/AnimatorComponent.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "audio/VoiceManager.h"
#include "config/TableTest.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/social/relations/ApprenticeData.h"
#include "features/social/relations/SocialActionDataProvider.h"
#include "features/social/team/TeamData.h"
#include "features/social/team/TeamDataProvider.h"
#include "features/social/team/TeamItemRenderer.h"
#include "features/store/CapitalDataProvider.h"
#include "session/commands/GameCommand.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/hud/HUD.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/pointer/UGUIEventListener.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/GameTest.h"

namespace game {
namespace {

using TeamTest = GameTest;

// Walks through a team's life from the panels: found one, invite, go to its target, leave, be
// matched into another and follow its leader.
TEST_F(TeamTest, IsFormedJoinedAndLeftByTaps) {
  // Puts a player nearby, so that the invite list has someone in its first row.
  Order({{"do", "player"}, {"id", {20, 1}}, {"position", {12, 0, 10}}});
  TapWhenFree("MainPanel/content/RT/Menu/Team_Title");
  TapWhenFree("JoinGroupPanel/Window/Find");
  Play(0.5);
  TapWhenFree("JoinGroupHallPanel/Window/Target1/Create");
  TapWhenFree("JoinGroupPanel/Window/Invite");
  TapWhenFree("GroupInvitePanel/Window/List/Viewport/Content/Player1/Invite");
  ASSERT_TRUE(Await("JoinGroupPanel/Window/Member2"));
  EXPECT_EQ(TextAt("JoinGroupPanel/Window/Member1/Note"), "Level 12, leader");
  EXPECT_EQ(TextAt("JoinGroupPanel/Window/Member2/Name"), "Player20");

  const IUnitObject& role = *Ref(UnitObjectManager::Role());
  TapWhenFree("JoinGroupPanel/Window/Target/Go");
  EXPECT_TRUE(PlayUntil([&] { return glm::distance(role.Position(), {20, 0, 18}) < 2; }));
  TapWhenFree("MainPanel/content/RT/Menu/Team_Title");

  // The crown over the head marks a leader. It is there with the role's own team and must go as
  // soon as he has left.
  const SceneObject& crown =
      role.HudComponent->GetTransform().FindChild("Frame/AllowClose/Zudu")->GetSceneObject();
  EXPECT_TRUE(crown.IsSelfActive());
  TapWhenFree("JoinGroupPanel/Window/Leave");
  TapWhenFree("JoinGroupPanel/Window/Find");
  EXPECT_FALSE(crown.IsSelfActive());
  TapWhenFree("JoinGroupHallPanel/Window/Target2/Match");
  // Matching fills the team to three with Mika as the leader, so from here on the role is a
  // follower.
  ASSERT_TRUE(Await("JoinGroupPanel/Window/Member3"));
  EXPECT_EQ(TextAt("JoinGroupPanel/Window/Member3/Name"), "Hired Archer");
  EXPECT_EQ(TeamDataProvider::GetLeaderDataInfo()->memName, "Mika");
  std::vector<Own<TeamDataInfo>> team;
  TeamDataProvider::GetTeamDataList(team, true);
  EXPECT_GT(team.front()->partnerId1, 0);
  EXPECT_TRUE(TeamDataProvider::CheckAllowConvey(22));
  EXPECT_FALSE(TeamDataProvider::CheckAllowConvey(6));

  TapWhenFree("JoinGroupPanel/Window/Close");
  ASSERT_TRUE(Await("MiniMapPanel/content/RT/MiniMap/Mask/Bg/Map/NpcContent/Mika"));
  TapWhenFree("MainLeftPanel/content/LT/ShortCut/SCRight/Team/Tab_TeamMember/Tab_BtnList/ImgBtn_Follow");
  const IUnitObject& mika = *Ref(UnitObjectManager::Instance->FindUnitObjectByRGuid(7101));
  // Both positions are read at each call, since the leader and the follower both move.
  const auto isWithHer = [&] { return glm::distance(role.Position(), mika.Position()) <= 2; };
  EXPECT_TRUE(PlayUntil(isWithHer));

  const Vector3 pond{30, 0, -25};
  Order({{"do", "move"}, {"id", {7101, 1}}, {"position", {30, 0, -25}}});
  ASSERT_TRUE(PlayUntil([&] { return glm::distance(mika.Position(), pond) < 1; }));
  Play(2);
  // The leader stands in the pond itself, and the follower must stop more than 7 away from it.
  EXPECT_GT(glm::distance(role.Position(), pond), 7) << "nobody is led into it";
  Order({{"do", "move"}, {"id", {7101, 1}}, {"position", {12, 0, 12}}});
  // She walks back to where she can be reached, and he comes along without a new tap: the stop at
  // the pond hasn't ended the following.
  EXPECT_TRUE(PlayUntil(isWithHer));
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

// Two clients form teams in both directions, share a voice room and enter a level. The steps build
// on one another: who leads changes on the way, and with it what a request means.
TEST_F(TeamTest, TwoPlayersFormATeamAndSeeEachOtherGo) {
  constexpr int kTeam = 400, kLeave = 3, kInvite = 4, kFollow = 24, kJoin = 35;
  const std::string member = "JoinGroupPanel/Window/Member";
  // Sends a team request as Yuki. The first value says what is asked, and the rest are what that
  // request needs.
  const auto yuki = [&](const nlohmann::json& request) {
    Order({{"do", "visitor sends"}, {"name", "Yuki"}, {"id", kTeam}, {"values", request}});
  };
  Order({{"do", "visit"}, {"name", "Yuki"}});
  TapWhenFree("MainPanel/content/RT/Menu/Team_Title");
  TapWhenFree("JoinGroupPanel/Window/Invite");
  TapWhenFree("GroupInvitePanel/Window/List/Viewport/Content/Player1/Invite");
  // He goes with the invitation still open. It must be closed for the one who asked, or it would
  // hang for good.
  Order({{"do", "visitor leaves"}, {"name", "Yuki"}});
  Order({{"do", "visit"}, {"name", "Yuki"}});
  EXPECT_TRUE(IsTold("Yuki has declined.")) << "his new client can't ask him any more";
  yuki({kJoin, RolePropQueryMgr::RGuid()});
  ASSERT_TRUE(Await(member + "2"));
  yuki({kLeave});
  EXPECT_TRUE(PlayUntil([&] { return !Widget(member + "2"); }));

  // This time Yuki asks, and the player's tap on the message box accepts.
  yuki({kInvite, RolePropQueryMgr::RGuid(), "Kaito"});
  TapWhenFree("MessageBoxPanel/Window/Ok");
  ASSERT_TRUE(Await(member + "2"));
  // Once the player has left, Yuki's team remains and can be found in the list of teams nearby,
  // with Yuki as its leader.
  TapWhenFree("JoinGroupPanel/Window/Leave");
  TapWhenFree("JoinGroupPanel/Window/Close");
  TapWhenFree("MainLeftPanel/content/LT/ShortCut/SCRight/Team/Tab_CreateTeam/ImgBtn_NearTeam");
  TapWhenFree("JoinGroupHallPanel/Window/List/Viewport/Content/Team1/Join");
  EXPECT_TRUE(PlayUntil([] { return TeamDataProvider::GetTeamNum() == 2; }));
  EXPECT_EQ(TeamDataProvider::GetLeaderDataInfo()->memName, "Yuki");
  TapWhenFree("JoinGroupPanel/Window/Close");
  const std::string microphone =
      "MainLeftPanel/content/LT/ShortCut/SCRight/Team/Tab_TeamMember/Tab_BtnList/ImgBtn_mac";
  // The next call to the voice service is refused. The microphone must then stay off, so that the
  // second tap tries again; the one error expected at the end comes from here.
  Lua("VoiceManager.Instance.context.failNextCall = 5");
  TapWhenFree(microphone);
  EXPECT_EQ(PlayerPrefsManager::Instance->MacState(), 0) << "the room was refused";
  TapWhenFree(microphone);
  ASSERT_TRUE(PlayUntil([] { return VoiceManager::Instance->IsRoomEntered(); }));

  constexpr int kDungeons = 512, kEnter = 1, kLevel = 70101001;
  Order({{"do", "visitor sends"}, {"name", "Yuki"}, {"id", kDungeons}, {"values", {kEnter, kLevel}}});
  // Yuki has gone into the level, so his figure is no longer found in the player's scene.
  ASSERT_TRUE(PlayUntil([] {
    return !UnitObjectManager::Instance->FindUnitObjectByRGuid(TeamDataProvider::GetLeaderDataInfo()->rguid);
  }));
  // Following a leader who is inside a level takes the player in after him, which is why there is
  // a bar with a way out to tap.
  TeamDataProvider::FollowCaptain();
  TapWhenFree("CopySceneMainPanel/Bar/Leave");
  EXPECT_TRUE(PlayUntil([] { return !Widget("CopySceneMainPanel/Bar"); }));

  // Enters by the level's number this time, without following, and must still arrive where the
  // leader is.
  GameCommand::SendCustom(kDungeons, kEnter, kLevel);
  EXPECT_TRUE(PlayUntil([] {
    return UnitObjectManager::Instance->FindUnitObjectByRGuid(TeamDataProvider::GetLeaderDataInfo()->rguid);
  })) << "who enters a level in which his leader fights joins him";
  // The room belongs to the team and not to the scene, so it has to outlast the ways in and out.
  EXPECT_TRUE(VoiceManager::Instance->IsRoomEntered());
  GameCommand::SendCustom(kTeam, kLeave);
  EXPECT_TRUE(PlayUntil([] { return !VoiceManager::Instance->IsRoomEntered(); }))
      << "a former team hears nobody";
  EXPECT_EQ(PlayerPrefsManager::Instance->MacState(), 0) << "nor does the next one before a tap";

  yuki({kJoin, RolePropQueryMgr::RGuid()});
  TapWhenFree(microphone);
  ASSERT_TRUE(PlayUntil([] { return VoiceManager::Instance->IsRoomEntered(); }));
  // The roles are now reversed: Yuki has joined the player and follows him.
  yuki({kFollow});
  // The list is fetched again at each try, as it is filled from the data of the moment; Yuki is
  // the last in it.
  EXPECT_TRUE(PlayUntil([] {
    std::vector<Own<TeamDataInfo>> team;
    TeamDataProvider::GetTeamDataList(team, true);
    return team.back()->followTarget == RolePropQueryMgr::RGuid();
  })) << "the leader sees who follows him";
  yuki({kLeave});
  EXPECT_TRUE(PlayUntil([] { return !VoiceManager::Instance->IsRoomEntered(); }))
      << "who is left alone has no button to close his microphone";
  // Exactly one error, the refused room; a second one from any other step would fail here.
  EXPECT_THAT(Errors(), testing::ElementsAre(testing::HasSubstr("EnterRoom Error:5")));
}

// When the leader goes, the follower must be set free and become his own leader. Blocking that
// player then keeps his invitations out.
TEST_F(TeamTest, NobodyFollowsALeaderWhoHasLeft) {
  constexpr int kTeam = 400, kLeave = 3, kInvite = 4;
  const auto yuki = [&](const nlohmann::json& request) {
    Order({{"do", "visitor sends"}, {"name", "Yuki"}, {"id", kTeam}, {"values", request}});
  };
  Order({{"do", "visit"}, {"name", "Yuki"}});
  yuki({kInvite, RolePropQueryMgr::RGuid(), "Kaito"});
  TapWhenFree("MessageBoxPanel/Window/Ok");
  ASSERT_TRUE(PlayUntil([] { return TeamDataProvider::GetTeamNum() == 2; }));
  TeamDataProvider::FollowCaptain();
  // Waits until the following has begun; without this, the wait for 0 below could succeed before
  // anything had happened.
  ASSERT_TRUE(PlayUntil([] { return RolePropQueryMgr::Follow() != 0; }));
  // Kept now, because once he has left LeaderID gives the player's own number, and the block below
  // would name the wrong one.
  const int64_t leader = RolePropQueryMgr::LeaderID();
  yuki({kLeave});
  EXPECT_TRUE(PlayUntil([] { return RolePropQueryMgr::Follow() == 0; }));
  EXPECT_EQ(RolePropQueryMgr::LeaderID(), RolePropQueryMgr::RGuid());

  constexpr int kPlayerInfo = 885, kBlock = 6;
  GameCommand::SendCustom(kTeam, kLeave);
  GameCommand::SendCustom(kPlayerInfo, kBlock, leader);
  Play(1);
  yuki({kInvite, RolePropQueryMgr::RGuid(), "Kaito"});
  Play(1);
  EXPECT_FALSE(Widget("MessageBoxPanel/Window/Ok")) << "who is blocked asks in vain";
}

// Recruiting brings in requests one after another. Refusing the first must let the next one move
// up into its place, and accepting that one must bring in the right player.
TEST_F(TeamTest, TheLeaderAnswersWhoWantsToJoin) {
  TapWhenFree("MainPanel/content/RT/Menu/Team_Title");
  TapWhenFree("JoinGroupPanel/Window/Find");
  TapWhenFree("JoinGroupHallPanel/Window/Target1/Create");
  TeamDataProvider::StartRecruit();
  ASSERT_TRUE(Await("JoinGroupPanel/Window/Request1"));
  // Read before the tap, as the next request will use the same row.
  const std::string refused = TextAt("JoinGroupPanel/Window/Request1/Name");
  TapWhenFree("JoinGroupPanel/Window/Request1/Refuse");
  ASSERT_TRUE(PlayUntil([] { return !Widget("JoinGroupPanel/Window/Request1"); }));
  // Waits for the row to come back with the next request.
  TapWhenFree("JoinGroupPanel/Window/Request1/Accept");
  ASSERT_TRUE(Await("JoinGroupPanel/Window/Member2"));
  EXPECT_NE(TextAt("JoinGroupPanel/Window/Member2/Name"), refused);
  EXPECT_FALSE(Widget("JoinGroupPanel/Window/Request1"));
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

// A comrade title can't be taken without a team, costs copper to raise and brings extra copper
// from foes.
TEST_F(TeamTest, ComradesWearATitleAndFindMoreWithEachFoe) {
  const std::string panel = "ComradePanel/Window/";
  TapWhenFree("MainPanel/content/RT/Menu/Team_Title");
  TapWhenFree("JoinGroupPanel/Window/Comrades");
  // Tried without a team first, so the same button has to refuse now and work after the order
  // below.
  TapWhenFree(panel + "Name1/Take");
  EXPECT_TRUE(IsTold("You need a team for that."));
  Order({{"do", "join team"}});
  TapWhenFree(panel + "Name1/Take");
  TapWhenFree(panel + "Raise");
  ASSERT_TRUE(PlayUntil([&] { return TextAt(panel + "Price") == "300 Copper"; }));
  const SceneObject& label = Ref(UnitObjectManager::Role()->HudComponent)->GetSceneObject();
  EXPECT_EQ(label.GetTransform()
                .FindChild("Frame/AllowClose/TitleObj/TitleText")
                ->GetSceneObject()
                .Get<Text>()
                ->Content(),
            "<color=#c880ff>【 Northern Hills Trio 】</color>");

  const int64_t copper = CapitalDataProvider::GetMoneyValueByType(0);
  // Two foes are struck with the same skill, and together they bring 5 copper.
  for (int foe : {2, 4})
    Order({{"do", "hurt"}, {"id", {foe, 1}}, {"by", {1, 1}}, {"skill", 20010121}, {"damage", 100}});
  EXPECT_EQ(CapitalDataProvider::GetMoneyValueByType(0), copper + 5);
  TapWhenFree(panel + "Part");
  TapWhenFree("MessageBoxPanel/Window/Ok");
  // Parting is asked for once more in a message box, and the number of the comrade team then falls
  // to 0.
  EXPECT_TRUE(PlayUntil([] { return RolePropQueryMgr::ComradeTeamGuid() == 0; }));
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

// The caller passes a list of three empty slots. Two members fill the first two, and the third
// stays null because the list keeps its size, so whoever reads it has to check each slot.
TEST_F(TeamTest, ReadsTheMembersIntoTheCallersList) {
  Order({{"do", "teammate"}, {"rguid", 5'000'000'000}, {"partners", "0,1002,7"}, {"frame", 7001}});
  Order({{"do", "teammate"}, {"rguid", 12}, {"partners", "1,2"}});
  std::vector<Own<TeamDataInfo>> members(3);
  TeamDataProvider::GetTeamDataList(members, false);
  ASSERT_TRUE(members.size() == 3 && members[1] && !members[2]);
  // Larger than 32 bits can hold, so the number must stay 64 bits wide all the way.
  EXPECT_EQ(members[0]->rguid, 5'000'000'000);
  // Of "0,1002,7" the second part is the first partner.
  EXPECT_EQ(members[0]->partnerId1, 1002);
  EXPECT_EQ(members[0]->HeadFrame, 7001);
  // "1,2" lacks the third part, and the field stays 0.
  EXPECT_EQ(members[1]->changePartnerId, 0);
  // Counted from 1, not from 0.
  EXPECT_EQ(members[1]->index, 2);
}

// Builds one cell by hand and changes its data several times, as happens when a cell is used again
// for another member. What the former member left behind must not show.
TEST_F(TeamTest, AMembersCellShowsPartnersHealthAndFrame) {
  SceneObject* row = nullptr;
  LoadUITemplate(
      "Prefab/UI/UIRenderer/TeamItemRenderer",
      [&](const Own<Object>& asset, const Value&) {
        // The row is used right after the load returns, so the callback has to have run by then.
        row = CopyUnder(asset.Get(), Widget("MainPanel/content")->GetTransform());
      },
      false);
  const auto cell = Make<TeamItemRenderer>(row, nullptr);
  const auto member = Make<TeamDataInfo>();
  std::tie(member->rguid, member->memName, member->partnerId2, member->HeadFrame) =
      std::tuple(7101, "Mika", 20010002, 7001);
  cell->setData(ToValue(member));
  cell->updateHP(50, 200);
  // A maximum of 0 must not lead to a division: the bar keeps 50 / 200 = 0.25 from the call
  // before.
  cell->updateHP(1, 0);
  const std::string frame = "MainPanel/content/TeamItemRenderer/Frm_Member";
  EXPECT_EQ(Widget(frame + "/Img_ProgHpBg/Img_ProgHp")->Get<Image>()->FillAmount(), 0.25f);
  EXPECT_EQ(RectOf(*row).SizeDelta(), Vector2(262, 100));
  EXPECT_TRUE(Widget(frame + "/Img_iconbg/frameIcon"));
  UGUIEventListener::Get(*row).onClick(row);
  EXPECT_TRUE(Await("PlayerInfoPanel/Window/Name"));

  const auto isGray = [&] {
    return GameTools::GetButtonGray(Widget(frame + "/Partner2/Img_icon")->Get<Image>());
  };
  // The life state is stored under the member and the partner, and shows when the data is set
  // again.
  cell->setPartnerLifeState(7101, 20010002, 0);
  cell->setData(ToValue(member));
  EXPECT_TRUE(isGray());
  // The partner's number is the same but the member is another, so the gray must go. The name is a
  // key that is shown as words, and a frame of 0 removes the picture.
  std::tie(member->rguid, member->memName, member->HeadFrame) = std::tuple(5, "Team_Mercenary", 0);
  cell->setData(ToValue(member));
  EXPECT_FALSE(isGray()) << "another member's partner";
  EXPECT_EQ(TextAt(frame + "/Txt_Name"), "Hired Archer");
  EXPECT_FALSE(Widget(frame + "/Img_iconbg/frameIcon"));
  UGUIEventListener::Get(*row).onClick(row);
  Play(1);
  // The first click sent one request for a player's info. This member is hired, so the second
  // click must not add another.
  EXPECT_EQ(Sent(885).size(), 1);
}

// The animation starts and stops on the server's answer, hence the waits after both requests.
TEST_F(TeamTest, ASocialActionIsPlayedAndBrokenOffThroughTheServer) {
  SocialActionDataProvider::SendPlayAction(1);
  AnimatorComponent& body = *UnitObjectManager::Role()->AnimatorComponent;
  EXPECT_TRUE(PlayUntil([&] { return body.isAnimName("Call"); }));
  SocialActionDataProvider::SendBreakAction(1);
  EXPECT_TRUE(PlayUntil([&] { return !body.isAnimName("Call"); }));
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

// Goes through four gestures by taps: one that ends by itself, one that gives the role something
// to carry, one for two that is stopped by a button, and a handstand in several parts.
TEST_F(TeamTest, GesturesAreMadeAndEndedByTaps) {
  const std::string list = "SocialActionPanel/Window/Action";
  Order({{"do", "player"}, {"id", {20, 1}}, {"position", {12, 0, 10}}});
  IUnitObject& role = *Ref(UnitObjectManager::Role());
  TapWhenFree("MainPanel/content/RT/Menu/Social_Title");
  TapWhenFree(list + "1/Play");
  EXPECT_TRUE(PlayUntil([&] { return role.AnimatorComponent->isAnimName("Call"); }));
  const SceneObject& bubble = role.HudComponent->GetTransform().FindChild("Frame/speak")->GetSceneObject();
  EXPECT_TRUE(PlayUntil([&] { return bubble.IsSelfActive(); }));
  EXPECT_TRUE(PlayUntil([&] { return !role.AnimatorComponent->isAnimName("Call"); }));

  Order({{"do", "take"}, {"item", 500002}});
  TapWhenFree("MainPanel/content/RT/Menu/Social_Title");
  TapWhenFree(list + "2/Play");
  EXPECT_TRUE(IsTold("Carry this for it: Fox Tail"));
  TapWhenFree("MainPanel/content/RT/Menu/Social_Title");
  TapWhenFree(list + "3/Play");
  // The role may be either of the two in the embrace, so one of both states is enough here, while
  // at the end both must be false.
  EXPECT_TRUE(PlayUntil([&] { return role.CheckEmbraceStatus() || role.CheckBEmbraceStatus(); }));
  TapWhenFree("ChatPanel/content/CB/ChatContent/Stop");
  EXPECT_TRUE(PlayUntil([&] { return !role.CheckEmbraceStatus() && !role.CheckBEmbraceStatus(); }));

  // Done a second time with one very long frame in the middle. The parts must still follow one
  // another, so that the walk isn't skipped and the role ends up idle.
  for (const bool pauses : {false, true}) {
    TapWhenFree("MainPanel/content/RT/Menu/Social_Title");
    TapWhenFree(list + "4/Play");
    EXPECT_TRUE(PlayUntil([&] { return role.AnimatorComponent->isAnimName("ToHandstand"); }));
    if (pauses) Frame(5);
    EXPECT_TRUE(PlayUntil([&] { return role.AnimatorComponent->isHandstandWalk(); }));
    EXPECT_TRUE(PlayUntil([&] { return role.AnimatorComponent->isIdle(); }));
  }
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

// The loaded tables are static, so a temporary object is enough to clear them, and without that
// their rows would stay for the tests that follow.
class SocialTablesTest : public TableTest {
 protected:
  ~SocialTablesTest() override {
    TeamData().Clear();
    ApprenticeData().Clear();
  }
};

// Type 5 stays out of the list because its first row has NeedList 1, though its second has none.
// Where keys repeat, the two dictionaries differ: by id the last row counts, so type is 2, and by
// ActID the first, whose type is 0. Both rows are still kept under type 5.
TEST_F(SocialTablesTest, TheFirstRowOfAMainTypeDecidesWhetherItIsListed) {
  PutTable("team",
           "<teams><team id='1' maintype='5' NeedList='1' ActID='3'/><team id='1' maintype='5' ActID='3' "
           "type='2'/><team id='2' maintype='6'/></teams>");
  Make<TeamData>()->Init();
  EXPECT_THAT(TeamData::mTypes, testing::ElementsAre(6));
  EXPECT_EQ(TeamData::mAllConfigDic.Find(1)->type, 2);
  EXPECT_EQ(TeamData::mConfigDicKey_ActId.Find(3)->type, 0);
  EXPECT_EQ(TeamData::mConfigDic[5].size(), 2);
}

// "2:x" has two parts and is taken: type 2, and a count of 0 as x is no number. "3:500:1" has
// three parts and is passed over, so it doesn't replace the 2.
TEST_F(SocialTablesTest, OnlyACostOfTwoPartsCounts) {
  PutTable("apprentice",
           "<apprentices><apprentice ID='Master' Cost='2:x'/><apprentice ID='Master' "
           "Cost='3:500:1'/><apprentice ID='Chuangong' Time='900'/></apprentices>");
  ApprenticeData().Init();
  EXPECT_EQ(ApprenticeData::GetStCondition()->cost_type, 2);
  EXPECT_EQ(ApprenticeData::GetStCondition()->cost_count, 0);
  EXPECT_EQ(ApprenticeData::GetCgCondition()->cg_time, 900);
}

}  // namespace
}  // namespace game
