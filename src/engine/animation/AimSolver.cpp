/*
 * Copies the positions of targets into aim points; a controller also switches its solver's weight
 * between 1 and 0.
 */
#include "engine/animation/AimSolver.h"

#include "engine/scene/Transform.h"

namespace engine {

void AimSolver::OnAfterFrame() {
  if (target) aimPoint = target->Position();
}

void AimController::OnAfterFrame() {
  if (!solver) return;
  solver->weight = target ? 1 : 0;
  if (target) solver->aimPoint = target->Position();
}

}  // namespace engine
