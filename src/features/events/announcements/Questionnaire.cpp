/*
 * Turns survey XML into a tree of questions and answers. Parse reads the root's attributes, then
 * hands each question element to ReadQuestion, and both fetch attributes through Wanted. The first
 * missing one throws, so a caller gets a complete survey or none. Values are copied into strings,
 * so the result does not depend on the XML document after Parse returns.
 */
#include "features/events/announcements/Questionnaire.h"

#include "engine/core/text/ParseXml.h"
#include "engine/core/text/ReadNumber.h"

namespace game {

namespace {

std::string Wanted(const pugi::xml_node& element, const char* name) {
  pugi::xml_attribute attribute = element.attribute(name);
  // Without this test a missing attribute would read as empty text. One that is present but empty
  // is accepted.
  if (!attribute) throw Error("questionnaire: {} lacks {}", element.name(), name);
  return attribute.value();
}

Own<SurveyQuestItem> ReadQuestion(const pugi::xml_node& element) {
  auto question = Make<SurveyQuestItem>();
  question->ID = Wanted(element, "ID");
  question->type = Wanted(element, "type");
  question->mins = Wanted(element, "mins");
  question->maxs = Wanted(element, "maxs");
  question->notmust = Wanted(element, "notmust");
  question->value = Wanted(element, "value");
  // The only value turned into a number; the rest stay text. The ID is read before it so that the
  // error can name the question.
  std::optional<int> kind = ReadNumber<int>(Wanted(element, "StatisticalType"));
  if (!kind) throw Error("questionnaire: the StatisticalType of question {} is no number", question->ID);
  question->StatisticalType = *kind;
  question->mAnswerItemDic.clear();
  // A question without answer elements is accepted and simply has no answers.
  for (const pugi::xml_node& choice : element.children("answer")) {
    auto answer = Make<AnswerItem>();
    answer->ID = Wanted(choice, "ID");
    answer->HaveInputBox = Wanted(choice, "HaveInputBox");
    answer->value = Wanted(choice, "value");
    question->mAnswerItemDic.Store(answer->ID, answer);
  }
  return question;
}

}  // namespace

Own<QuestionnaireSurveyItem> QuestionnaireSurveyItem::Parse(const std::string& xml) {
  const pugi::xml_document document = ParseXml(xml, "questionnaire");
  pugi::xml_node root = document.child("Object");
  if (!root) throw Error("questionnaire: there is no Object");
  auto survey = Make<QuestionnaireSurveyItem>();
  survey->version = Wanted(root, "version");
  survey->reward = Wanted(root, "reward");
  survey->mSurveyQuestItemList.clear();
  // Questions keep the order of the document.
  for (const pugi::xml_node& question : root.children("question"))
    survey->mSurveyQuestItemList.push_back(ReadQuestion(question));
  return survey;
}

}  // namespace game
