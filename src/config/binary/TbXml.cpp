#include "config/binary/TbXml.h"

#include "config/binary/TbXmlDeserializer.h"

namespace game {

TbXml::TbXml() {
  static const TbXmlNodeTemplate kNoElement;
  mDocNode.mDocument = this;
  mDocNode.mTemplate = &kNoElement;
  PATCHABLE_CONSTRUCTOR(this);
}

template <class T>
static std::vector<const T*> PointersTo(const std::vector<T>& objects) {
  std::vector<const T*> pointers;
  for (const T& object : objects) pointers.push_back(&object);
  return pointers;
}

std::vector<const TbXmlNodeTemplate*> TbXml::nodeTemplates() const {
  PATCHABLE(this);
  return PointersTo(mTemplates);
}

std::vector<const TbXmlNode*> TbXml::nodes() const {
  PATCHABLE(this);
  return PointersTo(mNodes);
}

std::vector<std::string_view> TbXml::stringPool() const {
  PATCHABLE(this);
  return mTexts.All();
}

std::vector<std::string_view> TbXml::valuePool() const {
  PATCHABLE(this);
  return mNumbers.All();
}

Own<TbXml> TbXml::Load(std::string xmlBytes) {
  PATCHABLE(xmlBytes);
  return xmlBytes.empty() ? nullptr : TbXmlDeserializer().DeserializeXmlBytes(std::move(xmlBytes));
}

bool TbXml::IsTree() const {
  std::vector<bool> isChild(mNodes.size());
  for (const TbXmlNode& node : mNodes)
    for (size_t i = 0; i < node.mChildren.size(); ++i)
      if (node.mChildren[i] < isChild.size()) {
        if (isChild[node.mChildren[i]]) return false;
        isChild[node.mChildren[i]] = true;
      }
  return true;
}

const TbXmlNode& TbXml::docNode() const {
  PATCHABLE(this);
  return mDocNode;
}

}  // namespace game
