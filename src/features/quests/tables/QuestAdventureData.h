/*
 * Declares the talks and teachers of adventure quests and the static containers that hold them. A
 * talk's answers name the talk that follows, so a conversation is a chain of lookups by ID.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "engine/core/Nullable.h"

namespace game {

// A button of a talk, written "TYPE,TEXT,TALK".
struct QuestAdventureAnswer {
  // AnswersIn fills the fields by position, so their order must stay text, talk, type, though the
  // table writes the type first.
  Nullable<std::string> BtnTxt;
  int64_t TalkId = 0;  // the entry that follows
  int Type = 0;
};

class QuestAdventureItem : public Object {
 public:
  int64_t COLUMN(ID);
  int COLUMN(Type);
  std::string COLUMN(Talk);
  float COLUMN(Time);
  // Null when the column is empty, so test it before going through the answers.
  Nullable<std::vector<QuestAdventureAnswer>> AnswerList = AnswersIn(Column("Answer"));

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static std::optional<std::vector<QuestAdventureAnswer>> AnswersIn(std::string text);
};

class QuestAdventureTeacher : public Object {
 public:
  int64_t COLUMN(ID);
  std::string COLUMN(BodyIcon);
  std::vector<int64_t> COLUMN(StartTalk).Split(",");
  std::vector<int64_t> COLUMN(AskTalk).Split(",");
  std::vector<int64_t> COLUMN(PardonTalk).Split(",");
  std::vector<int64_t> COLUMN(QuitTalk).Split(",");
};

// The talks of adventure quests, and the teachers who lead them.
class QuestAdventureData : public IConfigData {
 public:
  IN_TIER(QuestAdventureData, Extend, 12);

  static inline RowMap<int64_t, QuestAdventureItem> mQuestAdventureDic;
  // A list and not a map, as RandomATeacher picks one of its entries; GetTeacherByID searches it.
  static inline std::vector<Own<QuestAdventureTeacher>> mQuestAdventureTeacherList;

  void Init() override;
  void Clear() override;
  void LoadQuestAdventureComplete(const Own<Object>& o, const Value& obj);
  void LoadQuestAdventureTeacherComplete(const Own<Object>& o, const Value& obj);

  static QuestAdventureItem* GetAdventureItemByID(int64_t id);
  static QuestAdventureTeacher* GetTeacherByID(int64_t ID);
  static int64_t RandomATeacher();  // 0 when there is none
};

}  // namespace game
