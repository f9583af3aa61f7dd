/*
 * Ties a shader to the values, keywords and passes set on a material, and reads materials from
 * authored files. Values that the material lacks come from its shader through Defaults, so a
 * change of shader changes them too. Keywords and disabled passes are plain lists of names, both
 * kept by SetListed.
 */
#include "engine/render/materials/Material.h"

#include "engine/assets/AssetFormat.h"
#include "engine/assets/AssetReferences.h"
#include "engine/assets/AuthoredElement.h"
#include "engine/core/Lists.h"
#include "engine/core/math/Colors.h"

namespace engine {

namespace {

// Keeps each name at most once, so that one removal is enough.
void SetListed(std::vector<std::string>& names, std::string_view name, bool listed) {
  if (!listed) {
    std::erase(names, name);
  } else if (!Contains(names, name)) {
    names.emplace_back(name);
  }
}

AssetFormat::Maker ReadMaterial(std::string content, const std::string& origin) {
  // The text is parsed once, here; each call of the maker then builds a new material from it.
  return [root = AuthoredElement::Parse(content, origin)](const Own<AssetReferences>& references) {
    Own<Material> material = Make<Material>(root.Get("Shader", std::string()));
    if (root.Has("queue")) material->SetQueue(root.Get("queue", 0));
    for (const std::string& keyword : root.Get("keywords", std::vector<std::string>()))
      material->SetKeyword(keyword, true);
    // The three names were read above and aren't shader values.
    material->ReadValues(root, *references, {"Shader", "queue", "keywords"});
    return material;
  };
}

const AssetFormat kMaterialFormat("Material", ReadMaterial);

}  // namespace

Material::Material(std::string shaderName) {
  SetShaderName(std::move(shaderName));
}

Material::Material(Shader* shader) {
  SetShader(shader);
}

Own<Material> Material::Copy() const {
  Own<Material> copy = Make<Material>(*this);
  // The copy constructor took the owner along. Cleared, the copy belongs to no renderer until one
  // claims it.
  copy->mOwner = nullptr;
  return copy;
}

void Material::SetShader(Shader* shader) {
  mShader = ShareOwnership(shader);
  mShaderName = shader ? shader->Name() : "";
}

void Material::SetShaderName(std::string name) {
  SetShader(name.empty() ? nullptr : Shader::Find(name));
  // Must follow SetShader, which overwrites the name. So a name that finds no shader is still
  // kept.
  mShaderName = std::move(name);
}

Color Material::MainColor() const {
  return Has("_Color") ? GetColor("_Color") : kWhite;
}

void Material::SetMainColor(const Color& color) {
  SetColor("_Color", color);
}

Texture* Material::MainTexture() const {
  return GetTexture("_MainTex");
}

void Material::SetMainTexture(Own<Texture> texture) {
  SetTexture("_MainTex", std::move(texture));
}

int Material::Queue() const {
  bool transparent = mShader && mShader->GetBlend() != Shader::Blend::None;
  // A queue that was set wins. Otherwise a shader that blends gives 3000, and one that doesn't, or
  // none, 2000.
  return mQueue.value_or(transparent ? kTransparentQueue : kOpaqueQueue);
}

bool Material::HasKeyword(std::string_view keyword) const {
  return Contains(mKeywords, keyword);
}

void Material::SetKeyword(std::string_view keyword, bool on) {
  SetListed(mKeywords, keyword, on);
}

bool Material::IsPassEnabled(std::string_view pass) const {
  return !Contains(mDisabledPasses, pass);
}

void Material::SetPassEnabled(std::string_view pass, bool enabled) {
  // The list holds the disabled passes, hence the negation; a pass nobody named counts as enabled.
  SetListed(mDisabledPasses, pass, !enabled);
}

}  // namespace engine
