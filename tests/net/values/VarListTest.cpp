/*
 * Checks object ids, single values and lists of values: their text form and hash, the conversions
 * a read makes, and what happens at indexes that don't exist. Further tests copy ranges, and make
 * sure that a list neither grows in memory with use nor loses a text that is taken from it or
 * added back to it.
 */
#include "net/values/VarList.h"

#include <malloc.h>

#include "engine/core/ValueConversion.h"
#include "net/values/VarType.h"

namespace game {
namespace {

TEST(ObjID, HasATextForm) {
  EXPECT_EQ(ObjID(123, 45).ToString(), "123-45");
  EXPECT_EQ(ObjID::FromString("4294967295-7"), ObjID(4294967295, 7));
  // Without a dash the result is the zero id, while a dash with too many or empty parts throws.
  EXPECT_EQ(ObjID::FromString("12"), ObjID::zero);
  EXPECT_THROW(ObjID::FromString("5-6-7"), Error);
  EXPECT_THROW(ObjID::FromString("5-"), Error);
  EXPECT_TRUE(ObjID(1, 2).Equals(ToValue(ObjID(1, 2))));
  EXPECT_FALSE(ObjID(1, 2).Equals(Value(12)));
  // In 32 bits 4294967295 + 1 wraps to 0.
  EXPECT_EQ(ObjID(4294967295, 1).GetHashCode(), 0);
}

TEST(ObjID, SpreadsOverAMapByEitherNumber) {
  constexpr uint32_t kPlaces = 256;  // chosen by the lowest bits
  std::set<size_t> byIdent, bySerial;
  for (uint32_t i = 1; i <= kPlaces; ++i) {
    byIdent.insert(std::hash<ObjID>()(ObjID(i, 1)) % kPlaces);
    bySerial.insert(std::hash<ObjID>()(ObjID(1, i)) % kPlaces);
  }
  // A hash that ignored one of the numbers would put that number's whole series into a single
  // place.
  EXPECT_GT(byIdent.size(), kPlaces / 2);
  EXPECT_GT(bySerial.size(), kPlaces / 2);
}

TEST(Var, ConvertsOnlyBetweenIntAndInt64) {
  Var value;
  value.SetInt64(0x100000005);
  // GetInt keeps the low 32 bits, here 5, and drops the rest without an error.
  EXPECT_EQ(value.GetInt(), 5);
  EXPECT_EQ(value.GetInt64(), 0x100000005);
  value.SetInt(-2);
  EXPECT_EQ(value.GetInt64(), -2);
  value.SetWord(300);
  EXPECT_EQ(value.GetInt(), 0);
  EXPECT_EQ(value.GetWord(), 300);
  EXPECT_EQ(value.GetString(), "");
  EXPECT_EQ(Var(VarType::Float, Value(2)).GetFloat(), 2);
}

TEST(VarList, ReadsPastItsEndAsEmptyAndRefusesWhatIsNotThere) {
  VarList list;
  list.AddInt(1);
  EXPECT_EQ(list.GetType(5), VarType::Unknown);
  EXPECT_EQ(list.GetString(5), "");
  EXPECT_EQ(list.GetObject(5), ObjID::zero);
  EXPECT_FALSE(list.GetBool(-1));
  EXPECT_THROW(list.GetInt(-1), Error);
  EXPECT_THROW(list.SetInt(1, 0), Error);
  EXPECT_THROW(list.AddStringByIndex("x", 2), Error);
  // Two bytes from offset 2 would go beyond the three given. The count below shows that none of
  // the refused calls left anything behind.
  EXPECT_THROW(list.AddUserData({1, 2, 3}, 2, 2), Error);
  EXPECT_EQ(list.GetCount(), 1);
}

TEST(VarList, CopiesRanges) {
  VarList source, copy;
  EXPECT_FALSE(copy.Copy(source));
  EXPECT_TRUE(copy.Append(source));
  for (int i = 0; i < 4; ++i) source.AddInt(i);
  // Both ends belong to the range, so 2 to 3 copies two values.
  EXPECT_TRUE(copy.Copy(source, 2, 3));
  EXPECT_EQ(copy.GetCount(), 2);
  EXPECT_EQ(copy.GetInt(1), 3);
  EXPECT_FALSE(copy.Copy(source, 4, 1));
  // Appending a list to itself must stop at the four values it had at the start.
  source.Append(source);
  EXPECT_EQ(source.GetCount(), 8);
}

TEST(VarList, GivesTextsThatOutliveItsChanges) {
  VarList list;
  list.AddString("a name");
  const auto& name = list.GetString(0);
  list.SetInt(0, 7);
  EXPECT_EQ(name, "a name");
}

TEST(VarList, ItsMemoryDoesntGrowWithEachUse) {
  VarList source;
  source.AddString(std::string(1000, 'x'));
  const size_t before = mallinfo2().uordblks;
  // Losing one text of 1000 bytes per round would add up to 5 MB, far beyond the 100,000 bytes
  // allowed below.
  for (int round = 0; round < 5000; ++round) {
    source.Clone()->Collect();
    source.SetString(0, std::string(1000, 'y'));
  }
  EXPECT_LT(mallinfo2().uordblks, before + 100'000);
}

TEST(VarList, TakesItsOwnTexts) {
  std::string text = "a text that is too long to stand in the value itself";
  VarList list;
  for (int round = 0; round < 2; ++round, list.Clear()) {
    list.AddString(text);
    // The argument comes from the list that is growing, so it must stay readable while the list
    // moves its values to larger storage. The second round repeats this after a Clear.
    for (int i = 0; i < 20; ++i) list.AddString(list.GetString(i));
    list.AddStringByIndex(list.GetString(20), 0);
    EXPECT_EQ(list.GetString(0), text);
    EXPECT_EQ(list.GetString(21), text);
  }
}

}  // namespace
}  // namespace game
