/*
 * Stores shader values as pairs of a property number and a variant, and reads them with a
 * fallback. A lookup goes through the object's own values, then along the chain of Defaults, and
 * ends in zero or null. The typed getters and setters all pass through Get and Set, and ReadValues
 * fills the same store from authored attributes.
 */
#include "engine/render/materials/ShaderValues.h"

#include "engine/assets/AssetReferences.h"
#include "engine/assets/AuthoredElement.h"
#include "engine/core/Lists.h"
#include "engine/core/math/Colors.h"

namespace engine {

ShaderValues& ShaderValues::Global() {
  static const Own<ShaderValues>& global = *new Own<ShaderValues>(Make<ShaderValues>());
  return *global;
}

// An own value hides the default of the same property, even when it is of another type.
const ShaderValues::Held* ShaderValues::Find(int id) const {
  for (const auto& [key, value] : mValues)
    if (key == id) return &value;
  const ShaderValues* defaults = Defaults();
  return defaults ? defaults->Find(id) : nullptr;
}

// Gives `otherwise` both when nothing is found and when the value is of another type: after
// SetFloat, GetVector reads zero.
template <class T>
T ShaderValues::Get(ShaderProperty property, T otherwise) const {
  const T* value = std::get_if<T>(Find(property.Id()));
  return value ? *value : otherwise;
}

void ShaderValues::Set(ShaderProperty property, Held value) {
  // Replaces in place, whatever type was there, so a property has one entry at most.
  auto found = std::ranges::find(mValues, property.Id(), &std::pair<int, Held>::first);
  if (found == mValues.end()) {
    mValues.emplace_back(property.Id(), std::move(value));
  } else {
    found->second = std::move(value);
  }
}

float ShaderValues::GetFloat(ShaderProperty property) const {
  return Get(property, 0.0f);
}
void ShaderValues::SetFloat(ShaderProperty property, float value) {
  Set(property, value);
}

Vector4 ShaderValues::GetVector(ShaderProperty property) const {
  return Get(property, Vector4(0));
}
void ShaderValues::SetVector(ShaderProperty property, const Vector4& value) {
  Set(property, value);
}

Color ShaderValues::GetColor(ShaderProperty property) const {
  return ToColor(GetVector(property));
}
void ShaderValues::SetColor(ShaderProperty property, const Color& value) {
  Set(property, ToVector(value));
}

void ShaderValues::SetMatrix(ShaderProperty property, const Matrix& value) {
  Set(property, value);
}

Texture* ShaderValues::GetTexture(ShaderProperty property) const {
  // The temporary copy goes at once; the pointer lasts as long as something else, such as this
  // store, holds the texture.
  return Get(property, Own<Texture>()).Get();
}
void ShaderValues::SetTexture(ShaderProperty property, Own<Texture> value) {
  Set(property, std::move(value));
}

ShaderBuffer* ShaderValues::GetBuffer(ShaderProperty property) const {
  return Get(property, Own<ShaderBuffer>()).Get();
}
void ShaderValues::SetBuffer(ShaderProperty property, Own<ShaderBuffer> value) {
  Set(property, std::move(value));
}

void ShaderValues::ReadValues(const AuthoredElement& element, AssetReferences& references,
                              std::initializer_list<std::string_view> others) {
  for (std::string_view name : element.AttributeNames()) {
    if (Contains(others, name)) continue;
    std::string text = element.Get(name.data(), std::string());
    // The form of the text decides the type. A slash is looked for first, so a path with spaces
    // remains a path. "0.5" becomes a float and "1 0 0 1" a vector.
    if (text.empty() || text.find('/') != text.npos) {
      if (!text.empty() && !references.Has(text))
        element.Fail(fmt::format("{}: there is no '{}'", name, text));
      SetTexture(name, Value(references.Find(text, typeid(Texture))).As<Own<Texture>>());
    } else if (text.find_first_of("# ") != text.npos) {
      SetVector(name, element.Get(name.data(), Vector4(0)));
    } else {
      SetFloat(name, element.Get(name.data(), 0.0f));
    }
  }
}

}  // namespace engine
