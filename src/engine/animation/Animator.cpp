#include "engine/animation/Animator.h"

namespace engine {

bool Animator::GetBool(const std::string& parameter) const {
  auto found = mBools.find(parameter);
  return found != mBools.end() && found->second;
}

void Animator::SetBool(const std::string& parameter, bool value) {
  mBools[parameter] = value;
}

}  // namespace engine
