#pragma once

#include <string_view>

#include "config/binary/TbXml.h"

namespace game {

// Reads the binary form, section by section. A count is believed only as far as there are bytes for it.
class UNPATCHABLE TbXmlDeserializer : public Object {
 public:
  Own<TbXml> DeserializeXmlBytes(std::string xmlBytes);

 private:
  OPEN_TO_SCRIPTS;

  TbXmlNodeTemplate DeserializeNodeTemplate();
  TbXmlNode DeserializeNode();
  void DeserializeStringPool();
  void DeserializeValuePool();

  template <class T>
  T ReadNumber();
  // The number of items that follow, each of which takes at least `leastBytes`.
  template <class T>
  size_t ReadCount(size_t leastBytes);
  TbXmlPool ReadPool();
  const char* ReadText();  // for ReadPackedText
  const char* Take(size_t count);
  [[noreturn]] void Fail(std::string_view fault) const;

  HIDDEN std::string_view mBytes;
  HIDDEN size_t mPosition = 0;
  std::string_view mSection;  // where it is, for errors
  size_t mIndex = 0;
  Own<TbXml> mDocument;
};

}  // namespace game
