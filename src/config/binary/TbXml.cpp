#include "config/binary/TbXml.h"

#include "config/binary/TbXmlDeserializer.h"

namespace game {

TbXml::TbXml() {
  static const TbXmlNodeTemplate kNoElement;
  mDocNode.tbXml = this;
  mDocNode.mTemplate = &kNoElement;
}

Own<TbXml> TbXml::Load(std::string xmlBytes) {
  return xmlBytes.empty() ? nullptr : TbXmlDeserializer(std::move(xmlBytes)).DeserializeXmlBytes();
}

}  // namespace game
