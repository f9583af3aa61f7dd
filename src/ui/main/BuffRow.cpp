/*
 * Fills a row of icon slots from a list of buffs and answers a press on an icon with a tip. Find
 * has to run before Show, which dereferences the widgets of each slot. A shown slot's scene object
 * is renamed to its buff's mUnitId, and that name is the link back from a pressed icon: BuffAt
 * parses it and asks the unit for the buff, which ShowTip then hands to Describe.
 */
#include "ui/main/BuffRow.h"

#include "app/tools/GameTools.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Text.h"
#include "resources/ResourcesDefine.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/buffs/IBuff.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/Widgets.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/pointer/UGUIEventListener.h"
#include "ui/widgets/tweens/UGUITweenFill.h"
#include "units/base/IUnitObject.h"

namespace game {

void BuffRow::Find(const Transform& root) {
  if (!icons.empty())
    return;  // the panel starts anew, and the slots are named after their buffs
             // by now
  for (int slot = 0; slot < kSlots; ++slot) {
    const Transform* item = root.FindChild(fmt::format("BuffItem{}", slot));
    icons[slot] = Widgets::At<UGUIImageLoader>(item, "_Icon");
    cooldowns[slot] = Widgets::At<UGUITweenFill>(item, "_CD");
    layers[slot] = Widgets::At<Text>(item, "_Layer");
  }
}

void BuffRow::Show(const std::vector<Own<IBuff>>& buffs, const GameObjectBoolDelegate& onPress) {
  // Goes through all twelve slots whatever the list holds: with 3 buffs, slots 3 to 11 get null
  // and are hidden. Buffs past the twelfth get no slot.
  for (int slot = 0; slot < kSlots; ++slot)
    ShowIn(*icons[slot], *cooldowns[slot], *layers[slot],
           slot < std::ssize(buffs) ? buffs[slot].Get() : nullptr, onPress);
}

void BuffRow::ShowIn(UGUIImageLoader& icon, UGUITweenFill& cooldown, Text& layer, IBuff* buff,
                     const GameObjectBoolDelegate& onPress) {
  SceneObject& item = icon.GetTransform().Parent()->GetSceneObject();
  // Stopped before the test for null, so that the former buff's fill doesn't run on in a slot that
  // is emptied or reused.
  cooldown.Stop();
  item.SetActive(buff);
  if (!buff) return;
  icon.SetImagePath(ResourcesDefine::mBuffIconPath + buff->mIcon);
  cooldown.ShowCDImage(buff->ShowTime);
  if (buff->ShowTime) cooldown.Play(buff->ContinueTime, buff->ExcuteTime());
  item.SetName(std::to_string(buff->mUnitId));
  // The number is written from 2 layers on; otherwise the empty text wipes what the slot's former
  // buff left.
  layer.SetContent(buff->Lay > 1 ? std::to_string(buff->Lay) : "");
  UGUIEventListener::Get(icon.GetSceneObject()).onPress = onPress;
}

IBuff* BuffRow::BuffAt(const SceneObject& icon, IUnitObject* unit) {
  const Transform* slot = icon.GetTransform().Parent();
  if (!slot || !unit || !unit->BuffComponent) return nullptr;
  IBuff* buff = unit->BuffComponent->HasBuffByUnit(GameTools::LongParse(slot->GetSceneObject().Name()));
  return buff && !buff->BuffDesc.empty() ? buff : nullptr;
}

float BuffRow::Describe(RectTransform& tip, Transform& parent, IBuff& buff) {
  constexpr float kWidest = 250, kNameMargin = 60, kNameHeight = 37, kFirstLine = 16;
  const Vector2 kMargins{40, 36}, kTimePlace{12.5f, -32.7f};
  Text& name = *Widgets::At<Text>(&tip, "BuffName");
  Text& description = *Widgets::At<Text>(&tip, "BuffDesc");
  Text& time = *Widgets::At<Text>(&tip, "BuffTime");
  Activate(tip, true);
  GameTools::WrapText(description);
  Activate(time, buff.ShowTime);
  description.SetContent(buff.BuffDesc);
  name.SetContent(buff.BuffName);
  time.SetContent(buff.GetTimeStr());
  tip.SetParent(&parent, false);

  // The width comes before PreferredHeight is read below, because the height of wrapped text
  // depends on it.
  RectOf(description.GetSceneObject()).SetSizeDelta({kWidest, 20});
  const float nameWidth = name.PreferredWidth() + kNameMargin, textHeight = description.PreferredHeight();
  // With a name 100 wide, a description 400 wide and a short time, the widths 160 and 250 compete:
  // size.x is 250, and Bg becomes 290 wide with its margin.
  const Vector2 size{
      std::max({nameWidth, std::min(description.PreferredWidth(), kWidest), time.PreferredWidth()}),
      textHeight + time.PreferredHeight() + name.PreferredHeight()};
  // The time moves down as the description grows: a height of 40 lowers it by 40 - 16 = 24, to y =
  // -56.7.
  RectOf(time.GetSceneObject()).SetAnchoredPosition(kTimePlace - Vector2(0, textHeight - kFirstLine));
  Widgets::At<RectTransform>(&tip, "_Bg")->SetSizeDelta({nameWidth, kNameHeight});
  Widgets::At<RectTransform>(&tip, "Bg")->SetSizeDelta(size + kMargins);
  return size.x;
}

bool BuffRow::ShowTip(RectTransform& tip, SceneObject& icon, IUnitObject* unit) {
  constexpr Vector2 kTipPlace{20, 50};
  IBuff* buff = BuffAt(icon, unit);
  if (!buff) return false;
  Describe(tip, *icon.GetTransform().Parent()->Parent(), *buff);
  // Placed after Describe, which gives the tip the parent this position relates to.
  tip.SetAnchoredPosition(kTipPlace);
  return true;
}

}  // namespace game
