/*
 * Lets the role take a drink at a wedding and makes nearby guests play the same action. The
 * scene's mode and the role's distance from the drinks decide whether the button shows; a tap then
 * checks the configured interval and count, asks for the action and starts a progress bar whose
 * end calls EndDrink. marryDrinkState is true from that tap until EndDrink, and meanwhile keeps
 * the button hidden and refuses another start.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/objects/ScenePart.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "engine/ui/graphics/Image.h"
#include "features/social/relations/MarryData.h"
#include "features/social/relations/SocialActionDataProvider.h"
#include "session/clock/TimeSyncManager.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/main/MainPanel.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/widgets/gauges/UGUIImageProg.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

void MainPanel::OnSwitchScene(const Value& obj) {
  PATCHABLE(this, obj);
  mIsMarryScene = obj == ToValue(SceneMode::MarryScene);
}

bool MainPanel::MarryDrinkBtnIsShow(const Vector3& position) {
  PATCHABLE(this, position);
  // The list is fetched on first use and kept for later calls. Each drink has its own range, and
  // its edge counts: with a Range of 3, a distance of exactly 3 is near enough.
  if (!marryDrinkList.IsThere()) marryDrinkList = MarryData::GetMarryDrinkList();
  return std::ranges::any_of(marryDrinkList, [&](const Own<MarryDrink>& drink) {
    return glm::distance(position, drink->Address) <= drink->Range;
  });
}

void MainPanel::CheckMarryDrink() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  Activate(*mMarryDrinkBtn,
           mIsMarryScene && role && !marryDrinkState && MarryDrinkBtnIsShow(role->Position()));
}

void MainPanel::CheckMarryNpcDrink() {
  PATCHABLE(this);
  const UnitObjectManager::Units* found = UnitObjectManager::Instance->FindMarrySpeakUnitObject();
  if (!found) return;
  // The loop runs over a copy, so a change to the manager's units while an action starts can't
  // upset it.
  for (const Ref<IUnitObject>& guest : UnitObjectManager::Units(*found))
    if (guest && guest->AsNpc() && MarryDrinkBtnIsShow(guest->Position()))
      guest->AsNpc()->PlayAction("drink");
}

void MainPanel::OnClickMarryDrinkBtn(SceneObject* go) {
  PATCHABLE(this, go);
  constexpr int kDrinkAction = 4;
  if (!UnitObjectManager::Role()) return;
  auto setting = [](const char* key) { return GameTools::FloatParse(GameData::GetGameData(key)); };
  float seconds = setting("WeddingDrinkingTime");
  // Both times become doubles before the subtraction, so a last drink ahead of the clock gives a
  // negative difference instead of a huge unsigned one. The drinking time is taken off the
  // interval: with an interval of 60 and a drink of 5, a difference of 54 is too soon and 55 is
  // not.
  double sinceLast =
      double(TimeSyncManager::Instance->GetUTCTime()) - double(RolePropQueryMgr::WeddingLastDrinkingTime());
  bool tooSoon = sinceLast < setting("WeddingDrinkingMinInterval") - seconds;
  bool hadEnough = RolePropQueryMgr::WeddingDrinkingCount() >= setting("WeddingDrinkingMaxCount");
  if (tooSoon) RaiseEvent("MarryDrinkToLua");
  if (hadEnough) RaiseEvent("MarryDrinkToLua");
  if (tooSoon || hadEnough || marryDrinkState) return;

  // The state is set before the bar starts, because EndDrink, which the bar calls, has to find it
  // set and clear it.
  marryDrinkState = true;
  SocialActionDataProvider::SendPlayAction(kDrinkAction);
  mMarryDrink->SetActive(true);
  Activate(*mMarryDrinkBtn, false);
  mDrinkProgress->SetCD(0, seconds, {this, &MainPanel::EndDrink});
}

void MainPanel::EndDrink() {
  RaiseEvent("MarryDrinkToLua");
  // The cup and the state are cleared before the role is looked up, so a role that has gone
  // meanwhile can't leave the drink unfinished. The button isn't shown here; CheckMarryDrink
  // decides that anew from the place.
  mMarryDrink->SetActive(false);
  marryDrinkState = false;
  RoleObject* role = UnitObjectManager::Role();
  // An embrace that has begun since the cup was taken goes on.
  if (role && role->AnimatorComponent && !role->CheckPlaySocialAction())
    role->AnimatorComponent->OnSocialActionEnd();
}

}  // namespace game
