#include "platform/reporting/Analytics.h"

#include "app/settings/GlobalData.h"
#include "engine/storage/SettingsStore.h"
#include "platform/reporting/AppTrackManager.h"

namespace game {

static void TrackAtOnce(const std::string& event, const ValueMap& properties) {
  Analytics::kGameSdk.Call("track", event, properties);
  Analytics::kGameSdk.Call("flush");
}

void Analytics::Report(const std::string& event, const ValueMap& properties) {
  if (GlobalData::ReportThink) return TrackAtOnce(event, properties);
  if (GlobalData::ReportQuorel) AppTrackManager::Instance->AppDataReport(event, properties);
}

void Analytics::TrackOnce(const std::string& mark, const std::string& event, const ValueMap& properties) {
  if (SettingsStore::Get<bool>(mark)) return;
  if (GlobalData::ReportThink) TrackAtOnce(event, properties);
  SettingsStore::Set<bool>(mark, true);
}

void Analytics::ReportFailureOnce(const std::string& kind, const std::string& path) {
  if (SettingsStore::Get<bool>(kind)) return;
  std::string ip = AppTrackManager::Instance ? AppTrackManager::Instance->GetIpAddress() : "unknown";
  TrackOnce(kind, "fix_bug", {{"event_type", kind}, {"path", path}, {"ip", ip}});
}

void Analytics::Attribute(const std::string& event, const ValueMap& values) {
  kAttributionSdk.Call("track", event, values);
}

}  // namespace game
