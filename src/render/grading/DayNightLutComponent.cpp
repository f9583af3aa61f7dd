/*
 * Tells the combined material which lookup tables to mix, and how far, from the hour, the weather
 * and a rain ramp kept between frames. Blend only switches keywords on, so its caller must have
 * cleared last frame's beforehand. DrawTable shows one table on screen for checking.
 */
#include "render/grading/DayNightLutComponent.h"

#include "engine/device/Screen.h"
#include "engine/render/materials/Material.h"
#include "engine/render/materials/ShaderProperty.h"
#include "engine/render/passes/Rendering.h"
#include "engine/scene/Time.h"
#include "world/weather/BoxRain.h"
#include "world/weather/DayNight.h"

namespace game {

void DayNightLutComponent::Blend(Material& material, bool useDayNight, const Own<Texture>& day,
                                 const Own<Texture>& night, const Own<Texture>& dayRain) {
  static const ShaderProperty kDay("_UserLutDay"), kNight("_UserLutNight"), kDayRain("_UserLutDayRain"),
      kHour("_UserLutBlend"), kRamp("_UserLutDayBlendToDayRain"),
      kLogParams("_LogLut_Params");  // never set
  constexpr float kRampASecond = 1.5f;
  material.SetKeyword(keyword, true);
  material.SetTexture(kDay, day);
  if (!useDayNight) return;

  // 0 is full day and 1 full night; without an enabled DayNight it stays day.
  float hour = DayNight::Instance && DayNight::Instance->Enabled() ? DayNight::Instance->blend : 0;
  if (night) {
    if (hour != 0) material.SetKeyword(hour == 1 ? keywordNight : keywordBlend, true);
    material.SetTexture(kNight, night);
    material.SetFloat(kHour, hour);
  }

  bool raining = dayRain && BoxRain::Instance && BoxRain::Instance->Enabled();
  if (raining) {
    // At full night the rainy day table has no share, so no rain keyword is set.
    if (hour != 1) material.SetKeyword(hour == 0 ? keywordDayRain : keywordDayRainBlend, true);
    material.SetTexture(kDayRain, dayRain);
    material.SetFloat(kHour, hour);
  }
  // A full change takes 1 / 1.5, about 0.67 seconds; a frame of 0.1 seconds moves it by 0.15.
  dayBlendToDayRain = std::clamp(
      dayBlendToDayRain + (raining ? kRampASecond : -kRampASecond) * float(Time::Delta()), 0.f, 1.f);
  if (dayRain && dayBlendToDayRain > 0 && dayBlendToDayRain < 1) {
    material.SetFloat(kRamp, dayBlendToDayRain);
    material.SetKeyword(keywordDayBlendToDayRain, true);
  }
}

void DayNightLutComponent::DrawTable(Texture& table) const {
  constexpr float kMargin = 8;
  Vector2 screen(Screen::Width(), Screen::Height());
  // In fractions of the screen: on 1920 by 1080, a 1024 by 32 table becomes about 0.533 by 0.030.
  Vector2 size = Vector2(table.Width(), table.Height()) / screen, margin = kMargin / screen;
  Rendering::DrawQuad({context->viewport().x + margin.x, 1 - margin.y - size.y, size.x, size.y}, &table,
                      nullptr, nullptr, -1);
}

}  // namespace game
