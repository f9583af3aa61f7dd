#include "input/fight_panel/JoyStickPanel.h"

#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/game/UnLockData.h"
#include "config/game/UnLockRows.h"
#include "engine/core/Nearly.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "input/fight_panel/PanelParts.h"
#include "input/joystick/TouchButton.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RolePropQueryMgr.h"
#include "skills/tables/ChangeRoleData.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfoData.h"
#include "ui/panels/GUIManager.h"
#include "ui/widgets/effects/UIEffectManager.h"
#include "ui/widgets/pointer/PointerDelegates.h"
#include "ui/widgets/tweens/UGUITweenColor.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

void JoyStickPanel::OnRoleUseSkillChange(const Value& obj) {
  PATCHABLE(this, obj);
  if (!UnitObjectManager::RoleData()) return;
  for (int index = 0; index < kSlots; ++index)
    if (index != kStunt && index != kRoll)
      ShowPart(mSlots[index].ban, index == kRedMedicine || index == kBlueMedicine
                                      ? GetRole()->CantUseItem()
                                      : GetRole()->CantUseSkill());
}

void JoyStickPanel::OnMainRoleHpHurt(const Value& obj) {
  PATCHABLE(this, obj);
  Ref<UGUITweenColor> blood = obj.As<bool>() ? mBloodDeadImage : mBloodImage;
  ShowPart(blood, true);
  blood->Stop(true);
  blood->DoColor();
}

// While the role is hurt, only the stunt and the roll get it out.
void JoyStickPanel::OnMainRoleBeHurt(const Value& obj) {
  PATCHABLE(this, obj);
  if (InBellBattle() || !GetRole() || !GetRole()->AnimatorComponent) return;
  const bool hurt = obj.As<bool>();
  const Slot& stunt = mSlots[kStunt];
  if (hurt != IsPartShown(stunt.root)) {
    ShowSlot(kStunt, hurt);
    ShowSlot(kRoll, true);
    if (hurt) {
      PlayPressEffect(kStunt);
      ShowPart(stunt.button, true);
      stunt.cooldown->SetLocalScale(Vector3(0.64f));
      stunt.root->SetLocalPosition({-372.6f, 167.1f, 0});
      stunt.root->SetLocalScale(Vector3(1.53f));
    }
  }
  if (!hurt && !IsPartShown(mAttack)) {
    const int64_t model = GetRole()->DataObject()->QueryPropInt64("TransfigurationModel");
    ChangeRoleData* shape = SkillData::GetChangeRoleInfo(model);
    ShowPart(mAttack, model < 1 ? !IsPartShown(mSlots[kGranted].root) : shape && shape->Attack01 == 1);
  }
  for (int index = 0; index < kSlots; ++index)
    if (index != kStunt && index != kRedMedicine && index != kBlueMedicine)
      ShowPart(mSlots[index].ban, hurt && index != kRoll);
}

bool JoyStickPanel::MayShowAnger() const {
  return GetRole()->LogicState == 1 && !IsPartShown(mSlots[kAnger].lock) &&
         GetLockState(kMainSlots + 1) == kUnlocked;
}

void JoyStickPanel::SetRoleAngerStatus(int64_t id) {
  PATCHABLE(this, id);
  constexpr int kAngerUnlock = 22;
  UnLockItemData* unlock = id ? UnLockData::GetUnLockItemDataByUnLockId(kAngerUnlock) : nullptr;
  if (!unlock || RolePropQueryMgr::Level() < unlock->level) return ShowSlot(kAnger, false);
  if (MayShowAnger()) ShowSlot(kAnger, true);
  ChangeSkillAnger({});
  LoadIcon(id, kAnger);
  if (SkillInfoData::GetSkillInfo(id)) SetSkillAndAutoData(id);
}

void JoyStickPanel::ChangeSkillAnger(const Value& obj) {
  PATCHABLE(this, obj);
  GameSceneObj* data = UnitObjectManager::RoleData();
  if (!data || IsGuided()) return;
  ChangeRoleData* genre = SkillData::GetChangeRoleInfo(RolePropQueryMgr::CurSkillCategory());
  if (genre && !genre->IsNoAngry && MayShowAnger()) ShowSlot(kAnger, true);
  const int anger = data->QueryPropInt("Ang"), most = data->QueryPropInt("MaxAng"),
            added = data->QueryPropInt("MaxAngAdd");
  GameTools::SafeActive(&mAngerMaskIma->GetSceneObject(), anger < most + added);
  const float share = float(anger) / float(added + (most ? most : 1));
  const int percent = ToWhole(std::ceil(share * 100));
  mAngerImg->SetFillAmount(share);
  if (percent >= 1 && percent < 100) mAngerText->SetContent(fmt::format("{}%", percent));
  GameTools::SafeActive(&mAngerText->GetSceneObject(), percent >= 1 && percent <= 100);
}

void JoyStickPanel::OnDealLogicStateChange(bool isAttact) {
  PATCHABLE(this, isAttact);
  ChangeRoleData* genre = SkillData::GetChangeRoleInfo(RolePropQueryMgr::CurSkillCategory());
  if (IsGuided() || (genre && genre->IsNoAngry) || !isAttact || IsPartShown(mSlots[kAnger].lock))
    return ShowSlot(kAnger, false);
  if (GetLockState(kMainSlots + 1) == kUnlocked) ShowSlot(kAnger, true);
}

bool JoyStickPanel::ShowUIEffect() const {
  PATCHABLE(this);
  return !GUIManager::Instance->InShow("RolePackagePanel") && !GUIManager::Instance->InShow("PartnerPanel");
}

// Shows an effect for some seconds, and not again while its timer runs.
void JoyStickPanel::Flash(const std::string& timer, const std::string& effect, Transform* parent,
                          float seconds) {
  if (TimerManager::Instance->HasTimer(timer)) return;
  auto keep = [this, timer, seconds](SceneObject* go) {
    // Presses of several frames may have asked for it while it loaded.
    if (TimerManager::Instance->HasTimer(timer)) return UIEffectManager::DestoryEffect(go);
    // A level's load ends all timers, so the last one may still be there.
    UIEffectManager::DestoryEffect(std::exchange(mFlashes[timer], go).Get());
    TimerManager::Instance->AddOnceTimer(
        timer, seconds, {this, [this, timer](const ValueList&) {
                           UIEffectManager::DestoryEffect(std::exchange(mFlashes[timer], nullptr).Get());
                         }});
  };
  UIEffectManager::GetUIEffect(effect, GameObjectDelegate(this, keep), parent, false, true);
}

void JoyStickPanel::PlayDefaultUIEffect(Transform* parent) {
  PATCHABLE(this, parent);
  Flash("UpLoadDefaultUIEffect", "UI_defalutClick_01", parent, 0.3f);
}

void JoyStickPanel::PlayPressEffect(int index) {
  if (index < kMainSlots && !ShowUIEffect()) return;
  Flash(fmt::format("UpLoadSkill{}Effect", index + 1),
        index == kStunt ? "UI_skill_cos" : "UI_ZJM_Skillbuttonclick", mSlots[index].root.Get(),
        index == kStunt || index == kRoll ? 0.2f : 1);
}

}  // namespace game
