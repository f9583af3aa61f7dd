/*
 * Loads the machines, mounts and map points of the camps' war and looks them up. Machines and
 * mounts are found by id alone. A map point can be found by id, for its positions, or by a place
 * in the scene.
 */
#include "features/pvp/wars/VantorWarData.h"

#include "config/ConfigFile.h"

namespace game {

void VantorWarData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"vantor_war_machine", {this, &VantorWarData::LoadMachinesComplete}},
      {"vantor_war_mount", {this, &VantorWarData::LoadMountsComplete}},
      {"world_war_minimap", {this, &VantorWarData::LoadMapComplete}},
  });
}

void VantorWarData::Clear() {
  PATCHABLE(this);
  ClearWith(mMachineDic, mMountDic);
}

void VantorWarData::LoadMachinesComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mMachineDic, "Object/Property", &WarMachineItem::id);
}

void VantorWarData::LoadMountsComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mMountDic, "Object/Property", &WarMountItem::id);
}

void VantorWarData::LoadMapComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // The one callback here that marks mLoaded.
  ConfigFile(o).Reload(mWarMapDic, "world_war_minimaps/world_war_minimap", &WarMapItem::ID).Mark(mLoaded);
}

WarMachineItem* VantorWarData::GetMachineDataById(int id) {
  PATCHABLE(id);
  return mMachineDic.Find(id);
}

WarMountItem* VantorWarData::GetMountDataById(int id) {
  PATCHABLE(id);
  return mMountDic.Find(id);
}

WarMapItem* VantorWarData::GetWarMapItemUIPosByNpcPos(const Vector3& pos) {
  PATCHABLE(pos);
  for (const auto& [id, point] : mWarMapDic)
    if (glm::length((point->ScenePos - pos) * Vector3(1, 0, 1)) < 1) return point.Get();
  return nullptr;
}

Vector2 VantorWarData::GetWarFlagUIPos(int id) {
  PATCHABLE(id);
  // An unknown id gives (0, 0), which a caller can't tell from a point that lies there.
  return mWarMapDic.Get(id, &WarMapItem::UIPos, Vector2(0));
}

Vector3 VantorWarData::GetWarFlagScenePos(int id) {
  PATCHABLE(id);
  // This is PathPos, not the ScenePos that the search by place compares with.
  return mWarMapDic.Get(id, &WarMapItem::PathPos, Vector3(0));
}

}  // namespace game
