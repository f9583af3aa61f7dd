#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <variant>
#include <vector>

#include "engine/core/Object.h"

namespace engine {

class Collection;
class Value;
using ValueList = std::vector<Value>;
using ValueMap = std::vector<std::pair<Value, Value>>;  // in insertion order

// A value whose type is not known where it passes: what events, callbacks, authored fields and scripts hand
// around. Lists and maps are shared when the value is copied and never changed afterwards.
// ToValue and As<T> (ValueConversion.h) convert every type that the client's operations use.
class Value {
 public:
  enum class Kind : uint8_t { Nothing, Bool, Int, Float, Double, Text, Object, List, Map, Struct };

  // A copy of any other value type: a vector, a colour, an object identity.
  struct Struct {
    const std::type_info* type;
    std::shared_ptr<const void> data;
  };

  Value() = default;
  Value(std::nullptr_t) {}
  Value(bool value) : mData(value) {}
  template <std::integral T>
  Value(T value) : mData(int64_t(value)) {}
  Value(float value) : mData(value) {}
  Value(double value) : mData(value) {}
  Value(const char* text) : mData(std::string(text)) {}
  Value(std::string_view text) : mData(std::string(text)) {}
  Value(std::string text) : mData(std::move(text)) {}
  // Refers to the object without owning it.
  Value(Ref<Object> object) : mData(Reference{object, nullptr}) {}
  Value(Object* object) : Value(Ref<Object>(object)) {}
  // Keeps the object alive as long as the value lives.
  Value(Own<Object> object) : mData(Reference{object, object}) {}
  Value(ValueList list) : mData(std::make_shared<const ValueList>(std::move(list))) {}
  Value(ValueMap map) : mData(std::make_shared<const ValueMap>(std::move(map))) {}
  Value(Struct data) : mData(std::move(data)) {}

  Kind GetKind() const { return Kind(mData.index()); }
  bool IsNothing() const;  // also true of an object that is gone
  explicit operator bool() const { return !IsNothing(); }

  // Each getter raises an Error when the value is of another kind; numbers convert into each other, and
  // nothing reads as an absent object and as an empty text, list or map.
  bool AsBool() const;
  int64_t AsInt() const;
  double AsDouble() const;
  const std::string& AsText() const;
  Ref<Object> AsObject() const;
  Own<Object> AsOwned() const;  // empty unless the value keeps its object alive
  const ValueList& AsList() const;
  const ValueMap& AsMap() const;
  const Struct& AsStruct() const;

  // The text form in which values are joined and shown: nothing is empty, a bool is True or False, a number
  // its shortest exact form.
  std::string ToText() const;

  // Converts to T, see ValueConversion.h; to a reference when T is a class of objects.
  template <class T>
  decltype(auto) As() const;

  friend bool operator==(const Value& a, const Value& b);

 private:
  struct Reference {
    Ref<Object> object;
    Own<Object> owned;
  };

  const Collection* AsCollection() const;  // null when it is none
  [[noreturn]] void Mismatch(const char* wanted) const;

  std::variant<std::monostate, bool, int64_t, float, double, std::string, Reference,
               std::shared_ptr<const ValueList>, std::shared_ptr<const ValueMap>, Struct>
      mData;
};

}  // namespace engine
