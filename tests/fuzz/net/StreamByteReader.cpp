/*
 * Runs a chosen series of reads on one reader, whose position carries over from each read to the
 * next. After a read, GetLength may not have gone down, nor up while GetRemain is negative.
 */
#include "net/codec/StreamByteReader.h"

#include "engine/core/Error.h"

// The first bytes pick the reads, the rest is read.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  // Ten bytes give 2 picks and 8 bytes to read.
  size_t reads = size / 4;
  StreamByteReader reader(std::span(data + reads, size - reads));
  std::string text;
  std::vector<uint8_t> bytes;
  ObjID object;
  uint32_t number;
  for (size_t i = 0; i < reads; ++i) {
    int32_t before = reader.GetLength();
    switch (data[i] % 8) {
      case 0:
        reader.ReadString(text);
        break;
      case 1:
        reader.ReadStringNoLen(text);
        break;
      // The same byte picks the read and its length, which may be negative: 250 leaves 2 and is -6
      // as int8_t.
      case 2:
        reader.ReadUnicodeLen(text, int8_t(data[i]));
        break;
      case 3:
        reader.ReadUserData(bytes);
        break;
      case 4:
        reader.ReadUserDataNoLen(bytes, int8_t(data[i]));
        break;
      case 5:
        reader.ReadObject(object);
        break;
      case 6:
        reader.ReadUInt16(number);
        break;
      case 7:
        try {
          reader.IncPosi(int8_t(data[i]));
        } catch (const Error&) {
        }
        // Skips the check below, because a negative step may rightly move the reader back.
        continue;
    }
    // IncPosi can leave it past the end, where nothing is read.
    if (reader.GetLength() < before || (reader.GetLength() > before && reader.GetRemain() < 0))
      __builtin_trap();
  }
  return 0;
}
