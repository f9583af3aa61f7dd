#include "engine/render/Layers.h"

namespace engine {

namespace {

std::array<std::string, 32> gNames{"Default"};

}  // namespace

void Layers::Define(std::vector<std::pair<int, std::string>> names) {
  for (auto& [number, name] : names) gNames.at(number) = std::move(name);
}

int Layers::Number(std::string_view name) {
  auto found = std::ranges::find(gNames, name);
  return name.empty() || found == gNames.end() ? -1 : int(found - gNames.begin());
}

std::string Layers::Name(int number) {
  return size_t(number) < gNames.size() ? gNames[number] : "";
}

uint32_t Layers::Mask(std::vector<std::string> names) {
  uint32_t mask = 0;
  for (const std::string& name : names)
    if (int number = Number(name); number >= 0) mask |= 1u << number;
  return mask;
}

}  // namespace engine
