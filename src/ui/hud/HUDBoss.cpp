/*
 * Gives a boss its own rules for name and bar on top of what HUDFighter does. SetName composes the
 * coloured name and picks the bar's sprite; the text widget gets the result only when
 * UpdateTextColor runs, so ShowChildrenStatus calls them in that order.
 */
#include "ui/hud/HUDBoss.h"

#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Text.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/hud/parts/LabelTexts.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/SceneMode.h"

namespace game {

void HUDBoss::OnFrame() {
  PATCHABLE(this);
  if (OwnersMirror()) HUDFighter::OnFrame();
}

void HUDBoss::OnRemove() {
  PATCHABLE(this);
  HUDFighter::OnRemove();
  // Dropped after the base's removal, whose CloseGauge still sets the alpha of this canvas.
  mBreakSkillCanvas = nullptr;
}

void HUDBoss::ShowChildrenStatus(bool val) {
  PATCHABLE(this, val);
  ShowParts(val);
  SetHpAndNameTextColorByForce(val);
  if (val) UpdateTextColor();
}

void HUDBoss::ReBuildName() {
  PATCHABLE(this);
  HUDFighter::ReBuildName();
  if (ownerUnit) UpdateIconIndicate();
}

void HUDBoss::UpdateTextColor() {
  PATCHABLE(this);
  constexpr Vector2 kMargins{8, 4};
  HUDFighter::UpdateTextColor();
  // Follows the base call, which sets the text being measured: a text of 100 by 20 gets a
  // rectangle of 108 by 24.
  mTextMesh->GetRectTransform().SetSizeDelta(
      Vector2(mTextMesh->PreferredWidth(), mTextMesh->PreferredHeight()) + kMargins);
}

void HUDBoss::SetName() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  GameSceneObj* boss = OwnersMirror();
  if (!role || !boss) return;
  bool isClosed = boss->QueryPropInt64("ExcluOtherGUID") == MirrorOf(*role).QueryPropInt64("RGuid");
  std::string name = SetCarrierName();
  if (isClosed || IsOnRolesSide()) {
    mColorHidesBar = false;
    mConnectedStr = LabelTexts::Colored(kYellow, name);
    mHpSpriteName->SetSpriteName("xuetiao_zhu02");
  } else {
    mHpSpriteName->SetSpriteName("xuetiao_zhu01");
    NameAsFoe(name, *role);
  }
  SetNamePrefix();
}

void HUDBoss::SetHpAndNameTextColorByForce(bool val) {
  PATCHABLE(this, val);
  if (!val || IsCarrier()) return;
  // Comes before SetName, because NameAsFoe may yet hide the bar by the name's colour.
  PrivateSetBloodStatus(!IsOnRolesSide() || SceneModeNow() == SceneMode::VantorBattleScene);
  SetName();
}

}  // namespace game
