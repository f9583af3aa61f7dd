#pragma once

#include "features/store/funds/FoundationDef.h"
#include "ui/lists/cells/CSBaseCellRenderer.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class UGUIImageLoader;
class UGUISpriteName;

// Shows an item or a piece of equipment with its count. A tap on the picture opens its information.
class IconComponent : public CSBaseCellRenderer {
 public:
  void SetData(const FoundationDef::IconViewData& data);  // an unknown id leaves the picture and the frame
  void OnShowTip(SceneObject* go);

  void InitComponents() override;
  void AddEvent() override;
  void RemoveEvent() override;
  void Release() override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<UGUISpriteName> WIDGET(m_SpriteName, "quality");
  Ref<UGUIImageLoader> WIDGET(m_ImageLoader, "Icon");
  Ref<Text> WIDGET(m_NumCom, "Num");
  Ref<Image> WIDGET(m_BandIcon, "Band");
  Ref<Image> WIDGET(m_BrokenIcon, "Partner");
  Ref<RectTransform> WIDGET(m_DoubleIcon, "DoubleObj");
  FoundationDef::IconViewData m_IconData;
};

}  // namespace game
