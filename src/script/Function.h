#pragma once

#include "script/Guarded.h"
#include "script/Reference.h"
#include "script/Stack.h"

namespace script {

// A function of a script. Called with typed arguments, these go to the script directly; an error in the
// script is raised as an Error with the script's place.
class Function : public engine::Callable, public Reference {
 public:
  Function(lua_State* state, int index) : Reference(state, index) {}

  engine::Value Call(std::span<const engine::Value> arguments) override;

  template <class R = void, class... Arguments>
  R operator()(const Arguments&... arguments) const {
    Calling call(*this, sizeof...(Arguments));
    (PushAs(call.state, arguments), ...);
    RunProtected(call.state, sizeof...(Arguments), !std::is_void_v<R>);
    if constexpr (!std::is_void_v<R>) return ReadAs<R>(call.state, -1);
  }

 private:
  // A call under way.
  struct Calling : StackLevel {
    Calling(const Function& function, size_t arguments) : StackLevel(function.State(), int(arguments)) {
      lua_pushcfunction(state, Trace);
      function.PushOnto(state);
    }
  };
};

}  // namespace script
