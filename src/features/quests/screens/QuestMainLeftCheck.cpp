/*
 * Keeps a quest row's deadline text and its two effects in step with what the player can see.
 * OnFirstFrame finds the widgets, and OnFrame works out the row's place and the list's visibility
 * once and passes both to the effect updates. The effects and canvas groups are looked up when
 * first needed and forgotten on each enabling.
 */
#include "features/quests/screens/QuestMainLeftCheck.h"

#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "config/texts/TextData.h"
#include "engine/core/text/FillPattern.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Text.h"
#include "features/quests/QuestDataItem.h"
#include "session/clock/TimeSyncManager.h"
#include "ui/lists/pooled/CustomCellRenderer.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// Measured downwards from the list's top at 0, so visible places lie between 0 and this.
constexpr float kListBottom = -250;

}  // namespace

bool QuestMainLeftCheck::MainLeftHide() {
  PATCHABLE();
  return mMainLeftHide;
}

void QuestMainLeftCheck::SetMainLeftHide(bool value) {
  PATCHABLE(value);
  mMainLeftHide = value;
}

void QuestMainLeftCheck::OnFirstFrame() {
  PATCHABLE(this);
  const Transform* cell = &GetTransform();
  mSelf = RectTransform::Of(cell);
  mParent = RectTransform::Of(cell->Parent());
  mBangZhu = Widgets::At<SceneObject>(cell, "bangzhu");
  mBangZhuTrans = Widgets::At<RectTransform>(cell, "bangzhu");
  mTimeText = Widgets::At<Text>(cell, "Time");
  mRenderer = GetSceneObject().Get<CustomCellRenderer>();
  panel = GUIManager::Instance->GetView("MainLeftPanel");
  deadLineTime = TextData::GetText("UI_Quest_DeadLine");
}

void QuestMainLeftCheck::OnEnabled() {
  PATCHABLE(this);
  canvasGroupArr.Drop();
  taskRoundEffectTrans = bangzhuEffect = nullptr;
  // The panel may not have been there on the first frame.
  if (!panel) panel = GUIManager::Instance->GetView("MainLeftPanel");
}

void QuestMainLeftCheck::OnFrame() {
  PATCHABLE(this);
  if (!EveryFrames(10)) return;
  // The parent's offset carries the scrolling: a row at -120 in a parent at 50 has its top at -70.
  const float top = mSelf->AnchoredPosition().y + (mParent ? mParent->AnchoredPosition().y : 0);
  const bool listVisible = IsListVisible();
  if (mBangZhu->IsSelfActive()) UpdateHelpEffect(top, listVisible);
  UpdateRing(top, listVisible);
  UpdateQuestDeadlineTime();
}

bool QuestMainLeftCheck::IsListVisible() {
  if (!canvasGroupArr.IsThere()) {
    canvasGroupArr.clear();
    // Walks from the row to the root, since a group at any level can fade it. The result is kept
    // until the next enabling.
    for (const Transform* at = &GetTransform(); at; at = at->Parent())
      if (auto* group = at->GetSceneObject().Get<CanvasGroup>()) canvasGroupArr.push_back(group);
  }
  bool faded =
      std::ranges::any_of(canvasGroupArr, [](const auto& group) { return group && group->Alpha() == 0; });
  // True implies that the panel exists, which UpdateHelpEffect relies on for its sort order.
  return !faded && panel && panel->InShow() && !MainLeftHide() &&
         GameTools::SelfSafeActive(&GetSceneObject());
}

void QuestMainLeftCheck::UpdateHelpEffect(float top, bool listVisible) {
  constexpr int kAbovePanel = 2;
  if (!bangzhuEffect && mBangZhuTrans->ChildCount() > 0) bangzhuEffect = &mBangZhuTrans->Child(0);
  if (!bangzhuEffect) return;
  SceneObject& effect = bangzhuEffect->GetSceneObject();
  // The button is centred on the row. For a row 60 high and a button 40 high, half is 50, so the
  // button spans top - 10 to top - 50. The effect goes off once top is above 10 or below -200.
  const float height = mSelf->SizeDelta().y, half = (height + mBangZhuTrans->SizeDelta().y) / 2;
  if (top - (height - half) > 0 || top - half < kListBottom || !listVisible) return effect.SetActive(false);

  Own<QuestDataItem> quest =
      mRenderer && mRenderer->Data() ? RowIn<QuestDataItem>(mRenderer->Data()->Data) : nullptr;
  // For a bounty that can't be followed the effect isn't switched on here.
  if (!quest || !quest->hiredKillerInfo || quest->hiredKillerInfo->CanFollow == 1) effect.SetActive(true);
  GameTools::SetRendererOrderByParent(&effect, panel->SortOrder() + kAbovePanel);
}

void QuestMainLeftCheck::UpdateRing(float top, bool listVisible) {
  if (!taskRoundEffectTrans) taskRoundEffectTrans = GetTransform().FindChild("RoundEffect");
  if (!taskRoundEffectTrans) return;
  // The whole row has to fit: one 60 high shows its ring while top lies between -190 and 0.
  const bool scrolledOut = top > 0 || top - mSelf->SizeDelta().y < kListBottom;
  if (scrolledOut && GetSceneObject().Name() == "main") return;  // which doesn't scroll
  taskRoundEffectTrans->GetSceneObject().SetActive(!scrolledOut && listVisible);
}

void QuestMainLeftCheck::UpdateQuestDeadlineTime() {
  PATCHABLE(this);
  // A time of 0 or less means no deadline, and the text is left alone.
  if (!mRenderer || !mRenderer->Data() || mRenderer->Data()->Time <= 0) return;
  const TimeSyncManager& clock = *TimeSyncManager::Instance;
  // Both times are in milliseconds, and the division drops the rest: 90500 left gives 90 seconds.
  const int64_t seconds = (mRenderer->Data()->Time - clock.ServerNowTicks()) / 1000;
  mTimeText->SetContent(FillPattern(deadLineTime, ValueList{clock.CovertLongTimeToHms(seconds)}));
}

}  // namespace game
