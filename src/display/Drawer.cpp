/*
 * Rebuilds the screen from the engine's log of draws and reads it back as a picture. The screen is
 * cleared, the logged draws are replayed in their order, and the canvases without a camera go on
 * top before the pixels are read. If no logged scene went to the screen, the cameras are drawn
 * directly instead. The steps share one Device, whose target and sight last until they are set
 * again.
 */
#include "display/Drawer.h"

#include <glm/gtc/matrix_transform.hpp>

#include "display/CanvasDrawer.h"
#include "display/Device.h"
#include "display/SceneDrawer.h"
#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/render/passes/DrawLog.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasWalk.h"
#include "engine/ui/graphics/VertexMesh.h"

namespace display {

using namespace engine;

namespace {

void CopyTexture(Device& device, const Draw& draw) {
  // A texture can't be read while it is drawn to, so a copy onto itself is skipped.
  if (!draw.source || draw.source.Get() == draw.target.Get()) return;
  constexpr Rectangle kWhole{0, 0, 1, 1};
  device.SetTarget(draw.target.Get(), draw.kind == Draw::Kind::Quad ? draw.part : kWhole);
  device.SetSight({});
  device.ClearColor({});
  VertexMesh quad;
  // The default sight has identity matrices, so -1 to 1 covers the whole target.
  quad.AddRectangle({-1, -1, 2, 2}, kWhite, kWhole);
  device.Draw(quad, {.texture = draw.source.Get()});
}

// Of a camera's rendering only the scene counts, and goes straight to where its effects would take it.
void Replay(Device& device, const Draw& draw) {
  if (draw.kind == Draw::Kind::Scene) {
    if (draw.camera && !draw.replacement) SceneDrawer(device, *draw.camera).Draw(draw.destination.Get());
  } else if (draw.camera || draw.kind == Draw::Kind::Surface) {
    return;
  } else if (draw.kind == Draw::Kind::Clear) {
    device.SetTarget(draw.target.Get());
    device.ClearColor(draw.color);
  } else {
    CopyTexture(device, draw);
  }
}

void DrawOverlays(Device& device) {
  device.SetTarget(nullptr);
  constexpr float kReach = CanvasWalk::kOutOfView;
  // One unit is one pixel of the screen, with the origin at the bottom left.
  device.SetSight({.projection = glm::orthoRH_NO<float>(0, float(Screen::Width()), 0, float(Screen::Height()),
                                                        -kReach, kReach)});
  for (Canvas* layer : Canvas::Layers())
    if (!layer->ViewCamera()) CanvasDrawer(device, Look::Depth::Ignore).Draw(*layer);
}

}  // namespace

void Drawer::Paint(Picture& picture) {
  Device& device = Device::Get();
  device.ForgetEndedTextures();
  device.SetTarget(nullptr);
  device.ClearColor(kBlack);
  device.ClearDepth();
  bool rendered = false;
  for (const Draw& draw : DrawLog::Draws()) {
    Replay(device, draw);
    // A scene without a destination went to the screen.
    rendered |= draw.kind == Draw::Kind::Scene && !draw.destination;
  }
  // Asked amid a frame, before its render phase.
  if (!rendered)
    for (Camera* camera : Camera::All()) SceneDrawer(device, *camera).Draw(camera->target.Get());
  DrawOverlays(device);
  device.ReadScreen(picture);
}

}  // namespace display
