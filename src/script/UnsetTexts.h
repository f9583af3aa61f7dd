#pragma once

#include <initializer_list>
#include <string>

#include "engine/core/Markers.h"

namespace script {

// Names class-wide texts that are empty until somebody fills them. The client's code treats them as plain
// texts; scripts read nil while they are empty.
struct HIDDEN UnsetTexts {
  UnsetTexts(std::initializer_list<const std::string*> fields);

  static bool IsUnset(const void* field);
};

}  // namespace script
