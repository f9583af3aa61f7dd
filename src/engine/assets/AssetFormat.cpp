/*
 * Turns a file into an object in two steps: a reader, found by the format's name, parses the
 * content, and the maker it returns builds the object once the references are there. A format
 * without a reader falls to ReadDescribed, which goes by the root element's name and attributes.
 */
#include "engine/assets/AssetFormat.h"

#include "engine/assets/AssetReferences.h"
#include "engine/core/Error.h"
#include "engine/core/classes/ClassInfo.h"
#include "engine/core/text/ParseXml.h"

namespace engine {

static std::unordered_map<std::string_view, AssetFormat::Reader>& Readers() {
  // Made on first use, as static AssetFormat objects in other source files may register before
  // this file's statics are set up.
  static auto& readers = *new std::unordered_map<std::string_view, AssetFormat::Reader>;
  return readers;
}

// An asset of any class that the build has described.
static AssetFormat::Maker ReadDescribed(std::string content, const std::string& origin) {
  // Shared, because std::function needs a closure that can be copied and an xml_document can't be.
  auto document = std::make_shared<pugi::xml_document>(ParseXml(content, origin));
  return [=](const Own<AssetReferences>& references) {
    pugi::xml_node element = document->document_element();
    const ClassInfo* info = ClassInfo::Find(element.name());
    Own<Object> asset = info ? info->MakeObject() : nullptr;
    if (!asset) throw Error("{}: there is no asset format '{}'", origin, element.name());
    for (pugi::xml_attribute attribute : element.attributes()) {
      try {
        info->ParseField(asset.Get(), attribute.name(), attribute.value(),
                         [&](std::string_view name, const std::type_info& wanted) {
                           // A name that was not declared is an error, while a declared one whose
                           // asset failed to load yields null.
                           if (!references->Has(name)) throw Error("there is no asset '{}'", name);
                           return Value(references->Find(name, wanted));
                         });
      } catch (const std::exception& error) {
        throw Error("{}: {} {}: {}", origin, element.name(), attribute.name(), error.what());
      }
    }
    return asset;
  };
}

AssetFormat::AssetFormat(std::string_view name, Reader reader) {
  // The key is a view, so the text of the name has to outlive the registration.
  Readers()[name] = reader;
}

AssetFormat::Maker AssetFormat::Read(std::string_view format, std::string content,
                                     const std::string& origin) {
  auto reader = Readers().find(format);
  return (reader == Readers().end() ? ReadDescribed : reader->second)(std::move(content), origin);
}

}  // namespace engine
