#pragma once

#include "units/kinds/local/LocalUnitObject.h"

namespace game {

class TreasureDogActionData;
class TreasureDogStateData;

// The dog that leads the player to a treasure. It runs ahead, sniffs now and then, waits when the player
// falls behind, and fetches a player who doesn't come.
class MapItemNpcObject : public LocalUnitObject {
 public:
  enum class SearchState : int {
    None,
    InTrace,
    InWaitPlayer,
    InGoPlayer,
    InSearchStay,
    InSearchSlow,
    TraceOver,
    Pause = 10
  };

  MapItemNpcObject();
  ~MapItemNpcObject() override;

  Vector3 mTreasureTarget{0};
  Ref<IUnitObject> mRole;
  SearchState mState = SearchState::None;
  int mActionTime = 0;                     // for scripts
  bool mIsOver = false;                    // it has been at the treasure
  Own<TreasureDogActionData> mActionData;  // for the treasure's present distance
  Own<TreasureDogStateData> mStateData;
  float mSearchActionTime = 0;    // until it next sniffs
  float mSearchActionCount = -1;  // sniffs left at this distance, for scripts; -1: any number
  float mWaitPlayerTime = 0;      // the length of this wait
  float mTraceTime = 0, mWaitTime = 0, mGoPlayerTime = 0, mStayTime = 0,
        mSlowTime = 0;  // spent in each state
  bool isStayActionPlayed = false, isSlowActionPlayed = false;

  void CreateObject() override;
  void InstantiateComplete(SceneObject* go) override;
  void FreeHUD() override;
  void OnUpdate() override;
  void DestroyObject() override;

  void StartTraceTreasure(const Vector3& position);
  READABLE IUnitObject* Role();
  READABLE SearchState State() const;
  void SetState(SearchState value);  // enters it, also anew
  SearchState GetStateByActionId(int actionId) const;
  void StarGoRole();
  void OnPathEndListener();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Routine Search();
  HIDDEN void Step();
  HIDDEN void SetOut();
  HIDDEN void Trace();
  HIDDEN void Wait();
  HIDDEN void FetchPlayer();
  HIDDEN void SniffStanding();
  HIDDEN void SniffWalking();
  HIDDEN void WaitFor(float seconds);
  HIDDEN void RunTo(const Vector3& goal, float speed);
  HIDDEN void TakeBand(TreasureDogActionData* band);
  HIDDEN float PlayerDistance();
  HIDDEN float TreasureDistance() const;
};

}  // namespace game
