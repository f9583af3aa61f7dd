#pragma once

#include <unordered_map>

#include "engine/core/Value.h"
#include "engine/core/classes/TypeName.h"

namespace game {

enum class StringComparison {
  CurrentCulture,
  CurrentCultureIgnoreCase,
  InvariantCulture,
  InvariantCultureIgnoreCase,
  Ordinal,
  OrdinalIgnoreCase
};

// Enumerations and the texts of their members. A member's text is its name, unless a function
// `const char* DescriptionOf(T)` beside the enumeration gives it another one. Scripts give the enumeration as
// the first argument, EnumUtils.GetString(KeyCode, 27), and see only the names.
class EnumUtils {
 public:
  static std::string GetString(const std::string& type, int64_t enumVal);
  template <class T>
  static std::string GetString(T enumVal) {
    return TextOf(Described<T>(), int64_t(enumVal));
  }

  // The member with this text. A text that was found once, in whatever case, is found again by either search.
  static bool TryGetEnum(const std::string& type, const std::string& str, StringComparison comparisonType,
                         int64_t& result);
  static bool TryGetEnum(const std::string& type, const std::string& str, int64_t& outVal);
  template <class T>
  static bool TryGetEnum(const std::string& str, StringComparison comparisonType, T& result) {
    std::optional<int64_t> found = Search(Described<T>(), str, comparisonType);
    result = T(found.value_or(0));
    return found.has_value();
  }
  template <class T>
  static bool TryGetEnum(const std::string& str, T& outVal) {
    return TryGetEnum(str, StringComparison::Ordinal, outVal);
  }
  // Raises an Error when there is none.
  static int64_t GetEnum(const std::string& type, const std::string& str,
                         StringComparison comparisonType = StringComparison::Ordinal);
  template <class T>
  static T GetEnum(const std::string& str, StringComparison comparisonType = StringComparison::Ordinal) {
    return T(Require(Described<T>(), str, comparisonType));
  }

  // A member's name, a number, or several of them joined by commas for flags. Parse raises an Error for any
  // other text, SafeParse makes it 0.
  static int64_t Parse(const std::string& type, const std::string& str);
  template <class T>
  static T Parse(const std::string& str) {
    return T(Parse(TypeName<T>(), str));
  }
  static int64_t SafeParse(const std::string& type, const std::string& str);
  template <class T>
  static T SafeParse(const std::string& str) {
    return T(SafeParse(TypeName<T>(), str));
  }

  static bool TryCast(const std::string& type, const Value& inVal, int64_t& outVal);
  template <class T>
  static bool TryCast(const Value& inVal, T& outVal) {
    int64_t number = 0;
    bool fits = TryCast(TypeName<T>(), inVal, number);
    outVal = T(number);
    return fits;
  }

  static int Length(const std::string& type);
  template <class T>
  static int Length() {
    return Length(TypeName<T>());
  }

 private:
  OPEN_TO_SCRIPTS;

  struct HIDDEN Enumeration {
    const std::string& name;
    const char* (*describe)(int64_t value) = nullptr;
  };

  template <class T>
  static Enumeration Described() {
    Enumeration enumeration{TypeName<T>()};
    if constexpr (requires { DescriptionOf(T()); })
      enumeration.describe = [](int64_t value) { return DescriptionOf(T(value)); };
    return enumeration;
  }
  HIDDEN static std::string TextOf(const Enumeration& type, int64_t value);
  HIDDEN static std::optional<int64_t> Search(const Enumeration& type, const std::string& str,
                                              StringComparison comparisonType);
  HIDDEN static int64_t Require(const Enumeration& type, const std::string& str,
                                StringComparison comparisonType);

  // By the enumeration's name.
  static inline std::unordered_map<std::string, std::unordered_map<std::string, int64_t>> s_enumCache;
};

class EnumEx {
 public:
  static int ToInt(int e);
  template <class T>
  static int ToInt(T e) {
    return int(e);
  }
};

}  // namespace game
