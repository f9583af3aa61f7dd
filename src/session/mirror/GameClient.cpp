/*
 * Keeps one scene and a set of views, and answers lookups by going through them. The player is
 * kept as an identity, not as a pointer, so GetCurrentPlayer searches the present scene at each
 * call. Scene and views are dropped separately: neither DeleteScene nor ClearAll touches the
 * other's part or the player's identity.
 */
#include "session/mirror/GameClient.h"

namespace game {

void GameClient::SetPlayerIdent(const ObjID& value) {
  mStrPlayerIdent = value;
}

ObjID GameClient::GetPlayerIdent() const {
  return mStrPlayerIdent;
}

GameSceneObj* GameClient::GetCurrentPlayer() const {
  return GetSceneObj(mStrPlayerIdent);
}

bool GameClient::IsPlayer(const ObjID& ident) const {
  return mScene && ident == mStrPlayerIdent;
}

GameScene& GameClient::CreateScene() {
  // Someone may still hold an Own of the old scene; clearing it first leaves them an empty scene.
  // DeleteScene only lets go of it.
  if (mScene) mScene->Clear();
  mScene = Make<GameScene>();
  return *mScene;
}

bool GameClient::DeleteScene() {
  mScene = nullptr;
  return true;
}

GameScene* GameClient::GetCurrentScene() const {
  return mScene.Get();
}

GameSceneObj* GameClient::GetSceneObj(const ObjID& ident) const {
  return mScene ? mScene->GetSceneObjByIdent(ident) : nullptr;
}

Own<GameView> GameClient::CreateView(const std::string& view_ident, int32_t capacity) {
  Own<GameView> view = Make<GameView>();
  view->SetCapaticty(capacity);
  mViews.Add(view_ident, view);
  return view;
}

bool GameClient::DeleteView(const std::string& view_ident) {
  return mViews.Remove(view_ident);
}

GameView* GameClient::GetViewByIdent(const std::string& view_ident) const {
  // The set hands out a general object, so the cast is checked; null stays null.
  return dynamic_cast<GameView*>(mViews.GetObjectByIdent(view_ident));
}

GameView* GameClient::GetView(const std::string& ident) const {
  return GetViewByIdent(ident);
}

GameViewObj* GameClient::GetViewObj(const std::string& view_ident, const std::string& item_ident) const {
  const GameView* view = GetViewByIdent(view_ident);
  return view ? view->GetViewObjByIdent(item_ident) : nullptr;
}

int32_t GameClient::GetViewCount() const {
  return mViews.GetObjectCount();
}

void GameClient::GetViewList(const VarList*, VarList& result) const {
  mViews.GetObjectList(result);
}

bool GameClient::ClearAll() {
  mViews.Clear();
  return true;
}

}  // namespace game
