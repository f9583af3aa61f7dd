// The lists and texts that web services deliver.
#include "app/settings/GlobalData.h"
#include "engine/core/Lists.h"
#include "engine/core/Lookup.h"
#include "engine/core/text/Text.h"
#include "features/events/announcements/ActivtyPanelItem.h"
#include "platform/channel/ChannelMgr.h"
#include "script/Patchable.h"
#include "session/clock/TimeSyncManager.h"

namespace game {

namespace {

// The entry of the channel that the client runs on, or the one for all channels; null when there is neither.
template <class T>
const T* OfThisChannel(const std::unordered_map<std::string, T>& entries) {
  // Channels are keyed by the platform's number as decimal text. On platform 5 an entry "5" wins
  // over "0", and "0" counts only when "5" is missing altogether.
  const T* own = Lookup(entries, std::to_string(int(ChannelMgr::Instance->GetPlatform())));
  return own ? own : Lookup(entries, "0");
}

}  // namespace

ActivityItems GlobalData::GetActivityList() {
  PATCHABLE();
  ActivityItems running;
  // A list that was never delivered gives the same empty result as one with nothing running.
  if (!mActivityList.IsThere()) return running;
  // Read once, so that all items are judged at the same instant, and by the server's clock rather
  // than the device's.
  int64_t now = TimeSyncManager::Instance->ServerNowTicks();
  // Both ends are exclusive: an item from 100 to 200 runs from tick 101 to tick 199.
  for (const Own<ActivtyPanelItem>& item : mActivityList)
    if (item->beginTime < now && now < item->endTime) running.push_back(item);
  return running;
}

void GlobalData::SetGetActivityList(const Nullable<ActivityItems>& value) {
  PATCHABLE(value);
  mActivityList = value;
}

void GlobalData::AddCommunity(const std::string& channel, const CommunityInfo& info) {
  PATCHABLE(channel, info);
  // try_emplace leaves an existing entry untouched, so later pages for the same channel are
  // dropped whole and not merged field by field.
  mCommunityDic.try_emplace(channel, info);
}

void GlobalData::AddShareImagePath(const std::string& channel, const std::string& path) {
  PATCHABLE(channel, path);
  mShareImagePathDic.try_emplace(channel, path);
}

void GlobalData::AddNoticePath(const std::string& channel, const std::string& path) {
  PATCHABLE(channel, path);
  mNoticePathDic.try_emplace(channel, path);
}

// The name serves both as the getter and as the field of CommunityInfo, so the two must be spelt
// alike. A page left empty in the channel's own entry stays empty: it isn't filled from "0".
#define COMMUNITY_PAGE(name)                                       \
  std::string GlobalData::name() {                                 \
    PATCHABLE();                                                   \
    const CommunityInfo* community = OfThisChannel(mCommunityDic); \
    return community ? community->name : "";                       \
  }
COMMUNITY_PAGE(community_wenjuan)
COMMUNITY_PAGE(community_dianjing)
COMMUNITY_PAGE(community_video)
COMMUNITY_PAGE(community_member)
COMMUNITY_PAGE(community_blog)
#undef COMMUNITY_PAGE

std::string GlobalData::ShareImagePath() {
  PATCHABLE();
  // An entry of the channel's own hides the common one even when its path is empty.
  const std::string* path = OfThisChannel(mShareImagePathDic);
  return path ? *path : "";
}

std::string GlobalData::NoticePath() {
  PATCHABLE();
  const std::string* path = OfThisChannel(mNoticePathDic);
  return path ? *path : "";
}

void GlobalData::AddPreLoadNameRes(const std::string& scene, const std::string& path) {
  PATCHABLE(scene, path);
  // The check comes before the map is touched, since the index operator would create an empty list
  // and GetInstNameResList would no longer give null for that scene.
  if (!path.empty()) AddOnce(mPreLoadNameResDataDic[scene], path);
}

void GlobalData::AddPreLoadIdRes(const std::string& sceneIds, const std::string& path) {
  PATCHABLE(sceneIds, path);
  if (path.empty()) return;
  // With the ids "3,7" the path goes into the list of scene 3 and into that of scene 7. AddOnce
  // keeps a path from being listed twice for one scene.
  for (std::string_view id : Split(sceneIds, ',')) AddOnce(mPreLoadIdResDataDic[std::string(id)], path);
}

TextList* GlobalData::GetInstNameResList(const std::string& sceneName) {
  PATCHABLE(sceneName);
  // The caller gets the stored list itself, so a change made through the pointer is seen by later
  // callers.
  return Lookup(mPreLoadNameResDataDic, sceneName);
}

TextList* GlobalData::GetInstIdResList(const std::string& sceneId) {
  PATCHABLE(sceneId);
  return Lookup(mPreLoadIdResDataDic, sceneId);
}

void GlobalData::AddInitString(const std::string& key, const std::string& val) {
  PATCHABLE(key, val);
  // The first text given for a key stays until ClearInitString; after that the key can be filled
  // anew.
  InitStringDic.try_emplace(key, val);
}

std::string GlobalData::GetInitString(const std::string& key) {
  PATCHABLE(key);
  auto found = InitStringDic.find(key);
  // Only a missing key comes back as itself; a text that was stored empty is returned empty.
  return found == InitStringDic.end() ? key : found->second;
}

void GlobalData::ClearInitString() {
  PATCHABLE();
  InitStringDic.clear();
}

}  // namespace game
