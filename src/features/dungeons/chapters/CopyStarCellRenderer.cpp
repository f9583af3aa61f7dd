/*
 * Shows one level on a chapter's map: its stars, its flag for newly open levels, its pictures and
 * its title. SetData stores the entry first and then updates the parts, which read it back from
 * mData. The pictures, the link and the title belong to the map in ChapterData::MapComponent and
 * are found by the level's index, so without a map SetButtonState changes nothing. The marked
 * level's picture breathes through two tweens that start each other until StopBreathing ends them.
 * A click passes the entry on to the level's info panel.
 */
#include "features/dungeons/chapters/CopyStarCellRenderer.h"

#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/tween/Ease.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/graphics/Text.h"
#include "features/dungeons/chapters/ChildrenPositionGetter.h"
#include "features/dungeons/chapters/CopyDataProvider.h"
#include "features/dungeons/copies/ChapterData.h"
#include "features/dungeons/copies/CopyItem.h"
#include "resources/ResourcesDefine.h"
#include "ui/lists/cells/SimpleCellRenderer.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/tweens/TweenManager.h"

namespace game {

namespace {

constexpr float kBreathSeconds = 0.6f, kBreathScale = 0.96f;

}  // namespace

void CopyStarCellRenderer::InitComponents() {
  PATCHABLE(this);
  CSCellRenderer::InitComponents();
  for (const auto& star : {mstar1Ima, mstar2Ima, mstar3Ima}) ShowSafely(*star, false);
}

void CopyStarCellRenderer::Release() {
  PATCHABLE(this);
}

Own<CopyData> CopyStarCellRenderer::Data() const {
  PATCHABLE(this);
  return mData;
}

void CopyStarCellRenderer::SetData(const Own<CopyData>& value) {
  PATCHABLE(this, value);
  // A null entry leaves the cell with what it showed before.
  if (!value) return;
  mData = value;
  if (value->lvLimit) mOpenTex->SetContent("");
  // The flag needs all three: no level limit marked, the level open, and a position among the
  // newly open ones.
  setNewFlag(!value->lvLimit && value->open && value->newIdx != -1);
  SetButtonState(value->index, value->lastLevel || value->open);
  setStarIcon(value->newIdx, value->stars);
}

void CopyStarCellRenderer::setNewFlag(bool isNew) {
  PATCHABLE(this, isNew);
  // The flag is an optional widget, so a cell without it skips the effect and the message to the
  // map too.
  if (!mNewIma) return;
  Activate(*mNewIma, isNew);
  if (!isNew) return;
  if (ShowsUIEffects()) {
    // The effect is loaded once and hangs under the flag; later calls only adjust it.
    if (hardEff) {
      FollowFlag();
    } else {
      LoadUITemplate(ResourcesDefine::mUIEffectPath + "UI_Partener_new_1",
                     mEffectLoad.Newest(this, &CopyStarCellRenderer::OnEffectLoaded));
    }
  }
  if (ChapterData::MapComponent)
    ChapterData::MapComponent->SetNewLevel(mNewIma->GetTransform(), mData->index);
}

void CopyStarCellRenderer::OnEffectLoaded(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Loading takes time, and the flag may be gone when it ends.
  if (!mNewIma) return;
  hardEff = CopyUnder(o.Get(), mNewIma->GetTransform());
  if (hardEff) FollowFlag();
}

void CopyStarCellRenderer::FollowFlag() {
  PATCHABLE(this);
  // The flag may have been switched off while the effect was loading, so its present state counts,
  // not the one at the request.
  hardEff->SetActive(mNewIma->GetSceneObject().IsSelfActive());
  GameTools::SetRendererOrder(hardEff.Get(), int(mData->sortIndex) + kEffectAbovePanel);
}

void CopyStarCellRenderer::SetButtonState(int index, bool val) {
  PATCHABLE(this, index, val);
  Ref<ChildrenPositionGetter> map = ChapterData::MapComponent;
  if (!map) return;
  // An index unknown to the map gives an empty list, and the loop below does nothing.
  const auto pictures = map->GetMapCellState(index).value_or(std::vector<RawImage*>());
  linkObj = map->GetMapLinkObj(index);
  // The click is set whether or not the level is open; val affects just the gray of the pictures.
  if (linkObj) SetClick(*linkObj, {this, &CopyStarCellRenderer::OnClickCopy});

  StopBreathing();  // each refill would add a breath
  Ref<CopyItem> level = mData->conf;
  for (RawImage* picture : pictures) {
    // CheckCopyId must hold the marked level before the cell is filled, as it is compared only
    // here.
    if (level && level->Id == CopyDataProvider::CheckCopyId && ShowsUIEffects()) {
      mBreathing = picture;
      BreatheOut();
    }
    GameTools::SetButtonGray(picture, !val, Value());
  }
  if (level)
    map->SetTitle(index, TextData::GetCharacterByLua(level->Num), TextData::GetCharacterByLua(level->Name));
}

void CopyStarCellRenderer::StopBreathing() {
  PATCHABLE(this);
  if (!mBreathing) return;
  // Emptying mBreathing also stops the chain, because both breath steps return when it is empty.
  // The scale is put back since a killed tween can leave the picture anywhere between 0.96 and 1.
  RectTransform& picture = RectOf(std::exchange(mBreathing, nullptr)->GetSceneObject());
  TweenManager::Instance->DoKill(picture);
  picture.SetLocalScale(Vector3(1));
}

// Shrinks the picture to 0.96 in 0.6 seconds and then calls BreatheIn, which brings it back to 1
// and calls this again, so a full breath takes 1.2 seconds.
void CopyStarCellRenderer::BreatheOut() {
  PATCHABLE(this);
  if (!mBreathing) return;
  TweenManager::Instance->DOScale(RectOf(mBreathing->GetSceneObject()), kBreathScale, kBreathSeconds,
                                  {this, &CopyStarCellRenderer::BreatheIn}, Ease::Linear);
}

void CopyStarCellRenderer::BreatheIn() {
  PATCHABLE(this);
  if (!mBreathing) return;
  TweenManager::Instance->DOScale(RectOf(mBreathing->GetSceneObject()), 1.f, kBreathSeconds,
                                  {this, &CopyStarCellRenderer::BreatheOut}, Ease::Linear);
}

void CopyStarCellRenderer::setStarIcon(int newIndex, int count) {
  PATCHABLE(this, newIndex, count);
  // The count is a code that StarsIn turns into a number of stars; 2 shows the first two icons and
  // hides the third.
  int stars = CopyDataProvider::StarsIn(count);
  ShowSafely(*mstar1Ima, stars >= 1);
  ShowSafely(*mstar2Ima, stars >= 2);
  ShowSafely(*mstar3Ima, stars >= 3);
}

void CopyStarCellRenderer::OnClickCopy(SceneObject* go) {
  PATCHABLE(this, go);
  if (!mData || !mData->conf) return;
  // The data is stored before the panel opens, so that it is there when the panel starts. An info
  // panel still standing from another level is destroyed first, so the new one starts afresh.
  IView::SetUIData(UIPanelIDDefine::CopyLevelInfoPanel, ToValue(mData));
  GUIManager::Instance->DestroyView(UIPanelIDDefine::CopyLevelInfoPanel);
  OpenPanel(UIPanelIDDefine::CopyLevelInfoPanel);
}

void CopyStarCellRenderer::ReAssignItems(SceneObject& prefab, Transform& parent,
                                         std::vector<Ref<SimpleCellRenderer>>& list, int useCount,
                                         const Value& type, bool isUI) {
  PATCHABLE(this, prefab, parent, list, useCount, type, isUI);
  GrowCells(prefab, parent, list, useCount);
}

}  // namespace game
