#pragma once

#include <string>

namespace game {

class UGUIImageLoader;

// For cells that take over those of others: shows none for a path that is empty or leads nowhere, where the
// picture from before would stay. The place can be tapped all the same.
void ShowPictureOrNone(UGUIImageLoader& icon, const std::string& path);

}  // namespace game
