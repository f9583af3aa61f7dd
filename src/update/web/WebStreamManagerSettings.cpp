// The documents that fill the global settings. GlobalData.def has the keys.
#include <nlohmann/json.hpp>
#include <pugixml.hpp>

#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/scripting/HotfixManager.h"
#include "app/settings/GlobalData.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/Log.h"
#include "engine/core/text/JsonText.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Text.h"
#include "engine/http/HttpRequest.h"
#include "features/events/announcements/ActivtyPanelItem.h"
#include "features/store/ShopDefine.h"
#include "platform/channel/ChannelMgr.h"
#include "render/quality/QualityManager.h"
#include "session/role/RolePropQueryMgr.h"
#include "update/web/ActivityList.h"
#include "update/web/ForceUpdateInfo.h"
#include "update/web/NoticePanelItem.h"
#include "update/web/WebStreamManager.h"

namespace game {

namespace {

using Json = nlohmann::json;

void ReadFrameRateLabel(const Json& value) {
  GlobalData::SetisStatus(value == "true");
}

void ReadQrCodes(const Json& value) {
  GlobalData::QrCodeMap.clear();
  for (const auto& [language, code] : value.items()) GlobalData::QrCodeMap[language] = JsonText(code);
}

void ReadIosGoogleAppid(const Json& value) {
  GlobalData::IosGoogleAppid = JsonText(value);
}

void ReadIosFacebookAppid(const Json& value) {
  GlobalData::IosFacebookAppid = JsonText(value);
}

void ReadForcedUpdates(const Json& value) {
  for (const Json& item : value)
    QualityManager::Instance->AddForceUpdateInfo(
        {.mChannelKey = JsonText(item, "channel"),
         .mUpdate = item.contains("update") && item["update"] == "true",
         .mVersion = JsonText(item, "version"),
         .mUrl = JsonText(item, "url")});
}

void ReadCommunities(const Json& value) {
  for (const Json& item : value) {
    std::string channel = JsonText(item, "channel");
    GlobalData::AddCommunity(channel, {.mChannelKey = channel,
                                       .community_wenjuan = JsonText(item, "community_wenjuan"),
                                       .community_dianjing = JsonText(item, "community_dianjing"),
                                       .community_video = JsonText(item, "community_video"),
                                       .community_member = JsonText(item, "community_member"),
                                       .community_blog = JsonText(item, "community_blog")});
  }
}

void ReadAddresses(const Json& value, void (*add)(const std::string& channel, const std::string& path)) {
  for (const Json& item : value)
    if (item.is_object() && item.contains("channel") && item.contains("url"))
      add(JsonText(item["channel"]), JsonText(item["url"]));
}

void ReadShareImages(const Json& value) {
  ReadAddresses(value, GlobalData::AddShareImagePath);
}

void ReadNoticePaths(const Json& value) {
  ReadAddresses(value, GlobalData::AddNoticePath);
}

void StartChannel(const Json& value) {
  constexpr int kLanguage = 13;
  GlobalData::ChannelSandbox = value == "true";
  ChannelMgr::Instance->Init(GlobalData::ChannelSandbox, kLanguage);
}

void LogMissing(std::string_view key) {
  if (key.starts_with("CollectPing")) return;
  Log::Error(fmt::format("config eror:{}{}", key == "QuorelEncode" ? " " : "", key));
}

// Three keys that are no settings of their own: the developer's tool that sends scripts, and its address.
void ReadScriptDebugging(const Json& document) {
  GlobalData::RemoteDebug = document.contains("hotfixluafile");
  if (!GlobalData::RemoteDebug) return;
  for (const char* key : {"hotfixip", "hotfixport"})
    if (!document.contains(key)) LogMissing(key);
  std::string address = JsonText(document, "hotfixip");
  int port = GameTools::IntParse(JsonText(document, "hotfixport"));
  if (address.empty() || port == 0) return;
  try {
    HotfixManager::Instance().StartConnectSocketServer(address, port);
  } catch (const std::exception& error) {
    Log::Error(fmt::format("no scripts from {}:{}: {}", address, port, error.what()));
  }
}

// What is no number leaves the setting as it was.
template <class Setting>
void ReadSetting(Setting& setting, std::string_view key, const Json& value) {
  const std::optional<double> number = ReadNumber<double>(JsonText(value));
  if (!number) return Log::Error(fmt::format("config eror:{} is no number: {}", key, JsonText(value)));
  if constexpr (std::is_same_v<Setting, bool>) {
    setting = number == 1;
  } else {
    setting = Setting(*number);
  }
}

struct Key {
  std::string_view name;
  void (*read)(const Json& value);
};

constexpr Key kKeys[] = {
#define WEB_TEXT(key, name, initial) {key, [](const Json& value) { GlobalData::name = JsonText(value); }},
#define WEB_MAYBE(key, name) WEB_TEXT(key, name, {})
#define WEB_NUMBER(key, name, initial) \
  {key, [](const Json& value) { ReadSetting(GlobalData::name, key, value); }},
#define WEB_INT WEB_NUMBER
#define WEB_DECIMAL WEB_NUMBER
#define WEB_ONE WEB_NUMBER
#define WEB_TRUE(key, name, initial) {key, [](const Json& value) { GlobalData::name = value == "true"; }},
#define WEB_STEP(key, function) {key, function},
#include "app/settings/GlobalData.def"
#undef WEB_NUMBER
};

std::optional<Json> Parse(const std::string& text) {
  try {
    return Json::parse(text);
  } catch (const Json::exception& error) {
    Log::Error(fmt::format("config json error->{}", error.what()));
    return std::nullopt;
  }
}

// A block of a document that lists something under `list`; nothing when there is none. A null block is no
// fault.
const Json* BlockOf(const std::optional<Json>& document, const char* key, const char* list) {
  if (!document) return nullptr;
  if (document->contains(key)) return (*document)[key].contains(list) ? &(*document)[key] : nullptr;
  Log::Error(fmt::format("Activity error:{}", key));
  return nullptr;
}

}  // namespace

void WebStreamManager::ParseBaseConfig(const std::string& json) {
  PATCHABLE(this, json);
  std::optional<Json> document = Parse(json);
  if (!document) return;
  for (const Key& key : kKeys) {
    if (key.name.starts_with("ios") && !GlobalData::isiPhone()) continue;
    if (document->contains(key.name)) {
      key.read((*document)[key.name]);
    } else {
      LogMissing(key.name);
    }
  }
  ReadScriptDebugging(*document);
}

void WebStreamManager::ParseResConfig(const std::string& json) {
  PATCHABLE(this, json);
  std::optional<Json> document = Parse(json);
  if (!document) return;
  const char* platform = GlobalData::isAndroid()  ? "androidres"
                         : GlobalData::isiPhone() ? "iosres"
                                                  : "windowres";
  if (!document->contains(platform)) {
    LogMissing(platform);
  } else if (!(*document)[platform].contains("resserver")) {
    LogMissing("resserver");
  } else {
    GlobalData::mResourceServer.clear();
    std::string servers = JsonText((*document)[platform]["resserver"]);
    for (std::string_view server : Split(servers, '|')) GlobalData::mResourceServer.emplace_back(server);
  }
  if (document->contains("ChannelName")) GlobalData::ChannelName = JsonText((*document)["ChannelName"]);
}

void WebStreamManager::ParseShopConfig(const std::string& json) {
  PATCHABLE(this, json);
  if (json.empty()) return;
  Json document = Json::parse(json, nullptr, false);
  if (!document.contains("RmbItem")) return Log::Error("shop error:RmbItem");
  for (const Json& element : document["RmbItem"]) {
    if (!element.contains("Name")) continue;
    RmbItem& product = *ShopDefine::mRmbList.emplace_back(Make<RmbItem>());
    product.Name = JsonText(element, "Name");
    product.Price = element.contains("Price") ? JsonText(element, "Price") : "0";
  }
}

bool WebStreamManager::ParsePreloadConfig(const std::string& txt) {
  PATCHABLE(this, txt);
  pugi::xml_document document;
  if (auto result = document.load_buffer(txt.data(), txt.size()); !result) {
    LogManager::LogError("preload_res.xml: ", result.description(), " at byte ", result.offset);
    return false;
  }
  for (pugi::xml_node element : document.child("preload_ress").children("preload_res")) {
    std::string path = element.attribute("Res").value();
    if (pugi::xml_attribute name = element.attribute("SceneName")) {
      GlobalData::AddPreLoadNameRes(name.value(), path);
    } else {
      GlobalData::AddPreLoadIdRes(element.attribute("SceneId").value(), path);
    }
  }
  return true;
}

void WebStreamManager::LoadNoticeComplete(const std::string& json) {
  PATCHABLE(this, json);
  if (json.empty()) return;
  std::optional<Json> document = Parse(json);
  const Json* block = BlockOf(document, "Notice", "NoticeNumber");
  if (!block) return;
  NoticeItems notices;
  for (const Json& element : (*block)["NoticeNumber"]) {
    NoticePanelItem& notice = *notices.emplace_back(Make<NoticePanelItem>());
    if (element.contains("useCustomSysInfo")) notice.useCustomSysInfo = JsonText(element, "useCustomSysInfo");
    if (element.contains("title")) notice.title = JsonText(element, "title");
    if (element.contains("content")) notice.content = JsonText(element, "content");
  }
  GlobalData::NoticeList = std::move(notices);
}

void WebStreamManager::LoadActivityComplete(const std::string& json) {
  PATCHABLE(this, json);
  if (json.empty()) return;
  std::optional<Json> document = Parse(json);
  if (const Json* block = BlockOf(document, "ActivityAnnouncement", "ActivityNumber"))
    GlobalData::SetGetActivityList(ReadActivityList(
        *block, GlobalData::ActivityPath,
        [](const Json& element, auto&) { return element.contains("imagepath") && element.contains("key"); }));
}

void WebStreamManager::LoadResHttpComplete(const std::string& json) {
  PATCHABLE(this, json);
  std::optional<Json> document = Parse(json);
  if (!document) return;
  if (!document->contains("data")) return LogMissing("data");
  auto refuse = [](const char* line) {
    ShowTip(TextData::GetText("UI_wenjuan_0101"));
    Log::Error(line);
  };
  const Json& data = (*document)["data"];
  if (!data.contains("survey_info")) return refuse("config eror:survey_info");
  const Json& surveys = data["survey_info"];
  if (surveys.empty()) return refuse("活动地址为空");
  if (!surveys.front().contains("page_url")) return refuse("config eror:page_url");
  ChannelMgr::Instance->OpenUrl(fmt::format("{}?role_id={}&server_id={}",
                                            JsonText(surveys.front(), "page_url"), RolePropQueryMgr::RGuid(),
                                            HttpRequest::Escape(GlobalData::ServerId)));
}

}  // namespace game
