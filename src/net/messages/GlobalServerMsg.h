#pragma once

#include <cstdint>

namespace game {

// The ids of the server's messages, from GlobalServerMsg.def.
enum class GlobalServerMsg : int32_t {
#define READ(id, name, operation) name = id,
#define COMPRESSED(id, name, plain) name = id,
#define UNREAD(id, name) name = id,
#include "net/messages/GlobalServerMsg.def"
};

}  // namespace game
