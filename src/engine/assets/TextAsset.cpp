/*
 * Makes text assets out of file contents, byte for byte.
 */
#include "engine/assets/TextAsset.h"

#include "engine/assets/AssetFormat.h"

namespace engine {

TextAsset::TextAsset(std::string text) : mText(std::move(text)) {}

static AssetFormat::Maker ReadTextAsset(std::string content, const std::string&) {
  // The content moves on into the asset, so a maker is good for one call.
  return [content = std::move(content)](auto&) mutable { return Make<TextAsset>(std::move(content)); };
}

static const AssetFormat kTextFormat("text", ReadTextAsset);

}  // namespace engine
