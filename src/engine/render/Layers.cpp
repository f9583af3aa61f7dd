/*
 * Holds one table of layer names, in which a layer's place is its number, and turns names into
 * numbers and masks. Layer 0 is "Default" until it is redefined.
 */
#include "engine/render/Layers.h"

namespace engine {

static std::array<std::string, Layers::kCount>& LayerNames() {
  static std::array<std::string, Layers::kCount> names{"Default"};
  return names;
}

void Layers::Define(std::vector<std::pair<int, std::string>> names) {
  for (auto& [number, name] : names) LayerNames().at(number) = std::move(name);
}

int Layers::Number(std::string_view name) {
  auto found = std::ranges::find(LayerNames(), name);
  // Layers without a name hold an empty string, so an empty name would otherwise find the first of
  // them.
  return name.empty() || found == LayerNames().end() ? -1 : int(found - LayerNames().begin());
}

std::string Layers::Name(int number) {
  return Bit(number) ? LayerNames()[number] : "";
}

uint32_t Layers::Mask(std::vector<std::string> names) {
  uint32_t mask = 0;
  // An unknown name gives -1, whose bit is 0, so it adds nothing; layers 0 and 5 give 33.
  for (const std::string& name : names) mask |= Bit(Number(name));
  return mask;
}

uint32_t Layers::Mask(std::initializer_list<std::string_view> names) {
  uint32_t mask = 0;
  for (std::string_view name : names) mask |= Bit(Number(name));
  return mask;
}

}  // namespace engine
