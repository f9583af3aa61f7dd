/*
 * Loads the talks and the teachers of adventure quests and serves them by ID, or a teacher at
 * random. The answers of a talk are parsed from one text while its row is built.
 */
#include "features/quests/tables/QuestAdventureData.h"

#include "app/tools/GameTools.h"
#include "engine/core/math/Random.h"

namespace game {

std::optional<std::vector<QuestAdventureAnswer>> QuestAdventureItem::AnswersIn(std::string text) {
  // No text gives null, while a text without a valid entry gives an empty list.
  if (text.empty()) return std::nullopt;
  std::vector<QuestAdventureAnswer> answers;
  for (const auto& parts : ReadDelimited<std::vector<std::vector<std::string>>>(text, ";,"))
    if (parts.size() == 3)
      answers.push_back({parts[1], GameTools::LongParse(parts[2]), GameTools::IntParse(parts[0])});
  return answers;
}

void QuestAdventureData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"quest_adventure", {this, &QuestAdventureData::LoadQuestAdventureComplete}},
      {"quest_adventure_teacher", {this, &QuestAdventureData::LoadQuestAdventureTeacherComplete}},
  });
}

void QuestAdventureData::Clear() {
  PATCHABLE(this);
  ClearWith(mQuestAdventureDic, mQuestAdventureTeacherList);
}

void QuestAdventureData::LoadQuestAdventureComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mQuestAdventureDic, "quest_adventures/quest_adventure", &QuestAdventureItem::ID,
                       Repeated::kIgnored);
}

void QuestAdventureData::LoadQuestAdventureTeacherComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mQuestAdventureTeacherList, "quest_adventure_teachers/quest_adventure_teacher");
}

QuestAdventureItem* QuestAdventureData::GetAdventureItemByID(int64_t id) {
  PATCHABLE(id);
  return mQuestAdventureDic.Find(id);
}

QuestAdventureTeacher* QuestAdventureData::GetTeacherByID(int64_t ID) {
  PATCHABLE(ID);
  // The teachers are a list, so this is a linear search, and the first match wins.
  return FirstWhere(mQuestAdventureTeacherList, &QuestAdventureTeacher::ID, ID);
}

int64_t QuestAdventureData::RandomATeacher() {
  PATCHABLE();
  // The test for empty comes first because there is nothing to pick from an empty list.
  return mQuestAdventureTeacherList.empty() ? 0 : Random::OneOf(mQuestAdventureTeacherList)->ID;
}

}  // namespace game
