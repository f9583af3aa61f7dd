#include "config/Column.h"

namespace game {

Column& Column::Or(double number) {
  mNumber = number;
  return *this;
}

Column& Column::Or(std::string_view text) {
  if (!mPresent) mText.text = text;
  return *this;
}

Column& Column::Split(std::string_view separators) {
  mText.separators = separators;
  return *this;
}

Column& Column::EvenEmpty() {
  mText.evenEmpty = true;
  return *this;
}

Column& Column::Required() {
  mText.strict = true;
  return *this;
}

}  // namespace game
