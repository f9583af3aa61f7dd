#pragma once

#include <string>

namespace game {

// The names of the client's events as constants: ClientEventDefine::SceneLoaded.
class ClientEventDefine {
 public:
#define EVENT(name) static const std::string name;
#define EVENT_NAMED(name, text) static const std::string name;
#include "app/events/ClientEventDefine.def"
#undef EVENT
#undef EVENT_NAMED
};

}  // namespace game
