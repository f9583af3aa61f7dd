/*
 * Pins down the byte forms that the stream writer and reader use, little-endian and with a length
 * of four bytes before strings and user data. The expected bytes are written out by hand, so a
 * mistake shared by writer and reader can't hide. Failed reads return false and leave the output
 * alone, while moving the position past the end throws.
 */
#include "engine/core/Error.h"
#include "net/codec/BitUtils.h"
#include "net/codec/StreamByteReader.h"
#include "net/codec/StreamByteWriter.h"

namespace game {
namespace {

using Bytes = std::vector<uint8_t>;

Bytes Written(const StreamByteWriter& writer) {
  // GetData() spans the whole capacity, so only the first GetLength() bytes are what was written.
  return Bytes(writer.GetData().begin(), writer.GetData().begin() + writer.GetLength());
}

TEST(StreamByteWriter, WritesTheWireForms) {
  StreamByteWriter writer(4);
  writer.WriteString("abc");
  writer.WriteString("");
  // Only the low 16 bits go out: FE FF.
  writer.WriteUInt16(0x1FFFE);
  writer.WriteInt64(-2);
  writer.WriteFloat(1.5f);
  writer.WriteObject(ObjID(1, 0x02030405));
  writer.WriteUserData(Bytes{9, 8});
  // The field is exactly 8 bytes of UTF-16, with the last two kept for the zero. Three units fit,
  // so the third character keeps only the first half of its surrogate pair (3D D8) and the rest is
  // dropped.
  writer.WriteUnicodeLen("a\xE4\xB8\xAD\xF0\x9F\x98\x80zzzz", 8);
  EXPECT_EQ(Written(writer), (Bytes{4,    0,    0,    0,    'a',  'b',  'c',  0,    1,    0,    0, 0, 0,
                                    0xFE, 0xFF, 0xFE, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0, 0, 0xC0,
                                    0x3F, 1,    0,    0,    0,    5,    4,    3,    2,    2,    0, 0, 0,
                                    9,    8,    'a',  0,    0x2D, 0x4E, 0x3D, 0xD8, 0,    0}));
}

TEST(StreamByteWriter, Grows) {
  StreamByteWriter writer(4);
  writer.WriteUserDataNoLen(Bytes(5, 1));
  // Five bytes don't fit into 4, so the capacity doubles to 8. Further down, 100 bytes exceed a
  // doubling and get exactly 100.
  EXPECT_EQ(writer.GetData().size(), 8u);
  writer.Seek(0);
  writer.WriteUserDataNoLen(Bytes(100, 2));
  EXPECT_EQ(writer.GetData().size(), 100u);
  EXPECT_THROW(writer.IncPosi(1), Error);
  StreamByteReader& reader = StreamByteReader::Load(Bytes{1, 2}, 2);
  EXPECT_THROW(reader.IncPosi(3), Error);
  uint8_t byte;
  EXPECT_FALSE(reader.ReadUInt8(byte));

  uint8_t buffer[2] = {7, 7};
  StreamByteWriter& shared = StreamByteWriter::Load(buffer);
  // Four bytes outgrow the caller's two, so the result lies in other storage. The caller's array
  // holds neither its 7 nor the written 1.
  shared.WriteUInt32(0x04030201);
  EXPECT_EQ(Written(shared), (Bytes{1, 2, 3, 4}));
  EXPECT_EQ(buffer[0], 0);
}

TEST(StreamByteReader, ReadsTheWireForms) {
  Bytes data{0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0x2C, 1, 'a', 0,    0,    0, 'b',
             0,    'x',  0xC3, 0,    3,    0,    0, 0,   0xC3, 0xA9, 7};
  StreamByteReader& reader = StreamByteReader::Load(data);
  int32_t number;
  uint32_t unsigned_number;
  int16_t word;
  std::string text;
  // Eight bits are read without a sign, so FF is 255, but the 16 bits of ReadInt16() are signed,
  // so FF FF is -1.
  EXPECT_TRUE(reader.ReadInt8(number) && number == 255);
  EXPECT_TRUE(reader.ReadInt16(number) && number == -1);
  EXPECT_TRUE(reader.ReadUInt16(unsigned_number) && unsigned_number == 65535);
  EXPECT_TRUE(reader.ReadWord(word) && word == 300);
  // Uses up all 6 bytes although the text ends at the first zero unit; the 'b' behind it is
  // skipped.
  EXPECT_TRUE(reader.ReadUnicodeLen(text, 6) && text == "a");
  EXPECT_TRUE(reader.ReadStringNoLen(text) && text == "x\xEF\xBF\xBD");  // a cut-off character
  // The length of 3 counts a terminator, and the last byte is dropped as such even though it is 7.
  EXPECT_TRUE(reader.ReadString(text) && text == "\xC3\xA9");
  EXPECT_EQ(reader.GetRemain(), 0);
}

TEST(StreamByteReader, RefusesWhatIsCutOff) {
  std::string text = "before";
  ObjID object(1, 2);
  Bytes bytes;
  struct {
    Bytes data;
    std::function<bool(StreamByteReader&)> read;
    // Where the reader stands after the failure: behind a length or half an object that was read,
    // or at 0 where nothing comes before the data.
    int32_t position;
  } cases[] = {
      {{0, 0, 0, 0}, [&](auto& reader) { return reader.ReadString(text); }, 4},
      {{5, 0, 0, 0, 'a', 'b'}, [&](auto& reader) { return reader.ReadString(text); }, 4},
      {{0xFF, 0xFF, 0xFF, 0xFF, 'a'}, [&](auto& reader) { return reader.ReadString(text); }, 4},
      {{'a', 'b'}, [&](auto& reader) { return reader.ReadStringNoLen(text); }, 0},
      {{'a', 0, 0}, [&](auto& reader) { return reader.ReadUnicodeLen(text, 4); }, 0},
      {{'a', 0, 0}, [&](auto& reader) { return reader.ReadUnicodeLen(text, -2); }, 0},
      {{9, 9, 9, 9, 9}, [&](auto& reader) { return reader.ReadObject(object); }, 4},
      {{0, 0, 0, 0x80, 9}, [&](auto& reader) { return reader.ReadUserData(bytes); }, 4},
  };
  for (auto& [data, read, position] : cases) {
    StreamByteReader reader(data);
    EXPECT_FALSE(read(reader));
    EXPECT_EQ(reader.GetLength(), position);
  }
  // None of the failed reads has touched its output, not even after reading the first half of the
  // object.
  EXPECT_EQ(text, "before");
  EXPECT_EQ(object, ObjID(1, 2));
}

TEST(BitUtils, PacksFields) {
  uint16_t word = 0;
  // 9 goes into bits 4 to 7: 9 << 4 = 0x90. Those four bits hold at most 15, and a field must end
  // by bit 15.
  EXPECT_TRUE(BitUtils::MakeValue_16(word, 9, 4, 7, true));
  EXPECT_EQ(word, 0x90);
  EXPECT_FALSE(BitUtils::MakeValue_16(word, 2, 4, 7, true));    // taken
  EXPECT_FALSE(BitUtils::MakeValue_16(word, 16, 8, 11, true));  // too large
  EXPECT_FALSE(BitUtils::MakeValue_16(word, 1, 8, 16, false));
  word = 0x0F9A;
  EXPECT_EQ(BitUtils::GetValue(word, 4, 7), 9u);
  // Reading a field also clears it: the 9 is gone from 0x0F9A.
  EXPECT_EQ(word, 0x0F0A);
}

}  // namespace
}  // namespace game
