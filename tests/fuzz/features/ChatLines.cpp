/*
 * Makes messages from the input until it is used up, turns each into a chat line, files the line
 * and builds two kinds of row from it. The rows need the chat panel's text, so without that panel
 * the loop doesn't start.
 */
#include "features/social/chat/ChatDataprovider.h"
#include "features/social/chat/ChatPanel.h"
#include "features/social/chat/items/ChatCommonInItem.h"
#include "features/social/chat/items/ChatSimpleInItem.h"
#include "fuzz/driver/FuzzBytes.h"
#include "ui/panels/GUIManager.h"
#include "ui/richtext/InlineText.h"
#include "units/LiveScene.h"

// The server's lines of chat, read, filed, and made into each kind of row.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  constexpr int kChat = 150;
  static LiveScene* own = nullptr;  // a test brings its own client
  if (!UnitObjectManager::Role()) own = new LiveScene;
  auto* box = dynamic_cast<ChatPanel*>(GUIManager::Instance->GetView("ChatPanel"));
  for (FuzzBytes bytes{{data, size}}; box && !bytes.rest.empty();) {
    const Own<ChatBaseItemInfo> line = ChatDataprovider::OnCustomChatMsgCash(*bytes.TakeMessage(kChat));
    // The message has used up its bytes even if it gives no line, so the loop still comes to its
    // end.
    if (!line) continue;
    // About half of the lines with content get a prefix from "000" to "005": a byte of 8 puts
    // "002" in front.
    if (bytes.Take<uint8_t>() % 2 && line->content.IsThere())
      line->content.Text().insert(0, fmt::format("00{}", bytes.Take<uint8_t>() % 6));
    ChatDataprovider::OnCustomChatMsg(line);
    Make<ChatCommonInItem>(line, *box->mSimpleTextInl);
    Make<ChatSimpleInItem>(line, *box->mSimpleTextInl);
  }
  if (own) own->Frame(), own->ForgetLog();
  return 0;
}
