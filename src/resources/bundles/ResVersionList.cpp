/*
 * Reads a version list from XML into a table of entries by name, writes such a table back, and
 * finds what one table lacks against another. Parse and ToXml share the attribute names n, m, s
 * and p, so a change to one needs the same change in the other. Entries with an unfit name, MD5 or
 * path are dropped one by one, while a text without the root element fails as a whole.
 */
#include "resources/bundles/ResVersionList.h"

#include <sstream>

#include "app/settings/GlobalData.h"
#include "engine/core/text/ParseXml.h"
#include "engine/core/text/Text.h"
#include "engine/core/text/TextForm.h"
#include "resources/ResourceFolder.h"

namespace game {

static bool IsPlainFileName(const std::string& md5) {
  return ResourceFolder::IsPlainPath(md5) && md5 != "." && md5.find('/') == md5.npos;
}

static Own<VersionAssetData> MakeEntry(const pugi::xml_node& element, ResVersionList::Form form) {
  if (form == ResVersionList::Form::Resources) return Make<VersionAssetData>();
  auto item = Make<OnlineAssetData>();
  item->path = element.attribute("p").value();
  // A missing attribute reads as an empty string, which is accepted; for any other path that isn't
  // plain the null makes Parse skip the entry.
  return item->path.empty() || ResourceFolder::IsPlainPath(item->path) ? item : nullptr;
}

std::string ResVersionList::FileName() {
  return "ResVersion" + GlobalData::AppVersion() + ".xml";
}

ResVersionList ResVersionList::Parse(const std::string& xml, Form form) {
  const pugi::xml_document document = ParseXml(xml, "the version list");
  pugi::xml_node root = document.child("root");
  if (!root) throw Error("the version list has no element 'root'");

  ResVersionList list;
  list.version = root.attribute("version").value();
  for (const pugi::xml_node& element : root.children("as")) {
    Own<VersionAssetData> asset = MakeEntry(element, form);
    if (!asset) continue;
    asset->name = element.attribute("n").value();
    asset->md5 = element.attribute("m").value();
    std::string_view size = Trimmed(element.attribute("s").value());
    // The bool serves as the offset, 1 or 0: "+12" is cut to "12", and "12" stays whole.
    asset->size = ParseText<int32_t>(size.substr(size.starts_with('+')));
    // insert doesn't overwrite, so of two entries with the same name the first one stays.
    if (ResourceFolder::IsPlainPath(asset->name) && IsPlainFileName(asset->md5))
      list.assets.insert({asset->name, asset});
  }
  return list;
}

std::string ResVersionList::ToXml(const std::string& version, const AssetTable& assets, Form form) {
  pugi::xml_document document;
  pugi::xml_node root = document.append_child("root");
  root.append_attribute("version") = version.c_str();
  for (const auto& [name, asset] : assets) {
    pugi::xml_node element = root.append_child("as");
    element.append_attribute("n") = asset->name.c_str();
    element.append_attribute("m") = asset->md5.c_str();
    element.append_attribute("s") = asset->size;
    // The entry's own type decides on the path attribute; form only picks the layout.
    if (auto* item = dynamic_cast<OnlineAssetData*>(asset.Get()))
      element.append_attribute("p") = item->path.c_str();
  }
  std::ostringstream text;
  document.save(text, "  ",
                pugi::format_no_declaration | (form == Form::Pack ? pugi::format_raw : pugi::format_indent));
  return std::move(text).str();
}

AssetQueue ResVersionList::Missing(const AssetTable& local, const AssetTable& server) {
  AssetQueue missing;
  // With a:1, b:2, c:3 on the server and a:1, b:9 here, the result is b and c, in the server's
  // order. Entries that only the device has are not reported.
  for (const auto& [name, asset] : server)
    if (auto found = local.find(name); found == local.end() || found->second->md5 != asset->md5)
      missing.push_back(asset);
  return missing;
}

}  // namespace game
