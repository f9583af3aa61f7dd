#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/core/Markers.h"
#include "engine/core/text/ReadNumber.h"

namespace game {

// A text as it stands in a file: behind its length, which comes in groups of 7 bits, the lowest first, all
// but the last with the top bit set.
inline std::string_view ReadPackedText(const char* place) {
  uint8_t group = uint8_t(*place++);
  uint32_t length = group & 0x7F;
  for (int shift = 7; group >= 0x80; shift += 7) {
    group = uint8_t(*place++);
    length |= uint32_t(group & 0x7F) << shift;
  }
  return {place, length};
}

// The values that the attributes of a document share. Rows look them up all over the pool, so that what
// counts is how little memory this touches.
class HIDDEN TbXmlPool {
 public:
  static constexpr int64_t kNotWhole = INT64_MIN;

  size_t size() const { return mPlaces.size(); }
  std::string_view operator[](size_t index) const { return ReadPackedText(mPlaces[index]); }
  std::vector<std::string_view> All() const;
  // In a pool of numbers: the number when it is a whole one in its plain form, else kNotWhole.
  int64_t Whole(size_t index) const { return mWholes[index]; }

 private:
  friend class TbXmlDeserializer;

  std::vector<const char*> mPlaces;
  std::vector<int64_t> mWholes;
};

int32_t ReadSpacedInteger(std::string_view text);  // 0 when there is none

// The value of an element's attribute.
class HIDDEN TbXmlValue {
 public:
  TbXmlValue() = default;
  TbXmlValue(const TbXmlPool& pool, size_t index, bool isNumber)
      : mPool(&pool), mIndex(index), mIsNumber(isNumber) {}

  explicit operator bool() const { return mPool; }  // false when the element lacks the attribute
  std::string_view Text() const { return (*mPool)[mIndex]; }

  // The default for an empty text, and 0 for one that is no number of the type.
  template <class T>
  T Number(T defaultValue) const {
    if (mIsNumber) {
      int64_t whole = mPool->Whole(mIndex);
      if (whole != TbXmlPool::kNotWhole) {
        return std::is_floating_point_v<T> || T(whole) == whole ? T(whole) : T();
      }
    }
    std::string_view text = Text();
    if (text.empty()) return defaultValue;
    if (std::optional<T> number = engine::ReadNumber<T>(text)) return *number;
    return std::is_same_v<T, int32_t> ? T(ReadSpacedInteger(text)) : T();
  }

 private:
  const TbXmlPool* mPool = nullptr;
  size_t mIndex = 0;
  bool mIsNumber = false;
};

}  // namespace game
