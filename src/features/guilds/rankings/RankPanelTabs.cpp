/*
 * Builds the column of tabs from the configured rows and turns taps on them into the choice of a
 * list. The state is kept in marks on the tabs' data: stateMark for the chosen tab, flag for an
 * unfolded one, checkMark for the chosen sub-tab. Each path sets the marks and currentRankType
 * first and then calls CheckIsSendMessage with the record. DrawTab works out heights from the
 * marks, so it has to follow any change of them. The column itself slides in and out on a tween.
 */
#include "features/guilds/rankings/RankPanel.h"

#include "config/RowIn.h"
#include "engine/ui/RectTransform.h"
#include "features/guilds/rankings/tabs/RankBtnData.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/tweens/UGUITweenPosition.h"

namespace game {

namespace {

// Counted from 0, so the second sub-tab is the one that a tab opens with.
constexpr size_t kUsualSubTab = 1;

Own<BtnItemData> RankTabOf(const RankBtnItem& row) {
  Own<BtnItemData> tab = Make<BtnItemData>();
  tab->decs = row.Decs1;
  tab->type = row.Type;
  tab->RecordName = row.RecordName;
  tab->PointTag = row.PointTag;
  tab->InfoTable.clear();
  for (const RankBtnSubItem* subRow : row.mRankBtnSubItemDic.List()) {
    SubBtnItemData& subTab = *tab->InfoTable.emplace_back(Make<SubBtnItemData>());
    // Sub-tabs carry the type of their tab, which is how MarkSubTab finds the tab they belong to.
    subTab.type = row.Type;
    subTab.SubType = subRow->SubType;
    subTab.decs = subRow->Decs2;
    subTab.Job = subRow->Job;
    subTab.RecordName = subRow->RecordName;
  }
  return tab;
}

}  // namespace

void RankPanel::InitBtnPrefer() {
  PATCHABLE(this);
  constexpr size_t kTabsThatScroll = 10;
  // Of the tabs' column, counted from its top: what the view's middle shows, and how much there is around it.
  constexpr float kUsualMiddle = 403, kAround = 263, kHalfTab = 25;
  // The pool is emptied before its buttons are destroyed, so it doesn't hold buttons that are
  // gone.
  for (const Own<RankBtnItemRender>& former : std::exchange(btnpref_pool, {}))
    if (SceneObject* button = former->getObject()) button->Destroy();
  btnItemTable.clear();

  float height = 0, chosen = kUsualMiddle;
  for (const RankBtnItem* row : RankBtnData::mRankBtnItemDic().List()) {
    const Own<BtnItemData> tab = RankTabOf(*row);
    tab->btnIndex = int(btnItemTable.size()) + 1;
    SceneObject& button = *CopyUnder(&*mBtnItem, *mBtnContentRect);
    button.SetActive(true);
    // Buttons and tabs are added in step, because DrawTab finds both by the same index.
    btnpref_pool.push_back(Make<RankBtnItemRender>(button));
    // Comes before DrawTab, since an unfolded tab is higher and this is what unfolds it.
    PrepareTab(*tab);
    btnItemTable.push_back(tab);
    const float top = height;
    height += DrawTab(btnItemTable.size() - 1);
    // The middle of the chosen tab: with plain tabs of 50, the third one spans 100 to 150 and
    // gives 125.
    if (tab->stateMark || tab->flag) chosen = (top + height) / 2;
  }
  if (tabRecordName.empty() || btnItemTable.size() < kTabsThatScroll) return;
  // In view means within 263 - 25 = 238 of 403, so from 165 to 641. A middle of 700 is scrolled to
  // 700, while 125 is raised to 263, so that the column doesn't move past its top.
  const bool isInView = std::abs(chosen - kUsualMiddle) <= kAround - kHalfTab;
  mBtnContentRect->SetAnchoredPosition({0, isInView ? kUsualMiddle : std::max(chosen, kAround)});
}

// The panel begins with the preset record, which may be a sub-tab's, or else with the first tab.
void RankPanel::PrepareTab(BtnItemData& tab) {
  Own<SubBtnItemData> subTab;
  if (tabRecordName.empty()) {
    if (tab.btnIndex != 1) return;
    // With fewer than two sub-tabs none is chosen here, and the tab's own record is used.
    if (tab.InfoTable.size() > kUsualSubTab) subTab = tab.InfoTable[kUsualSubTab];
  } else if (tab.RecordName != tabRecordName) {
    subTab = Own(FirstWhere(tab.InfoTable, &SubBtnItemData::RecordName, tabRecordName));
    // Neither the tab nor its sub-tabs have the preset record, so the tab stays unmarked and
    // folded.
    if (!subTab) return;
  }
  currentRankType = tab.type;
  (subTab ? tab.flag : tab.stateMark) = true;
  if (subTab) subTab->checkMark = true;
  CheckIsSendMessage(subTab ? subTab->RecordName : tab.RecordName);
}

float RankPanel::DrawTab(size_t index) {
  constexpr float kTabHeight = 50, kWithDivider = 70;
  const Own<BtnItemData> tab = btnItemTable[index];
  const Own<RankBtnItemRender> button = btnpref_pool.at(index);
  BtnHight = tab->PointTag != 0 ? kWithDivider : kTabHeight;
  // A tab with a divider and three unfolded sub-tabs of 50 is 70 + 3 * 50 = 220 high.
  const float height = BtnHight + (tab->flag ? float(tab->InfoTable.size()) * subBtnHight : 0);
  SetHeight(button->GetTranRec(), height);
  button->setData(tab);
  return height;
}

float RankPanel::DrawTabs() {
  float total = 0;
  for (size_t i = 0; i < btnItemTable.size(); ++i) total += DrawTab(i);
  return total;
}

void RankPanel::OnRankBtnItemMessageEvent(const Value& obj) {
  PATCHABLE(this, obj);
  constexpr int kLastUpperType = 7;
  constexpr float kUpperPlace = 263, kLowerPlace = 530, kMargin = 16;
  const Own<RenderBtnItemData> click = RowIn<RenderBtnItemData>(obj);
  if (!click) return;
  if (click->btnType == RenderBtnItemData::kSubTab) {
    const auto chosen = ToValue(click->data).As<Own<SubBtnItemData>>();
    MarkSubTab(*chosen);
    DrawTabs();
    CheckIsSendMessage(chosen->RecordName);
  } else if (click->btnType == RenderBtnItemData::kTab) {
    ChooseTab(ToValue(click->data).As<BtnItemData>(), click->flag);
    SetHeight(mBtnContentRect, DrawTabs() + kMargin);
    // Read after ChooseTab, which may have changed the rank type.
    mBtnContentRect->SetAnchoredPosition({0, currentRankType <= kLastUpperType ? kUpperPlace : kLowerPlace});
  }
  // Has its layout rebuilt.
  Activate(*mBtnContentRect, false);
  Activate(*mBtnContentRect, true);
}

void RankPanel::ChooseTab(BtnItemData& tab, bool open) {
  // Clears the marks of the tabs but not those of the sub-tabs, which SubBtnIsCheck needs just
  // below to tell a second tap from a new choice.
  for (const Own<BtnItemData>& other : btnItemTable) other->flag = other->stateMark = false;
  tab.stateMark = true;
  tab.flag = open && !tab.InfoTable.empty();
  if (SubBtnIsCheck(tab.InfoTable)) return;  // it is only folded or unfolded
  if (!tab.InfoTable.empty()) {
    // A tab with a single sub-tab gets that one, since min(1, 0) is 0.
    const Own<SubBtnItemData> usual = tab.InfoTable[std::min(kUsualSubTab, tab.InfoTable.size() - 1)];
    MarkSubTab(*usual);
    return CheckIsSendMessage(usual->RecordName);
  }

  // A tab without sub-tabs leaves none marked. A mark left behind would make the next tap on its
  // tab look like mere folding, and no list would be chosen.
  for (const Own<BtnItemData>& other : btnItemTable)
    for (const Own<SubBtnItemData>& subTab : other->InfoTable) subTab->checkMark = false;
  currentRankType = tab.type;
  CheckIsSendMessage(tab.RecordName);
}

void RankPanel::MarkSubTab(const SubBtnItemData& chosen) {
  currentRankType = chosen.type;
  for (const Own<BtnItemData>& tab : btnItemTable) {
    // The chosen sub-tab's own tab keeps the mark it has.
    if (tab->type != chosen.type) tab->stateMark = false;
    // Both parts are compared, so an equal SubType under another tab isn't marked.
    for (const Own<SubBtnItemData>& subTab : tab->InfoTable)
      subTab->checkMark = tab->type == chosen.type && subTab->SubType == chosen.SubType;
  }
}

bool RankPanel::SubBtnIsCheck(const std::vector<Own<SubBtnItemData>>& subTabs) const {
  PATCHABLE(this, subTabs);
  return std::ranges::any_of(subTabs, [](const Own<SubBtnItemData>& subTab) { return subTab->checkMark; });
}

void RankPanel::onClickmBtnShowSw(SceneObject* go) {
  PATCHABLE(this, go);
  mBtnShowJianTou->SetLocalScale({1, mBtnShowJianTou->LocalScale().y == 1 ? -1 : 1, 1});
  // The direction follows from where the column stands: unless it is at the end of its way in, it
  // comes in.
  const bool in =
      mBtnPartnerTweenPosition->GetTransform().LocalPosition().x != mBtnPartnerTweenPosition->to.x;
  // OnTabsSlid switched the view off after the slide out, so it has to be on before it can be seen
  // sliding in.
  if (in) mBtnScrollView->SetActive(true);
  SlideTabs(in);
}

void RankPanel::SlideTabs(bool in) {
  mTabsComeIn = in;
  UGUITweenPosition& slide = *mBtnPartnerTweenPosition;
  const Callback slid(this, &RankPanel::OnTabsSlid);
  slide.mCompleteCallback -= slid;  // of a slide that this one breaks off
  // Removing first and then adding leaves exactly one entry, however often slides are broken off.
  // It is in place before Move, so the end of the slide isn't missed.
  slide.mCompleteCallback += slid;
  slide.Move(in ? slide.to : slide.from);
}

void RankPanel::OnTabsSlid() {
  // Switched off once the column is out, not before, so the tabs stay visible on their way.
  mBtnScrollView->SetActive(mTabsComeIn);
  mBtnPartnerTweenPosition->mCompleteCallback -= {this, &RankPanel::OnTabsSlid};
}

}  // namespace game
