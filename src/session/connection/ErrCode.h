#pragma once

#include <string>

namespace game {

enum class ErrCode : int {
#define ERROR_CODE(name, number) name = number,
#include "session/connection/ErrCode.def"
};

// The code's name, or its number when it has none.
std::string ErrorName(ErrCode code);

}  // namespace game
