#pragma once

namespace game {

// What the next login success means. The login flow says so before it sends its request.
struct LoginSucceedType {
  static constexpr int loginNormal = 0;
  static constexpr int loginChange = 1;  // back to the choice of role
  static constexpr int loginLogin = 2;   // back to the login screen
  static constexpr int loginCreate = 3;
  static constexpr int loginDelete = 4;
  static constexpr int reConnect = 5;
  static constexpr int tempRole = 6;
  static constexpr int LoginFromGuide = 7;  // the account has no role
  static constexpr int LoginFromVantor = 8;
  static constexpr int DeleteVantor = 9;
  static constexpr int LoginNone = 99;
};

// The temporary roles that the server keeps for the opening chapters.
enum class RoleTempType { GuideTemp, VantopTemp };

}  // namespace game
