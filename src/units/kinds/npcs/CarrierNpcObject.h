#pragma once

#include "units/kinds/NpcObject.h"

namespace game {

// A mount or a cannon, which a player boards and steers.
class CarrierNpcObject : public NpcObject {
 public:
  CarrierNpcObject();
  ~CarrierNpcObject() override;

  Own<game::ChangeRoleData> skillData;  // for scripts
  Ref<SceneObject> mInEffectObj;        // shows that it waits for a rider

  void CreateObject() override;
  void InstantiateComplete(SceneObject* go) override;
  void DestroyObject() override;
  void ShowLoadEffect();
  void LoadEffectCallBack(SceneObject* go);
  void SetInEffectActive(bool state);
  void ClearInEffect();
};

}  // namespace game
