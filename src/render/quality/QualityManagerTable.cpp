/*
 * Fetches the quality table and merges it into the manager's maps, lists and limits. The path must
 * be set before LoadConfigFromWeb, which stores the two callbacks and starts WebStreamLoader; that
 * waits for the answer, hands the body to LoadJson and calls one of the callbacks. Entries already
 * in the maps win over later ones of the same key, while the hardware limits are overwritten.
 * Forced update details are kept here too, by channel, but do not come from this table.
 */
#include "render/quality/QualityManager.h"

#include <nlohmann/json.hpp>

#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/tools/GameTools.h"
#include "engine/core/Lists.h"
#include "engine/core/Log.h"
#include "engine/core/Lookup.h"
#include "engine/core/text/JsonText.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/http/HttpRequest.h"
#include "engine/scene/Routine.h"
#include "net/values/ObjID.h"
#include "platform/reporting/Analytics.h"
#include "render/quality/QualityInfo.h"
#include "update/web/ForceUpdateInfo.h"

namespace game {

namespace {

using nlohmann::json;

// Reads the members of one object of the table, and complains of those that it lacks.
struct QualityMembers {
  // Only a reference, so the JSON value has to outlive this reader.
  const json& object;
  const char* complaint;

  template <class T>
  void Read(const char* key, T& field, const char* remark = "") const {
    // A missing member is logged and leaves the field at its former value, such as the defaults of
    // the hardware limits. A member that is there but is no readable number sets the field to 0
    // instead.
    if (!object.contains(key)) return Log::Error(fmt::format("{}->{}{}", complaint, key, remark));
    // Has to be tested before is_arithmetic, which is true for bool as well. Besides JSON true
    // only the exact text "True" counts; "true" in quotes gives false.
    if constexpr (std::is_same_v<T, bool>) {
      field = object[key] == true || object[key] == "True";
    } else if constexpr (std::is_arithmetic_v<T>) {
      field = ReadNumber<T>(JsonText(object, key)).value_or(0);
    } else {
      field = JsonText(object, key);
    }
  }
};

Own<QualityInfo> ReadTier(const json& object) {
  auto tier = Make<QualityInfo>();
  QualityMembers members{object, "qualityData"};
  // The distance is read as an int and converted at the end, because Read takes its way of parsing
  // from the type of the field.
  int far = 0;
  members.Read("Quality", tier->mQualityName);
  members.Read("QualityType", tier->mQualityType);
  members.Read("PostEffect", tier->mPostEffect);
  members.Read("CameraBloom", tier->mCameraBloom);
  members.Read("CameraDepth", tier->mCameraDepth);
  members.Read("CameraColorGrading", tier->mCameraColorGrading);
  members.Read("CameraFar", far);
  members.Read("CameraMSAA", tier->mCameraMSAA);
  members.Read("MaxScreenWidth", tier->mMaxScreenWidth);
  members.Read("ShadowOcclusion", tier->mShadowOcclusion);
  members.Read("SelfShadow", tier->mSelfShadow);
  members.Read("MaxLOD", tier->mMaxLOD);
  members.Read("CurveFog", tier->mCurveFog);
  members.Read("CullingParam", tier->mCullingParam, "等待资源服配置");
  members.Read("Outline", tier->mOutline, "等待资源服配置");
  tier->mCameraFar = float(far);
  return tier;
}

const json& ListOf(const json& table, const char* key) {
  // Static because the function returns a reference, which must stay valid after the call. A
  // missing or wrongly typed list thus simply gives the callers' loops nothing to do.
  static const json kNone = json::array();
  return table.contains(key) && table[key].is_array() ? table[key] : kNone;
}

int NumberOf(const json& entry, const char* key) {
  return ReadNumber<int>(JsonText(entry, key)).value_or(0);
}

// Returns the names that were there already.
std::vector<std::string> ReadModels(const json& list, const char* key,
                                    tsl::ordered_map<std::string, int>& models) {
  std::vector<std::string> repeated;
  for (const json& entry : list) {
    if (!entry.contains("DeviceName") || !entry.contains(key)) {
      Log::Error(fmt::format("Device->DeviceName {}", key));
    } else if (!models.emplace(JsonText(entry, "DeviceName"), NumberOf(entry, key)).second) {
      repeated.push_back(JsonText(entry, "DeviceName"));
    }
  }
  return repeated;
}

void ReadModelNames(const json& table, const char* key, std::vector<std::string>& names) {
  for (const json& entry : ListOf(table, key)) {
    if (!entry.contains("DeviceName")) {
      Log::Error(fmt::format("{}->DeviceName", key));
    } else if (std::string name = JsonText(entry, "DeviceName"); !Contains(names, name)) {
      names.push_back(name);
    }
  }
}

}  // namespace

void QualityManager::SetQualityConfigPath(const std::string& path) {
  PATCHABLE(this, path);
  mQualityConfigPath = path;
}

void QualityManager::LoadConfigFromWeb(const LoadQualityConfigComplete& cb,
                                       const LoadQualityConfigError& errCb) {
  PATCHABLE(this, cb, errCb);
  // Without a path the failure is reported at once, within this call, and no routine starts.
  if (mQualityConfigPath.empty()) return errCb ? errCb() : void();
  // Stored before the start, since the routine reads them only after the answer has come.
  mLoadQualityConfigComplete = cb;
  mLoadQualityConfigError = errCb;
  Start(WebStreamLoader());
}

Routine QualityManager::WebStreamLoader() {
  PATCHABLE_ROUTINE(this);
  constexpr int kCachedSeconds = 300, kTimeoutSeconds = 30;
  std::string url =
      fmt::format("{}?p={}", mQualityConfigPath, int64_t(GameTools::GetTimestamp(kCachedSeconds)));
  Own<HttpRequest> request = HttpRequest::Get(url, kTimeoutSeconds);
  co_await request->Answer();

  bool read = request->IsOk();
  // An Error from LoadJson ends here and becomes a failed load, so the error callback still runs
  // and the routine reaches its reports.
  try {
    if (read) LoadJson(request->Body());
  } catch (const Error& error) {
    Log::Exception(error);
    read = false;
  }
  if (request->IsError()) LogManager::LogError("QualityLoader error1:", mQualityConfigPath);
  if (Delegate<void()> outcome = read ? mLoadQualityConfigComplete : mLoadQualityConfigError) outcome();
  if (read) co_return;
  // The first message covers a request that reports an error itself; this one covers the other
  // failures, such as a body that is no JSON object.
  if (!request->IsError()) LogManager::LogError("QualityLoader error2:", mQualityConfigPath);
  Analytics::ReportFailureOnce("error_load_quality", url);
}

void QualityManager::LoadJson(const std::string& text) {
  PATCHABLE(this, text);
  // An empty text adds nothing and raises nothing, so the loader counts it as read and calls the
  // completion callback.
  if (text.empty()) return;
  // With exceptions switched off, a syntax error yields a discarded value, which is no object
  // either; broken text and a wrong top-level type therefore end in the same Error.
  const json table = json::parse(text, nullptr, false);
  if (!table.is_object()) throw Error("Quality.json is no JSON object");

  const char* platform = GlobalData::isAndroid() ? "AndroidQuality" : "iOSQuality";
  // Only logged: the list then counts as empty, and the limits and device lists below are still
  // read.
  if (!table.contains(platform))
    Log::Error(GlobalData::isAndroid() ? "quality->AndroidQuality" : "quality->iOSQuality");
  for (const json& entry : ListOf(table, platform)) {
    Own<QualityInfo> tier = ReadTier(entry);
    // The first tier of a number stays, also across several loads. An entry without QualityType
    // keeps the default 0 and so is stored as Low.
    mQualityDic.emplace(tier->mQualityType, tier);
  }

  QualityMembers limits{table, "quality"};
  limits.Read("HighCPUFre", mHighCPUFre);
  limits.Read("HighCPUCount", mHighCPUCount);
  limits.Read("HighMemory", mHighMemory);
  limits.Read("MidCPUFre", mMidCPUFre);
  limits.Read("MidCPUCount", mMidCPUCount);
  limits.Read("MidMemory", mMidMemory);

  // Only this list reports its repeated names; for the notches below the result is dropped.
  for (const std::string& name : ReadModels(ListOf(table, "Device"), "QualityType", mDeviceDic))
    LogManager::LogWarning("qualityconfig devicename exist:", name);
  ReadModels(ListOf(table, "Bangs"), "Bang", mDeviceBangsDic);
  ReadModelNames(table, "IphoneXSuit", mIphoneXSuitList);
  ReadModelNames(table, "IpadSuit", mIpadSuitList);
  ReadModelNames(table, "AndroidSuit", mAndroidSuitList);
  for (const json& entry : ListOf(table, "AndroidCPU")) {
    if (!entry.contains("CPUName")) {
      Log::Error("androidCpuData->CPUName");
    } else if (entry.contains("QualityType")) {
      mAndroidCpuDic.emplace(JsonText(entry, "CPUName"), NumberOf(entry, "QualityType"));
    }
  }
}

void QualityManager::AddForceUpdateInfo(const ForceUpdateInfo& info) {
  PATCHABLE(this, info);
  // The first details for a channel stay; adding the same key again has no effect.
  mForceUpdateDic.emplace(info.mChannelKey, info);
}

const ForceUpdateInfo* QualityManager::GetForceUpdateInfo(const std::string& channelKey) const {
  PATCHABLE(this, channelKey);
  const ForceUpdateInfo* own = Lookup(mForceUpdateDic, channelKey);
  // The pointer leads into mForceUpdateDic, which keeps ownership. It is null when neither the
  // channel nor "0" has an entry, so callers have to check it.
  return own ? own : Lookup(mForceUpdateDic, "0");
}

}  // namespace game
