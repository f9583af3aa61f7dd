#include <nlohmann/json.hpp>

#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "config/game/ConfigUrlData.h"
#include "engine/core/text/JsonText.h"
#include "engine/http/HttpRequest.h"
#include "features/events/ActivtyPanelItem.h"
#include "session/connection/NetManager.h"

namespace game {

namespace {

using Json = nlohmann::json;

Own<ActivtyPanelItem> ReadActivity(const Json& element, int id) {
  auto text = [&](const char* key) { return JsonText(element, key); };
  auto isOn = [&](const char* key) { return element.value(key, Json()) == true || text(key) == "True"; };
  auto item = Make<ActivtyPanelItem>();
  item->Id = id;
  item->activityType = GameTools::IntParse(text("activityType"));
  item->imapath = GlobalData::ActivityPath + ConfigUrlData::GetData("ActivityPath") + "/" + text("imagepath");
  item->key = text("key");
  item->beginTime = GameTools::LongParse(text("beginTime"));
  item->endTime = GameTools::LongParse(text("endTime"));
  item->activityNameShow = isOn("activityNameShow");
  item->activityTimeShow = isOn("activityTimeShow");
  item->limitLevel = GameTools::IntParse(text("level"));
  if (item->activityType == 1) item->activityName = text("activityName");
  return item;
}

}  // namespace

std::string NetManager::ActivityAddress() const {
  PATCHABLE(this);
  return fmt::format("{}{}/Conf_{}.json", GlobalData::ActivityPath, ConfigUrlData::GetData("ActivityPath"),
                     PlayerPrefsManager::Instance->Server().server_id);
}

void NetManager::UpdateActivityConfig() {
  PATCHABLE(this);
  Start(
      LoadOtherWebConfig(ActivityAddress(), [this](const std::string& json) { LoadActivityComplete(json); }));
}

Routine NetManager::LoadOtherWebConfig(std::string path, std::function<void(const std::string&)> cb) {
  PATCHABLE_ROUTINE(this, path, cb);
  constexpr int kTimeoutSeconds = 30;
  // Caches on the way may keep an answer for five minutes.
  int64_t bucket = int64_t(GameTools::GetTotalSeconds()) / (GlobalData::mDebug ? 1 : 300);
  Own<HttpRequest> request = HttpRequest::Get(fmt::format("{}?p={}", path, bucket), kTimeoutSeconds);
  co_await request->Answer();
  if (request->IsError()) {
    LogManager::LogError("WebOtherStreamLoader error1:", path);
  } else if (request->IsOk()) {
    cb(request->Body());
  } else {
    LogManager::LogError("WebOtherStreamLoader error2:", path);
  }
}

void NetManager::LoadActivityComplete(const std::string& json) {
  PATCHABLE(this, json);
  if (json.empty()) return GlobalData::SetGetActivityList({});
  if (json == GlobalData::ActivityJson) return;
  GlobalData::ActivityJson = json;
  Json document = Json::parse(json);
  if (!document.contains("ActivityAnnouncement")) return;
  ActivityItems activities;
  for (const Json& element : document["ActivityAnnouncement"].at("ActivityNumber"))
    activities.push_back(ReadActivity(element, int(activities.size()) + 1));
  GlobalData::SetGetActivityList(activities);
}

}  // namespace game
