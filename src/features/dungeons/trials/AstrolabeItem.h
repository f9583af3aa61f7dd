#pragma once

#include "features/dungeons/towers/HighTowerRows.h"

namespace game {

class AstrolabeItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(UniqueID);
  int COLUMN(Astrolabe);
  int COLUMN(Star);
  int COLUMN(Color);
  std::string COLUMN(Name);
  std::string COLUMN(SubName);
  std::string COLUMN(Des);
  std::string COLUMN(Pic);
  int64_t COLUMN(quest);
};

}  // namespace game
