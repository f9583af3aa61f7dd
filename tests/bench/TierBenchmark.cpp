/*
 * Measures how long the extended config tables take to load, first as the content has them and
 * then with thousands of rows added. The constructor copies the tables, enlarges some, compiles
 * the copies and hands over the results; Load then sets up the managers and runs frames until the
 * loading is complete. The preparation stays outside the timed loop, so only the frames count.
 */
#include <benchmark/benchmark.h>

#include <pugixml.hpp>

#include "PackedContent.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "config/IConfigData.h"
#include "config/TableTest.h"
#include "config/loading/DataManager.h"
#include "engine/scene/SceneObject.h"
#include "session/gm/GMManager.h"
#include "world/loading/LoadingManager.h"

namespace game {
namespace {

namespace fs = std::filesystem;

// The content's tables, the large ones of the game's tier with as many rows as a real game has.
class LargeTier : public TableTest {
 public:
  explicit LargeTier(int rows) {
    const fs::path tables = mContent.folder / "tables", compiled = mContent.folder / "compiled";
    fs::copy("content/tables", tables, fs::copy_options::recursive);
    std::set<std::string> large{"npc", "equipment", "quest", "reward", "chapter", "func_npc", "world_npc"};
    // Erasing the name as it is found enlarges one file per name, even if two folders hold files
    // with the same stem.
    for (const auto& file : fs::recursive_directory_iterator(tables))
      if (file.is_regular_file() && large.erase(file.path().stem())) Enlarge(file.path(), rows);
    if (std::system(fmt::format("python3 tools/tables.py {} {}", tables.string(), compiled.string()).c_str()))
      throw Error("the tables don't compile");
    for (const auto& file : fs::recursive_directory_iterator(compiled)) {
      std::ifstream bytes(file.path(), std::ios::binary);
      if (file.is_regular_file())
        PutFile(file.path().lexically_relative(compiled).replace_extension(),
                {std::istreambuf_iterator(bytes), {}});
    }
  }

  void Load(benchmark::State& state) {
    SceneObject& launch = SceneObject::Create("Launch");
    launch.Add<PlayerPrefsManager>().SetSelectLanguage("en");
    launch.Add<LuaManager>();
    launch.Add<LoadingManager>();
    launch.Add<GMManager>();
    DataManager& tables = launch.Add<DataManager>();
    for (const Own<IConfigData>& table : MakeTier(ConfigTier::Extend)) tables.AddExtendConfig(table);
    tables.LoadExtendConfig();
    double longest = 0, frames = 0;
    // A second pass would find the tables already loaded and measure nothing, hence the single
    // iteration at the registration.
    for (auto _ : state)
      for (; !tables.CheckExtendLoadComplete(); ++frames) {
        auto start = std::chrono::steady_clock::now();
        Frame();
        // Dividing by one millisecond turns the duration into a plain number for the counter.
        longest = std::max(longest, (std::chrono::steady_clock::now() - start) /
                                        std::chrono::duration<double, std::milli>(1));
      }
    if (!mErrors.empty()) state.SkipWithError(mErrors.front().c_str());
    state.counters = {{"frames", frames}, {"longest ms", longest}};
    tables.Clear();
  }

 private:
  // An empty body makes the test class concrete, so the benchmark can create it without the test
  // runner.
  void TestBody() override {}

  void Enlarge(const fs::path& file, int rows) {
    pugi::xml_document document;
    document.load_file(file.c_str());
    pugi::xml_node root = document.first_child();
    // Each copy of the first row gets an ID of its own. With 5000 rows the first file takes
    // 90000000 to 90004999, and the next one starts at 90005000.
    for (int row = 0; row < rows; ++row) root.append_copy(root.first_child()).attribute("ID") = mNextId++;
    document.save_file(file.c_str());
  }

  PackedContent mContent;
  int mNextId = 90'000'000;  // some of the files fill the same map
};

void LoadOfTheGamesTier(benchmark::State& state) {
  LargeTier(int(state.range(0))).Load(state);
}
BENCHMARK(LoadOfTheGamesTier)->Arg(0)->Arg(5000)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace game
