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

void ChannelMgr::SetUserInfo(int, const std::string&, const std::string&, const std::string&,
                             const std::string&, const std::string&, int) {
  NOT_BUILT_YET();
}

void ChannelMgr::InitShopInfo() {
  NOT_BUILT_YET();
}

void ChannelMgr::ShowFloat(bool, int) {
  NOT_BUILT_YET();
}

void ChannelMgr::QuorelSetAny(const std::string&, const std::string&) {
  NOT_BUILT_YET();
}

void ChannelMgr::DeleteLocalSignDataForOrderNo(const std::string&) {
  NOT_BUILT_YET();
}

void ChannelMgr::LogSceneStart(const std::string&) {
  NOT_BUILT_YET();
}

void ChannelMgr::LogSceneLoaded() {
  NOT_BUILT_YET();
}

void ChannelMgr::LogSceneEnd() {
  NOT_BUILT_YET();
}

}  // namespace game
