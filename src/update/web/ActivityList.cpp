#include "update/web/ActivityList.h"

#include <nlohmann/json.hpp>

#include "engine/core/text/JsonText.h"
#include "features/events/announcements/ActivtyPanelItem.h"

namespace game {

ActivityItems ReadActivityList(
    const nlohmann::json& announcement, const std::string& pictures,
    const std::function<bool(const nlohmann::json&, ActivtyPanelItem&)>& complete) {
  ActivityItems activities;
  int number = 0;
  for (const nlohmann::json& element : announcement.at("ActivityNumber")) {
    auto item = Make<ActivtyPanelItem>();
    item->Id = ++number;
    item->imapath = pictures + "/" + JsonText(element, "imagepath");
    if (element.contains("key")) item->key = JsonText(element, "key");
    if (complete(element, *item)) activities.push_back(item);
  }
  return activities;
}

}  // namespace game
