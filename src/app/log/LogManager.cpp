/*
 * Turns the values of a log call into one stamped line for the engine's log. The static templates
 * pick an instance through Current() and pass it the list; the instance's methods add a tag and
 * hand over to Write. Exceptions go to the engine as such, without tag or stamp.
 */
#include "app/log/LogManager.h"

#include "app/tools/GameTools.h"
#include "engine/core/Log.h"
#include "script/Environment.h"

namespace game {

namespace {

// Lines are written from several threads, so each is built in a text of its own.
void Write(LogChannel channel, std::string_view tag, const ValueList& args, std::string_view before = "",
           std::string_view after = "") {
  if (!GlobalData::isTrace) return;
  std::string stamp = GameTools::GetTime(), text;
  for (const Value& value : args) text += value.ToText();
  // Values that join to an empty text leave no line, not even the tag. Otherwise the stamp comes
  // first, as in [stamp][Error]no row 7.
  if (!text.empty()) Log::Write(channel, fmt::format("{}[{}]{}{}{}", before, stamp, tag, text, after));
}

}  // namespace

void LogManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

LogManager& LogManager::Current() {
  PATCHABLE();
  // The log methods touch no member, so this object serves as well as the real component, also on
  // other threads.
  static LogManager standIn;
  // References belong to the main thread, which may just be destroying the component.
  LogManager* instance = script::Environment::IsScriptThread() ? Instance.Get() : nullptr;
  return instance ? *instance : standIn;
}

void LogManager::Log(const ValueList& args) {
  PATCHABLE(this, args);
  Write(LogChannel::Information, "[Log]", args);
}

void LogManager::LogWarning(const ValueList& args) {
  PATCHABLE(this, args);
  Write(LogChannel::Warning, "[Warning]", args);
}

void LogManager::LogError(const ValueList& args) {
  PATCHABLE(this, args);
  Write(LogChannel::Error, "[Error]", args);
}

void LogManager::LogFight(const ValueList& args) {
  PATCHABLE(this, args);
  // The colour tags enclose the whole line, stamp included.
  Write(LogChannel::Information, "[Fight]", args, "<color=yellow>", "</color>");
}

void LogManager::LogException(const Value& error) {
  PATCHABLE(this, error);
  // The text goes in as an argument, so braces in a script's message aren't read as format fields.
  if (GlobalData::isTrace) engine::Log::Exception(Error("{}", error.ToText()));
}

void LogManager::LogException(const std::exception& error) {
  PATCHABLE(this, error);
  if (GlobalData::isTrace) engine::Log::Exception(error);
}

}  // namespace game
