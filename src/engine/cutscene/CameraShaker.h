#pragma once

#include <vector>

#include "engine/core/Delegate.h"
#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

namespace engine {

// Shakes the picture of the camera on its object. The camera's object stays where it is, so whatever steers
// it isn't disturbed.
class CameraShaker : public Component {
 public:
  static inline Ref<CameraShaker> Instance;  // the one that was enabled last

  // Swings `shakes` times at `speed` radians a second, by the amounts times `distance` along and about the
  // camera's axes; each swing loses the share `decay`. `pingPong` swings to both sides instead of to one.
  // Shakes add up.
  void Shake(int shakes, const Vector3& amount, const Vector3& rotation, float distance, float speed,
             float decay, float uiShare, bool inGameTime, Delegate<void()> onDone, bool pingPong);
  void Cancel();  // without calling back

  READABLE bool IsShaking() const { return !mShakes.empty(); }
  READABLE const Vector3& Offset() const { return mOffset; }
  READABLE const Vector3& Turn() const { return mTurn; }
  READABLE const Vector2& UiOffset() const { return mUiOffset; }  // for panels that want to shake along

  HIDDEN void OnEnabled() override;
  HIDDEN void OnDisabled() override;
  HIDDEN void OnFrame() override;

 private:
  struct Running {
    int shakes;
    Vector3 amount, rotation;
    float speed, decay, uiShare;
    bool inGameTime, pingPong;
    Delegate<void()> onDone;
    double swings = 0;  // so far
  };

  void Apply();

  std::vector<Running> mShakes;
  Vector3 mOffset{0}, mTurn{0};
  Vector2 mUiOffset{0};
};

}  // namespace engine
