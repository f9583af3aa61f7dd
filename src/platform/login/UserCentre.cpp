#include "platform/login/UserCentre.h"

#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "config/texts/TextData.h"
#include "platform/JsonReply.h"
#include "platform/channel/ChannelMgr.h"
#include "platform/reporting/Analytics.h"
#include "platform/reporting/AppTrackManager.h"
#include "session/connection/ErrCode.h"
#include "ui/panels/GUIManager.h"
#include "update/http/SafeHttpManager.h"
#include "update/http/SafeHttpTool.h"

namespace game {

JSON_FIELDS(MorvaneLoginManager::Data, Prefix, Account, Password, Code, LoginWay, Register, NeedBind,
            BindChannels)
JSON_FIELDS(MorvaneLoginManager::LoginResult, ErrCode, Data)

Own<HttpRequest> UserCentre::Post(const std::string& url, HttpRequest::Form form) {
  constexpr int kTimeoutSeconds = 300;
  return SafeHttpManager::Instance().Post(url, SafeHttpTool::Joined(form), form, kTimeoutSeconds);
}

Own<HttpRequest> UserCentre::Get(const std::string& url, const std::string& vertify) {
  constexpr int kTimeoutSeconds = 30;
  return SafeHttpManager::Instance().Get(url, vertify, kTimeoutSeconds);
}

Own<UserCentre::Result> UserCentre::Parse(const std::string& body) {
  return JsonReply(body).As<Result>();
}

Own<UserCentre::Result> UserCentre::ResultOf(HttpRequest& request) {
  try {
    if (!request.IsOk()) throw Error("{}", request.Problem());
    return Parse(request.Body());
  } catch (const Error& error) {
    ShowNetworkFailure();
    LogManager::LogError(error.what());
    return nullptr;
  }
}

bool UserCentre::IsAccepted(const Result& result) {
  if (result.ErrCode == kSuccess) return true;
  EndWait();
  ShowTip(TextData::GetSystemText("uc_errorcode_" + ErrorName(ErrCode(result.ErrCode))));
  return false;
}

bool UserCentre::IsLoggedIn(const Result& result) {
  if (!IsAccepted(result)) return false;
  if (result.Data && !result.Data->Account.empty()) return true;
  ShowNetworkFailure();
  LogManager::LogError("the user centre has accepted a login without naming the account");
  return false;
}

void UserCentre::EndWait() {
  GUIManager::Instance->DestroyView("ReconnectionWaitPanel");
}

void UserCentre::ShowNetworkFailure() {
  EndWait();
  ShowTip(TextData::GetSystemByLua("sys_network_001"));
}

void UserCentre::ReportLogin(const Data& data, const std::string& route) {
  Analytics::Report("account_login", {{"account_id", kPrefix + data.Account},
                                      {"account_ip", AppTrackManager::Instance->GetIpAddress()},
                                      {"device_id", GlobalData::DeviceUID()},
                                      {"account_platform", int(ChannelMgr::Instance->GetPlatform())},
                                      {"route", route}});
}

void UserCentre::ReportRegistration(const Data& data, const std::string& route) {
  Analytics::Report("create_account_success",
                    {{"create_account_id", kPrefix + data.Account},
                     {"create_account_ip", AppTrackManager::Instance->GetIpAddress()},
                     {"device_id", GlobalData::DeviceUID()},
                     {"route", route}});
}

void UserCentre::AttributeLogin() {
  Analytics::Attribute("af_login", {});
}

void UserCentre::AttributeRegistration(const Data* data) {
  const std::string way = data ? data->LoginWay : "";
  Analytics::Attribute("af_complete_registration", {{"af_registration_method", way}});
}

}  // namespace game
