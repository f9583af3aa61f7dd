#include "update/web/WebStreamManager.h"

#include "app/log/LogManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "engine/assets/TextAsset.h"
#include "engine/core/Log.h"
#include "engine/http/HttpRequest.h"
#include "platform/phone/PluginsManager.h"
#include "platform/reporting/Analytics.h"
#include "render/quality/QualityManager.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"

namespace game {

namespace {

// The chain's error codes, beside a status that is neither 200 nor an error.
enum ChainError {
  kNoAddress = 0,
  kMainFailed = 100,
  kQualityFailed = 101,
  kShopFailed = 102,
  kPreloadFailed = 103,
  kNoSurveyAddress = 104
};

constexpr int kDocumentTimeoutSeconds = 30;

// Caches on the way may keep an answer for five minutes.
Own<HttpRequest> RequestDocument(const std::string& path) {
  double period = GameTools::GetTimestamp(GlobalData::mDebug ? 1 : 300);
  return HttpRequest::Get(fmt::format("{}?p={}", path, int64_t(period)), kDocumentTimeoutSeconds);
}

void LogFailedFetch(const HttpRequest& request, const std::string& path) {
  Log::Error(
      fmt::format("WebStreamLoader error {}:{} path:{}", request.IsError() ? 1 : 2, request.Status(), path));
}

void LogEmptyPath(const std::string& path) {
  LogManager::LogError("LoadWebConfig() path is null or empty, path is ", path);
}

}  // namespace

void WebStreamManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void WebStreamManager::LoadAllWebConfig(const LoadAllWebConfigComplete& cb,
                                        const LoadAllWebConfigError& cbError) {
  PATCHABLE(this, cb, cbError);
  mLoadAllWebConfigComplete = cb;
  mLoadAllWebConfigError = cbError;
  std::string path = GetPlatformPath();
  Log::Information("LoadAllWebConfig->" + path);
  LoadWebConfig(path, {this, &WebStreamManager::LoadBaseConfigComplete});
}

void WebStreamManager::ResetLoadMainConfig() {
  PATCHABLE(this);
  if (size_t(++mLoadConfigIndex) >= PluginsManager::Instance->GetResourceServerMain().size())
    mLoadConfigIndex = 0;
}

std::string WebStreamManager::DocumentPath(const std::string& name) {
  PATCHABLE(this, name);
  return PluginsManager::Instance->GetResourceServerMain().at(mLoadConfigIndex) + GlobalData::AppVersion() +
         "/" + PluginsManager::Instance->GetBuildVersion() + "/" + name;
}

std::string WebStreamManager::GetPlatformPath() {
  PATCHABLE(this);
  mResConfigPath = DocumentPath("Res.json");
  QualityManager::Instance->SetQualityConfigPath(DocumentPath("Quality.json"));
  return DocumentPath("Config.json");
}

std::string WebStreamManager::GetShopPath() {
  PATCHABLE(this);
  return DocumentPath("Shop.json");
}

std::string WebStreamManager::GetPreloadPath() {
  PATCHABLE(this);
  return DocumentPath("preload_res.xml");
}

void WebStreamManager::LoadBaseConfigComplete(const std::string& json) {
  PATCHABLE(this, json);
  ParseBaseConfig(json);
  LoadWebConfig(mResConfigPath, {this, &WebStreamManager::LoadResConfigComplete});
}

void WebStreamManager::LoadResConfigComplete(const std::string& json) {
  PATCHABLE(this, json);
  ParseResConfig(json);
  QualityManager::Instance->LoadConfigFromWeb({this, &WebStreamManager::LoadQualityConfigCallback},
                                              {this, &WebStreamManager::LoadQualityConfigError});
}

void WebStreamManager::LoadQualityConfigCallback() {
  PATCHABLE(this);
  QualityManager::Instance->TestDeviceQuality();
  QualityManager::Instance->InitDeviceBangs();
  QualityManager::Instance->InitDeviceSuit();
  PlayerPrefsManager& settings = *PlayerPrefsManager::Instance;
  if (settings.GameOptions_Quality().empty()) {
    std::string found = settings.GameOptions_DefaultQuality();
    settings.SetGameOptions_Quality(found.empty() ? "Mid" : found);
  }
  LoadShopWebConfig(GetShopPath(), {this, &WebStreamManager::LoadShopComplete});
}

void WebStreamManager::LoadQualityConfigError() {
  PATCHABLE(this);
  mLoadAllWebConfigError(kQualityFailed);
}

void WebStreamManager::LoadShopComplete(const std::string& json) {
  PATCHABLE(this, json);
  ParseShopConfig(json);
  LoadOtherWebConfig(GlobalData::NoticePath(), {this, &WebStreamManager::LoadNoticeComplete});
  LoadPreloadConfig(GetPreloadPath(), {this, &WebStreamManager::LoadPreloadComplete});
}

void WebStreamManager::LoadPreloadComplete(const std::string& txt) {
  PATCHABLE(this, txt);
  ParsePreloadConfig(txt) ? mLoadAllWebConfigComplete() : mLoadAllWebConfigError(kPreloadFailed);
}

void WebStreamManager::LoadWebConfig(const std::string& path, const LoadWebConfigComplete& cb) {
  PATCHABLE(this, path, cb);
  if (!path.empty()) return Start(WebStreamLoader(path, cb));
  LogEmptyPath(path);
  mLoadAllWebConfigError(kNoAddress);
}

Routine WebStreamManager::WebStreamLoader(Nullable<std::string> path, LoadWebConfigComplete cb) {
  PATCHABLE_ROUTINE(this, path, cb);
  Own<HttpRequest> request = RequestDocument(path);
  co_await request->Answer();
  if (request->IsOk()) co_return cb(request->Body());
  if (!request->IsError()) LogFailedFetch(*request, path);
  ResetLoadMainConfig();
  mLoadAllWebConfigError(request->IsError() ? kMainFailed : request->Status());
  if (request->IsError()) LogFailedFetch(*request, path);
  Analytics::ReportFailureOnce("error_load_json", path);
}

void WebStreamManager::LoadShopWebConfig(const std::string& path, const LoadWebConfigComplete& cb) {
  PATCHABLE(this, path, cb);
  Start(WebShopStreamLoader(path, cb));
}

Routine WebStreamManager::WebShopStreamLoader(Nullable<std::string> path, LoadWebConfigComplete cb) {
  PATCHABLE_ROUTINE(this, path, cb);
  Own<HttpRequest> request = RequestDocument(path);
  co_await request->Answer();
  if (request->IsOk()) co_return cb(request->Body());
  if (request->IsError()) {
    LogManager::LogError("WebShopStreamLoader error1:", path);
    co_return mLoadAllWebConfigError(kShopFailed);
  }
  mLoadAllWebConfigError(request->Status());
  LogManager::LogError("WebShopStreamLoader error2:", path);
}

Routine WebStreamManager::FetchQuietly(std::string loader, std::string path, LoadWebConfigComplete cb,
                                       Delegate<void()> failed) {
  Own<HttpRequest> request = RequestDocument(path);
  co_await request->Answer();
  if (request->IsOk()) co_return cb(request->Body());
  LogManager::LogError(loader, " error", request->IsError() ? 1 : 2, ":", path);
  failed();
}

void WebStreamManager::LoadOtherWebConfig(const std::string& path, const LoadWebConfigComplete& cb) {
  PATCHABLE(this, path, cb);
  Start(WebOtherStreamLoader(path, cb));
}

Routine WebStreamManager::WebOtherStreamLoader(Nullable<std::string> path, LoadWebConfigComplete cb) {
  PATCHABLE_ROUTINE(this, path, cb);
  co_await FetchQuietly("WebOtherStreamLoader", path, cb);
}

void WebStreamManager::LoadPreloadConfig(const std::string& path, const LoadWebConfigComplete& cb) {
  PATCHABLE(this, path, cb);
  Start(WebPreloadStreamLoader(path, cb));
}

Routine WebStreamManager::WebPreloadStreamLoader(Nullable<std::string> path, LoadWebConfigComplete cb) {
  PATCHABLE_ROUTINE(this, path, cb);
  Delegate<void()> failed(this, [this] { mLoadAllWebConfigError(kPreloadFailed); });
  co_await FetchQuietly("WebPreloadStreamLoader", path, cb, failed);
}

void WebStreamManager::WenJuanByLua(const std::string& path) {
  PATCHABLE(this, path);
  LoadWenJuan(path, {this, &WebStreamManager::LoadResHttpComplete});
}

void WebStreamManager::LoadWenJuan(const std::string& path, const LoadWebConfigComplete& cb) {
  PATCHABLE(this, path, cb);
  if (!path.empty()) return Start(LoadWWWStream(path, cb));
  LogEmptyPath(path);
  mLoadAllWebConfigError(kNoSurveyAddress);
}

Routine WebStreamManager::LoadWWWStream(Nullable<std::string> path, LoadWebConfigComplete cb) {
  PATCHABLE_ROUTINE(this, path, cb);
  Own<HttpRequest> request = HttpRequest::Get(path, kDocumentTimeoutSeconds);
  co_await request->Answer();
  request->IsOk() ? cb(request->Body()) : LogFailedFetch(*request, path);
}

void WebStreamManager::LoadServerStatusComplete(const Own<ServerStatusManager::ServerList>& list) {
  PATCHABLE(this, list);
  if (list && list->Err.empty()) {
    GlobalData::ServerList = list;
    return mLoadAllWebConfigComplete();
  }
  if (list) LogManager::LogError("Load ServerStatus Failed Err:", list->Err);
  LoadLocalServerList();
}

void WebStreamManager::LoadLocalServerList() {
  PATCHABLE(this);
  IResManager::Instance->LoadAsset("Local/ServerList", {this, &WebStreamManager::LoadLocalServerListComplete},
                                   {}, IResExtend::Json, true, false);
}

void WebStreamManager::LoadLocalServerListComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  auto* asset = dynamic_cast<TextAsset*>(o.Get());
  if (!asset || asset->Text().empty()) return;
  try {
    GlobalData::ServerList = ServerStatusManager::ReadServerList(asset->Text());
  } catch (const Error& error) {
    LogManager::LogError("Local/ServerList: ", error.what());
  }
  mLoadAllWebConfigComplete();
}

}  // namespace game
