/*
 * Checks the constants against their .def list: how many there are, that none is empty, and a few
 * whose text differs from their name.
 */
#include "app/defines/ClientConstDefine.h"

namespace game {
namespace {

TEST(ClientConstDefine, NamesWhatTheServerKeeps) {
  // Both macros expand to the constant alone, so an entry counts once whether or not it gives a
  // text.
  std::vector<std::string> names{
#define NAME(constant) ClientConstDefine::constant,
#define NAMED(constant, text) ClientConstDefine::constant,
#include "app/defines/ClientConstDefine.def"
#undef NAME
#undef NAMED
  };
  EXPECT_EQ(names.size(), 562u);
  EXPECT_EQ(std::ranges::count(names, ""), 0);
  EXPECT_EQ(ClientConstDefine::Level, "Level");
  EXPECT_EQ(ClientConstDefine::HPColor, "NameColor");
  EXPECT_EQ(ClientConstDefine::WindDefAdd, ClientConstDefine::WindDef);
  EXPECT_EQ(ClientConstDefine::SkillBarUnlockRec, "skill_bar_unlock_rec");
  EXPECT_EQ(ClientConstDefine::MMODE_MOTION_CLIENT_SPRINT, 61 * 256);
}

}  // namespace
}  // namespace game
