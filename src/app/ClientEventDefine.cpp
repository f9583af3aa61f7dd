/*
 * Defines the event names from one list, each spelled like its constant unless given a text.
 */
#include "app/ClientEventDefine.h"

namespace game {

#define EVENT(name) const std::string ClientEventDefine::name = #name;
#define EVENT_NAMED(name, text) const std::string ClientEventDefine::name = text;
#include "app/ClientEventDefine.def"

}  // namespace game
