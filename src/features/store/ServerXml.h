#pragma once

#include <pugixml.hpp>
#include <string>

#include "app/tools/GameTools.h"
#include "app/tools/XmlAttributes.h"
#include "engine/core/Markers.h"

// The store's documents, which the server sends as XML texts.

namespace game {

// Reads an element's attributes into fields. One that is missing, or no number that fits, gives 0 or "".
//
//   AttributeReader read{element};
//   read("GoodsName", row->GiftName);
struct HIDDEN AttributeReader {
  pugi::xml_node element;
  XmlAttributes attributes{element};

  template <class T>
  T Get(const char* name) const {
    if constexpr (std::is_convertible_v<T, std::string>) {
      return GameTools::XmlGetString(attributes, name);
    } else if constexpr (std::is_same_v<T, int64_t>) {
      return GameTools::XmlGetLong(attributes, name);
    } else if constexpr (std::is_same_v<T, int16_t>) {
      return GameTools::XmlGetShort(attributes, name);
    } else {
      static_assert(std::is_same_v<T, int>);
      return GameTools::XmlGetInt(attributes, name);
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
