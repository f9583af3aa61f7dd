/*
 * Feeds small tables to the readers of doors, moves the role about and checks which doors are
 * noticed. A team's door is told through an event with its ID, and a hard copy's door through the
 * data left for CopyPanel. ReadTable has to come first, since it also restarts the checkers with
 * the new doors.
 */
#include "app/events/ClientEventManager.h"
#include "config/TableTest.h"
#include "engine/assets/TextAsset.h"
#include "features/dungeons/copies/ChapterData.h"
#include "features/dungeons/copies/MultiSceneData.h"
#include "input/role_control/RoleControlManager.h"
#include "ui/panels/IView.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/GameTest.h"
#include "world/checks/SceneFuncChecker.h"

namespace game {

// With the checkers that the login scene has left, and doors in the scene that the role stands in.
class DoorCheckerTest : public GameTest {
 protected:
  static void ReadTable(void (*reader)(const Own<Object>&, const Value&), const std::string& xml) {
    reader(Make<TextAsset>(PackTable(xml)), {});
    SceneFuncChecker::Instance->StopCheck();
    SceneFuncChecker::Instance->StartCheck();
  }
  void StandAt(float x, float z) {
    UnitObjectManager::Role()->SetPosition({x, 0, z});
    Play(1);
  }
};

TEST_F(DoorCheckerTest, ATeamsDoorIsToldOnceForEachArrival) {
  ReadTable(MultiSceneData::LoadRandomNameComplete,
            "<multi_scenes><multi_scene ID='5' scene='1001' location='20,20' SceneID='1,2001,1,2002'/>"
            "<multi_scene ID='6' scene='1001' location='20,21'/></multi_scenes>");
  EXPECT_EQ(MultiSceneData::GetItemBySceneID(2002)->ID, 5);
  EXPECT_EQ(MultiSceneData::GetItemBySceneID(1), nullptr);
  std::string told;
  ClientEventManager::Instance->AddEventListener("OnCheckTeamEntryValidated",
                                                 [&](const Value& id) { told += id.ToText(); });
  // The doors lie at 20 and 21. Two units off, nothing is told; at 20 comes 5; at 20.5 the role is
  // still at door 5, so nothing; at 22.5 only 6 is near enough; back at 20 comes 5 again.
  for (float z : {18.0f, 20.0f, 20.5f, 22.5f, 20.0f}) {
    StandAt(20, z);
    told += ",";
  }
  EXPECT_EQ(told, ",5,,6,5,");

  Own<MultiDataItem> opened = Make<MultiDataItem>();
  opened->ID = 7;
  opened->location = {40, 0, 40};
  MultiSceneData::GetSceneDoors(1001)->push_back(opened);
  StandAt(40, 40);
  EXPECT_TRUE(told.ends_with(",7")) << "a door that scripts add while the role is there";
}

TEST_F(DoorCheckerTest, AHardCopysDoorOpensItsPanelsForWhoSteersUpToIt) {
  // The id that appears twice counts once, with its later place, 20,20. The third entry has no
  // Difficult and so is a normal copy, and the fourth belongs to another scene.
  ReadTable(ChapterData::LoadchapterDataComplete,
            "<chapters><chapter ID='70202001' scene='1001' location='0,0' Difficult='1'/>"
            "<chapter ID='70202001' scene='1001' location='20,20' Difficult='1'/>"
            "<chapter ID='70102001' scene='1001' location='30,30'/>"
            "<chapter ID='70203001' scene='1002' location='40,40' Difficult='1'/></chapters>");
  EXPECT_EQ(ChapterData::GetCopyLevelCount(70202000), 1);
  UnitObjectManager::Role()->Level = 99;
  RoleControlManager::Instance->mLockMove = true;  // the test says whether the player steers
  // Clears the panel's data, puts the role on the diagonal and runs 20 frames with the steering
  // flag set before each. The result is the level that a door has asked for, or 0.
  auto openedAt = [&](float place, bool steers) {
    IView::SetUIData("CopyPanel", 0);
    UnitObjectManager::Role()->SetPosition({place, 0, place});
    for (int frame = 0; frame < 20; ++frame) {
      RoleControlManager::Instance->mIsMoving = steers;
      Frame();
    }
    return IView::GetUIData("CopyPanel").AsInt();
  };
  EXPECT_EQ(openedAt(20, false), 0);
  EXPECT_TRUE(SceneFuncChecker::Instance->CheckNearCopyID(70202001));
  EXPECT_EQ(openedAt(20, true), 0) << "it has arrived already";
  EXPECT_EQ(openedAt(30, true), 0) << "a normal copy";
  // The stay at 30 made the role leave this door, so coming back is a new arrival, this time with
  // steering.
  EXPECT_EQ(openedAt(20, true), 70202001);
  SceneFuncChecker::Instance->Notify("CopyEntryChecker", "70203001");
  EXPECT_EQ(openedAt(40, true), 0) << "its door is in another scene";
}

}  // namespace game
