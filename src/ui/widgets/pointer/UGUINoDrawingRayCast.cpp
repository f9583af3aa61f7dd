/*
 * Empties its mesh whenever it is populated, and ignores requests to mark its vertices or material
 * as changed.
 */
#include "ui/widgets/pointer/UGUINoDrawingRayCast.h"

namespace game {

void UGUINoDrawingRayCast::SetVerticesDirty() {
  PATCHABLE(this);
}
void UGUINoDrawingRayCast::SetMaterialDirty() {
  PATCHABLE(this);
}
void UGUINoDrawingRayCast::OnPopulateMesh(VertexMesh& mesh) {
  PATCHABLE(this, mesh);
  mesh.Clear();
}

}  // namespace game
