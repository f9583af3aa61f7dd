#pragma once

#include <memory>
#include <pugixml.hpp>
#include <string>

#include "engine/core/Markers.h"
#include "engine/core/text/TextForm.h"

namespace engine {

// An element of an authored XML file, for the sources that read one. Its errors name the file, the element
// and the attribute.
class HIDDEN AuthoredElement {
 public:
  // The root of a document. Raises an Error for what is no XML.
  static AuthoredElement Parse(std::string_view content, std::string origin);

  std::string_view Name() const { return mNode.name(); }
  std::string_view Text() const { return mNode.text().get(); }
  std::vector<AuthoredElement> Children() const;
  std::vector<std::string_view> AttributeNames() const;

  bool Has(const char* attribute) const { return mNode.attribute(attribute); }
  template <class T>
  T Get(const char* attribute, T otherwise) const {
    if (!Has(attribute)) return otherwise;
    try {
      return ParseText<T>(mNode.attribute(attribute).value());
    } catch (const Error& error) {
      Fail(fmt::format("{}: {}", attribute, error.what()));
    }
  }
  // The place among `names` of the attribute's value; 0 without the attribute.
  int Choice(const char* attribute, std::initializer_list<std::string_view> names) const;
  // Fails for any other attribute, which would be a slip of the author's.
  void Allow(std::initializer_list<std::string_view> attributes) const;
  [[noreturn]] void Fail(std::string_view why) const;

 private:
  struct File {
    pugi::xml_document document;
    std::string origin;
  };

  AuthoredElement(std::shared_ptr<const File> file, pugi::xml_node node)
      : mFile(std::move(file)), mNode(node) {}

  std::shared_ptr<const File> mFile;
  pugi::xml_node mNode;
};

}  // namespace engine
