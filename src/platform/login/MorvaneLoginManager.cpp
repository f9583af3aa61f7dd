#include "platform/login/MorvaneLoginManager.h"

#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/settings/ServiceKeys.h"
#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "config/game/ConfigUrlData.h"
#include "config/texts/TextData.h"
#include "platform/channel/ChannelMgr.h"
#include "platform/login/UserCentre.h"
#include "platform/phone/PluginsManager.h"
#include "platform/reporting/FireBaseManager.h"
#include "platform/servers/DistrictsServerList.h"
#include "platform/servers/PendrelMgr.h"
#include "session/connection/ErrCode.h"

namespace game {

namespace {

Own<MorvaneLoginManager::LoginResult> LoginResultIn(const Value& args) {
  Own<MorvaneLoginManager::LoginResult> result = RowIn<MorvaneLoginManager::LoginResult>(args);
  if (!result) LogManager::Log("LoadServerStatusComplete error:result is null");
  return result;
}

bool KeepServers(const Own<DistrictsServerList>& serverList) {
  if (serverList) {
    GlobalData::DistrictsServerList = serverList;
  } else {
    LogManager::Log("Get server list error !!!");
    UserCentre::ShowNetworkFailure();
  }
  return bool(serverList);
}

}  // namespace

void MorvaneLoginManager::Login(int logintype, const std::string& account, const std::string& password) {
  PATCHABLE(this, logintype, account, password);
  constexpr int kWithAccount = 1, kAsGuest = 2;
  if (logintype == kWithAccount) Start(LoginViaUserCenter(account, password));
  if (logintype == kAsGuest) Start(VisitorsLogin());
}

Routine MorvaneLoginManager::LoginViaUserCenter(Nullable<std::string> account,
                                                Nullable<std::string> password) {
  PATCHABLE_ROUTINE(this, account, password);
  std::string url = ConfigUrlData::Address(GlobalData::LoginServerPath, "loginserver");
  LogManager::LogError("LoginViaUserCenter:", url);
  Own<HttpRequest> request =
      UserCentre::Post(url, {{"user", account}, {"pass", password}, {"deviceid", GlobalData::DeviceUID()}});
  co_await request->Answer();
  bool byDefault = request->IsOk() && std::exchange(DefaultLogin, false);
  Own<LoginResult> result = UserCentre::ResultOf(*request);
  if (!result) co_return;
  _loginResult = result;
  if (byDefault && result->ErrCode != UserCentre::kSuccess) {
    UserCentre::EndWait();
    co_return RaiseEvent("Default_Login_Failed");
  }
  if (!UserCentre::IsLoggedIn(*result)) co_return;

  result->Data->Prefix = UserCentre::kPrefix;
  FireBaseManager::Instance->Login();
  UserCentre::ReportLogin(*result->Data, "login_self");
  PullServers(result);
  UserCentre::AttributeLogin();
  CheckRegion(*result->Data);
}

Routine MorvaneLoginManager::VisitorsLogin() {
  PATCHABLE_ROUTINE(this);
  std::string device = GlobalData::DeviceUID();
  std::string url = ConfigUrlData::Address(GlobalData::LoginVisitorsPath, "loginvisitors");
  LogManager::LogError("VisitorsLogin:", url);  // without the device's id, which is all that a guest proves
  Own<HttpRequest> request = UserCentre::Get(url + "?devideid=" + HttpRequest::Escape(device), device);
  co_await request->Answer();
  Own<LoginResult> result = UserCentre::ResultOf(*request);
  if (!result) co_return;
  _loginResult = result;
  if (!UserCentre::IsLoggedIn(*result)) co_return;

  Own<Data> data = result->Data;
  data->Prefix = UserCentre::kPrefix;
  UserCentre::ReportRegistration(*data, "reg_self");
  UserCentre::ReportLogin(*data, "login_self");
  PullServers(result);
  UserCentre::AttributeRegistration(data.Get());
  UserCentre::AttributeLogin();
  PluginsManager::Instance->SetImageWithUserInfo(data->Account, data->Password,
                                                 TextData::GetSystemText("sys_power_01"));
  CheckRegion(*data);
}

void MorvaneLoginManager::Register(const std::string& account, const std::string& password,
                                   const std::string& email) {
  PATCHABLE(this, account, password, email);
  Start(RegisterViaUserCenter(account, password, email));
}

Routine MorvaneLoginManager::RegisterViaUserCenter(Nullable<std::string> account,
                                                   Nullable<std::string> password,
                                                   Nullable<std::string> email) {
  PATCHABLE_ROUTINE(this, account, password, email);
  std::string url = ConfigUrlData::Address(GlobalData::RegisterServerPath, "registerserver");
  LogManager::LogError("RegisterViaUserCenter:", url);
  Own<HttpRequest> request = UserCentre::Post(
      url, {{"name", account}, {"pass", password}, {"email", email}, {"deviceid", GlobalData::DeviceUID()}});
  co_await request->Answer();
  Own<LoginResult> result = UserCentre::ResultOf(*request);
  if (!result || !UserCentre::IsAccepted(*result)) co_return;

  FireBaseManager::Instance->AnalyticsLog("event_reg");
  if (result->Data) UserCentre::ReportRegistration(*result->Data, "reg_self");
  UserCentre::EndWait();
  RaiseEvent("Register_Succeed");
  UserCentre::AttributeRegistration(result->Data.Get());
}

void MorvaneLoginManager::Retrieve(const std::string& account, const std::string& email) {
  PATCHABLE(this, account, email);
  Start(RetrieveViaUserCenter(account, email, GlobalData::UserCenterLanguage));
}

Routine MorvaneLoginManager::RetrieveViaUserCenter(Nullable<std::string> account, Nullable<std::string> email,
                                                   Nullable<std::string> language) {
  PATCHABLE_ROUTINE(this, account, email, language);
  std::string url = ConfigUrlData::Address(GlobalData::RetrieveServerPath, "retrieveserver");
  LogManager::LogError("RetrieveViaUserCenter:", url);
  Own<HttpRequest> request =
      UserCentre::Post(url, {{"name", account}, {"email", email}, {"language", language}});
  co_await request->Answer();
  Own<LoginResult> result = UserCentre::ResultOf(*request);
  if (!result || !UserCentre::IsAccepted(*result)) co_return;
  ShowTip(TextData::GetTextByLua("UI_Login_31"));
  RaiseEvent("Retrieve_Succeed");
}

void MorvaneLoginManager::ForgetRequests() {
  PATCHABLE(this);
  StopRoutines();
  // Its list would bring back the account that was given up.
  if (PendrelMgr::Instance) PendrelMgr::Instance->StopRoutines();
  ChannelMgr::Instance->ForgetLogin();
}

Own<Object> MorvaneLoginManager::GetLoginResult() {
  PATCHABLE(this);
  return _loginResult;
}

void MorvaneLoginManager::PullServers(const Own<LoginResult>& result) {
  PATCHABLE(this, result);
  PendrelMgr::Instance->PullServerList({this, &MorvaneLoginManager::GetServerList}, result->Data->Account,
                                       ToValue(result));
}

void MorvaneLoginManager::GetServerList(const Own<DistrictsServerList>& serverList, const Value& args) {
  PATCHABLE(this, serverList, args);
  if (!KeepServers(serverList)) return;
  LogManager::LogError("GetServerList success");
  if (Own<LoginResult> result = LoginResultIn(args))
    RaiseEvent("Login_Account_Succeed", ToValue(result->Data));
}

void MorvaneLoginManager::GetServerList() {
  PATCHABLE(this);
  PendrelMgr::Instance->PullServerList({this, &MorvaneLoginManager::ShowServerListPanel},
                                       PlayerPrefsManager::Instance->Account(), {});
}

void MorvaneLoginManager::ShowServerListPanel(const Own<DistrictsServerList>& serverList, const Value& args) {
  PATCHABLE(this, serverList, args);
  if (KeepServers(serverList)) RaiseEvent("RefreshServerList");
}

void MorvaneLoginManager::LoadServerStatusComplete(const Value& args,
                                                   const Own<ServerStatusManager::ServerList>& list,
                                                   bool saveInfo) {
  PATCHABLE(this, args, list, saveInfo);
  if (!list) return LogManager::Log("Load ServerStatus Failed ");
  if (!list->Err.empty()) return LogManager::Log("Load ServerStatus Failed Err:", list->Err);
  GlobalData::ServerList = list;
  Own<LoginResult> result = LoginResultIn(args);
  if (!result) return;
  auto login = Make<LoginData>();
  login->data = result->Data;
  login->saveInfo = saveInfo;
  RaiseEvent("Login_Account_Succeed", ToValue(login));
}

void MorvaneLoginManager::CheckRegion(const Data& data) {
  PATCHABLE(this, data);
  if (ChannelMgr::Instance->GetPlatform() == CPlatform::Vietnam) CheckVietnam(data.Account);
}

void MorvaneLoginManager::CheckVietnam(const std::string& username) {
  PATCHABLE(this, username);
  mTempAccount = username;
  // Not one of our own routines: it goes on when the requests of the login are forgotten.
  ChannelMgr::Instance->Start(VietnamServerCheck(
      GlobalData::VietnamIDServerPath + "/game/pruvelo/verify?user=" + HttpRequest::Escape(username)));
}

Routine MorvaneLoginManager::VietnamServerCheck(std::string url) {
  PATCHABLE_ROUTINE(this, url);
  Own<HttpRequest> request = HttpRequest::Get(url);
  co_await request->Answer();
  if (!request->IsOk() && !request->IsError()) co_return;
  Own<LoginResult> result = UserCentre::ResultOf(*request);
  if (result && ErrCode(result->ErrCode) == ErrCode::CAS_ERR_MORVANE_NO_VALID) CheckVietnamID(mTempAccount);
}

void MorvaneLoginManager::CheckVietnamID(const std::string& account) {
  PATCHABLE(this, account);
  std::string proof = account + ServiceKeys::Get("identity_page");
  ChannelMgr::Instance->OpenUrl(GlobalData::VietnamIDWebPath + "?user_name=" + HttpRequest::Escape(account) +
                                "&hash=" + GameTools::GetMd5({proof.begin(), proof.end()}));
}

}  // namespace game
