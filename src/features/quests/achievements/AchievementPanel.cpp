/*
 * Shows the achievements of one kind at a time, chosen by tabs. A tab sets mCurrentTab and shows
 * its kind from mAchievement_table, or asks the server if the kind isn't there. The answer arrives
 * as an event, goes into the table and is shown if its tab is still the chosen one. The list must
 * exist before any of this, as ShowKind uses SmartController untested; OnStart makes it.
 */
#include "features/quests/achievements/AchievementPanel.h"

#include "app/events/RaiseEvent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/quests/achievements/AchievementItemRenderer.h"
#include "resources/PrefabsCollector.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/lists/smart/SmartGridEx.h"
#include "ui/lists/smart/SmartGridUtil.h"
#include "ui/widgets/controls/ImageToggleBtn.h"
#include "ui/widgets/gauges/UGUIImageSlider.h"

namespace game {

namespace {

// Indexed by tab; the values are the achievementType of the requests and the redType of the marks.
// The last tab breaks the row: index 6 means 13, so a kind can't be worked out from its tab.
constexpr int kKindOfTab[] = {1, 2, 3, 4, 5, 6, 13};

}  // namespace

void AchievementPanel::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
  constexpr int kRows = 6;
  IView::OnStart(args);
  // The list is made once; a further start only empties it, with the line below.
  if (!SmartController)
    SmartController = SmartGridUtil::create<AchievementItemRenderer>(*mAchievementSmartEx, kRows,
                                                                     mPreferObj->prefabs.at(0).Get());
  SmartController->setData({}, false);
  // Marks that arrived before the panel listened are taken from the provider; later ones come
  // through SetAchievementRed.
  redTable = AchievementDataProvider::GetachievementRedTable;
  SetRed();
  AchievementDataProvider::GetAchievement_DataList(kKindOfTab[0]);
}

void AchievementPanel::OnShow() {
  PATCHABLE(this);
  IView::OnShow();
  // The panel listens from OnShow to OnHide only; a reply that comes while it is hidden doesn't
  // reach the table.
  mSubscriptions.Event("AchievementSeverDataEvent", {this, &AchievementPanel::OnAchievementSeverDataEvent});
  mSubscriptions.Event("AchievementRedChangeEvent", {this, &AchievementPanel::SetAchievementRed});
  using Panel = AchievementPanel;
  size_t tab = 0;
  // The handlers are in the order of the tabs, as the counter pairs the first with mTabToggle[0]
  // and so on.
  for (auto chosen : {&Panel::OnClickBtn1, &Panel::OnClickBtn2, &Panel::OnClickBtn3, &Panel::OnClickBtn4,
                      &Panel::OnClickBtn5, &Panel::OnClickBtn6, &Panel::OnClickBtn7})
    mSubscriptions.Join(*mTabToggle.at(tab++), &ImageToggleBtn::onValueChanged, {this, chosen});
  // Comes after the handlers are joined, so that a change it raises reaches OnClickBtn1.
  mTabToggle[0]->Selected(true);
}

void AchievementPanel::OnPosShow() {
  PATCHABLE(this);
  IView::OnPosShow();
  // With the table empty, the next line asks the server again instead of showing the progress of
  // the last visit. Changing tabs afterwards uses what has arrived since.
  mAchievement_table.clear();
  onClickTabToogleHandler(true, kKindOfTab[0]);
}

void AchievementPanel::OnPosHide() {
  PATCHABLE(this);
  IView::OnPosHide();
  RaiseEvent("ReversClothes", RolePropQueryMgr::CurrTransPartner());
}

void AchievementPanel::OnHide() {
  PATCHABLE(this);
  IView::OnHide();
  mSubscriptions.Clear();
}

void AchievementPanel::OnDestroy() {
  PATCHABLE(this);
  IView::OnDestroy();
  // The field is emptied before the list is destroyed, so a second call finds nothing to destroy.
  if (Own<SmartGridInstance> list = std::exchange(SmartController, nullptr)) list->destroy();
}

void AchievementPanel::OnClickBtn1(bool on) {
  PATCHABLE(this, on);
  onClickTabToogleHandler(on, kKindOfTab[0]);
}

void AchievementPanel::OnClickBtn2(bool on) {
  PATCHABLE(this, on);
  onClickTabToogleHandler(on, kKindOfTab[1]);
}

void AchievementPanel::OnClickBtn3(bool on) {
  PATCHABLE(this, on);
  onClickTabToogleHandler(on, kKindOfTab[2]);
}

void AchievementPanel::OnClickBtn4(bool on) {
  PATCHABLE(this, on);
  onClickTabToogleHandler(on, kKindOfTab[3]);
}

void AchievementPanel::OnClickBtn5(bool on) {
  PATCHABLE(this, on);
  onClickTabToogleHandler(on, kKindOfTab[4]);
}

void AchievementPanel::OnClickBtn6(bool on) {
  PATCHABLE(this, on);
  onClickTabToogleHandler(on, kKindOfTab[5]);
}

void AchievementPanel::OnClickBtn7(bool on) {
  PATCHABLE(this, on);
  onClickTabToogleHandler(on, kKindOfTab[6]);
}

void AchievementPanel::onClickTabToogleHandler(bool on, int type) {
  PATCHABLE(this, on, type);
  // The tab that is switched off reports as well, and must not change mCurrentTab.
  if (!on) return;
  mCurrentTab = type;
  bool known = false;
  cachaTableIsHave(type, known);
  // Until the answer comes, the list still shows the kind chosen before.
  if (!known) return AchievementDataProvider::GetAchievement_DataList(type);
  ShowKinds(type);
}

void AchievementPanel::OnAchievementSeverDataEvent(const Value& list) {
  PATCHABLE(this, list);
  const auto kinds = list.As<std::vector<Own<AchievementSeverData>>>();
  if (kinds.empty()) return;
  // Only the first kind of an answer is used.
  const Own<AchievementSeverData> received = arg = kinds[0];
  bool known = false;
  // A known kind is replaced where it stands, so the table has one entry for each achievementType.
  for (Own<AchievementSeverData>& kind : mAchievement_table)
    if (kind->achievementType == received->achievementType) kind = received, known = true;
  if (!known) {
    mAchievement_table.push_back(Make<AchievementSeverData>());
    *mAchievement_table.back() = *received;  // with the same list
  }
  if (received->achievementType == mCurrentTab) ShowKinds(mCurrentTab);  // another tab may be chosen by now
}

// The answer is in isHave; the result repeats the type, or is 0 if the table doesn't have it.
int AchievementPanel::cachaTableIsHave(int achievementType, bool& isHave) const {
  PATCHABLE(this, achievementType, isHave);
  isHave = FirstWhere(mAchievement_table, &AchievementSeverData::achievementType, achievementType);
  return isHave ? achievementType : 0;
}

void AchievementPanel::ShowKinds(int type) {
  // Goes through a copy, so that a change to the table while a kind is being shown can't
  // invalidate the loop.
  for (const Own<AchievementSeverData>& kind : std::vector(mAchievement_table))
    if (kind->achievementType == type) ShowKind(*kind);
}

void AchievementPanel::ShowKind(const AchievementSeverData& kind) {
  SetSmartContentZero();
  // A kind without a list empties the rows, so those of the kind before don't stay.
  kind.data ? SmartController->setData(*kind.data, true) : SmartController->setData({}, true);
  mCompletedProgressText->SetContent(fmt::format("{}/{}", kind.typeCurrentProgress, kind.typeAllProgress));
  mCompletedSlide->GetSceneObject().SetActive(true);
  // 7 of 20 reads "7/20" and fills the gauge to 0.35.
  mCompletedSlide->SetSlider(
      AchievementItemRenderer::ShareOf(kind.typeCurrentProgress, kind.typeAllProgress));
}

void AchievementPanel::SetSmartContentZero() {
  PATCHABLE(this);
  // Stops a running scroll first, which could otherwise move the content away from the top again.
  mItemScrView->StopMovement();
  mItemRect->SetAnchoredPosition({0, 0});
  mAchievementSmartEx->SetEnabled(true);
}

void AchievementPanel::SetRed() {
  PATCHABLE(this);
  // Sets every tab anew, so marks that are gone are switched off too. A single mark with redType
  // 13 and isHaveRed 1 lights the last tab alone.
  for (size_t tab = 0; tab < std::size(kKindOfTab); ++tab)
    mTabToggleRed.at(tab)->GetSceneObject().SetActive(std::ranges::any_of(redTable, [&](const auto& mark) {
      return mark->isHaveRed == 1 && mark->redType == kKindOfTab[tab];
    }));
}

void AchievementPanel::SetAchievementRed(const Value& marks) {
  PATCHABLE(this, marks);
  try {
    redTable = marks.As<Nullable<AchievementDataProvider::RedTable>>();
  } catch (const Error&) {
    redTable.Drop();  // anything else says that there are no marks
  }
  SetRed();
}

}  // namespace game
