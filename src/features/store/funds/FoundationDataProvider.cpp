/*
 * Sends both fund requests under the same message number, so operType alone tells whether the
 * second argument is a kind of fund or a row's index.
 */
#include "features/store/funds/FoundationDataProvider.h"

#include "features/store/funds/FoundationDef.h"
#include "session/commands/GameCommand.h"

namespace game {

void FoundationDataProvider::QueryFoundation(int operType, int type) {
  PATCHABLE(operType, type);
  GameCommand::SendCustom(FoundationDef::CLIENT_CUSTOM_MSG_FUND, operType, type);
}

void FoundationDataProvider::GetFoundationIndex(int operType, int index) {
  PATCHABLE(operType, index);
  GameCommand::SendCustom(FoundationDef::CLIENT_CUSTOM_MSG_FUND, operType, index);
}

}  // namespace game
