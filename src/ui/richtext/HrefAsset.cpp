/*
 * Registers how an authored HrefAsset is read. The content is parsed once, when ReadHrefAsset is
 * called; the maker it returns keeps the parsed tree and builds a new table from it at each call.
 */
#include "ui/richtext/HrefAsset.h"

#include "engine/assets/AssetFormat.h"
#include "engine/assets/AssetReferences.h"
#include "engine/assets/AuthoredElement.h"

namespace game {

namespace {

AssetFormat::Maker ReadHrefAsset(std::string content, const std::string& origin) {
  return [root = AuthoredElement::Parse(content, origin)](const Own<AssetReferences>&) -> Own<Object> {
    root.Allow({"ID"});
    auto table = Make<HrefAsset>();
    // Without the attribute, the default of -1 stays.
    table->ID = root.Get("ID", table->ID);
    for (const AuthoredElement& element : root.Children()) {
      element.Allow({"tag", "formal", "color"});
      HrefInfor& format = *table->listHresGroup.emplace_back(Make<HrefInfor>());
      format.tag = element.Get("tag", std::string());
      format.formal = element.Get("formal", std::string());
      format.color = element.Get("color", std::string());
    }
    return table;
  };
}

// Constructing this object is what registers the reader, so nothing has to call it by name.
const AssetFormat kHrefAssetFormat("HrefAsset", ReadHrefAsset);

}  // namespace

}  // namespace game
