#pragma once

#include <lua.hpp>

#include "engine/core/classes/ValueType.h"

namespace script {

// Whether scripts read nil from a field of the object, which may be null for others: an empty optional, or
// what is empty and marked NIL_WHEN_EMPTY. What a script itself has emptied isn't absent: it reads back the
// "" or {} that it set.
bool IsAbsent(lua_State* state, const engine::Object* owner, const engine::ValueType& type, void* place);

// To be called when a script has changed what lies at `place`.
void NoteChange(lua_State* state, const engine::Object* owner, const engine::ValueType& type,
                const void* place, bool toNil = false);

}  // namespace script
