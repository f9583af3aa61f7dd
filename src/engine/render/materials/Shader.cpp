/*
 * Finds shaders by name, loading each at the first request and sharing it afterwards, and builds
 * them from authored files.
 */
#include "engine/render/materials/Shader.h"

#include "engine/assets/AssetFormat.h"
#include "engine/assets/AssetReferences.h"
#include "engine/assets/AuthoredElement.h"
#include "engine/assets/BuiltIn.h"
#include "engine/core/Lookup.h"

namespace engine {

static std::unordered_map<std::string, Own<Shader>>& FoundShaders() {
  // Never deleted, so it can be used at any time while other statics are set up or torn down.
  static auto& found = *new std::unordered_map<std::string, Own<Shader>>;
  return found;
}

Shader* Shader::Find(const std::string& name) {
  if (const Own<Shader>* found = Lookup(FoundShaders(), name)) return found->Get();
  Own<Object> asset = BuiltIn::Load("Shader/" + name);
  auto* shader = dynamic_cast<Shader*>(asset.Get());
  // A failure isn't remembered: the next request for that name tries to load it again.
  if (!shader) return nullptr;
  shader->SetName(name);
  FoundShaders()[name] = Own<Shader>(shader);
  return shader;
}

void Shader::ForgetFound() {
  for (auto& [name, shader] : FoundShaders()) {
    // Materials may still hold these shaders after the map lets go, so the settings changed during
    // the run go back to their defaults first.
    shader->supported = true;
    shader->maximumDetail = -1;
  }
  FoundShaders().clear();
}

static AssetFormat::Maker ReadShader(std::string content, const std::string& origin) {
  return [root = AuthoredElement::Parse(content, origin)](const Own<AssetReferences>& references) {
    // The names must stand in the order of Shader::Blend, since their index becomes the value.
    Own<Shader> shader = Make<Shader>(Shader::Blend(root.Choice("blend", {"None", "Alpha", "Add"})));
    shader->lit = root.Get("lit", shader->GetBlend() == Shader::Blend::None);
    shader->passCount = root.Get("passes", 1);
    shader->ReadValues(root, *references, {"blend", "lit", "passes"});
    return shader;
  };
}

static const AssetFormat kShaderFormat("Shader", ReadShader);

}  // namespace engine
