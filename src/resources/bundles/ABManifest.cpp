/*
 * Keeps a map from each bundle to the bundles it depends on, read from XML and written back as
 * XML. Load starts a new map, LoadAddtive fills gaps in an existing one, and both go through Read,
 * which keeps the order of the text so that each can settle repeated names in its own way.
 */
#include "resources/bundles/ABManifest.h"

#include "engine/core/Error.h"
#include "engine/core/Lookup.h"
#include "engine/core/text/ParseXml.h"

namespace game {

// The bundles in the order of the text, in which one may come twice.
static std::vector<std::pair<std::string, std::vector<std::string>>> Read(const std::string& text) {
  // Comments stay in the tree as nodes. One between bundles is passed over, but one inside a
  // bundle counts as a dependency without a name and ends in the error below.
  const pugi::xml_document document =
      ParseXml(text, "the bundle manifest", pugi::parse_default | pugi::parse_comments);
  std::vector<std::pair<std::string, std::vector<std::string>>> bundles;
  // Without a root element the loop has nothing to visit and the result is empty.
  for (const pugi::xml_node& bundle : document.child("root").children("assetbundle")) {
    std::vector<std::string> dependencies;
    for (const pugi::xml_node& dependency : bundle.children()) {
      pugi::xml_attribute name = dependency.attribute("name");
      // Only a missing attribute is refused; an empty name passes.
      if (!name)
        throw Error("the bundle manifest: a dependency of '{}' has no name",
                    bundle.attribute("name").value());
      dependencies.push_back(name.value());
    }
    bundles.emplace_back(bundle.attribute("name").value(), std::move(dependencies));
  }
  return bundles;
}

Own<ABManifest> ABManifest::Load(const std::string& text) {
  PATCHABLE(text);
  Own<ABManifest> manifest = Make<ABManifest>();
  // The last entry wins: if "a" comes first with "b" and then with "c", it depends on "c".
  for (auto& [name, dependencies] : Read(text)) manifest->assetDataDic[name] = std::move(dependencies);
  return manifest;
}

void ABManifest::LoadAddtive(const std::string& text) {
  PATCHABLE(this, text);
  // insert leaves a known bundle as it is, so the entries already loaded win, and within the text
  // the first does.
  for (auto& [name, dependencies] : Read(text)) assetDataDic.insert({name, dependencies});
}

std::string ABManifest::ToXMLString() {
  PATCHABLE(this);
  std::string text = "<root >";
  for (const auto& [name, dependencies] : assetDataDic) {
    text += "<assetbundle name='" + name + "'>";
    for (const std::string& dependency : dependencies) text += "<dependency name='" + dependency + "'/>";
    text += "</assetbundle>";
  }
  return text + "</root>";
}

// Gives the list as the manifest has it, without following the dependencies of dependencies. An
// unknown bundle looks like one that needs nothing.
std::vector<std::string> ABManifest::GetAllDependencies(const std::string& assetBundleName) {
  PATCHABLE(this, assetBundleName);
  const std::vector<std::string>* needed = Lookup(assetDataDic, assetBundleName);
  return needed ? *needed : std::vector<std::string>();
}

std::vector<std::string> ABManifest::GetAllAssetBundles() {
  PATCHABLE(this);
  std::vector<std::string> names;
  for (const auto& [name, dependencies] : assetDataDic) names.push_back(name);
  return names;
}

// Replaces the whole map; nothing of the earlier manifest is merged in.
void ABManifest::SetDependency(Dependencies dictionary) {
  PATCHABLE(this, dictionary);
  assetDataDic = std::move(dictionary);
}

}  // namespace game
