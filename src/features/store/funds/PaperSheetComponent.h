#pragma once

#include "engine/core/Nullable.h"
#include "features/store/funds/FoundationDef.h"
#include "ui/lists/cells/CSBaseCellRenderer.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class IconComponent;

// A day of the opening fund. The last can be claimed a day before the fund ends, each other a day earlier.
class PaperSheetComponent : public CSBaseCellRenderer {
 public:
  HIDDEN static constexpr int kDays = 7;

  void SetData(const FoundationDef::OpenFoundViewData& data);
  void UpdateTime(int time);  // seconds until the fund ends

  void InitComponents() override;
  void AddEvent() override;
  void RemoveEvent() override;
  void Release() override;

 private:
  OPEN_TO_SCRIPTS;

  void OnClickGetBtn(SceneObject* go);
  void SetButtonStatus();
  void SwitchButton(bool disabled);

  Ref<Text> WIDGET(m_TitleCom, "img_lable/Text");
  Ref<Image> WIDGET(m_GetBtn, "img_lable/GetBtn");
  Ref<Text> WIDGET(m_BtnLabel, "img_lable/GetBtn/Txt_1_2");
  Ref<Text> WIDGET(m_DescripCom, "img_lable/Text (1)");
  Ref<Image> WIDGET(m_RedPoint, "img_lable/GetBtn/Common_Din");
  Ref<SceneObject> WIDGET(mIconContainer, "img_lable/IconContainer");
  Nullable<std::vector<Ref<IconComponent>>> m_Icons;
  FoundationDef::OpenFoundViewData m_Data;
  bool m_Disabled = false;
  std::string m_showTip;  // while the fund isn't bought
  std::string m_ShowDay;
  int m_LeaveTime = 0;      // until it can be claimed, when that is less than a day
  bool m_bNextDay = false;  // it is more
};

}  // namespace game
