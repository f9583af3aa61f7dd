#include "config/Column.h"

namespace game {

Column& Column::Or(double number) {
  mNumber = number;
  return *this;
}

Column& Column::Or(std::string_view text) {
  mText = text;
  return *this;
}

Column& Column::Split(std::string_view separators) {
  mForm.separators = separators;
  return *this;
}

Column& Column::EvenEmpty() {
  mForm.evenEmpty = true;
  return *this;
}

Column& Column::Required() {
  mForm.strict = true;
  return *this;
}

}  // namespace game
