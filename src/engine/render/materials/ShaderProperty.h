#pragma once

#include <string>
#include <string_view>

#include "engine/core/Markers.h"
#include "engine/core/ValueConversion.h"

namespace engine {

// A value of shaders, given by its name or by the number that the name has for this run. The number saves the
// search for the name. Scripts pass either.
class ShaderProperty {
 public:
  ShaderProperty(int id) : mId(id) {}
  ShaderProperty(std::string_view name) : mId(IdOf(name)) {}
  HIDDEN ShaderProperty(const char* name) : mId(IdOf(name)) {}
  HIDDEN ShaderProperty(const std::string& name) : mId(IdOf(name)) {}

  static int IdOf(std::string_view name);
  READABLE int Id() const { return mId; }

 private:
  int mId;
};

template <>
struct HIDDEN ValueConversion<ShaderProperty> {
  static Value To(ShaderProperty property) { return property.Id(); }
  static ShaderProperty From(const Value& value) {
    return value.GetKind() == Value::Kind::Text ? ShaderProperty(value.AsText()) : int(value.AsInt());
  }
};

}  // namespace engine
