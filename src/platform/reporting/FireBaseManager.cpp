/*
 * Brings up the analytics SDK and passes events to it. The first frame asks the SDK to check its
 * dependencies, the answer arrives in OnDependenciesChecked, and only a good one fills
 * mFireBaseApp and leads on to InitAnalytics. Every later report tests that field first.
 */
#include "platform/reporting/FireBaseManager.h"

#include "app/log/LogManager.h"
#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/storage/SettingsStore.h"
#include "platform/reporting/Analytics.h"

namespace game {

void FireBaseManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void FireBaseManager::OnFirstFrame() {
  PATCHABLE(this);
  InitFireBase();
}

void FireBaseManager::InitFireBase() {
  PATCHABLE(this);
  // The answer finds its way back by these two names, so the text must match the method's name
  // exactly.
  Analytics::kAppSdk.Call("checkDependencies", GetSceneObject().Name(), "OnDependenciesChecked");
}

void FireBaseManager::OnDependenciesChecked(const std::string& status) {
  PATCHABLE(this, status);
  if (status != "0") return Log::Error("Could not resolve all dependencies of the analytics SDK: " + status);
  mFireBaseApp = Analytics::kAppSdk.Ask<std::string>("defaultApp");
  InitAnalytics();
}

void FireBaseManager::InitAnalytics() {
  PATCHABLE(this);
  if (!mFireBaseApp.IsThere()) return;
  Analytics::kAppSdk.Call("setCollectionEnabled", true);
  LogManager::Log("event_init");
  Analytics::kAppSdk.Call("track", "event_init", ValueMap());
}

void FireBaseManager::AnalyticsLog(const std::string& eventName) {
  PATCHABLE(this, eventName);
  if (!mFireBaseApp.IsThere()) return;
  LogManager::Log("AnalyticsLog:", eventName);
  Analytics::kAppSdk.Call("track", eventName, ValueMap());
}

void FireBaseManager::AnalyticsSetUserId(const std::string& userId) {
  PATCHABLE(this, userId);
  if (mFireBaseApp.IsThere()) Analytics::kAppSdk.Call("setUserId", userId);
}

void FireBaseManager::LogOnce(const std::string& mark, const std::string& eventName) {
  PATCHABLE(this, mark, eventName);
  // A mark never stored reads as -1 and lets the event through; the 1 stored below stops each
  // later call here.
  if (SettingsStore::Get<int>(mark, -1) != -1) return;
  AnalyticsLog(eventName);
  SettingsStore::Set<int>(mark, 1);
}

void FireBaseManager::Login() {
  PATCHABLE(this);
  LogOnce("firebase_login", "event_login");
}

void FireBaseManager::ChatOpen() {
  PATCHABLE(this);
  LogOnce("firebase_chat_open", "event_chat_open");
}

// Once the SDK is ready, a first payment tracks both event_pay and event_pay_first, and later ones
// event_pay alone.
void FireBaseManager::Pay() {
  PATCHABLE(this);
  AnalyticsLog("event_pay");
  LogOnce("firebase_pay", "event_pay_first");
}

void FireBaseManager::PayNum(double num) {
  PATCHABLE(this, num);
  if (mFireBaseApp.IsThere()) Analytics::kAppSdk.Call("track", "event_pay_num", ValueMap{{"price", num}});
}

}  // namespace game
