/*
 * Fades the puddles by moving a blend in the set direction and writing it, with the keyword, to
 * global shader state in each frame. What the static methods set is therefore overwritten by a
 * running component's next frame.
 */
#include "world/weather/rain/PuddleDeamon.h"

#include "engine/render/materials/ShaderKeywords.h"
#include "engine/render/materials/ShaderValues.h"
#include "engine/scene/Time.h"

namespace game {

void PuddleDeamon::BlendIn() {
  PATCHABLE(this);
  flag = 1;
}

void PuddleDeamon::BlendOut() {
  PATCHABLE(this);
  flag = -1;
}

void PuddleDeamon::EnablePuddle() {
  PATCHABLE();
  ShaderKeywords::Set(puddleKeyword, true);
}

void PuddleDeamon::DisablePuddle() {
  PATCHABLE();
  ShaderKeywords::Set(puddleKeyword, false);
}

void PuddleDeamon::SetBlendAs1() {
  PATCHABLE();
  // Sets only the strength; the keyword is switched apart from it.
  ShaderValues::Global().SetFloat(puddleBlendPropId, 1);
}

void PuddleDeamon::OnFrame() {
  PATCHABLE(this);
  constexpr float kPerSecond = 0.45f, kUnseen = 0.01f;
  // A full fade takes about 2.2 seconds.
  blend = std::clamp(blend + flag * kPerSecond * float(Time::Delta()), 0.0f, 1.0f);
  ShaderValues::Global().SetFloat(puddleBlendPropId, blend);
  ShaderKeywords::Set(puddleKeyword, blend > kUnseen);
}

}  // namespace game
