/*
 * Defines the rules that need no text and reports repeated keys for Store, once the earlier row
 * has been kept. kIgnored passes through Report without a trace.
 */
#include "config/Repeated.h"

#include "app/log/LogManager.h"

namespace game {

const Repeated Repeated::kReplaces(Kind::Replaces);
const Repeated Repeated::kUpdates(Kind::Updates);
const Repeated Repeated::kIgnored(Kind::Ignored);
const Repeated Repeated::kFails(Kind::Fails);

void Repeated::Report(const std::string& key) const {
  if (mKind == Kind::Logged) LogManager::LogError(mText, key);
  if (mKind == Kind::Noted) LogManager::Log(mText, key);
  if (mKind == Kind::Fails) throw Error("the key {} stands twice", key);
}

}  // namespace game
