/*
 * Keeps the running atmospheres as a stack: the one enabled last is in force, and once it is
 * disabled the one before it takes over again, or else the default, made at first use.
 */
#include "engine/render/Atmosphere.h"

namespace engine {

static std::vector<Atmosphere*> gRunningAtmospheres;

static Own<Atmosphere>& DefaultAtmosphere() {
  static auto& plain = *new Own<Atmosphere>(Make<Atmosphere>());
  return plain;
}

Atmosphere& Atmosphere::Current() {
  return gRunningAtmospheres.empty() ? *DefaultAtmosphere() : *gRunningAtmospheres.back();
}

void Atmosphere::ResetDefault() {
  DefaultAtmosphere() = Make<Atmosphere>();
}

void Atmosphere::OnEnabled() {
  gRunningAtmospheres.push_back(this);
}

void Atmosphere::OnDisabled() {
  std::erase(gRunningAtmospheres, this);
}

}  // namespace engine
