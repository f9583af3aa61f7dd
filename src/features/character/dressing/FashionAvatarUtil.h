#pragma once

#include "engine/scene/SceneObject.h"

namespace game {

// Dresses a role's model in a panel or a cutscene.
class FashionAvatarUtil : public Object {
 public:
  void PreloadData(const std::string& modelID, int fashionID, const std::string& fashionParts,
                   const std::string& jewelryParts, uint8_t job, const std::string& layer, int64_t partnerId,
                   int partner_fashion);
  void SetModel(SceneObject* model);
  void LoadFashion();
  std::string GetModelLoadPath() const;
  void PutOnSingleWeapon(int weaponID);
};

}  // namespace game
