/*
 * Checks the lookup between enumeration members and their texts, where a description takes the
 * place of the name, and the parsing of names and numbers.
 */
#include "app/helpers/EnumUtils.h"

#include "app/helpers/Rank.h"

namespace game {
namespace {

TEST(EnumUtils, FindsMembersByTheirTexts) {
  EXPECT_EQ(EnumUtils::GetString(Rank::Chunin), "Chunin");
  EXPECT_EQ(EnumUtils::GetString(Rank::Jonin), "master");
  EXPECT_EQ(EnumUtils::GetString(Rank(7)), "7");
  EXPECT_EQ(EnumUtils::GetEnum<Rank>("master"), Rank::Jonin);
  EXPECT_THROW(EnumUtils::GetEnum<Rank>("Jonin"), Error);
  EXPECT_EQ(EnumUtils::Length<Rank>(), 3);
}

TEST(EnumUtils, RemembersTextsThatWereFoundInAnotherCase) {
  Rank rank;
  EXPECT_FALSE(EnumUtils::TryGetEnum("chunin", rank));
  EXPECT_TRUE(EnumUtils::TryGetEnum("chunin", StringComparison::OrdinalIgnoreCase, rank));
  // The hit that ignored case is remembered for this spelling alone, so CHUNIN still fails below,
  // and the failure sets rank to the zero member.
  EXPECT_TRUE(EnumUtils::TryGetEnum("chunin", rank));
  EXPECT_EQ(rank, Rank::Chunin);
  EXPECT_FALSE(EnumUtils::TryGetEnum("CHUNIN", rank));
  EXPECT_EQ(rank, Rank::Genin);
}

TEST(EnumUtils, ParsesNamesAndNumbers) {
  EXPECT_EQ(EnumUtils::Parse<Rank>("Jonin"), Rank::Jonin);
  EXPECT_EQ(EnumUtils::Parse<Rank>("1"), Rank::Chunin);
  // Listed names are combined by their bits: 1 | 5 = 5.
  EXPECT_EQ(EnumUtils::Parse<Rank>("Chunin, Jonin"), Rank(5));
  EXPECT_THROW(EnumUtils::Parse<Rank>("jonin"), Error);
  // Gives the zero member where Parse throws.
  EXPECT_EQ(EnumUtils::SafeParse<Rank>("jonin"), Rank::Genin);
  Rank rank;
  EXPECT_TRUE(EnumUtils::TryCast(5, rank));
  EXPECT_EQ(rank, Rank::Jonin);
  EXPECT_FALSE(EnumUtils::TryCast("Jonin", rank));
}

}  // namespace
}  // namespace game
