/*
 * Loads the quest_step table into a static map keyed by StoryStep and looks rows up there. Init
 * names the callback, which fills the map and marks the table as loaded.
 */
#include "features/quests/tables/QuestStepData.h"

namespace game {

void QuestStepData::Init() {
  PATCHABLE(this);
  LoadConfig("quest_step", {this, &QuestStepData::LoadquestStepDataComplete});
}

void QuestStepData::Clear() {
  PATCHABLE(this);
  ClearWith(mQuestStepDic);
}

void QuestStepData::LoadquestStepDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o)
      .Reload(mQuestStepDic, "quest_steps/quest_step", &QuestStepItem::StoryStep,
              Repeated::Logged("StoryStep ID Repeat in quest_step.xml"))
      .Mark(mLoaded);
}

QuestStepItem* QuestStepData::GetQuestStepInfo(int storyStep) {
  PATCHABLE(storyStep);
  // Goes through Loaded, not straight to the map, as the table is loaded on demand.
  return Loaded(mQuestStepDic).Find(storyStep);
}

}  // namespace game
