/*
 * Loads the "player_animator" config into a static table keyed by model and then clip; Init asks
 * for it, LoadDataComplete fills it when the config arrives, and GetClipAnimator reads it.
 */
#include "actions/animator/PlayerAnimatorData.h"
#include "config/ConfigFile.h"
#include "engine/core/Lookup.h"

namespace game {

void PlayerAnimatorData::Init() {
  PATCHABLE(this);
  LoadConfig("player_animator", {this, &PlayerAnimatorData::LoadDataComplete});
}

void PlayerAnimatorData::Clear() {
  PATCHABLE(this);
  ClearWith(mPlayerAnimatorDic);
}

void PlayerAnimatorData::LoadDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o)
      .Reload(mPlayerAnimatorDic, "player_animators/player_animator", "Res", "Clip", "Animator",
              Repeated::kIgnored)
      .Mark(mLoaded);
}

// Gives nullopt if the model or the clip has no entry; the result is a copy, so it outlasts Clear.
std::optional<std::string> PlayerAnimatorData::GetClipAnimator(const std::string& res,
                                                               const std::string& clip) {
  PATCHABLE(res, clip);
  const std::string* controller = Lookup(std::as_const(mPlayerAnimatorDic), res, clip);
  return controller ? std::optional(*controller) : std::nullopt;
}

}  // namespace game
