/*
 * Notes down state changes and draws in a list and replays them later in the same order. Recording
 * touches no global shader value and logs no draw; it only appends commands. Execute walks the
 * list with a running state of target, viewport and matrices, and hands each draw, completed with
 * that state, to the DrawLog. It leaves the list as it is, so a buffer can run again until Clear
 * empties it.
 */
#include "engine/render/passes/CommandBuffer.h"

#include "engine/render/Renderer.h"
#include "engine/render/passes/DrawLog.h"

namespace engine {

// The kind decides which fields count: a state command uses one part of draw, a global value uses
// property with either number or the matrix in draw.
struct CommandBuffer::Command {
  enum class Kind { Target, Viewport, Matrices, GlobalFloat, GlobalMatrix, Draw };

  Kind kind;
  Draw draw{};  // what to draw, or the part of the state that is set
  int property = 0;
  float number = 0;
};

CommandBuffer::CommandBuffer() = default;
CommandBuffer::~CommandBuffer() = default;

void CommandBuffer::Clear() {
  mCommands.clear();
}

int CommandBuffer::Count() const {
  return int(mCommands.size());
}

void CommandBuffer::SetTarget(RenderTarget* target) {
  mCommands.push_back({Command::Kind::Target, {.target = ShareOwnership(target)}});
}

void CommandBuffer::SetViewport(const Rectangle& pixels) {
  mCommands.push_back({Command::Kind::Viewport, {.part = pixels}});
}

void CommandBuffer::SetMatrices(const Matrix& view, const Matrix& projection) {
  mCommands.push_back({Command::Kind::Matrices, {.viewProjection = projection * view}});
}

void CommandBuffer::ClearTarget(const Color& color) {
  mCommands.push_back({Command::Kind::Draw, {.kind = Draw::Kind::Clear, .color = color}});
}

void CommandBuffer::SetGlobalFloat(ShaderProperty property, float value) {
  mCommands.push_back({Command::Kind::GlobalFloat, {}, property.Id(), value});
}

// The matrix travels in the draw's viewProjection, but Execute goes by the kind, so it doesn't
// become the matrix of later draws.
void CommandBuffer::SetGlobalMatrix(ShaderProperty property, const Matrix& value) {
  mCommands.push_back({Command::Kind::GlobalMatrix, {.viewProjection = value}, property.Id()});
}

void CommandBuffer::DrawSurface(Renderer& renderer, Material* material, int subMesh) {
  Draw draw{.kind = Draw::Kind::Surface, .material = ShareOwnership(material), .surface = &renderer};
  draw.subMesh = subMesh;
  mCommands.push_back({Command::Kind::Draw, std::move(draw)});
}

// The target stays set afterwards: a surface noted next is drawn into it too. The empty braces
// skip the camera, which DrawLog::Add fills in.
void CommandBuffer::Blit(Texture* source, RenderTarget* target, Material* material, int pass) {
  SetTarget(target);
  mCommands.push_back(
      {Command::Kind::Draw, {Draw::Kind::Blit, {}, ShareOwnership(material), pass, ShareOwnership(source)}});
}

void CommandBuffer::Execute() const {
  // Each run starts afresh with the screen as target and an identity matrix, whereas global values
  // that it sets outlast it.
  Draw state{};
  for (const Command& command : mCommands) {
    switch (command.kind) {
      case Command::Kind::Target:
        state.target = command.draw.target;
        break;
      case Command::Kind::Viewport:
        state.part = command.draw.part;
        break;
      case Command::Kind::Matrices:
        state.viewProjection = command.draw.viewProjection;
        break;
      case Command::Kind::GlobalFloat:
        ShaderValues::Global().SetFloat(command.property, command.number);
        break;
      case Command::Kind::GlobalMatrix:
        ShaderValues::Global().SetMatrix(command.property, command.draw.viewProjection);
        break;
      case Command::Kind::Draw:
        Draw draw = command.draw;
        draw.target = state.target;
        draw.part = state.part;
        draw.viewProjection = state.viewProjection;
        DrawLog::Add(std::move(draw));
    }
  }
}

}  // namespace engine
