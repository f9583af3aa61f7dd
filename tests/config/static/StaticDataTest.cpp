/*
 * Checks how StaticData reads packages of attributes and answers single rows, sums and differences
 * as two parallel lists of names and typed values. Load puts an index that leads package 10 to its
 * own table, then runs Init. Query calls one of the getters for that package and writes both lists
 * as one string, so a test compares whole answers.
 */
#include "config/static/StaticData.h"

#include "config/TableTest.h"

namespace game {
namespace {

// The rows that describe the columns. Row 0 gives the types: 4 is read as a whole number, 6 as a
// fraction and 8 as text. Without rows -1 and 0 the package isn't taken.
constexpr const char* kHeader =
    "<row ID='-1' hp='1' crit='2' note='3'/><row ID='0' hp='4' crit='6' note='8'/><row ID='-2' hp='0.5' "
    "crit='1' note='0'/>";

class StaticDataTest : public TableTest {
 protected:
  ~StaticDataTest() override { StaticData().Clear(); }

  void Load(const std::string& rows) {
    PutTable("ModifyPack/static_data",
             "<static_datas><static_data ID='10' Resource='ModifyPack/level'/></static_datas>");
    PutTable("ModifyPack/level", "<rows>" + rows + "</rows>");
    StaticData().Init();
  }

  // Calls a query with the two lists, and shows what they hold.
  std::string Query(auto query, auto... arguments) {
    Own<VarList> names, values;
    // The lists are read below even when nothing was found, so a getter must leave them usable in
    // that case too.
    bool found = query(10, arguments..., names, values);
    std::string result = found ? "" : "none ";
    for (int i = 0; i < names->GetCount(); ++i)
      result += fmt::format("{}={} ", names->GetString(i), Show(values->m_Values[i]));
    names->Collect();
    values->Collect();
    return result;
  }
  static std::string Show(const Var& value) {
    return value.Type() == 4   ? fmt::format("{}", value.GetInt())
           : value.Type() == 6 ? fmt::format("{:.1f}", value.GetFloat())
                               : "'" + value.GetString() + "'";
  }
};

TEST_F(StaticDataTest, AnswersRowsSumsAndDifferences) {
  Load(std::string(kHeader) +
       "<row ID='1001' hp='50' crit='0' note=''/><row ID='1002' hp='70' crit='1.5' note='9'/><row ID='5'/>");
  EXPECT_EQ(StaticData::GetAllPropNameList(10), (std::vector<std::string>{"hp", "crit", "note"}));
  EXPECT_EQ(StaticData::GetAllPropNameList(11), std::nullopt);
  // Zero and empty values are left out here; the variant for all properties keeps them.
  EXPECT_EQ(Query(StaticData::GetOneRowDataWithType, "1001"), "hp=50 ");
  EXPECT_EQ(Query(StaticData::GetOneRowDataWithTypeByAllProp, "1001"), "hp=50 crit=0.0 note='' ");
  EXPECT_EQ(Query(StaticData::GetOneRowDataWithType, "7"), "none ");
  // Row 5 exists but holds no values, so it is found with empty lists, while the missing row 7
  // isn't found.
  EXPECT_EQ(Query(StaticData::GetOneRowDataWithType, "5"), "");
  // Numbers are subtracted, 70 - 50 and 1.5 - 0, but text is taken from the first row as it is.
  EXPECT_EQ(Query(StaticData::GetPackageDifferenceWithType, "1002", "1001"), "hp=20 crit=1.5 note='9' ");
  // A missing second row counts as zero.
  EXPECT_EQ(Query(StaticData::GetPackageDifferenceWithType, "1002", "7"), "hp=70 crit=1.5 note='9' ");

  VarList rows;
  for (const char* id : {"1001", "1002", "9999"}) rows.AddString(id);
  // Puts the arguments in the order in which Query passes them.
  auto sum = [&](int kind, Own<VarList>& names, Own<VarList>& values) {
    return StaticData::GetStaticDataSummation(kind, rows, names, values);
  };
  // 50 + 70, with the unknown row 9999 passed over. Only hp is summed, though crit would come to
  // 1.5.
  EXPECT_EQ(Query(sum), "hp=120 ");
}

TEST_F(StaticDataTest, LeavesOutAPackageThatItCannotType) {
  // In turn: no row -1, no row 0, and a type, 3, that isn't known. The first case lacks both rows
  // and shows that row -1 is checked first.
  struct {
    const char* rows;
    const char* error;
  } cases[] = {
      {"<row ID='1' hp='1'/>", "StaticData InitAttrPackage mStaticIndex Error!"},
      {"<row ID='-1' hp='1'/><row ID='1' hp='1'/>", "StaticData InitAttrPackage mStaticType Error!"},
      {"<row ID='-1' hp='1'/><row ID='0' hp='3'/><row ID='1' hp='1'/>",
       "StaticData InitAttrPackage SysUtils.VarType Error!"},
  };
  for (const auto& [rows, error] : cases) {
    Load(rows);
    EXPECT_TRUE(Logged(error)) << rows;
    EXPECT_EQ(StaticData::GetAllPropNameList(10), std::nullopt);
  }
}

}  // namespace
}  // namespace game
