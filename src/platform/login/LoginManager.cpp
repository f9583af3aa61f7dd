#include "platform/login/LoginManager.h"

namespace game {

void LoginManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void LoginManager::Register(const std::string& account, const std::string& password,
                            const std::string& email) {
  PATCHABLE(this, account, password, email);
}

void LoginManager::Retrieve(const std::string& account, const std::string& email) {
  PATCHABLE(this, account, email);
}

Own<Object> LoginManager::GetLoginResult() {
  PATCHABLE(this);
  return nullptr;
}

void LoginManager::Login(int logintype, const std::string& account, const std::string& password) {
  PATCHABLE(this, logintype, account, password);
}

void LoginManager::LoginFb(const std::string& token) {
  PATCHABLE(this, token);
}

void LoginManager::LoginGoogle(const std::string& token, const std::string& user_id) {
  PATCHABLE(this, token, user_id);
}

void LoginManager::LoginApple(const std::string& token, const std::string& status) {
  PATCHABLE(this, token, status);
}

void LoginManager::LoginBrindel(const std::string& jwt) {
  PATCHABLE(this, jwt);
}

void LoginManager::LoginWeixin(const std::string& openId, const std::string& token) {
  PATCHABLE(this, openId, token);
}

void LoginManager::LoginQQ(const std::string& openId, const std::string& token) {
  PATCHABLE(this, openId, token);
}

void LoginManager::LoginKolVesh(const std::string& token) {
  PATCHABLE(this, token);
}

void LoginManager::LoginGuest(const std::string& guestId, const std::string& token) {
  PATCHABLE(this, guestId, token);
}

void LoginManager::LoginMi(const std::string& token, const std::string& open_id) {
  PATCHABLE(this, token, open_id);
}

void LoginManager::BindFb(const std::string& token) {
  PATCHABLE(this, token);
}

void LoginManager::BindGoogle(const std::string& token, const std::string& user_id) {
  PATCHABLE(this, token, user_id);
}

void LoginManager::BindApple(const std::string& token, const std::string& status) {
  PATCHABLE(this, token, status);
}

void LoginManager::LoginOppo(const std::string& token, const std::string& ssoid) {
  PATCHABLE(this, token, ssoid);
}

void LoginManager::LoginHuawei(const std::string& ts, const std::string& playerId,
                               const std::string& playerLevel, const std::string& playerSSign) {
  PATCHABLE(this, ts, playerId, playerLevel, playerSSign);
}

void LoginManager::GetServerList() {
  PATCHABLE(this);
}

void LoginManager::ForceTrueName() {
  PATCHABLE(this);
}

void LoginManager::TrueName() {
  PATCHABLE(this);
}

void LoginManager::SetAntiRecordTime(bool status) {
  PATCHABLE(this, status);
}

void LoginManager::SwitchSceneDeal() {
  PATCHABLE(this);
}

void LoginManager::SetSwitchKickOut() {
  PATCHABLE(this);
}

void LoginManager::GetQXServerListSuccess() {
  PATCHABLE(this);
}

void LoginManager::ForceOffLine() {
  PATCHABLE(this);
}

}  // namespace game
