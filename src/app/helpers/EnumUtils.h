#pragma once

#include <unordered_map>

#include "engine/core/classes/ClassInfo.h"
#include "engine/core/classes/TypeName.h"
#include "engine/core/classes/ValueType.h"

namespace game {

// Enumerations and the texts of their members. A member's text is its name, unless a function
// `const char* DescriptionOf(T)` beside the enumeration gives it another one.
class EnumUtils {
 public:
  template <class T>
  static std::string GetString(T enumVal) {
    if constexpr (requires { DescriptionOf(enumVal); })
      if (const char* description = DescriptionOf(enumVal)) return description;
    return NameOf(ConstantsOf<T>(), int64_t(enumVal));
  }

  // The member with this text. A text that was found once, in whatever case, is found again by either search.
  template <class T>
  static bool TryGetEnum(const std::string& str, bool ignoreCase, T& result) {
    auto cached = s_enumCache<T>.find(str);
    if (cached != s_enumCache<T>.end()) {
      result = cached->second;
      return true;
    }
    for (const engine::ConstantInfo& constant : ConstantsOf<T>()) {
      result = T(constant.value);
      if (!IsSame(GetString(result), str, ignoreCase)) continue;
      s_enumCache<T>.emplace(str, result);
      return true;
    }
    result = T();
    return false;
  }
  template <class T>
  static bool TryGetEnum(const std::string& str, T& outVal) {
    return TryGetEnum(str, false, outVal);
  }
  // Raises an Error when there is none.
  template <class T>
  static T GetEnum(const std::string& str, bool ignoreCase = false) {
    T found;
    if (TryGetEnum(str, ignoreCase, found)) return found;
    throw engine::Error("EnumUtils.GetEnum() - \"{}\" has no matching value in enum {}", str,
                        engine::TypeName<T>());
  }

  // A member's name, a number, or several of them joined by commas for flags. Parse raises an Error for any
  // other text, SafeParse makes it 0.
  template <class T>
  static T Parse(const std::string& str) {
    return T(ParseNames(ConstantsOf<T>(), str));
  }
  template <class T>
  static T SafeParse(const std::string& str) {
    try {
      return Parse<T>(str);
    } catch (const engine::Error&) {
      return T();
    }
  }

  template <class T>
  static bool TryCast(const engine::Value& inVal, T& outVal) {
    bool isNumber = inVal.GetKind() == engine::Value::Kind::Int;
    outVal = isNumber ? T(inVal.AsInt()) : T();
    return isNumber;
  }

  template <class T>
  static int Length() {
    return int(ConstantsOf<T>().size());
  }

 private:
  using Constants = std::span<const engine::ConstantInfo>;

  template <class T>
  static Constants ConstantsOf() {
    if (!engine::ClassOf<T>) throw engine::Error("the enumeration {} isn't described", engine::TypeName<T>());
    return engine::ClassOf<T>->constants;
  }
  static std::string NameOf(Constants constants, int64_t value);
  static int64_t ParseNames(Constants constants, const std::string& names);
  static bool IsSame(const std::string& a, const std::string& b, bool ignoreCase);

  template <class T>
  static inline std::unordered_map<std::string, T> s_enumCache;
};

class EnumEx {
 public:
  template <class T>
  static int ToInt(T e) {
    return int(e);
  }
};

}  // namespace game
