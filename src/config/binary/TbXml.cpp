#include "config/binary/TbXml.h"

#include "config/binary/TbXmlDeserializer.h"

namespace game {

TbXml::TbXml() {
  static const TbXmlNodeTemplate kNoElement;
  mDocNode.mDocument = this;
  mDocNode.mTemplate = &kNoElement;
}

template <class T>
static std::vector<const T*> PointersTo(const std::vector<T>& objects) {
  std::vector<const T*> pointers;
  for (const T& object : objects) pointers.push_back(&object);
  return pointers;
}

std::vector<const TbXmlNodeTemplate*> TbXml::nodeTemplates() const {
  return PointersTo(mTemplates);
}

std::vector<const TbXmlNode*> TbXml::nodes() const {
  return PointersTo(mNodes);
}

std::vector<std::string_view> TbXml::stringPool() const {
  return mTexts.All();
}

std::vector<std::string_view> TbXml::valuePool() const {
  return mNumbers.All();
}

Own<TbXml> TbXml::Load(std::string xmlBytes) {
  return xmlBytes.empty() ? nullptr : TbXmlDeserializer().DeserializeXmlBytes(std::move(xmlBytes));
}

}  // namespace game
