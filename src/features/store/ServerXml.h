#pragma once

#include <pugixml.hpp>
#include <string>

#include "engine/core/Error.h"
#include "engine/core/Markers.h"
#include "engine/core/text/ReadNumber.h"

// The store's documents, which the server sends as XML texts.

namespace game {

// Raises an Error that begins with `name` when the text isn't well-formed.
HIDDEN pugi::xml_document ParseServerXml(const char* name, const std::string& text);

// Reads an element's attributes into fields. One that is missing, or no number that fits, gives 0 or "".
//
//   AttributeReader read{element};
//   read("GoodsName", row->GiftName);
struct HIDDEN AttributeReader {
  pugi::xml_node element;

  template <class T>
  T Get(const char* name) const {
    const char* text = element.attribute(name).value();
    if constexpr (std::is_same_v<T, std::string>) {
      return text;
    } else {
      return ReadNumber<T>(text).value_or(0);
    }
  }
  template <class T>
  void operator()(const char* name, T& field) const {
    field = Get<T>(name);
  }
};

// A text as the server words names, "flag#text": the flag tells whether the text is a key.
struct HIDDEN FlaggedText {
  static std::optional<FlaggedText> Of(const std::string& whole);  // nothing without a "#"

  std::string flag, text;
};

}  // namespace game
