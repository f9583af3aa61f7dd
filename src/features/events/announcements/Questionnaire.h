#pragma once

#include "config/RowMap.h"

namespace game {

class AnswerItem : public Object {
 public:
  Nullable<std::string> ID, HaveInputBox, value;
};

class SurveyQuestItem : public Object {
 public:
  Nullable<std::string> ID, type, mins, maxs, notmust, value;
  int StatisticalType = 0;
  Nullable<RowMap<std::string, AnswerItem>> mAnswerItemDic;
};

class QuestionnaireSurveyItem : public Object {
 public:
  // From the XML that the server sends; raises an Error when anything is missing in it.
  HIDDEN static Own<QuestionnaireSurveyItem> Parse(const std::string& xml);

  Nullable<std::string> version, reward;
  Nullable<std::vector<Own<SurveyQuestItem>>> mSurveyQuestItemList;
};

}  // namespace game
