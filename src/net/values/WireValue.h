#pragma once

#include "net/values/Var.h"

namespace game {

class StreamByteReader;

// Whether messages can carry a value of this VarType code. A Bool goes as an Int.
bool HasWireForm(int32_t type);

// Reads the next value of a message, of a type that has a wire form; null when it is incomplete. The value
// stands until the next call.
const Var* ReadWireValue(StreamByteReader& ar, int32_t type);

}  // namespace game
