/*
 * Turns bytes into a document through a deserializer made for this one call.
 */
#include "config/TbXml.h"

#include "config/TbXmlDeserializer.h"

namespace game {

std::unique_ptr<TbXml> TbXml::Load(std::string_view xmlBytes) {
  return xmlBytes.empty() ? nullptr : TbXmlDeserializer(xmlBytes).DeserializeXmlBytes();
}

}  // namespace game
