#pragma once

#include "engine/core/Value.h"
#include "engine/scene/Component.h"

namespace game {

// The publisher's channel.
class ChannelMgr : public Component {
 public:
  static inline Ref<ChannelMgr> Instance;

  void OnCreated() override;

  void Init(bool debug, int language);
  void LogEvent(const std::string& eventName, const ValueMap& param, int trackType);
  int GetPlatform();
};

}  // namespace game
