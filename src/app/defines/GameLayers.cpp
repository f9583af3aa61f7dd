// The names of the engine's layers, and what the layers mean to its collision.

#include "app/defines/GameDefine.h"
#include "engine/physics/Physics.h"
#include "engine/render/Layers.h"

namespace game {

static bool DefineGameLayers() {
  // These are known by their names only.
  constexpr int kWater = 4, kAirWall = 23, kAirWallCollision = 24, kCutsceneNpc = 25, kStone = 26;
  Layers::Define({{GameDefine::LAYER_DEFAULT, "Default"},
                  {Physics::kIgnoreRaysLayer, "IgnoreRays"},
                  {kWater, "Water"},
                  {GameDefine::LAYER_UI, "UI"},
                  {GameDefine::LAYER_GROUND, "Ground"},
                  {GameDefine::LAYER_PLAYER, "Player"},
                  {GameDefine::LAYER_MONSTER, "Monster"},
                  {GameDefine::LAYER_NPC, "NPC"},
                  {GameDefine::LAYER_HUD, "HUD"},
                  {GameDefine::LAYER_BUILD, "Build"},
                  {GameDefine::LAYER_PREVIEW, "Preview"},
                  {GameDefine::LAYER_PLANT, "Plant"},
                  {GameDefine::LAYER_MODELVIEW, "ModelView"},
                  {GameDefine::LAYER_PREVIEWUI, "PreviewUI"},
                  {GameDefine::LAYER_EFFECT, "Effect"},
                  {GameDefine::LAYER_INVISIBLE, "InVisible"},
                  {GameDefine::LAYER_TALK, "Talk"},
                  {kAirWall, "AirWall"},
                  {kAirWallCollision, "AirWallCollision"},
                  {kCutsceneNpc, "CGNpc"},
                  {kStone, "Stone"}});

  // Units walk through each other: the server says where they stand.
  Physics::SetSolidLayers(Layers::Mask({"Default", "Ground", "Build", "AirWall", "AirWallCollision"}));
  // The role's probe takes whatever it touches for a wall.
  for (int layer = 0; layer < Layers::kCount; ++layer)
    Physics::SetLayersMeet(kAirWallCollision, layer, layer == kAirWall || layer == kAirWallCollision);
  return true;
}

// Before anything runs: templates name their layers, and may be read on any thread.
static const bool kGameLayersAreDefined [[maybe_unused]] = DefineGameLayers();

}  // namespace game
