/*
 * Parses XML into a document that holds its own copy of the text, so the caller's buffer may go
 * afterwards.
 */
#include "engine/core/text/ParseXml.h"

#include "engine/core/Error.h"

namespace engine {

pugi::xml_document ParseXml(std::string_view text, std::string_view origin, unsigned options) {
  pugi::xml_document document;
  pugi::xml_parse_result result =
      document.load_buffer(text.data(), text.size(), options, pugi::encoding_utf8);
  if (!result) throw Error("{}: {} at byte {}", origin, result.description(), result.offset);
  return document;
}

}  // namespace engine
