#pragma once

#include "app/tools/DelimitedText.h"
#include "config/Column.h"

namespace game {

// The forms in which tables write costs and ranges. Only a text of exactly two parts counts; a part that is
// no number is 0.

class CostMaterial : public Object {
 public:
  CostMaterial() = default;
  HIDDEN CostMaterial(int64_t item, int count) : id(item), count(count) {}

  int64_t id = 0;
  int count = 0;
};

template <class First = int, class Second = First>
std::optional<std::pair<First, Second>> TwoNumbers(std::string_view text, std::string_view separator) {
  auto parts = ReadDelimited<std::vector<std::string>>(text, separator);
  if (parts.size() != 2) return std::nullopt;
  const First first = ParseNumber<First>(parts[0]);
  return std::pair(first, ParseNumber<Second>(parts[1]));
}

// Of the column "3-7", from which two fields come. Their row reads it once, into a hidden field before them.
inline std::pair<int, int> NumberPair(std::string text, std::string_view separator) {
  return TwoNumbers(text, separator).value_or(std::pair(0, 0));
}

// "501:2": item and count. There is always a cost.
inline Own<CostMaterial> CostOf(std::string_view text, std::string_view separator = ":") {
  auto [item, count] = TwoNumbers<int64_t, int>(text, separator).value_or(std::pair(0, 0));
  return Make<CostMaterial>(item, count);
}

// "501:2,502:1"
template <class Cost = CostMaterial>
std::vector<Own<Cost>> CostsOf(std::string text, std::string_view separators = ",:") {
  std::vector<Own<Cost>> costs;
  for (const DelimitedText& entry : DelimitedText{text, separators}.Parts())
    if (auto cost = TwoNumbers<int64_t, int>(entry.text, entry.separators))
      costs.push_back(Make<Cost>(cost->first, cost->second));
  return costs;
}

// "3,,5,": the parts that aren't empty. Absent in a row that a script makes.
template <class Number>
Nullable<std::vector<Number>> FilledNumbers(std::string text, bool strict = false) {
  if (!Column::Element()) return {};
  std::vector<Number> numbers;
  for (const DelimitedText& part : DelimitedText{text, ",", strict}.Parts()) {
    if (!part.text.empty())
      numbers.push_back(strict ? DelimitedForm<Number>::Read(part) : ParseNumber<Number>(part.text));
  }
  return numbers;
}

}  // namespace game
