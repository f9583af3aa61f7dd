/*
 * Raises the error with which Check stops calls nested too deep.
 */
#include "engine/core/CallDepth.h"

#include "engine/core/Error.h"

namespace engine {

void CallDepth::RaiseTooDeep() {
  throw Error("too many calls within calls");
}

}  // namespace engine
