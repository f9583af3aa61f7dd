#pragma once

#include "engine/audio/SoundEngine.h"
#include "engine/scene/Component.h"

namespace game {

class IUnitObject;

// The sounds of a unit or its effect as it comes and goes. Those of others than the role begin with their
// kind.
class AKObjEventSounds : public Component {
 public:
  SoundEvent OnEnableSound, OnDisableSound, OnDestrySound;
  int frameIndex = 0;  // frames from the enabling to its sound

  void ResetFrameSet();
  void PostWwiseEvent(const std::string& sender, const SoundEvent& akEvent);

  void OnEnabled() override;
  void OnFirstFrame() override;
  void OnFrame() override;
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void FindSender();

  std::string senderType;
  Ref<IUnitObject> unit;
  bool bInit = false;
  int curFrameIndex = 0;
  bool bPlayedAudio = false;
};

}  // namespace game
