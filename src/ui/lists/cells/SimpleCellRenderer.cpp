/*
 * Gives a scripted cell a record and an index. SetData stores the record and hands it to the
 * script; a tap sends it first to the list above and then to the script.
 */
#include "ui/lists/cells/SimpleCellRenderer.h"

#include "engine/scene/SceneObject.h"
#include "ui/lists/cells/ISelectItem.h"

namespace game {

Value SimpleCellRenderer::Data() const {
  PATCHABLE(this);
  return mData;
}

void SimpleCellRenderer::SetData(const Value& value) {
  PATCHABLE(this, value);
  mData = value;
  mSetData(value);
}

int SimpleCellRenderer::Index() const {
  PATCHABLE(this);
  return mIndex;
}

void SimpleCellRenderer::SetIndex(int value) {
  PATCHABLE(this, value);
  mIndex = value;
}

void SimpleCellRenderer::SubClassReg() {
  PATCHABLE(this);
  CellRenderer::SubClassReg();
  // RegLua calls this after binding, when mScript can be read. With mUseLua off neither function
  // is read.
  ScriptController::Read(mScript.Get(), "onsetdata", mSetData);
  ScriptController::Read(mScript.Get(), "onselectitem", mSelectLCall);
}

void SimpleCellRenderer::SubClassUnReg() {
  PATCHABLE(this);
  CellRenderer::SubClassUnReg();
  mSelectFunc = nullptr;
  mSelectLCall = mSetData = nullptr;
}

void SimpleCellRenderer::OnPointerClick(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  // The flag is set even if no list is found, so the search isn't repeated. A cell moved after its
  // first tap still reports to the list it found then.
  if (!std::exchange(mLookup, true)) {
    Transform* parent = GetTransform().Parent();
    mSelectFunc = parent ? parent->GetSceneObject().Get<ISelectItem>() : nullptr;
  }
  if (mSelectFunc && mSelectFunc->onSelectItem) mSelectFunc->onSelectItem(Data());
  if (mSelectLCall) mSelectLCall(Data());
}

}  // namespace game
