#pragma once

#include "ui/lists/smart/SmartCustomGridItem.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class DamageItem;

// A row of the damage list.
class TeamDamageRenderer : public SmartCustomGridItem {
 public:
  TeamDamageRenderer() = default;
  TeamDamageRenderer(SceneObject* cell, SceneObject* grid);
  void setData(const Value& data) override;
  HIDDEN void ShowColumn(bool ofDamage);  // or else that of the aggro, in the same place

 private:
  OPEN_TO_SCRIPTS;

  Ref<Image> WIDGET(progress, "Frm_Bg/Img_Progress");
  Ref<Text> WIDGET(name, "Frm_Bg/Txt_Name");
  Ref<Text> WIDGET(damage, "Frm_Bg/Txt_Damage");
  Ref<Text> WIDGET(dps, "Frm_Bg/Txt_DPS");
  Ref<Text> WIDGET(aggro, "Frm_Bg/Txt_Aggro");
  Ref<SceneObject> WIDGET(effect, "AggroBossTargetEffect");
  Own<DamageItem> mData;
};

}  // namespace game
