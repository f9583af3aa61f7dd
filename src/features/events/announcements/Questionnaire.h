#pragma once

#include "config/RowMap.h"

namespace game {

class AnswerItem : public Object {
 public:
  std::string ID, HaveInputBox, value;
};

class SurveyQuestItem : public Object {
 public:
  std::string ID, type, mins, maxs, notmust, value;
  int StatisticalType = 0;
  RowMap<std::string, AnswerItem> mAnswerItemDic;
};

class QuestionnaireSurveyItem : public Object {
 public:
  // From the XML that the server sends; raises an Error when anything is missing in it.
  HIDDEN static Own<QuestionnaireSurveyItem> Parse(const std::string& xml);

  std::string version, reward;
  std::vector<Own<SurveyQuestItem>> mSurveyQuestItemList;
};

}  // namespace game
