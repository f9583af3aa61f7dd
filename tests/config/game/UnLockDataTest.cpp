/*
 * Checks the unlock data: rows grouped by level and found by ID, the preview of what comes next,
 * and switches that close panels. Init reads the base table and then the channel's rows over it.
 * The rows are static and stay across calls of Init until Clear, so the fixture clears them along
 * with the channel name.
 */
#include "config/game/UnLockData.h"

#include "app/settings/GlobalData.h"
#include "config/TableTest.h"
#include "engine/scene/SceneObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {
namespace {

class UnLockDataTest : public TableTest {
 protected:
  ~UnLockDataTest() override {
    UnLockData().Clear();
    GlobalData::Reset();
  }

  void PutObject(const std::string& name, const std::string& rows) {
    PutTable(name, "<Object>" + rows + "</Object>");
  }
  static std::string NamesAt(int level) {
    // Joins the names in stored order, so one comparison covers both the members of a level and
    // their order; a level without rows gives "".
    std::string names;
    if (auto* rows = UnLockData::GetUnLockItemByLevel(level))
      for (const Own<UnLockItemData>& row : *rows) names += row->name;
    return names;
  }
};

TEST_F(UnLockDataTest, AChannelChangesRowsInPlace) {
  PutObject("Function_UnLock",
            "<Property ID='1' Name='a' Level='10'/><Property ID='2' Name='b' Level='10' LockType='1'/>"
            "<Property ID='3' Name='c' Level='20'/>");
  PutObject("Channel/abc/Function_UnLock",
            "<Property ID='1' Name='A' Level='10'/><Property ID='3' Name='C' Level='10'/>");
  UnLockData().Init();
  EXPECT_EQ(NamesAt(10), "ab");
  // Held across the next Init to show that the row object itself is changed and not replaced.
  Ref<UnLockItemData> first = UnLockData::GetUnLockItemDataByUnLockId(1);
  GlobalData::ChannelName = "abc";
  UnLockData().Init();
  EXPECT_EQ(first->name, "A");
  EXPECT_EQ(NamesAt(10), "Ab");
  EXPECT_EQ(NamesAt(20), "C") << "a repeated row stays with its first level";
  // After Clear the rows are built anew, base table first, and the groups must come out the same.
  UnLockData().Clear();
  UnLockData().Init();
  EXPECT_EQ(NamesAt(10), "Ab");

  SceneObject::Create("Units").Add<UnitObjectManager>();
  EXPECT_FALSE(UnLockData::GetFuncLockByID(1)) << "there is no role";
  // Row 2 has LockType 1 and answers true even without a role, unlike row 1; an unknown ID answers
  // false.
  EXPECT_TRUE(UnLockData::GetFuncLockByID(2));
  EXPECT_FALSE(UnLockData::GetFuncLockByID(9));
  EXPECT_EQ(UnLockData::GetSwitchIdByUnLockId(9), -1);
  EXPECT_TRUE(first->isPopShow);
}

TEST_F(UnLockDataTest, FindsTheNextPreviewInFileOrder) {
  PutObject("Soon_UnLock",
            "<Property ID='1' Level='20'/><Property ID='2' Level='30'/><Property ID='3' Level='25'/>");
  UnLockData().Init();
  // Rows 2 and 3 both lie above level 22. The first in the file is taken, so 30 answers although
  // 25 is nearer.
  EXPECT_EQ(UnLockData::GetSoonLocktemDataByUnLockLevel(22)->level, 30);
  // The level must be strictly higher, so 30 itself doesn't count.
  EXPECT_EQ(UnLockData::GetSoonLocktemDataByUnLockLevel(30), nullptr);
}

TEST_F(UnLockDataTest, ASwitchClosesItsPanels) {
  PutTable("function_switch",
           "<function_switchs><function_switch ID='300' PanelName='A,B'/><function_switch "
           "ID='2'/></function_switchs>");
  UnLockData().Init();
  for (uint8_t state : {0, 1}) {
    UnLockData::SetFuncSwitch(300, state);
    EXPECT_EQ(UnLockData::GetFuncSwitchByID(300), state == 1);
    EXPECT_EQ(UnLockData::GetFunctionSwitch("A") && UnLockData::GetFunctionSwitch("B"), state == 1);
  }
  // A panel that no switch names counts as open, whereas an unknown switch counts as off.
  EXPECT_TRUE(UnLockData::GetFunctionSwitch("C"));
  EXPECT_FALSE(UnLockData::GetFuncSwitchByID(9));
}

}  // namespace
}  // namespace game
