/*
 * Fixes the text form of a value list in both directions. Lines are decoded and compared value by
 * value, type included, and a list is encoded and compared with one expected line. Spaces separate
 * the tokens, and the first character helps to tell the type: $ and # start strings, * starts
 * binary data.
 */
#include "net/socket/TextProtocal.h"

#include "net/values/VarList.h"
#include "net/values/VarType.h"

namespace game {
namespace {

// The values of a line, each as its type's name and text; "invalid" where decoding stopped.
std::vector<std::string> Decoded(const std::string& line) {
  VarList list;
  // The list keeps what was decoded before an error, so "1 a%" gives integer 1 and then the
  // marker.
  bool valid = TextProtocal::DeocdeMessage(line, list);
  std::vector<std::string> values;
  for (int i = 0; i < list.GetCount(); ++i) {
    std::string text = list.GetString(i);
    if (list.GetType(i) == VarType::Int || list.GetType(i) == VarType::Int64)
      text = std::to_string(list.GetInt64(i));
    if (list.GetType(i) == VarType::Double) text = fmt::format("{}", list.GetDouble(i));
    if (list.GetType(i) == VarType::UserData) text = fmt::format("{}", fmt::join(list.GetUserData(i), ","));
    values.push_back(VarType::GetString(list.GetType(i)) + " " + text);
  }
  if (!valid) values.push_back("invalid");
  return values;
}

TEST(TextProtocal, DecodesLines) {
  using List = std::vector<std::string>;
  const std::pair<std::string, List> cases[] = {
      {"svrlist $4.5.6 7001", {"string svrlist", "string 4.5.6", "integer 7001"}},
      {"svrlist 4.5.6 7001", {"string svrlist", "invalid"}},
      {"   ", {}},
      {"a  123456789 1234567890 -12 .5",
       {"string a", "integer 123456789", "int64 1234567890", "integer -12", "double 0.5"}},
      {R"($a\x20b $100\x25 $caf\xC3\xA9 $a\\b)",
       {"string a b", "string 100%", "string caf\xC3\xA9", "string a\\b"}},
      {R"(#\u4E2D #ab\x41 #\uD83D\uDE00)", {"string \xE4\xB8\xAD", "string abA", "string \xF0\x9F\x98\x80"}},
      {"* *AQID *AQ==", {"binary ", "binary 1,2,3", "binary 1"}},
      {"1 a%", {"integer 1", "invalid"}},
  };
  for (const auto& [line, values] : cases) EXPECT_EQ(Decoded(line), values) << line;
  for (const char* token : {"a\tb", R"(a\q)", "a\\", R"($\u4E2D)", R"($\x4)", "-", "1x",
                            "99999999999999999999", "*AQ", "*A===", "*====", "caf\xC3\xA9", "-inf", "1e5"})
    EXPECT_EQ(Decoded(token), List{"invalid"}) << token;
}

TEST(TextProtocal, EncodesLists) {
  VarList list;
  std::string text;
  list.AddInt(5);
  list.AddString("a b\\%");
  list.AddUserData({1, 2, 3});
  list.AddDouble(2);
  EXPECT_TRUE(TextProtocal::EncodeMessage(list, text));
  // The double is written as 2.0, since a bare 2 would be read back as an integer.
  EXPECT_EQ(text, R"(5 $a\x20b\\\x25 *AQID 2.0)");
  // An object id has no text form, so the whole encoding fails.
  list.AddObject(ObjID(1, 2));
  EXPECT_FALSE(TextProtocal::EncodeMessage(list, text));
}

}  // namespace
}  // namespace game
