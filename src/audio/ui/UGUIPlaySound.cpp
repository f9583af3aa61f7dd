#include "audio/ui/UGUIPlaySound.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void UGUIPlaySound::OnClick() {
  NOT_BUILT_YET();
}
void UGUIPlaySound::OnPress() {
  NOT_BUILT_YET();
}
void UGUIPlaySound::OnDragOut() {
  NOT_BUILT_YET();
}
void UGUIPlaySound::OnEnter() {
  NOT_BUILT_YET();
}
void UGUIPlaySound::OnExit() {
  NOT_BUILT_YET();
}

}  // namespace game
