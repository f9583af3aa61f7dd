/*
 * Checks that patterns work on characters of UTF-8 texts rather than on bytes.
 */
#include "engine/core/text/Regex.h"

#include "engine/core/Error.h"

namespace engine {
namespace {

TEST(Regex, SearchesUtf8Texts) {
  EXPECT_TRUE(Regex("^[一-龥]{2}$").IsMatch("忍者"));
  // The end mark doesn't match before a final line break.
  EXPECT_FALSE(Regex("^\\d$").IsMatch("1\n"));
  // Characters that UTF-16 writes as a surrogate pair count as Cs.
  EXPECT_TRUE(Regex("\\p{Cs}").IsMatch("a😀"));
  EXPECT_FALSE(Regex("\\p{Cs}").IsMatch("忍"));
  EXPECT_TRUE(Regex("[\\u2702-\\u27B0]").IsMatch("✂"));
  EXPECT_THROW(Regex("("), Error);

  // The stray last byte isn't valid UTF-8 and must not spoil the matches before it.
  std::vector<Regex::Match> matches = Regex("(é+)|(b)").Matches("aééb\xff");
  ASSERT_EQ(matches.size(), 2u);
  EXPECT_EQ(matches[0], (Regex::Match{"éé", "éé", ""}));
  EXPECT_EQ(matches[1][2], "b");
}

TEST(Regex, GivesUpOnAPatternThatWouldTakeForever) {
  // The ways to split the run of letters double with each one, so plain backtracking would never
  // finish.
  EXPECT_FALSE(Regex("^(a+)+$").IsMatch(std::string(100'000, 'a') + "b"));
}

}  // namespace
}  // namespace engine
