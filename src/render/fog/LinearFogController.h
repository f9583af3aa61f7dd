#pragma once

#include "engine/core/math/Colors.h"
#include "engine/scene/Component.h"

namespace game {

// Sets the scene's fog each frame: its own values, with what the rain adds.
class LinearFogController : public Component {
 public:
  READABLE static Ref<LinearFogController> Instance();
  static void Init();  // makes it, unless it is there

  // The rain's share.
  static inline Color fogColorAdditive = kWhite;  // a factor
  static inline float fogStartAdditive = 0, fogEndAdditive = 0;

  Color currentDayFogColor = kBlack;
  float currentDayFogStart = 0, currentDayFogEnd = 0;

  void Blend(const Color& c, int fogStart, int fogEnd, float blend);  // from the scene's fog to this
  void ResetZero();

  void OnCreated() override;
  void OnFrame() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  static inline Ref<LinearFogController> s_instance;
  // As the scene had it.
  Color dayFogColor = kBlack;
  float dayFogStart = 0, dayFogEnd = 0;
};

}  // namespace game
