#pragma once

#include <deque>

#include "config/binary/TbXmlNode.h"
#include "config/binary/TbXmlNodeTemplate.h"
#include "config/binary/TbXmlPool.h"

namespace game {

// A document in the binary XML form of the configuration tables, which tools/tables.py writes from the XML in
// content/tables/: every element shape is stored once, every attribute value is a place in one of two pools.
class TbXml : public Object {
 public:
  // Null for no bytes; raises an Error for damaged ones.
  static Own<TbXml> Load(std::string xmlBytes);

  TbXml();  // an empty document
  TbXml(const TbXml&) = delete;
  TbXml& operator=(const TbXml&) = delete;

  // The root element's parent: paths start here.
  READABLE const TbXmlNode& docNode() const;
  READABLE std::vector<const TbXmlNodeTemplate*> nodeTemplates() const;
  READABLE std::vector<const TbXmlNode*> nodes() const;  // the root element is the first
  READABLE std::vector<std::string_view> stringPool() const;
  READABLE std::vector<std::string_view> valuePool() const;  // numbers, as decimal text

  HIDDEN bool IsTree() const;  // false if an element, of a damaged file, lies below several

 private:
  OPEN_TO_SCRIPTS;

  friend class TbXmlDeserializer;
  friend class TbXmlNode;

  HIDDEN std::vector<TbXmlNodeTemplate> mTemplates;
  HIDDEN std::vector<TbXmlNode> mNodes;
  HIDDEN TbXmlPool mTexts;
  HIDDEN TbXmlPool mNumbers;
  HIDDEN std::string mBytes;  // the document reads them in place
  HIDDEN TbXmlNode mDocNode;
  HIDDEN std::deque<std::string> mMended;  // packed texts in place of those whose UTF-8 was malformed
};

inline TbXmlValue TbXmlNode::ValueAt(int32_t position) const {
  if (position < 0) return {};
  bool isNumber = Template().attributeTypes[position] == TB_XML_ATTRIBUTE_TYPE::DOUBLE;
  const TbXmlPool& pool = isNumber ? mDocument->mNumbers : mDocument->mTexts;
  size_t value = size_t(mValues[position]);
  if (value >= pool.size()) FailAt(position, pool.size());
  return {pool, value, isNumber};
}

}  // namespace game
