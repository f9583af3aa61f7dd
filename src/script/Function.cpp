#include "script/Function.h"

#include "script/Guarded.h"

namespace script {

Function::Calling::Calling(const Function& function) : state(function.State()), top(lua_gettop(state)) {
  luaL_checkstack(state, 32, "too many calls within calls");
  function.PushOnto(state);
}

void Function::Calling::Run(int arguments, int results) {
  RunProtected(state, arguments, results);
}

engine::Value Function::Call(std::span<const engine::Value> arguments) {
  Calling call(*this);
  luaL_checkstack(call.state, int(arguments.size()), "too many arguments");
  for (const engine::Value& argument : arguments) Push(call.state, argument);
  call.Run(int(arguments.size()), 1);
  return Read(call.state, -1);
}

}  // namespace script
