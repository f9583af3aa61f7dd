#pragma once

#include "engine/ui/graphics/Text.h"
#include "ui/panels/IView.h"

namespace game {

// Counts the rain, and shows on which star it has fallen last.
class SamplePanel : public IView {
 public:
  void OnPreView() override {
    IView::OnPreView();
    mSubscriptions.Event("Rain", [this](const Value&) { mCount->SetContent(std::to_string(++mDrops)); });
  }

  Ref<Text> WIDGET(mCount, "Top/Count");
  Ref<SceneObject> WIDGET(mHint, "Hint", Widgets::kOptional);
  std::vector<Ref<Text>> WIDGET(mStars, "Stars/Star{}", 1, 3);
  int mDrops = 0;
};

}  // namespace game
