#include "ui/lists/cells/IconComponent.h"

#include "app/tools/GameTools.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/items/ItemData.h"
#include "features/store/funds/FoundationUtil.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "ui/widgets/pointer/UGUIEventListener.h"

namespace game {

void IconComponent::SetData(const FoundationDef::IconViewData& data) {
  PATCHABLE(this, data);
  m_IconData = data;
  auto show = [&](const auto* row) {
    if (!row) return false;
    m_ImageLoader->SetImagePath(row->Photo);
    m_SpriteName->SetSpriteIndex(row->ColorLevel - 1);
    return true;
  };
  if (!show(ItemData::GetItem(data.itemID))) show(ItemData::GetEquip(data.itemID));
  GameTools::SafeActive(&m_BandIcon->GetSceneObject(), data.band);
  GameTools::SafeActive(&m_DoubleIcon->GetSceneObject(), false);
  m_NumCom->SetContent(std::to_string(data.num));
  GameTools::SafeActive(&m_BrokenIcon->GetSceneObject(), FoundationUtil::IsBroken(data.itemID));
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
  UGUIEventListener::Get(m_ImageLoader->GetSceneObject()).onClick = {this, &IconComponent::OnShowTip};
}

void IconComponent::RemoveEvent() {
  PATCHABLE(this);
  CSBaseCellRenderer::RemoveEvent();
  if (!m_ImageLoader) return;
  if (auto* listener = m_ImageLoader->GetSceneObject().Get<UGUIEventListener>()) listener->onClick = nullptr;
}

void IconComponent::Release() {
  PATCHABLE(this);
  CSBaseCellRenderer::Release();
  m_IconData = {};
}

}  // namespace game
