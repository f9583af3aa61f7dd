/*
 * Times two kinds of grid while they scroll and a panel of rich texts while their contents change.
 * The scrolling benchmarks share ScrolledContent, which builds the view, and ScrollSteps, which
 * moves the grid and has it wrap its cells; they differ in how the rows get their heights. Each
 * runs with 100 and with 10,000 rows, so its two results show whether the cost of a step grows
 * with the list. Loop::Reset is called before and after each scene.
 */
#include <benchmark/benchmark.h>

#include "engine/scene/Loop.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasUpdates.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"
#include "ui/lists/smart/SmartCustomGrid.h"
#include "ui/lists/smart/SmartGridEx.h"
#include "ui/richtext/InlineManager.h"
#include "ui/richtext/InlineText.h"
#include "ui/richtext/SpriteGraphic.h"

using namespace game;

namespace {

RectTransform& AddRectangle(Transform* parent, const Vector2& size) {
  auto& rect = SceneObject::Create("part", parent).Add<RectTransform>();
  rect.SetSizeDelta(size);
  return rect;
}

// The content of a view that shows 6 of its 10 cells.
SceneObject& ScrolledContent() {
  Loop::Reset();
  RectTransform& view = AddRectangle(nullptr, {400, 600});
  RectTransform& content = AddRectangle(&view, {400, 600});
  auto& scroll = view.GetSceneObject().Add<ScrollRect>();
  scroll.content = &content;
  scroll.horizontal = false;
  for (int i = 0; i < 10; ++i) AddRectangle(&content, {400, 100});
  return content.GetSceneObject();
}

// To and fro over the first 50 rows, a third of one in each step.
template <class Grid>
void ScrollSteps(benchmark::State& state, Grid& grid) {
  int step = 0;
  for (auto _ : state) {
    // Steps 0, 150 and 299 give a y of 5250, 300 and 5217: the content runs down to 300 and back
    // in moves of 33, against rows of 100, and makes no jump when the count wraps at 300.
    grid.GetTransform().SetLocalPosition({0, 300 + 33 * std::abs(step++ % 300 - 150), 0});
    grid.WrapContent();
  }
  Loop::Reset();
}

void ScrollStepInEqualRows(benchmark::State& state) {
  auto& grid = ScrolledContent().Add<SmartGridEx>();
  grid.maxIndex = int(state.range(0));
  grid.RePosition();
  ScrollSteps(state, grid);
}

void ScrollStepInUnequalRows(benchmark::State& state) {
  auto& grid = ScrolledContent().Add<SmartCustomGrid>();
  grid.arrangeType = ArrangeType::Vertical;
  // Heights go 70, 90, 110 and round again, so a row's place can't be had by multiplying its index
  // by one height.
  for (int i = 0; i < state.range(0); ++i) grid.AddSmartCustomGridItem({400, 70 + i % 3 * 20, 0}, true);
  ScrollSteps(state, grid);
}

void RebuildRichTexts(benchmark::State& state) {
  Loop::Reset();
  SceneObject& panel = SceneObject::Create("panel");
  panel.SetActive(false);
  panel.Add<Canvas>();
  auto atlas = Make<SpriteAsset>();
  SpriteInforGroup& face = *atlas->listSpriteGroup.emplace_back(Make<SpriteInforGroup>());
  face.tag = "emoji_01";
  face.listSpriteInfor.push_back(Make<SpriteInfor>());
  AddRectangle(&panel.GetTransform(), {}).GetSceneObject().Add<SpriteGraphic>();
  InlineManager& manager = panel.Add<InlineManager>();
  manager.loadsOnFirstUse = true;
  std::vector<InlineText*> texts;
  for (int i = 0; i < state.range(0); ++i)
    texts.push_back(&AddRectangle(&panel.GetTransform(), {400, 60}).GetSceneObject().Add<InlineText>());
  panel.SetActive(true);
  manager.UseAtlases({atlas});

  const std::string lines[] = {"[-1#Kaito_chatname1_7001]: meet at the gate [0#emoji_01]",
                               "[0#emoji_01] on my way"};
  size_t turn = 0;
  for (auto _ : state) {
    // The two lines take turns, so a text is never given the string that it got in the pass
    // before.
    for (InlineText* text : texts) text->SetContent(lines[turn % 2]);
    ++turn;
    CanvasUpdates::Run();
  }
  // Both lines hold one picture, drawn with four vertices, so 10 texts must give 40. Any other
  // count means that the passes did not build the pictures they were to time.
  if (panel.GetInChildren<SpriteGraphic>()->Mesh().vertices.size() != 4 * texts.size())
    state.SkipWithError("no pictures");
  Loop::Reset();
}

BENCHMARK(ScrollStepInEqualRows)->Arg(100)->Arg(10'000);
BENCHMARK(ScrollStepInUnequalRows)->Arg(100)->Arg(10'000);
BENCHMARK(RebuildRichTexts)->Arg(10)->Arg(100)->Arg(1000);

}  // namespace
