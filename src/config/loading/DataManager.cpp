/*
 * Loads two lists of tables in steps from OnFrame, and single tables by name on request.
 * LoadBaseConfig and LoadExtendConfig only raise a flag; while it is up, each frame loads from the
 * tier's index on, and the step that reaches the end sets the tier's complete flag and drops the
 * loading flag. Clear empties the tables before it forgets them and resets the indexes.
 */
#include "config/loading/DataManager.h"

#include "engine/core/Lists.h"
#include "engine/core/Log.h"
#include "world/loading/LoadingManager.h"

namespace game {

namespace {

// A table that fails keeps neither the others from loading nor the feature that asked for it from going on.
bool Load(const Own<IConfigData>& table) {
  try {
    table->Init();
    return true;
  } catch (const std::exception& error) {
    Log::Exception(error);
    return false;
  }
}

void Load(const std::vector<Own<IConfigData>>& tier, size_t index) {
  // The extend step asks for three at a time, so its last indexes may lie past the end.
  if (index >= tier.size()) return;
  // Sharing ownership keeps the table alive when its Init clears the tier; mLoaded is still
  // written afterwards.
  Own<IConfigData> table = tier[index];
  if (Load(table)) table->mLoaded = true;
}

bool IsLoaded(const tsl::ordered_map<std::string, Own<IConfigData>>& tables, const std::string& name) {
  auto found = tables.find(name);
  return found != tables.end() && found->second->mLoaded;
}

// By value, as a table's Clear may be a script that changes the tier.
void ClearAll(std::vector<Own<IConfigData>> tier) {
  for (const Own<IConfigData>& table : tier) table->Clear();
}

}  // namespace

void DataManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void DataManager::AddBaseConfig(const Own<IConfigData>& data) {
  PATCHABLE(this, data);
  if (data) AddOnce(mBaseConfigDatas, data);
}

void DataManager::AddExtendConfig(const Own<IConfigData>& data) {
  PATCHABLE(this, data);
  if (data) AddOnce(mExtendConfigDatas, data);
}

void DataManager::LoadBaseConfig() {
  PATCHABLE(this);
  // An empty tier never starts, so its complete flag stays false.
  if (!mBaseConfigDatas.empty()) loadBaseConfig = true;
}

void DataManager::LoadExtendConfig() {
  PATCHABLE(this);
  if (!mExtendConfigDatas.empty()) loadExtendConfig = true;
}

bool DataManager::CheckBaseLoadComplete() const {
  PATCHABLE(this);
  return mLoadBaseComplete;
}

bool DataManager::CheckExtendLoadComplete() const {
  PATCHABLE(this);
  return mLoadExtendComplete;
}

void DataManager::OnFrame() {
  PATCHABLE(this);
  if (IsLoading(ConfigTier::Base)) LoadBaseStep();
  if (IsLoading(ConfigTier::Extend)) LoadExtendStep();
}

void DataManager::LoadBaseStep() {
  PATCHABLE(this);
  // The index moves on before the table loads. A Clear from within Init thus leaves it at 0, and a
  // table that fails is passed over.
  Load(mBaseConfigDatas, baseIndex++);
  if (mBaseConfigDatas.empty()) return;  // the table has cleared the tiers
  // The 0.1 keeps the bar just under 0.7: with 10 tables it shows 5 * 0.7 / 10.1, about 0.35,
  // after the fifth and about 0.69 after the last.
  LoadingManager::Instance->Progress = float(baseIndex) * 0.7f / (float(mBaseConfigDatas.size()) + 0.1f);
  if (baseIndex < mBaseConfigDatas.size()) return;
  mLoadBaseComplete = true;
  loadBaseConfig = false;
}

void DataManager::LoadExtendStep() {
  PATCHABLE(this);
  constexpr int kTablesPerFrame = 3;
  // With 7 tables the frames start at 0, 3 and 6. The index is moved first for the same reason as
  // in the base step.
  size_t first = std::exchange(extendIndex, extendIndex + kTablesPerFrame);
  for (int i = 0; i < kTablesPerFrame; ++i) Load(mExtendConfigDatas, first + i);
  if (mExtendConfigDatas.empty()) return;
  // Adds to what the bar already shows: 9 tables give 0.9 * 3 / 9 = 0.3 a frame.
  LoadingManager::Instance->Progress +=
      mLoadingConfigProcessTotal * kTablesPerFrame / float(mExtendConfigDatas.size());
  if (extendIndex < mExtendConfigDatas.size()) return;
  mLoadExtendComplete = true;
  loadExtendConfig = false;
}

void DataManager::CheckLoadCustomConfig(const std::string& configName,
                                        const Delegate<Own<IConfigData>()>& make) {
  PATCHABLE(this, configName, make);
  if (!CheckCustomConfigLoaded(configName)) LoadCustomConfigAndInit(configName, make());
}

bool DataManager::CheckCustomConfigLoaded(const std::string& config) const {
  PATCHABLE(this, config);
  return IsLoaded(mCustomConfigDatas, config);
}

void DataManager::LoadCustomConfigAndInit(const std::string& configName, const Own<IConfigData>& data) {
  PATCHABLE(this, configName, data);
  if (!data || IsLoaded(mCustomConfigDatas, configName)) return;
  // Replaces an object left by an earlier attempt that never got mLoaded.
  mCustomConfigDatas[configName] = data;
  Load(data);
}

void DataManager::Clear() {
  PATCHABLE(this);
  ClearAll(mBaseConfigDatas);
  ClearAll(mExtendConfigDatas);
  mBaseConfigDatas.clear();
  mExtendConfigDatas.clear();
  mLoadBaseComplete = mLoadExtendComplete = false;
  baseIndex = extendIndex = 0;
  // Collected first, as a table's Clear may change the map that is being walked.
  std::vector<Own<IConfigData>> custom;
  for (const auto& [name, table] : mCustomConfigDatas) custom.push_back(table);
  ClearAll(custom);
  mCustomConfigDatas.clear();
}

}  // namespace game
