/*
 * Shows the lasting effects on the partner buttons and the role's own button, and a brief one on a
 * click. An anger rate decides whether the On and Loop objects of a button are active; for an
 * empty slot an effect is loaded by name, and its callback files the object under the button it
 * hangs on. Each list holds On at 0 and Loop at 1. Click effects go a separate way: a timer named
 * after the button holds them and gives them back. While mPartnerBtnEff is false, new rates leave
 * the lasting effects alone.
 */
#include "input/fight_panel/JoyStickPanel.h"

#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Unicode.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "features/partners/PartnerData.h"
#include "session/role/RolePropQueryMgr.h"
#include "skills/tables/ChangeRoleData.h"
#include "skills/tables/SkillData.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/effects/UIEffectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// A shape's tag ends with its type.
int TypeOfRole() {
  // The first 8 UTF-16 units are skipped, so "abcdefgh3" gives 3. No shape gives 0; a tag that is
  // too short or has no number there gives -1, which GetParEffName turns into an empty name.
  constexpr size_t kPrefix = 8;
  ChangeRoleData* shape = SkillData::GetChangeRoleInfo(RolePropQueryMgr::CurSkillCategory());
  if (!shape) return 0;
  const std::u16string tag = ToUtf16(shape->Tag);
  return tag.size() > kPrefix ? ReadNumber<int>(ToUtf8(tag.substr(kPrefix))).value_or(-1) : -1;
}

// Slots are emptied but not removed, because SetPartnerBtnEffectStatus needs a list of exactly 2.
void GiveAllBack(std::vector<Ref<SceneObject>>& effects) {
  for (size_t i = 0; i < effects.size(); ++i) UIEffectManager::GiveBack(std::exchange(effects[i], nullptr));
}

}  // namespace

std::string JoyStickPanel::GetParEffName(int64_t partnerId, EffectType type, bool isRole) const {
  PATCHABLE(this, partnerId, type, isRole);
  using enum EffectType;
  const int kind = isRole ? TypeOfRole() : PartnerData::GetPartnerTypeById(partnerId);
  // The bound comes from the click names, so the other two lists must be at least as long, or at()
  // throws.
  if (kind < 0 || kind >= std::ssize(mParEffClickName) || !IsOneOf(type, {On, Loop, Click})) return "";
  return (type == Click ? mParEffClickName : type == Loop ? mParEffLoopName : mParEffOnName).at(kind);
}

JoyStickPanel::Effects& JoyStickPanel::GetPartnerEffectGameObj(int index) {
  PATCHABLE(this, index);
  return index == 0 ? mRoleEffArray : index == 1 ? mParEffArray1 : mParEffArray2;
}

void JoyStickPanel::SetPartnerEffect(float rate, int index) {
  PATCHABLE(this, rate, index);
  SetPartnerBtnEffectStatus(index, rate >= 100);
}

void JoyStickPanel::SetPartnerBtnEffectStatus(int index, bool status) {
  PATCHABLE(this, index, status);
  const Effects& effects = GetPartnerEffectGameObj(index);
  if (effects.size() != 2 || !mPartnerBtnEff) return;
  SetPartnerEffectStatus(effects.at(0).Get(), index, status, EffectType::On);
  SetPartnerEffectStatus(effects.at(1).Get(), index, status, EffectType::Loop);
}

void JoyStickPanel::SetPartnerEffectStatus(SceneObject* obj, int index, bool status, EffectType eType) {
  PATCHABLE(this, obj, index, status, eType);
  Activate(obj, status);
  // Also one that is shown again: the buttons may have faded in since.
  if (obj || !status) SetEffectLayer(obj);
  if (obj || !status) return;
  const int64_t partner = GetPartnerIdByIndex(index);
  // An index outside 0 to 2 gives -1 and ends here, before GetParSkillBtn would return null for
  // it.
  if (partner == -1) return;
  Transform* button = GetParSkillBtn(index);
  const RectTransform& slot = ParentOf(&ParentOf(button));
  if (!IsActivated(&slot) || slot.LocalScale() == Vector3(0)) return;
  // An empty place and the role's own partner take the type of the role's current shape.
  const std::string name = GetParEffName(partner, eType, partner == 0 || partner == mChangePartnerId);
  if (!QualityIs("Low")) LoadEffect(name, button, &JoyStickPanel::LoadParEffectCallback, int(eType));
}

void JoyStickPanel::LoadParEffectCallback(SceneObject* obj, const Value& arg) {
  PATCHABLE(this, obj, arg);
  if (!obj) return;
  SetEffectLayer(obj);
  SetPartnerEffectGameObj(obj, EffectType(arg.AsInt()));
}

void JoyStickPanel::SetPartnerEffectGameObj(SceneObject* obj, EffectType eType) {
  PATCHABLE(this, obj, eType);
  if (!obj) return;
  const bool loops = eType == EffectType::Loop;
  obj->SetName(loops ? "EffectLoop" : "EffectOn");
  const Transform* parent = obj->GetTransform().Parent();
  const std::string button = parent ? parent->GetSceneObject().Name() : "";
  // The load's argument carries the type but not the button, so the parent's name tells which list
  // the object belongs to.
  Effects* effects = button == "imgSkill7"    ? &mParEffArray1
                     : button == "imgSkill8"  ? &mParEffArray2
                     : button == "imgSkill11" ? &mRoleEffArray
                                              : nullptr;
  if (!effects) return;
  // Each update during its load has asked for another.
  if (Ref<SceneObject> former = std::exchange(effects->at(loops), obj); former && former.Get() != obj)
    UIEffectManager::DestoryEffect(former.Get());
}

// An effect that arrives while the alpha is 0 goes on the InVisible layer; SetPartnerEffectStatus
// sets the layer again when it next shows it.
void JoyStickPanel::SetEffectLayer(SceneObject* obj) {
  PATCHABLE(this, obj);
  if (obj) GameTools::SetTransformLayer(*obj, mCanvasGroup->Alpha() != 0 ? "UI" : "InVisible");
}

// Leaves the slots empty, so the next full rate loads the effect for whoever then stands there.
void JoyStickPanel::DestroyParEffect(int64_t partnerId, int index, bool status) {
  PATCHABLE(this, partnerId, index, status);
  GiveAllBack(GetPartnerEffectGameObj(index));
}

void JoyStickPanel::ClearPartnerEffect() {
  PATCHABLE(this);
  GiveAllBack(mParEffArray1);
  GiveAllBack(mParEffArray2);
}

void JoyStickPanel::SetPartnerBtnEffectClose(const Value& status) {
  PATCHABLE(this, status);
  const bool frozen = status.As<bool>();
  // Hiding comes before the flag changes, because SetPartnerBtnEffectStatus returns early once it
  // is false. Lifting the freeze shows nothing by itself; that waits for a later rate.
  if (frozen)
    for (int index : {1, 0}) SetPartnerBtnEffectStatus(index, false);
  mPartnerBtnEff = !frozen;
}

void JoyStickPanel::ClickPartnerSkillEffect(int64_t partnerId, Transform* skillTras, int index, bool isRole) {
  PATCHABLE(this, partnerId, skillTras, index, isRole);
  const std::string timer = fmt::format("UpLoadSkillEffect{}", index);
  if (!QualityIs("High") || TimerManager::Instance->HasTimer(timer)) return;
  LoadEffect(GetParEffName(partnerId, EffectType::Click, isRole), skillTras,
             &JoyStickPanel::LoadSkillEffectComplete, timer);
}

void JoyStickPanel::LoadSkillEffectComplete(SceneObject* go, const Value& arg) {
  PATCHABLE(this, go, arg);
  // The timer starts here and not at the click, so two clicks during one load both pass the check
  // in ClickPartnerSkillEffect. An effect that Start turns down is destroyed at once.
  if (!mHeldEffects.Start(arg.AsText(), 1, {this, &JoyStickPanel::UpLoadSkillEffect}, {go, arg}))
    UIEffectManager::DestoryEffect(go);
}

void JoyStickPanel::UpLoadSkillEffect(const ValueList& args) {
  PATCHABLE(this, args);
  // args repeats what Start was given: the object, then the timer's name.
  if (args.size() == 2) mHeldEffects.GiveBack(args[1].ToText(), args);
}

}  // namespace game
