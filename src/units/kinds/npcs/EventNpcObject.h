#pragma once

#include "units/kinds/NpcObject.h"

namespace game {

// A seat that is taken.
struct SitDownData : Object {
  int index = 0;  // 1 for "Pos1"
  ObjID sitObj;
};

// A thing of the world that players act on. Of what its "HandleType" offers, this class serves the seats,
// which are numbered from 1, and the keywords of the chat.
class EventNpcObject : public NpcObject {
 public:
  int handleType = 0;
  bool mFireState = false;  // set by scripts
  Ref<SceneObject> mFireEffectObj, mLoadEffect;
  int mSitMaxNum = 0;
  std::vector<Ref<engine::Transform>> mSitPosList;
  Ref<engine::Transform> mRoleCheckTrans;  // the seat that CheckSitAble last found
  std::vector<Own<SitDownData>> mSitDownDataList;

  void CreateObject() override;
  void InstantiateComplete(SceneObject* go) override;
  HIDDEN void ModelStands() override;
  void DestroyObject() override;
  void SetLoadEffectState(bool state);
  void OnFireStateChange(GameSceneObj* sceneObj);
  void TalkFontDetection(const Value& talkText);  // reports its keywords to the server

  READABLE int SitMaxNum() const;
  int GetSitDownNum() const;
  std::vector<Own<SitDownData>>& GetSitDownDataList();
  float CheckSitAble();         // from the role to the nearest free seat in reach; -1 when there is none
  int GetSitDownIndex() const;  // that seat, while it is free; else 0
  engine::Transform* GetSitPosition() const;  // always null; scripts still call it
  int GetIndexByTransform(engine::Transform* seat) const;
  bool JudgeSitPosState(int index) const;  // whether it is taken
  float GetEulerAngles(int index) const;   // a yaw in radians; -1 when there is no such seat
  void SitDownRecChange();
  void SetPlayerState();  // seats those who wait for it
  void PlaySitAnimator(const ValueList& args);
  bool SetPlayerSitDown(IUnitObject& unit);
  bool SetPlayerSitState(int index, IUnitObject* unit);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN engine::Transform* Seat(int index) const;
  HIDDEN Vector3 FrontOf(const engine::Transform& seat) const;
};

}  // namespace game
