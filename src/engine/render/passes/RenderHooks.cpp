/*
 * Keeps a list of the existing surface hooks, running or not, in the order of their construction.
 */
#include "engine/render/passes/RenderHooks.h"

namespace engine {

std::vector<SurfaceHooks*>& SurfaceHooks::Existing() {
  static auto& existing = *new std::vector<SurfaceHooks*>;
  return existing;
}

SurfaceHooks::SurfaceHooks() {
  Existing().push_back(this);
}

SurfaceHooks::~SurfaceHooks() {
  std::erase(Existing(), this);
}

}  // namespace engine
