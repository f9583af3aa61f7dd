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

  // All out of line: nearly every source makes values, and the variant is slow to compile.
  Value() noexcept;
  Value(std::nullptr_t);
  Value(bool value);
  Value(int64_t value);
  template <std::integral T>
  Value(T value) : Value(int64_t(value)) {}
  Value(float value);
  Value(double value);
  Value(const char* text);
  Value(std::string_view text);
  Value(std::string text);
  Value(Ref<Object> object);  // refers to the object without owning it
  Value(Object* object);
  Value(Own<Object> object);  // keeps the object alive as long as the value lives
  Value(ValueList list);
  Value(ValueMap map);
  Value(Struct data);
  Value(const Value& other);
  Value(Value&& other) noexcept;
  Value& operator=(const Value& other);
  Value& operator=(Value&& other) noexcept;
  ~Value();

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
  // at most 7 digits, or 15 when it has double precision.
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
