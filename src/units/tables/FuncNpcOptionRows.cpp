/*
 * Turns the texts of an option row into usable values. Spoken lines are parsed once and kept in
 * the row, while times and menu entries are parsed anew on each call.
 */
#include "units/tables/FuncNpcOptionRows.h"
#include "app/tools/ParseNumber.h"
#include "engine/core/text/Text.h"

namespace game {

namespace {

// A parser that a script replaces may change the row meanwhile.
const FuncNpcOptionItem::Lines& LinesOf(std::string text, FuncNpcOptionItem::Lines& lines) {
  // A list that is there is never parsed again, even if its text has changed since.
  if (lines.IsThere() || text.empty()) return lines;
  lines.clear();
  for (std::string_view entry : Split(text, ',')) {
    std::vector<std::string_view> parts = Split(entry, ':');
    // Missing parts become empty and extra ones are dropped: "7:12" gives text "7", sound 12 and
    // no action.
    parts.resize(4);
    // Holding the line here keeps it alive even if the list changes during parsing.
    Own<DefaultTalkItem> line = lines.emplace_back(Make<DefaultTalkItem>());
    line->defaultTalk = parts[0];
    line->sound = ParseNumber<int>(parts[1]);
    line->ActionName = parts[2];
    line->ActionTime = ParseNumber<float>(parts[3]);
  }
  return lines;
}

}  // namespace

const FuncNpcOptionItem::Lines& FuncNpcOptionItem::defaultTalk() {
  PATCHABLE(this);
  return LinesOf(defaultTalkStr, dtalkList);
}

const FuncNpcOptionItem::Lines& FuncNpcOptionItem::bubbleTalk() {
  PATCHABLE(this);
  return LinesOf(bubbleTalkStr, talkList);
}

float FuncNpcOptionItem::SpeakMinTime() const {
  PATCHABLE(this);
  return ReadDelimited<Vector2>(SpeakTimeStr, ",")[0];
}

float FuncNpcOptionItem::SpeakMaxTime() const {
  PATCHABLE(this);
  return ReadDelimited<Vector2>(SpeakTimeStr, ",")[1];
}

std::vector<int> FuncNpcOptionItem::funcID() const {
  PATCHABLE(this);
  return ReadDelimited<std::vector<int>>(functionID, ",");
}

}  // namespace game
