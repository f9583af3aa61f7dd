// Logging in with other providers' accounts, and binding them. These addresses hold tokens: none is logged.
#include "app/events/RaiseEvent.h"
#include "app/settings/GlobalData.h"
#include "config/game/ConfigUrlData.h"
#include "config/texts/TextData.h"
#include "platform/channel/ChannelMgr.h"
#include "platform/login/MorvaneLoginManager.h"
#include "platform/login/UserCentre.h"
#include "platform/reporting/FireBaseManager.h"
#include "session/connection/ErrCode.h"
#include "update/http/SafeHttpTool.h"

namespace game {

static std::string ProviderAddress(const std::string& path, const HttpRequest::Form& query) {
  return ConfigUrlData::Address(GlobalData::LoginVerifyPath, "loginthirdverify") + path + "?" +
         HttpRequest::Encode(query);
}

void MorvaneLoginManager::LoginFb(const std::string& token) {
  PATCHABLE(this, token);
  AskProvider("/facebook/verify", {{"token", token}, {"deviceid", GlobalData::DeviceUID()}});
}

void MorvaneLoginManager::LoginGoogle(const std::string& token, const std::string& user_id) {
  PATCHABLE(this, token, user_id);
  AskProvider("/google/verify", {{"jwt", token},
                                 {"userid", user_id},
                                 {"deviceid", GlobalData::DeviceUID()},
                                 {"devicetype", GlobalData::sDevicePlatform()}});
}

void MorvaneLoginManager::LoginApple(const std::string& token, const std::string& status) {
  PATCHABLE(this, token, status);
  AskProvider("/apple/verify", {{"jwt", token},
                                {"deviceid", GlobalData::DeviceUID()},
                                {"devicetype", GlobalData::sDevicePlatform()},
                                {"status", status}});
}

void MorvaneLoginManager::LoginBrindel(const std::string& jwt) {
  PATCHABLE(this, jwt);
  AskProvider("/ketrandis/verify", {{"jwtstring", jwt}, {"deviceid", GlobalData::DeviceUID()}});
}

void MorvaneLoginManager::LoginWeixin(const std::string& openId, const std::string& token) {
  PATCHABLE(this, openId, token);
  AskProvider("/wx/verify", {{"openid", openId}, {"token", token}, {"deviceid", GlobalData::DeviceUID()}});
}

void MorvaneLoginManager::LoginQQ(const std::string& openId, const std::string& token) {
  PATCHABLE(this, openId, token);
  AskProvider("/qq/verify", {{"openid", openId}, {"token", token}, {"deviceid", GlobalData::DeviceUID()}});
}

void MorvaneLoginManager::LoginKolVesh(const std::string& token) {
  PATCHABLE(this, token);
  AskProvider("/qx/verify", {{"token", token}, {"deviceid", ChannelMgr::Instance->GetDeviceId()}});
}

void MorvaneLoginManager::LoginGuest(const std::string& guestId, const std::string& token) {
  PATCHABLE(this, guestId, token);
  AskProvider("/guest/verify",
              {{"guestid", guestId}, {"token", token}, {"deviceid", GlobalData::DeviceUID()}});
}

void MorvaneLoginManager::LoginOppo(const std::string& token, const std::string& ssoid) {
  PATCHABLE(this, token, ssoid);
  HttpRequest::Form query{{"token", token}, {"ssoid", ssoid}, {"deviceid", GlobalData::DeviceUID()}};
  std::string vertify = SafeHttpTool::Joined(query);
  query["devicetype"] = GlobalData::sDevicePlatform();  // which isn't signed here
  Start(ThirdVertify(ProviderAddress("/oppo/verify", query), vertify));
}

void MorvaneLoginManager::LoginHuawei(const std::string& ts, const std::string& playerId,
                                      const std::string& playerLevel, const std::string& playerSSign) {
  PATCHABLE(this, ts, playerId, playerLevel, playerSSign);
  AskProvider("/huawei/verify", {{"ts", ts},
                                 {"playerId", playerId},
                                 {"playerLevel", playerLevel},
                                 {"playerSSign", playerSSign},
                                 {"deviceID", GlobalData::DeviceUID()},
                                 {"deviceType", GlobalData::sDevicePlatform()}});
}

void MorvaneLoginManager::BindFb(const std::string& token) {
  PATCHABLE(this, token);
  AskToBind("/facebook/bind", {{"token", token}, {"deviceid", GlobalData::DeviceUID()}});
}

void MorvaneLoginManager::BindGoogle(const std::string& token, const std::string& user_id) {
  PATCHABLE(this, token, user_id);
  AskToBind("/google/bind", {{"jwt", token},
                             {"userid", user_id},
                             {"deviceid", GlobalData::DeviceUID()},
                             {"devicetype", GlobalData::sDevicePlatform()}});
}

void MorvaneLoginManager::BindApple(const std::string& token, const std::string& status) {
  PATCHABLE(this, token, status);
  AskToBind("/apple/bind", {{"jwt", token},
                            {"deviceid", GlobalData::DeviceUID()},
                            {"devicetype", GlobalData::sDevicePlatform()},
                            {"status", status}});
}

void MorvaneLoginManager::AskProvider(const std::string& path, const HttpRequest::Form& query) {
  PATCHABLE(this, path, query);
  Start(ThirdVertify(ProviderAddress(path, query), SafeHttpTool::Joined(query)));
}

void MorvaneLoginManager::AskToBind(const std::string& path, HttpRequest::Form query) {
  PATCHABLE(this, path, query);
  if (!_loginResult->Data) return ShowTip(TextData::GetSystemText("sys_bind_tips_02"));
  query["code"] = _loginResult->Data->Account;
  Start(BindVertify(ProviderAddress(path, query), SafeHttpTool::Joined(query)));
}

Routine MorvaneLoginManager::ThirdVertify(std::string url, std::string vertify) {
  PATCHABLE_ROUTINE(this, url, vertify);
  Own<HttpRequest> request = UserCentre::Get(url, vertify);
  co_await request->Answer();
  Own<LoginResult> result = UserCentre::ResultOf(*request);
  if (!result) co_return;
  _loginResult = UserCentre::Parse(request->Body());  // this one keeps the server's prefix
  const bool namesAccount = result->Data && !result->Data->Account.empty();
  if (ErrCode(result->ErrCode) == ErrCode::CAS_ERR_MORVANE_NO_VALID && namesAccount) {
    UserCentre::EndWait();
    co_return CheckVietnamID(result->Data->Account);
  }
  if (!UserCentre::IsLoggedIn(*result)) co_return;

  Own<Data> data = result->Data;
  data->Prefix = UserCentre::kPrefix;
  FireBaseManager::Instance->AnalyticsLog("event_login");
  std::string way = data->LoginWay;
  data->Register ? UserCentre::ReportRegistration(*data, "reg_" + way)
                 : UserCentre::ReportLogin(*data, "login_" + way);
  PullServers(result);
  if (data->Register) UserCentre::AttributeRegistration(data.Get());
  UserCentre::AttributeLogin();
}

Routine MorvaneLoginManager::BindVertify(std::string url, std::string vertify) {
  PATCHABLE_ROUTINE(this, url, vertify);
  Own<HttpRequest> request = UserCentre::Get(url, vertify);
  co_await request->Answer();
  Own<LoginResult> result = UserCentre::ResultOf(*request);
  if (!result) co_return;
  if (_loginResult->Data && result->Data) {
    _loginResult->Data->NeedBind = result->Data->NeedBind;
    _loginResult->Data->BindChannels = result->Data->BindChannels;
  }
  ShowTip(TextData::GetSystemText(result->ErrCode == UserCentre::kSuccess ? "sys_bind_tips_01"
                                                                          : "sys_bind_tips_02"));
}

}  // namespace game
