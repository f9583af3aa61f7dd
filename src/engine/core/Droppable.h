#pragma once

#include "engine/core/classes/ValueType.h"

namespace engine {

// A list or map that can be absent, which scripts read as nil. To the client's code it is then just empty,
// and unlike an optional one it keeps its memory. It is there once something has been assigned, however
// empty.
template <class Contents>
class Droppable : public Contents {
 public:
  Droppable() = default;
  Droppable(const Contents& contents) : Contents(contents), mGiven(true) {}
  Droppable& operator=(const Contents& contents) {
    Contents::operator=(contents);
    mGiven = true;
    return *this;
  }

  void Make() {  // a new one
    Contents::clear();
    mGiven = true;
  }
  void Drop() {
    Contents::clear();
    mGiven = false;
  }
  bool IsThere() const { return mGiven || !Contents::empty(); }

 private:
  bool mGiven = false;
};

template <class Contents>
struct ValueConversion<Droppable<Contents>> {
  static Value To(const Droppable<Contents>& value) {
    return value.IsThere() ? ToValue<Contents>(value) : Value();
  }
  static Droppable<Contents> From(const Value& value) {
    if (value.IsNothing()) return {};
    return value.As<Contents>();
  }
};

template <class Contents>
inline constexpr ValueType kValueType<Droppable<Contents>> = [] {
  ValueType type = value_type::Make<Droppable<Contents>>();
  type.present = &kValueType<Contents>;
  type.unwrap = [](void* place) -> void* {
    auto& droppable = *static_cast<Droppable<Contents>*>(place);
    return droppable.IsThere() ? static_cast<Contents*>(&droppable) : nullptr;
  };
  return type;
}();

}  // namespace engine
