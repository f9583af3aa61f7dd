/*
 * Makes a state's behaviours from their authored fields, and finds parameters and states by hash.
 */
#include "engine/animation/AnimatorController.h"

#include "engine/core/Lookup.h"
#include "engine/core/classes/ClassInfo.h"

namespace engine {

// Makes a new object each time, so animators that share the controller keep separate behaviours.
Own<StateBehaviour> AnimatorController::Behaviour::Make() const {
  Own<Object> made = type->MakeObject();
  if (!made) throw Error("a {} can't be made", type->name);
  for (const auto& [name, text] : fields) {
    const FieldInfo* field = type->FindField(name);
    if (!field || field->IsClassWide()) throw Error("{} has no field '{}'", type->name, name);
    field->Parse(made.Get(), text, [](std::string_view, const std::type_info&) -> Value {
      throw Error("a behaviour can't refer to objects");
    });
  }
  return Own<StateBehaviour>(static_cast<StateBehaviour*>(made.Get()));
}

int AnimatorController::FindParameter(int32_t hash) const {
  // The index also fits an animator's mValues, which has the same order.
  auto found = std::ranges::find(parameters, hash, &AnimatorParameter::nameHash);
  return found == parameters.end() ? -1 : int(found - parameters.begin());
}

int AnimatorController::FindState(int layer, int32_t hash) const {
  // A negative layer becomes a huge size_t, so -1 finds nothing instead of reading out of range.
  if (size_t(layer) >= layers.size()) return -1;
  const int* state = Lookup(layers[layer].stateOfHash, hash);
  return state ? *state : -1;
}

}  // namespace engine
