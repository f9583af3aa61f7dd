#pragma once

namespace game {

// A title that a player can wear.
class TitleItem : public Object {
 public:
  std::string Name, PhotoPath;
  int Color = 0, Subtype = 0, HaveStudents = 0;
};

// The achievements and the titles.
class AchievementData {
 public:
  static TitleItem* GetTitleItem(int64_t ID);
};

}  // namespace game
