/*
 * Generates one table as XML text and times how its rows are filled, from the binary form that a
 * script makes of it and from the text itself through pugixml. The column lists below are macros
 * that are expanded for both row classes, for the generator and for the text reader, so that these
 * agree on names, types and order. Making and compiling the text stay outside the timed loops, as
 * does freeing the rows.
 */
#include <benchmark/benchmark.h>

#include <filesystem>
#include <fstream>
#include <pugixml.hpp>
#include <sstream>

#include "config/RowMap.h"

// Loading a table of 20,000 rows with 40 columns into its rows, from the client's binary form and, beside it,
// from the same table as text.

using namespace game;

namespace {

// clang-format off
#define TEXTS(X) X(Name) X(Photo) X(Script) X(Resource) X(Effect) X(Description) X(Pack) X(Limit)
#define REALS(X) X(Speed) X(Radius) X(Scale) X(Weight)
#define BYTES(X) X(Color) X(Tab) X(Job) X(Use) X(Sell) X(Clip)
// With the ID, the 8 texts, 4 reals, 6 bytes and 21 whole numbers make the 40 columns. A column
// added to a numeric list reaches both classes, the generator and the text reader by itself; a new
// text must also be written out in MakeText.
#define WHOLES(X) X(Type) X(Level) X(Price) X(Sort) X(Count) X(Capital) X(Jump) X(Day) X(Time) X(Group) X(Part) \
  X(Star) X(Way) X(Cost) X(Base) X(Bid) X(Buy) X(Main) X(Sub) X(Min) X(Seal)
// clang-format on

class Item : public Object {
 public:
  int64_t COLUMN(ID);
#define X(name) std::string COLUMN(name);
  TEXTS(X)
#undef X
#define X(name) float COLUMN(name);
  REALS(X)
#undef X
#define X(name) uint8_t COLUMN(name);
  BYTES(X)
#undef X
#define X(name) int COLUMN(name);
  WHOLES(X)
#undef X
};

// The same for the text, filled field by field.
class PlainItem : public Object {
 public:
  int64_t ID = 0;
#define X(name) std::string name;
  TEXTS(X)
#undef X
#define X(name) float name = 0;
  REALS(X)
#undef X
#define X(name) uint8_t name = 0;
  BYTES(X)
#undef X
#define X(name) int name = 0;
  WHOLES(X)
#undef X
};

// What an item catalogue looks like: names of its own for each row, icons that some share, and a few scripts
// and effects.
std::string MakeText() {
  std::string text = "<items>\n";
  uint32_t random = 1;
  // A small generator with a fixed start, so both benchmarks get the same text. It wraps at 32
  // bits and uses the upper 16, so the limit must not exceed 65536. The first call makes
  // 1015568748, of which 15496 is left, and so the first row gets icon 496.
  auto next = [&](uint32_t below) { return (random = random * 1664525 + 1013904223) / 65536 % below; };
  for (int id = 1'000'001; id <= 1'020'000; ++id) {
    text += fmt::format("  <item ID=\"{}\" Name=\"item_name_{}\" Photo=\"Textures/Item/icon_{}\"", id, id,
                        next(5000));
    text +=
        fmt::format(" Script=\"ItemScript{}\" Resource=\"Prefab/Effect/Common/drop_{}\"", next(40), next(20));
    text += fmt::format(" Effect=\"{}\" Description=\"item_description_{}\"", next(500), id);
    text += fmt::format(" Pack=\"{},{}\" Limit=\"\"", next(1000), next(100));
// Eighths from 0 to 124.875, which a float holds exactly.
#define X(name) text += fmt::format(" " #name "=\"{}\"", next(1000) / 8.0);
    REALS(X)
#undef X
#define X(name) text += fmt::format(" " #name "=\"{}\"", next(200));
    BYTES(X)
#undef X
#define X(name) text += fmt::format(" " #name "=\"{}\"", next(30000));
    WHOLES(X)
#undef X
    text += "/>\n";
  }
  return text + "</items>\n";
}

std::string Compile(const std::string& text) {
  // The process number in the name keeps benchmarks that run at the same time out of each other's
  // folder.
  std::string folder = std::filesystem::temp_directory_path() / fmt::format("table-benchmark-{}", getpid());
  std::filesystem::create_directories(folder);
  // The stream is a temporary, closed at the end of this statement, so the file is complete before
  // the script reads it.
  std::ofstream(folder + "/item.xml") << text;
  // The path of the script is relative, so the benchmark has to be started from the folder that
  // contains tools. If the script fails there is nothing to measure, and the program ends here.
  if (std::system(fmt::format("python3 tools/tables.py {0} {0}", folder).c_str()) != 0) std::abort();
  std::ifstream compiled(folder + "/item.bytes", std::ios::binary);
  std::string bytes = (std::stringstream() << compiled.rdbuf()).str();
  std::filesystem::remove_all(folder);
  return bytes;
}

void TableFromBinaryForm(benchmark::State& state) {
  Own<Object> file = Make<TextAsset>(Compile(MakeText()));
  for (auto _ : state) {
    RowMap<int64_t, Item> items;
    ConfigFile(file).Reload(items, "items/item", &Item::ID);
    if (items.size() != 20'000) state.SkipWithError("rows are missing");
    // Freeing 20,000 rows would otherwise count as loading time, when the map goes out of scope at
    // the end of the pass.
    state.PauseTiming();
    items.clear();
    state.ResumeTiming();
  }
}
BENCHMARK(TableFromBinaryForm)->Unit(benchmark::kMillisecond);

void TableFromTextWithPugixml(benchmark::State& state) {
  std::string text = MakeText();
  for (auto _ : state) {
    tsl::ordered_map<int64_t, Own<PlainItem>> items;
    pugi::xml_document document;
    // load_buffer parses a copy and leaves the text as it is, so the next pass can read it again;
    // the copying is part of the measured time.
    document.load_buffer(text.data(), text.size());
    for (const pugi::xml_node& node : document.child("items").children("item")) {
      Own<PlainItem> item = Make<PlainItem>();
      pugi::xml_attribute hint = node.first_attribute();  // columns come in order, which spares the search
      // Each lookup starts at the hint and moves it behind the attribute found. The fields
      // therefore have to be read in the order in which MakeText writes them; any other order
      // would still find them, but with longer searches.
      item->ID = node.attribute("ID", hint).as_llong();
#define X(name) item->name = node.attribute(#name, hint).as_string();
      TEXTS(X)
#undef X
#define X(name) item->name = node.attribute(#name, hint).as_float();
      REALS(X)
#undef X
#define X(name) item->name = uint8_t(node.attribute(#name, hint).as_int());
      BYTES(X)
#undef X
#define X(name) item->name = node.attribute(#name, hint).as_int();
      WHOLES(X)
#undef X
      items.insert_or_assign(item->ID, std::move(item));
    }
    if (items.size() != 20'000) state.SkipWithError("rows are missing");
    state.PauseTiming();
    items.clear();
    // Drops the parsed tree while the clock stands still, as its destructor would run inside the
    // timing.
    document.reset();
    state.ResumeTiming();
  }
}
BENCHMARK(TableFromTextWithPugixml)->Unit(benchmark::kMillisecond);

}  // namespace
