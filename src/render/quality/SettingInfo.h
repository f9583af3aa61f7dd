#pragma once

#include "config/Column.h"
#include "render/quality/SettingData.h"

namespace game {

// A graphics preset. A level is "Low", "Mid" or "High", that of shadows also "None".
class SettingInfo : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(Type);
  Nullable<std::string> ShadowPrecision = Level(Column("ShadowPrecision"), 4);
  int int_ShadowPrecision = Column("ShadowPrecision");
  Nullable<std::string> RenderingPrecision = Level(Column("RenderingPrecision"), 3);
  int int_EffectQuality = Column("ParticleQuality");
  int COLUMN(ScreenPlayer);  // how many other players are shown
  Nullable<std::string> ScreenFar = Level(Column("ScreenFar"), 3);
  bool COLUMN(AntiAliasing).Is(1);
  int COLUMN(SetCamRainState);
  bool COLUMN(SceneProcess).Is(1);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static std::optional<std::string> Level(Column value, int levels) {
    return Column::Element() ? std::optional(SettingData::Transfer(value, levels)) : std::nullopt;
  }
};

}  // namespace game
