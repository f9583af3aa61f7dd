/*
 * Shows one text whose colour depends on a quality number. InitHUD builds the coloured string once
 * and keeps it in mName, from which ShowChildrenStatus writes it again whenever the label is
 * shown.
 */
#include "ui/hud/plain/HUDPropItem.h"

#include "app/objects/ScenePart.h"
#include "config/texts/TextData.h"
#include "engine/ui/graphics/Text.h"
#include "ui/hud/HUD.h"
#include "ui/hud/parts/LabelTexts.h"
#include "units/base/IUnitObject.h"

namespace game {

void HUDPropItem::OnCreate() {
  PATCHABLE(this);
  HUD::OnCreate();
  offset.y = 0.5f;
  hudType = HUDType::ITEM;
  mSubscriptions.Event("GameOption_QualityChange", {this, &HUDPropItem::OnGameOptionChange});
}

void HUDPropItem::OnGameOptionChange(const Value& obj) {
  PATCHABLE(this, obj);
}

void HUDPropItem::InitHUD(IUnitObject* owner, const std::string& name, int quality, HUDType type) {
  PATCHABLE(this, owner, name, quality, type);
  HUD::InitHUD(owner, name, quality, type);
  mQ = quality;
  // The quality picks the colour through a text key: 3 reads "Quality_light_RGB_3". From here on
  // mName holds the coloured string and no longer the plain name.
  mName = LabelTexts::Colored(TextData::GetText(fmt::format("Quality_light_RGB_{}", quality)), name);
  mTextMesh->SetContent(mName);
}

void HUDPropItem::ShowChildrenStatus(bool val) {
  PATCHABLE(this, val);
  Activate(mTextMesh, val);
  if (val) mTextMesh->SetContent(mName);
}

void HUDPropItem::Release() {
  PATCHABLE(this);
  HUD::Release();
  mQ = 0;
  mTextMesh->SetContent("");
  // Leaves the emptied text switched on for the next InitHUD, which doesn't activate it.
  Activate(mTextMesh, true);
}

void HUDPropItem::OnRemove() {
  PATCHABLE(this);
  HUD::OnRemove();
  mTextMesh = nullptr;
}

}  // namespace game
