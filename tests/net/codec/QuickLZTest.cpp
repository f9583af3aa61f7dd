/*
 * Runs streams made by a separate script through QuickLZ::Inflate() and compares the result with
 * the contents they came from. Inflate() takes a buffer from the caller and returns a span; an
 * empty span means that the stream was refused. One buffer serves many streams in turn, so a
 * result is compared before the next call.
 */
#include "net/codec/QuickLZ.h"

#include <gtest/gtest.h>

#include <random>

#include "net/codec/QuickLZStreams.h"

namespace game {
namespace {

using Bytes = std::vector<uint8_t>;

// Words and numbers, a long run and noise, as far apart as matches may be.
Bytes MixedBytes(size_t size) {
  // Seeded with a constant, so that script and test meet the same contents in each run.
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
  bytes.resize(size);
  return bytes;
}

TEST(QuickLZ, InflatesWhatAnotherProgramCompressed) {
  std::vector<Content> contents;
  for (int level = 0; level <= 3; ++level) {
    contents.push_back({level, MixedBytes(140'000)});
    contents.push_back({level, Bytes(300, 'a')});
    // Starts at 1, since an empty content couldn't be told from a refused stream.
    for (size_t size = 1; size < 40; ++size) contents.push_back({level, Bytes(size, uint8_t(size))});
  }
  std::vector<Bytes> streams = QuickLZStreams(contents);
  ASSERT_EQ(streams.size(), contents.size());
  // Kept across sizes: after 140,000 bytes come 300, and the returned span must still have just
  // the length of its own stream.
  Bytes buffer;
  for (size_t i = 0; i < contents.size(); ++i) {
    std::span<const uint8_t> inflated = QuickLZ::Inflate(streams[i], buffer);
    EXPECT_TRUE(std::ranges::equal(inflated, contents[i].bytes))
        << contents[i].level << " " << contents[i].bytes.size();
  }
}

TEST(QuickLZ, RefusesDamagedStreams) {
  std::vector<Content> contents;
  for (int level = 0; level <= 3; ++level) contents.push_back({level, MixedBytes(400)});
  Bytes buffer;
  for (Bytes stream : QuickLZStreams(contents)) {
    // Cuts the stream at each length from 0 to one byte short of the whole.
    for (size_t size = 0; size < stream.size(); ++size)
      EXPECT_TRUE(QuickLZ::Inflate(std::span(stream).first(size), buffer).empty()) << size;
    // The low byte of 400 (0x190) rises from 0x90 to 0x98, so the stream claims 408 bytes that it
    // doesn't hold.
    stream[5] += 8;  // the inflated size
    EXPECT_TRUE(QuickLZ::Inflate(stream, buffer).empty());
  }
  // A match before anything came
  Bytes early = {0x45, 20, 20, 1, 0, 0, 0x80, 0x10, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0};
  EXPECT_TRUE(QuickLZ::Inflate(early, buffer).empty());
}

}  // namespace
}  // namespace game
