#pragma once

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// A notice shown before the login.
class NoticePanelItem : public Object {
 public:
  Nullable<std::string> title;
  Nullable<std::string> content;
  Nullable<std::string> imaPath;
  Nullable<std::string> useCustomSysInfo;  // "1": title and content are keys of texts, which are loaded later
};

}  // namespace game
