/*
 * Wraps a pugixml node together with the document it points into. Parse makes one File and
 * Children passes it on, so a single element keeps the whole document alive. Failed checks of
 * attributes end in Fail, which adds the origin and the element's name.
 */
#include "engine/assets/AuthoredElement.h"

#include "engine/core/Lists.h"
#include "engine/core/text/ParseXml.h"

namespace engine {

AuthoredElement AuthoredElement::Parse(std::string_view content, std::string origin) {
  auto file = std::make_shared<File>();
  file->document = ParseXml(content, origin);
  file->origin = std::move(origin);
  return {file, file->document.document_element()};
}

std::vector<AuthoredElement> AuthoredElement::Children() const {
  std::vector<AuthoredElement> children;
  // Text and comments between the elements are passed over.
  for (pugi::xml_node child : mNode.children())
    if (child.type() == pugi::node_element) children.push_back({mFile, child});
  return children;
}

std::vector<std::string_view> AuthoredElement::AttributeNames() const {
  // The names are views into the document and last no longer than it does.
  std::vector<std::string_view> names;
  for (pugi::xml_attribute attribute : mNode.attributes()) names.push_back(attribute.name());
  return names;
}

int AuthoredElement::Choice(const char* attribute, std::initializer_list<std::string_view> names) const {
  if (!Has(attribute)) return 0;
  std::string_view value = mNode.attribute(attribute).value();
  // With the names "x", "y" and "z", the value "z" gives 2; a missing attribute counts like the
  // first name.
  auto found = std::ranges::find(names, value);
  if (found == names.end())
    Fail(fmt::format("{}: '{}' is none of {}", attribute, value, fmt::join(names, ", ")));
  return int(found - names.begin());
}

void AuthoredElement::Allow(std::initializer_list<std::string_view> attributes) const {
  for (std::string_view name : AttributeNames())
    if (!Contains(attributes, name)) Fail(fmt::format("has no '{}'", name));
}

void AuthoredElement::Fail(std::string_view why) const {
  throw Error("{}: {} {}", mFile->origin, Name(), why);
}

}  // namespace engine
