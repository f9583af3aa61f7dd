#pragma once

#include "config/Column.h"

namespace game {

class LoseJumpItem : public Object {
 public:
  int COLUMN(id);
  std::string COLUMN(type);
  std::string COLUMN(des);
  int COLUMN(limitlv);
  std::string COLUMN(photo);
  std::string COLUMN(name);
  std::string COLUMN(param);
};

}  // namespace game
