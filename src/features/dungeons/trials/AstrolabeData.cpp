/*
 * Loads the astrolabe table, in its channel version, and finds a star by its quest. Init requests
 * the file, the handler merges its rows into the shared map, and the getter reads that through
 * Loaded.
 */
#include "features/dungeons/trials/AstrolabeData.h"

#include "config/ConfigFile.h"

namespace game {

void AstrolabeData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"astrolabe", {this, &AstrolabeData::LoadConfigAstrolabeComplete}, Versions::Channel}});
}

void AstrolabeData::Clear() {
  PATCHABLE(this);
  ClearWith(mAstrolabeItemConfigDic);
}

void AstrolabeData::LoadConfigAstrolabeComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // The key is the quest, so GetAstrolabeItem expects a quest id and not the row's ID.
  ConfigFile(o).Merge(mAstrolabeItemConfigDic, "astrolabes/astrolabe", &AstrolabeItem::quest).Mark(mLoaded);
}

AstrolabeItem* AstrolabeData::GetAstrolabeItem(int64_t id) {
  PATCHABLE(id);
  return Loaded(mAstrolabeItemConfigDic).Find(id);
}

}  // namespace game
