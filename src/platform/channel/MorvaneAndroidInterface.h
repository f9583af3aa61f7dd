/*
 * Static C++ entry points to the publisher's Java class, used by MorvaneMgr. They keep no state of
 * their own, and share aj for reaching the class.
 */
#pragma once

#include <string>

#include "engine/core/Nullable.h"
#include "engine/device/NativeClass.h"

namespace game {

// The methods of the publisher's Android SDK. Without the SDK they do nothing.
class MorvaneAndroidInterface {
 public:
  // The full Java class name, by which the class is found at run time. Renaming or moving the Java
  // class breaks the link without a compile error.
  static constexpr NativeClass aj{"com.plugin.quorel.QuorelSDK"};

  static void initGameObject(const std::string& name);
  static void setDebugMode(bool debug);
  // type is the provider's name, such as "google". The callback is not a parameter, since it
  // follows from the current platform.
  static void login(const std::string& type, const std::string& isNewLogin);
  static void logout();
  // callback names the receiver of the payment's result. Since all the arguments are text, two
  // swapped ones still compile.
  static void pay(const std::string& serial, const std::string& productId, const std::string& amount,
                  const std::string& price, const std::string& productName, const std::string& productDesc,
                  const std::string& roleId, const std::string& callback);
  // The Oppo store's form, and the Vivo store's.
  static void pay(const std::string& serial, const std::string& productId, const std::string& amount,
                  const std::string& price, const std::string& productName, const std::string& productDesc,
                  const std::string& roleId);
  static void pay(const std::string& serial, const std::string& productId, const std::string& amount,
                  const std::string& price, const std::string& productName, const std::string& productDesc,
                  const std::string& serverName, const std::string& serverID, const std::string& roleName,
                  const std::string& roleId, const std::string& roleLevel);
  static void ShowShare(const std::string& path);
  static void trackEvent(const std::string& eventName, const std::string& param);
  static void QuorelSetAny(const std::string& funName, const std::string& param);
  // May return null when the SDK is there, and returns param when it isn't.
  static Nullable<std::string> QuorelGetAny(const std::string& funName, const std::string& param);
  static void OpenUrl(const std::string& url);
  static bool updateUserInfo(const std::string& strJson);
  static void freshUserInfo();
};

}  // namespace game
