/*
 * Lets an NPC speak in bubbles: by itself, after a random pause or when the role comes back into
 * range, and in answer to keywords in a text. StarCheckRangeTalk has to run first, since it
 * fetches the option row and sets the countdowns that UpdateRangeTalk works down. When one is due,
 * StartShowTextAndAction speaks a line and winds both countdowns up again. The keyword answers of
 * TalkFontDetection use none of these countdowns.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "audio/GameSoundManager.h"
#include "audio/WwiseAudioManager.h"
#include "camera/story/StoryData.h"
#include "config/texts/TextData.h"
#include "engine/core/math/Random.h"
#include "engine/core/text/Text.h"
#include "engine/scene/Time.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/tables/BigWorldData.h"
#include "units/tables/FuncNpcData.h"
#include "units/tables/FuncNpcOptionData.h"

namespace game {

namespace {

float PauseBetweenBubbles(const FuncNpcOptionItem& option) {
  return Random::Range(option.SpeakMinTime(), option.SpeakMaxTime());
}

}  // namespace

void NpcObject::StarCheckRangeTalk() {
  PATCHABLE(this);
  funNpcItem = ShareOwnership(FuncNpcOptionData::GetNpcFunctionOption(ConfigId()));
  isCheckTalk = bool(funNpcItem);
  if (!funNpcItem) return;
  // Starting with false keeps a role who already stands near from counting as an arrival; he must
  // be seen out of range first.
  isTalkLeave = false;
  mRealTalkCd = 0;
  mRealTalkRandomCd = PauseBetweenBubbles(*funNpcItem);
  mTalkActionIdent = Ident().ToString() + "talk";
}

// This runs every tenth frame and counts one, so the table's times are in tens of seconds.
void NpcObject::UpdateRangeTalk() {
  PATCHABLE(this);
  constexpr float kCounted = Time::kUsualFrame;
  RoleObject* role = UnitObjectManager::Role();
  if (!role || !funNpcItem || !isCheckTalk || !SelfVisible()) return;
  bool near = distance(role->Position(), Position()) <= float(funNpcItem->bubbleRange);
  // While the cooldown runs, neither test below is made, so isTalkLeave keeps its value. The
  // random pause shrinks in both cases: with a cooldown of 5 and a pause of 3, the NPC speaks as
  // soon as the cooldown is over.
  if (mRealTalkCd > 0) {
    mRealTalkCd -= kCounted;
  } else if (mRealTalkRandomCd < 0 || (std::exchange(isTalkLeave, !near) && near)) {
    StartShowTextAndAction();
  }
  mRealTalkRandomCd -= kCounted;
}

void NpcObject::StartShowTextAndAction() {
  PATCHABLE(this);
  constexpr float kBubbleSeconds = 3;
  if (!DataObject()) return;
  Own<FuncNpcOptionItem> option = funNpcItem;
  Own<DefaultTalkItem> line =
      ShareOwnership(FuncNpcOptionData::RandomBubbleTalk(DataObject()->QueryPropInt64("ConfigID")));
  if (!line || !option) return;
  // The roll lies between 1 and 100, so a probability of 0 never sounds and one of 100 always
  // does.
  if (line->sound != 0 && option->probability >= Random::Range(1, 100)) {
    GameSoundManager::Instance->PlayAudio(line->sound, this, mNpcTalkV, false, {});
    WwiseAudioManager::Instance->PlayAudio(line->sound, &GetSceneObject());
  }
  if (!line->ActionName.empty()) {
    PlayAction(line->ActionName);
    TimerManager::Instance->RestartOnceTimer(mTalkActionIdent, line->ActionTime,
                                             {this, &NpcObject::TalkActionOver});
  }
  std::string text = TextData::GetQuestText(line->defaultTalk);
  if (RoleObject* role = UnitObjectManager::Role()) ReplaceAll(text, "{Name}", role->Name());
  if (!text.empty()) ShowSpeakUI(true, text, kBubbleSeconds);
  // An early return above doesn't get here, so a pause that has run out leads to a new try at the
  // next update.
  mRealTalkCd = float(option->bubbleCD);
  mRealTalkRandomCd = PauseBetweenBubbles(*option);
}

void NpcObject::TalkActionOver(const ValueList& obj) {
  PATCHABLE(this, obj);
  if (AnimatorComponent) SetTalkIdleState(true);
}

void NpcObject::SetTalkIdleState(bool state) {
  PATCHABLE(this, state);
  if (AnimatorComponent) AnimatorComponent->SetTalkIdleState(state);
}

void NpcObject::TalkFontDetection(const Value& talkText) {
  PATCHABLE(this, talkText);
  constexpr int kBubbleStory = 2;
  RoleObject* role = UnitObjectManager::Role();
  const FunctionNpcItem* row = FuncNpcData::GetFunctionNpcItem(ConfigId());
  if (!talkText || !role || !HeadPoint || !row) return;
  if (distance(role->Position(), Position()) > row->SpringRange) return;
  // Keywords and answers are paired by index, and the shorter list sets the end. The loop goes on
  // after a hit, so when entries 0 and 2 both match, the bubble of 2 is the last one shown.
  for (size_t i = 0; i < std::min(row->TalkFontIds.size(), row->BubbleIds.size()); ++i) {
    if (!BigWorldData::KeywordIn(talkText.AsText(), row->TalkFontIds[i])) continue;
    const auto* answer = StoryData::GetStoryItem(GameTools::IntParse(row->BubbleIds[i]));
    if (!answer || answer->Type != kBubbleStory) continue;
    ShowSpeakUI(false, "", -1);
    ShowSpeakUI(true, TextData::GetQuestByLua(answer->Content), answer->Time);
  }
}

}  // namespace game
