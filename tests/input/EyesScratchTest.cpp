/*
 * Lets a running game be steered from outside through files. Play waits for a file of commands,
 * has Do carry out each line, and publishes the answers in a second file; Where turns the place in
 * a command into a point on the screen. The variable EYES switches the test on and begins the
 * names of its files, so several runs can go on side by side. Game state lasts from one command
 * file to the next.
 */
#include <fstream>
#include <sstream>
#include <thread>

#include "app/events/ClientEventManager.h"
#include "Lua.h"
#include "camera/CameraManager.h"
#include "engine/input/Keyboard.h"
#include "engine/render/Camera.h"
#include "engine/scene/Time.h"
#include "input/FightPanelTest.h"

namespace game {

class EyesScratch : public FightPanelTest {
 protected:
  void SetUp() override {
    // Without the variable the test is skipped, so an ordinary run of the suite does not wait here
    // for commands.
    if (!std::getenv("EYES")) GTEST_SKIP();
    // EYES_RAW leaves out the fight panel's preparation and does only that of GameTest.
    if (std::getenv("EYES_RAW")) GameTest::SetUp();
    else FightPanelTest::SetUp();
  }
  // Keeps the base fixtures' TearDown from running after the session.
  void TearDown() override {}

  // Understands "600,400" as a point, "@3" as unit 3, and anything else as a widget's name. What
  // is not found throws, which Play reports as the command's result.
  static Vector2 Where(const std::string& text) {
    auto comma = text.find(',');
    // A comma alone does not make a point: the text must also begin with a digit or a minus, so a
    // name such as "a,b" is still looked up as a widget.
    if (comma != text.npos && (isdigit(text[0]) || text[0] == '-'))
      return {std::stof(text), std::stof(text.substr(comma + 1))};
    if (text[0] == '@') {  // a unit by number, its middle
      IUnitObject* unit = Find(std::stoi(text.substr(1)));
      if (!unit) throw Error("no unit {}", text);
      return Vector2(CameraManager::Instance->mCurrentCamera->WorldToScreen(unit->Position() + Vector3(0, 1, 0)));
    }
    SceneObject* widget = Widget(text);
    if (!widget) throw Error("not shown: {}", text);
    return PlaceOf(*widget);
  }

  std::string Do(const std::string& line) {
    std::istringstream in(line);
    std::string verb;
    in >> verb;
    // Takes what is left of the line, spaces included, so it has to be called after the fixed
    // arguments have been read. With nothing left it gives an empty string.
    auto rest = [&] {
      std::string text;
      std::getline(in >> std::ws, text);
      return text;
    };
    // An argument left off at the end keeps its default, because a read at the end of the stream
    // does not touch the variable: "frame 3" becomes Frames(3, 0.03125).
    if (verb == "frame") { int n = 1; double s = 0.03125; in >> n >> s; Frames(n, s); return ""; }
    if (verb == "play") { double s = 1; in >> s; Play(s); return ""; }
    // Plays in steps of 1/64 and settles the servers before every eighth: "play60 1" makes 64
    // frames and settles 8 times.
    if (verb == "play60") { double s = 1; in >> s; for (int i = 0; i < s * 64; ++i) { if (i % 8 == 0) PlayServer::Settle(mServers); Frame(1 / 64.0); } return ""; }
    // The finger comes before the place, and the place is read as one word, so a widget name with
    // spaces works with "tap" but not here.
    if (verb == "press") { int f; std::string w; in >> f >> w; Press(Where(w), f); return ""; }
    if (verb == "slide") { int f, n = 8; std::string w; in >> f >> w >> n; Slide(Where(w), n, f); return ""; }
    if (verb == "release") { int f; in >> f; Release(f); return ""; }
    if (verb == "cancel") { int f; in >> f; Pointer::Cancel(f); Frame(); return ""; }
    if (verb == "tap") { Tap(Where(rest())); Play(0.3); return ""; }
    if (verb == "wheel") { float n; in >> n; Pointer::TurnWheel(n, {600, 400}); Frame(); return ""; }
    if (verb == "key") { std::string k; int d; in >> k >> d;
      static const std::map<std::string, KeyCode> keys{{"W", KeyCode::W}, {"S", KeyCode::S}, {"A", KeyCode::A}, {"D", KeyCode::D}, {"J", KeyCode::J}, {"Q", KeyCode::Q}, {"Space", KeyCode::Space}, {"F1", KeyCode::F1}, {"F2", KeyCode::F2}, {"F3", KeyCode::F3}, {"Escape", KeyCode::Escape}};
      // 1 holds the key down, 0 lets it go and 2 goes through PressKey. A key missing from the
      // table throws and is reported as a failure.
      if (d == 2) { PressKey(keys.at(k)); Frame(); } else { Keyboard::SetDown(keys.at(k), d); Frame(); } return ""; }
    if (verb == "order") { Order(Json::parse(rest())); return ""; }
    // A single command is wrapped in an array so that one loop serves both forms. The servers
    // settle before the commands and again after them, which "quick" leaves out.
    if (verb == "send") { Json c = Json::parse(rest()); PlayServer::Settle(mServers); for (auto& one : c.is_array() ? c : Json::array({c})) mServer.Do(one); PlayServer::Settle(mServers); return ""; }
    // Like "tap" but without the 0.3 played afterwards, so the next command meets the moment right
    // after the touch.
    if (verb == "tapq") { Tap(Where(rest())); return ""; }
    if (verb == "quick") { mServer.Do(Json::parse(rest())); Play(0.05); return ""; }
    if (verb == "scene") { int id; in >> id; std::string more = rest(); return GoToScene(id, more.empty() ? Json::object() : Json::parse(more)) ? "there" : "NOT READY"; }
    if (verb == "npc") { int n, c; float x, y, z; in >> n >> c >> x >> y >> z; std::string more = rest(); AddNpc(n, c, {x, y, z}, more.empty() ? Json::object() : Json::parse(more)); return ""; }
    if (verb == "player") { int n; float x, y, z; in >> n >> x >> y >> z; std::string more = rest(); AddPlayer(n, {x, y, z}, more.empty() ? Json::object() : Json::parse(more)); return ""; }
    if (verb == "change") { int n; in >> n; Change(n, Json::parse(rest())); return ""; }
    if (verb == "locate") { int n; float x, y, z; in >> n >> x >> y >> z; Locate(n, {x, y, z}); return ""; }
    if (verb == "remove") { int n; in >> n; Remove(n); return ""; }
    if (verb == "buff") { int n, b, u; in >> n >> b >> u; std::string more = rest(); AddBuff(n, b, u, more.empty() ? Json::object() : Json::parse(more)); return ""; }
    if (verb == "sent") { int id; in >> id; return Told(id); }
    if (verb == "pic") { SavePicture("/tmp/w19e/pics/" + rest() + ".png"); return ""; }
    if (verb == "at") { Vector2 p = Where(rest()); return fmt::format("{:.0f},{:.0f}", p.x, p.y); }
    if (verb == "text") return TextAt(rest());
    if (verb == "shown") return Widget(rest()) ? "yes" : "no";
    if (verb == "role") { Vector3 p = Role().Position(); return fmt::format("{:.2f} {:.2f} {:.2f}", p.x, p.y, p.z); }
    if (verb == "cam") { auto& t = CameraManager::Instance->mCurrentCamera->GetTransform(); Vector3 p = t.Position(), f = t.Forward();
      return fmt::format("at {:.2f} {:.2f} {:.2f} looks {:.2f} {:.2f} {:.2f} distance {:.2f}", p.x, p.y, p.z, f.x, f.y, f.z, glm::distance(p, Role().Position())); }
    // The path is one word and the depth defaults to 3. "/" skips the widget search, and a name
    // that is no widget is tried among all scene objects.
    if (verb == "tree") { std::string out; int depth = 3; std::string path; in >> path >> depth; SceneObject* w = path == "/" ? nullptr : Widget(path); if (!w) w = SceneObject::Find(path); if (!w) return "not there"; Tree(w->GetTransform(), 0, depth, out); return out; }
    // The rest of the line becomes the arguments of a Lua call: "say 1+1, 'a'" answers "2 a". The
    // text returns as an event that the listener in Play appends to mSaid. Counting with
    // select('#') and using tostring lets nil values through.
    if (verb == "say") { mSaid.clear(); Lua("local function say(...) local t = {} for i = 1, select('#', ...) do t[i] = tostring((select(i, ...))) end ClientEventManager.Instance:DispatchEvent('EyesSay', table.concat(t, ' ')) end say(" + rest() + ")"); return mSaid; }
    // Runs whole statements instead of one argument list; they may call say several times, each
    // call adding a line. Without such a call the answer is empty.
    if (verb == "lua") { mSaid.clear(); Lua("local function say(...) local t = {} for i = 1, select('#', ...) do t[i] = tostring((select(i, ...))) end ClientEventManager.Instance:DispatchEvent('EyesSay', table.concat(t, ' ')) end " + rest()); return mSaid; }
    // Reports only what has been added since the last time, by remembering how many errors were
    // already given out.
    if (verb == "errors") { std::string out; auto errors = Errors(); for (size_t i = mErrorsSeen; i < errors.size(); ++i) out += errors[i] + "\n"; mErrorsSeen = errors.size(); return out; }
    return "what?";
  }
  // Writes one line for each object, indented by two spaces a level. The start counts as level 0,
  // so a depth of 3 shows four levels.
  static void Tree(Transform& t, int depth, int most, std::string& out) {
    SceneObject& o = t.GetSceneObject();
    out += std::string(depth * 2, ' ') + o.Name() + (o.IsActive() ? "" : " (off)");
    // Such an object is active and yet cannot be seen, which "(off)" alone would not reveal.
    if (t.LocalScale() == Vector3(0)) out += " (scaled away)";
    if (Text* text = o.Get<Text>()) out += " \"" + text->Content() + "\"";
    out += "\n";
    if (depth < most)
      for (int i = 0; i < t.ChildCount(); ++i) Tree(t.Child(i), depth + 1, most, out);
  }
  // Collects the output of one "say" or "lua" command; both clear it before they run.
  std::string mSaid;
  size_t mErrorsSeen = 0;
};

TEST_F(EyesScratch, Play) {
  const std::string folder = std::string("/tmp/w19e/") + std::getenv("EYES");
  // Must be in place before the first command, or the Lua verbs would answer nothing.
  ClientEventManager::Instance->AddEventListener("EyesSay", [this](const Value& v) { mSaid += v.ToText() + "\n"; });
  // The temporary stream is closed at the end of this statement, so the file is complete before
  // the wait begins and can serve as the sign to start.
  std::ofstream(folder + ".ready") << "ready";
  // Set anew with each command file; thirty minutes without one end the test.
  auto last = std::chrono::steady_clock::now();
  while (std::chrono::steady_clock::now() - last < std::chrono::minutes(30)) {
    // Read as soon as it can be opened, so the sender has to put the file in place complete, for
    // instance by renaming it.
    std::ifstream in(folder + ".in");
    if (!in) {
      std::this_thread::sleep_for(std::chrono::milliseconds(20));
      continue;
    }
    last = std::chrono::steady_clock::now();
    std::string line;
    std::ofstream out(folder + ".part");
    bool quit = false;
    while (std::getline(in, line)) {
      if (line.empty() || line[0] == '#') continue;
      if (line == "quit") { quit = true; break; }
      std::string result;
      try {
        result = Do(line);
      } catch (const std::exception& e) {
        // A failed line is answered like any other and the lines after it still run.
        result = std::string("FAILED: ") + e.what();
      }
      if (!result.empty()) out << "> " << line << "\n" << result << "\n";
      // Keeps the answers so far on disk, should a later command bring the process down.
      out.flush();
    }
    std::string errors = Do("errors");
    if (!errors.empty()) out << "ERRORS\n" << errors;
    out.close();
    // The commands are removed before the answers appear under their final name. A sender that
    // waits for the answers can then write its next file without losing it here, and never reads a
    // half-written answer.
    std::filesystem::remove(folder + ".in");
    std::filesystem::rename(folder + ".part", folder + ".out");
    // Leaves only now, so that the answers given before "quit" are still published.
    if (quit) return;
  }
}

}  // namespace game
