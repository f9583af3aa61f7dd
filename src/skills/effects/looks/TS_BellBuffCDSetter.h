#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

namespace engine {
class Animator;
class ParticleSystem;
}  // namespace engine

namespace game {

class NcVisible;

// Lines a buff's effect, authored for a whole cooldown, up with the time that the buff has left.
class TS_BellBuffCDSetter : public Component {
 public:
  static inline float MAX_CD_TIME = 20;

  void DelaySet();

  void OnCreated() override;
  void OnEnabled() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Routine SetSoon();  // once the effect has got its sender

  Ref<ParticleSystem> ps;
  std::vector<Ref<NcVisible>> mcvs;
  Ref<Animator> mAnim;
};

}  // namespace game
