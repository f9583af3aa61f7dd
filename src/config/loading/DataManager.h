#pragma once

#include <tsl/ordered_map.h>

#include "config/IConfigData.h"
#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

namespace game {

// Loads the configuration tables: the base tier, needed from the login scene on, one per frame; the extend
// tier, needed in the game world, three per frame; all others when a feature first asks for them.
class DataManager : public Component {
 public:
  static inline Ref<DataManager> Instance;

  // A tier is filled, then loaded while its loader asks every frame whether it is complete.
  void AddBaseConfig(const Own<IConfigData>& data);
  void AddExtendConfig(const Own<IConfigData>& data);
  void LoadBaseConfig();
  void LoadExtendConfig();
  bool CheckBaseLoadComplete() const;
  bool CheckExtendLoadComplete() const;
  HIDDEN bool IsLoading(ConfigTier tier) const {
    return tier == ConfigTier::Base ? loadBaseConfig && !mBaseConfigDatas.empty()
                                    : loadExtendConfig && !mExtendConfigDatas.empty();
  }

  // Makes and loads the table of that name, unless it is loaded. Such a table sets mLoaded itself once its
  // rows are there.
  void CheckLoadCustomConfig(const std::string& configName, const Delegate<Own<IConfigData>()>& make);
  template <class T>
  void CheckLoadCustomConfig(const std::string& configName) {
    CheckLoadCustomConfig(configName, MakeTable<T>);
  }
  bool CheckCustomConfigLoaded(const std::string& config) const;
  void LoadCustomConfigAndInit(const std::string& configName, const Own<IConfigData>& data);

  // Empties and forgets all tables. A tier that was being loaded goes on with the tables that it gets next.
  void Clear();

  void OnCreated() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  void LoadBaseStep();
  void LoadExtendStep();

  std::vector<Own<IConfigData>> mBaseConfigDatas;
  std::vector<Own<IConfigData>> mExtendConfigDatas;
  tsl::ordered_map<std::string, Own<IConfigData>> mCustomConfigDatas;
  float mLoadingConfigProcessTotal = 0.9f;  // the extend tier's share of the loading bar
  bool mLoadBaseComplete = false;
  bool mLoadExtendComplete = false;
  bool loadBaseConfig = false;
  bool loadExtendConfig = false;
  size_t baseIndex = 0;
  size_t extendIndex = 0;
};

}  // namespace game
