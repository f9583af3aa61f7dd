/*
 * Loads the contested resources at the first lookup and finds them by config id.
 */
#include "features/dungeons/world/ResourceCompetesData.h"

#include "config/ConfigFile.h"

namespace game {

void ResourceCompetesData::Init() {
  PATCHABLE(this);
  LoadConfig("resource_compete", {this, &ResourceCompetesData::LoadResourceDataComplete});
}

void ResourceCompetesData::Clear() {
  PATCHABLE(this);
  // The flag goes along with the map, so that the next GetResource loads the table again.
  ClearWith(mResourceCompeteDic, mLoaded);
}

void ResourceCompetesData::LoadResourceDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  mLoaded = true;
  ConfigFile(o).Merge(mResourceCompeteDic, "resource_competes/resource_compete", &ResourceCompete::configId);
}

ResourceCompete* ResourceCompetesData::GetResource(int64_t configID) {
  PATCHABLE(configID);
  // A new instance will do, as the map and the flag are static.
  if (!mLoaded) Make<ResourceCompetesData>()->Init();
  return mResourceCompeteDic.Find(configID);
}

}  // namespace game
