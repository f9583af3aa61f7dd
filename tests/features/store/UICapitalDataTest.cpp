/*
 * Loads three small tables as text and checks the lookups that run across them: a panel's tab
 * points to a tab row, which names the currencies and a link. The rows include a missing target
 * and a repeated CapitalId.
 */
#include "features/store/UICapitalData.h"

#include "config/TableTest.h"

namespace game {
namespace {

class UICapitalDataTest : public TableTest {};

TEST_F(UICapitalDataTest, AnswersThePanelsCurrencies) {
  // This map is static, so entries of an earlier test would still be in it.
  UICapitalData::mDayGetCapital.clear();
  UICapitalData::LoadUICapitalComplete(
      Loaded("<UICapital><UI Name='Store' Open='true' Default='2'><Tab ID='1' tabcapitalID='8'/><Tab ID='3' "
             "tabcapitalID='9'/>"
             "</UI><UI Name='' Default='4'/></UICapital>"),
      {});
  UICapitalData::LoadUITabCapitalComplete(Loaded("<Tabs><Tab ID='8' Type='0,1' ShoplinkId='4'/></Tabs>"), {});
  UICapitalData::LoadCapitalComplete(
      Loaded("<capitals><capital ID='0' CapitalId='0'/><capital ID='1' CapitalId='5' DailyGet='7'/>"
             "<capital ID='2' CapitalId='5' DailyGet='9'/></capitals>"),
      {});
  EXPECT_TRUE(UICapitalData::UIDatarLoaded());
  int tab = 5, capital = 5;
  // The default tab 2 isn't among tabs 1 and 3. The answer is false, yet both variables are
  // overwritten.
  EXPECT_FALSE(UICapitalData::GetDefalutID("Store", tab, capital));
  EXPECT_EQ(tab, 2);
  EXPECT_EQ(capital, 0);

  EXPECT_EQ(UICapitalData::GetDefaultTab(""), 4);
  EXPECT_FALSE(UICapitalData::GetUICapital(""));

  Nullable<std::string> type = "as it was";
  int link = 1;
  // Tab 3 points to row 9, which doesn't exist, so both variables keep their values.
  UICapitalData::GetCaptalIDByTabID("Store", 3, type, link);
  EXPECT_EQ(type, "as it was");
  UICapitalData::GetCaptalIDByTabID("Store", 1, type, link);
  EXPECT_EQ(type, "0,1");
  EXPECT_EQ(link, 4);

  EXPECT_EQ(UICapitalData::GetCapitalItemById(5)->ID, 2);
  EXPECT_EQ(UICapitalData::GetCapitalItemByType(1)->CapitalId, 0) << "its row was replaced";
  // Daily amounts go by ID, so row 1 keeps its 7 although row 2 took its CapitalId.
  EXPECT_EQ(UICapitalData::GetDailyGetCapital(1), 7);
}

}  // namespace
}  // namespace game
