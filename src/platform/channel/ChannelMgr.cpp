#include "platform/channel/ChannelMgr.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void ChannelMgr::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void ChannelMgr::Init(bool, int) {
  NOT_BUILT_YET();
}

void ChannelMgr::LogEvent(const std::string&, const ValueMap&, int) {
  NOT_BUILT_YET();
}

int ChannelMgr::GetPlatform() {
  NOT_BUILT_YET();
}

}  // namespace game
