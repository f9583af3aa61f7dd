/*
 * Shows speech bubbles and emoji on the head label that fits the unit's kind, and takes a bubble
 * down when its time is up. Text reaches ShowSpeakUI by id, at random or directly, and that call
 * starts or stops the countdown which OnShowSpeakUITimer runs. A driving unit passes its speech to
 * the unit it is attached to, and the countdown then lives there.
 */
#include "config/texts/TextData.h"
#include "engine/core/math/Random.h"
#include "engine/scene/Time.h"
#include "ui/hud/HUDBoss.h"
#include "ui/hud/HUDMonster.h"
#include "ui/hud/HUDNpc.h"
#include "ui/hud/HUDRole.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

// A driver's own label is hidden, so that of what he drives speaks for him.
IUnitObject* IUnitObject::SpeaksForIt() const {
  return mIsCarrier ? AttachedUnit() : nullptr;
}

void IUnitObject::SetSpeak(int id) {
  PATCHABLE(this, id);
  if (TalkContentData* talk = TextData::GetTalkContentData(id))
    ShowSpeakUI(true, talk->GetText(), talk->LastTime);
}

void IUnitObject::ShowSpeakUI(bool show, const std::string& content, float duringtime) {
  PATCHABLE(this, show, content, duringtime);
  if (IUnitObject* carrier = SpeaksForIt()) return carrier->ShowSpeakUI(show, content, duringtime);
  mShowSpeakUI = show;
  if (!HudComponent) return;
  auto speak = [&](auto* label) {
    if (label) label->ShowSpeakUI(show, content);
  };
  if (IsRoleOrPlayer()) {
    speak(LabelOf<HUDRole>(*this));
  } else if (AsNpc() && mDataObject) {
    bool isVision = Script() == GameDefine::NPC_SCRIPT::NormalNpc && NpcType == GameDefine::NPC_TYPE_VISION;
    if (HudComponent->Type() == HUD::HUDType::NPC) {
      speak(LabelOf<HUDNpc>(*this));
    } else if (IsNpcWith(NpcTrait::MonsterBubble) && !isVision) {
      speak(LabelOf<HUDMonster>(*this));
      speak(LabelOf<HUDBoss>(*this));
    } else if (Script() == GameDefine::NPC_SCRIPT::GuideNpc) {
      speak(LabelOf<HUDRole>(*this));
    }
  }
  // A duration of 0 or less leaves the bubble up until another call hides or replaces it.
  mStartCloseSpeakUI = show && duringtime > 0;  // also ends the countdown of the bubble before
  mShowSpeakLeftTime = duringtime;
}

void IUnitObject::OnShowSpeakUITimer() {
  PATCHABLE(this);
  if (!mStartCloseSpeakUI) return;
  // Counts down by the frame's delta, so this has to be called once per frame: called twice, a
  // 3-second bubble would last 1.5.
  mShowSpeakLeftTime -= float(Time::Delta());
  if (mShowSpeakLeftTime >= 0) return;
  // Cleared here as well because ShowSpeakUI returns before its own reset when there is no HUD or
  // a carrier speaks instead.
  mStartCloseSpeakUI = false;
  ShowSpeakUI(false, "", -1);
}

void IUnitObject::ShowEmoji(bool show, const std::string& content) {
  PATCHABLE(this, show, content);
  auto emote = [&](auto* label) {
    if (label) label->ShowEmoji(show, content);
  };
  if (AsRole()) emote(LabelOf<HUDRole>(*this));
  if (AsNpc() && mDataObject)
    Script() == GameDefine::NPC_SCRIPT::NormalNpc ? emote(LabelOf<HUDMonster>(*this))
                                                  : emote(LabelOf<HUDNpc>(*this));
}

void IUnitObject::CurrentSpeakUI(const std::string& tx) {
  PATCHABLE(this, tx);
  if (IUnitObject* carrier = SpeaksForIt()) return carrier->ShowSpeakUI(true, tx, HUDRole::kChatSeconds);
  if (!HudComponent) return;
  mStartCloseSpeakUI = false;  // its bubble has given way
  HudComponent->CurrentSpeakUI(tx);
}

void IUnitObject::ShowRandomClimbTalk() {
  PATCHABLE(this);
  constexpr int kLines = 3;
  constexpr float kSeconds = 3;
  // The seed is truncated to a whole number, so calls that share it draw the same line.
  Random::Seed(uint64_t(Time::SinceStart()));
  // Yields keys such as UI_downtree_talk002; the two fixed zeros suit only one-digit line numbers.
  ShowSpeakUI(true, TextData::GetText(fmt::format("UI_downtree_talk00{}", Random::Range(1, kLines + 1))),
              kSeconds);
}

void IUnitObject::ChangeAdversaryIma() {
  PATCHABLE(this);
  if (HUDRole* label = LabelOf<HUDRole>(*this); label && AsPlayer()) label->ChangeAdversaryIma();
}

void IUnitObject::RemoveAdversatyIma() {
  PATCHABLE(this);
  if (HUDRole* label = LabelOf<HUDRole>(*this); label && AsPlayer()) label->RemoveAdversaryIma();
}

}  // namespace game
