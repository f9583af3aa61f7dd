/*
 * Expands ErrCode.def, the list that also makes the enum, into one case per code, so a new entry
 * there needs no change here.
 */
#include "session/connection/ErrCode.h"

namespace game {

std::string ErrorName(ErrCode code) {
  switch (code) {
#define ERROR_CODE(name, number) \
  case ErrCode::name:            \
    return #name;
#include "session/connection/ErrCode.def"
  }
  return fmt::format("{}", int(code));
}

}  // namespace game
