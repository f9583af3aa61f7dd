#pragma once

#include "app/tools/DelimitedText.h"

namespace game {

// What a row's text stands for. It is parsed when first asked for, and again only if a script has changed it.
template <class T>
class HIDDEN ParsedText {
 public:
  template <class Parse>
  const T& Of(const std::string& text, Parse parse) const {
    if (!mValue || text != mText) {
      const std::string current = text;  // a script's parser may change the row, or ask for this again
      mValue = parse(current);
      mText = current;
    }
    return *mValue;
  }

 private:
  mutable std::string mText;
  mutable std::optional<T> mValue;
};

// The same for a row's text that a step has copied, and may not outlast a cast. Tables have few such texts.
template <auto parse>
HIDDEN const auto& ParsedOnce(const std::string& text) {
  static std::unordered_map<std::string, decltype(parse(text))> parsed;
  if (auto found = parsed.find(text); found != parsed.end()) return found->second;
  const std::string current = text;  // a script's parser may end the cast that holds it
  return parsed.emplace(current, parse(current)).first->second;
}

// For a list that takes the place of its text when it is first asked for. An empty text leaves it absent.
template <class T>
Nullable<std::vector<T>>& SplitOnce(std::string& text, Nullable<std::vector<T>>& list,
                                    std::string_view separator = ",") {
  if (!text.empty()) list = ReadDelimited<std::vector<T>>(std::exchange(text, {}), separator);
  return list;
}

// The same for a list that is never absent, and never made twice.
template <class T>
std::vector<T>& ListOnce(std::string& text, Nullable<std::vector<T>>& list,
                         std::string_view separator = ",") {
  if (!list.IsThere() && !SplitOnce(text, list, separator).IsThere()) list.clear();
  return list;
}

}  // namespace game
