/*
 * Builds a document that owns its bytes and refers to them in place. One BinaryReader goes through
 * templates, nodes, texts and numbers in that order, and each step takes up where the last one
 * stopped. Nodes need the templates first, for a pointer to their own and for the number of values
 * they hold. The vectors of templates and nodes are reserved from the file's counts and must not
 * grow afterwards.
 */
#include "config/binary/TbXmlDeserializer.h"

#include "engine/core/Error.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Unicode.h"

namespace game {

static_assert(std::endian::native == std::endian::little);

// A script may call a step with anything, and more often than the file has elements: whoever holds one of the
// others would be left with freed memory.
static void CheckDocument(const BinaryReader& reader, const TbXml& document) {
  if (reader.document.Get() != &document) reader.Fail("another document than the reader's");
}

template <class T>
static void Add(const BinaryReader& reader, std::vector<T>& elements, T&& element) {
  // A full vector would move its elements in order to grow, and each node holds a pointer to its
  // template.
  if (elements.size() == elements.capacity()) reader.Fail("more than the file has");
  elements.push_back(std::move(element));
}

Own<TbXml> TbXmlDeserializer::DeserializeXmlBytes(std::string xmlBytes) {
  PATCHABLE(this, xmlBytes);
  const Own<TbXml> document = Make<TbXml>();
  // The bytes move in before the reader is made, as its view and all later places refer to the
  // string inside the document.
  document->mBytes = std::move(xmlBytes);
  const Own<BinaryReader> reader = Make<BinaryReader>(document, document->mBytes);

  reader->section = "template";
  size_t templates = reader->ReadCount<uint16_t>(5);
  document->mTemplates.reserve(templates);
  for (size_t i = 0; i < templates; ++i) {
    reader->index = i;
    DeserializeNodeTemplate(*reader, uint16_t(i), *document);
  }

  reader->section = "node";
  reader->index = 0;
  // The least node has 7 bytes: 2 each for id, template and child count, and 1 for the flag that
  // tells whether a text follows.
  size_t nodes = reader->ReadCount<uint16_t>(7);
  document->mNodes.reserve(nodes);
  for (size_t i = 0; i < nodes; ++i) {
    reader->index = i;
    DeserializeNode(*reader, uint16_t(i), *document);
  }

  DeserializeStringPool(*reader, *document);
  DeserializeValuePool(*reader, *document);

  static constexpr char kRoot[sizeof(uint16_t)] = {};
  document->mDocNode.mChildren = {kRoot, document->mNodes.empty() ? 0u : 1u};
  return document;
}

void TbXmlDeserializer::DeserializeNodeTemplate(BinaryReader& binaryReader, uint16_t index, TbXml& tbXml) {
  PATCHABLE(this, binaryReader, index, tbXml);
  CheckDocument(binaryReader, tbXml);
  TbXmlNodeTemplate shape;
  shape.id = binaryReader.ReadNumber<uint16_t>();
  shape.name = ReadPackedText(ReadText(binaryReader));
  size_t count = binaryReader.ReadCount<uint16_t>(2);
  shape.attributeNames.reserve(count);
  for (size_t i = 0; i < count; ++i) {
    shape.attributeNames.push_back(ReadPackedText(ReadText(binaryReader)));
    // If a name comes twice, the later position replaces the earlier one in the mapping.
    shape.attributeNameIndexMapping[shape.attributeNames.back()] = int32_t(i);
  }
  shape.attributeTypes.reserve(count);
  for (size_t i = 0; i < count; ++i)
    shape.attributeTypes.push_back(binaryReader.ReadNumber<uint8_t>() == 0 ? TB_XML_ATTRIBUTE_TYPE::DOUBLE
                                                                           : TB_XML_ATTRIBUTE_TYPE::STRING);
  Add(binaryReader, tbXml.mTemplates, std::move(shape));
}

void TbXmlDeserializer::DeserializeNode(BinaryReader& binaryReader, uint16_t index, TbXml& tbXml) {
  PATCHABLE(this, binaryReader, index, tbXml);
  CheckDocument(binaryReader, tbXml);
  TbXmlNode node;
  node.mDocument = &tbXml;
  node.id = binaryReader.ReadNumber<uint16_t>();
  node.templateId = binaryReader.ReadNumber<uint16_t>();
  size_t children = binaryReader.ReadNumber<uint16_t>();
  node.mChildren = {binaryReader.Take(children * sizeof(uint16_t)), children};
  // This has to come before the lookup, and before the values, whose number the template decides.
  if (node.templateId >= tbXml.mTemplates.size()) binaryReader.Fail("its template is none of the file's");
  node.mTemplate = &tbXml.mTemplates[node.templateId];
  size_t attributes = node.mTemplate->attributeNames.size();
  node.mValues = {binaryReader.Take(attributes * sizeof(int32_t)), attributes};
  if (binaryReader.ReadNumber<uint8_t>() == 1) node.text = binaryReader.ReadNumber<int32_t>();
  Add(binaryReader, tbXml.mNodes, std::move(node));
}

void TbXmlDeserializer::DeserializeStringPool(BinaryReader& binaryReader, TbXml& tbXml) {
  PATCHABLE(this, binaryReader, tbXml);
  CheckDocument(binaryReader, tbXml);
  binaryReader.section = "text";
  tbXml.mTexts = ReadPool(binaryReader);
}

void TbXmlDeserializer::DeserializeValuePool(BinaryReader& binaryReader, TbXml& tbXml) {
  PATCHABLE(this, binaryReader, tbXml);
  CheckDocument(binaryReader, tbXml);
  binaryReader.section = "number";
  TbXmlPool pool = ReadPool(binaryReader);
  pool.mWholes.reserve(pool.size());
  // The whole numbers run parallel to the places. A text that ReadInteger can't take as an int64_t
  // gets kNotWhole, so that the positions still match.
  for (size_t i = 0; i < pool.size(); ++i)
    pool.mWholes.push_back(ReadInteger<int64_t>(pool[i]).value_or(TbXmlPool::kNotWhole));
  tbXml.mNumbers = std::move(pool);
}

TbXmlPool TbXmlDeserializer::ReadPool(BinaryReader& reader) {
  TbXmlPool pool;
  reader.index = 0;
  // Even an empty text takes 1 byte, for its length.
  size_t count = reader.ReadCount<int32_t>(1);
  pool.mPlaces.reserve(count);
  for (; reader.index < count; ++reader.index) pool.mPlaces.push_back(ReadText(reader));
  return pool;
}

// Gives the place of the length prefix, not of the characters, so that a single pointer stands for
// the whole text.
const char* TbXmlDeserializer::ReadText(BinaryReader& reader) {
  const char* place = reader.Here();
  int groups = 1;
  // Steps over the length within the bounds first, as ReadPackedText gets only a pointer and no
  // end.
  while (reader.ReadNumber<uint8_t>() >= 0x80)
    if (++groups > 5) reader.Fail("a text length of more than five bytes");
  std::string_view text = ReadPackedText(place);
  // Fails if the text runs past the end, before its characters are looked at below.
  reader.Take(text.size());
  if (std::ranges::all_of(text, [](char c) { return c >= 0; })) return place;

  std::string mended(text);
  MendUtf8(mended);
  if (mended == text) return place;
  std::string& packed = reader.document->mMended.emplace_back();
  size_t length = mended.size();
  // Packs the length as the file does, the lowest 7 bits first: 300 becomes AC, as the cast drops
  // the higher bits, and then 300 >> 7 = 02.
  for (; length >= 0x80; length >>= 7) packed += char(length | 0x80);
  packed += char(length);
  packed += mended;
  // The deque doesn't move its strings when it grows, so the pointer holds even for a short text
  // kept within the string object.
  return packed.data();
}

}  // namespace game
