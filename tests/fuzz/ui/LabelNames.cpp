#include "engine/core/text/Text.h"
#include "features/quests/achievements/AchievementData.h"
#include "net/values/Var.h"
#include "net/values/VarType.h"
#include "session/mirror/GameObj.h"
#include "ui/hud/parts/LabelTexts.h"
#include "ui/hud/parts/LabelTitle.h"

// The first two bytes choose the kind of title and the student; then come a name and, after a line break, its
// viewer's.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  if (size < 2) return 0;
  std::vector<std::string_view> lines = Split({reinterpret_cast<const char*>(data) + 2, size - 2}, '\n');
  std::string name(lines.front()), viewer(lines.back());
  LabelTexts::WithHomeServer(name, viewer);
  LabelTexts::WithRobotMaster(name);
  LabelTexts::WithoutMastersServer(name);

  GameObj wearer;
  for (const char* property :
       {"StudentName", "TeacherName", "GuildName", "MarriagePalyerName", "ComradeTitle"})
    wearer.UpdateProperty(property, Var(VarType::String, name));
  TitleItem title;
  title.Name = "Of {0}";
  title.Subtype = data[0] % 7;
  title.HaveStudents = int8_t(data[1]);
  // Nothing that a player has written becomes a tag.
  if (LabelTitle::Name(title, wearer).find('<') != std::string::npos) abort();
  return 0;
}
