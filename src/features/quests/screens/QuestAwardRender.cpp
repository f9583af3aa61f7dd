/*
 * Fills one award cell from a QuestAwardItem and opens the item's info panel on a tap. The
 * constructor finds the widgets and subscribes the tap, SetData keeps the item that the tap later
 * reads, and Destroy undoes both. Cells are hidden by scale, so they can be made once and filled
 * again.
 */
#include "features/quests/screens/QuestAwardRender.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/items/CommonFunction.h"
#include "features/quests/executor/QuestManager.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"

namespace game {

QuestAwardRender::QuestAwardRender(Transform& trans) {
  // Has to come before the subscription, which needs mSelfImg.
  mWidgets.Find(trans);
  mSubscriptions.Click(*mSelfImg, {this, &QuestAwardRender::SelfImageClickEvent});
  PATCHABLE_CONSTRUCTOR(this, trans);
}

void QuestAwardRender::SetData(const Own<QuestAwardItem>& item) {
  PATCHABLE(this, item);
  ShowByScale(*mSelf, bool(item));
  // The cell is hidden by now; mItemData keeps the previous item.
  if (!item) return;
  mItemData = item;
  mNumText->SetContent(item->count);
  ShowByScale(*mBind, item->bind == 1);
  // The look-up fills in the level, which then picks the quality frame.
  int level = 0;
  const std::string icon = CommonFunction::GetConfigItemIconPath(item->sprName, level);
  if (!icon.empty()) mImgLoader->SetImagePath(icon);
  ShowByScale(*mImgLoader, !icon.empty());  // or the last award's would stay
  mDynSprite->SetSpriteIndex(CommonFunction::quality_level_to_s(level));
  ShowByScale(*mClipImg, false);
}

void QuestAwardRender::SetSelfActive(bool status) {
  PATCHABLE(this, status);
  ShowByScale(*mSelf, status);
}

void QuestAwardRender::SelfImageClickEvent(SceneObject* go) {
  PATCHABLE(this, go);
  if (!mItemData) return;
  constexpr uint16_t kInfo = UIPanelIDDefine::ItemInfoPanel;
  // An info panel still open for another item goes first, and the new data is set before the panel
  // opens.
  GUIManager::Instance->DestroyView(kInfo);
  IView::SetUIData("ItemInfoIsBind", mItemData->bind);
  IView::SetUIData("ItemInfoPanel", mItemData->sprName);
  OpenPanel(kInfo);
}

void QuestAwardRender::Destroy() {
  PATCHABLE(this);
  mSubscriptions.Clear();
  // Reached through mSelf, so it has to go before the widgets are forgotten.
  if (mSelf) mSelf->GetSceneObject().Destroy();
  mWidgets.Forget();
  mItemData = nullptr;
}

}  // namespace game
