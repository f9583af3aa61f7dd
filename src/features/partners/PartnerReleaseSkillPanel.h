#pragma once

#include "ui/panels/IView.h"

namespace game {

class PartnerSkillFeature;
class UGUIImageLoader;

// The banner of a partner's skill. Its data is the skill's id; between banners the panel stays open.
class PartnerReleaseSkillPanel : public IView {
 public:
  void InitPanel(PartnerSkillFeature* data);  // without a row it hides the banner

  void OnShow() override;
  void OnUpdate() override;

 private:
  OPEN_TO_SCRIPTS;

  void ClosePanel(const Value& obj);
  void ShowTime(float show);
  // For patches, as are the two keys.
  void AddEvent();
  void RemoveEvent();

  Ref<Image> WIDGET(mIconImage, "content/LC/Frame/IconImage");
  Ref<UGUIImageLoader> WIDGET(mIconImageLoader, "content/LC/Frame/IconImage");
  std::string timeKey = "PartnerReleaseSkillPanelKey", curTimeKey;
  float mEndTime = 0;  // in real time; 0 while no banner shows
};

}  // namespace game
