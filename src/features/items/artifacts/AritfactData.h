#pragma once

#include "config/IConfigData.h"
#include "config/loading/ConfigTier.h"
#include "features/items/artifacts/ArtifactRows.h"

namespace game {

// The artifacts, for the scripts. A text that is no number where one belongs is an Error.
class AritfactData : public IConfigData {
 public:
  IN_TIER(AritfactData, Extend, 46);

  // The levels of layers, by artifact, until they are fetched.
  static inline std::map<int, std::map<int, int>> AllData;
  // mTable[artifact][level][star][step] are tables of the attributes. A channel's file replaces all of it.
  static inline Value mTable;

  void Init() override;
  void LoadShenqiDataComplete(const Own<Object>& o, const Value& obj);
  void LoadShenqiPackDataComplete(const Own<Object>& o, const Value& obj);  // for patches

  // The server packs the levels of eight layers into a number, that of layer `index` in the top byte.
  static void LayerPointLv(int64_t SeverData, int index, int AritfactDataid);
  // A table by layer; when there are any, those of all artifacts are forgotten.
  static Value GetDataByLua(int ID);

  static std::vector<int> GetStar(const std::string& str);  // "1,2"
  // "5,2;7,1", up to the first piece that is no pair. `kind` is "Unlock", "CostData" or their base.
  static std::vector<Own<artData>> MySplitforInt(const std::string& str, const std::string& kind);
  static std::vector<std::string> MySplit(const std::string& str, int count);  // a shorter rest is dropped
  static int TwoToTen(const std::string& Two);
};

}  // namespace game
