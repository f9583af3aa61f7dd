#include "script/Function.h"

#include "script/ScriptPatch.h"

namespace script {

engine::Value Function::Call(std::span<const engine::Value> arguments) {
  engine::Value result;
  auto run = [&] {
    Calling call(*this, arguments.size());
    for (const engine::Value& argument : arguments) Push(call.state, argument);
    RunProtected(call.state, int(arguments.size()), 1);
    result = Read(call.state, -1);
  };
  runScript(std::ref(run));
  return result;
}

}  // namespace script
