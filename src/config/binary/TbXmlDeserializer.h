#pragma once

#include <string_view>

#include "config/binary/BinaryReader.h"

namespace game {

// Reads the binary form, section by section. A count is believed only as far as there are bytes for it.
class TbXmlDeserializer : public Object {
 public:
  Own<TbXml> DeserializeXmlBytes(std::string xmlBytes);

 private:
  OPEN_TO_SCRIPTS;

  // Each adds what it reads to the document, which is the reader's.
  void DeserializeNodeTemplate(BinaryReader& binaryReader, uint16_t index, TbXml& tbXml);
  void DeserializeNode(BinaryReader& binaryReader, uint16_t index, TbXml& tbXml);
  void DeserializeStringPool(BinaryReader& binaryReader, TbXml& tbXml);
  void DeserializeValuePool(BinaryReader& binaryReader, TbXml& tbXml);

  HIDDEN static TbXmlPool ReadPool(BinaryReader& reader);
  HIDDEN static const char* ReadText(BinaryReader& reader);  // for ReadPackedText
};

}  // namespace game
