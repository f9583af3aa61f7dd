#include "update/http/SafeHttpManager.h"

#include "app/log/LogManager.h"
#include "app/objects/Singleton.h"
#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "update/http/SafeHttpTool.h"

namespace game {

namespace {

struct Proof {
  std::string id, signature;
};

Proof Sign(const SafeHttpManager& signer, const std::string& vertify, const std::string& encode) {
  std::string id = std::to_string(SafeHttpTool::GetDeviceIdentity(signer.DeviceUID));
  std::string text = vertify + id + signer.CerPKey;
  return {id, encode == Define::EncodeURI::MD5 ? SafeHttpTool::GetMd5ByStr(text)
                                               : SafeHttpTool::GetBase64ByStr(text)};
}

}  // namespace

SafeHttpManager& SafeHttpManager::Instance() {
  PATCHABLE();
  return OnlyOne<SafeHttpManager>();
}

void SafeHttpManager::Init(const std::string& cerPKey, const std::string& deviceId, bool suportHTTPS,
                           bool vertifyCert) {
  PATCHABLE(this, cerPKey, deviceId, suportHTTPS, vertifyCert);
  if (SceneObject::Find("SafeHttp")) return;
  Log::Hide(cerPKey);
  CerPKey = cerPKey;
  DeviceUID = deviceId;
  SuportHTTPS = suportHTTPS;
  VertifyCert = vertifyCert;
}

Own<HttpRequest> SafeHttpManager::Get(const std::string& uri, const std::string& vertify, int timeout,
                                      const std::string& encode) {
  PATCHABLE(this, uri, vertify, timeout, encode);
  Proof proof = Sign(*this, vertify, encode);
  LogManager::Log("rand:", proof.id);
  return HttpRequest::Get(uri + "&quorelrand=" + proof.id + "&quorelverf=" + proof.signature, timeout);
}

Own<HttpRequest> SafeHttpManager::Post(const std::string& uri, const std::string& vertify,
                                       HttpRequest::Form& form, int timeout, const std::string& encode) {
  PATCHABLE(this, uri, vertify, form, timeout, encode);
  Proof proof = Sign(*this, vertify, encode);
  form["quorelrand"] = proof.id;
  form["quorelverf"] = proof.signature;
  return HttpRequest::Post(uri, form, timeout);
}

}  // namespace game
