/*
 * Shows emoji, speech and chat lines on the label of a unit. Emoji have a panel, a flag and a
 * timer of their own. Speech and chat lines share one bubble, mSpeakImage, and its text, so
 * whichever is shown last clears the state of the other. Timers end an emoji and a chat line,
 * while speech is switched off by ShowSpeakUI with false. ReleaseBubbles ends them all and puts
 * the plain bubble back.
 */
#include "features/character/FrameData.h"
#include "ui/hud/HUDRole.h"

#include "app/log/LogManager.h"
#include "app/objects/ScenePart.h"
#include "config/texts/TextData.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/hud/HUD.h"
#include "ui/richtext/InlineManager.h"
#include "ui/richtext/InlineText.h"
#include "ui/richtext/SpriteAsset.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteAnimation.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr double kEmojiSeconds = 5;
constexpr float kLeastPlayerBubble = 90;

}  // namespace

void HUDRole::ShowEmoji(const Value& arg) {
  PATCHABLE(this, arg);
  if (!ownerUnit) return;
  ValueList values = arg.AsList();
  int64_t sender = values.at(0).AsInt();
  // The fourth value lets an emoji through even while one is showing; without it, a sender with
  // RolePropQueryMgr's id gets a tip instead.
  if (!values.at(3).AsBool() && mEmojiShow && sender == RolePropQueryMgr::RGuid())
    return ShowTip(TextData::GetText("UI_chatToMore001"));

  const bool isOwn = sender == MirrorOf(*ownerUnit).QueryPropInt64("RGuid");
  if (isOwn) {
    LogManager::Log(" ShowEmoji ", sender);
    std::optional<std::vector<Own<Sprite>>> frames =
        GetEmojiAnimation(values[1].As<uint8_t>(), values[2].AsText());
    if (!frames) return;
    Activate(mEmojiPanel, true);
    // The frames are copied here before the list is moved into mSpritlist, from which
    // EmojiAnimOver replays them.
    mEmojiAni->SpriteFrames = *frames;
    mEmojiAni->Rewind();
    mSpritlist = std::move(frames);
  }
  HUD::ShowEmoji(arg);
  // An emoji of somebody else marks this label too, but its own isn't shown longer for it.
  if (isOwn || !mEmojiShow) mEmojiEnd.Start(*this, kEmojiSeconds, [this] { EndEmoji(); });
  mEmojiShow = true;
}

// Takes the first group under the tag whose own tag is faceTag. Nullopt means no manager, no
// groups or no match, and ShowEmoji then leaves the panel alone; a matching group without frames
// gives an empty list, which counts as found.
std::optional<std::vector<Own<Sprite>>> HUDRole::GetEmojiAnimation(uint8_t tag, const std::string& faceTag) {
  PATCHABLE(this, tag, faceTag);
  if (!mInlineMgr) mInlineMgr = GetSceneObject().GetInParents<InlineManager>();
  auto groups = mInlineMgr ? mInlineMgr->GetSpritListByTag(tag) : std::nullopt;
  if (!groups) return std::nullopt;
  for (const Own<SpriteInforGroup>& group : *groups) {
    if (group->tag != faceTag) continue;
    std::vector<Own<Sprite>> frames;
    for (const Own<SpriteInfor>& frame : group->listSpriteInfor) frames.push_back(frame->sprite);
    return frames;
  }
  return std::nullopt;
}

void HUDRole::EmojiAnimOver() {
  PATCHABLE(this);
  mEmojiAni->SpriteFrames = mSpritlist;
  mEmojiAni->Rewind();
}

void HUDRole::ShowEmoji(bool show, const std::string& emoji) {
  PATCHABLE(this, show, emoji);
  SwitchEmoticon(mEmoticon, show, emoji);
}

void HUDRole::ShowSpeakUI(bool show, const std::string& content) {
  PATCHABLE(this, show, content);
  constexpr float kWidth = 200;
  if (!mSpeakImage) return;
  if (show) {
    mStartCurrentSpeakTime = false;  // the chat line has given way
    // Otherwise EndChat would run later and hide the bubble that now holds the speech.
    mChatEnd.Stop();
    mSpeakContent->TextIndent = 0;
    mSpeakContent->SetContent(content);
    mSpeakContent->TextDirty = true;
    mSpeakImage->GetRectTransform().SetSizeDelta({kWidth, BubbleHeight(*mSpeakContent, kLeastPlayerBubble)});
  }
  SwitchBubble(mSpeakImage, *mSpeakContent, show);
}

void HUDRole::CurrentSpeakUI(const std::string& text) {
  PATCHABLE(this, text);
  constexpr float kMargins = 20, kWidest = 260;
  HUD::CurrentSpeakUI(text);
  // Set before the check for a bubble, so the chat state and its timer run even on a label that
  // has none.
  mStartCurrentSpeakTime = true;
  mChatEnd.Start(*this, kChatSeconds, [this] { EndChat(); });
  if (!mSpeakImage) return;
  mSpeakShow = false;  // what it said before has given way
  if (!text.empty()) Activate(mSpeakImage, true);
  // The frame is the speaker's own.
  FrameItemData* frame =
      OwnersMirror() ? FrameData::GetFrameItemData(OwnersMirror()->QueryPropInt64("ChatFrame")) : nullptr;
  if (auto* loader = mSpeakImage->GetSceneObject().Get<UGUIImageLoader>(); frame && loader) {
    loader->SetImagePath(frame->Chart);
    mSpeakImage->SetOverrideSprite(nullptr);
  }
  mSpeakContent->SetContent(text);
  // Text 100 wide gives a bubble of 120; text 300 wide would need 320 and is held at 260. The
  // content must be set first, as the width is measured from it.
  mSpeakImage->GetRectTransform().SetSizeDelta({std::min(mSpeakContent->PreferredWidth() + kMargins, kWidest),
                                                BubbleHeight(*mSpeakContent, kLeastPlayerBubble)});
}

void HUDRole::EndEmoji() {
  mEmojiEnd.Stop();
  mEmojiShow = false;
  Activate(mEmojiPanel, false);
}

void HUDRole::EndChat() {
  mChatEnd.Stop();
  mStartCurrentSpeakTime = false;
  Activate(mSpeakImage, false);
}

void HUDRole::ReleaseBubbles() {
  EndEmoji();
  EndChat();
  ShowBubbles(mSpeakImage, mEmoticon, false);
  if (mSpeakImage)
    mSpeakImage->SetOverrideSprite(mPlainBubble);  // over the frame that the loader has put there
}

}  // namespace game
