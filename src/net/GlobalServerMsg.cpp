/*
 * Names message ids through a switch generated from SERVER_MESSAGES, so a new row there needs no
 * change here.
 */
#include "net/GlobalServerMsg.h"

namespace game {

std::string NameOf(GlobalServerMsg id) {
  switch (id) {
#define NAME_MESSAGE(id, name, ...) \
  case GlobalServerMsg::name:       \
    return #name;
    SERVER_MESSAGES(NAME_MESSAGE, NAME_MESSAGE, NAME_MESSAGE)
#undef NAME_MESSAGE
  }
  // Reached by numbers without a row: 150 gives "150".
  return std::to_string(int32_t(id));
}

}  // namespace game
