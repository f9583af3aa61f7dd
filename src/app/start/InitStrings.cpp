/*
 * Reads the start-up texts and the list of languages from built-in XML files. Both kinds of file
 * go through ReadTexts, which turns their elements into pairs of ID and value. Load puts the pairs
 * into GlobalData, while Languages returns just the values.
 */
#include "app/start/InitStrings.h"

#include "app/settings/GlobalData.h"
#include "engine/assets/Asset.h"
#include "engine/assets/AssetFormat.h"
#include "engine/assets/BuiltIn.h"
#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/core/text/ParseXml.h"

namespace game {

namespace {

// The attributes "ID" and "Value" of the elements below a file's root.
struct InitStringAsset : Asset {
  std::vector<std::pair<std::string, std::string>> texts;
};

AssetFormat::Maker ReadTexts(std::string content, const std::string& origin) {
  const pugi::xml_document document = ParseXml(content, origin);
  decltype(InitStringAsset::texts) texts;
  // A missing attribute reads as an empty text, so such an element is kept rather than skipped.
  for (pugi::xml_node text : document.document_element().children())
    texts.emplace_back(text.attribute("ID").value(), text.attribute("Value").value());
  // The maker holds the parsed pairs and copies them into each asset, so it can be called more
  // than once.
  return [texts = std::move(texts)](auto&) -> Own<Object> {
    Own<InitStringAsset> asset = Make<InitStringAsset>();
    asset->texts = texts;
    return asset;
  };
}

const AssetFormat kTextsFormat("InitStrings", ReadTexts);
const AssetFormat kLanguagesFormat("DefaultLanguageConfs", ReadTexts);

}  // namespace

void InitStrings::Load(const std::string& language) {
  PATCHABLE(language);
  std::string path = "Local/" + language + "/InitString";
  Own<Object> asset = BuiltIn::Load(path);
  if (!asset) {
    Log::Error("load InitString error:" + path);
    path = "Local/en/InitString";
    asset = BuiltIn::Load(path);
  }
  auto* loaded = dynamic_cast<InitStringAsset*>(asset.Get());
  // Reached when the English file is missing too, or when the asset is of another type; the path
  // names the file tried last.
  if (!loaded) throw Error("{} has no start-up texts", path);
  // The old texts go only after the new ones have loaded, so a failed load leaves them in place.
  GlobalData::ClearInitString();
  for (auto& [key, text] : loaded->texts) GlobalData::AddInitString(key, text);
}

std::vector<std::string> InitStrings::Languages() {
  PATCHABLE();
  const std::string path = "DefaultLanguage/DefaultLanguageConf";
  Own<Object> asset = BuiltIn::Load(path);
  std::vector<std::string> languages;
  if (auto* loaded = dynamic_cast<InitStringAsset*>(asset.Get())) {
    for (auto& [key, language] : loaded->texts) languages.push_back(language);
  } else {
    Log::Error("load InitString error:" + path);
  }
  return languages;
}

}  // namespace game
