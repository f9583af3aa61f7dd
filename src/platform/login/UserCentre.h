#pragma once

#include "platform/login/MorvaneLoginManager.h"

namespace game {

// What all flows of the user centre do alike.
class HIDDEN UserCentre {
 public:
  using Result = MorvaneLoginManager::LoginResult;
  using Data = MorvaneLoginManager::Data;

  static constexpr int kSuccess = 200;
  static inline const std::string kPrefix = "self_";  // of its accounts, beside other publishers'

  // All values of the form are signed.
  static Own<HttpRequest> Post(const std::string& url, HttpRequest::Form form);
  static Own<HttpRequest> Get(const std::string& url, const std::string& vertify);

  // The reply of a request that is done; nothing when it has failed or can't be read, which the player is
  // told.
  static Own<Result> ResultOf(HttpRequest& request);
  static Own<Result> Parse(const std::string& body);  // raises an Error
  // Whether the reply says yes, and in the second case also names an account. If not, the player is told.
  static bool IsAccepted(const Result& result);
  static bool IsLoggedIn(const Result& result);

  static void EndWait();
  static void ShowNetworkFailure();

  // To the analytics services, and to the attribution SDK.
  static void ReportLogin(const Data& data, const std::string& route);
  static void ReportRegistration(const Data& data, const std::string& route);
  static void AttributeLogin();
  static void AttributeRegistration(const Data* data);
};

}  // namespace game
