#pragma once

#include <variant>
#include <vector>

#include "engine/assets/Texture.h"
#include "engine/render/materials/ShaderProperty.h"
#include "engine/render/passes/ShaderBuffer.h"

namespace engine {

class AssetReferences;
class AuthoredElement;

// What shaders read, by property: the values of a material, those that one renderer lays over its materials,
// or those of all shaders. A colour is a vector. What isn't set reads as zero.
class ShaderValues : public Asset {
 public:
  static ShaderValues& Global();

  bool Has(ShaderProperty property) const { return Find(property.Id()); }

  float GetFloat(ShaderProperty property) const;
  void SetFloat(ShaderProperty property, float value);
  Vector4 GetVector(ShaderProperty property) const;
  void SetVector(ShaderProperty property, const Vector4& value);
  Color GetColor(ShaderProperty property) const;
  void SetColor(ShaderProperty property, const Color& value);
  HIDDEN void SetMatrix(ShaderProperty property, const Matrix& value);
  Texture* GetTexture(ShaderProperty property) const;
  void SetTexture(ShaderProperty property, Own<Texture> value);
  ShaderBuffer* GetBuffer(ShaderProperty property) const;
  void SetBuffer(ShaderProperty property, Own<ShaderBuffer> value);

  void ClearValues() { mValues.clear(); }

  // Takes an element's attributes as values, but for those named: a number, four numbers, a colour, or the
  // path of a texture.
  HIDDEN void ReadValues(const AuthoredElement& element, AssetReferences& references,
                         std::initializer_list<std::string_view> others);

 protected:
  // Where values come from that aren't set here.
  virtual const ShaderValues* Defaults() const { return nullptr; }

 private:
  using Held = std::variant<float, Vector4, Matrix, Own<Texture>, Own<ShaderBuffer>>;

  const Held* Find(int id) const;
  template <class T>
  T Get(ShaderProperty property, T otherwise) const;
  void Set(ShaderProperty property, Held value);

  std::vector<std::pair<int, Held>> mValues;  // few, so that a search beats a map
};

}  // namespace engine
