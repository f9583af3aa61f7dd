#pragma once

#include <nlohmann/json_fwd.hpp>

#include "app/settings/GlobalData.h"

namespace game {

// The activities of a document's "ActivityAnnouncement", numbered from 1, with their keys and their pictures
// below `pictures`. `complete` reads what else its caller wants of an element, and says whether it counts.
ActivityItems ReadActivityList(
    const nlohmann::json& announcement, const std::string& pictures,
    const std::function<bool(const nlohmann::json& element, ActivtyPanelItem& item)>& complete);

}  // namespace game
