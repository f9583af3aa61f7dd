/*
 * Starts and breaks off social actions by sending the server one shared custom message, whose
 * first value, 0 or 1, tells the two apart and whose second is the action's id.
 */
#include "features/social/relations/SocialActionDataProvider.h"

#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"

namespace game {

namespace {
constexpr int kPlayAction = 0, kBreakAction = 1;
}

void SocialActionDataProvider::SendPlayAction(int id) {
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_PLAY_ACTION, kPlayAction, id);
}

void SocialActionDataProvider::SendBreakAction(int id) {
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_PLAY_ACTION, kBreakAction, id);
}

}  // namespace game
