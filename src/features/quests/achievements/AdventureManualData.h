#pragma once

namespace game {

// A rank of the adventure manual.
class AdventureManualNinjaLevelItem : public Object {
 public:
  std::string TitleIconName;
};

// The tables of the adventure manual.
class AdventureManualData {
 public:
  static AdventureManualNinjaLevelItem* GetAdventureManualNinjaLevelItem(int id);
};

}  // namespace game
