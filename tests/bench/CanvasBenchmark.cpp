/*
 * Measures drawing, touch, tweening and text layout. The canvas and tween benchmarks build their
 * scene from an empty loop, run one frame so that first-time work isn't counted, and reset the
 * loop afterwards because it is shared. Tweens and text layout each have a bare counterpart that
 * does only the core arithmetic or lookups, which shows how much the engine adds.
 */
#include <benchmark/benchmark.h>
#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H

#include "engine/core/text/Unicode.h"
#include "engine/scene/Loop.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/GraphicRaycaster.h"
#include "engine/ui/events/EventSystem.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "engine/ui/layout/LayoutGroup.h"

using namespace engine;

namespace {

// Half of the graphics are images and half are labels, one of each to a cell: 2000 graphics make
// 1000 cells. The canvas and the raycaster have to be there for drawing and for touches.
void FillCanvas(int64_t graphics) {
  Loop::Reset();
  SceneObject& canvas = SceneObject::Create("canvas");
  canvas.Add<Canvas>();
  canvas.Add<GraphicRaycaster>();
  canvas.Add<GridLayoutGroup>();
  for (int i = 0; i < graphics / 2; ++i) {
    SceneObject& cell = SceneObject::Create("cell", &canvas.GetTransform());
    cell.Add<Image>();
    SceneObject::Create("label", &cell.GetTransform()).Add<Text>().SetContent("Kunai");
  }
  // The first frame does the layout, so the timed ones start from a finished canvas.
  Loop::Frame();
}

void UnchangedFrameOfGraphics(benchmark::State& state) {
  FillCanvas(state.range(0));
  for (auto _ : state) Loop::Frame();
  Loop::Reset();
}
void TouchAmongGraphics(benchmark::State& state) {
  FillCanvas(state.range(0));
  // The result is otherwise unused, and the compiler could drop the search for it.
  for (auto _ : state) benchmark::DoNotOptimize(EventSystem::HitTopmost({600, 300}));
  Loop::Reset();
}

// So long that no tween ends while it is measured, which keeps the number of running tweens the
// same.
constexpr float kLongSeconds = 1e6;
constexpr int kTweens = 1000;

void StepOf1000Tweens(benchmark::State& state) {
  Loop::Reset();
  for (int i = 0; i < kTweens; ++i)
    Tweens::LocalMove(SceneObject::Create("moved").GetTransform(), Vector3(i), kLongSeconds);
  Loop::Frame();
  // Steps the tweens alone, without the rest of a frame.
  for (auto _ : state) Tweens::RunFrame();
  Loop::Reset();
}
// The yardstick for the tweens: the same number of transforms, eased from an array with no tween
// objects. For move i the target is (i, i, i), as above.
void PlainLoopOver1000Moves(benchmark::State& state) {
  struct Move {
    Transform* transform;
    Vector3 from, to;
    float elapsed, duration;
    Ease ease;
  };
  Loop::Reset();
  std::vector<Move> moves;
  for (int i = 0; i < kTweens; ++i)
    moves.push_back({&SceneObject::Create("moved").GetTransform(), Vector3(0), Vector3(i), 0, kLongSeconds,
                     Ease::OutQuad});
  Loop::Frame();
  for (auto _ : state) {
    // No frame runs inside the timed loop, so each pass advances by the time of the one frame
    // before it.
    auto step = float(Time::Delta());
    for (Move& move : moves)
      move.transform->SetLocalPosition(
          glm::mix(move.from, move.to, Eased(move.ease, (move.elapsed += step) / move.duration)));
  }
  Loop::Reset();
}

// Mixes Latin words, a colour tag and Chinese, so that the layout meets markup and more than one
// script.
constexpr std::string_view kChatLine =
    "Meet at the north gate after the guild war, and bring <color=#ffcc00>three scrolls</color> for the "
    "second boss. "
    "公会战结束后在北门集合，记得带上三个卷轴，第二个首领会用到。";

void LayOutAText(benchmark::State& state) {
  TextLayout layout;
  for (auto _ : state) layout.Place(kChatLine, {.size = 22}, {0, 0, 420, 200});
}
// Unscaled, which is FreeType's quickest way to them.
void BareAdvancesOfThatText(benchmark::State& state) {
  FT_Library library;
  FT_Face face;
  FT_Init_FreeType(&library);
  FT_New_Face(library, Font::DefaultFile().c_str(), 0, &face);
  for (auto _ : state) {
    FT_Fixed width = 0, advance;
    // Taking a character also shortens the rest, which is what ends the loop.
    for (std::string_view rest = kChatLine; !rest.empty(); width += advance)
      FT_Get_Advance(face, FT_Get_Char_Index(face, TakeCharacter(rest)), FT_LOAD_NO_SCALE, &advance);
    benchmark::DoNotOptimize(width);
  }
  // Frees the face along with the library.
  FT_Done_FreeType(library);
}

// Two sizes, to show how the cost of an unchanged frame grows with the number of graphics.
BENCHMARK(UnchangedFrameOfGraphics)->Arg(20)->Arg(2000);
BENCHMARK(TouchAmongGraphics)->Arg(2000);
BENCHMARK(StepOf1000Tweens);
BENCHMARK(PlainLoopOver1000Moves);
BENCHMARK(LayOutAText);
BENCHMARK(BareAdvancesOfThatText);

}  // namespace
