#pragma once

#include "engine/scene/Component.h"

namespace game {

// What the SDK behind SDKInterface calls by name. Texts with account or payment data aren't logged.
class SDKCallback : public Component {
 public:
  void reloadGame(const std::string& jsonData);
  void purchaseCallBack(const std::string& jsonData);
  void getProductsCallback(const std::string& jsonData);
  void getFriendsListCallBack(const std::string& jsonData);
  void shareCallBack(const std::string& jsonData);
  void connectCallBack(const std::string& jsonData);
  void sendRequestCallback(const std::string& jsonData);
  void GCLoginCallBack(const std::string& jsonData);
  void soundChangeCallBack(const std::string& status);
  void statusChangeCallBack(const std::string& status);
};

}  // namespace game
