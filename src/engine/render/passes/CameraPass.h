#pragma once

#include "engine/core/Markers.h"
#include "engine/core/Object.h"

namespace engine {

class Camera;
class RenderTarget;
class Shader;
enum class CameraMoment;

// One rendering of a camera: before culling, the visible surfaces, before rendering, the scene between its
// command buffers, after rendering, the chain of effects. An error of a hook ends that hook's call only.
class HIDDEN CameraPass {
 public:
  CameraPass(Camera& camera, Shader* replacement);
  ~CameraPass();
  CameraPass(const CameraPass&) = delete;

  static Camera* Current();
  void Run();

 private:
  template <class Hooks>
  Hooks* NextHooks(size_t& place) const;
  template <class Call>
  void CallHooks(Call call) const;
  void TellSurfaces() const;
  void RunBuffers(CameraMoment first, CameraMoment last) const;
  Own<RenderTarget> TakePicture() const;
  void RunEffects(Own<RenderTarget> picture) const;

  Camera& mCamera;
  Shader* mReplacement;
  CameraPass* mOuter;  // the pass during which this one was asked for
};

}  // namespace engine
