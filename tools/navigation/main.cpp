// bake_navigation SETTINGS [NAME MESH]... <COLLIDERS >BAKED
// What tools/navigation/baking.py runs for the packer. SETTINGS is the file with the <NavigationMesh>,
// COLLIDERS a template of objects; each of the meshes that it names follows with its file.

#include <fstream>
#include <iostream>

#include "engine/assets/AssetFormat.h"
#include "engine/assets/AssetReferences.h"
#include "engine/assets/AuthoredElement.h"
#include "engine/navigation/NavigationBaker.h"
#include "engine/scene/ObjectTree.h"
#include "engine/scene/SceneObject.h"

using namespace engine;

static std::string ReadAll(std::istream&& stream) {
  return {std::istreambuf_iterator<char>(stream), {}};
}

static NavigationSettings ReadSettings(const AuthoredElement& element) {
  element.Allow({"from", "agentRadius", "agentHeight", "agentClimb", "agentSlope", "cellSize", "cellHeight"});
  const NavigationSettings usual;
  return {element.Get("agentRadius", usual.agentRadius), element.Get("agentHeight", usual.agentHeight),
          element.Get("agentClimb", usual.agentClimb),   element.Get("agentSlope", usual.agentSlope),
          element.Get("cellSize", usual.cellSize),       element.Get("cellHeight", usual.cellHeight)};
}

int main(int count, char** arguments) try {
  if (count < 2 || count % 2 != 0) throw Error("usage: bake_navigation SETTINGS [NAME MESH]...");
  AuthoredElement settings = AuthoredElement::Parse(ReadAll(std::ifstream(arguments[1])), arguments[1]);
  Own<AssetReferences> meshes = Make<AssetReferences>();
  for (int i = 2; i < count; i += 2)
    meshes->Add(arguments[i], AssetFormat::Read("Mesh", ReadAll(std::ifstream(arguments[i + 1])),
                                                arguments[i + 1])(nullptr));
  auto colliders =
      ObjectTree::Parse(ReadAll(std::istream(std::cin.rdbuf())), settings.Get("from", std::string()));
  colliders->SetAssets(meshes);

  std::string baked = BakeNavigation(*colliders->BuildTemplate(), ReadSettings(settings)).Write();
  BakedNavigation::Read(baked);  // what the client would refuse fails the build
  std::cout << baked;
  return 0;
} catch (const std::exception& error) {
  std::cerr << error.what();
  return 1;
}
