/*
 * Loads what NPCs say and the entries of their menus, and picks a line at random on request. The
 * rows keep their lines as text until one is asked for: the first random pick for an NPC makes the
 * row parse it, and later ones choose from the finished list.
 */
#include "units/tables/FuncNpcOptionData.h"
#include "config/ConfigFile.h"
#include "engine/core/math/Random.h"

namespace game {

namespace {

// The check comes first because there is nothing to choose from in an empty list. The row's list
// still owns the line that is returned, so the pointer is good only as long as that list keeps it.
DefaultTalkItem* AnyLineOf(const FuncNpcOptionItem::Lines& lines) {
  return !lines.empty() ? Random::OneOf(lines).Get() : nullptr;
}

}  // namespace

void FuncNpcOptionData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"func_npc_option", LoadFuncNpcOptionComplete}, {"npc_function", LoadNpcFunctionComplete}});
}

void FuncNpcOptionData::Clear() {
  PATCHABLE(this);
  ClearWith(mFuncNpcOptionDic, mNpcFunctionDic);
}

void FuncNpcOptionData::LoadFuncNpcOptionComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mFuncNpcOptionDic, "func_npc_options/func_npc_option", &FuncNpcOptionItem::npcID);
}

void FuncNpcOptionData::LoadNpcFunctionComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  mNpcFunctionDic.clear();  // also without a file
  ConfigFile(o).Merge(mNpcFunctionDic, "npc_functions/npc_function", &NpcFunctionItem::funcID);
}

FuncNpcOptionItem* FuncNpcOptionData::GetNpcFunctionOption(int64_t npcID) {
  PATCHABLE(npcID);
  return mFuncNpcOptionDic.Find(npcID);
}

DefaultTalkItem* FuncNpcOptionData::RandomDefaultTalk(int64_t npcID) {
  PATCHABLE(npcID);
  FuncNpcOptionItem* option = mFuncNpcOptionDic.Find(npcID);
  // An unknown NPC and one without lines both give null, so callers need a single check.
  return option ? AnyLineOf(option->defaultTalk()) : nullptr;
}

DefaultTalkItem* FuncNpcOptionData::RandomBubbleTalk(int64_t npcID) {
  PATCHABLE(npcID);
  FuncNpcOptionItem* option = mFuncNpcOptionDic.Find(npcID);
  return option ? AnyLineOf(option->bubbleTalk()) : nullptr;
}

NpcFunctionItem* FuncNpcOptionData::GetFunctionItem(int funcID) {
  PATCHABLE(funcID);
  return mNpcFunctionDic.Find(funcID);
}

}  // namespace game
