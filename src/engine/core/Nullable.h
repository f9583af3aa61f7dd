#pragma once

#include "engine/core/Absent.h"
#include "engine/core/classes/ValueType.h"

namespace engine {

// A text, list or map that can be absent, which scripts read as nil. To the client's code it is then just
// empty. It is there once it has been assigned, however empty, or while it holds something; what drops it
// keeps its memory.
//
// Fields and what an operation changes through T& take this form; std::optional is for results, and for
// single values.
template <class Contents>
class Nullable : public Contents {
 public:
  using Present = Contents;

  Nullable() = default;
  Nullable(const Contents& contents) : Contents(contents), mGiven(IsGiven(contents)) {}
  Nullable(Contents&& contents) : Contents(std::move(contents)), mGiven(true) {}
  Nullable(std::initializer_list<typename Contents::value_type> entries) : Contents(entries), mGiven(true) {}
  Nullable(const std::optional<Contents>& contents)
      : Contents(contents ? *contents : Contents()), mGiven(contents) {}

  // {} makes it absent, as it does with a std::optional.
  template <class Source>
  requires(std::is_assignable_v<Contents&, Source> &&
           !std::is_same_v<std::remove_cvref_t<Source>, Nullable>) Nullable&
  operator=(Source&& source) {
    mGiven = IsGiven(source);
    Contents::operator=(std::forward<Source>(source));
    return *this;
  }

  // After these it is there, however empty.
  void clear() {
    Contents::clear();
    mGiven = true;
  }
  template <class... Arguments>
  void assign(Arguments&&... arguments) {
    Contents::assign(std::forward<Arguments>(arguments)...);
    mGiven = true;
  }
  void resize(size_t size) {
    Contents::resize(size);
    mGiven = true;
  }
  void Drop() {
    Contents::clear();
    mGiven = false;
  }
  bool IsThere() const { return mGiven || !Contents::empty(); }

  // For who may empty it bit by bit, such as a script: what was there stays there.
  Contents* OrNull() {
    mGiven = IsThere();
    return mGiven ? this : nullptr;
  }
  const Contents* OrNull() const { return IsThere() ? this : nullptr; }
  // As the result of an operation. Both forms, or the optional would take an absent one for an empty one.
  operator std::optional<Contents>() const {
    return IsThere() ? std::make_optional<Contents>(*this) : std::nullopt;
  }
  operator std::optional<Contents>() { return std::as_const(*this).operator std::optional<Contents>(); }

 private:
  template <class Source>
  static bool IsGiven(const Source& source) {
    if constexpr (requires { IsAbsent(source); }) return !IsAbsent(source);
    return true;
  }

  bool mGiven = false;
};

// It holds a text instead of being one, or C++ would hand it on as a `const std::string&` without asking: an
// absent one becomes kAbsentText, and so nil to scripts.
template <>
class Nullable<std::string> {
 public:
  using Present = std::string;

  Nullable() = default;
  Nullable(const std::string& text) : mText(text), mGiven(!IsAbsent(text)) {}
  Nullable(std::string&& text) : mText(std::move(text)), mGiven(true) {}
  Nullable(const char* text) : mText(text), mGiven(true) {}
  Nullable(const std::optional<std::string>& text) : mText(text.value_or("")), mGiven(text) {}
  template <class Source>
  requires(std::is_assignable_v<std::string&, Source> &&
           !std::is_same_v<std::remove_cvref_t<Source>, Nullable>) Nullable&
  operator=(Source&& source) {
    mGiven = true;
    if constexpr (std::is_same_v<std::remove_cvref_t<Source>, std::string>) mGiven = !IsAbsent(source);
    mText = std::forward<Source>(source);
    return *this;
  }

  operator const std::string&() const [[clang::lifetimebound]] { return IsThere() ? mText : kAbsentText; }
  operator std::string_view() const [[clang::lifetimebound]] { return mText; }
  operator std::optional<std::string>() const { return IsThere() ? std::optional(mText) : std::nullopt; }
  operator std::optional<std::string>() { return std::as_const(*this).operator std::optional<std::string>(); }
  operator Value() const { return IsThere() ? Value(mText) : Value(); }

  std::string& Text() { return mText; }  // to change it in place
  bool IsThere() const { return mGiven || !mText.empty(); }
  std::string* OrNull() { return (mGiven = IsThere()) ? &mText : nullptr; }
  const std::string* OrNull() const { return IsThere() ? &mText : nullptr; }

  bool empty() const { return mText.empty(); }
  size_t size() const { return mText.size(); }
  const char* c_str() const { return mText.c_str(); }
  auto begin() const { return mText.begin(); }
  auto end() const { return mText.end(); }
  std::string substr(size_t from, size_t count = std::string::npos) const {
    return mText.substr(from, count);
  }
  bool starts_with(std::string_view what) const { return mText.starts_with(what); }
  size_t find(const auto&... what) const { return mText.find(what...); }

  friend std::string operator+(std::string a, const Nullable& b) { return std::move(a += b.mText); }
  template <std::convertible_to<std::string_view> Text>
  friend std::string operator+(const Nullable& a, const Text& b) {
    return std::string(a.mText).append(b);
  }
  friend bool operator==(const Nullable& a, const Nullable& b) {
    return a.IsThere() == b.IsThere() && a.mText == b.mText;
  }
  template <std::convertible_to<std::string_view> Text>
  friend bool operator==(const Nullable& a, const Text& b) {
    return a.mText == std::string_view(b);
  }

 private:
  std::string mText;
  bool mGiven = false;
};

template <class Contents>
bool operator==(const Nullable<Contents>& a, const Nullable<Contents>& b) {
  return a.IsThere() == b.IsThere() && static_cast<const Contents&>(a) == b;
}

template <class Contents>
struct ValueConversion<Nullable<Contents>> {
  static Value To(const Nullable<Contents>& value) {
    return value.IsThere() ? ToValue<Contents>(value) : Value();
  }
  static Nullable<Contents> From(const Value& value) {
    if (value.IsNothing()) return {};
    return value.As<Contents>();
  }
};

template <class Contents>
inline constexpr ValueType kValueType<Nullable<Contents>> = [] {
  ValueType type = value_type::Make<Nullable<Contents>>();
  type.present = &kValueType<Contents>;
  type.unwrap = [](void* place) -> void* { return static_cast<Nullable<Contents>*>(place)->OrNull(); };
  return type;
}();

}  // namespace engine

template <>
struct fmt::formatter<engine::Nullable<std::string>> : fmt::formatter<std::string_view> {};
