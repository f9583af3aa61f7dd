#include "config/Column.h"

namespace game {

Column Column::Named(std::string_view name) {
  Column column;
  column.mName = name;
  if (mElement) column.mValue = mElement->ValueAt(mElement->Template().Find(name));
  return column;
}

Column& Column::Split(std::string_view separators) {
  mForm.separators = separators;
  return *this;
}

Column& Column::EvenEmpty() {
  mForm.evenEmpty = mElement != nullptr;  // a row that is made outside a table begins without parts
  return *this;
}

Column& Column::Required() {
  mForm.strict = mElement != nullptr;  // a row that is made outside a table lacks nothing
  return *this;
}

}  // namespace game
