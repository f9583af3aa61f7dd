#pragma once

#include <span>
#include <unordered_map>

#include "engine/assets/Picture.h"
#include "engine/core/Object.h"
#include "engine/core/math/Colors.h"

namespace engine {
class Font;
class Mesh;
class RenderTarget;
class Texture;
class VertexMesh;
}  // namespace engine

namespace display {

// How triangles are drawn.
struct HIDDEN Look {
  enum class Blend { None, Alpha, Add };
  enum class Depth { Ignore, Test, TestAndWrite };

  engine::Matrix toWorld{1};
  engine::Color color = engine::kWhite;
  const engine::Texture* texture = nullptr;
  engine::Font* font = nullptr;  // its atlas takes the texture's place
  Blend blend = Blend::Alpha;
  Depth depth = Depth::Ignore;
  bool lit = false;  // light and fog reach it, and the backs of its triangles are left out
};

// What holds for all that one camera draws.
struct HIDDEN Sight {
  engine::Matrix view{1}, projection{1};
  engine::Vector3 toLight{0, 1, 0};
  engine::Color light, ambient = engine::kWhite;
  engine::Color fog;  // its alpha is the fog's full strength
  float fogStart = 0, fogEnd = 1;
};

// All that we ask of OpenGL ES: one context without a window, one program, and the device's copies of
// textures.
class HIDDEN Device {
 public:
  // Made when it is first asked for. Raises an Error on a machine without a driver.
  static Device& Get();

  // Null is the screen; `part` is in shares of the target.
  void SetTarget(const engine::RenderTarget* target, const engine::Rectangle& part = {0, 0, 1, 1});
  void SetSight(const Sight& sight);
  void ClearColor(const engine::Color& color);
  void ClearDepth();

  void Draw(const engine::Mesh& mesh, std::span<const int32_t> triangles, const Look& look);
  void Draw(const engine::VertexMesh& mesh, const Look& look);

  // What is drawn next shows only where all of the shapes since the last ClearMask aren't transparent.
  void AddToMask(const engine::VertexMesh& shape, const Look& look);
  void ClearMask();

  void ReadScreen(engine::Picture& picture);
  void ForgetEndedTextures();

 private:
  struct Image {
    engine::Ref<engine::Object> original;
    uint32_t texture = 0, frame = 0, depth = 0;  // the last two of a target
    glm::ivec2 size{0};
    int64_t revision = -1;
  };

  Device();
  Image& ImageOf(const engine::Texture& texture);
  static void PrepareAsTarget(Image& image, const glm::ivec2& size);
  void BindTexture(const engine::Texture& texture);
  void BindAtlas(engine::Font& font);
  void Submit(std::span<const int32_t> triangles, size_t vertexCount, const Look& look);

  uint32_t mProgram = 0;
  Sight mSight;
  Image mScreen, mAtlas;
  std::unordered_map<int32_t, Image> mImages;  // by instance number
  int mMaskDepth = 0;
  bool mMasking = false;
};

}  // namespace display
