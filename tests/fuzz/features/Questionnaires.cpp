#include "features/events/announcements/Questionnaire.h"

// The questionnaire that the server sends.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  try {
    game::QuestionnaireSurveyItem::Parse(std::string(data, data + size));
  } catch (const engine::Error&) {
    // It is refused.
  }
  return 0;
}
