/*
 * Draws a tether of four beams between the sender's hands and four points on the receiver. OnInit
 * takes the instances, and each update looks again for missing units and bones before it moves the
 * beam ends. The four are shown or hidden together.
 */
#include "skills/effects/lines/LineEffect.h"

namespace game {

// The order must match Beams: the first two points belong to the left hand, the last two to the
// right.
std::array<std::string_view, 4> TetherEffect::ReceiverPoints() const {
  return {"body_bone01/body_bone02/body_bone03", "body_bone01/body_bone37/body_bone38/body_bone39",
          "body_bone01/body_bone02/bone15", "body_bone01/body_bone42/body_bone43/body_bone44"};
}

std::array<std::string_view, 4> LineEffect3::ReceiverPoints() const {
  return {"Bip001 L Hand", "Bip001 L UpperArm", "Bip001 R Hand", "Bip001 R UpperArm"};
}

// The beams refer to fields of this object, so a fresh array sees the current values and must not
// outlive the effect.
std::array<IEffect::Beam, 4> TetherEffect::Beams() {
  return {{
      {mEffect1, mStart1, mEnd1, mSenderTransLHand, mReceiverTransL1},
      {mEffect2, mStart2, mEnd2, mSenderTransLHand, mReceiverTransL2},
      {mEffect3, mStart3, mEnd3, mSenderTransRHand, mReceiverTransR1},
      {mEffect4, mStart4, mEnd4, mSenderTransRHand, mReceiverTransR2},
  }};
}

void TetherEffect::SetIUnit() {
  PATCHABLE(this);
  FindUnits();
  FindBone(mSenderTransLHand, Sender, "Bip001 L Hand");
  FindBone(mSenderTransRHand, Sender, "Bip001 R Hand");
  const std::array beams = Beams();
  for (size_t i = 0; i < beams.size(); ++i) FindBone(beams[i].to, Receiver, ReceiverPoints()[i]);
}

void TetherEffect::OnInit() {
  PATCHABLE(this);
  IEffect::OnInit();
  for (const Beam& beam : Beams())
    beam.Begin(TakeInstance([this] { SetIUnit(); }));  // otherwise the first frame does
  Stretch();
}

void TetherEffect::OnUpdate() {
  PATCHABLE(this);
  IEffect::OnUpdate();
  SetIUnit();
  Stretch();
}

void TetherEffect::Stretch() {
  const std::array beams = Beams();
  // One missing point hides all four beams, so a partial tether is not seen.
  const bool isWhole = std::ranges::all_of(beams, &Beam::IsWhole);
  for (const Beam& beam : beams) beam.Stretch(isWhole);
}

void TetherEffect::OnDestroy() {
  PATCHABLE(this);
  for (const Beam& beam : Beams()) beam.End();
  IEffect::OnDestroy();
}

}  // namespace game
