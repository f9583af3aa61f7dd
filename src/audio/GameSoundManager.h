#pragma once

#include "engine/scene/Component.h"

#include "engine/core/Math.h"

#include "ui/widgets/pointer/PointerDelegates.h"

namespace game {

class IUnitObject;

// Sounds and music that the engine plays.
class GameSoundManager : public Component {
 public:
  static inline Ref<GameSoundManager> Instance;

  void OnCreated() override;

  bool UpdateMuteAudio = false;  // while a cutscene plays

  void OnUpdate();
  void PlayAudio(int soundId, const Vector3& vec, bool stopLast, const GameObjectDelegate& callback);
  void PlayAudio(int soundId, IUnitObject* iobj, bool stopLast, const GameObjectDelegate& callback);
};

}  // namespace game
