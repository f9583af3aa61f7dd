/*
 * Lets a test act as a player: it waits in the game's time, looks at widgets that are shown and
 * taps them. Play and PlayUntil wait through LetTimePass, so a subclass that overrides it changes
 * the pace of both. Looking goes through Widget, which follows its path anew at each call, so
 * nothing is held over frames in which the screen may change. A tap throws when its widget stays
 * out of reach.
 */
#include "PlayerTest.h"

#include <array>
#include <regex>

#include "engine/scene/SceneObject.h"
#include "engine/ui/events/EventSystem.h"
#include "engine/ui/graphics/Text.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"

using namespace game;

bool PlayerTest::PlayUntil(const std::function<bool()>& condition) {
  // The condition is asked before any time passes, so one that holds already costs none. The check
  // after the loop counts what the last step brought about.
  for (double end = mNow + kPatience; mNow < end; LetTimePass())
    if (condition()) return true;
  return condition();
}

// Time passes in whole steps, so the wait may run over by part of one.
void PlayerTest::Play(double seconds) {
  for (double end = mNow + seconds; mNow < end;) LetTimePass();
}

SceneObject* PlayerTest::Widget(const std::string& path) {
  // Without a slash find gives npos and the whole path is the name, as with "TipsPanel" alone,
  // which stands for the panel itself.
  std::string first = path.substr(0, path.find('/'));
  if (!first.ends_with("Panel"))
    return SceneObject::Find("UIRoot/CanvasExtend/ResConnectInfo/content/" + path);
  IView* panel = GUIManager::Instance ? GUIManager::Instance->GetView(first) : nullptr;
  if (!panel || !panel->InShow()) return nullptr;
  Transform* widget =
      first == path ? &panel->GetTransform() : panel->GetTransform().FindChild(path.substr(first.size() + 1));
  return widget && widget->GetSceneObject().IsActive() ? &widget->GetSceneObject() : nullptr;
}

bool PlayerTest::Await(const std::string& path) {
  return PlayUntil([&] { return Widget(path) != nullptr; });
}

void PlayerTest::TapWhenFree(const std::string& path) {
  LetTimePass();  // until the last tap is answered, as a button takes no second one at once
  Frame(0.25);
  SceneObject* topmost = nullptr;
  auto isFree = [&] {
    topmost = Widget(path) ? EventSystem::HitTopmost(PlaceOf(*Widget(path))) : nullptr;
    // A hit on something inside the widget, such as the label of a button, counts as well.
    return topmost && topmost->GetTransform().IsChildOf(Widget(path)->GetTransform());
  };
  if (!PlayUntil(isFree))
    throw Error("the player can't tap {}: {}", path,
                !Widget(path) ? "it isn't shown"
                : topmost     ? topmost->Name() + " covers it"
                              : "it takes no taps");
  Tap(*Widget(path));
}

std::string PlayerTest::TextAt(const std::string& path) {
  return Widget(path) ? Ref(Widget(path)->Get<Text>())->Content() : "";
}

bool PlayerTest::IsTold(const std::string& start) {
  return PlayUntil([&] {
    return std::ranges::any_of(std::array{"Tip1", "Tip2", "Tip3"}, [&](const std::string& row) {
      return TextAt("TipsPanel/" + row + "/Text").starts_with(start);
    });
  });
}

std::vector<std::string> PlayerTest::Errors() const {
  // They are told as errors so that release builds log them too.
  static const std::regex kOrdinarySteps(
      "file not exist:|CheckResUpdate:|zip更新完成|"  // an update; the device's first has no list yet
      "LoginViaUserCenter:|RegisterViaUserCenter:|GetServerList success|"
      "ConnectTo:|CheckConnectToMember:|on_connected|on_close|SelfBreakNet|"
      "切换下一个场景:|是否经过新手战斗:|SendQuality:|OnMainRoleSkillChargeNum:|SaEffectComplete:|"
      "player play NormalIdle|"
      "GetProductSymbolPriceByChannel|货币图标是|\\[Error\\]\\D{0,4}[\\d.,]+$");  // the last is a bare price
  // The filter works on a copy, so mErrors keeps the whole log for later calls.
  std::vector<std::string> errors = mErrors;
  std::erase_if(errors, [](const std::string& line) { return std::regex_search(line, kOrdinarySteps); });
  return errors;
}
