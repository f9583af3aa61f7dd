/*
 * Converts between C++ types and Value, with the form chosen at compile time: ToValue and
 * Value::As strip const and reference from the type and pass on to To or From of its
 * ValueConversion. Containers, pairs and optionals convert their elements the same way, so nested
 * types need no code of their own. Objects are checked for their class, and a type without a
 * better form is copied whole as a struct. Callbacks are wrapped on the way out and unwrapped on
 * the way back, so one that makes the round trip is still the same callback. A value that doesn't
 * fit raises an Error in From.
 */
#pragma once

#include <array>
#include <functional>
#include <optional>
#include <span>
#include <utility>

#include "engine/core/Absent.h"
#include "engine/core/Delegate.h"
#include "engine/core/Error.h"
#include "engine/core/Value.h"
#include "engine/core/classes/Callable.h"
#include "engine/core/classes/TypeName.h"

namespace engine {

// How a type T goes into a Value and comes out again. The general form covers every copyable value type;
// a type with a better form, such as one authored as text, specialises it beside its own declaration.
template <class T>
struct ValueConversion {
  static_assert(std::is_copy_constructible_v<T>,
                "scripts can't hold this type: derive it from Object, or mark the member HIDDEN");
  static constexpr bool kAsStruct = true;
  // The type is kept beside the data because the pointer to void has lost it; From relies on it.
  static Value To(const T& value) { return Value::Struct{&typeid(T), std::make_shared<const T>(value)}; }
  static T From(const Value& value) {
    const Value::Struct& data = value.AsStruct();
    // This check is what makes the cast below valid. It wants exactly T: a struct of a class
    // derived from T is refused as well.
    if (*data.type != typeid(T))
      throw Error("{} wanted, but the value is {}", TypeName<T>(), TypeName(*data.type));
    return *static_cast<const T*>(data.data.get());
  }
};

template <class T>
Value ToValue(const T& value) {
  return ValueConversion<std::remove_cvref_t<T>>::To(value);
}
// A literal would otherwise be deduced as an array of char, which can't be copied. The text must
// not be null here.
inline Value ToValue(const char* text) {
  return text;
}

template <class T>
decltype(auto) Value::As() const {
  // The return type follows From, so a class of objects comes out as a reference to the object
  // itself and other types as values.
  return ValueConversion<std::remove_cvref_t<T>>::From(*this);
}

template <>
struct ValueConversion<Value> {
  static Value To(const Value& value) { return value; }
  static Value From(const Value& value) { return value; }
  static void ListOwned(const Value& value, std::vector<Object*>& owned) {
    // AsOwned raises for most other kinds, so they are sorted out first. The plain pointer stays
    // valid because the value goes on holding the object.
    if (value.GetKind() != Value::Kind::Object) return;
    if (Own<Object> object = value.AsOwned()) owned.push_back(object.Get());
  }
};

// bool is an integral type as well; without this form it would be read with AsInt, which refuses a
// bool.
template <>
struct ValueConversion<bool> {
  static Value To(bool value) { return value; }
  static bool From(const Value& value) { return value.AsBool(); }
};

template <class T>
requires std::integral<T>
struct ValueConversion<T> {
  static Value To(T value) { return value; }
  // Reals lose their fraction and large numbers wrap to the width of T: 300 read as a uint8_t is
  // 44. An unsigned 64-bit number beyond the signed range passes through a negative one and comes
  // back whole.
  static T From(const Value& value) { return T(value.AsInt()); }
};

template <class T>
requires std::floating_point<T>
struct ValueConversion<T> {
  static Value To(T value) { return value; }
  static T From(const Value& value) { return T(value.AsDouble()); }
};

template <class T>
requires std::is_enum_v<T>
struct ValueConversion<T> {
  static Value To(T value) { return int64_t(value); }
  // Any integer is accepted, whether or not an enumerator has that value.
  static T From(const Value& value) { return T(value.AsInt()); }
};

template <>
struct ValueConversion<std::string> {
  // An absent text becomes nothing, while an empty one stays a text. The way back doesn't restore
  // the difference, since nothing reads as an empty text.
  static Value To(const std::string& text) { return IsAbsent(text) ? Value() : Value(text); }
  static std::string From(const Value& value) { return value.AsText(); }
};

template <>
struct ValueConversion<std::string_view> {
  static Value To(std::string_view value) { return value; }
  // The view points into the value's own text, so the value must stay alive and unchanged while it
  // is used. The same holds for the const char* below.
  static std::string_view From(const Value& value) { return value.AsText(); }
};

template <>
struct ValueConversion<const char*> {
  static Value To(const char* value) { return value ? Value(value) : Value(); }
  static const char* From(const Value& value) { return value.AsText().c_str(); }
};

template <class T>
T* ObjectAs(Object* object) {
  T* wanted = dynamic_cast<T*>(object);
  // The cast gives null both for no object and for one of the wrong class; only the second is an
  // error, and null is passed on.
  if (object && !wanted)
    throw Error("{} wanted, but the object is {}", TypeName<T>(), TypeName(typeid(*object)));
  return wanted;
}

template <class T>
requires std::derived_from<T, Object>
struct ValueConversion<T> {
  static Value To(const T& value) { return Ref<Object>(const_cast<T*>(&value)); }
  static T& From(const Value& value) { return *Ref<T>(ObjectAs<T>(value.AsObject().Get())); }
};

template <class T>
struct ValueConversion<Ref<T>> {
  static Value To(const Ref<T>& value) { return Ref<Object>(value); }
  static Ref<T> From(const Value& value) { return ObjectAs<T>(value.AsObject().Get()); }
};

template <class T>
struct ValueConversion<Own<T>> {
  static Value To(const Own<T>& value) { return Own<Object>(value); }
  static void ListOwned(const Own<T>& value, std::vector<Object*>& owned) {
    if (value) owned.push_back(value.Get());
  }
  // Starts from AsObject rather than AsOwned, so a value that merely refers to an object can still
  // yield an owner of it.
  static Own<T> From(const Value& value) { return ShareOwnership(ObjectAs<T>(value.AsObject().Get())); }
};

template <class T>
requires std::derived_from<T, Object>
struct ValueConversion<T*> {
  static Value To(T* value) { return Ref<Object>(const_cast<std::remove_const_t<T>*>(value)); }
  static T* From(const Value& value) { return ObjectAs<T>(value.AsObject().Get()); }
};

// Bytes are texts to scripts.
template <>
struct ValueConversion<std::vector<uint8_t>> {
  static Value To(const std::vector<uint8_t>& bytes) {
    // Each byte becomes one char, zeros included, because the text is built from a range and not
    // up to a terminator.
    return IsAbsent(bytes) ? Value() : Value(std::string(bytes.begin(), bytes.end()));
  }
  static std::vector<uint8_t> From(const Value& value) {
    // Both calls return a reference to the same text, so the two iterators belong together.
    return {value.AsText().begin(), value.AsText().end()};
  }
};

// A map to scripts, though it keeps its order as a list of pairs.
template <>
struct ValueConversion<ValueMap> {
  // ValueMap is a vector of pairs, which the form for sequences would turn into a list of
  // two-element lists.
  static Value To(const ValueMap& map) { return map; }
  static ValueMap From(const Value& value) { return value.AsMap(); }
};

// What a span refers to comes back as a vector of its own.
template <class T>
struct ValueConversion<std::span<const T>> {
  using Vector = std::vector<T>;
  // The values are copied into a vector first, whose own form then does the work, so bytes still
  // become a text.
  static Value To(std::span<const T> values) { return ToValue(Vector(values.begin(), values.end())); }
  static Vector From(const Value& value) { return value.As<Vector>(); }
};

// Any sequence or set.
template <class C>
requires requires(C c, typename C::value_type value) {
  // Inserting at the end fits vectors and sets alike. Types with a mapped_type are left to the
  // form for maps, as both would match otherwise.
  c.insert(c.end(), value);
  requires !requires {
    typename C::mapped_type;
  };
}
struct ValueConversion<C> {
  static constexpr bool kAsContainer = true;
  static Value To(const C& values) {
    ValueList list;
    list.reserve(values.size());
    for (const auto& value : values) list.push_back(ToValue<typename C::value_type>(value));
    return list;
  }
  static C From(const Value& value) {
    // Nothing reads as an empty list and so gives an empty container. In a std::set the end is
    // only a hint and duplicates fall together: 3, 1, 3 gives 1 and 3.
    C values;
    for (const Value& element : value.AsList())
      values.insert(values.end(), element.As<typename C::value_type>());
    return values;
  }
};

template <class T, size_t size>
struct ValueConversion<std::array<T, size>> {
  static constexpr bool kAsContainer = true;
  static Value To(const std::array<T, size>& values) {
    ValueList list;
    for (const T& value : values) list.push_back(ToValue<T>(value));
    return list;
  }
  static std::array<T, size> From(const Value& value) {
    const ValueList& list = value.AsList();
    // Nothing counts as no elements, so it is refused by any array that has some.
    if (list.size() != size) throw Error("{} elements wanted, not {}", size, list.size());
    std::array<T, size> values;
    for (size_t i = 0; i < size; ++i) values[i] = list[i].As<T>();
    return values;
  }
};

template <class A, class B>
struct ValueConversion<std::pair<A, B>> {
  static Value To(const std::pair<A, B>& pair) {
    return ValueList{ToValue(pair.first), ToValue(pair.second)};
  }
  static std::pair<A, B> From(const Value& value) {
    const ValueList& list = value.AsList();
    // Checked before the two elements are read below.
    if (list.size() != 2) throw Error("a pair wanted, not {}", value.ToText());
    return {list[0].As<A>(), list[1].As<B>()};
  }
};

template <class T>
struct ValueConversion<std::optional<T>> {
  static Value To(const std::optional<T>& value) { return value ? ToValue<T>(*value) : Value(); }
  static std::optional<T> From(const Value& value) {
    // An object that is gone counts as nothing too. Without this test T would have to convert
    // nothing, and a number would raise an Error.
    if (value.IsNothing()) return std::nullopt;
    return value.As<T>();
  }
};

template <class T>
struct ValueConversion<std::shared_ptr<T>> {
  // The content travels and not the pointer: From makes a new T, so two pointers to one T come
  // back as two separate copies.
  static Value To(const std::shared_ptr<T>& value) { return value ? ToValue<T>(*value) : Value(); }
  static std::shared_ptr<T> From(const Value& value) {
    return value.IsNothing() ? nullptr : std::make_shared<T>(value.As<T>());
  }
};

// Any map with insertion of pairs.
template <class M>
requires requires {
  typename M::key_type;
  typename M::mapped_type;
}
struct ValueConversion<M> {
  static constexpr bool kAsContainer = true;
  static Value To(const M& values) {
    ValueMap map;
    map.reserve(values.size());
    for (const auto& [key, value] : values) map.emplace_back(ToValue(key), ToValue(value));
    return map;
  }
  static M From(const Value& value) {
    M values;
    // For a std::map, insert keeps what is there, so the first of two equal keys wins: a=1, a=2
    // gives 1.
    for (const auto& [key, element] : value.AsMap())
      values.insert({key.As<typename M::key_type>(), element.As<typename M::mapped_type>()});
    return values;
  }
};

// Callbacks: a client's becomes a Callable for scripts, and whatever can be called becomes a callback.
template <class R, class... Arguments>
struct ValueConversion<Delegate<R(Arguments...)>> {
  using Callback = Delegate<R(Arguments...)>;

  // Makes a client's callback callable with untyped values. From recognises it by its class and
  // takes the callback out again.
  class Wrapped : public StandIn, public Keeper {
   public:
    explicit Wrapped(Callback callback) : mCallback(std::move(callback)) {}
    Value Call(std::span<const Value> arguments) override {
      return CallWith(arguments, std::index_sequence_for<Arguments...>());
    }
    const Callback& Unwrapped() const { return mCallback; }
    void ListOwned(std::vector<Object*>& owned) const override { mCallback.ListOwned(owned); }

   private:
    // None is an absent text, as it is to an operation.
    template <class Argument>
    static decltype(auto) Take(const Value& given) {
      // Both branches are existing strings, so this yields a reference and copies no text. The
      // given value must therefore outlive the call.
      if constexpr (std::is_same_v<Argument, const std::string&>) {
        return given ? given.AsText() : kAbsentText;
      } else {
        return given.As<std::remove_cvref_t<Argument>>();
      }
    }
    template <size_t... I>
    Value CallWith(std::span<const Value> given, std::index_sequence<I...>) {
      // Stands in for the arguments that weren't given, and is declared first to outlive what is
      // made from it. With three parameters and one value, the second and third read this; surplus
      // values are ignored.
      const Value nothing;
      // Keeps the converted arguments until the callback has returned, so spans, views and
      // references to them hold during the call. The braces also fix the order of conversion from
      // left to right.
      std::tuple<decltype(Take<Arguments>(nothing))...> arguments{
          Take<Arguments>(I < given.size() ? given[I] : nothing)...};
      if constexpr (std::is_void_v<R>) {
        mCallback(std::get<I>(arguments)...);
        return Value();
      } else {
        return ToValue(mCallback(std::get<I>(arguments)...));
      }
    }
    Callback mCallback;
  };

  static void ListOwned(const Callback& callback, std::vector<Object*>& owned) { callback.ListOwned(owned); }
  static Value To(const Callback& callback) {
    // A callback that stands for a callable goes back as that callable instead of being wrapped
    // once more.
    if (Object* source = callback.Source()) return ShareOwnership(source);
    // The identity is the key, so equal callbacks share one wrapper as long as somebody owns it.
    if (callback.Size() == 1) return StandIn::Of<Wrapped>(callback.Identity(), callback);
    ValueList calls;
    // Each single call takes one of the two branches above, so this goes one level deep.
    for (const Callback& call : callback.Singles()) calls.push_back(To(call));
    return Callable::Chain(std::move(calls));
  }
  static Callback From(const Value& value) {
    Own<Object> object = value.AsOwned();
    if (!object) {
      ObjectAs<Callable>(value.AsObject().Get());  // raises for an object that can't be called
      return nullptr;
    }
    // Wrapped belongs to this signature alone. A wrapper for another signature falls through to
    // the general case and is called with converted values.
    if (auto* wrapped = dynamic_cast<Wrapped*>(object.Get())) return wrapped->Unwrapped();
    // Must come before the general case, since a chain is a Callable too. Taken apart, its calls
    // can be removed from the callback one by one.
    if (auto* chain = dynamic_cast<CallableChain*>(object.Get())) {
      Callback all;
      for (const Value& call : chain->Calls()) all += From(call);
      return all;
    }
    Own<Callable> callable(ObjectAs<Callable>(object.Get()));
    // The lambda holds an owner, so the callable lives as long as the callback made from it.
    return Callback::StandingFor(callable.Get(), [callable](Arguments... arguments) -> R {
      // The leading value keeps the array from being empty when there are no arguments. The span
      // leaves it out: two arguments make three values, of which the last two are passed.
      Value values[] = {Value(), ToValue(arguments)...};
      Value result = callable->Call(std::span<const Value>(values + 1, sizeof...(Arguments)));
      if constexpr (!std::is_void_v<R>) return result.template As<R>();
    });
  }
};

template <class R, class... Arguments>
struct ValueConversion<std::function<R(Arguments...)>> {
  using Callback = Delegate<R(Arguments...)>;
  static Value To(const std::function<R(Arguments...)>& function) {
    return function ? ToValue(Callback(function)) : Value();
  }
  static std::function<R(Arguments...)> From(const Value& value) {
    Callback callback = value.As<Callback>();
    // A std::function made from an empty callback would count as filled, so emptiness is passed on
    // by hand.
    if (!callback) return nullptr;
    return callback;
  }
};

}  // namespace engine
