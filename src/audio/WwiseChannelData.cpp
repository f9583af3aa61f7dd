/*
 * Fills a table of channel rows from the "wwisehallways" config and answers which event a sender
 * plays for an action. Init asks for the config, whose arrival runs LoadGMDataComplete; that
 * groups the rows by sender, and GetExternalChannelEventName searches one group. The table is
 * static, so lookups need no object, but they find nothing until the config has arrived.
 */
#include "audio/WwiseChannelData.h"

#include "config/ConfigFile.h"
#include "engine/core/Lookup.h"

namespace game {

// The strings are copied rather than moved because the hook in the body still passes them on.
WwiseChannel::WwiseChannel(uint8_t id, std::string soundbank, std::string type, std::string eventName)
    : ID(id), Soundbank(soundbank), type(type), EventName(eventName) {
  PATCHABLE_CONSTRUCTOR(this, id, soundbank, type, eventName);
}

void WwiseChannelData::Init() {
  PATCHABLE(this);
  LoadConfig("wwisehallways", LoadGMDataComplete);
}

void WwiseChannelData::Clear() {
  PATCHABLE(this);
  ClearWith(mWwiseChannelDic);
}

void WwiseChannelData::LoadGMDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mWwiseChannelDic, "wwisehallways/hallway", &WwiseChannel::Soundbank);
}

// Takes the sender's group, then the first row whose type equals the action. An unknown sender and
// an unknown action both give an empty string.
std::string WwiseChannelData::GetExternalChannelEventName(const std::string& senderType,
                                                          const std::string& actionType) {
  PATCHABLE(senderType, actionType);
  const auto* channels = Lookup(mWwiseChannelDic, senderType);
  return channels
             ? FieldOr(FirstWhere(*channels, &WwiseChannel::type, actionType), &WwiseChannel::EventName, "")
             : "";
}

}  // namespace game
