#pragma once

namespace game {

// Asks the server for a social action, which then comes as the unit's "ActionState".
class UNPATCHABLE SocialActionDataProvider {
 public:
  static void SendPlayAction(int id);  // 0 ends the current one
  static void SendBreakAction(int id);
};

}  // namespace game
