/*
 * Holds one value of any kind in a variant whose alternatives stand in the same order as Kind, so
 * the index of the alternative is the kind. The constructors pick the alternative, and the getters
 * test for the one they want, convert where numbers or nothing allow it, and otherwise raise an
 * Error through Mismatch. Comparison and the text form build on those getters, and ask ClassInfo
 * about objects and structs, whose content the variant knows only by type. Lists, maps and structs
 * sit behind shared pointers to const data, so copying a value copies no elements.
 */
#include "engine/core/Value.h"

#include "engine/core/Error.h"
#include "engine/core/classes/ClassInfo.h"
#include "engine/core/classes/Collection.h"
#include "engine/core/classes/TypeName.h"
#include "engine/core/classes/ValueType.h"

namespace engine {

namespace {

// Read with mData.index(), so the order must stay that of the variant's alternatives; a new kind
// needs its name at the same place.
const char* const kKindNames[] = {"nothing", "a bool",    "an integer", "a float", "a double",
                                  "a text",  "an object", "a list",     "a map",   "a struct"};

// The digits that a float and a double hold for certain; more would show the noise of their binary form.
constexpr int kFloatDigits = 7;
constexpr int kDoubleDigits = 15;

std::string TextOfReal(double number, int digits) {
  if (std::isnan(number)) return "NaN";
  if (std::isinf(number)) return number > 0 ? "Infinity" : "-Infinity";
  // Negative zero equals 0 and is replaced by it, so it doesn't show a sign. With 7 digits, 0.1f
  // shows as 0.1 and 12345678 as 1.234568E+07.
  return fmt::format("{:.{}G}", number == 0 ? 0 : number, digits);
}

// Without its fraction; 0 for what no integer holds.
int64_t WholePart(double number) {
  // Casting a double beyond 64 bits is undefined, hence the test first. NaN fails the comparison
  // too and gives 0; 2.9 gives 2 and -2.9 gives -2.
  return std::abs(number) < 0x1p63 ? int64_t(number) : 0;
}

}  // namespace

// Each call of a script's timer takes an empty one.
static std::shared_ptr<const ValueList> ShareList(ValueList list) {
  // One empty list can serve every empty value because the list is const.
  static const auto empty = std::make_shared<const ValueList>();
  return list.empty() ? empty : std::make_shared<const ValueList>(std::move(list));
}

Value::Value() noexcept = default;
Value::Value(std::nullptr_t) {}
Value::Value(bool value) : mData(value) {}
Value::Value(int64_t value) : mData(value) {}
Value::Value(float value) : mData(value) {}
Value::Value(double value) : mData(value) {}
// The text must not be null, as std::string reads it up to its end.
Value::Value(const char* text) : mData(std::string(text)) {}
Value::Value(std::string_view text) : mData(std::string(text)) {}
Value::Value(std::string text) : mData(std::move(text)) {}
Value::Value(Ref<Object> object) : mData(Reference{object, nullptr}) {}
Value::Value(Object* object) : Value(Ref<Object>(object)) {}
// Both handles name the same object, so AsObject needn't know whether the value owns it; only
// AsOwned looks at the second.
Value::Value(Own<Object> object) : mData(Reference{object, object}) {}
Value::Value(ValueList list) : mData(ShareList(std::move(list))) {}
Value::Value(ValueMap map) : mData(std::make_shared<const ValueMap>(std::move(map))) {}
Value::Value(Struct data) : mData(std::move(data)) {}
Value::Value(const Value& other) = default;
// A value moved from keeps its kind but not its content: a list or map is left with a null
// pointer, so give it a new value before reading it again.
Value::Value(Value&& other) noexcept = default;
Value& Value::operator=(const Value& other) = default;
Value& Value::operator=(Value&& other) noexcept = default;
Value::~Value() = default;

void Value::Mismatch(const char* wanted) const {
  throw Error("{} wanted, but the value is {}", wanted, kKindNames[mData.index()]);
}

bool Value::IsNothing() const {
  // The kind of such a value stays Object even when its object is gone, so code that goes by
  // GetKind must still expect a null object.
  if (auto* reference = std::get_if<Reference>(&mData)) return !reference->object;
  return mData.index() == 0;
}

bool Value::AsBool() const {
  if (auto* value = std::get_if<bool>(&mData)) return *value;
  Mismatch("a bool");
}

// A bool isn't taken as a number: it ends in the Mismatch, as a text does.
int64_t Value::AsInt() const {
  if (auto* value = std::get_if<int64_t>(&mData)) return *value;
  if (auto* value = std::get_if<double>(&mData)) return WholePart(*value);
  if (auto* value = std::get_if<float>(&mData)) return WholePart(*value);
  Mismatch("an integer");
}

double Value::AsDouble() const {
  if (auto* value = std::get_if<double>(&mData)) return *value;
  if (auto* value = std::get_if<float>(&mData)) return *value;
  if (auto* value = std::get_if<int64_t>(&mData)) return double(*value);
  Mismatch("a number");
}

const std::string& Value::AsText() const {
  // The getter returns a reference, so nothing needs a text that outlives the call.
  static const std::string empty;
  if (auto* value = std::get_if<std::string>(&mData)) return *value;
  if (mData.index() == 0) return empty;
  Mismatch("a text");
}

Ref<Object> Value::AsObject() const {
  if (auto* value = std::get_if<Reference>(&mData)) return value->object;
  if (mData.index() == 0) return nullptr;
  Mismatch("an object");
}

Own<Object> Value::AsOwned() const {
  // Empty for a value made from a Ref or a plain pointer, even while its object lives.
  if (auto* value = std::get_if<Reference>(&mData)) return value->owned;
  if (mData.index() == 0) return nullptr;
  Mismatch("a function");  // only callbacks are taken by their owner
}

const Collection* Value::AsCollection() const {
  auto* reference = std::get_if<Reference>(&mData);
  // The cast of a null pointer is null, so an object that is gone counts as no collection.
  return reference ? dynamic_cast<const Collection*>(reference->object.Get()) : nullptr;
}

const ValueList& Value::AsList() const {
  static const ValueList empty;
  // Comes first because a collection is held as an object: it reads as a list here though its kind
  // is Object.
  if (auto* collection = AsCollection()) return collection->AsList();
  if (auto* value = std::get_if<std::shared_ptr<const ValueList>>(&mData)) return **value;
  if (mData.index() == 0) return empty;
  Mismatch("a list");
}

const ValueMap& Value::AsMap() const {
  static const ValueMap empty;
  if (auto* collection = AsCollection()) return collection->AsMap();
  if (auto* value = std::get_if<std::shared_ptr<const ValueMap>>(&mData)) return **value;
  if (mData.index() == 0) return empty;
  Mismatch("a map");
}

const Value::Struct& Value::AsStruct() const {
  if (auto* value = std::get_if<Struct>(&mData)) return *value;
  Mismatch("a struct");
}

std::string Value::ToText() const {
  switch (GetKind()) {
    case Kind::Nothing:
      return "";
    case Kind::Bool:
      return std::get<bool>(mData) ? "True" : "False";
    case Kind::Int:
      return fmt::format("{}", std::get<int64_t>(mData));
    case Kind::Float:
      return TextOfReal(std::get<float>(mData), kFloatDigits);
    case Kind::Double:
      return TextOfReal(std::get<double>(mData), kDoubleDigits);
    case Kind::Text:
      return std::get<std::string>(mData);
    case Kind::Object: {
      const Object* object = AsObject().Get();
      if (!object) return "";
      // Asks for the description of exactly this class, so an object whose base alone is described
      // shows its own type name.
      const ClassInfo* info = ClassInfo::FindExactly(typeid(*object));
      return info ? info->TextOf(object) : TypeName(typeid(*object));
    }
    case Kind::List:
      return fmt::format("list of {}", AsList().size());
    case Kind::Map:
      return fmt::format("map of {}", AsMap().size());
    case Kind::Struct: {
      const ClassInfo* info = ClassInfo::FindExactly(*AsStruct().type);
      return info ? info->TextOf(AsStruct().data.get()) : TypeName(*AsStruct().type);
    }
  }
  return "";
}

static bool Equal(const Value::Struct& a, const Value::Struct& b) {
  // Copies of a value share their data and are equal without a look inside. Otherwise both need
  // the same type and a described comparison, so structs of a type without one equal only their
  // own copies.
  if (a.data == b.data) return true;
  const ClassInfo* info = *a.type == *b.type ? ClassInfo::FindExactly(*a.type) : nullptr;
  return info && info->value && info->value->equal && info->value->equal(a.data.get(), b.data.get());
}

bool operator==(const Value& a, const Value& b) {
  // Settled before the kinds are compared, so an object that is gone equals nothing.
  if (a.IsNothing() || b.IsNothing()) return a.IsNothing() && b.IsNothing();
  using Kind = Value::Kind;
  auto is_number = [](Kind kind) { return kind == Kind::Int || kind == Kind::Float || kind == Kind::Double; };
  // Integers are compared as they are, because as doubles 2^53 and 2^53 + 1 would be equal.
  if (a.GetKind() == Kind::Int && b.GetKind() == Kind::Int) return a.AsInt() == b.AsInt();
  // Mixed numbers meet as doubles: 1 equals 1.0, but 0.1f doesn't equal 0.1, since widening keeps
  // the float's rounding.
  if (is_number(a.GetKind()) && is_number(b.GetKind())) return a.AsDouble() == b.AsDouble();
  if (a.GetKind() != b.GetKind()) return false;
  switch (a.GetKind()) {
    case Kind::Bool:
      return a.AsBool() == b.AsBool();
    case Kind::Text:
      return a.AsText() == b.AsText();
    case Kind::Object:
      return a.AsObject() == b.AsObject();
    case Kind::List:
      return a.AsList() == b.AsList();
    case Kind::Map:
      // A map is a vector of pairs, so two maps with the same entries in another order differ.
      return a.AsMap() == b.AsMap();
    case Kind::Struct:
      return Equal(a.AsStruct(), b.AsStruct());
    default:
      return true;
  }
}

}  // namespace engine
