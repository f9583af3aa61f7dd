/*
 * Keeps the doors of chapters and the function NPCs in two maps, each filled from its own file,
 * and answers questions about a row by its config id. Reading the function NPCs also notes their
 * ids in NoShadowNpcData, so the two classes share that map.
 */
#include "units/tables/FuncNpcData.h"
#include "config/ConfigFile.h"
#include "units/tables/NoShadowNpcData.h"

namespace game {

void FuncNpcData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"chapterdoor", LoadChapterDoorComplete}, {"func_npc", LoadFunctionNpcComplete}});
}

void FuncNpcData::Clear() {
  PATCHABLE(this);
  // The shadow map also holds what the readers of NpcData have noted, so their entries go too.
  ClearWith(mFuncNpcDic, mFunctionNpcDic, NoShadowNpcData::mNpcShadowDic);
}

void FuncNpcData::LoadChapterDoorComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mFuncNpcDic, "chapterdoors/chapterdoor", &FunNpcItem::NpcId);
}

void FuncNpcData::LoadFunctionNpcComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mFunctionNpcDic)
      .Each<FunctionNpcItem>("func_npcs/func_npc", [](const Own<FunctionNpcItem>& row) {
        mFunctionNpcDic.Store(row->NpcId, row);
        // Has to run inside this callback, because Note takes the shadow column from the element
        // that is being read.
        NoShadowNpcData::Note(Column("ID").As<int>());
      });
}

FunctionNpcItem* FuncNpcData::GetFunctionNpcItem(int64_t configId) {
  PATCHABLE(configId);
  return mFunctionNpcDic.Find(configId);
}

bool FuncNpcData::IsHighRes(int64_t npcId) {
  PATCHABLE(npcId);
  // An unknown NPC has an empty name, so it counts as not high-res.
  return !GetHighResName(npcId).empty();
}

std::string FuncNpcData::GetHighResName(int64_t configId) {
  PATCHABLE(configId);
  return mFunctionNpcDic.Get(configId, &FunctionNpcItem::HighResource);
}

std::string FuncNpcData::GetFuncIcon(int64_t configId) {
  PATCHABLE(configId);
  return mFunctionNpcDic.Get(configId, &FunctionNpcItem::FuncIcon);
}

std::string FuncNpcData::GetFootEffect(int64_t configId) {
  PATCHABLE(configId);
  return mFunctionNpcDic.Get(configId, &FunctionNpcItem::FootEffect);
}

bool FuncNpcData::HasDoorNpc(int64_t id) {
  PATCHABLE(id);
  return mFuncNpcDic.contains(id);
}

int FuncNpcData::GetFuncNpcOpen(int64_t configId) {
  PATCHABLE(configId);
  // The -1 tells a missing door from one whose ID is 0.
  return mFuncNpcDic.Get(configId, &FunNpcItem::ID, -1);
}

Vector3 FuncNpcData::GetFuncNpcPos(int64_t configId) {
  PATCHABLE(configId);
  // A missing door and one at the origin give the same result; HasDoorNpc tells them apart.
  return mFuncNpcDic.Get(configId, &FunNpcItem::pos, Vector3(0));
}

}  // namespace game
