#include "world/weather/WeatherManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void WeatherManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void WeatherManager::Init() {
  NOT_BUILT_YET();
}

void WeatherManager::OnUpdate() {
  NOT_BUILT_YET();
}

}  // namespace game
