/*
 * Shows one day of the fund with its title, its rewards and a button to claim it. SetData stores
 * the day and prepares its texts, and UpdateTime turns the fund's remaining seconds into the wait
 * for this day. Both end in SetButtonStatus, which works out from the two whether the day can be
 * claimed and has SwitchButton change the button. A click only sends a request; the cell shows the
 * day as claimed when SetData brings the new flag.
 */
#include "features/store/funds/PaperSheetComponent.h"

#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/items/RewardData.h"
#include "features/store/funds/FoundationDataProvider.h"
#include "features/store/funds/FoundationUtil.h"
#include "features/store/funds/OpenServerFundData.h"
#include "session/clock/TimeSyncManager.h"
#include "ui/lists/cells/IconComponent.h"
#include "ui/panels/PanelSteps.h"

namespace game {

void PaperSheetComponent::InitComponents() {
  PATCHABLE(this);
  CSBaseCellRenderer::InitComponents();
  std::vector<IconComponent*> icons = mIconContainer->GetAll<IconComponent>(true);  // not yet active
  m_Icons.assign(icons.begin(), icons.end());
  ShowSafely(*m_RedPoint, false);
}

void PaperSheetComponent::AddEvent() {
  PATCHABLE(this);
  CSBaseCellRenderer::AddEvent();
  mSubscriptions.Click(*m_GetBtn, {this, &PaperSheetComponent::OnClickGetBtn});
}

void PaperSheetComponent::RemoveEvent() {
  PATCHABLE(this);
  CSBaseCellRenderer::RemoveEvent();
}

void PaperSheetComponent::Release() {
  PATCHABLE(this);
  CSBaseCellRenderer::Release();
  m_Icons.Drop();
}

void PaperSheetComponent::SetData(const FoundationDef::OpenFoundViewData& data) {
  PATCHABLE(this, data);
  constexpr size_t kShownRewards = 2;
  m_Data = data;
  m_TitleCom->SetContent(TextData::GetText(data.item.ConditionDesc));
  if (RewardItem* reward = RewardData::GetItem(OpenServerFundData::GetItemByID(data.item.Day).RewardID)) {
    std::vector<FoundationDef::IconViewData> items = FoundationUtil::GetArrFromConfig(reward->Items);
    // The smallest number wins: three rewards and four icons still fill only two icons.
    for (size_t i = 0; i < std::min({items.size(), m_Icons.size(), kShownRewards}); ++i)
      m_Icons[i]->SetData(items[i]);
  }
  // Both texts are kept because UpdateTime and SetButtonStatus show them later, without the data
  // at hand.
  m_ShowDay = TextWith("UI_FUND_DESC_0_29", {data.item.Day});
  m_showTip = TextData::GetText("UI_FUND_DESC_0_28");
  SetButtonStatus();
}

void PaperSheetComponent::UpdateTime(int time) {
  PATCHABLE(this, time);
  constexpr int64_t kDay = 86400;
  // Day 7 opens one day before the end and day 1 seven days before. With 561600 seconds left, day
  // 2 has 561600 - 6 * 86400 = 43200 to wait, so it counts down from 12 hours.
  int64_t wait = time - (kDays + 1 - m_Data.item.Day) * kDay;
  m_bNextDay = wait >= kDay;
  // Zero or less means that the wait is over. A wait of a day or more also gives 0 here, which is
  // why SetButtonStatus has to ask m_bNextDay as well.
  m_LeaveTime = wait >= -kDay && wait < kDay ? int(wait) : 0;
  if (m_bNextDay) m_DescripCom->SetContent(m_ShowDay);
  if (m_LeaveTime > 0)
    m_DescripCom->SetContent(
        TextWith("UI_FUND_DESC_0_30", {TimeSyncManager::Instance->ConvertSecsToHours(m_LeaveTime)}));
  // This comes last because, for a fund that isn't bought, it replaces the description written
  // above.
  SetButtonStatus();
}

void PaperSheetComponent::SetButtonStatus() {
  PATCHABLE(this);
  bool claimable = m_Data.isBuy && !m_Data.flag && m_LeaveTime < 1 && !m_bNextDay;
  if (!m_Data.isBuy) m_DescripCom->SetContent(m_showTip);
  // Must look at m_Disabled before SwitchButton changes it: the text is cleared only at the moment
  // the button becomes usable.
  if (claimable && m_Disabled) m_DescripCom->SetContent("");
  // Equal values mean that the button is in the wrong state, since m_Disabled is the opposite of
  // claimable.
  if (claimable == m_Disabled) SwitchButton(!claimable);
  // Stands apart from the switch because a button that starts out usable is never switched, while
  // InitComponents has hidden its dot.
  if (claimable) ShowSafely(*m_RedPoint, true);
}

void PaperSheetComponent::SwitchButton(bool disabled) {
  PATCHABLE(this, disabled);
  m_Disabled = disabled;
  GameTools::SetButtonGray(m_GetBtn.Get(), disabled, disabled);
  if (disabled) ShowSafely(*m_RedPoint, false);
  m_BtnLabel->SetContent(
      TextData::GetText(m_Data.isBuy && m_Data.flag ? "UI_FUND_DESC_0_38" : "UINinjaDelega_19"));
}

void PaperSheetComponent::OnClickGetBtn(SceneObject* go) {
  PATCHABLE(this, go);
  // The request carries the row's ID, not the number of the day.
  FoundationDataProvider::GetFoundationIndex(FoundationDef::FUND_C2S_GET_OPEN_SERVER_GIFT, m_Data.item.ID);
}

}  // namespace game
