#pragma once

#include "engine/core/Value.h"
#include "engine/scene/Component.h"

namespace game {

class IUnitObject;

// Puts a tool into a player's right hand while it gathers or fishes.
class LiveComponent : public Component {
 public:
  Ref<IUnitObject> UnitObject;
  Ref<SceneObject> mGoLiveTool;
  Ref<Transform> mLiveToolTrans;  // the hand

  void Init();
  void OnCreateLiveTool(const std::string& str);  // the tool's name; "StopGather" takes it away
  void LoadLiveToolComplete(const Own<Object>& o, const Value& obj);
  void Clear();
  void ClearActionToIdle();

  void OnDestroyed() override;
};

}  // namespace game
