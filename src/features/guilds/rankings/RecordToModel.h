#pragma once

#include "features/guilds/rankings/RankPodium.h"

namespace game {

// Which kind of block shows a list's first three; in the panel, such a block.
class RecordToModel : public Object {
 public:
  RecordToModel() = default;
  RecordToModel(const std::string& record_name, const std::string& modeType);

  Ref<SceneObject> preferObj;
  Nullable<std::string> preferName;
  Nullable<std::string> record_name, modeType;
  Own<RankModeType1ItemRenderer> modeTypeRender1;
  Own<RankModeType2ItemRenderer> modeTypeRender2;
  Own<RankModeType3ItemRenderer> modeTypeRender3;

  HIDDEN static constexpr const char* kPlayers = "RankModelType1";
  HIDDEN static constexpr const char* kEquipment = "RankModelType2";
  HIDDEN static constexpr const char* kPartners = "RankModelType3";
};

}  // namespace game
