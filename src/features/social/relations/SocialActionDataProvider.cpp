#include "features/social/relations/SocialActionDataProvider.h"

#include "session/commands/GameCommand.h"

namespace game {

namespace {
constexpr int kSocialActionMessage = 553, kPlayAction = 0, kBreakAction = 1;
}

void SocialActionDataProvider::SendPlayAction(int id) {
  GameCommand::SendCustom(kSocialActionMessage, kPlayAction, id);
}

void SocialActionDataProvider::SendBreakAction(int id) {
  GameCommand::SendCustom(kSocialActionMessage, kBreakAction, id);
}

}  // namespace game
