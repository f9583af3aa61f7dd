/*
 * Hands out the parts of a document and checks how its elements hang together. The lists hold
 * pointers to the document's own elements, so they last no longer than it does.
 */
#include "config/binary/TbXml.h"

#include "config/binary/TbXmlDeserializer.h"

namespace game {

TbXml::TbXml() {
  // The root's parent has no template in the file, so it gets an empty one, shared by all
  // documents.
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
  constexpr int kNone = -1;
  const int count = int(mNodes.size());
  std::vector<int> parents(count, kNone), climbers(count, kNone);
  for (int parent = 0; parent < count; ++parent) {
    const auto& children = mNodes[parent].mChildren;
    for (size_t i = 0; i < children.size(); ++i) {
      if (children[i] >= count) continue;
      // A second parent, or the same parent naming the child twice, finds the slot taken.
      if (std::exchange(parents[children[i]], parent) != kNone) return false;
    }
  }
  // With one parent at most, loops show by climbing. Elements 1 and 2 that are each other's child:
  // the climb from 1 marks both and meets its own mark. Another climb's mark ends it without a
  // fault.
  for (int start = 0; start < count; ++start) {
    int node = start;
    while (node != kNone && climbers[node] == kNone) {
      climbers[node] = start;
      node = parents[node];
    }
    if (node != kNone && climbers[node] == start) return false;
  }
  return true;
}

const TbXmlNode& TbXml::docNode() const {
  PATCHABLE(this);
  return mDocNode;
}

}  // namespace game
