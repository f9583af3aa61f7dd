#pragma once

#include "engine/scene/Component.h"

namespace game {

// The account work that the rest of the client asks for. What a publisher's login doesn't override does
// nothing.
class LoginManager : public Component {
 public:
  static inline Ref<LoginManager> Instance;

  void OnCreated() override;

  virtual void Register(const std::string& account, const std::string& password, const std::string& email);
  virtual void Retrieve(const std::string& account, const std::string& email);
  virtual Own<Object> GetLoginResult();
  // Type 1 with an account and its password, 2 as a guest.
  virtual void Login(int logintype, const std::string& account, const std::string& password);

  // With what the publisher's SDK has delivered of another provider's account.
  virtual void LoginFb(const std::string& token);
  virtual void LoginGoogle(const std::string& token, const std::string& user_id);
  virtual void LoginApple(const std::string& token, const std::string& status);
  virtual void LoginBrindel(const std::string& jwt);
  virtual void LoginWeixin(const std::string& openId, const std::string& token);
  virtual void LoginQQ(const std::string& openId, const std::string& token);
  virtual void LoginKolVesh(const std::string& token);
  virtual void LoginGuest(const std::string& guestId, const std::string& token);
  virtual void LoginMi(const std::string& token, const std::string& open_id);
  virtual void BindFb(const std::string& token);
  virtual void BindGoogle(const std::string& token, const std::string& user_id);
  virtual void BindApple(const std::string& token, const std::string& status);
  virtual void LoginOppo(const std::string& token, const std::string& ssoid);
  virtual void LoginHuawei(const std::string& ts, const std::string& playerId, const std::string& playerLevel,
                           const std::string& playerSSign);

  virtual void GetServerList();
  virtual void ForceTrueName();
  virtual void TrueName();
  virtual void SetAntiRecordTime(bool status);
  virtual void SwitchSceneDeal();
  virtual void SetSwitchKickOut();
  virtual void GetQXServerListSuccess();
  virtual void ForceOffLine();
};

}  // namespace game
