/*
 * Spreads the cutting of sprites over frames. AddNextCall answers at once from sGroupSprite, or
 * notes the name, its callback and the group's atlas, and AsyncCreateGroup makes that group the
 * current one or queues it. OnEnterFrame, hooked to the updater while there is work, goes through
 * NextFrame to CutNext, which creates a sprite, stores it and then runs its callbacks. When a
 * group has no names left the next in the queue follows, and an empty queue unhooks the handler.
 */
#include "ui/widgets/images/AsyncLoadSpriteManager.h"

#include "app/timing/NoneDisplayUpdaterManager.h"
#include "engine/core/Lists.h"
#include "engine/core/Lookup.h"

namespace game {

void AsyncLoadSpriteManager::AddNextCall(const std::string& groupName, const std::string& spriteName,
                                         const SpriteCreateNextCall& callback, const Own<Texture>& texture,
                                         const Own<UGUIAtlas>& atlas) {
  PATCHABLE(groupName, spriteName, callback, texture, atlas);
  if (const Own<Sprite>* cut = Lookup(sGroupSprite, groupName, spriteName))
    return callback(Own<Sprite>(*cut));  // which may clear the group
  bool isNewGroup = sGroupSprite.try_emplace(groupName).second;
  std::vector<std::string>& names = sGroupSpriteNameDic[groupName];
  // Clear leaves the old list of names behind, so a group that starts afresh empties it here. For
  // the current group the index goes back to 0 too, or the first of the new names would be
  // skipped.
  if (isNewGroup) {
    names.clear();
    if (groupName == sCurrentGroup) sSpriteNameIndex = 0;
    sNextCallDic.erase(groupName);
  }

  // CallFunc and RemoveCallback leave the name's entry in place, empty, so that asking again
  // doesn't list the name twice.
  auto [waiting, isNewName] = sNextCallDic[groupName].try_emplace(spriteName);
  if (isNewName) names.push_back(spriteName);
  AddOnce(waiting->second, callback);
  // A group that AddSprite started has no atlas yet; otherwise the first caller's texture and
  // atlas stay.
  if (isNewGroup || !sAtlasDic.contains(groupName)) sAtlasDic[groupName] = {texture, atlas};
  AsyncCreateGroup(groupName);
}

void AsyncLoadSpriteManager::RemoveCallback(const std::string& groupName, const std::string& spriteName,
                                            const SpriteCreateNextCall& callback) {
  PATCHABLE(groupName, spriteName, callback);
  auto* waiting = Lookup(sNextCallDic, groupName, spriteName);
  // The name stays in its group's list, so its sprite is still cut.
  if (waiting) std::erase(*waiting, callback);
}

Own<Sprite> AsyncLoadSpriteManager::GetSprite(const std::string& groupName, const std::string& spriteName) {
  PATCHABLE(groupName, spriteName);
  auto* sprite = Lookup(sGroupSprite, groupName, spriteName);
  return sprite ? *sprite : nullptr;
}

bool AsyncLoadSpriteManager::HasSprite(const std::string& groupName, const std::string& spriteName) {
  PATCHABLE(groupName, spriteName);
  auto* group = Lookup(sGroupSprite, groupName);
  // Also true for a name stored as null, which GetSprite can't tell from an unknown one.
  return group && group->contains(spriteName);
}

void AsyncLoadSpriteManager::AddSprite(const std::string& groupName, const std::string& spriteName,
                                       const Own<Sprite>& sprite) {
  PATCHABLE(groupName, spriteName, sprite);
  sGroupSprite[groupName].try_emplace(spriteName, sprite);
}

Own<Sprite> AsyncLoadSpriteManager::CreateSprite(const std::string& groupName,
                                                 const std::string& spriteName) {
  PATCHABLE(groupName, spriteName);
  AtlasConfig* atlas = Lookup(sAtlasDic, groupName);
  return atlas ? atlas->CreateSprite(spriteName) : nullptr;
}

void AsyncLoadSpriteManager::CallFunc(const std::string& groupName, const std::string& spriteName,
                                      const Own<Sprite>& sprite) {
  PATCHABLE(groupName, spriteName, sprite);
  auto* waiting = Lookup(sNextCallDic, groupName, spriteName);
  if (!waiting) return;
  // The list is taken out before it runs, as a callback may ask for sprites or clear the group.
  // With a null sprite the callbacks are dropped uncalled.
  for (const SpriteCreateNextCall& callback : std::exchange(*waiting, {}))
    if (sprite) callback(sprite);
}

void AsyncLoadSpriteManager::Clear(const std::string& groupName) {
  PATCHABLE(groupName);
  if (sStartAsyncCreate && sCurrentGroup == groupName) NextFrame(false);
  if (!sAtlasDic.contains(groupName)) return;
  RemoveSprites(groupName);
  RemoveCallbacks(groupName);
  RemoveAtlas(groupName);
}

void AsyncLoadSpriteManager::ClearAll() {
  PATCHABLE();
  // With the work stopped, Clear doesn't go on to waiting groups. The names are copied because
  // Clear erases from the map that is walked here.
  StopAsyncCreate();
  std::vector<std::string> groups;
  for (const auto& [name, sprites] : sGroupSprite) groups.push_back(name);
  for (const std::string& name : groups) Clear(name);
  sQueueCreate.clear();
}

void AsyncLoadSpriteManager::RemoveSprites(const std::string& groupName) {
  PATCHABLE(groupName);
  sGroupSprite.erase(groupName);
}

void AsyncLoadSpriteManager::RemoveCallbacks(const std::string& groupName) {
  PATCHABLE(groupName);
  sNextCallDic.erase(groupName);
}

void AsyncLoadSpriteManager::RemoveAtlas(const std::string& groupName) {
  PATCHABLE(groupName);
  sAtlasDic.erase(groupName);
}

void AsyncLoadSpriteManager::AsyncCreateGroup(const std::string& groupName) {
  PATCHABLE(groupName);
  // The current group needs nothing more while work is under way: CutNext reads the list that the
  // name was just added to.
  if (!sStartAsyncCreate) {
    BeginFrame(groupName);
    StartAsyncCreate();
  } else if (groupName != sCurrentGroup && !Contains(sQueueCreate, groupName)) {
    sQueueCreate.push_back(groupName);
  }
}

void AsyncLoadSpriteManager::StartAsyncCreate() {
  PATCHABLE();
  if (sStartAsyncCreate) return;
  sStartAsyncCreate = true;
  NoneDisplayUpdaterManager::Instance->onExcute += OnEnterFrame;
}

void AsyncLoadSpriteManager::StopAsyncCreate() {
  PATCHABLE();
  if (!sStartAsyncCreate) return;
  sStartAsyncCreate = false;
  NoneDisplayUpdaterManager::Instance->onExcute -= OnEnterFrame;
}

void AsyncLoadSpriteManager::OnEnterFrame() {
  PATCHABLE();
  NextFrame(true);
}

void AsyncLoadSpriteManager::BeginFrame(const std::string& groupName) {
  PATCHABLE(groupName);
  Reset();
  sCurrentGroup = groupName;
  if (!sCurrentSpriteNames()) NextFrame(false);
}

const std::vector<std::string>* AsyncLoadSpriteManager::sCurrentSpriteNames() {
  PATCHABLE();
  return Lookup(sGroupSpriteNameDic, sCurrentGroup);
}

void AsyncLoadSpriteManager::NextFrame(bool waitComplete) {
  PATCHABLE(waitComplete);
  // True gives the current group its turn first, false leaves it. With names A and B and another
  // group waiting, one frame cuts A, the next B, and the third finds none left and cuts from the
  // waiting group straight away.
  while (!waitComplete || !CutNext()) {
    sSpriteNameIndex = 0;
    if (sQueueCreate.empty()) return StopAsyncCreate();
    sCurrentGroup = std::move(sQueueCreate.front());
    sQueueCreate.pop_front();
    // One that was cleared while it waited is skipped, or its names would count as unknown from then on.
    waitComplete = sAtlasDic.contains(sCurrentGroup);
  }
}

// Cuts the current group's next sprite that isn't there yet, or that somebody still waits for; false when
// there is none.
bool AsyncLoadSpriteManager::CutNext() {
  PATCHABLE();
  for (const auto* names = sCurrentSpriteNames(); names && sSpriteNameIndex < names->size();) {
    // The names are copied and the index moves on first, since a callback may clear the group or
    // add to its list.
    std::string group = sCurrentGroup, name = (*names)[sSpriteNameIndex++];
    const auto* waiting = Lookup(sNextCallDic, group, name);
    if (Lookup(sGroupSprite, group, name) && (!waiting || waiting->empty())) continue;
    Own<Sprite> sprite = CreateSprite(group, name);
    // Stored before the callbacks run, so that one asking for the name again gets it at once. Null
    // is stored too, which keeps a missing name from being tried again.
    AddSprite(group, name, sprite);
    CallFunc(group, name, sprite);
    return true;
  }
  return false;
}

void AsyncLoadSpriteManager::Reset() {
  PATCHABLE();
  sCurrentGroup.clear();
  sSpriteNameIndex = 0;
}

}  // namespace game
