/*
 * Compresses known contents with a separate script and checks that QuickLZ gives the same bytes
 * back, at levels 0 to 3. Damaged streams must make decompress() return false. The caller provides
 * the output here, so its size is part of what is tested.
 */
#include "net/QuickLZ.h"

#include <gtest/gtest.h>

#include <random>

#include "net/QuickLZStreams.h"

namespace game {
namespace {

using Bytes = std::vector<uint8_t>;

// Words and numbers, a long run and noise, as far apart as matches may be.
Bytes Mixed(size_t size) {
  // The fixed seed gives the same bytes in each run, so a failure can be repeated.
  std::mt19937 random(5);
  Bytes bytes;
  while (bytes.size() < size) {
    const char* words[] = {"Level", "Exp", "MoveSpeed", "HP", "the quick brown fox "};
    std::string_view word = words[random() % 5];
    bytes.insert(bytes.end(), word.begin(), word.end());
    bytes.insert(bytes.end(), {uint8_t(random() % 3), 0, 0, 0});
    if (random() % 50 == 0) bytes.insert(bytes.end(), random() % 700, uint8_t(random()));
    if (random() % 50 == 0) std::generate_n(std::back_inserter(bytes), 100, random);
  }
  // The last addition may overshoot, and this cuts the result to the exact size.
  bytes.resize(size);
  return bytes;
}

TEST(QuickLZ, InflatesWhatAnotherProgramCompressed) {
  std::vector<Content> contents;
  for (int level = 0; level <= 3; ++level) {
    contents.push_back({level, Mixed(140'000)});
    contents.push_back({level, Bytes(300, 'a')});
    for (size_t size = 1; size < 40; ++size) contents.push_back({level, Bytes(size, uint8_t(size))});
  }
  std::vector<Bytes> streams = QuickLZStreams(contents);
  // Streams and contents are paired by index below, so their counts must agree first.
  ASSERT_EQ(streams.size(), contents.size());
  for (size_t i = 0; i < contents.size(); ++i) {
    Bytes inflated(QuickLZ::sizeDecompressed(streams[i]));
    EXPECT_TRUE(QuickLZ::decompress(streams[i], inflated))
        << contents[i].level << " " << contents[i].bytes.size();
    EXPECT_TRUE(inflated == contents[i].bytes) << contents[i].level << " " << contents[i].bytes.size();
  }
}

TEST(QuickLZ, RefusesDamagedStreams) {
  std::vector<Content> contents;
  for (int level = 0; level <= 3; ++level) contents.push_back({level, Mixed(400)});
  for (Bytes stream : QuickLZStreams(contents)) {
    Bytes inflated(400);
    for (size_t size = 0; size < stream.size(); ++size)
      EXPECT_FALSE(QuickLZ::decompress(std::span(stream).first(size), inflated)) << size;
    // The stream is whole again, but the output is one byte too short for its 400.
    EXPECT_FALSE(QuickLZ::decompress(stream, std::span(inflated).first(399)));
    // 400 is 0x190, so its low byte goes from 0x90 to 0x98 without a carry and the stream now
    // claims 408.
    stream[5] += 8;  // the inflated size
    // With room for 408 bytes, the refusal must come from the stream's contents and not from a
    // short output.
    inflated.resize(408);
    EXPECT_FALSE(QuickLZ::decompress(stream, inflated));
  }
  // A match before anything came
  Bytes early = {0x4D, 20, 20, 1, 0, 0, 0x80, 0x10, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0};
  Bytes inflated(20);
  EXPECT_FALSE(QuickLZ::decompress(early, inflated));
}

}  // namespace
}  // namespace game
