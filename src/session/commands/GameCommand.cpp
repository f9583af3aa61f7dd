/*
 * Turns the client's requests into messages and hands them to the GameSender given to SetSender.
 * Most requests call the SendCustom template, which refills the shared mVarList and passes it to
 * the overload for a ValueList, the one place here where custom messages reach the sender. SendGM
 * builds a list of its own from a typed line, and Select also remembers the last identity so as
 * not to send it twice.
 */
#include "session/commands/GameCommand.h"

#include "app/log/LogManager.h"
#include "app/objects/ObjectIn.h"
#include "app/settings/GlobalData.h"
#include "app/tools/GameTools.h"
#include "engine/core/text/Text.h"
#include "net/messages/CustomHeader.h"
#include "net/sending/GameSender.h"
#include "net/values/VarType.h"

namespace game {

void GameCommand::SetSender(GameSender* gameSender) {
  mGameSender = gameSender;
}

bool GameCommand::SendCustom(int32_t iMSG, const ValueList& objects) {
  return mGameSender && mGameSender->Custom(iMSG, objects);
}

void GameCommand::AddObjectArgs(VarList& args, const Value& o) {
  if (o.IsNothing()) throw Error("AddObjectArgs wants a value");
  const VarList* list = ObjectIn<VarList>(o);
  if (!list) {
    // Relies on the order of Value::Kind: a kind declared up to Text counts as sendable. Among
    // structs only ObjID passes, and other values are skipped without an error.
    bool isSendable = o.GetKind() == Value::Kind::Struct ? *o.AsStruct().type == typeid(ObjID)
                                                         : o.GetKind() <= Value::Kind::Text;
    if (isSendable) args.AddAny(o);
    return;
  }
  auto isPassedOn = [](int32_t type) {
    // Relies on the order of the VarType constants, as all types from Int to String pass. List
    // entries of other types are left out, which moves the later ones forward.
    return type == VarType::Bool || (type >= VarType::Int && type <= VarType::String) ||
           type == VarType::Object || type == VarType::UserData;
  };
  for (int32_t i = 0, count = list->GetCount(); i < count; ++i)
    if (isPassedOn(list->GetType(i))) args.AddValue(Var(list->m_Values[i]));
}

// Appends the value of a GM command; nothing for a type that commands don't know.
static bool AddTyped(VarList& values, std::string_view type, const std::string& value) {
  if (type == "int") {
    values.AddInt(GameTools::IntParse(value));
  } else if (type == "int64") {
    values.AddInt64(GameTools::LongParse(value));
  } else if (type == "float") {
    values.AddFloat(GameTools::FloatParse(value));
  } else if (type == "double") {
    values.AddDouble(GameTools::DoubleParse(value));
  } else if (type == "string") {
    values.AddString(value);
  } else if (type == "object") {
    values.AddObject(ObjID::FromString(value));
  } else {
    return false;
  }
  return true;
}

bool GameCommand::SendGM(const std::string& content) {
  if (!mGameSender) return false;
  // The views point into content, so it must stay unchanged until the values are added.
  std::vector<std::string_view> words = Split(content, ' ');
  bool isCustom = words[0] == "custom", isCustom2 = words[0] == "custom2";
  // A line without either keyword goes to the server whole, as one text.
  if (!isCustom && !isCustom2) return SendCustom(CustomHeader::CLIENT_CUSTOMMSG_GM, {content});
  if (words.size() < 2) return false;

  VarList values;
  std::span<std::string_view> typesAndValues = std::span(words).subspan(2);
  std::vector<std::string_view> pieces;
  if (isCustom2) {
    for (std::string_view word : typesAndValues) {
      std::vector<std::string_view> ofWord = Split(word, '#');
      // Each word must hold complete pairs, or nothing is sent. "int#5#string#a" gives four
      // pieces, so a value can't itself contain '#'.
      if (ofWord.size() % 2 == 1) return false;
      pieces.insert(pieces.end(), ofWord.begin(), ofWord.end());
    }
    typesAndValues = pieces;
  }
  // Takes a type and a value at a time; a type left over at the end is ignored.
  for (size_t i = 0; i + 1 < typesAndValues.size(); i += 2) {
    bool isKnown = AddTyped(values, typesAndValues[i], std::string(typesAndValues[i + 1]));
    // An unknown type stops "custom", while "custom2" skips the pair and sends the rest.
    if (!isKnown && isCustom) return false;
  }
  SendCustom(GameTools::IntParse(std::string(words[1])), {Value(&values)});
  return false;
}

bool GameCommand::Select(const ObjID& strIdent, int32_t iFuncId) {
  if (strIdent == mLastIdent || !mGameSender) return false;
  // Remembered before the send and whatever its answer, so the same identity is refused until
  // another is selected or Clear runs.
  mLastIdent = strIdent;
  // Dropping the selection is a custom message of its own, and iFuncId plays no part in it.
  if (strIdent.IsNull()) return SendCustom(CustomHeader::CLIENT_CUSTOMMSG_SELECT_TARGET, strIdent);
  return mGameSender->Select(strIdent, iFuncId);
}

void GameCommand::Clear() {
  // An identity selected before can now be sent again, while ObjID::zero counts as already
  // selected.
  mLastIdent = ObjID::zero;
}

bool GameCommand::Speech(const std::string& strInfo) {
  return mGameSender && mGameSender->Speech(strInfo);
}

bool GameCommand::ClientReady() {
  return mGameSender && mGameSender->ClientReady();
}

void GameCommand::RequestStopChuangong() {
  SendCustom(CustomHeader::CLIENT_CUSTOMMSG_APPRENTICE, 11);
}

void GameCommand::SendActionName(const std::string& name, int32_t layer) {
  SendCustom(CustomHeader::CLIENT_CUSTOMMSG_ACTION_BROADCAST, name, layer);
}

void GameCommand::SendOnlineResloadState(int32_t state) {
  SendCustom(CustomHeader::CLIENT_CUSTOMMSG_SET_DOWNLOAD_STATE, state);
}

void GameCommand::SendGuideBeginAI() {
  SendCustom(CustomHeader::CLIENT_CUSTOMMSG_GUIDE_FIGHT, 3);
}

void GameCommand::SendTimeScaleResume(int64_t skillIndex) {
  // The template keeps the type int64_t; in a ValueList a small index would go as 32 bits.
  SendCustom(CustomHeader::CLIENT_CUSTOMMSG_SEND_TIMESCALE, skillIndex);
}

void GameCommand::SendQuality(int32_t dType, int32_t sType) {
  std::string model = GlobalData::DeviceModel();
  LogManager::LogError("SendQuality:", model, " dType", dType, " sType:", sType);
  // The log line has dType as given but the message has it one higher: 2 is logged as 2 and sent
  // as 3.
  SendCustom(CustomHeader::CLIENT_CUSTOMMSG_COMMON_REPORT_LOG, 1, model, dType + 1, sType);
}

}  // namespace game
