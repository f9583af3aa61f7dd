#pragma once

#include <pugixml.hpp>
#include <string_view>

#include "engine/core/Markers.h"

namespace engine {

// The text is UTF-8, whatever it declares. A malformed one raises an Error that begins with `origin`.
HIDDEN pugi::xml_document ParseXml(std::string_view text, std::string_view origin,
                                   unsigned options = pugi::parse_default);

}  // namespace engine
