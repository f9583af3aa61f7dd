/*
 * Runs a script function with engine values inside its own stack level, and reads the result
 * before that level is reset.
 */
#include "script/Function.h"

#include "script/ScriptPatch.h"

namespace script {

engine::Value Function::Call(std::span<const engine::Value> arguments) {
  auto run = [&] {
    Calling call(*this, arguments.size());
    for (const engine::Value& argument : arguments) Push(call.state, argument);
    RunProtected(call.state, int(arguments.size()), 1);
    return Read(call.state, -1);
  };
  return runScript(std::ref(run));
}

}  // namespace script
