#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "resources/preload/PreloadJobInfo.h"

namespace game {

// What is loaded behind the loading screen: on the way into the game, and for each character model.
class PreloadData : public IConfigData {
 public:
  IN_TIER(PreloadData, Base, 9);

  static inline std::vector<std::string> mPreloadList;
  static inline RowGroups<int64_t, PreloadJobInfo> mJobResDic;
  static inline std::vector<std::string> mDontDestroyList;  // parts of paths; for scripts to fill

  void Init() override;
  void Clear() override;
  void LoadDataComplete(const Own<Object>& o, const Value& obj);
  void LoadJobDataComplete(const Own<Object>& o, const Value& obj);

  static std::vector<std::string> GetPreloadList();
  static const std::vector<Own<PreloadJobInfo>>* GetJobRes(int64_t id);  // null for an unknown model
  static bool InDontDestroy(const std::string& res);
};

}  // namespace game
