#include "config/binary/TbXmlDeserializer.h"

#include "engine/core/Error.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Unicode.h"

namespace game {

static_assert(std::endian::native == std::endian::little);

Own<TbXml> TbXmlDeserializer::DeserializeXmlBytes(std::string xmlBytes) {
  mDocument = Make<TbXml>();
  TbXml& document = *mDocument;
  mBytes = document.mBytes = std::move(xmlBytes);
  mPosition = 0;

  mSection = "template";
  mIndex = 0;
  size_t templates = ReadCount<uint16_t>(5);
  document.mTemplates.reserve(templates);
  for (; mIndex < templates; ++mIndex) document.mTemplates.push_back(DeserializeNodeTemplate());

  mSection = "node";
  mIndex = 0;
  size_t nodes = ReadCount<uint16_t>(7);
  document.mNodes.reserve(nodes);
  for (; mIndex < nodes; ++mIndex) document.mNodes.push_back(DeserializeNode());

  DeserializeStringPool();
  DeserializeValuePool();

  static constexpr char kRoot[sizeof(uint16_t)] = {};
  document.mDocNode.mChildren = {kRoot, document.mNodes.empty() ? 0u : 1u};
  mBytes = {};  // they leave with the document
  mPosition = 0;
  return std::move(mDocument);
}

TbXmlNodeTemplate TbXmlDeserializer::DeserializeNodeTemplate() {
  TbXmlNodeTemplate shape;
  shape.id = ReadNumber<uint16_t>();
  shape.name = ReadPackedText(ReadText());
  size_t count = ReadCount<uint16_t>(2);
  shape.attributeNames.reserve(count);
  for (size_t i = 0; i < count; ++i) {
    shape.attributeNames.push_back(ReadPackedText(ReadText()));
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
  node.mDocument = mDocument.Get();
  node.id = ReadNumber<uint16_t>();
  node.templateId = ReadNumber<uint16_t>();
  size_t children = ReadNumber<uint16_t>();
  node.mChildren = {Take(children * sizeof(uint16_t)), children};
  if (node.templateId >= mDocument->mTemplates.size()) Fail("its template is none of the file's");
  node.mTemplate = &mDocument->mTemplates[node.templateId];
  size_t attributes = node.mTemplate->attributeNames.size();
  node.mValues = {Take(attributes * sizeof(int32_t)), attributes};
  if (ReadNumber<uint8_t>() == 1) node.text = ReadNumber<int32_t>();
  return node;
}

void TbXmlDeserializer::DeserializeStringPool() {
  mSection = "text";
  mDocument->mTexts = ReadPool();
}

void TbXmlDeserializer::DeserializeValuePool() {
  mSection = "number";
  TbXmlPool& pool = mDocument->mNumbers = ReadPool();
  pool.mWholes.reserve(pool.size());
  for (size_t i = 0; i < pool.size(); ++i)
    pool.mWholes.push_back(ReadInteger<int64_t>(pool[i]).value_or(TbXmlPool::kNotWhole));
}

TbXmlPool TbXmlDeserializer::ReadPool() {
  TbXmlPool pool;
  mIndex = 0;
  size_t count = ReadCount<int32_t>(1);
  pool.mPlaces.reserve(count);
  for (; mIndex < count; ++mIndex) pool.mPlaces.push_back(ReadText());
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
  if (size_t(count) > (mBytes.size() - mPosition) / leastBytes) Fail("the file is cut short");
  return size_t(count);
}

const char* TbXmlDeserializer::ReadText() {
  const char* place = mBytes.data() + mPosition;
  int groups = 1;
  while (ReadNumber<uint8_t>() >= 0x80)
    if (++groups > 5) Fail("a text length of more than five bytes");
  std::string_view text = ReadPackedText(place);
  Take(text.size());
  if (std::ranges::all_of(text, [](char c) { return c >= 0; })) return place;

  std::string mended(text);
  MendUtf8(mended);
  if (mended == text) return place;
  std::string& packed = mDocument->mMended.emplace_back();
  size_t length = mended.size();
  for (; length >= 0x80; length >>= 7) packed += char(length | 0x80);
  packed += char(length);
  packed += mended;
  return packed.data();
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
