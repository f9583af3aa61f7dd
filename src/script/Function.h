#pragma once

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
    Calling call(*this);
    (PushAs(call.state, arguments), ...);
    call.Run(sizeof...(Arguments), !std::is_void_v<R>);
    if constexpr (!std::is_void_v<R>) return ReadAs<R>(call.state, -1);
  }

 private:
  // A call under way; leaves the stack as it was.
  struct Calling {
    explicit Calling(const Function& function);
    ~Calling() { lua_settop(state, top); }
    void Run(int arguments, int results);

    lua_State* state;
    int top;
  };
};

}  // namespace script
