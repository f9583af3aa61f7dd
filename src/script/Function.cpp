#include "script/Function.h"

#include "script/Guarded.h"

namespace script {

engine::Value Function::Call(std::span<const engine::Value> arguments) {
  Calling call(*this, arguments.size());
  for (const engine::Value& argument : arguments) Push(call.state, argument);
  RunProtected(call.state, int(arguments.size()), 1);
  return Read(call.state, -1);
}

}  // namespace script
