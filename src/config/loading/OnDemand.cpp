/*
 * Passes a table's name and maker to DataManager, which skips loaded tables.
 */
#include "config/loading/OnDemand.h"

#include "config/loading/DataManager.h"

namespace game {

void LoadOnDemand(const std::string& configName, TableMaker make) {
  DataManager::Instance->CheckLoadCustomConfig(configName, make);
}

}  // namespace game
