#pragma once

#include <functional>

#include "engine/core/classes/ClassInfo.h"
#include "script/Function.h"
#include "script/Patchable.h"

namespace script {

// Runs a call of a script's function that the client has come upon, a patch or a callback: also the handing
// over of its arguments, in which Lua may run finalisers. The client can take its place, to keep what it is
// itself at work on out of the script's reach.
inline constinit engine::Value (*runScript)(const std::function<engine::Value()>& call) =
    [](const std::function<engine::Value()>& call) { return call(); };

// A script's function in place of a client's operation.
class ScriptPatch : public Patch {
 public:
  ScriptPatch(const engine::ClassInfo& owner, const engine::OperationInfo& operation,
              engine::Own<Function> function)
      : mOwner(owner), mOperation(operation), mFunction(std::move(function)) {}

  void Make(const PatchArgument* arguments, void* result) override;
  void* Refer(const PatchArgument* arguments) override;
  engine::Object* ReferObject(const PatchArgument* arguments) override;

 private:
  struct Result;

  void PushArgument(lua_State* state, const engine::ValueType& type, PatchArgument argument) const;
  engine::Value Run(const PatchArgument* arguments);
  engine::Value CallFunction(const PatchArgument* arguments);
  Result& Keep(engine::Value value);

  const engine::ClassInfo& mOwner;
  const engine::OperationInfo& mOperation;
  engine::Own<Function> mFunction;
  engine::Own<engine::Object> mResult;  // what the last reference handed out leads to
};

// While it lives, the next call of the slot's operation runs the operation's own body.
class PassOver {
 public:
  explicit PassOver(const PatchSlot& slot) : mBefore(std::exchange(sPassedOver, &slot)) {}
  ~PassOver() { sPassedOver = mBefore; }

 private:
  friend struct PatchSlot;
  static inline const PatchSlot* sPassedOver = nullptr;
  const PatchSlot* mBefore;
};

// The slot of an operation; null for one without.
PatchSlot* FindSlot(const engine::ClassInfo& owner, const engine::OperationInfo& operation);

// Offers scripts the table Patch, with Set, Remove, Original and Base; docs/scripts.md tells what they do.
void OpenPatches(lua_State* state);

}  // namespace script
