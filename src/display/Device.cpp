#include "display/Device.h"

#define EGL_NO_X11
#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <GLES3/gl3.h>
#undef EGL_NO_X11

#include "engine/device/Screen.h"
#include "engine/render/Mesh.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/text/Font.h"
#include "engine/ui/graphics/VertexMesh.h"

namespace display {

using namespace engine;

namespace {

enum Attribute : GLuint { kPlaceAttribute, kColorAttribute, kUvAttribute, kNormalAttribute };

// The uniforms have fixed places.
enum Uniform : GLint {
  kToView,
  kProjection,
  kNormals,
  kTint,
  kToLight,
  kLight,
  kAmbient,
  kFog,
  kFogRange,
  kCutoff
};

constexpr const char* kVertexProgram = R"(#version 310 es
layout(location = 0) in vec4 place;
layout(location = 1) in vec4 color;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec3 normal;
layout(location = 0) uniform mat4 toView;
layout(location = 1) uniform mat4 projection;
layout(location = 2) uniform mat3 normals;
layout(location = 3) uniform vec4 tint;
layout(location = 4) uniform vec3 toLight;
layout(location = 5) uniform vec3 light;
layout(location = 6) uniform vec3 ambient;
out vec4 shade;
out vec2 spot;
out float away;
void main() {
  vec4 seen = toView * place;
  vec3 facing = normals * normal;
  float lit = max(dot(facing, toLight), 0.0) / max(length(facing), 1e-20);
  shade = color * tint * vec4(ambient + light * lit, 1.0);
  spot = uv;
  away = -seen.z;
  gl_Position = projection * seen;
})";

constexpr const char* kPixelProgram = R"(#version 310 es
precision highp float;
uniform sampler2D image;
layout(location = 7) uniform vec4 fog;
layout(location = 8) uniform vec2 fogRange;
layout(location = 9) uniform vec2 cutoff;  // the least alpha of the texture that shows, and of the result
in vec4 shade;
in vec2 spot;
in float away;
out vec4 pixel;
void main() {
  vec4 texel = texture(image, spot);
  if (texel.a < cutoff.x) discard;
  vec4 own = shade * texel;
  float haze = fog.a * clamp((away - fogRange.x) / fogRange.y, 0.0, 1.0);
  pixel = vec4(mix(own.rgb, fog.rgb, haze), max(own.a, cutoff.y));
})";

void OpenContext() {
  EGLDisplay display = eglGetPlatformDisplay(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
  if (display == EGL_NO_DISPLAY) display = eglGetDisplay(EGL_DEFAULT_DISPLAY);
  const EGLint version[] = {EGL_CONTEXT_MAJOR_VERSION, 3, EGL_CONTEXT_MINOR_VERSION, 1, EGL_NONE};
  EGLContext context = eglInitialize(display, nullptr, nullptr)
                           ? eglCreateContext(display, EGL_NO_CONFIG_KHR, EGL_NO_CONTEXT, version)
                           : EGL_NO_CONTEXT;
  if (context == EGL_NO_CONTEXT || !eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, context))
    throw Error("this machine has no OpenGL ES 3.1 (EGL error {:#x})", eglGetError());
}

GLuint LinkProgram() {
  GLuint program = glCreateProgram();
  for (auto [kind, text] :
       {std::pair{GL_VERTEX_SHADER, kVertexProgram}, {GL_FRAGMENT_SHADER, kPixelProgram}}) {
    GLuint shader = glCreateShader(GLenum(kind));
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    glAttachShader(program, shader);
  }
  glLinkProgram(program);
  GLint linked = 0;
  glGetProgramiv(program, GL_LINK_STATUS, &linked);
  if (linked) return program;
  std::array<char, 1024> why{};
  glGetProgramInfoLog(program, GLsizei(why.size()), nullptr, why.data());
  throw Error("the drawer's program can't be linked: {}", why.data());
}

// Vertices are read where they lie: meshes change without notice, and ours are small.
void SetAttribute(Attribute attribute, const void* first, int floats, size_t stride) {
  glEnableVertexAttribArray(attribute);
  glVertexAttribPointer(attribute, floats, GL_FLOAT, GL_FALSE, GLsizei(stride), first);
}

template <class T>
void SetAttribute(Attribute attribute, const std::vector<T>& list, size_t count, const Vector4& otherwise) {
  if (list.size() == count) return SetAttribute(attribute, list.data(), sizeof(T) / sizeof(float), sizeof(T));
  glDisableVertexAttribArray(attribute);
  glVertexAttrib4fv(attribute, &otherwise.x);
}

void SetSampling(GLint shrinking, GLint enlarging, GLint wrap) {
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, shrinking);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, enlarging);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
}

void Switch(GLenum feature, bool on) {
  (on ? glEnable : glDisable)(feature);
}

}  // namespace

Device& Device::Get() {
  static Device& device = *new Device;
  return device;
}

Device::Device() {
  OpenContext();
  mProgram = LinkProgram();
  glUseProgram(mProgram);
  glEnable(GL_SCISSOR_TEST);
  glDepthFunc(GL_LEQUAL);
  glGenTextures(1, &mScreen.texture);
  glGenTextures(1, &mAtlas.texture);
}

Device::Image& Device::ImageOf(const Texture& texture) {
  Image& image = mImages[texture.InstanceNumber()];
  if (!image.texture) glGenTextures(1, &image.texture);
  image.original = const_cast<Texture*>(&texture);
  return image;
}

void Device::ForgetEndedTextures() {
  std::erase_if(mImages, [](const auto& entry) {
    const Image& image = entry.second;
    if (image.original) return false;
    glDeleteTextures(1, &image.texture);
    glDeleteFramebuffers(1, &image.frame);
    glDeleteRenderbuffers(1, &image.depth);
    return true;
  });
}

void Device::PrepareAsTarget(Image& image, const glm::ivec2& size) {
  if (!image.frame) {
    glGenFramebuffers(1, &image.frame);
    glGenRenderbuffers(1, &image.depth);
  }
  glBindFramebuffer(GL_FRAMEBUFFER, image.frame);
  if (std::exchange(image.size, size) == size) return;
  glBindTexture(GL_TEXTURE_2D, image.texture);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, size.x, size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
  SetSampling(GL_LINEAR, GL_LINEAR, GL_CLAMP_TO_EDGE);
  glBindRenderbuffer(GL_RENDERBUFFER, image.depth);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, size.x, size.y);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, image.texture, 0);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, image.depth);
  glScissor(0, 0, size.x, size.y);
  glDepthMask(GL_TRUE);
  glClearColor(0, 0, 0, 0);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

void Device::SetTarget(const RenderTarget* target, const Rectangle& part) {
  ClearMask();
  Vector2 size =
      target ? Vector2(target->Width(), target->Height()) : Vector2(Screen::Width(), Screen::Height());
  PrepareAsTarget(target ? ImageOf(*target) : mScreen, size);
  glm::ivec4 pixels = glm::round(Vector4(part.x, part.y, part.width, part.height) * Vector4(size, size));
  glViewport(pixels.x, pixels.y, pixels.z, pixels.w);
  glScissor(pixels.x, pixels.y, pixels.z, pixels.w);
}

void Device::SetSight(const Sight& sight) {
  mSight = sight;
  glUniformMatrix4fv(kProjection, 1, GL_FALSE, &sight.projection[0].x);
  glUniform3fv(kToLight, 1, &sight.toLight.x);
  glUniform2f(kFogRange, sight.fogStart, std::max(sight.fogEnd - sight.fogStart, 0.001f));
}

void Device::ClearColor(const Color& color) {
  glClearColor(color.r, color.g, color.b, color.a);
  glClear(GL_COLOR_BUFFER_BIT);
}

void Device::ClearDepth() {
  glDepthMask(GL_TRUE);
  glClear(GL_DEPTH_BUFFER_BIT);
}

void Device::BindTexture(const Texture& texture) {
  Image& image = ImageOf(texture);
  glBindTexture(GL_TEXTURE_2D, image.texture);
  if (image.frame || std::exchange(image.revision, texture.Revision()) == texture.Revision()) return;
  // A target that nothing was drawn into yet is clear.
  const Picture blank(1, 1);
  const Picture& pixels = dynamic_cast<const RenderTarget*>(&texture) ? blank : texture.Pixels();
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, pixels.Width(), pixels.Height(), 0, GL_RGBA, GL_UNSIGNED_BYTE,
               pixels.Bytes());
  bool repeats = texture.wrap == Texture::Wrap::Repeat;
  GLint filter = texture.filter == Texture::Filter::Point ? GL_NEAREST : GL_LINEAR;
  // What repeats lies on the ground and runs into the distance, where it would flicker.
  if (repeats) glGenerateMipmap(GL_TEXTURE_2D);
  SetSampling(repeats ? GL_LINEAR_MIPMAP_LINEAR : filter, filter, repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE);
}

void Device::BindAtlas(Font& font) {
  glBindTexture(GL_TEXTURE_2D, mAtlas.texture);
  if (mAtlas.revision == font.AtlasRevision()) return;
  glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, Font::kAtlasSize, Font::kAtlasSize, 0, GL_RED, GL_UNSIGNED_BYTE,
               font.Atlas().data());
  mAtlas.revision = font.AtlasRevision();
  SetSampling(GL_LINEAR, GL_LINEAR, GL_CLAMP_TO_EDGE);
  for (GLenum channel : {GL_TEXTURE_SWIZZLE_R, GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B})
    glTexParameteri(GL_TEXTURE_2D, channel, GL_ONE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_A, GL_RED);
}

void Device::Draw(const Mesh& mesh, std::span<const int32_t> triangles, const Look& look) {
  size_t count = mesh.vertices.size();
  SetAttribute(kPlaceAttribute, mesh.vertices, count, {});
  SetAttribute(kColorAttribute, mesh.colors, count, Vector4(1));
  SetAttribute(kUvAttribute, mesh.uv, count, Vector4(0));
  SetAttribute(kNormalAttribute, mesh.normals, count, Vector4(kUp, 0));
  Submit(triangles, count, look);
}

void Device::Draw(const VertexMesh& mesh, const Look& look) {
  if (mesh.vertices.empty()) return;
  const UiVertex& first = mesh.vertices.front();
  SetAttribute(kPlaceAttribute, &first.position, 3, sizeof(first));
  SetAttribute(kColorAttribute, &first.color, 4, sizeof(first));
  SetAttribute(kUvAttribute, &first.uv, 2, sizeof(first));
  glDisableVertexAttribArray(kNormalAttribute);
  Submit(mesh.triangles, mesh.vertices.size(), look);
}

void Device::Submit(std::span<const int32_t> triangles, size_t vertexCount, const Look& look) {
  // Scripts fill meshes too.
  if (std::ranges::any_of(triangles, [&](int32_t corner) { return size_t(corner) >= vertexCount; })) return;
  if (look.font) {
    BindAtlas(*look.font);
  } else {
    BindTexture(look.texture ? *look.texture : *Texture::White());
  }

  Matrix toView = mSight.view * look.toWorld;
  glm::mat3 normals = look.lit ? glm::transpose(glm::inverse(glm::mat3(look.toWorld))) : glm::mat3(1);
  glUniformMatrix4fv(kToView, 1, GL_FALSE, &toView[0].x);
  glUniformMatrix3fv(kNormals, 1, GL_FALSE, &normals[0].x);
  glUniform4fv(kTint, 1, &look.color.r);
  glUniform3fv(kLight, 1, &(look.lit ? mSight.light : kBlack).r);
  glUniform3fv(kAmbient, 1, &(look.lit ? mSight.ambient : kWhite).r);
  glUniform4f(kFog, mSight.fog.r, mSight.fog.g, mSight.fog.b, look.lit ? mSight.fog.a : 0);
  bool opaque = look.blend == Look::Blend::None;
  glUniform2f(kCutoff, opaque || mMasking ? 0.5f : 0, opaque ? 1 : 0);

  Switch(GL_BLEND, !opaque);
  glBlendFuncSeparate(GL_SRC_ALPHA, look.blend == Look::Blend::Add ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA, GL_ONE,
                      GL_ONE_MINUS_SRC_ALPHA);
  Switch(GL_DEPTH_TEST, look.depth != Look::Depth::Ignore);
  glDepthMask(look.depth == Look::Depth::TestAndWrite);
  Switch(GL_CULL_FACE, look.lit);
  glFrontFace(glm::determinant(glm::mat3(toView)) < 0 ? GL_CW : GL_CCW);  // a mirror turns them round
  glDrawElements(GL_TRIANGLES, GLsizei(triangles.size()), GL_UNSIGNED_INT, triangles.data());
}

// The stencil counts the shapes that cover a pixel.
void Device::AddToMask(const VertexMesh& shape, const Look& look) {
  glEnable(GL_STENCIL_TEST);
  glStencilFunc(GL_EQUAL, mMaskDepth, ~0u);
  glStencilOp(GL_KEEP, GL_KEEP, GL_INCR);
  glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
  mMasking = true;
  Draw(shape, look);
  mMasking = false;
  glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
  glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
  glStencilFunc(GL_EQUAL, ++mMaskDepth, ~0u);
}

void Device::ClearMask() {
  if (std::exchange(mMaskDepth, 0) == 0) return;
  glClear(GL_STENCIL_BUFFER_BIT);
  glDisable(GL_STENCIL_TEST);
}

void Device::ReadScreen(Picture& picture) {
  SetTarget(nullptr);
  glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_TRUE);  // nothing shines through a screen
  ClearColor(kBlack);
  glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
  if (glm::ivec2(picture.Width(), picture.Height()) != mScreen.size)
    picture = Picture(mScreen.size.x, mScreen.size.y);
  glReadPixels(0, 0, picture.Width(), picture.Height(), GL_RGBA, GL_UNSIGNED_BYTE, picture.Bytes());
}

}  // namespace display
