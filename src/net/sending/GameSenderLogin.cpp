/*
 * Builds the variants of the login message, which share one id and differ in their fields. Each
 * method passes its values to Send, which writes them in the order given, so the argument lists
 * are the wire layouts. The C++ type of an argument selects its width: a plain 2 takes 32 bits,
 * uint8_t(0) a single byte. Changing a literal's type or place therefore changes the message.
 */
#include "app/settings/GlobalData.h"
#include "engine/core/Absent.h"
#include "net/messages/GlobalClineMsgId.h"
#include "net/receiving/GameReceiver.h"
#include "net/sending/GameSender.h"

namespace game {

// The forms of the login message agree only in the id and what their first numbers mean to the server.
static constexpr int32_t kLogin = GlobalClineMsgId::CLIENT_LOGIN;

// The password's place stays empty and login_string follows it; 2 is the login type of this form.
bool GameSender::LoginByString(const std::string& account, const std::string& login_string,
                               const std::string& device_uid) {
  return Send(kLogin, 0, account, "", login_string, 2, uint8_t(0), device_uid);
}

bool GameSender::Login(const std::string& account, const std::string& password,
                       const std::string& device_uid) {
  return Login(account, password, device_uid, 1, "");
}

// Here login_str takes the place right after the account, and the next text is empty. The short
// form of Login comes through here with type 1 and no login_str.
bool GameSender::Login(const std::string& account, const std::string&, const std::string& device_uid,
                       int32_t login_type, const std::string& login_str) {
  return Send(kLogin, 0, account, login_str, "", login_type, device_uid, GlobalData::sDevicePlatform(), "",
              "", GlobalData::DeviceModel());
}

bool GameSender::LoginByShield(const std::string& account, const std::string& password,
                               const std::string& login_string, const std::string& device_uid) {
  // Absent texts are refused here, although Write would send them as empty ones. Texts that are
  // merely empty pass this test.
  if (IsAbsent(account) || IsAbsent(password) || IsAbsent(login_string) || IsAbsent(device_uid)) return false;
  // The 16 zero bytes go out raw, with no length before them, so their number is part of the
  // layout.
  varifyByShield.assign(16, 0);
  return Send(kLogin, OUTER_PROTOCOL_VERSION, varifyByShield, account, password, login_string, 4, uint8_t(0),
              device_uid, TableMd5(&GameReceiver::GetPropertyTableMd5),
              TableMd5(&GameReceiver::GetRecordTableMd5), "", "", 0);
}

bool GameSender::LoginVerify(const std::string& account, const std::string& password,
                             const std::string& verify, const std::string& device_uid) {
  if (IsAbsent(account) || IsAbsent(password) || IsAbsent(verify) || IsAbsent(device_uid)) return false;
  // A view of the text's bytes, not a copy; it is used only within this call. They are sent
  // without a length, where LoginByShield has its 16 bytes.
  std::span<const uint8_t> code(reinterpret_cast<const uint8_t*>(verify.data()), verify.size());
  return Send(kLogin, OUTER_PROTOCOL_VERSION, code, account, password, "", 1, uint8_t(0), device_uid,
              TableMd5(&GameReceiver::GetPropertyTableMd5), TableMd5(&GameReceiver::GetRecordTableMd5), "",
              "", 0);
}

bool GameSender::LoginByQR(const std::string& device_uid) {
  if (device_uid.empty()) return false;
  return Send(kLogin, 0, "", "", "0", 7, uint8_t(0), device_uid, TableMd5(&GameReceiver::GetPropertyTableMd5),
              TableMd5(&GameReceiver::GetRecordTableMd5), "", "", 0);
}

bool GameSender::LoginReconnect(const std::string& account, const std::string& token,
                                const std::string& device_uid) {
  return LoginFightServer(account, token, device_uid, "");
}

// The literal word "password" is sent as it stands, and the token follows in the next text.
// LoginReconnect uses this same layout with an empty regionalSymbol.
bool GameSender::LoginFightServer(const std::string& account, const std::string& token,
                                  const std::string& device_uid, const std::string& regionalSymbol) {
  return Send(kLogin, 0, account, "password", token, 1, device_uid, "", regionalSymbol, "",
              GlobalData::DeviceModel());
}

// Without a receiver the digest is an empty text, and the login is still sent. The member pointer
// lets callers choose the property or the record table.
std::string GameSender::TableMd5(std::string (GameReceiver::*table)() const) const {
  return mRecver ? (mRecver.Get()->*table)() : std::string();
}

}  // namespace game
