/*
 * Answers the calls that the app makes through the native bridge when no phone is there. Install
 * creates one lasting object with the publisher and this component, and offers a handler for each
 * plug-in name. The handlers lead to SystemTool, Fact and Track, which record what the app did in
 * public fields or reply from the current state. Results that a plug-in reports by callback are
 * sent as messages, for the system tool to the receiver named by "init", which therefore has to
 * come first.
 */
#include "platform/simulated/SimulatedPhone.h"

#include "app/events/ClientEventManager.h"
#include "app/events/RaiseEvent.h"
#include "config/texts/TextData.h"
#include "engine/core/Lookup.h"
#include "engine/core/text/FillPattern.h"
#include "engine/device/NativeBridge.h"
#include "engine/device/Phone.h"
#include "engine/device/Screen.h"
#include "engine/device/SystemFacts.h"
#include "engine/scene/SceneObject.h"
#include "platform/simulated/SimulatedPublisher.h"

namespace game {

// There is no browser.
static void TellAddress(const std::string& url) {
  // Without the event manager the address is dropped.
  if (ClientEventManager::Instance) ShowTip(FillPattern(TextData::GetText("Phone_Browser"), ValueList{url}));
}

SimulatedPhone& SimulatedPhone::Install(const std::string& roots) {
  SceneObject& object = SceneObject::Create("SimulatedPhone");
  object.SurviveSceneLoads();
  object.Add<SimulatedPublisher>();
  Ref<SimulatedPhone> phone = &object.Add<SimulatedPhone>();
  phone->roots = roots;
  Phone::onUrlOpened = TellAddress;
  // The echo address is the first root plus "ip": "a/|b/" gives "a/ip". With no bar, find gives
  // npos and the whole text is taken. The root must end in a slash.
  phone->config = {{"MorvanePlatform", "1"}, {"IpEchoUrl", roots.substr(0, roots.find('|')) + "ip"}};

  NativeBridge::Offer("com.plugin.quorel.SystemTool",
                      [phone](std::string_view method, const ValueList& arguments) {
                        return phone->SystemTool(method, arguments);
                      });
  NativeBridge::Offer("com.plugin.config.PluginConfig",
                      [phone](std::string_view, const ValueList& arguments) {
                        // Looked up at each call, so later changes to config take effect. The
                        // second argument is the default for a name that isn't there.
                        const auto* setting = Lookup(phone->config, arguments.at(0).AsText());
                        return setting ? Value(*setting) : arguments.at(1);
                      });
  for (std::string sdk : {"analytics.game", "analytics.app", "analytics.attribution"})
    NativeBridge::Offer(sdk, [phone, sdk](std::string_view method, const ValueList& arguments) {
      // The name is captured by value, since the loop's variable is gone when the handler runs.
      return phone->Track(sdk, method, arguments);
    });
  return *phone;
}

Value SimulatedPhone::SystemTool(std::string_view method, const ValueList& arguments) {
  // Arguments are read only once a method's name has matched, so each call needs to bring just
  // those of its own method.
  auto text = [&](size_t index) { return arguments.at(index).AsText(); };
  auto number = [&](size_t index) { return arguments.at(index).AsInt(); };
  if (method == "init") mReceiver = text(0);
  if (method == "CopyTextToClipboard") Phone::clipboard = text(0);
  if (method == "clearAllNotifications") notifications.clear();
  if (method == "removeLocalNotification") notifications.erase(number(0));
  // The arguments come as seconds, content, id, title: (60, "Come", 5, "Hi") is kept under 5 with
  // title "Hi". The same id again replaces the entry.
  if (method == "addLocalNotification") notifications[number(2)] = {number(0), text(3), text(1)};
  if (method == "getPermissionGranted") return permissions.contains(number(0));
  if (method == "requestPermission") {
    // A refusal adds nothing, but leaves permissions that were granted before.
    if (grantsPermissions) permissions.insert(number(0));
    NativeBridge::Send(mReceiver, "OnPermissionResultCallback", grantsPermissions ? "1" : "0");
  }
  if (method == "getHeightOfKeyboard")
    NativeBridge::Send(mReceiver, "OnKeyboardHeightCallback",
                       fmt::format(R"({{"keyboard":0,"rootview":{}}})", Screen::Height()));
  // The film counts as finished at once.
  if (method == "playCGVideo") {
    Phone::playedMovie = text(0);
    NativeBridge::Send(mReceiver, "OnPlayCGVideoCallback", "{}");
  }
  // Reached by the methods above that don't return, too; Fact gives them an empty value.
  return Fact(method);
}

Value SimulatedPhone::Fact(std::string_view method) const {
  const SystemFacts& facts = SystemFacts::Current();
  // Built anew at each call, so that changes to roots, notch or the system's facts show. With 4096
  // megabytes the two available sizes are 2048 and the process has 512.
  const std::pair<std::string_view, Value> answers[] = {
      {"getResourceServerIp", roots},
      {"getServerRes", roots},
      {"getChannelName", "Simulated"},
      {"getDeviceLanguage", facts.language},
      {"getDeviceCurrency", "USD"},
      {"getDeviceCurrencySymbol", "$"},
      {"getCpuName", facts.processor},
      {"getAvailableMemorySize", facts.megabytes / 2},
      {"getAvailMemory", facts.megabytes / 2},
      {"getCurrentProcessMemory", facts.megabytes / 8},
      {"isNotch", notch > 0},
      {"getNotchSize", notch},
      {"collectMobileNetworkType", facts.network == NetworkKind::Carrier ? "4G" : "WIFI"},
      {"collectMobileOperator", "Simulated"},
      {"getIPAddress", "127.0.0.1"},
      {"getPsdnIp", "127.0.0.1"},
      {"getLocalDNS", "127.0.0.1"},
  };
  for (const auto& [asked, answer] : answers)
    if (asked == method) return answer;
  return {};
}

Value SimulatedPhone::Track(const std::string& sdk, std::string_view method, const ValueList& arguments) {
  if (method == "track") events.push_back({sdk, arguments.at(0).AsText(), arguments.at(1).AsMap()});
  // The caller names the receiver and its method itself, so mReceiver isn't used here.
  if (method == "checkDependencies")
    NativeBridge::Send(arguments.at(0).AsText(), arguments.at(1).AsText(), "0");
  if (method == "getDistinctId") return SystemFacts::Current().UniqueId();
  return method == "defaultApp" ? Value(sdk) : Value();
}

}  // namespace game
