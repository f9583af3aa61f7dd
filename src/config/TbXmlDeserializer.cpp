/*
 * Parses the binary form front to back in a single pass: templates, nodes, the text pool, then the
 * number pool. Nodes come after templates because the size of a node's value array is known only
 * from its template. Texts and arrays are views into the input bytes, save for mended texts, which
 * the document owns. The section, index and position move along with the reading and give an error
 * its place. A deserializer serves for one document, as the finished one is moved out.
 */
#include "config/TbXmlDeserializer.h"

#include "engine/core/Error.h"
#include "engine/core/Unicode.h"

namespace game {

static_assert(std::endian::native == std::endian::little);

std::unique_ptr<TbXml> TbXmlDeserializer::DeserializeXmlBytes() {
  TbXml& document = *mDocument;

  mSection = "template";
  // A template takes at least 5 bytes: 2 for the id, 1 for the length of an empty name and 2 for
  // the attribute count.
  size_t templates = ReadCount<uint16_t>(5);
  document.nodeTemplates.reserve(templates);
  for (; mIndex < templates; ++mIndex) document.nodeTemplates.push_back(DeserializeNodeTemplate());

  mSection = "node";
  mIndex = 0;
  size_t nodes = ReadCount<uint16_t>(7);
  document.nodes.reserve(nodes);
  for (; mIndex < nodes; ++mIndex) document.nodes.push_back(DeserializeNode());

  mSection = "text";
  document.stringPool = DeserializePool();
  mSection = "number";
  document.valuePool = DeserializePool();

  // Two zero bytes make a child list with the single entry 0, the root's position in the nodes.
  // They are static because the list only refers to them.
  static constexpr char kRoot[sizeof(uint16_t)] = {};
  document.docNode.childrenIds = {kRoot, document.nodes.empty() ? 0u : 1u};
  document.docNode.tbXml = &document;
  return std::move(mDocument);
}

TbXmlNodeTemplate TbXmlDeserializer::DeserializeNodeTemplate() {
  TbXmlNodeTemplate shape;
  shape.id = ReadNumber<uint16_t>();
  shape.name = ReadText();
  size_t count = ReadCount<uint16_t>(2);
  shape.attributeNames.reserve(count);
  for (size_t i = 0; i < count; ++i) {
    shape.attributeNames.push_back(ReadText());
    shape.attributeNameIndexMapping[shape.attributeNames.back()] = int32_t(i);
  }
  shape.attributeTypes.reserve(count);
  for (size_t i = 0; i < count; ++i)
    shape.attributeTypes.push_back(ReadNumber<uint8_t>() == 0 ? TB_XML_ATTRIBUTE_TYPE::DOUBLE
                                                              : TB_XML_ATTRIBUTE_TYPE::STRING);
  return shape;
}

TbXmlNode TbXmlDeserializer::DeserializeNode() {
  TbXmlNode node;
  node.tbXml = mDocument.get();
  node.id = ReadNumber<uint16_t>();
  node.templateId = ReadNumber<uint16_t>();
  size_t children = ReadNumber<uint16_t>();
  node.childrenIds = {Take(children * sizeof(uint16_t)), children};
  if (node.templateId >= mDocument->nodeTemplates.size()) Fail("its template is none of the file's");
  size_t attributes = mDocument->nodeTemplates[node.templateId].attributeNames.size();
  node.attributeValues = {Take(attributes * sizeof(int32_t)), attributes};
  if (ReadNumber<uint8_t>() == 1) node.text = ReadNumber<int32_t>();
  return node;
}

std::vector<std::string_view> TbXmlDeserializer::DeserializePool() {
  mIndex = 0;
  std::vector<std::string_view> pool;
  size_t count = ReadCount<int32_t>(1);
  pool.reserve(count);
  for (; mIndex < count; ++mIndex) pool.push_back(ReadText());
  return pool;
}

template <class T>
T TbXmlDeserializer::ReadNumber() {
  T number;
  std::memcpy(&number, Take(sizeof(T)), sizeof(T));
  return number;
}

template <class T>
size_t TbXmlDeserializer::ReadCount(size_t leastBytes) {
  T count = ReadNumber<T>();
  if (count < 0) Fail("a negative count");
  // Dividing what is left avoids an overflow, and a false count fails before memory is reserved
  // for it.
  if (size_t(count) > (mBytes.size() - mPosition) / leastBytes) Fail("the file is cut short");
  return size_t(count);
}

std::string_view TbXmlDeserializer::ReadText() {
  // The bytes AC 02 give 0x2C + (2 << 7) = 44 + 256 = 300.
  uint32_t length = 0;  // in groups of 7 bits, the lowest first
  for (int shift = 0;; shift += 7) {
    if (shift == 35) Fail("a text length of more than five bytes");
    uint8_t group = ReadNumber<uint8_t>();
    length |= uint32_t(group & 0x7F) << shift;
    if (group < 0x80) break;
  }
  std::string_view text(Take(length), length);
  if (std::ranges::all_of(text, [](char c) { return c >= 0; })) return text;

  std::string mended(text);
  MendUtf8(mended);
  // A deque leaves its strings in place as it grows, so views of earlier mended texts stay valid.
  return mended == text ? text : mDocument->mMended.emplace_back(std::move(mended));
}

const char* TbXmlDeserializer::Take(size_t count) {
  if (count > mBytes.size() - mPosition) Fail("the file is cut short");
  const char* bytes = mBytes.data() + mPosition;
  mPosition += count;
  return bytes;
}

void TbXmlDeserializer::Fail(std::string_view fault) const {
  throw Error("{} {}, byte {} of {}: {}", mSection, mIndex, mPosition, mBytes.size(), fault);
}

}  // namespace game
