#pragma once

#include "app/events/Subscriptions.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "ui/hud/HUDManager.h"
#include "ui/panels/Widgets.h"

namespace engine {
class Canvas;
class Image;
class RectTransform;
class Text;
class Transform;
}  // namespace engine

namespace game {

class GameSceneObj;
class IUnitObject;

// The base of the labels over units. It follows its owner's head, and shows while the owner is in view and
// near the role. Units push their state through the virtual operations, of which each kind takes those that
// it shows.
class HUD : public Component {
 public:
  using HUDType = HUDManager::HUDType;

  Vector3 offset{0, 1.85f, 0};  // from an owner that has no head point
  float cameraDistance = 30;    // for scripts; the manager's counts
  float funcIconDistance = 50;

  READABLE Ref<IUnitObject> Owner() const;
  READABLE HUDType Type() const;
  void SetType(HUDType value);
  READABLE Ref<RectTransform> RTransform() const;
  float GetLength() const;  // from the camera to the owner

  void OnCreated() override;
  void OnAfterFrame() override;
  void OnDestroyed() override;

  // Its life in and out of the pool.
  virtual void OnCreate();
  virtual void Init();
  void Store();
  virtual void InitHUD(IUnitObject* owner, const std::string& name, int hp, int maxHp, HUDType type);
  virtual void InitHUD(IUnitObject* owner, const std::string& name, int quality, HUDType type);
  virtual void InitHUD(IUnitObject* owner, const std::string& guildName, int64_t title,
                       const std::string& name, HUDType type);
  virtual void Release();
  virtual void OnRemove();

  // The two Show operations run at each check of the visibility, whether it has changed or not.
  virtual void FollowOwner();
  virtual void ShowChildrenStatus(bool val);
  virtual void ShowFuncIconStatus(bool val);
  virtual void ActiveNameOnce();  // when it comes into sight

  virtual void ShowNpcState(int arg);
  virtual void ChangeNameColor(int colorType);
  virtual void ChangeNameColorByProperty();
  virtual void UpdateShield(int shield);
  virtual void UpdateHp(int hpRatio);
  virtual void UpdateMp(int mp, int maxMp);
  virtual void UpdateInfomation();
  virtual void UpdateHud(Transform* owner, const std::string& name, const std::string& taskFlag);
  virtual void UpdateHudName(Transform* owner, const std::string& name);
  virtual void UpdateHudTaskFlag(Transform* owner, const std::string& taskFlag);
  virtual void IsLeader(bool val, int _mask);
  virtual void ShowEmoji(const Value& arg);
  virtual void ChangeProperty(int val);
  virtual void ChangeGuild(const std::string& guildName, int job);
  virtual void ChangeTeam(HUDType type, bool flag);
  virtual void UpdateGuild();
  virtual void ChangeTitle();
  virtual void CurrentSpeakUI(const std::string& tx);
  virtual void SetBloodBarVisible(bool val);
  virtual void SetHangState(bool val);

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN Widgets mWidgets;
  HIDDEN Subscriptions mSubscriptions;

  Ref<RectTransform> parentRect;
  Nullable<std::string> mName, mConnectedStr;  // as it was given, and as it is shown
  bool mSpeakShow = false, mEmoticonShow = false;

  // What each frame asks of every label, side by side; the kinds go on with theirs.
  bool mShow = true, mIconShow = true;  // as the last check found
  bool hasFuncIcon = false;
  bool usePropertyShow = false;  // it neither moves nor checks meanwhile
  HUDType hudType = HUDType::NONE;
  Ref<IUnitObject> mOwner;
  Ref<IUnitObject> ownerUnit;  // absent for an item
  Ref<RectTransform> mTransform;
  Ref<Canvas> mCanvasIns;
  Vector3 targetPos{0};
  Vector2 currPos{0};

  HIDDEN GameSceneObj* OwnersMirror() const;  // null without a unit, or without its server object
  HIDDEN float IconScale() const;             // smaller the farther the camera is
  HIDDEN static void SortAboveJoystick(Canvas& canvas);

  // The speech bubble and the emoticons of the kinds that have them. A bubble that is opened appears with the
  // next check.
  HIDDEN static float BubbleHeight(Text& text, float least);
  HIDDEN void SwitchBubble(const Ref<Image>& bubble, Text& text, bool show);
  HIDDEN void SwitchEmoticon(const Ref<Transform>& holder, bool show, const std::string& emoji);
  HIDDEN void ShowBubbles(const Ref<Image>& bubble, const Ref<Transform>& emoticons, bool inSight);

 private:
  friend class HUDManager;

  HIDDEN void Attach();
  HIDDEN void Bind(IUnitObject* owner, HUDType type);
  HIDDEN void FindTarget();
  HIDDEN void CheckVisibility();

  HIDDEN bool mInDrawOrder = false;
};

}  // namespace game
