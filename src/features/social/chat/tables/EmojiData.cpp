/*
 * Reads the emoji packs into a map by name and turns them into a table for the scripts. A load
 * empties the map first, then sends each node through AddEmojiData.
 */
#include "features/social/chat/tables/EmojiData.h"

#include "config/ScriptRows.h"

namespace game {

EmojiPack::EmojiPack(const std::string& emojiConfig, uint8_t canUnLock, uint8_t unLockIndex,
                     const std::string& unLockItem)
    : EmojiConfig(emojiConfig), CanUnLock(canUnLock), UnLockIndex(unLockIndex), UnLockItem(unLockItem) {
  PATCHABLE_CONSTRUCTOR(this, emojiConfig, canUnLock, unLockIndex, unLockItem);
}

void EmojiData::Init() {
  PATCHABLE(this);
  LoadConfig("emoji", {this, &EmojiData::LoadEmojiDataComplete});
}

void EmojiData::Clear() {
  PATCHABLE(this);
  ClearWith(mEmojiDic);
}

void EmojiData::LoadEmojiDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Empty(mEmojiDic).Each("emojis/emoji", [&](const TbXmlNode& node) { AddEmojiData(node); });
}

void EmojiData::AddEmojiData(const TbXmlNode& node) {
  PATCHABLE(this, node);
  // A repeated name is ignored.
  StoreRowOf(node, mEmojiDic, &EmojiPack::EmojiConfig, Repeated::kIgnored);
}

Own<script::Table> EmojiData::ParseEmojiDataToLua() {
  PATCHABLE();
  // The outer table is built anew on each call, so a caller should keep it if it needs it often.
  Own<script::Table> packs = NewScriptTable();
  for (const auto& [name, pack] : mEmojiDic) {
    Own<script::Table> entry = ScriptTableOf(*pack);
    // Comes from the configuration alone, not from what the player has unlocked: a CanUnLock of 0
    // gives true, 1 gives false.
    entry->Set("UnLockState", pack->CanUnLock == 0);
    packs->Set(name, entry);
  }
  return packs;
}

}  // namespace game
