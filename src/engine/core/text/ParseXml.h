#pragma once

#include <pugixml.hpp>
#include <string_view>

#include "engine/core/Markers.h"

namespace engine {

// Raises an Error that begins with `origin` when the text isn't well-formed.
HIDDEN pugi::xml_document ParseXml(std::string_view text, std::string_view origin,
                                   unsigned options = pugi::parse_default);

}  // namespace engine
