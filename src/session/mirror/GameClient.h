#pragma once

#include "session/mirror/GameScene.h"
#include "session/mirror/GameView.h"

namespace game {

// The root of the mirror of the server's world: the current scene, the views by number, and which object is
// the player's own. For the main thread.
class UNPATCHABLE GameClient : public Object {
 public:
  void SetPlayerIdent(const ObjID& value);
  ObjID GetPlayerIdent() const;
  GameSceneObj* GetCurrentPlayer() const;
  bool IsPlayer(const ObjID& ident) const;  // false without a scene

  GameScene& CreateScene();  // empties the scene before it
  bool DeleteScene();
  GameScene* GetCurrentScene() const;
  GameSceneObj* GetSceneObj(const ObjID& ident) const;

  // Replaces the view of that name. With an empty name the new view is given back, but not kept.
  Own<GameView> CreateView(const std::string& view_ident, int32_t capacity);
  bool DeleteView(const std::string& view_ident);
  GameView* GetViewByIdent(const std::string& view_ident) const;
  GameView* GetView(const std::string& ident) const;
  GameViewObj* GetViewObj(const std::string& view_ident, const std::string& item_ident) const;
  int32_t GetViewCount() const;
  void GetViewList(const VarList* args, VarList& result) const;  // `args` isn't read

  bool ClearAll();  // only the views go

  Own<GameScene> mScene;
  GameObjectSet mViews;
  ObjID mStrPlayerIdent;
};

using IGameClient = GameClient;

}  // namespace game
