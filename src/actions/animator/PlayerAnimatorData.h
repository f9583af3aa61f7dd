#pragma once

#include "config/IConfigData.h"

namespace game {

// The clips that a model's own controller lacks, and the controllers that hold them.
class PlayerAnimatorData : public IConfigData {
 public:
  IN_TIER(PlayerAnimatorData, Extend, 51);

  // By model and clip.
  static inline tsl::ordered_map<std::string, tsl::ordered_map<std::string, std::string>> mPlayerAnimatorDic;

  void Init() override;
  void Clear() override;
  void LoadDataComplete(const Own<Object>& o, const Value& obj);

  static std::optional<std::string> GetClipAnimator(const std::string& res, const std::string& clip);
};

}  // namespace game
