/*
 * Loads small panel and tab tables from text and checks the lookups by number and name, and the
 * defaults.
 */
#include "ui/panels/UIPanelData.h"

#include "config/TableTest.h"
#include "ui/panels/UIPanelIDDefine.h"

namespace game {
namespace {

class UIPanelDataTest : public TableTest {};

TEST_F(UIPanelDataTest, FindsPanelsByNameAndNumber) {
  // Both rows have the number 7: the later one, B, takes it over, while A can still be found by
  // name. A leaves out the flags checked below and so shows their defaults; B sets two of them to
  // the opposite.
  UIPanelData::LoadUIPanelComplete(Loaded("<UIPanel><UI Name='A' ID='7' UseLua='2'/><UI Name='B' ID='7' "
                                          "CGClose='0' Cache='false' Unique='1'/></UIPanel>"),
                                   {});
  UIPanelData::LoadUITabComplete(
      Loaded("<uitab><uitab Panel='A' tab='1' panelNameOfUIString='title'/></uitab>"), {});
  EXPECT_EQ(UIPanelData::GetUIPanelName(7), "B");
  EXPECT_EQ(UIPanelData::GetUIPanelName(8), std::nullopt);
  PanelData& a = *UIPanelData::GetUIPanel("A");
  EXPECT_TRUE(a.closeWhenSwitchScene && a.cgClose && a.DisConnectClose && a.Cache);
  EXPECT_FALSE(a.unique || a.suitpx);
  EXPECT_FALSE(UIPanelData::GetUIPanel("B")->cgClose || UIPanelData::GetUIPanel("B")->Cache);
  EXPECT_EQ(UIPanelData::GetSubPanelName("A", 1), "title");
  EXPECT_EQ(UIPanelData::GetSubPanelName("A", 2), "");
  EXPECT_EQ(UIPanelIDDefine::HighTowerSweepPanel, 4500);
}

}  // namespace
}  // namespace game
