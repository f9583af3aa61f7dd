#pragma once

#include "engine/core/ValueConversion.h"

namespace engine {

// Objects in the order in which they came. The memory goes round, so steady use takes no new one. Scripts see
// a list.
class ObjectQueue {
 public:
  using value_type = Own<Object>;

  size_t size() const { return mSize; }
  Own<Object>& operator[](size_t index) { return mRing[(mFirst + index) % mRing.size()]; }
  void push_back(Own<Object> object) {
    if (mSize == mRing.size()) {
      std::rotate(mRing.begin(), mRing.begin() + mFirst, mRing.end());
      mFirst = 0;
      mRing.resize(std::max<size_t>(mSize * 2, 8));
    }
    (*this)[mSize++] = std::move(object);
  }
  void pop_back() { (*this)[--mSize] = nullptr; }
  Own<Object> TakeFirst() {
    Own<Object> first = std::move((*this)[0]);
    mFirst = (mFirst + 1) % mRing.size();
    --mSize;
    return first;
  }
  void swap(ObjectQueue& other) { std::swap(*this, other); }

 private:
  std::vector<Own<Object>> mRing;
  size_t mFirst = 0, mSize = 0;
};

template <>
struct ValueConversion<ObjectQueue> {
  static constexpr bool kAsContainer = true;
};

}  // namespace engine
