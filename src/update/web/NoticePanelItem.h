#pragma once

#include "engine/core/Object.h"

namespace game {

// A notice shown before the login.
class NoticePanelItem : public Object {
 public:
  std::string title;
  std::string content;
  std::string imaPath;
  std::string useCustomSysInfo;  // "1": title and content are keys of the text table
};

}  // namespace game
