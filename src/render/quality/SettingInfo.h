#pragma once

#include "config/Column.h"
#include "render/quality/SettingData.h"

namespace game {

// A graphics preset. A level is "Low", "Mid" or "High", that of shadows also "None".
class SettingInfo : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(Type);
  std::string ShadowPrecision = SettingData::Transfer(Column("ShadowPrecision"), 4);
  int int_ShadowPrecision = Column("ShadowPrecision");
  std::string RenderingPrecision = SettingData::Transfer(Column("RenderingPrecision"), 3);
  int int_EffectQuality = Column("ParticleQuality");
  int COLUMN(ScreenPlayer);  // how many other players are shown
  std::string ScreenFar = SettingData::Transfer(Column("ScreenFar"), 3);
  bool COLUMN(AntiAliasing).Is(1);
  int COLUMN(SetCamRainState);
  bool COLUMN(SceneProcess).Is(1);
};

}  // namespace game
