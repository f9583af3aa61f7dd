#pragma once

#include <map>
#include "engine/audio/AudioClip.h"
#include "engine/audio/SoundEngine.h"
#include "engine/scene/Component.h"
#include "ui/lists/slots/SlotRecord.h"

namespace engine {
class RectTransform;
}  // namespace engine

namespace game {

// What CustomGrid and CSCustomGrid share: a pool with a cell and a record for each slot. It doesn't place the
// cells. A SmartGridEx or SmartCustomGrid beside it does, and tells the panel which slot needs a new record.
class SlotGrid : public Component {
 public:
  Ref<SceneObject> cellTemplate;
  std::string mAtlasPath;  // not read
  // The sound of a tap.
  Own<AudioClip> audioClip;
  SoundEvent akAudioEvent;
  float volume = 1, pitch = 1;

  // The slots' records; a new one gets its cell with the next rebuild.
  READABLE std::vector<Own<SlotRecord>>& Data();
  void AddGridItem(const Own<SlotRecord>& data);
  void ClearData();
  // A new record for a slot, and for all slots that show a real index.
  void UpdataGridItem(int wrapIndex, int realIndex, const Own<SlotRecord>& data);
  void UpdataGridItem(int realIndex, const Own<SlotRecord>& data);

  READABLE int Count() const;  // of its cells
  void HideAll();
  void SelectAll(bool flag);
  void Select(int index, bool flag);
  void ResetViewItem(Component& cell);
  void OnPlay();
  void Release(std::map<int, Ref<Component>>& grids);

  void OnCreated() override;
  void OnDestroyed() override;

 protected:
  OPEN_TO_SCRIPTS;

  // Makes all cells idle and inactive.
  HIDDEN void Park();
  HIDDEN Component* TakeIdle(int slot);
  HIDDEN void AddToPool(Component& cell, int slot);
  // Gives a slot's cell the slot's record.
  HIDDEN void Show(Component& cell, int slot, int realIndex);
  HIDDEN virtual Component& TakeCell(int slot) = 0;  // the slot's idle cell, or a new one

  Ref<RectTransform> mRect;
  std::vector<Own<SlotRecord>> mData;
  std::map<int, Ref<Component>> mFreeGrids, mUsedGrids;  // by slot
  std::vector<Ref<Component>> mPoolGrids;                // all, in the order of their slots
};

}  // namespace game
