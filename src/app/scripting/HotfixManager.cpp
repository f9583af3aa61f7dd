#include "app/scripting/HotfixManager.h"

#include <openssl/crypto.h>

#include "app/objects/Singleton.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/ServiceKeys.h"
#include "engine/core/text/Text.h"
#include "net/socket/IPEndPointTool.h"
#include "ui/panels/GUIManager.h"

namespace game {

// Empty unless this is a development build.
static std::string TokenOfThisBuild() {
  try {
    return ServiceKeys::Get("hotfix_token");
  } catch (const Error&) {
    return "";
  }
}

HotfixManager& HotfixManager::Instance() {
  PATCHABLE();
  return OnlyOne<HotfixManager>();
}

void HotfixManager::StartConnectSocketServer(const std::string& ip, int port) {
  PATCHABLE(this, ip, port);
  if (HotfixToken.empty()) HotfixToken = TokenOfThisBuild();
  if (HotfixToken.empty()) return;
  std::optional<IPEndPoint> tool = IPEndPointTool::GetIPEndPoint(ip, port);
  if (!tool) return;
  asyncSocketClient = Make<AsyncSocketClient>();
  asyncSocketClient->Start(*tool);
  m_HotfixRunning = true;
  mAuthenticated = false;
}

AsyncSocketClient* HotfixManager::GetSocketClient() const {
  PATCHABLE(this);
  return asyncSocketClient.Get();
}

bool HotfixManager::IsToken(const std::string& text) const {
  PATCHABLE(this, text);
  return text.size() == HotfixToken.size() &&
         CRYPTO_memcmp(text.data(), HotfixToken.data(), text.size()) == 0;
}

void HotfixManager::Update() {
  PATCHABLE(this);
  if (!m_HotfixRunning || !asyncSocketClient) return;
  asyncSocketClient->Receive();
  while (std::optional<std::string> text = asyncSocketClient->PopResponse()) {
    if (mAuthenticated) {
      OnReceiveSocketData(*text);
    } else if (IsToken(*text)) {
      mAuthenticated = true;
    } else {
      asyncSocketClient->Close();
      m_HotfixRunning = false;
      return;
    }
  }
}

void HotfixManager::OnReceiveSocketData(const std::string& data) {
  PATCHABLE(data);
  constexpr std::string_view kName = "#LuaPush#luaName=", kSource = "#luaSrc=";
  size_t split =
      data.size() <= kSource.size() ? data.npos : data.rfind(kSource, data.size() - kSource.size() - 1);
  if (!data.starts_with(kName) || split == data.npos || split <= kName.size()) return;
  std::string name = data.substr(kName.size(), split - kName.size());
  std::string source = data.substr(split + kSource.size());
  LuaManager& scripts = *LuaManager::Instance;
  if (name.find("Ctrl") == name.npos) return scripts.ReplaceLuaString(name, source);

  std::string controller = name.substr(name.rfind('/') + 1);
  std::string panel = controller;
  ReplaceAll(panel, "Ctrl", "");
  GUIManager::Instance->DestroyView(panel);
  scripts.RemoveLuaFunction(controller);
  scripts.AddLuaFunction(controller, scripts.Lua()->Compile(source, controller));
}

}  // namespace game
