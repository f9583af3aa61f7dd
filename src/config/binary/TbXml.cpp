#include "config/binary/TbXml.h"

#include "config/binary/TbXmlDeserializer.h"

namespace game {

TbXml::TbXml() {
  static const TbXmlNodeTemplate kNoElement;
  docNode.tbXml = this;
  docNode.mTemplate = &kNoElement;
}

std::unique_ptr<TbXml> TbXml::Load(std::string_view xmlBytes) {
  return xmlBytes.empty() ? nullptr : TbXmlDeserializer(xmlBytes).DeserializeXmlBytes();
}

}  // namespace game
