/*
 * Shows a skill's banner for a limited time. OnShow looks up the row by the skill's id and
 * InitPanel sets the picture and the end time; OnUpdate compares that time with the clock and
 * hides the banner once it is reached.
 */
#include "features/partners/PartnerReleaseSkillPanel.h"

#include "app/settings/PlayerPrefsManager.h"
#include "engine/scene/Time.h"
#include "engine/ui/graphics/Image.h"
#include "features/partners/PartnerData.h"
#include "resources/ResourcesDefine.h"
#include "ui/widgets/images/UGUIImageLoader.h"

namespace game {

void PartnerReleaseSkillPanel::OnShow() {
  PATCHABLE(this);
  IView::OnShow();
  InitPanel(PartnerData::GetPatnerFeatureData(GetUIData("PartnerReleaseSkillPanel").As<int64_t>()));
}

void PartnerReleaseSkillPanel::InitPanel(PartnerSkillFeature* data) {
  PATCHABLE(this, data);
  if (!data) return ClosePanel({});
  const Own row(data);  // a script that stands in for what is called may drop it from its table
  mIconImage->GetSceneObject().SetActive(true);
  // The picture depends on the chosen language, which names the folder between the base path and
  // the file.
  mIconImageLoader->SetImagePath(ResourcesDefine::mPartnerNamePath +
                                 PlayerPrefsManager::Instance->SelectLanguage() + "/" + row->featureName);
  mIconImage->SetNativeSize();
  // Shown at 120 with a showTime of 2.5, the banner ends at 122.5.
  mEndTime = float(Time::SinceStart()) + row->showTime;
}

void PartnerReleaseSkillPanel::OnUpdate() {
  PATCHABLE(this);
  IView::OnUpdate();
  // The test for 0 comes first, since 0 would otherwise count as a time long past and close the
  // banner on every update.
  if (mEndTime == 0 || mEndTime > float(Time::SinceStart())) return;
  ClosePanel({});
  mEndTime = 0;
}

void PartnerReleaseSkillPanel::ClosePanel(const Value& obj) {
  PATCHABLE(this, obj);
  mIconImage->GetSceneObject().SetActive(false);
}
void PartnerReleaseSkillPanel::ShowTime(float show) {
  PATCHABLE(this, show);
  // Counts from now and not from the former end, so it can shorten a banner as well as extend it.
  mEndTime = float(Time::SinceStart()) + show;
}
void PartnerReleaseSkillPanel::AddEvent() {
  PATCHABLE(this);
}
void PartnerReleaseSkillPanel::RemoveEvent() {
  PATCHABLE(this);
}

}  // namespace game
