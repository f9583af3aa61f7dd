#pragma once

#include "engine/ui/UiComponent.h"

namespace engine {

// Says what size its object wants in a layout, in place of what its other components say. Negative: no wish.
class LayoutElement : public UiComponent {
 public:
  READABLE Vector2 MinSize() const { return mWishes.min; }
  void SetMinSize(const Vector2& size);
  READABLE Vector2 PreferredSize() const { return mWishes.preferred; }
  void SetPreferredSize(const Vector2& size);
  READABLE Vector2 FlexibleSize() const { return mWishes.flexible; }
  void SetFlexibleSize(const Vector2& weights);
  READABLE bool IgnoreLayout() const { return mWishes.ignored; }  // the group above leaves it alone
  void SetIgnoreLayout(bool ignored);

  HIDDEN void OnCopied(const Component& original) override;
  HIDDEN void OnEnabled() override;
  HIDDEN void OnDisabled() override;

 private:
  struct Wishes {
    Vector2 min{-1}, preferred{-1}, flexible{-1};
    bool ignored = false;
  };
  Wishes mWishes;
};

}  // namespace engine
