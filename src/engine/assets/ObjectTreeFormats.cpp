/*
 * Defines the formats for templates and scenes: content is parsed into an object tree once, and
 * the returned maker later gives that tree its references and makes the asset from it.
 */
#include "engine/assets/AssetFormat.h"
#include "engine/assets/AssetReferences.h"
#include "engine/assets/SceneAsset.h"
#include "engine/scene/ObjectTree.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {

AssetFormat::Maker ReadTemplate(std::string content, const std::string& origin) {
  // The capture parses at once, so a parse error comes up here and not when the maker runs.
  return [tree = ObjectTree::Parse(content, origin)](const Own<AssetReferences>& references) {
    tree->SetAssets(references);
    return tree->BuildTemplate();
  };
}

AssetFormat::Maker ReadScene(std::string content, const std::string& origin) {
  return [tree = ObjectTree::Parse(content, origin)](const Own<AssetReferences>& references) {
    tree->SetAssets(references);
    // The scene shares the maker's tree, while a template is built from it on the spot.
    return Make<SceneAsset>(tree);
  };
}

const AssetFormat kFormats[] = {{"template", ReadTemplate}, {"scene", ReadScene}};

}  // namespace

}  // namespace engine
