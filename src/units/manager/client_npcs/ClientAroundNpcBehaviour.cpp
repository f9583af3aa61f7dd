/*
 * Each frame, while mAround is set, turns the object and its offset from Pos by the same angle
 * about the upright axis, so it keeps its distance and height.
 */
#include "units/manager/client_npcs/ClientAroundNpcBehaviour.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"

namespace game {

void ClientAroundNpcBehaviour::OnStartAround() {
  PATCHABLE(this);
  mAround = true;
}

void ClientAroundNpcBehaviour::OnStopAround() {
  PATCHABLE(this);
  mAround = false;
}

void ClientAroundNpcBehaviour::OnFrame() {
  PATCHABLE(this);
  if (mAround) CheckAroundNpc();
}

void ClientAroundNpcBehaviour::CheckAroundNpc() {
  PATCHABLE(this);
  if (AroundSpeed <= 0) return;
  // At 90 degrees a second, a frame of 0.02 s turns it by 1.8 degrees.
  Quaternion turn = FromEuler({0, AroundSpeed * float(Time::Delta()), 0});
  Transform& place = GetTransform();
  place.SetPosition(Pos + turn * (place.Position() - Pos));
  place.SetRotation(turn * place.Rotation());
}

}  // namespace game
