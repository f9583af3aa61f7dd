/*
 * Draws the tabs of the rank panel with their sub-tabs and reports the taps on them. setData
 * stores an entry and sets texts and visible parts from it, and a tab hands the entries of its
 * InfoTable on to a pool of sub-tab renderers. A tap changes nothing here: it raises an event with
 * the stored entry, and the look changes only with a later setData.
 */
#include "features/guilds/rankings/tabs/RankBtnItemRender.h"

#include "app/events/RaiseEvent.h"
#include "config/texts/TextData.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Text.h"
#include "ui/panels/PanelSteps.h"

namespace game {

namespace {

void ReportTabClick(const char* kind, bool flag, bool stateMark, Own<Object> tab) {
  Own<RenderBtnItemData> click = Make<RenderBtnItemData>();
  click->btnType = kind;
  click->flag = flag;
  click->stateMark = stateMark;
  click->data = std::move(tab);
  RaiseEvent("RankBtnItemMessageEvent", ToValue(click));
}

}  // namespace

RankBtnSubItemRender::RankBtnSubItemRender(SceneObject& root) {
  mWidgets.Find(root.GetTransform());
  // Find must come first, as mTitle has no object before it.
  SetClick(*mTitle, {this, &RankBtnSubItemRender::OnClickTex});
  PATCHABLE_CONSTRUCTOR(this, root);
}

void RankBtnSubItemRender::setData(const Own<SubBtnItemData>& subTab) {
  PATCHABLE(this, subTab);
  if (!subTab) return;
  data = subTab;
  checkIma->SetActive(data->checkMark);
  mTitle->SetContent(TextData::GetTextByLua(data->decs));
  JobDi->SetActive(data->Job != 0);
}

Own<SubBtnItemData> RankBtnSubItemRender::getData() const {
  PATCHABLE(this);
  return data;
}

SceneObject* RankBtnSubItemRender::getObject() const {
  PATCHABLE(this);
  return mObject.Get();
}

void RankBtnSubItemRender::OnClickTex(SceneObject* go) {
  PATCHABLE(this, go);
  // A sub-tab reports fixed marks; only a tab works them out from its state.
  if (data) ReportTabClick(RenderBtnItemData::kSubTab, true, false, data);
}

void RankBtnSubItemRender::destroy() {
  PATCHABLE(this);
}

RankBtnItemRender::RankBtnItemRender(SceneObject& root) {
  mWidgets.Find(root.GetTransform());
  SetClick(*mTitle, {this, &RankBtnItemRender::OnClickBtn});
  PATCHABLE_CONSTRUCTOR(this, root);
}

void RankBtnItemRender::setData(const Own<BtnItemData>& tab) {
  PATCHABLE(this, tab);
  if (!tab) return;
  data = tab;
  mRect->GetSceneObject().SetName(std::to_string(data->type));
  mTitle->SetContent(TextData::GetTextByLua(data->decs));
  fenggeObj->SetActive(data->PointTag != 0);
  mChosen->SetActive(data->stateMark);
  mNormal->SetActive(!data->stateMark);
  mNormal2->SetActive(!data->stateMark);
  Activate(*mSubTabs, data->flag);
  // A tab without sub-tabs shows neither background. With them, flag chooses between the open and
  // the closed one.
  listbgopen->SetActive(data->flag && !data->InfoTable.empty());
  listbgclose->SetActive(!data->flag && !data->InfoTable.empty());
  ShowSubTabs();
}

void RankBtnItemRender::ShowSubTabs() {
  PATCHABLE(this);
  constexpr float kFirstHeight = 22, kStep = 50;
  for (size_t i = 0; i < data->InfoTable.size(); ++i) {
    // Renderers from earlier calls are used again, and the template is copied only for entries
    // beyond the pool.
    if (i >= grid_pool.size()) {
      SceneObject& copy = *CopyUnder(&*mSubTabTemplate, *mSubTabs);
      copy.SetName(fmt::format("item{}", i + 1));
      // Each copy lies 50 below the one before: y is 22, then -28, then -78.
      copy.GetTransform().SetLocalPosition({0, kFirstHeight - kStep * float(i), 0});
      copy.SetActive(true);
      grid_pool.push_back(Make<RankBtnSubItemRender>(copy));
    }
    grid_pool.at(i)->setData(Own(data->InfoTable.at(i)));
  }
}

Own<BtnItemData> RankBtnItemRender::getData() const {
  PATCHABLE(this);
  return data;
}

SceneObject* RankBtnItemRender::getObject() const {
  PATCHABLE(this);
  return mRect ? &mRect->GetSceneObject() : nullptr;
}

Ref<RectTransform> RankBtnItemRender::GetTranRec() const {
  PATCHABLE(this);
  return mRect;
}

// A tab with sub-tabs asks for them to be shown, or hidden again.
void RankBtnItemRender::OnClickBtn(SceneObject* go) {
  PATCHABLE(this, go);
  if (!data) return;
  const bool chosen = mChosen->IsSelfActive();
  // With sub-tabs, a closed tab that isn't chosen reports true for both marks; open and chosen, it
  // reports false for both. Without sub-tabs, flag just tells whether the tab was already chosen,
  // and stateMark is its opposite.
  ReportTabClick(RenderBtnItemData::kTab, data->InfoTable.empty() ? chosen : !data->flag, !chosen, data);
}

void RankBtnItemRender::destroy() {
  PATCHABLE(this);
}

}  // namespace game
