#pragma once

#include "app/events/Callbacks.h"
#include "engine/core/math/Curve.h"
#include "engine/scene/Component.h"
#include "engine/ui/events/PointerHandlers.h"
#include "input/joystick/TouchAxis.h"

namespace engine {
class Canvas;
class CharacterController;
class PointerEvent;
class RectTransform;
class Transform;
}  // namespace engine

namespace game {

class TouchPad;

enum class JoystickType { Dynamic, Static };  // a dynamic one appears under the finger
enum class JoystickArea {
  UserDefined,
  FullScreen,
  Left,
  Right,
  Top,
  Bottom,
  TopLeft,
  TopRight,
  BottomLeft,
  BottomRight
};
enum class RadiusBase { Width, Height, UserDefined };

// Marks a graphic over which a dynamic joystick may appear.
class JoystickAreaMarker : public Component {};

// A stick on the screen: a finger drags its thumb within its base, and the offset becomes two axes.
class VirtualJoystick : public Component,
                        public PressHandler,
                        public HoverHandler,
                        public DragHandler,
                        public PotentialDragHandler {
 public:
  enum class CameraMode { Follow, SmoothFollow };
  enum class CameraTargetMode { UserDefined, LinkOnTag, FromDirectActionAxisX, FromDirectActionAxisY };

  VoidDelegate onMoveStart, onMoveEnd, onTouchStart, onTouchUp;
  Delegate<void(const Vector2&axes)> onMove, onMoveSpeed;
  VoidDelegate OnDownUp, OnDownDown, OnDownLeft, OnDownRight;      // an axis passes its threshold,
  VoidDelegate OnPressUp, OnPressDown, OnPressLeft, OnPressRight;  // and the frames after that

  JoystickType joystickType = JoystickType::Static;
  JoystickArea joystickArea = JoystickArea::FullScreen;
  Ref<RectTransform> userArea;
  bool allowJoystickOverTouchPad = false;
  RadiusBase radiusBase = RadiusBase::Width;
  float radiusBaseValue = 0;
  TouchAxis axisX{"Horizontal"}, axisY{"Vertical"};
  Ref<RectTransform> thumb;                                           // without one, the child "Thumb"
  bool isNoReturnThumb = false;                                       // it stays where it is released
  bool isNoOffsetThumb = false;                                       // it jumps under the finger
  bool enableKeySimulation = true, allowSimulationStandalone = true;  // the keys move the thumb,
  bool visibleOnStandalone = true;                                    // and it shows all the same
  bool useFixedUpdate = false;                                        // it steps with the physics
  bool isUnregisterAtDisable = false;

  // The stick may turn and move the object of its first axis, as seen from the game's camera.
  bool isTurnAndMove = false, tmLockInJump = false;
  float tmSpeed = 10, tmAdditionnalRotation = 0;
  Curve tmMoveCurve;
  Vector3 tmLastMove{0};

  // It may also have a camera follow an object: at an offset, or smoothly from behind.
  bool enableCamera = false;
  CameraMode cameraMode = CameraMode::Follow;
  CameraTargetMode cameraTargetMode = CameraTargetMode::UserDefined;
  std::string camTargetTag = "Player", camTag;  // the latter finds the camera
  Ref<Transform> cameraTransform, cameraLookAt;
  Ref<CharacterController> cameraLookAtCC;
  Vector3 followOffset{0, 6, -6};
  float followDistance = 10, followHeight = 5, followDamping = 5;

  bool JoystickPress = false;
  bool isDynamicActif = false, isOnDrag = false, isOnTouch = false;
  int pointId = -1;
  Vector2 thumbPosition{0}, tmpAxis{0}, OldTmpAxis{0};
  Vector2 noReturnPosition{0}, noReturnOffset{0};

  // Neither outlasts a disabling: enabled again, it is as visible as it was then, and as active as when it
  // woke.
  READABLE bool visible() const;
  void Setvisible(bool value);
  READABLE bool activated() const;
  void Setactivated(bool value);
  READABLE bool IsNoReturnThumb() const;
  void SetIsNoReturnThumb(bool value);
  READABLE bool IsNoOffsetThumb() const;
  void SetIsNoOffsetThumb(bool value);
  void SetVisibleState(bool isState);  // static and shown, or dynamic and hidden
  void SetVisible(bool visible);
  void SetActivated();
  void OnUp(bool real);  // lets go of the finger; `real` tells the listeners
  float GetRadius() const;
  void UpdateControlState();
  void DoActionBeforeEndOfFrame();  // the axes' gravity
  void InitCameraLookAt();
  void InitCurve();
  void InitTurnMoveCurve();
  HIDDEN void CatchUp();  // this frame's step, for who reads the axes before its turn
  HIDDEN bool WasCanceled() const { return mCanceled; }  // the last touch, rather than lifted
  // What the axes said at the lift, for a moment: who lifts both thumbs together seldom does so in one frame.
  HIDDEN Vector2 JustSaid() const;

  HIDDEN void OnCopied(const Component& original) override;
  void OnCreated() override;
  void OnFirstFrame() override;
  void OnFrame() override;
  void OnPhysicsStep() override;
  void OnAfterFrame() override;
  void OnEnabled() override;
  void OnDisabled() override;
  void OnPointerEnter(PointerEvent& eventData) override;
  void OnPointerDown(PointerEvent& eventData) override;
  void OnInitializePotentialDrag(PointerEvent& eventData) override;
  void OnDrag(PointerEvent& eventData) override;
  void OnPointerUp(PointerEvent& eventData) override;

 private:
  OPEN_TO_SCRIPTS;

  void UpdateJoystick();
  void DoTurnAndMove();
  std::optional<Vector2> isTouchOverJoystickArea() const;  // where one has begun in this frame
  bool isScreenPointOverArea(const Vector2& screen) const;
  HIDDEN void Show(bool shown);
  HIDDEN void PlaceThumb(const Vector2& offset);
  HIDDEN void AppearUnderNewFinger();
  HIDDEN void HoldDirection();
  HIDDEN void TellDirections();
  HIDDEN void PlaceCamera(float share);
  HIDDEN Ref<RectTransform> Base() const;
  HIDDEN Canvas& RootCanvas() const;

  // What the last new touch has hit.
  Ref<SceneObject> mTempObject;
  Ref<TouchPad> mTempPad;
  Ref<JoystickAreaMarker> mTempArea;
  HIDDEN bool mVisible = true, mActivated = true;
  HIDDEN bool mVisibleEnabled = true, mActivatedEnabled = true;
  HIDDEN bool mCanceled = false;
  HIDDEN int64_t mSteppedFrame = -1;
  HIDDEN Vector2 mSaidLast{0};
  HIDDEN double mLifted = 0;
};

}  // namespace game
