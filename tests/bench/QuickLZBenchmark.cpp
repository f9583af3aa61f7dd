/*
 * Times the inflating of one long message, packed by QuickLZ at levels 1 to 3 and by zlib. Both
 * take their content from Objects and count the inflated bytes, so their rates can be compared
 * directly; the labels show how small each made it.
 */
#include <benchmark/benchmark.h>
#include <zlib.h>

#include <random>

#include "net/codec/QuickLZ.h"
#include "net/codec/QuickLZStreams.h"
#include "net/messages/ServerMessage.h"

// A long message of the kind that the server compresses: 100 KB of objects with their properties.
static std::vector<uint8_t> Objects() {
  // The fixed seed gives the same content in each call.
  std::mt19937 random(1);
  ServerMessage message = ServerMessage(131).I16(500);
  for (int object = 1; object <= 500; ++object) {
    message.Object(1000 + object, 1)
        .I32(0)
        .Position(random() % 30000, 0, random() % 30000, float(random() % 7));
    // The 25 properties announced here are the 24 numbers and the one text that follow; the counts
    // must change together.
    message.Destination(random() % 30000, 0, random() % 30000, 0, 400, 1000, 0, 1).I16(25);
    // About three of four values depend on the index alone and so recur from object to object,
    // which gives the compressor something to find.
    for (int i = 0; i < 24; ++i) message.I16(i).I32(random() % 4 ? i * 100 : random() % 5000);
    message.I16(24).Text(fmt::format("npc_{}", random() % 100));
  }
  std::span<const uint8_t> bytes = message;
  return {bytes.begin(), bytes.end()};
}

static void InflateQuickLZ(benchmark::State& state) {
  std::vector<uint8_t> content = Objects();
  std::vector<uint8_t> stream = QuickLZStreams({{int(state.range(0)), content}})[0];
  std::vector<uint8_t> buffer;
  for (auto _ : state) benchmark::DoNotOptimize(game::QuickLZ::Inflate(stream, buffer));
  state.SetBytesProcessed(state.iterations() * content.size());
  state.SetLabel(fmt::format("{} of {} bytes", stream.size(), content.size()));
}
BENCHMARK(InflateQuickLZ)->DenseRange(1, 3);

static void InflateZlib(benchmark::State& state) {
  std::vector<uint8_t> content = Objects();
  uLongf size = compressBound(content.size());
  std::vector<uint8_t> stream(size);
  compress(stream.data(), &size, content.data(), content.size());
  for (auto _ : state) {
    // On entry this is the room in the output, and uncompress overwrites it with the length
    // written, so it is set again in each pass.
    uLongf inflated = content.size();
    benchmark::DoNotOptimize(uncompress(content.data(), &inflated, stream.data(), size));
  }
  state.SetBytesProcessed(state.iterations() * content.size());
  state.SetLabel(fmt::format("{} of {} bytes", size, content.size()));
}
BENCHMARK(InflateZlib);
