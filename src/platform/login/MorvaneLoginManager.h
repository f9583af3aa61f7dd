#pragma once

#include "engine/core/Nullable.h"
#include "engine/http/HttpRequest.h"
#include "platform/login/LoginManager.h"
#include "platform/servers/ServerStatusManager.h"

namespace game {

class DistrictsServerList;

// Signs the player in at the publisher's user centre, then pulls the account's servers and raises
// "Login_Account_Succeed". Whatever fails on the way ends "ReconnectionWaitPanel" and shows a tip.
class MorvaneLoginManager : public LoginManager {
 public:
  class Data : public Object {
   public:
    Nullable<std::string> Prefix;
    Nullable<std::string> Account;
    Nullable<std::string> Password;
    Nullable<std::string> Code;
    Nullable<std::string> LoginWay;
    bool Register = false;  // this login has made the account
    bool NeedBind = false;
    Nullable<std::string> BindChannels;
  };
  // Every reply of the user centre.
  class LoginResult : public Object {
   public:
    int ErrCode = 0;  // 200 is success
    Own<MorvaneLoginManager::Data> Data;
  };
  class LoginData : public Object {
   public:
    bool saveInfo = false;
    Own<Data> data;
  };
  class BindResult : public Object {
   public:
    int ErrCode = 0;
  };

  // The account login that runs now wasn't the player's doing: its refusal raises "Default_Login_Failed" in
  // place of a tip.
  bool DefaultLogin = false;

  void Login(int logintype, const std::string& account, const std::string& password) override;
  void Register(const std::string& account, const std::string& password, const std::string& email) override;
  void Retrieve(const std::string& account, const std::string& email) override;
  Own<Object> GetLoginResult() override;
  // The player waits no more for the user centre, which has minutes to answer, or for a provider's window.
  void ForgetRequests();

  // Pulls the stored account's servers anew, and raises "RefreshServerList".
  void GetServerList() override;
  void GetServerList(const Own<DistrictsServerList>& serverList, const Value& args);
  void ShowServerListPanel(const Own<DistrictsServerList>& serverList, const Value& args);
  void LoadServerStatusComplete(const Value& args, const Own<ServerStatusManager::ServerList>& list,
                                bool saveInfo);

  // Sends an account without a confirmed identity to the region's page for that.
  void CheckVietnam(const std::string& username);
  void CheckVietnamID(const std::string& account);

  // Other providers' accounts (MorvaneLoginManagerProviders.cpp)
  void LoginFb(const std::string& token) override;
  void LoginGoogle(const std::string& token, const std::string& user_id) override;
  void LoginApple(const std::string& token, const std::string& status) override;
  void LoginBrindel(const std::string& jwt) override;
  void LoginWeixin(const std::string& openId, const std::string& token) override;
  void LoginQQ(const std::string& openId, const std::string& token) override;
  void LoginKolVesh(const std::string& token) override;
  void LoginGuest(const std::string& guestId, const std::string& token) override;
  void LoginOppo(const std::string& token, const std::string& ssoid) override;
  void LoginHuawei(const std::string& ts, const std::string& playerId, const std::string& playerLevel,
                   const std::string& playerSSign) override;
  void BindFb(const std::string& token) override;
  void BindGoogle(const std::string& token, const std::string& user_id) override;
  void BindApple(const std::string& token, const std::string& status) override;

 private:
  OPEN_TO_SCRIPTS;

  Routine LoginViaUserCenter(Nullable<std::string> account, Nullable<std::string> password);
  Routine VisitorsLogin();
  Routine RegisterViaUserCenter(Nullable<std::string> account, Nullable<std::string> password,
                                Nullable<std::string> email);
  Routine RetrieveViaUserCenter(Nullable<std::string> account, Nullable<std::string> email,
                                Nullable<std::string> language);
  Routine ThirdVertify(std::string url, std::string vertify);
  Routine BindVertify(std::string url, std::string vertify);
  Routine VietnamServerCheck(std::string url);

  void AskProvider(const std::string& path, const HttpRequest::Form& query);
  void AskToBind(const std::string& path, HttpRequest::Form query);
  void PullServers(const Own<LoginResult>& result);
  void CheckRegion(const Data& data);

  Own<LoginResult> _loginResult = Make<LoginResult>();
  std::string mTempAccount;  // of the last regional check
};

}  // namespace game
