/*
 * Gives one text to everything that reads an answer from outside: the order file, the server
 * lists, the user centre and the channel's callbacks. The managers that receive the callbacks sit
 * on one launch object. Storage is moved to a temporary folder and the log is silenced for the
 * time of the call, and both are restored at the end.
 */
#include <unistd.h>

#include "app/events/ClientEventManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/Files.h"
#include "engine/storage/ProtectedStore.h"
#include "engine/storage/SettingsStore.h"
#include "platform/channel/ChannelMgr.h"
#include "platform/channel/OrderFile.h"
#include "platform/channel/PaymentManager.h"
#include "platform/login/UserCentre.h"
#include "platform/servers/PendrelMgr.h"

// What the publisher's SDK, the user centre and the server lists answer, and the file of the orders.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  std::filesystem::path before = AppPaths::Persistent();
  // The process id keeps programs that run side by side out of each other's files.
  AppPaths::SetPersistent(std::filesystem::temp_directory_path() / fmt::format("replies-{}", getpid()));
  Log::Sink sink = Log::Redirect([](LogChannel, std::string_view) {});
  SceneObject& launch = SceneObject::Create("Launch");
  launch.Add<PlayerPrefsManager>();
  launch.Add<ClientEventManager>();
  launch.Add<LoginManager>();
  launch.Add<ChannelMgr>();
  launch.Add<PaymentManager>();

  std::string text(data, data + size), fault;
  // An Error is an accepted answer only for what runs in here. The order file and PendrelMgr are
  // read outside it and may not throw.
  auto refusable = [](auto read) {
    try {
      read();
    } catch (const Error&) {
    }
  };
  // OrderFile::Read takes no text, so it gets it by way of this file.
  OverwriteFile(AppPaths::Persistent() / "local_order.json", text);
  OrderFile::Read();
  PendrelMgr::Read(text, fault);
  refusable([&] { UserCentre::Parse(text); });
  refusable([&] { ServerStatusManager::ReadServerList(text)->Parse(); });
  // Each callback is sent on its own, so that an Error from one doesn't keep the text from the
  // others.
  for (const char* callback :
       {"OnLoginSuccessCallback", "OnOppoLoginSuccessCallback", "OnHuaweiLoginSuccessCallback",
        "OnMiLoginCallback", "OnUserInfoCallback", "OnSwitchAccount", "OnShareCallback",
        "OnQuerySuccessCallback", "OnIOSQuerySuccessCallback", "OnPaySuccessCallback", "OnHuaweiPayCallback",
        "OnonApplePaySuccessCallback", "OnVivoPayCallback", "OnMiPayCallback", "OnPaymentPayCallback",
        "OnPaymentPayFinishCallback"})
    refusable([&] { launch.Send(callback, text); });

  // The order matters: the objects go while the log is still silent, both stores are closed before
  // their folder is removed, and the old path comes back last because the removal still asks for
  // the temporary one.
  launch.DestroyNow();
  Log::Redirect(std::move(sink));
  SettingsStore::Close();
  ProtectedStore::Close();
  std::filesystem::remove_all(AppPaths::Persistent());
  AppPaths::SetPersistent(before);
  return 0;
}
