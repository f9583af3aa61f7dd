/*
 * Turns an XML text into a shader that knows only its blend. The text is parsed and checked up
 * front, and the maker carries just the resulting value.
 */
#include "engine/assets/Shader.h"

#include <pugixml.hpp>

#include "engine/assets/AssetFormat.h"
#include "engine/core/Error.h"

namespace engine {

static Shader::Blend ReadBlend(std::string_view name, const std::string& origin) {
  if (name == "None") return Shader::Blend::None;
  if (name == "Alpha") return Shader::Blend::Alpha;
  if (name == "Add") return Shader::Blend::Add;
  // Names must match exactly, including their case.
  throw Error("{}: there is no blend '{}'", origin, name);
}

static const AssetFormat kShaderFormat(
    "Shader", [](std::string content, const std::string& origin) -> AssetFormat::Maker {
      pugi::xml_document document;
      if (!document.load_string(content.c_str())) throw Error("{} is no XML", origin);
      // A missing attribute counts as "None". The name points into the document, which outlives
      // this call.
      Shader::Blend blend =
          ReadBlend(document.document_element().attribute("blend").as_string("None"), origin);
      return [blend](auto&) { return Make<Shader>(blend); };
    });

}  // namespace engine
