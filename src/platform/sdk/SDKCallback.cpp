/*
 * Takes in the SDK's answers, each as one text. Only reloadGame hands its text on, to ChannelMgr;
 * the other methods end at a log line. The methods are found by name from outside, so a rename
 * here must be matched on the calling side.
 */
#include "platform/sdk/SDKCallback.h"

#include "app/log/LogManager.h"
#include "platform/channel/ChannelMgr.h"

namespace game {

void SDKCallback::reloadGame(const std::string& jsonData) {
  PATCHABLE(this, jsonData);
  LogManager::LogError("Callback->reloadGame");
  // The text goes on unparsed; reading the user's data out of it is left to ChannelMgr.
  ChannelMgr::Instance->OnUserInfoCallback(jsonData);
}

void SDKCallback::purchaseCallBack(const std::string& jsonData) {
  PATCHABLE(this, jsonData);
  LogManager::Log("Callback->purchaseCallBack");
}

void SDKCallback::getProductsCallback(const std::string& jsonData) {
  PATCHABLE(this, jsonData);
  LogManager::Log("Callback->getProductsCallback", jsonData);
}

void SDKCallback::getFriendsListCallBack(const std::string& jsonData) {
  PATCHABLE(this, jsonData);
  LogManager::Log("Callback->getFriendsListCallBack", jsonData);
}

void SDKCallback::shareCallBack(const std::string& jsonData) {
  PATCHABLE(this, jsonData);
  // The log says FBShareCallback, not the method's name, so search for that.
  LogManager::Log("Callback->FBShareCallback", jsonData);
}

void SDKCallback::connectCallBack(const std::string& jsonData) {
  PATCHABLE(this, jsonData);
  // Logged under ConnectFBCallBack, again not the method's own name.
  LogManager::Log("Callback->ConnectFBCallBack");
}

void SDKCallback::sendRequestCallback(const std::string& jsonData) {
  PATCHABLE(this, jsonData);
  LogManager::Log("Callback->sendRequestCallback ", jsonData);
}

void SDKCallback::GCLoginCallBack(const std::string& jsonData) {
  PATCHABLE(this, jsonData);
  LogManager::Log("Callback->GCLoginCallBack");
}

void SDKCallback::soundChangeCallBack(const std::string& status) {
  PATCHABLE(this, status);
  LogManager::Log("Callback->soundChangeCallBack ", status);
}

void SDKCallback::statusChangeCallBack(const std::string& status) {
  PATCHABLE(this, status);
  LogManager::Log("Callback->statusChangeCallBack ", status);
}

}  // namespace game
