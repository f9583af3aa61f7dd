/*
 * Brings units into a live scene through a test server and checks which of them the client holds,
 * how they look and what is left when they go. A test orders a change, lets time pass with Play,
 * Frames or PlayUntil, and then reads the registry behind Units(). Checks on the end of a unit
 * rest on Ref, which turns false once its object is gone; plain references and pointers must not
 * be used past that point. Tests that patch Lua functions take the patches off again themselves.
 */
#include <gmock/gmock.h>
#include "Lua.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/FightComponent.h"
#include "actions/movement/MoveComponent.h"
#include "app/events/RaiseEvent.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "features/quests/QuestCriteriaData.h"
#include "features/quests/QuestDataItem.h"
#include "features/quests/executor/QuestManager.h"
#include "net/values/Var.h"
#include "net/values/VarType.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/hud/HUD.h"
#include "units/UnitTest.h"
#include "units/base/VisualObjectManager.h"
#include "units/kinds/local/PatrolNpcObject.h"
#include "units/manager/client_npcs/ClientCreateNpcManager.h"
#include "world/grid/DynamicWalkableManager.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class UnitRegistryTest : public UnitTest {
 protected:
  // Comes down to 1 when only the role is left, so a higher count after removals means that a unit
  // kept its holder.
  static int HoldersInUse() {
    return int(std::ranges::count_if(VisualObjectManager::Instance->mVisualObjects,
                                     [](const auto& holder) { return holder->mActive(); }));
  }

  // The placeholder is known only by the end of its name. The answer is also false while there is
  // no model at all, so a false alone doesn't prove that the real model stands there. The unit
  // itself must exist.
  static bool ShowsPlaceholder(int number) {
    return Find(number)->ModelObject && Find(number)->ModelObject->Name().ends_with("99999999");
  }
};

class FirstSceneTest : public GameTest {};

TEST_F(FirstSceneTest, TheRoleAndTheNpcsStandThere) {
  UnitObjectManager& units = *UnitObjectManager::Instance;
  auto stands = [&](int64_t config) {
    IUnitObject* npc = units.FindUnitObjectByConfigId(config);
    return npc && npc->ModelObject && npc->AnimatorComponent;
  };
  // The four are polled together, so all of them must stand there in the same frame, each with
  // model and animator.
  EXPECT_TRUE(PlayUntil([&] { return stands(2001) && stands(2002) && stands(2003) && stands(2005); }));
  EXPECT_TRUE(units.mRoleObject->ModelObject);
  EXPECT_LT(distance(units.mRoleObject->Position(), Vector3(10, 0, 10)), 0.2f);
  EXPECT_EQ(units.FindUnitObjectByConfigId(2002)->Name(), "Gatekeeper");
  EXPECT_THAT(Sent(404), ElementsAre(nlohmann::json{2003})) << "the one that a quest waits for";

  // Holds the old role across the change of scene. The handle must turn false, while mRoleObject
  // already points to a new object.
  Ref<RoleObject> before = units.mRoleObject;
  ASSERT_TRUE(GoToScene(1002));
  EXPECT_FALSE(before);
  EXPECT_TRUE(units.mRoleObject);
  EXPECT_FALSE(units.FindUnitObjectByConfigId(2002));
  EXPECT_THAT(Errors(), IsEmpty());
}

// Each script name must yield exactly the listed class, with or without a FightComponent, and must
// leave nothing behind. All units use the number 50, so each has to be gone before the next comes.
TEST_F(UnitRegistryTest, EveryScriptComesWithItsClassAndGoes) {
  struct Case {
    const char* kind;
    bool fights;
    std::vector<const char*> scripts;
  };
  const Case cases[] = {
      {"NpcObject",
       true,
       {"NormalNpc", "SkillNpc", "GuideNpc", "SummonNpc", "NinjaArenaNpc", "GroupPKNpc", "GroupPKNormalNpc",
        "PatrolNpc", "BonfireAffectNpc", "ConvoyNpc", "WorldWarBattleNpc", "ShadowNpc", "SpecialNpc",
        "GroupNpc", "CondottiereNpc", "TowerRobotNpc", "NewYearBoss"}},
      {"NpcObject",
       false,
       {"FunctionNpc", "GatherNpc", "TowerSceneDoor", "QuestionNpc", "PKFlagNpc", "GroupPKGatherNpc",
        "VelishaTrialNpc", "GeneralNpc", "DoorNpc", "MagicPracticeCollectNpc", "HoldingWeddingNpc",
        "SmokeNpc", "ItemDropsNpc", "QteNpc", "CircleNpc", "WorldWarFlag", "StatueNpc", "LeiTaiFlagNpc"}},
      {"MapItemNpcObject", true, {"MapNpc"}},
      {"OcclusionNpcObject", false, {"OcclusionNpc"}},
      {"TriggerNpcObject", false, {"TriggerNpc"}},
      {"PartnerNpcObject", true, {"PartnerNpc"}},
      {"ControllerNpcObject", false, {"ControllerNpc"}},
      {"ObstructNpc", false, {"ObstructNpc"}},
      {"TrapNpcObject", true, {"TrapNpc"}},
      {"GatherNpcObject", false, {"FoodNpc", "NewyearCjNpc"}},
      {"TrajactoryNpcObject", false, {"TrajactoryNpc"}},
      {"OcclusionAttackingNpcObject", false, {"OcclusionAttackingNpc"}},
      {"EventNpcObject", true, {"EventNpc"}},
      {"EventNpcObject", false, {"EventBoom"}},
      {"CarrierNpcObject", true, {"Mounts", "WorldWarMounts", "WorldWarCannon"}},
  };
  for (const Case& one : cases) {
    for (std::string script : one.scripts) {
      SCOPED_TRACE(script);
      Json properties{{"Script", script}};
      if (script == "StatueNpc") properties["Resource"] = "10010001";
      if (script == "PartnerNpc") properties["Resource"] = "20010002";
      Ref<NpcObject> npc = &AddNpc(50, kFox, {20, 0, 20}, properties);
      // GCC and Clang put the length before a class name and an E after a nested one. "NpcObject"
      // thus becomes "9NpcObjectE", which "16MapItemNpcObjectE" doesn't end with; without the
      // length a derived class would pass for its base.
      EXPECT_THAT(typeid(*npc.Get()).name(),
                  testing::EndsWith(fmt::format("{}{}E", strlen(one.kind), one.kind)));
      EXPECT_EQ(bool(npc->FightComponent), one.fights);
      // Every class has to take these changes, whether it fights or not, and RoleHide must hide
      // it.
      Change(50, {{"RoleHide", 1}, {"CurState", 8}, {"Hp", 5}});
      EXPECT_FALSE(npc->SelfVisible());
      Remove(50);
      EXPECT_FALSE(npc);
    }
  }
  // Script names are case-sensitive, so this one yields no unit. SendNpc is used as AddNpc returns
  // a reference and needs a unit to refer to.
  SendNpc(51, kFox, {20, 0, 20}, {{"Script", "normalnpc"}});
  Play(0.5);
  EXPECT_FALSE(Find(51));
  EXPECT_EQ(HoldersInUse(), 1);
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(UnitRegistryTest, MonstersComeOneByOneUntilTheHoldersRunOut) {
  // Spread over a grid 20 wide: the last, i = 349, stands at x = 20 + 9 and z = 20 + 17.
  for (int i = 0; i < 350; ++i) SendNpc(100 + i, kPost, {20 + i % 20, 0, 20 + i / 20});
  ASSERT_TRUE(PlayUntil([] { return Units().mAddObjList.size() > 300; }));
  size_t before = Units().UnitObjectDic.size();
  Frames(30);
  // Ten units in 30 frames, which is one in three frames on average.
  EXPECT_EQ(Units().UnitObjectDic.size(), before + 10);
  // This is i = 290. Its removal must also strike it from the waiting list, or it would come later
  // with nobody left to remove it.
  Remove(390);  // while it waits

  ASSERT_TRUE(PlayUntil([] { return Units().mAddObjList.empty(); }));
  EXPECT_FALSE(Find(390));
  // The 299 monsters and the role. Of the 349 that still wanted to come, 50 got no unit, and yet
  // the waiting list has run empty.
  EXPECT_EQ(Units().UnitObjectDic.size(), 300);
  std::set<SceneObject*> models;
  // Two units with the same model, or two with none, would make the set smaller than the registry.
  Units().ForEachUnit([&](IUnitObject& unit) { models.insert(unit.ModelObject.Get()); });
  EXPECT_EQ(models.size(), 300) << "no two share one";

  // The server removes all the others, also those that never got a unit here. Number 390 is
  // skipped as it went before.
  for (int i = 0; i < 350; ++i)
    if (i != 290) mServer.Do({{"do", "remove"}, {"id", Id(100 + i)}});
  EXPECT_TRUE(PlayUntil([] { return HoldersInUse() == 1; }));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(UnitRegistryTest, AWalkSurvivesAddsAndRemovals) {
  for (int number : {11, 12, 13}) AddNpc(number, kGatekeeper, {20, 0, number});
  std::vector<int> met;
  // On reaching 11, the callback removes that very unit and the next one, adds another and starts
  // a second walk. None of this may upset the outer walk.
  Units().ForEachUnit([&](IUnitObject& unit) {
    met.push_back(int(unit.Ident().m_nIdent));
    if (met.back() != 11) return;
    Units().RemoveObj(ObjID(11, 1));
    Units().RemoveObj(ObjID(12, 1));
    Units().CreateLocalNpcUnit(1, kGatekeeper, "FunctionNpc", {20, 0, 20});
    Units().HideAllNpcBubble();  // a walk within the walk
  });
  // 12 went before its turn and isn't met, the newcomer isn't met in this walk either, and 13 is
  // still reached.
  EXPECT_THAT(met, ElementsAre(kRole, 11, 13));
  EXPECT_TRUE(Units().FindUnitObject(ObjID(1, 2))) << "the role has the serial 1";
}

TEST_F(UnitRegistryTest, TheBubblesOfQuestsLeaveEachOtherAndWhatPlayersSay) {
  const IUnitObject &keeper = AddNpc(11, kGatekeeper, {20, 0, 20}), &king = AddNpc(12, kFoxKing, {24, 0, 20});
  constexpr int64_t kCriteria[] = {901, 902};
  QuestCriteriaData::mQuestCriteriaDic.FindOrAdd(901).DoingBubbleStr = fmt::format("{}:Hello", kGatekeeper);
  QuestCriteriaData::mQuestCriteriaDic.FindOrAdd(902).DoingBubbleStr = fmt::format("{}:Hello", kFoxKing);
  // Reports the steps first to last as the quests under way and returns who speaks then. With
  // first above last the list is empty, as if no quest were left.
  auto speakers = [&](int first, int last) {
    std::vector<Own<SubQuestDataItem>> steps;
    for (int i = first; i <= last; ++i) {
      SubQuestDataItem& step = *steps.emplace_back(Make<SubQuestDataItem>());
      step.subTaskId = kCriteria[i], step.subTaskState = QUEST_CRITERIA_STATUS_DOING;
    }
    QuestManager::Instance->CheckQuestBubble({}, steps);
    return std::pair(keeper.mShowSpeakUI, king.mShowSpeakUI);
  };
  // This bubble comes from no quest, so the three checks below must leave it open.
  Role().ShowSpeakUI(true, "Good morning", -1);
  EXPECT_EQ(speakers(0, 1), std::pair(true, true));
  // Only the second step remains: the keeper falls silent and the king goes on.
  EXPECT_EQ(speakers(1, 1), std::pair(false, true));
  EXPECT_EQ(speakers(1, 0), std::pair(false, false));
  EXPECT_TRUE(Role().mShowSpeakUI);
}

TEST_F(UnitRegistryTest, AUnitThatGoesWhileItsModelLoadsLeavesNone) {
  SendNpc(11, kBench, {20, 0, 20});
  // Registered before time passes, so that it catches the unit as it is added, when its model
  // isn't there yet. The early return keeps the removal from asking for another removal.
  Units().AddAddOrRemoveObjCall([](IUnitObject* unit, bool added) {
    if (!added) return;
    EXPECT_FALSE(unit->ModelObject);
    Units().RemoveObj(ObjID(unit->Ident()));
  });
  Play(1);
  EXPECT_FALSE(Find(11));
  // The second of play gives a late model time to turn up under this name, which it must not.
  EXPECT_FALSE(SceneObject::Find("Prefab/Character/Npc/20020003"));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(UnitRegistryTest, AUnitLeavesNoCellBlocked) {
  const Vector3 first{20.5f, 0, 20.5f}, second{30.5f, 0, 20.5f};
  AddNpc(11, kFox, first);
  AddPlayer(12, first + Vector3(0, 0, 5));
  Frame();
  DynamicWalkableManager& cells = DynamicWalkableManager::Instance();
  EXPECT_FALSE(cells.IsValidForDynamicWalk(first));
  for (int number : {11, 12}) {
    // Moves the unit and updates it once, so that it is removed right after changing cells. Both
    // the cell it left and the one it entered must then be free. The second is shared, so 11 has
    // to clear it before 12 comes.
    Vector3 from = Find(number)->Position();
    Find(number)->SetPosition(second);
    Find(number)->OnUpdate();
    Units().RemoveObj(ObjID(number, 1));
    EXPECT_TRUE(cells.IsValidForDynamicWalk(from));
    EXPECT_TRUE(cells.IsValidForDynamicWalk(second));
  }
}

TEST_F(UnitRegistryTest, APlayerEndsUpAtTheServersPoint) {
  constexpr int kStop = 0, kWalk = 1, kKnockBack = 6400;
  PlayerObject& player = AddPlayer(11, {12, 0, 12});
  // Each motion starts where the last one ended: 4 metres on foot, then a stop 6 metres away, then
  // a knock back of 3.
  const std::pair<int, Vector3> motions[] = {
      {kWalk, {16, 0, 12}}, {kStop, {16, 0, 18}}, {kKnockBack, {16, 0, 15}}};
  for (auto [mode, to] : motions) {
    // The height sent is 0.3, but the player has to end on the ground at 0, which the check on y
    // tells apart.
    Order({{"do", "motion"}, {"id", Id(11)}, {"position", {to.x, 0.3, to.z}}, {"mode", mode}});
    if (mode == kWalk) EXPECT_TRUE(player.AnimatorComponent->isRun());
    Play(2);
    // A far stop puts him on the point; a move on foot counts as arrived 0.3 before it.
    EXPECT_LT(GameTools::Distance2D(player.Position(), to), mode == kStop ? 0.01f : 0.3f) << mode;
    EXPECT_NEAR(player.Position().y, 0, 0.1f) << mode;
    EXPECT_FALSE(player.AnimatorComponent->isRun()) << mode;
  }
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(UnitRegistryTest, OverTheLimitOnlyMatesHaveTheirModels) {
  // The limit counts the other players and not the role: of three, two get their models and the
  // third a placeholder.
  PlayerPrefsManager::Instance->KeepScreenPlayer(2);
  for (int number : {11, 12, 13}) AddPlayer(number, {20, 0, number});
  Play(2.5);
  EXPECT_FALSE(ShowsPlaceholder(11) || ShowsPlaceholder(12));
  EXPECT_TRUE(ShowsPlaceholder(13));

  // The new mate gets his model at once over the limit's order, and as the limit stays at 2,
  // number 12 has to give his up.
  Order({{"do", "teammate"}, {"rguid", 13}, {"name", "Player13"}});
  Play(2.5);
  EXPECT_FALSE(ShowsPlaceholder(13));
  EXPECT_TRUE(Find(13)->ModelObject && Find(13)->FightComponent);
  EXPECT_TRUE(ShowsPlaceholder(12)) << "he has taken a place";

  Remove(11);
  Play(0.5);
  EXPECT_FALSE(ShowsPlaceholder(12));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(UnitRegistryTest, TheShowSwitchesHoldForThoseWhoComeLater) {
  AddPlayer(11, {20, 0, 20});
  // Hides 11, who is there, and 12, who comes later. SetShowUnit does the same below for 13 and
  // then for 14 and 15.
  Units().SetShowPlayer(false);
  AddPlayer(12, {20, 0, 22});
  AddNpc(13, kFox, {20, 0, 24});
  Units().SetShowUnit(false);
  AddNpc(14, kFox, {20, 0, 26});
  // This script makes an object of another class, which must obey the switch as well.
  AddNpc(15, kFox, {20, 0, 28}, {{"Script", "OcclusionNpc"}});
  for (int number : {11, 12, 13, 14, 15})
    EXPECT_EQ(Find(number)->ModelObject->Layer(), GameDefine::LAYER_INVISIBLE) << number;
  EXPECT_FALSE(Find(14)->HudComponent->GetSceneObject().IsActive());
  Units().SetShowUnit(true);
  for (int number : {14, 15}) {
    EXPECT_EQ(Find(number)->ModelObject->Layer(), GameDefine::LAYER_NPC) << number;
    EXPECT_TRUE(Find(number)->ModelObject->IsActive()) << number;
  }
}

TEST_F(UnitRegistryTest, WhatQuestsHideStaysHiddenWhenAllUnitsAreShownAgain) {
  Lua("Patch.Set(MultiSceneData, 'GetMultiIDsByNPC', function() return {} end)");
  NpcObject &door = AddNpc(11, kGatekeeper, {20, 0, 20}), &crate = AddNpc(12, kCrate, {20, 0, 22});
  // The quests hide both while all units are hidden anyway: the crate through
  // ShowAndHideNpcByQuest, the door through OnTaskChanged. Showing all units again must not wipe
  // that out.
  Units().SetShowUnit(false);
  crate.DataObject()->UpdateProperty("DefaultHide", Var(VarType::Int, 1));
  Units().ShowAndHideNpcByQuest();
  door.OnTaskChanged({});
  Units().SetShowUnit(true);
  // Hiding and showing by property is a second way back into sight, and it must not override the
  // quests either.
  for (NpcObject* npc : {&door, &crate}) Change(int(npc->Ident().m_nIdent), {{"RoleHide", 1}});
  for (NpcObject* npc : {&door, &crate}) Change(int(npc->Ident().m_nIdent), {{"RoleHide", 0}});
  EXPECT_FALSE(door.SelfVisible());
  EXPECT_FALSE(crate.SelfVisible());
  Lua("Patch.Remove(MultiSceneData, 'GetMultiIDsByNPC')");
}

// Hiding is seen in the layer of the model, so it has to be applied anew to each model that the
// player gets.
TEST_F(UnitRegistryTest, AHiddenPlayerStaysHiddenInHisNextModel) {
  PlayerObject& player = AddPlayer(11, {20, 0, 20}, {{"RoleHide", 1}});
  for (int shape : {10010002, 0}) {  // one that is loaded, and one from the pool
    Change(11, {{"TransfigurationModel", shape}});
    Play(0.5);
    EXPECT_EQ(player.ModelObject->Layer(), GameDefine::LAYER_INVISIBLE) << shape;
  }
  Change(11, {{"RoleHide", 0}});
  EXPECT_EQ(player.ModelObject->Layer(), GameDefine::LAYER_PLAYER);
}

TEST_F(UnitRegistryTest, TheMarkOfGatheringDoesNotPassToTheModelsNextUnit) {
  NpcObject& herb = AddNpc(11, kCrate, {20, 0, 20}, {{"Script", "GatherNpc"}});
  Units().CheckCanGather(&herb);
  // A handle of its own, as herb may not be touched after Remove.
  Ref<SceneObject> mark = herb.CanGatherEffect;
  ASSERT_TRUE(mark);
  Remove(11);
  EXPECT_FALSE(mark);
}

TEST_F(UnitRegistryTest, ACopyWalksOffAndItsSourceGoesOn) {
  NpcObject& source = AddNpc(11, kFox, {20, 0, 20});
  Ref<IUnitObject> copy = Units().CopyANpcAndMoveHide(&source, {20, 0, 24});
  ASSERT_TRUE(copy && copy->ModelObject);
  EXPECT_EQ(Find(11), &source);
  // The copy goes before the listening starts, and the source must still answer to number 11 and
  // announce its change of health just once.
  copy->DestroyObject();

  std::vector<std::string>& healthNews = Heard("MainPanel_NpcHpMsg");
  Change(11, {{"Hp", 7}});
  EXPECT_THAT(healthNews, ElementsAre("11-1"));
  EXPECT_FALSE(Units().CopyANpcAndMoveHide(&AddNpc(12, kCrate, {22, 0, 20}), {0, 0, 0}));
}

TEST_F(UnitRegistryTest, AnNpcThatQuestsWantAgainStaysHoweverFarItsLeaveIs) {
  NpcObject& villager = AddNpc(11, kGatekeeper, {12, 0, 10});
  villager.DataObject()->UpdateProperty("DefaultHide", Var(VarType::Int, 1));
  auto want = [](bool wanted) {
    // The bool is written into the script as true or false, and the function then gives that
    // answer for every NPC.
    Lua(fmt::format("Patch.Set(QuestData, 'NpcNeedDisplay', function() return {} end)", wanted));
    Units().ShowAndHideNpcByQuest();
  };
  // The villager is wanted again at once, after half a second and after one and a half, so at
  // different points of his leave. He has to be visible in the end each time.
  for (double seconds : {0.0, 0.5, 1.5}) {
    want(false);
    Play(seconds);
    want(true);
    Play(2.5);
    EXPECT_TRUE(villager.SelfVisible()) << seconds;
  }
  // Shows that 2.5 seconds are enough for him to vanish. Without this the loop above would also
  // pass if he never left at all.
  want(false);
  Play(2.5);
  EXPECT_FALSE(villager.SelfVisible());
  Lua("Patch.Remove(QuestData, 'NpcNeedDisplay')");
}

TEST_F(UnitRegistryTest, OnlyTheRoleEndsAReconnect) {
  // Set by hand in place of a real reconnect. An NPC that arrives must leave it set, and only the
  // role's return clears it.
  GameSceneManager::mIsReconnect = true;
  AddNpc(11, kGatekeeper, {20, 0, 20});
  EXPECT_TRUE(GameSceneManager::mIsReconnect);
  Units().RemoveObj(ObjID(kRole, 1));
  Units().AddObj(ObjID(kRole, 1));
  EXPECT_FALSE(GameSceneManager::mIsReconnect);
}

TEST_F(UnitRegistryTest, ABrokenCrateLeavesAWreckThatFades) {
  AddNpc(11, kCrate, {20, 0, 20});
  Change(11, {{"Dead", 1}});
  ASSERT_TRUE(PlayUntil([] { return !Units().worldDestroyObj.empty(); }));
  // The wreck must outlast 2.5 seconds and be gone by 3.5, and its entry must leave the list with
  // it.
  Ref<SceneObject> wreck = Units().worldDestroyObj[0];
  Play(2.5);
  EXPECT_TRUE(wreck);
  Play(1);
  EXPECT_FALSE(wreck);
  EXPECT_THAT(Units().worldDestroyObj, IsEmpty());
}

TEST_F(UnitRegistryTest, AWatchmanComesWithTheRoleAndWalksBackAndForth) {
  Locate(kRole, {38, 0, 38});
  // With the role far away this only prepares the watchman. He appears when the role comes near,
  // and stays when it leaves again.
  ClientCreateNpcManager::Instance->CreateSceneClientCreateNpc(1001);
  Play(0.5);
  EXPECT_FALSE(Units().FindUnitObjectByConfigId(2005));

  Locate(kRole, {10, 0, 10});
  auto* watchman = dynamic_cast<PatrolNpcObject*>(Units().FindUnitObjectByConfigId(2005));
  ASSERT_TRUE(watchman);
  Locate(kRole, {38, 0, 38});
  // Notes each change of the path index: up to the last point and back by the same way, without a
  // jump from 2 to 0.
  std::vector<int> goals{0};
  PlayUntil([&] {
    if (watchman->mPathIndex != goals.back()) goals.push_back(watchman->mPathIndex);
    return goals.size() == 5;
  });
  EXPECT_THAT(goals, ElementsAre(0, 1, 2, 1, 0));
  // The wait ends as soon as the index falls back to 0, so this is the place where he takes up
  // that goal and not the end of his walk.
  EXPECT_LT(distance(watchman->Position(), Vector3(4, 0, 14)), 0.6f);

  // He stands while the role talks to him.
  Locate(kRole, watchman->Position() + Vector3(3, 0, 0));
  RaiseEvent("ClickNpc", ToValue(watchman));
  Play(0.2);
  // Taken after a short pause, since he needs a moment to stop. From here on he may not move at
  // all until the talk is over.
  const Vector3 place = watchman->Position();
  ASSERT_TRUE(Await("TalkDialogPanel/Window/Next"));
  Play(10);
  EXPECT_EQ(watchman->Position(), place);
  TapWhenFree("TalkDialogPanel/Window/Next");
  EXPECT_TRUE(PlayUntil([&] { return distance(watchman->Position(), place) > 1; }));

  // A lost connection ends all units.
  Locate(kRole, {10, 0, 10});
  // The watchman's pointer must not be used from here on. When the role is back, a new one has to
  // come without another call to CreateSceneClientCreateNpc.
  Units().ClearAllUnit();
  Units().AddObj(ObjID(kRole, 1));
  Play(0.5);
  EXPECT_TRUE(Units().FindUnitObjectByConfigId(2005));
}

}  // namespace

}  // namespace game
