/*
 * Turns the texts of clip events into numbers, and draws at most one sound by chance from a list
 * of ranges.
 */
#include "actions/animator/ClipTexts.h"

#include "app/tools/DelimitedText.h"
#include "engine/core/math/Random.h"

namespace game {

std::vector<int> ClipTexts::Numbers(const std::string& text) {
  return DelimitedForm<std::vector<int>>::Read({.text = text, .separators = ",", .evenEmpty = true});
}

std::optional<int> ClipTexts::DrawSound(const std::string& text, SoundChoices& choices) {
  choices.clear();
  if (text.empty()) return std::nullopt;
  for (const auto& choice : ReadDelimited<std::vector<std::vector<std::string>>>(text, ";,"))
    if (choice.size() >= 3) choices.emplace(choice[0] + "_" + choice[1], ReadDelimited<int>(choice[2], ""));

  int draw = Random::Range(0, 100);
  for (const auto& [key, sound] : choices) {
    auto range = ReadDelimited<std::vector<int>>(key, "_");
    // The upper bound is exclusive: with "0,50,11;50,100,12" a draw of 50 gives 12. A draw that
    // falls into a gap gives no sound.
    if (range[0] <= draw && draw < range[1]) return sound;
  }
  return std::nullopt;
}

}  // namespace game
