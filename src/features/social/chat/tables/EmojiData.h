#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace script {
class Table;
}

namespace game {

class EmojiPack : public Object {
 public:
  HIDDEN EmojiPack() = default;
  EmojiPack(const std::string& emojiConfig, uint8_t canUnLock, uint8_t unLockIndex,
            const std::string& unLockItem);

  std::string COLUMN(EmojiConfig);  // its name
  uint8_t COLUMN(CanUnLock);        // not 0: it has to be unlocked
  uint8_t COLUMN(UnLockIndex);
  std::string COLUMN(UnLockItem);
};

// The packs of emoji that the chat offers.
class EmojiData : public IConfigData {
 public:
  IN_TIER(EmojiData, Extend, 61);

  static inline RowMap<std::string, EmojiPack> mEmojiDic;

  void Init() override;
  void Clear() override;
  void LoadEmojiDataComplete(const Own<Object>& o, const Value& obj);
  void AddEmojiData(const TbXmlNode& node);
  static Own<script::Table> ParseEmojiDataToLua();  // by name, each with its "UnLockState"
};

}  // namespace game
