#pragma once

#include "engine/core/Nullable.h"

namespace game {

// Asks a UI3DScene to show a model in one of its slots.
class ModelLoaderData : public Object {
 public:
  Nullable<std::string> modelId;
  Nullable<std::string> suffix;  // read only by LoadSuffixModel
  int modelType = 0;             // a ModelHolder::ModelType
  bool delay = false;
  int fashionID = 0;
  int pFashionId = 0;                                // a partner's outfit
  Nullable<std::string> fashionParts, jewelryParts;  // the role's "tailor" and "jewelry"
  uint8_t job = 1;
  int64_t weaponId = -1;  // a weapon's look
  int fmId = -1;          // its enchantment's level
};

}  // namespace game
