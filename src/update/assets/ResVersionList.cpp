#include "update/assets/ResVersionList.h"

#include <pugixml.hpp>

#include "engine/core/Error.h"
#include "engine/core/text/Text.h"
#include "engine/core/text/TextForm.h"

namespace game {

static bool IsPlainPath(const std::string& name) {
  return !name.empty() && !name.starts_with('/') && std::ranges::count(Split(name, '/'), "..") == 0;
}

static bool IsPlainFileName(const std::string& md5) {
  return !md5.empty() && md5 != ".." && md5 != "." && md5.find('/') == md5.npos;
}

ResVersionList ResVersionList::Parse(const std::string& xml) {
  PATCHABLE(xml);
  pugi::xml_document document;
  pugi::xml_parse_result result = document.load_buffer(xml.data(), xml.size());
  if (!result) throw Error("the version list: {} at byte {}", result.description(), result.offset);
  pugi::xml_node root = document.child("root");
  if (!root) throw Error("the version list has no element 'root'");

  ResVersionList list;
  list.version = root.attribute("version").value();
  for (const pugi::xml_node& element : root.children("as")) {
    Own<VersionAssetData> asset = Make<VersionAssetData>();
    asset->name = element.attribute("n").value();
    asset->md5 = element.attribute("m").value();
    std::string_view size = Trimmed(element.attribute("s").value());
    asset->size = ParseText<int32_t>(size.substr(size.starts_with('+')));
    if (IsPlainPath(asset->name) && IsPlainFileName(asset->md5)) list.assets.insert({asset->name, asset});
  }
  return list;
}

}  // namespace game
