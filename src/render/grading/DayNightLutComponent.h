#pragma once

#include "engine/assets/Texture.h"
#include "render/grading/ImageEffectComponent.h"

namespace engine {
class Material;
}  // namespace engine

namespace game {

// The base of the effects that map colours through lookup tables of the day, the night and a rainy day, as
// the scene's hour and weather mix them.
class DayNightLutComponent : public ImageEffectComponentRenderTexture {
 public:
  std::string keyword = "USER_LUT";
  std::string keywordBlend = "USER_LUT_BLEND";
  std::string keywordNight = "USER_LUT_NIGHT";
  std::string keywordDayRain = "USER_LUT_DAY_RAIN";
  std::string keywordDayRainBlend = "USER_LUT_DAY_RAIN_BLEND_TO_NIGHT";
  std::string keywordDayBlendToDayRain = "USER_LUT_DAY_BLEND_TO_DAY_RAIN";
  float dayBlendToDayRain = 0;  // moves to 1 in the rain, and back

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN void Blend(Material& material, bool useDayNight, const Own<Texture>& day, const Own<Texture>& night,
                    const Own<Texture>& dayRain);
  HIDDEN void DrawTable(Texture& table) const;  // in the upper left corner of the camera's picture
};

}  // namespace game
