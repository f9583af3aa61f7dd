/*
 * Chooses the name text, its colour and the health bar's sprite from how the owner stands to the
 * role. Refreshes go through ReBuildName, which runs the HUDFighter part and then updates the
 * indicator icon, while SetName composes the coloured text. Partners take a path of their own
 * because their names carry the master's.
 */
#include "ui/hud/HUDMonster.h"

#include "app/defines/GameDefine.h"
#include "session/connection/NetManager.h"
#include "ui/hud/parts/LabelTexts.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/SceneMode.h"

namespace game {

void HUDMonster::UpdateInfomation() {
  PATCHABLE(this);
  ReBuildName();
}

void HUDMonster::SetGuildHostileHud() {
  PATCHABLE(this);
  ReBuildName();
}

bool HUDMonster::IsPartner() const {
  return game::IsPartner(ownerUnit.Get());
}

void HUDMonster::ReBuildName() {
  PATCHABLE(this);
  HUDFighter::ReBuildName();
  if (ownerUnit && !IsPartner()) UpdateIconIndicate();
}

void HUDMonster::SetName() {
  PATCHABLE(this);
  constexpr const char *kHostilePartner = "de2c44", *kOwnPartner = "06a947", *kOtherPartner = "4174dc";
  RoleObject* role = UnitObjectManager::Role();
  // Without both units no relation can be told, so the label keeps its earlier text and sprite.
  if (!role || !ownerUnit) return;
  bool isPartner = IsPartner();  // whose name holds its master's
  std::string name = isPartner
                         ? Nullable(LabelTexts::Literal(SetCrossSeverPartnerName(SetPartnerName(mName))))
                         : SetCarrierName();

  // Being on another side isn't enough: a unit that can't be attacked takes the friendly branch
  // below.
  if (!IsOnRolesSide() && UnitObjectManager::Instance->ExclusiveCanBeAttack(role, ownerUnit.Get())) {
    mHpSpriteName->SetSpriteName(GameDefine::XueTiaoGuai);
    NameAsFoe(name, *role);
    if (isPartner) {
      // Replaces any text that NameAsFoe has set, and the return leaves out the prefix.
      mConnectedStr = LabelTexts::Colored(kHostilePartner, name);
      return;
    }
  } else {
    mColorHidesBar = false;
    bool isOwn = isPartner && ownerUnit->MasterRole();
    mHpSpriteName->SetSpriteName(isOwn ? GameDefine::XueTiaoLv : GameDefine::XueTiaoLan);
    mConnectedStr = LabelTexts::Colored(isOwn ? kOwnPartner : isPartner ? kOtherPartner : kYellow, name);
  }
  SetNamePrefix();
}

Nullable<std::string> HUDMonster::SetPartnerName(const std::string& name) {
  PATCHABLE(this, name);
  IUnitObject* master =
      UnitObjectManager::Instance->FindUnitObject(MirrorOf(*ownerUnit).QueryPropObject("MasterID"));
  // A master that isn't found leaves the name unchanged.
  bool ofRobot = master && master->AsNpc() && master->Script() == GameDefine::NPC_SCRIPT::TowerRobotNpc;
  return ofRobot ? LabelTexts::WithRobotMaster(name) : Nullable(name);
}

Nullable<std::string> HUDMonster::SetCrossSeverPartnerName(const std::string& name) {
  PATCHABLE(this, name);
  return NetManager::Instance->mbFightServer ? LabelTexts::WithoutMastersServer(name) : Nullable(name);
}

void HUDMonster::SetHpAndNameTextColorByForce(bool val) {
  PATCHABLE(this, val);
  if (!val || IsCarrier()) return;
  bool isAlly = IsOnRolesSide();
  bool hasBar = !isAlly || SceneModeNow() == SceneMode::VantorBattleScene;
  if (hasBar) mHpSpriteName->SetSpriteName(isAlly ? GameDefine::XueTiaoLan : GameDefine::XueTiaoGuai);
  PrivateSetBloodStatus(hasBar);
  // Comes last and so has the final say on the sprite: an enemy that can't be attacked gets
  // XueTiaoGuai above, then XueTiaoLan here.
  SetName();
}

}  // namespace game
