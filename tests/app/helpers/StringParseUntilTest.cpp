/*
 * Turns delimited text into maps, vectors, colours and lists, and checks what becomes of parts
 * that are missing, empty or not numeric. None of these inputs raises an error: the parser skips
 * the entry or falls back on zeros.
 */
#include "app/helpers/StringParseUntil.h"

#include "app/helpers/DefValueDic.h"

namespace game {
namespace {

using Parse = StringParseUntil;

TEST(StringParseUntil, MapsSkipIncompleteEntriesAndKeepTheLastOfAKey) {
  EXPECT_EQ(Parse::ParseStr2Dic(""), std::nullopt);
  auto texts = *Parse::ParseStr2Dic("a:1;b;c:x;a:3");
  EXPECT_EQ(texts, (tsl::ordered_map<std::string, int>{{"a", 3}, {"c", 0}}));
  // The first key needs more than 32 bits. The third part, 9, is ignored, and so is the empty
  // entry between the semicolons.
  EXPECT_EQ(*Parse::ParseStr2LongDic("8000000000,2,9;;1,1"),
            (tsl::ordered_map<int64_t, int>{{8000000000, 2}, {1, 1}}));
  EXPECT_EQ(*Parse::ParseStr2IntDic("3,0.5"), (tsl::ordered_map<int, float>{{3, 0.5f}}));
}

TEST(StringParseUntil, VectorsAndColoursNeedAllTheirParts) {
  EXPECT_EQ(Parse::ParseStr2Vec3("1,2,3,4"), Vector3(1, 2, 3));
  EXPECT_EQ(Parse::ParseStr2Vec3("1,2"), Vector3(0));
  EXPECT_EQ(Parse::ParseStr2Vec2("1.5,x"), Vector2(1.5f, 0));
  Vector3 position(9);
  Parse::ParseStr2Vec3(position, "1;2;3");
  EXPECT_EQ(position, Vector3(1, 2, 3));
  // This overload splits at semicolons, so the commas leave a single part and the old position is
  // overwritten with zeros.
  Parse::ParseStr2Vec3(position, "1,2,3");
  EXPECT_EQ(position, Vector3(0));
  EXPECT_EQ(Parse::ParseStr2Color32("255,0"), (Color{0, 0, 0, 1}));
  EXPECT_EQ(Parse::ParseStr2Color("255|51|0", '|'), (Color{1, 0.2f, 0, 1}));
  EXPECT_EQ(Parse::ParseStr2Color("255|0", '|'), (Color{0, 0, 0, 0}));
}

TEST(StringParseUntil, ListsKeepEmptyParts) {
  EXPECT_TRUE(Parse::ParseStr2IntList("", ',').empty());
  EXPECT_EQ(Parse::ParseStr2IntList("1,,2", ','), (std::vector<int>{1, 0, 2}));
  EXPECT_EQ(Parse::ParseStr2List("1,,2", ','), (std::vector<std::string>{"1", "", "2"}));
  // 70000 wraps round in 16 bits: 70000 - 65536 = 4464.
  EXPECT_EQ(Parse::ParseStr2ushortList("70000", ','), (std::vector<uint16_t>{4464}));
}

TEST(DefValueDic, KeepsTheFirstValueThatDiffersFromTheDefault) {
  DefValueDic map(0);
  map.Add(1, 0);
  EXPECT_FALSE(map.Has(1));
  map.Add(1, 5);
  map.Add(1, 6);
  EXPECT_EQ(map.GetValue(1), 5);
  map.Clear();
  EXPECT_EQ(map.GetValue(1), 0);
}

}  // namespace
}  // namespace game
