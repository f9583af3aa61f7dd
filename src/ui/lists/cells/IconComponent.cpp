/*
 * Fills an icon cell from one record and opens an information panel when the picture is tapped.
 * SetData keeps the record, because the tap handler later takes the item's id from it.
 */
#include "ui/lists/cells/IconComponent.h"

#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/items/ItemData.h"
#include "features/store/funds/FoundationUtil.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"

namespace game {

void IconComponent::SetData(const FoundationDef::IconViewData& data) {
  PATCHABLE(this, data);
  m_IconData = data;
  // Tells whether there was a row to show, which lets the caller try another table.
  auto show = [&](const auto* row) {
    if (!row) return false;
    m_ImageLoader->SetImagePath(row->Photo);
    // Levels count from 1 and sprites from 0, so level 3 uses sprite 2.
    m_SpriteName->SetSpriteIndex(row->ColorLevel - 1);
    return true;
  };
  // Equipment is searched only if the id is not among the items.
  if (!show(ItemData::GetItem(data.itemID))) show(ItemData::GetEquip(data.itemID));
  ShowSafely(*m_BandIcon, data.band);
  ShowSafely(*m_DoubleIcon, false);
  m_NumCom->SetContent(std::to_string(data.num));
  ShowSafely(*m_BrokenIcon, FoundationUtil::IsBroken(data.itemID));
}

void IconComponent::OnShowTip(SceneObject* go) {
  PATCHABLE(this, go);
  OpenPanel(UIPanelIDDefine::ItemInfoPanel, m_IconData.itemID);
}

void IconComponent::InitComponents() {
  PATCHABLE(this);
  CSBaseCellRenderer::InitComponents();
}

void IconComponent::AddEvent() {
  PATCHABLE(this);
  CSBaseCellRenderer::AddEvent();
  // The click handler is set on the loader and not kept in mSubscriptions, so RemoveEvent has to
  // take it off separately.
  SetClick(*m_ImageLoader, {this, &IconComponent::OnShowTip});
}

void IconComponent::RemoveEvent() {
  PATCHABLE(this);
  CSBaseCellRenderer::RemoveEvent();
  if (m_ImageLoader) SetClick(*m_ImageLoader, nullptr);  // also a script's that has taken its place
}

void IconComponent::Release() {
  PATCHABLE(this);
  CSBaseCellRenderer::Release();
  m_IconData = {};
}

}  // namespace game
