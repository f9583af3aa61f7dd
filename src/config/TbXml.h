#pragma once

#include <deque>
#include <memory>

#include "config/TbXmlNode.h"
#include "config/TbXmlNodeTemplate.h"

namespace game {

// A document in the binary XML form of the configuration tables, which tools/tables.py writes from the XML in
// content/tables/: every element shape is stored once, every attribute value is a place in one of two pools.
class HIDDEN TbXml {
 public:
  std::vector<TbXmlNodeTemplate> nodeTemplates;
  std::vector<TbXmlNode> nodes;  // the root element is the first
  std::vector<std::string_view> stringPool;
  std::vector<std::string_view> valuePool;  // numbers, as decimal text
  TbXmlNode docNode;                        // the root element's parent: paths start here

  // Null for no bytes; raises an Error for damaged ones. The document reads in place, so the bytes have to
  // outlive it.
  static std::unique_ptr<TbXml> Load(std::string_view xmlBytes);

  TbXml() = default;
  TbXml(const TbXml&) = delete;
  TbXml& operator=(const TbXml&) = delete;

 private:
  friend class TbXmlDeserializer;

  std::deque<std::string> mMended;  // texts whose UTF-8 was malformed
};

}  // namespace game
