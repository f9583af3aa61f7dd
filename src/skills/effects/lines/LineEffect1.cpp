/*
 * Draws one beam between two units, using the base's Beam for its instance and ends. Each update
 * searches again for whatever is missing, and the beam stays hidden until both ends are known.
 */
#include "skills/effects/lines/LineEffect1.h"

#include "net/values/ObjID.h"

namespace game {

LineEffect1::LineEffect1(bool isBossLine) : IsBossLine(isBossLine) {
  PATCHABLE_CONSTRUCTOR(this, isBossLine);
}

void LineEffect1::SetIUnit() {
  PATCHABLE(this);
  FindUnits();
  // An empty path makes FindBone return the model's own transform.
  const std::string_view point = IsBossLine ? "" : "Bip001 Spine2";
  FindBone(mSenderTrans, Sender, point);
  FindBone(mReceiverTrans, Receiver, point);
}

void LineEffect1::OnInit() {
  PATCHABLE(this);
  IEffect::OnInit();
  TheBeam().Begin(TakeInstance([this] { SetIUnit(); }));  // otherwise the first frame does
  TheBeam().Stretch(TheBeam().IsWhole());
}

void LineEffect1::OnUpdate() {
  PATCHABLE(this);
  IEffect::OnUpdate();
  SetIUnit();
  TheBeam().Stretch(TheBeam().IsWhole());
}

void LineEffect1::OnDestroy() {
  PATCHABLE(this);
  TheBeam().End();
  IEffect::OnDestroy();
}

}  // namespace game
