#pragma once

#include <deque>
#include <map>

#include "app/defines/GameDefine.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "resources/LoadComplete.h"
#include "ui/hud/numbers/HUDAnimBase.h"
#include "ui/hud/numbers/HUDImageNumber.h"

namespace engine {
class Camera;
class Canvas;
class RectTransform;
class Transform;
}  // namespace engine

namespace game {

class QueueAdderAnim;

class QueueMoveAnim;

class HUDSort;

class HUDNumPool;

class HUDPool;

class HUD;
class HUDAnimManager;
class IUnitObject;

// Owns all that is drawn over the units: labels and floating numbers, their roots, templates and pools.
class HUDManager : public Component {
 public:
  using OnLoadEnd = Delegate<void()>;

  // The kind of a label chooses its template, its class and its queue in the pool.
  enum class HUDType : int {
    NONE,
    ITEM,
    NPC,
    PLAYER,
    TEAM_PLAYER,
    ENEMY_PLAYER,
    BOSS,
    ROLE,
    MONSTER,
    KILLSTARNPC,
    GUILDWORLDNPC,
    BOSSHUD
  };

  static inline Ref<HUDManager> Instance;
  static inline int MaxHurtAnimCount = 15;  // enemy damage numbers that show at once

  OnLoadEnd mCallback;
  Ref<RectTransform> mHUDRoot, mHUDNumRoot;
  Ref<HUD> RoleHUD;
  Own<QueueMoveAnim> QueueMove;    // stacks the damage that the own side takes
  Own<QueueAdderAnim> QueueAdder;  // stacks heals and changes of mana

  HUDManager();
  ~HUDManager() override;

  void OnCreated() override;
  void OnFrame() override;
  void OnDestroyed() override;

  // ---- Templates and labels (HUDManager.cpp)
  void LoadHUDPrefabs(const OnLoadEnd& callback);  // calls back once all have come, or failed
  void PreloadHUD();
  HUDPool* GetHUD();
  void DestroyAllLabels();

  // The draw order holds the labels that are shown.
  READABLE std::vector<Ref<HUD>>& SortHUDs();
  void AddHud(HUD* hud);
  void RemoveHud(HUD* hud);
  HUD* GetHUDByOwner(IUnitObject* unit);  // only a label that is shown
  void ResetAllHudInfomation();

  // How far from the role labels and their icons show; -1 until a scene sets them.
  READABLE float CameraDistance() const;
  void SetCameraDistance(float value);
  READABLE float NpcNameDistance() const;
  void SetNpcNameDistance(float value);
  READABLE float FuncIconDistance() const;
  void SetFuncIconDistance(float value);

  // Both hide all labels and numbers at once, which go on moving meanwhile. Whoever has hidden them shows
  // them again for himself alone.
  enum class Hider : uint8_t { Caller = 1, Panel = 2, Shot = 4 };
  void SetHUDState(bool val, Hider reason = Hider::Caller);
  void CameraCullLayer(const std::string& layerName, bool show);

  // Where a screen point lies in the labels' root. Worked out once a frame for all of them.
  HIDDEN Vector2 ScreenToLabelRoot(const Vector2& screen, const Camera* camera);

  // ---- Floating numbers (HUDManagerNumbers.cpp). `isRole`: it concerns the own role's side.
  void ShowBloodNumber(bool isRole, Transform* pos, int num, GameDefine::SKILL_EFFECT_TYPE type,
                       GameDefine::BloodNpcType npcType);
  void ShowHUDEffect(bool isRole, Transform* pos, const std::string& effectType);
  void SetBloodNum(HUDImageNumber& inst, int num, HUDImageNumber::HUD_NUM_TYPE numType,
                   GameDefine::BloodNpcType npcType);
  HUDImageNumber* GetHudNumInst();

  Own<HUDAnimBase> GetCacheAnim(HUDAnimType type);
  void HUDAnimIntoCache(const Own<HUDAnimBase>& anim);
  Own<HUDAnimBase> MallocNewHudAnim(HUDAnimType type);
  void CheckAddHurtAnim(HUDImageNumber& numberAnim);
  void RemoveHurtAnim(HUDImageNumber& numberAnim);

  Ref<HUDNumPool> GetHudNum() const;
  Ref<RectTransform> GetHUDNumRoot() const;
  READABLE Ref<Canvas> RootImageNumCanvas() const;

  void LoadBloodNum();  // and all other templates
  void LoadComplete1(const Own<Object>& asset, const Value& userData);
  void ReloadImageNum();  // in the language that is selected now
  void ReLoadImageNum(const Own<Object>& asset, const Value& userData);
  void CleanCache();

 private:
  OPEN_TO_SCRIPTS;

  struct HIDDEN ScreenMapping {
    int64_t frame = -1;
    Vector2 origin{0}, right{0}, up{0};  // of a pixel each
  };

  HIDDEN static void LoadTemplate(const std::string& name, const LoadComplete& complete);
  HIDDEN static std::string NumberTemplate();
  HIDDEN void CheckAllLoaded();
  HIDDEN void StartQueues();
  HIDDEN void SortFarToNear();
  HIDDEN void ApplyDrawOrder();

  HIDDEN uint8_t mHiddenBy = 0;
  Own<HUDPool> mHudPool;
  Own<HUDNumPool> mNumPool;
  std::vector<Ref<HUD>> mSortHUDs, mBossHUDs;
  Ref<Canvas> mRootCanvas;  // of the numbers
  std::map<HUDAnimType, std::deque<Own<HUDAnimBase>>> animCacheDic;
  std::vector<Ref<HUDImageNumber>> mCheckEnemyHurtAnimCounts;  // the oldest first
  Ref<HUDAnimManager> AnimMgr;
  Own<HUDSort> mSortDepath;
  float mCameraDistance = -1, mNpcNameDistance = -1, mFuncIconDistance = -1;
  float mOldTime = 0;  // when the last text rose over the own side
  Nullable<std::string> mOldType;
  bool mLoad1 = false, mLoad2 = false, mLoad3 = false, mLoad4 = false, mLoad5 = false, mLoad6 = false,
       mLoad7 = false, mLoad8 = false;
  HIDDEN ScreenMapping mMapping;
};

}  // namespace game
