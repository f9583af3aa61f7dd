#pragma once

#include "engine/scene/Component.h"

#include "engine/core/Delegate.h"

namespace game {

class IUnitObject;

// Sounds and music of the sound engine.
class WwiseAudioManager : public Component {
 public:
  static inline Ref<WwiseAudioManager> Instance;

  void OnCreated() override;

  void SwitchSceneStopAll();
  void PlaySceneBGM(int bgmId);
  void ClearAllVoiceAudio();
  void SetGlobalAudioLitener(bool status);
  void PlayAudio(int audioId, Transform* soundTrans, bool stopLast,
                 const Delegate<void(const std::string&)>& callback);
  void PlayAudio(int audioId, IUnitObject* unit, bool stopLast,
                 const Delegate<void(const std::string&)>& callback);
  void PlayAudio(int audioId, SceneObject* soundObj);
  void SetState(const std::string& groupName, const std::string& stateName);
};

}  // namespace game
