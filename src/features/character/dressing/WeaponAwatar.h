#pragma once

#include "engine/scene/SceneObject.h"
#include "resources/LoadRequest.h"

namespace game {

class FashionWeaponItem;
class IUnitObject;

// The weapon that a unit shows in the world. A weapon that is taken off while it loads never shows.
class WeaponAwatar : public Object {
 public:
  static constexpr int kNoWeapon = -1;

  int CurrentWeapon = kNoWeapon;
  Ref<SceneObject> mModel;
  Ref<SceneObject> mWeaponModel;  // the piece that carries the enchantment's effects; absent once taken off
  uint8_t mJob = 0;
  Ref<IUnitObject> mOwner;

  explicit WeaponAwatar(IUnitObject* owner);

  void SetModel(SceneObject* model, uint8_t job);  // and puts the current weapon on it
  void PutOnSingleWeapon(int weaponID);
  void PutOffSingleWeapon(int weaponID);
  void ClearWeapon();  // whatever sits on the job's weapon bones; CurrentWeapon stays
  void Destroy();

 private:
  OPEN_TO_SCRIPTS;

  void RemoveWeapon(int weaponID);
  Transform* FindWeaponBone(const std::string& path) const;
  void PutOnWeapon(SceneObject& piece, FashionWeaponItem& item, uint8_t index);
  void OnLoadWeaponComplete(const Own<Object>& o, const Value& obj);

  HIDDEN std::vector<LoadRequest> mLoads;
};

}  // namespace game
