#include "app/start/InitStrings.h"

#include <pugixml.hpp>

#include "app/settings/GlobalData.h"
#include "engine/assets/Asset.h"
#include "engine/assets/AssetFormat.h"
#include "engine/assets/BuiltIn.h"
#include "engine/core/Error.h"
#include "engine/core/Log.h"

namespace game {

namespace {

struct InitStringAsset : Asset {
  std::vector<std::pair<std::string, std::string>> texts;
};

const AssetFormat kFormat("InitStrings", [](std::string content, const std::string& origin) {
  pugi::xml_document document;
  if (auto result = document.load_buffer(content.data(), content.size()); !result)
    throw Error("{}: {} at byte {}", origin, result.description(), result.offset);
  decltype(InitStringAsset::texts) texts;
  for (pugi::xml_node text : document.child("InitStrings").children())
    texts.emplace_back(text.attribute("ID").value(), text.attribute("Value").value());
  return AssetFormat::Maker([texts = std::move(texts)](auto&) -> Own<Object> {
    Own<InitStringAsset> asset = Make<InitStringAsset>();
    asset->texts = texts;
    return asset;
  });
});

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
  if (!loaded) throw Error("{} has no start-up texts", path);
  GlobalData::ClearInitString();
  for (auto& [key, text] : loaded->texts) GlobalData::AddInitString(key, text);
}

}  // namespace game
