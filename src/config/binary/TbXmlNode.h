#pragma once

#include <cstring>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "config/binary/TbXmlPool.h"
#include "engine/core/Object.h"

namespace game {

class TbXml;
class TbXmlNodeTemplate;

// Numbers as they lie in a file: little-endian, at any address.
template <class T>
class HIDDEN PackedNumbers {
 public:
  PackedNumbers() = default;
  PackedNumbers(const char* bytes, size_t count) : mBytes(bytes), mCount(uint32_t(count)) {}
  size_t size() const { return mCount; }
  T operator[](size_t index) const {
    T number;
    std::memcpy(&number, mBytes + index * sizeof(T), sizeof(T));
    return number;
  }
  std::optional<std::vector<T>> All() const {  // nothing for none
    if (mCount == 0) return std::nullopt;
    std::vector<T> numbers(mCount);
    std::memcpy(numbers.data(), mBytes, mCount * sizeof(T));
    return numbers;
  }

 private:
  const char* mBytes = nullptr;
  uint32_t mCount = 0;
};

// An element of a binary XML document. Lives as long as the document.
class TbXmlNode : public Object {
 public:
  uint16_t id = 0;
  uint16_t templateId = 0;  // into the document's nodeTemplates
  int32_t text = -1;        // into the document's stringPool; -1: none
  READABLE std::optional<std::vector<uint16_t>> childrenIds() const;     // into the document's nodes
  READABLE std::optional<std::vector<int32_t>> attributeValues() const;  // into a pool each, by the type
  READABLE const TbXml* tbXml() const;

  // The elements below this one at a path of names such as "items/item", in document order.
  HIDDEN std::vector<const TbXmlNode*> ElementsAt(std::string_view path) const;
  std::optional<std::vector<const TbXmlNode*>> GetNodes(std::string_view path) const;  // nothing for none
  // Its step: those that the names lead to from this one, the first `depth` being behind it.
  std::vector<const TbXmlNode*> GetNodesRecursive(const std::vector<std::string>& names, int32_t depth) const;

  std::string_view Name() const;
  std::string_view GetText() const;
  std::vector<std::string_view> GetKeyList() const;  // the attributes' names, in order
  std::optional<std::string_view> GetValue(std::string_view name) const;

  // An attribute as a number or text. Absent, it is the default; so is an empty text read as a number. A text
  // that is no number of the type is 0.
  std::string GetStringValue(std::string_view name) const;
  std::optional<std::string> GetStringValue(std::string_view name, const std::string& defaultValue) const;
  int32_t GetIntValue(std::string_view name, int32_t defaultValue = 0) const;
  int64_t GetLongValue(std::string_view name, int64_t defaultValue = 0) const;
  uint32_t GetUIntValue(std::string_view name, uint32_t defaultValue = 0) const;
  int16_t GetShortValue(std::string_view name, int16_t defaultValue = 0) const;
  uint16_t GetUShortValue(std::string_view name, uint16_t defaultValue = 0) const;
  uint8_t GetByteValue(std::string_view name, uint8_t defaultValue = 0) const;
  float GetFloatValue(std::string_view name, float defaultValue = 0) const;
  double GetDoubleValue(std::string_view name, double defaultValue = 0) const;
  bool GetBooleanValue(std::string_view name, bool defaultValue = false) const;  // true: "true" or "True"

  HIDDEN const TbXmlNodeTemplate& Template() const { return *mTemplate; }
  // The value of the template's attribute at this place; -1 is none.
  HIDDEN TbXmlValue ValueAt(int32_t position) const;

 private:
  OPEN_TO_SCRIPTS;

  friend class TbXml;
  friend class TbXmlDeserializer;

  HIDDEN TbXmlNode() = default;

  HIDDEN [[noreturn]] void FailAt(int32_t position, size_t values) const;

  HIDDEN PackedNumbers<uint16_t> mChildren;
  HIDDEN PackedNumbers<int32_t> mValues;
  HIDDEN const TbXml* mDocument = nullptr;
  HIDDEN const TbXmlNodeTemplate* mTemplate = nullptr;
};

}  // namespace game
