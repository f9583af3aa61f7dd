/*
 * Places the frame, the rings and the flash that mark quest rows, and folds the pinned main quest
 * row away as the list scrolls. The frame and the branch ring are reparented under the row they
 * mark, so their parent chain tells which quest they belong to. OnValueChanged merely decides
 * whether a fold should begin and StartFold records its direction and goal. StepFold then moves
 * the list's height a little per call and, once the row has unfolded, calls PlaceHighlights to
 * bring the marks back.
 */
#include "app/events/RaiseEvent.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "engine/core/Lists.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Time.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/graphics/Image.h"
#include "features/quests/QuestData.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/screens/QuestMainLeftCheck.h"
#include "features/quests/screens/QuestSCCellRenderer.h"
#include "resources/ResourcesDefine.h"
#include "ui/lists/pooled/CustomCellRenderer.h"
#include "ui/main/left/MainLeftPanel.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"

namespace game {

namespace {

constexpr float kTallestList = 130;  // below the folded row

CustomCellRenderer* QuestRowAround(const Component& highlight) {
  return highlight.GetSceneObject().GetInParents<CustomCellRenderer>();
}

}  // namespace

void MainLeftPanel::PlaceHighlights() {
  // In these two scenes the frame stays on the row it is already under, provided it is active;
  // elsewhere it follows currentExcuteTaskID.
  bool staysOnItsRow = IsOneOf(mSceneType, {SceneMode::ChapterScene, SceneMode::CloneScene});
  CustomCellRenderer* framed = !staysOnItsRow ? GetTaskCellRenderer(QuestManager::currentExcuteTaskID)
                               : GameTools::SelfSafeActive(&mExcuteTaskEffect->GetSceneObject())
                                   ? QuestRowAround(*mExcuteTaskEffect)
                                   : nullptr;
  framed ? PutFrameOn(framed->GetTransform(), *framed) : ShowSafely(*mExcuteTaskEffect, false);

  // The ring follows the last executed quest, which may differ from the current one that the frame
  // follows. Without a row for it, both rings are hidden.
  if (CustomCellRenderer* ringed = GetTaskCellRenderer(QuestManager::lastExcuteTaskID))
    return PutRingOn(*ringed, mIsMainTask);
  PutAway(*mTaskClickRoundEffect);
  SetMainTaskEffectStatsu(false);
}

void MainLeftPanel::PutFrameOn(Transform& parent, CustomCellRenderer& row) {
  RectTransform& frame = mExcuteTaskEffect->GetRectTransform();
  ShowSafely(frame, true);
  ChangeParentByLayer(frame, &parent);
  // Position and size are set after the parent changes because they are relative to the parent.
  // The size comes from the row even when the frame hangs under the row's background.
  frame.SetAnchoredPosition(Vector2(0));
  frame.SetSizeDelta(RectOf(row.GetSceneObject()).SizeDelta());
}

void MainLeftPanel::PutRingOn(CustomCellRenderer& row, bool isMain) {
  constexpr float kRingHeight = 50;
  if (!isMain) return SetBranchTaskEffect(&row);
  SetMainTaskEffectStatsu(true);
  // The main quest has its own ring, so the branch ring is hidden first. This happens even while
  // the main ring is still unloaded and the next line returns.
  ShowSafely(*mTaskClickRoundEffect, false);
  if (!mTaskClickRoundEffectMain) return;
  RectTransform& ring = RectOf(*mTaskClickRoundEffectMain);
  ring.SetAnchoredPosition(Vector2(0));
  // The ring is stretched vertically to fit the row: a row 75 high gives a scale of 75 / 50 = 1.5.
  if (ring.SizeDelta().y != 0)
    ring.SetLocalScale({1, RectOf(row.GetSceneObject()).SizeDelta().y / kRingHeight, 1});
}

void MainLeftPanel::SetBranchTaskEffect(CustomCellRenderer* row) {
  PATCHABLE(this, row);
  Transform* background = row ? row->GetTransform().FindChild("BG") : nullptr;
  ShowSafely(*mTaskClickRoundEffect, background != nullptr);
  // Without a row or its "BG" child the branch ring is hidden, and the main ring is left as it
  // was.
  if (!background) return;
  ChangeParentByLayer(*mTaskClickRoundEffect, background);
  SetMainTaskEffectStatsu(false);
  mTaskClickRoundEffect->SetSizeDelta(Vector2(0));
  mTaskClickRoundEffect->SetAnchoredPosition(Vector2(0));
}

void MainLeftPanel::TakeRingsOff(int64_t questId) {
  CustomCellRenderer* ringed = QuestRowAround(*mTaskClickRoundEffect);
  // The branch ring is put away only if the row around it shows this quest, so a ring on another
  // quest's row stays.
  if (ringed && ringed->Data() && ringed->Data()->ID == questId) PutAway(*mTaskClickRoundEffect);
  if (PinnedRowShows(questId)) SetMainTaskEffectStatsu(false);
}

void MainLeftPanel::PutAway(Component& highlight) {
  // Moving the highlight out of the row matters as much as hiding it: left there, QuestRowAround
  // would still report the old row.
  ChangeParentByLayer(highlight.GetTransform(), &mSCRightIma->GetTransform());
  ShowSafely(highlight, false);
}

void MainLeftPanel::ExcuteTaskEffect(const Value& questId) {
  PATCHABLE(this, questId);
  const int64_t id = questId.AsInt();
  if (tabIndex != kQuestTab) return;
  // The rows are rebuilt before the lookup, so the highlights go onto a row of the current list.
  // If the quest or its row is absent, they stay where they are.
  RebuildQuests();
  CustomCellRenderer* row = GetTaskCellRenderer(id);
  if (!QuestData::GetQuestItem(id) || !row) return;
  Transform* background = row->GetTransform().FindChild("BG");
  const bool isSeen = background && GameTools::SelfSafeActive(&background->GetSceneObject());
  PutFrameOn(isSeen ? *background : row->GetTransform(), *row);  // the main quest has one of its own
  PutRingOn(*row, mIsMainTask);
}

void MainLeftPanel::CloseExcuteTaskEffect(const Value& obj) {
  PATCHABLE(this, obj);
  if (mExcuteTaskEffect) PutAway(*mExcuteTaskEffect);
}

void MainLeftPanel::OnQuestFlowingNpc(const Value& criterionId) {
  PATCHABLE(this, criterionId);
  Own<SubQuestDataItem> criterion = QuestData::GetOneCriteriaByID(criterionId.AsInt());
  // The event comes back to this panel through ExcuteTaskEffect. It isn't raised for the quest
  // already being executed, so that one causes no needless rebuild.
  if (criterion && criterion->subTaskSuperID != QuestManager::currentExcuteTaskID)
    RaiseEvent("ExcuteTaskEffect", criterion->subTaskSuperID);
}

void MainLeftPanel::OnPlayCG(const Value& obj) {
  PATCHABLE(this, obj);
  SetMainTaskEffectStatsu(false);
}

void MainLeftPanel::LoadMainTaskingComplete(SceneObject* effect) {
  PATCHABLE(this, effect);
  if (!effect) return;
  mTaskClickRoundEffectMain = effect;
  effect->SetName("RoundEffectMain");
  // A newly loaded ring starts hidden until PutRingOn asks for it.
  SetMainTaskEffectStatsu(false);
}

void MainLeftPanel::SetMainTaskEffectStatsu(bool on) {
  PATCHABLE(this, on);
  if (!mTaskClickRoundEffectMain) return;
  // A request to show the ring while the panel is faded out leaves it off and puts it on the
  // "InVisible" layer. Switching it off doesn't touch the layer.
  bool fadedOut = mCanvasGroup->Alpha() <= 0;
  GameTools::SafeActiveByPos(&*mTaskClickRoundEffectMain, on && !fadedOut);
  if (on) SetMainTaskEffectLayer(!fadedOut);
}

void MainLeftPanel::SetMainTaskEffectStatsu() {
  PATCHABLE(this);
  constexpr float kOutOfSight = 1000;
  // This overload only ever hides: a ring still in sight (x below 1000) goes to the "InVisible"
  // layer once the panel has faded out. The layer returns to "UI" when the ring is next switched
  // on with the panel visible.
  if (mTaskClickRoundEffectMain &&
      mTaskClickRoundEffectMain->GetTransform().LocalPosition().x < kOutOfSight && mCanvasGroup->Alpha() <= 0)
    SetMainTaskEffectLayer(false);
}

void MainLeftPanel::SetMainTaskEffectLayer(bool visible) {
  PATCHABLE(this, visible);
  if (mTaskClickRoundEffectMain)
    GameTools::SetTransformLayer(*mTaskClickRoundEffectMain, visible ? "UI" : "InVisible");
}

void MainLeftPanel::showUpdateEffect(const std::string& strRecordName, int row) {
  PATCHABLE(this, strRecordName, row);
  if (!IsOneOf(strRecordName, {"QuestRecord", "QuestAcceptRecord"})) return;
  if (!GUIManager::Instance->InShow(ViewName) || isBeHide || QuestMainLeftCheck::MainLeftHide()) return;
  if (!mTaskNewCharacterEffect) {
    // The callback holds a reference it checks first, so a template that arrives after the panel
    // is gone is dropped.
    auto keep = [panel = Ref(this)](const Own<Object>& flash, const Value&) {
      if (panel) panel->mTaskNewCharacterEffect = RowIn<SceneObject>(flash);
    };
    LoadUITemplate(ResourcesDefine::mUIEffectPath + "UI_RW_newcharacter", keep, false);
  }
  // If the template hasn't arrived yet, this flash is skipped, but later ones can use it.
  // DelayShowUpdateEffect expects exactly these three arguments in this order.
  if (mTaskNewCharacterEffect)
    TimerManager::Instance->AddOnceTimer("RenwuUpdateEffect", 1,
                                         {this, &MainLeftPanel::DelayShowUpdateEffect},
                                         {strRecordName, ToValue(mTaskNewCharacterEffect), row});
}

void MainLeftPanel::DelayShowUpdateEffect(const ValueList& args) {
  PATCHABLE(this, args);
  constexpr float kLowestSeen = -250, kFlashHeight = 75, kSeconds = 1.5f;
  constexpr int kAbovePanel = 2;
  if (args.size() != 3 || !mCList) return;
  int recordRow = args[2].As<int>();
  // The record row is looked up again after the delay, and the record's name decides which list it
  // indexes. A quest or cell that has gone by now ends the call without a flash.
  Own<QuestDataItem> quest = args[0] == Value("QuestAcceptRecord")
                                 ? QuestData::GetOneCanAcceptByRow(recordRow)
                                 : QuestData::GetOneTaskByRow(recordRow);
  CustomCellRenderer* cell = quest ? GetTaskCellRenderer(quest->taskId) : nullptr;
  RectTransform* parent = cell ? RectTransform::Of(cell->GetTransform().Parent()) : nullptr;
  if (!parent) return;
  RectTransform& row = RectOf(cell->GetSceneObject());
  // Heights run downwards from 0. A row at -100 in a list scrolled by 40, and 60 high, has its
  // middle at -100 + 40 - 30 = -90, which is in view; above 0 or below -250 no flash is made.
  float middle = row.AnchoredPosition().y + parent->AnchoredPosition().y - row.SizeDelta().y / 2;
  if (middle > 0 || middle < kLowestSeen) return;

  SceneObject* flash = CopyUnder(args[1].AsObject().Get(), row);
  if (!flash) return;
  flash->SetName("updateEffect");
  flash->SetActive(true);
  RectTransform& place = RectOf(*flash);
  place.SetAnchoredPosition(Vector2(0));
  place.SetSizeDelta(row.SizeDelta());
  place.SetLocalScale({1, row.SizeDelta().y / kFlashHeight, 1});
  // The instance number keeps the timers of several flashes apart, so each copy is destroyed by
  // its own.
  TimerManager::Instance->AddOnceTimer(fmt::format("RenwuDeleteEffect{}", flash->InstanceNumber()), kSeconds,
                                       {this, &MainLeftPanel::OnTimerDeleteEffect}, {Value(flash)});
  GameTools::SetRendererOrder(flash, SortOrder() + kAbovePanel);
}

void MainLeftPanel::OnTimerDeleteEffect(const ValueList& args) {
  PATCHABLE(this, args);
  if (!args.empty()) GameTools::SafeDestroy(args[0]);
}

void MainLeftPanel::DestroyMainTaskEffect() {
  PATCHABLE(this);
  if (Transform* flash = mMainTaskObj->FindChild("updateEffect")) flash->GetSceneObject().Destroy();
}

void MainLeftPanel::OnValueChanged(Vector2 position) {
  PATCHABLE(this, position);
  constexpr float kAtTop = 998, kLeastScroll = 5;
  if (position.y < 0) return;
  // The position is compared in whole thousandths. A preValue of -1 means there is no earlier one,
  // so the first call compares the value with itself and sees no scrolling.
  float thousandths = std::trunc(position.y * 1000), before = preValue == -1 ? thousandths : preValue;
  preValue = thousandths;
  if (!mMainTaskRect) mMainTaskRect = mMainTaskObj;
  if (!mainObject) mainObject = &mMainTaskObj->GetSceneObject();
  if (!mTaskViewContent) mTaskViewContent = mTaskViewScr->content;
  // An inactive main row has nothing to fold, so a fold under way is cancelled.
  if (!mainObject->IsSelfActive()) {
    index = HandDirect::NONE;
    return;
  }
  // A running fold is left to finish. preValue was updated above, so the next comparison still
  // uses the latest position.
  if (index != HandDirect::NONE) return;

  if (thousandths > kAtTop) {
    StartFold(HandDirect::DOWN, sizeY + 1);
  } else if (before - thousandths > kLeastScroll) {
    // This is how far the list and the pinned row together exceed the space for quests. With sizeY
    // at 60, an excess of 100 gives 160, capped to 130, while an excess of 30 gives 60 + 30 - 1 =
    // 89.
    float unseen = mTaskViewContent->SizeDelta().y + mMainTaskRect->SizeDelta().y - kQuestsHeight;
    float height = unseen + sizeY > kTallestList ? kTallestList : unseen + sizeY - 1;
    if (unseen <= 1 || height <= 0) return SetMainTaskEffectStatsu(false);
    // Growing brings the list as much nearer to its top, where the row would unfold at once.
    const float growth = height - mTaskViewRect->SizeDelta().y;
    if (growth > 0 && mTaskViewContent->AnchoredPosition().y > growth) StartFold(HandDirect::UP, height);
  }
}

void MainLeftPanel::StartFold(HandDirect direction, float height) {
  index = direction;
  maxHeight = height;
  if (direction == HandDirect::UP) SetMainTaskEffectStatsu(false);  // until it has unfolded again
}

void MainLeftPanel::StepFold() {
  if (index == HandDirect::NONE) return;
  const bool folds = index == HandDirect::UP;
  const float step = float(mScrollDelta * Time::Delta()), before = mTaskViewRect->SizeDelta().y;
  // The step depends on frame time and is clamped at the goal. Folding from 60 to 130 in steps of
  // 20 goes 80, 100, 120, 130; unfolding always ends at sizeY, whatever maxHeight holds.
  const float height = folds ? std::min(before + step, maxHeight) : std::max(before - step, sizeY);
  SetHeight(mTaskViewRect->GetSceneObject(), height);
  // The main row is told the change in height, not the new height. When folding, the list's view
  // is then shifted by the same amount the other way.
  mMainTaskRender->SetCustomHeight(height - before);
  if (folds) mTaskViewScr->ShiftView({0, before - height});
  if (folds ? height < maxHeight : height > sizeY) return;
  index = HandDirect::NONE;
  // StartFold hid the main ring before the row folded, so the highlights are placed again only
  // after unfolding.
  if (!folds) PlaceHighlights();
}

}  // namespace game
