#pragma once

#include <deque>

#include "config/binary/TbXmlNode.h"
#include "config/binary/TbXmlNodeTemplate.h"
#include "config/binary/TbXmlPool.h"

namespace game {

// A document in the binary XML form of the configuration tables, which tools/tables.py writes from the XML in
// content/tables/: every element shape is stored once, every attribute value is a place in one of two pools.
class UNPATCHABLE TbXml : public Object {
 public:
  HIDDEN std::vector<TbXmlNodeTemplate> nodeTemplates;
  HIDDEN std::vector<TbXmlNode> nodes;  // the root element is the first
  HIDDEN TbXmlPool stringPool;
  HIDDEN TbXmlPool valuePool;  // numbers, as decimal text

  // Null for no bytes; raises an Error for damaged ones.
  static Own<TbXml> Load(std::string xmlBytes);

  TbXml();  // an empty document
  TbXml(const TbXml&) = delete;
  TbXml& operator=(const TbXml&) = delete;

  // The root element's parent: paths start here.
  READABLE const TbXmlNode& docNode() const { return mDocNode; }

 private:
  OPEN_TO_SCRIPTS;

  friend class TbXmlDeserializer;

  HIDDEN std::string mBytes;  // the document reads them in place
  HIDDEN TbXmlNode mDocNode;
  HIDDEN std::deque<std::string> mMended;  // packed texts in place of those whose UTF-8 was malformed
};

inline TbXmlValue TbXmlNode::ValueAt(int32_t position) const {
  if (position < 0) return {};
  bool isNumber = Template().attributeTypes[position] == TB_XML_ATTRIBUTE_TYPE::DOUBLE;
  const TbXmlPool& pool = isNumber ? tbXml->valuePool : tbXml->stringPool;
  size_t value = size_t(attributeValues[position]);
  if (value >= pool.size()) FailAt(position, pool.size());
  return {pool, value, isNumber};
}

}  // namespace game
