/*
 * Fetches the announced activities of the chosen server as JSON from the web and turns them into
 * the list in GlobalData. The address is built from the server's id, a routine loads it, and
 * LoadActivityComplete parses the text, with ReadTimesAndName filling in each entry. The last text
 * is kept in GlobalData::ActivityJson, so the same text isn't parsed twice in a row.
 */
#include <nlohmann/json.hpp>

#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "config/game/ConfigUrlData.h"
#include "engine/core/text/JsonText.h"
#include "features/events/announcements/ActivtyPanelItem.h"
#include "session/connection/NetManager.h"
#include "update/web/ActivityList.h"
#include "update/web/WebStreamManager.h"

namespace game {

namespace {

using Json = nlohmann::json;

bool ReadTimesAndName(const Json& element, ActivtyPanelItem& item) {
  auto text = [&](const char* key) { return JsonText(element, key); };
  // A flag is on as the JSON value true or as the text "True", spelled with exactly this capital.
  auto isOn = [&](const char* key) { return element.value(key, Json()) == true || text(key) == "True"; };
  item.activityType = GameTools::IntParse(text("activityType"));
  // A key that is absent leaves the item's own default in place, here as for the end time and the
  // level.
  if (element.contains("beginTime")) item.beginTime = GameTools::LongParse(text("beginTime"));
  if (element.contains("endTime")) item.endTime = GameTools::LongParse(text("endTime"));
  item.activityNameShow = isOn("activityNameShow");
  item.activityTimeShow = isOn("activityTimeShow");
  if (element.contains("level")) item.limitLevel = GameTools::IntParse(text("level"));
  if (item.activityType == 1 && element.contains("activityName")) item.activityName = text("activityName");
  return true;
}

}  // namespace

std::string NetManager::ActivityAddress() const {
  PATCHABLE(this);
  // A server_id of 12 gives an address that ends in /Conf_12.json.
  return fmt::format("{}/Conf_{}.json", ConfigUrlData::Address(GlobalData::ActivityPath, "ActivityPath"),
                     PlayerPrefsManager::Instance->Server().server_id);
}

void NetManager::UpdateActivityConfig() {
  PATCHABLE(this);
  LoadOtherWebConfig(ActivityAddress(), {this, &NetManager::LoadActivityComplete});
}

void NetManager::LoadOtherWebConfig(const std::string& path, const LoadWebConfigComplete& cb) {
  PATCHABLE(this, path, cb);
  Start(WebOtherStreamLoader(path, cb));
}

// The arguments are taken by value, because the routine goes on after the call that started it has
// returned.
Routine NetManager::WebOtherStreamLoader(Nullable<std::string> path, LoadWebConfigComplete cb) {
  PATCHABLE_ROUTINE(this, path, cb);
  co_await WebStreamManager::FetchQuietly("WebOtherStreamLoader", path, cb);
}

void NetManager::LoadActivityComplete(const std::string& json) {
  PATCHABLE(this, json);
  if (json.empty()) return GlobalData::SetGetActivityList(ActivityItems());
  if (json == GlobalData::ActivityJson) return;
  GlobalData::ActivityJson = json;
  Json document = Json::parse(json);
  // A document without this key leaves the present list as it is.
  if (!document.contains("ActivityAnnouncement")) return;
  std::string pictures = ConfigUrlData::Address(GlobalData::ActivityPath, "ActivityPath");
  GlobalData::SetGetActivityList(
      ReadActivityList(document["ActivityAnnouncement"], pictures, ReadTimesAndName));
}

}  // namespace game
