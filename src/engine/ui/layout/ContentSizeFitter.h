#pragma once

#include <array>

#include "engine/ui/layout/LayoutController.h"

namespace engine {

// Gives its rectangle the size that the text, image or group beside it wants.
class ContentSizeFitter : public LayoutController {
 public:
  enum class Fit { Unconstrained, MinSize, PreferredSize };

  READABLE Fit HorizontalFit() const { return mFits[0]; }
  void SetHorizontalFit(Fit fit) { Change(mFits[0], fit); }
  READABLE Fit VerticalFit() const { return mFits[1]; }
  void SetVerticalFit(Fit fit) { Change(mFits[1], fit); }

  HIDDEN void ApplyLayout(int axis) override;
  HIDDEN void OnCopied(const Component& original) override;

 private:
  std::array<Fit, 2> mFits{};
};

}  // namespace engine
