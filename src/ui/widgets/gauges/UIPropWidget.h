#pragma once

#include <array>

#include "engine/ui/graphics/Graphic.h"

namespace game {

// A chart of five attributes around the rectangle's pivot. The rectangles below it mark its points.
class UNPATCHABLE UIPropWidget : public Graphic {
 public:
  static constexpr int MAX_PROP_COUNT = 5;
  static constexpr float ANIMATION_TIME = 0.8f;
  static constexpr float MAX_PROP_VALUE = 210;

  // Where each point is at the largest value, in shares of its corner: lower left, lower right, upper right,
  // and upper left for the last two.
  std::vector<Vector2> _maxPropVector;
  bool _withAnimation = true;  // not read
  float _currentTime = 0;      // nor this

  void SetPropList(const std::vector<float>& values, bool withAnimation);  // fewer than five are ignored
  void PlayAnimation();

  void OnCreated() override;
  void OnFrame() override;
  void OnPopulateMesh(VertexMesh& mesh) override;

 private:
  OPEN_TO_SCRIPTS;

  std::array<Vector2, MAX_PROP_COUNT> _propList{}, _currentList{};
  bool _isStartAnimation = false, _isAnimationFinish = false, _isSetValue = false;
  double _startTime = 0;
  std::vector<Ref<RectTransform>> mRectTransform;  // its own first
};

}  // namespace game
