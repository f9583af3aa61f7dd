#pragma once

#include <cstring>
#include <string_view>

#include "config/binary/TbXml.h"

namespace game {

// Where the reader of a binary table stands in the file. Scripts that replace one of its steps hand this on.
class UNPATCHABLE BinaryReader : public Object {
 public:
  // Of the bytes that the document keeps.
  HIDDEN BinaryReader(const Own<TbXml>& document, std::string_view bytes)
      : document(document), mBytes(bytes) {}

  HIDDEN const char* Take(size_t count) {
    if (count > mBytes.size() - mPosition) Fail("the file is cut short");
    const char* bytes = mBytes.data() + mPosition;
    mPosition += count;
    return bytes;
  }
  template <class T>
  HIDDEN T ReadNumber() {
    T number;
    std::memcpy(&number, Take(sizeof(T)), sizeof(T));
    return number;
  }
  // The number of items that follow, each of which takes at least `leastBytes`.
  template <class T>
  HIDDEN size_t ReadCount(size_t leastBytes) {
    T count = ReadNumber<T>();
    if (count < 0) Fail("a negative count");
    if (size_t(count) > (mBytes.size() - mPosition) / leastBytes) Fail("the file is cut short");
    return size_t(count);
  }
  HIDDEN const char* Here() const { return mBytes.data() + mPosition; }
  HIDDEN [[noreturn]] void Fail(std::string_view fault) const;

  HIDDEN const Own<TbXml> document;
  HIDDEN std::string_view section;  // these two are for errors
  HIDDEN size_t index = 0;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN std::string_view mBytes;
  HIDDEN size_t mPosition = 0;
};

}  // namespace game
