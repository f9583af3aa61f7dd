#pragma once

#include "config/ConfigFile.h"

namespace game {

// LoadConfigs, for files that stay in the cache of assets.
void LoadCachedConfigs(std::initializer_list<ConfigSource> files);

}  // namespace game
