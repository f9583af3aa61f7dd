#pragma once

#include <deque>
#include <tuple>
#include <vector>

#include "display/Device.h"
#include "engine/render/Mesh.h"

namespace engine {
class Camera;
class Canvas;
class Material;
class Renderer;
}  // namespace engine

namespace display {

// Draws what one camera sees: the background, what is opaque, and then what is transparent and the camera's
// canvases, by their sorting orders and from far to near.
class HIDDEN SceneDrawer {
 public:
  SceneDrawer(Device& device, const engine::Camera& camera) : mDevice(device), mCamera(camera) {}

  void Draw(const engine::RenderTarget* target);

 private:
  // A sub-mesh with a material, or a layer of a canvas.
  struct Item {
    std::tuple<bool, int, int, float> order;  // transparent, sorting order, queue, nearness
    const engine::Mesh* mesh = nullptr;
    size_t subMesh = 0;
    Look look{};
    engine::Canvas* layer = nullptr;
  };

  void DrawBackground();
  void DrawSky(const engine::Material& sky);
  Sight CameraSight() const;
  float Nearness(const engine::Vector3& point) const;
  void Collect(const engine::Renderer& renderer);
  void CollectCanvases();

  Device& mDevice;
  const engine::Camera& mCamera;
  std::vector<Item> mItems;
  std::deque<engine::Mesh> mScratch;  // what renderers without a mesh of their own look like
};

}  // namespace display
