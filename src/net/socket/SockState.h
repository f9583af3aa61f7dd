/*
 * Numbers the states of a socket; a TcpLink that is Connecting or Connected refuses another
 * connect.
 */
#pragma once

#include <cstdint>

namespace game {

enum class SockState : int32_t { Idle = 0, Connecting = 1, Connected = 2, Listening = 3, Failed = 4 };

}  // namespace game
