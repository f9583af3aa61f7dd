
/*
 * Checks how labels follow their units, show and hide, take their colours and bars, and are pooled
 * and reused. Tests add units, change them through properties, events or direct calls, and read
 * the children of the template afterwards. Visibility is settled by a periodic check, so
 * AwaitCheck usually comes between a change and a look at it. A label belongs to its unit only for
 * a while: when the unit goes or needs another kind, the label returns to the pool, and several
 * tests empty the pool first to know which label comes next.
 */
#include "AllocationCount.h"
#include "Lua.h"
#include "actions/links/LinkNpcManager.h"
#include "app/defines/GameDefine.h"
#include "app/scripting/LuaManager.h"
#include "camera/CameraManager.h"
#include "config/texts/TextData.h"
#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Text.h"
#include "features/quests/achievements/AchievementData.h"
#include "session/gm/GMManager.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDManager.h"
#include "ui/hud/HUDMonster.h"
#include "ui/hud/HUDPool.h"
#include "ui/hud/HUDRole.h"
#include "ui/hud/LabelTest.h"
#include "ui/hud/parts/LabelTexts.h"
#include "ui/hud/parts/LabelTitle.h"
#include "ui/panels/Widgets.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/PlayerObject.h"
#include "units/shared/Surroundings.h"
#include "units/shared/UnitMarks.h"

namespace game {

namespace {

using Kind = HUDManager::HUDType;

// Players' templates nest their name and bar, while other units have "Name" and "HpBg" directly
// below the label.
const std::string kPlayersName = "Frame/AllowClose/Name", kPlayersBar = "Frame/AllowClose/HPbg";

// The full markup of a player's line: "90e3e8" and "Aki" give
// <color=#90e3e8><size=20>Aki</size></color>. Lines of NPCs carry no size.
std::string PlayersLine(const char* color, const char* name) {
  return fmt::format("<color=#{}><size=20>{}</size></color>", color, name);
}

}  // namespace

// The label's origin must lie within a tenth of a pixel of the projected head. When the distance
// shrinks to 3, the fox's label is hidden and can no longer be found by its owner, while the
// role's own stays.
TEST_F(LabelTest, FollowsTheHeadAndHidesByDistance) {
  NpcObject& fox = AddNpc(20, kFox, {12, 0, 14});
  AwaitCheck();
  Vector2 head = CameraManager::Instance->mCurrentCamera->WorldToScreen(fox.GetHeadPosition());
  EXPECT_LT(glm::distance(fox.HudComponent->RTransform()->LocalToScreen({0, 0}), head), 0.1f);
  EXPECT_TRUE(Shows(fox, "Name"));
  EXPECT_EQ(Labels().GetHUDByOwner(&fox), fox.HudComponent.Get());

  Labels().SetCameraDistance(3);
  AwaitCheck();
  EXPECT_FALSE(Shows(fox, "Name") || Shows(fox, "HpBg"));
  EXPECT_FALSE(Labels().GetHUDByOwner(&fox));
  EXPECT_TRUE(Shows(Role(), kPlayersName));
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(LabelTest, ShowsWhileOnlyTheHeadIsInSight) {
  const Camera& camera = *CameraManager::Instance->mCurrentCamera;
  // The camera has to stop following, or it would move away from the place it is given next. From
  // two units behind the head, looking straight ahead, the feet are out of view.
  CameraManager::Instance->StopFollow(true);
  camera.GetTransform().SetPosition(Role().GetHeadPosition() - 2.0f * kForward);
  camera.GetTransform().SetRotation(kNoRotation);
  AwaitCheck();
  EXPECT_FALSE(camera.Sees(Role().Position()));
  EXPECT_TRUE(Shows(Role(), kPlayersName));
}

TEST_F(LabelTest, AreDrawnFarToNearWithBossesOnTop) {
  // Listed in the order in which they should be drawn: the far fox, the near one, the role, and
  // last the boss, although it stands farthest away.
  std::vector<IUnitObject*> drawn{&AddNpc(20, kFox, {10, 0, 18}), &AddNpc(21, kFox, {10, 0, 15}), &Role(),
                                  &AddNpc(22, kFoxKing, {11, 0, 19})};
  // Turning the list round first makes sure that the order comes from sorting and not from the
  // order of creation.
  std::ranges::reverse(Labels().SortHUDs());
  Frames(30);
  EXPECT_TRUE(std::ranges::is_sorted(
      drawn, {}, [](IUnitObject* unit) { return unit->HudComponent->RTransform()->SiblingIndex(); }));
}

TEST_F(LabelTest, AllVanishFromThePictureAtOnce) {
  // Renders a frame and reads the pixel where the role's bar lies. Comparing it with the first
  // reading tells whether the bar is in the picture, whichever way it was hidden.
  auto barPixel = [&] {
    Frame();
    Vector2 place = Child<RectTransform>(Role(), kPlayersBar).LocalToScreen({0, 0});
    return Screen::Pixels().At(int(place.x), int(place.y));
  };
  AwaitCheck();
  auto shown = barPixel();
  Labels().SetHUDState(false);
  EXPECT_NE(barPixel(), shown);
  // Each hider is kept separately: the first one lets go below, but the labels stay away until the
  // shot has let go too.
  Labels().SetHUDState(false, HUDManager::Hider::Shot);
  Labels().SetHUDState(true);
  EXPECT_NE(barPixel(), shown) << "a shot of the camera still hides them";
  Labels().SetHUDState(true, HUDManager::Hider::Shot);
  EXPECT_EQ(barPixel(), shown);
  Labels().CameraCullLayer("HUD", false);
  EXPECT_NE(barPixel(), shown);
  // A tester can hide all but them.
  GMManager::Instance->SetGMAccess(true);
  // The layer is still switched off from above, so it is this mode that brings the labels back.
  GMManager::Instance->SetUIRootVisible(GMManager::HideUIMode::ShowHUD);
  EXPECT_EQ(barPixel(), shown);
}

// A foe's colour comes from its initiative unless the server names one. Of these colours only
// b2dd93 takes the health bar away. Each case gets a unit of its own, with the ids 20 to 23.
TEST_F(LabelTest, AFoesNameAndBarFollowTheServer) {
  struct Case {
    Json properties;
    std::string color;
    bool hasBar;
  };
  int number = 20;
  for (const Case& foe :
       {Case{{{"Initiative", 0}}, "ffd71c", true}, Case{{{"Initiative", 1}}, "ff444c", true},
        Case{{{"NameColor", "123456"}}, "123456", true}, Case{{{"NameColor", "b2dd93"}}, "b2dd93", false}}) {
    NpcObject& fox = AddNpc(number++, kFox, {12, 0, 14}, foe.properties);
    AwaitCheck();
    EXPECT_TRUE(Line(fox, "Name").starts_with("<color=#" + foe.color + ">")) << Line(fox, "Name");
    EXPECT_EQ(Shows(fox, "HpBg"), foe.hasBar) << foe.color;
    EXPECT_EQ(SpriteName(fox, "HpBg/Hp"), "xuetiao_guai");
  }
}

// Health is 80 of 60 + 40 = 100, so the bar stands at 0.8. A shield of 10 reaches to 0.9 behind
// it, and one of 20 exactly to the end. With 30 the sum of 110 no longer fits, so the shield lies
// over the health with its own share, 0.3.
TEST_F(LabelTest, AShieldLiesBehindTheHealthOrOverIt) {
  NpcObject& fox = AddNpc(20, kFox, {12, 0, 14});
  Change(20, {{"Hp", 80}, {"MaxHp", 60}, {"MaxHpAdd", 40}});
  AwaitCheck();
  EXPECT_FLOAT_EQ(Fill(fox, "HpBg/Hp"), 0.8f);
  for (auto [shield, behind, over] :
       {std::tuple{10, 0.9f, 0.0f}, {20, 1.0f, 0.0f}, {30, 0.0f, 0.3f}, {0, 0.0f, 0.0f}}) {
    fox.HudComponent->UpdateShield(shield);
    // A hidden shield may keep its old fill, so it is read as 0.
    auto seen = [&](const char* path) { return Shows(fox, path) ? Fill(fox, path) : 0; };
    EXPECT_FLOAT_EQ(seen("HpBg/Shield1"), behind) << shield;
    EXPECT_FLOAT_EQ(seen("HpBg/Shield2"), over) << shield;
  }
}

// Puts on as many marks as it can, lets the label go back to the pool and gives it to another
// player. With the pool emptied at the start, the freed label is the one that the next player
// gets.
TEST_F(LabelTest, AReusedLabelShowsNothingOfItsFormerOwner) {
  Labels().GetHUD()->Release();
  Ref<HUDRole> label = LabelOf<HUDRole>(AddPlayer(20, {12, 0, 14}));
  label->ShowPK(true);
  label->ShowChase(true);
  label->IsLeader(true, 2);
  label->UpdateShield(5);
  label->ShowEmoji(true, "smile");
  label->CurrentSpeakUI("mine");
  RaiseEvent("SendMiniEmoji", ValueList{20, 0, "emoji_01", true});
  const std::vector<std::string> marks{"Frame/AllowClose/PK",       "Frame/chase", "Frame/AllowClose/Zudu",
                                       "Frame/AllowClose/emoticon", "Frame/speak", "Frame/Emoji"};
  // Asks for the mark's own switch, so that the answer doesn't depend on whether its parents are
  // shown at this moment.
  for (const std::string& mark : marks)
    EXPECT_TRUE(Widgets::At<SceneObject>(&label->GetTransform(), mark)->IsSelfActive()) << mark;
  Remove(20);
  // The label is let go some time after its unit is removed. Adding the next player earlier would
  // give it a different label.
  ASSERT_TRUE(PlayUntil([&] { return !label->Owner(); }));

  PlayerObject& next = AddPlayer(21, {12, 0, 14});
  AwaitCheck();
  ASSERT_EQ(next.HudComponent, label);
  EXPECT_EQ(Line(next, kPlayersName), PlayersLine("90e3e8", "Player21"));
  for (const std::string& mark : marks) EXPECT_FALSE(Shows(next, mark)) << mark;
}

// The second line starts the six seconds anew: after 4 + 5.5 seconds the bubble is still there,
// 5.5 into its own time. The last second passes while the label is inactive, and at 6.5 the line
// has to be over all the same.
TEST_F(LabelTest, AChatLineStaysForSixSecondsAndEndsUnderAHiddenLabelToo) {
  PlayerObject& speaker = AddPlayer(20, {12, 0, 14});
  AwaitCheck();
  const char* bubble = "Frame/speak";
  speaker.ShowSpeakUI(true, "Hm.", 2);
  speaker.CurrentSpeakUI("Hello!");
  Play(4);
  speaker.CurrentSpeakUI("Hello?");
  Play(5.5);
  EXPECT_TRUE(Shows(speaker, bubble));
  speaker.HudComponent->GetSceneObject().SetActive(false);
  Play(1);
  speaker.HudComponent->GetSceneObject().SetActive(true);
  EXPECT_FALSE(Shows(speaker, bubble));
}

// The colour, icon and bar follow from the other player's status and evil value. An evil value of
// 50 or 500 gives an icon, but at level 2 even 500 counts for nothing. Only status 3 brings the
// health bar.
TEST_F(LabelTest, APlayersLineTellsHowHeStandsToTheRole) {
  ASSERT_TRUE(GoToScene(1002));  // where players may kill
  Change(kRole, {{"PKStatus", 1}});
  struct Case {
    Json properties;
    const char* color;
    std::string icon;
    bool hasBar;
  };
  int number = 20;
  for (const Case& player : {Case{{{"PKStatus", 1}}, "90e3e8", "", false},
                             Case{{{"PKStatus", 1}, {"EvilValue", 50}}, "F0A31A", "moshi_shane", false},
                             Case{{{"PKStatus", 1}, {"EvilValue", 500}}, "FF0000", "moshi_shalu", false},
                             Case{{{"PKStatus", 1}, {"EvilValue", 500}, {"Level", 2}}, "90e3e8", "", false},
                             Case{{{"PKStatus", 3}}, "FF0000", "", true}}) {
    Json properties = player.properties;
    properties["Name"] = "Aki";
    // Placed two units in front of the role, whichever way he faces after the change of scene.
    PlayerObject& aki =
        AddPlayer(number++, Role().Position() + Role().Rotation() * Vector3(0, 0, 2), properties);
    AwaitCheck();
    EXPECT_EQ(Line(aki, kPlayersName), PlayersLine(player.color, "Aki")) << properties;
    EXPECT_EQ(Shows(aki, kPlayersName + "/PKDi") ? SpriteName(aki, kPlayersName + "/PKDi/PKStatus") : "",
              player.icon)
        << properties;
    EXPECT_EQ(Shows(aki, kPlayersBar), player.hasBar) << properties;
  }

  // The first player of the table, whose line was plain so far. After the two calls with true he
  // has the enemy's colour and bar, although PLAYER came last; TEAM_PLAYER with false then gives
  // him the team's colour.
  IUnitObject& aki = *Find(20);
  aki.HudComponent->ChangeTeam(Kind::ENEMY_PLAYER, true);
  aki.HudComponent->ChangeTeam(Kind::PLAYER, true);
  EXPECT_EQ(Line(aki, kPlayersName), PlayersLine("ff444c", "Aki"));
  EXPECT_EQ(SpriteName(aki, kPlayersBar + "/Hp"), "xuetiao_zhu01");
  aki.HudComponent->ChangeTeam(Kind::TEAM_PLAYER, false);
  EXPECT_EQ(Line(aki, kPlayersName), PlayersLine("4bfa6c", "Aki"));
}

// If the tag were obeyed, the line would be hundreds of units high; a small height shows that it
// is treated as plain letters.
TEST_F(LabelTest, MarkupInAPlayersNameIsOnlyText) {
  PlayerObject& player = AddPlayer(20, {12, 0, 14}, {{"Name", "<size=500>Aki"}});
  AwaitCheck();
  EXPECT_LT(Child<Text>(player, kPlayersName).PreferredHeight(), 40);
}

// Needs no scene, as these functions only work on strings. A name with the same last bracket as
// the role's loses its brackets: "A(b)(12)" beside "Bo(12)" becomes "A". A name without any is
// kept. For a master's name only a bracket within the bracket is dropped, so "A(B)" stays whole.
TEST(LabelTextsTest, NamesOnTheFightServer) {
  EXPECT_EQ(LabelTexts::WithHomeServer("A(b)(12)", "Bo(12)"), "A");
  EXPECT_EQ(LabelTexts::WithHomeServer("Aki", "Bo(12)"), "Aki");
  EXPECT_EQ(LabelTexts::WithoutMastersServer("A(B(C))"), "A(B)");
  EXPECT_EQ(LabelTexts::WithoutMastersServer("A(B)"), "A(B)");
}

// The bubble's size is compared too, as it has to fit the text. An empty icon name removes the
// icon, and false ends the bubble.
TEST_F(LabelTest, AnNpcsQuestIconAndBubbleComeWithTheNextCheck) {
  NpcObject& keeper = AddNpc(20, kGatekeeper, {9, 0, 14});
  keeper.HudComponent->UpdateHudTaskFlag(nullptr, "quest_offer");
  keeper.ShowSpeakUI(true, "Halt!", 0);
  AwaitCheck();
  EXPECT_TRUE(Shows(keeper, "taskIcon") && Shows(keeper, "speak"));
  EXPECT_EQ(Child<RectTransform>(keeper, "speak").Size(), Vector2(140, 76));

  keeper.HudComponent->UpdateHudTaskFlag(nullptr, "");
  keeper.ShowSpeakUI(false, "", 0);
  AwaitCheck();
  EXPECT_FALSE(Shows(keeper, "taskIcon") || Shows(keeper, "speak"));
}

// Follows the gauge through its three ends: it runs out, it is broken, and it starts again after a
// late update. Each end must hide it and raise one event.
TEST_F(LabelTest, TheGaugeOfASkillFillsOrIsBroken) {
  NpcObject &king = AddNpc(20, kFoxKing, {12, 0, 16}), &fox = AddNpc(21, kFox, {9, 0, 14});
  std::vector<std::string>& ends = Heard("BossBreakSkillEndEvent");
  // The event carries the caster's id, by which the labels tell their own gauge from another's:
  // when the king starts, the fox's stays invisible.
  auto start = [](IUnitObject& caster) {
    RaiseEvent("ShowBreakSkillEvent", ValueList{ToValue(caster.Ident()), 3, 1.0f});
  };
  auto alpha = [](IUnitObject& caster) { return Child<CanvasGroup>(caster, "BreakSkill").Alpha(); };
  // Counts active effects directly below the given parent only, so one inside the gauge is not
  // mistaken for one beside it.
  auto effects = [](const Transform& parent) {
    int shown = 0;
    for (int i = 0; i < parent.ChildCount(); ++i) {
      const SceneObject& child = parent.Child(i).GetSceneObject();
      shown += child.IsActive() && child.Name().find("UI_ZJM") != std::string::npos;
    }
    return shown;
  };

  start(king);
  EXPECT_EQ(alpha(fox), 0);
  Frames(16);
  EXPECT_NEAR(Fill(king, "BreakSkill/Progress/Image"), 0.5f, 0.01f);
  // The same update twice must light the mark only once; the count of children below would
  // otherwise be 3.
  for (int twice = 0; twice < 2; ++twice)
    RaiseEvent("UpdateBreakSkillEvent", ValueList{ToValue(king.Ident()), 1});
  Frame();
  EXPECT_TRUE(Shows(king, "BreakSkill/Break2/Break") && Shows(king, "BreakSkill/Break3"));
  EXPECT_FALSE(Shows(king, "BreakSkill/Break3/Break") || Shows(king, "BreakSkill/Break4"));
  EXPECT_EQ(Child<Transform>(king, "BreakSkill/Break3").ChildCount(), 2) << "its mark and one light";
  // Together with the frames above this is more than the gauge's whole time, so it ends without
  // having been broken.
  Frames(35);
  EXPECT_EQ(ends.size(), 1);
  EXPECT_EQ(alpha(king), 0);

  // Two that are broken in the same moment.
  for (IUnitObject* caster : {&king, &fox}) start(*caster);
  for (IUnitObject* caster : {&king, &fox}) RaiseEvent("BreakSkillEvent", ToValue(caster->Ident()));
  // One end from the gauge that ran out and one for each of the two broken now.
  EXPECT_EQ(ends.size(), 3);
  EXPECT_EQ(alpha(king) + alpha(fox), 0);
  EXPECT_EQ(effects(king.HudComponent->GetTransform()), 1) << "outside the gauge, which has vanished";
  Frames(35);
  EXPECT_EQ(effects(king.HudComponent->GetTransform()), 0);
  // Arrives while no gauge is running. The next start must not inherit a light from it.
  RaiseEvent("UpdateBreakSkillEvent", ValueList{ToValue(king.Ident()), 1});
  start(king);
  EXPECT_EQ(effects(Child<Transform>(king, "BreakSkill/Break3")), 0) << "no light of the last time";
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

// The cannon first offers its charge to the role; once it belongs to camp 2 it offers the seal
// instead. The counts at the end also show that neither tap set off the other action.
TEST_F(LabelTest, ACannonIsChargedByItsCampAndSealedByTheOther) {
  NpcObject& cannon = AddNpc(20, kFox, {12, 0, 14});
  cannon.SetScript("WorldWarCannon");
  cannon.npcConfigData()->WarSealType = 1;
  Role().mWorldWarTeamStatus = 3;
  std::vector<std::string>&charges = Heard("VantorBattleChargeNpc"), &seals = Heard("VantorBattleSealNpc");
  // In the very frame in which it appears.
  for (int frame = 0; frame < 5 && !Shows(cannon, "WarUnit/Charge"); ++frame) Frame();
  Tap(Child<SceneObject>(cannon, "WarUnit/Charge/ChargeBg"));
  cannon.mWorldWarCamp = 2;
  AwaitCheck();
  EXPECT_FALSE(Shows(cannon, "WarUnit/Charge"));
  Frames(10);  // or the tap would be the second half of a double tap
  Tap(Child<SceneObject>(cannon, "WarUnit/Seal/SealBg"));
  EXPECT_EQ(charges.size(), 1);
  EXPECT_EQ(seals.size(), 1);
}

TEST_F(LabelTest, ThePoolHoldsALabelOnceAndOutlivesARestart) {
  HUDPool& pool = *Labels().GetHUD();
  pool.Release();
  Ref<HUD> enemy = pool.GetCacheHUD(Kind::ENEMY_PLAYER);
  // Freeing it twice must leave one entry: the first request gets this label, the second a
  // different one. A label freed as an enemy serves a team player too, as the kinds of players
  // share their labels.
  pool.FreeHud(enemy.Get());
  pool.FreeHud(enemy.Get());
  EXPECT_EQ(pool.GetCacheHUD(Kind::TEAM_PLAYER), enemy.Get());
  EXPECT_NE(pool.GetCacheHUD(Kind::PLAYER), enemy.Get());
  // A kind without a template gives no label.
  EXPECT_FALSE(pool.GetCacheHUD(Kind::NONE));

  std::vector<Ref<HUD>> items;
  for (int i = 0; i < 5; ++i) items.push_back(pool.GetCacheHUD(Kind::ITEM));
  for (const Ref<HUD>& item : items) pool.FreeHud(item.Get());
  // Of the five free item labels three are destroyed and two kept for reuse. A Ref to a destroyed
  // label compares equal to null, which is what the counts rely on, and the frame lets the
  // destruction happen.
  Labels().CleanCache();
  Frame();
  EXPECT_EQ(std::ranges::count(items, nullptr), 3);

  // Takes the last two at once, without a frame in between. The pool has to give out labels
  // afterwards, and the root must have its pictures.
  Labels().DestroyAllLabels();
  EXPECT_EQ(std::ranges::count(items, nullptr), 5);
  EXPECT_TRUE(pool.GetCacheHUD(Kind::ITEM));
  EXPECT_TRUE(Labels().mHUDRoot->FindChild("Pictures"));
}

// The units cover the different cases: the role, another player, a fox, a gatekeeper and a fox far
// away.
TEST_F(LabelTest, AllocateNothingInAFrame) {
  std::vector<IUnitObject*> units{&Role(), &AddPlayer(20, {9, 0, 13}), &AddNpc(21, kFox, {12, 0, 14}),
                                  &AddNpc(22, kGatekeeper, {8, 0, 15}), &AddNpc(23, kFox, {30, 0, 30})};
  // Lets the labels settle first, so that what they allocate when they appear isn't counted.
  Frames(45);
  size_t allocations = 0;
  for (int frame = 0; frame < 30; ++frame) {
    // The whole frame runs before the counter is made. Only the labels' own work, called once more
    // by hand, falls within the count.
    Frame();
    AllocationCount count;
    Labels().OnFrame();
    for (IUnitObject* unit : units) {
      unit->HudComponent->OnFrame();
      unit->HudComponent->OnAfterFrame();
    }
    allocations += count.Since();
  }
  EXPECT_EQ(allocations, 0);
}

// One NPC changes labels three times, and each kind has another template: the second has "name" in
// small letters, so the paths differ as well.
TEST_F(LabelTest, ItemsTrialsAndStatuesHaveLinesOfTheirOwn) {
  NpcObject& npc = AddNpc(20, kGatekeeper, {9, 0, 14});
  TakeLabel(npc, Kind::KILLSTARNPC)->InitHUD(&npc, "Trial", 0, 0, Kind::KILLSTARNPC);
  npc.HudComponent->ShowNpcState(2);
  // An empty name is replaced by "unknown".
  npc.HudComponent->UpdateHudName(nullptr, "");
  AwaitCheck();
  EXPECT_EQ(Line(npc, "Name"), "<color=#b2dd93>unknown</color>");
  EXPECT_TRUE(Shows(npc, "fightIcon"));

  npc.AddGuildWorldWarNpcHud("Leaves", 0, "Aki");
  AwaitCheck();
  // The two lines are joined to compare them at once: the name has a colour and the guild's has
  // none.
  EXPECT_EQ(Line(npc, "name") + Line(npc, "guildName"), "<color=#4dd2ff>Aki</color>Leaves");
  EXPECT_FALSE(Shows(npc, "TitleObj"));

  // An item's colour is looked up by its quality, here 3, in the texts. The entry is set here so
  // that the expected colour is known.
  TextData::mTextDic["Quality_light_RGB_3"] = "60b0ff";
  TakeLabel(npc, Kind::ITEM)->InitHUD(&npc, "Sword", 3, Kind::ITEM);
  AwaitCheck();
  EXPECT_EQ(Line(npc, "Name"), "<color=#60b0ff>Sword</color>");
  // An item's label hangs half a unit above its position and not at a head.
  Vector2 above =
      CameraManager::Instance->mCurrentCamera->WorldToScreen(npc.Position() + Vector3(0, 0.5f, 0));
  EXPECT_LT(glm::distance(npc.HudComponent->RTransform()->LocalToScreen({0, 0}), above), 0.1f);
}

// The subtype decides what fills {0}. HaveStudents picks from the list of students, counted from
// 1: 2 gives "Bo", and 3 lies past the end and gives nothing. Without a guild the whole title is
// empty, not just the gap. The comrades' title ignores the pattern and joins its own parts.
TEST_F(LabelTest, ATitleTakesItsNamesFromTheWearer) {
  Change(kRole, {{"StudentName", "Aki,Bo"},
                 {"TeacherName", "<b>Jo"},
                 {"ComradeTitle", "Red,Leaf,Band"},
                 {"GuildName", ""}});
  TitleItem title;
  title.Name = "Of {0}";
  for (auto [subtype, student, words] : {std::tuple{1, 2, "Of Bo"},
                                         {1, 3, "Of "},
                                         {2, 0, "Of ‹b›Jo"},
                                         {3, 0, ""},
                                         {5, 0, "RedLeafTeammateTitle0"}}) {
    title.Subtype = subtype;
    title.HaveStudents = student;
    EXPECT_EQ(LabelTitle::Name(title, MirrorOf(Role())), words);
  }
}

// The carrier's line ends with the name of its rider. With the pool emptied first, the new label
// is the same object as the old one, so a rider kept in it would show up behind "Cart".
TEST_F(LabelTest, ACarriersRiderIsForgottenWithTheLabel) {
  Labels().GetHUD()->Release();
  NpcObject& fox = AddNpc(20, kFox, {12, 0, 14});
  fox.linkObj = Make<LinkNpcManager>();
  fox.linkObj->target = &Role();
  Ref<HUDMonster> label = LabelOf<HUDMonster>(fox);
  label->CarrierName(true);
  AwaitCheck();
  EXPECT_TRUE(Line(fox, "Name").ends_with("(Kaito)</color>")) << Line(fox, "Name");

  fox.AddNormalHud("Cart", 1, 1, Kind::MONSTER);
  ASSERT_EQ(fox.HudComponent, label);
  EXPECT_TRUE(Line(fox, "Name").ends_with(">Cart</color>")) << Line(fox, "Name");
  fox.linkObj = nullptr;
}

// The patch replaces SetName, so the new name never reaches the text and 'patched' appears
// instead. This shows that UpdateHudName goes through the script's version. The 2 at the end
// counts the labels of the fox and the role.
TEST_F(LabelTest, ScriptsReadAndPatchThem) {
  AddNpc(20, kFox, {12, 0, 14});
  Lua(R"(
    local fox = UnitObjectManager.Instance:FindUnitObject(ObjID(20, 1)).HudComponent
    Patch.Set(HUDMonster, 'SetName', function(self) self.mConnectedStr = 'patched' end)
    fox:UpdateHudName(nil, 'Vixen')
    Patch.Remove(HUDMonster, 'SetName')
    fox:ShowEmoji(true, 'smile')
    HUDManager.Instance.CameraDistance = 12
    answer = table.concat({fox.mTextMesh.Content, tostring(fox.Type == HUDManager.HUDType.MONSTER), tostring(fox.mEmoticonShow),
                           #HUDManager.Instance.SortHUDs}, ' '))");
  EXPECT_EQ(LuaManager::Instance->GetGlobalLuaValue<std::string>("answer"), "patched true true 2");
  EXPECT_EQ(Labels().CameraDistance(), 12);
}

// The guild's name is set to a number on purpose. The patched function notes the type it is given,
// which has to be nil and neither a number nor a string.
TEST_F(LabelTest, AGuildsNameThatIsNoTextIsNilToScripts) {
  AddPlayer(20, {12, 0, 14});
  Lua(R"(
    local aki = UnitObjectManager.Instance:FindUnitObject(ObjID(20, 1))
    Patch.Set(HUDRole, 'ChangeGuild', function(_, name) told = type(name) end)
    aki.DataObject:UpdateProperty('GuildName', Var(VarType.Int, 3))
    aki:OnChangeGuildName(nil))");
  EXPECT_EQ(LuaManager::Instance->GetGlobalLuaValue<std::string>("told"), "nil");
}

}  // namespace game
