#pragma once

#include <map>
#include "engine/core/Delegate.h"
#include "engine/ui/events/PointerHandlers.h"
#include "engine/ui/graphics/Text.h"
#include "ui/richtext/InlineLink.h"
#include "ui/richtext/SpriteTagInfo.h"

namespace game {

class HrefInfor;
class InlineManager;
class SpriteInforGroup;

// What InlineText and InlineTextEx share: a text that is rewritten into the layout's markup before it is laid
// out, and that reports taps on its links.
class UNPATCHABLE InlineTextBase : public Text, public ClickHandler {
 public:
  using HrefClickDelegate =
      Delegate<void(const std::string& type, const std::string& content, const std::string& param)>;
  using BlankClickDelegate = Delegate<void(const Vector3& pos)>;
  using PositionDelegate = Delegate<void(float value)>;
  using HrefClickEvent = HrefClickDelegate;
  using BlankClickEvent = BlankClickDelegate;

  HrefClickEvent OnWorldClick;
  BlankClickEvent OnBlankClick;     // a tap beside the links, with its place in the world
  PositionDelegate TextPosSetCall;  // after each build, with the first line's height in the world
  bool TextDirty = false;           // asks for a build
  bool UnShow = false;              // builds give nothing meanwhile
  float TextIndent = 0;             // of the first line, in widths of the font's size
  float largestSize = 128;  // that markup gets for letters and pictures; other players write some of it

  void AddHrefClickEvent(const HrefClickDelegate& callback) { OnWorldClick += callback; }
  void AddBlankClickEvent(const BlankClickDelegate& callback) { OnBlankClick += callback; }
  void ClearHrefClickEvent() { OnWorldClick = nullptr; }
  void ClearBlankClickEvent() { OnBlankClick = nullptr; }
  void ActiveText();  // asks for the build, or moves the links' boxes, where that is due

  READABLE InlineManager* GetInlineManager();  // the nearest one above; null when there is none
  READABLE Transform& myTran() const { return GetTransform(); }
  READABLE float unitsPerPixel() const { return 1; }  // texts are laid out in their own units
  READABLE const std::map<int, std::vector<SpriteTagInfo>>& DrawSpriteInfos() const {
    return _DrawSpriteInfo;
  }
  READABLE std::vector<Own<InlineLink>>& HreInfos() { return _ListHrefInfos; }  // each build replaces them
  HIDDEN const std::string& OutputText() const { return _OutputText; }

  // Measuring (InlineTextTools.cpp).
  READABLE float preferredWidth() { return PreferredWidth(); }
  READABLE float preferredHeight() { return PreferredHeight(); }
  READABLE float PreferredWidth() override;
  READABLE float PreferredHeight() override;  // at the width of a speech bubble, whatever its own is
  float TextPreferreWidth(int textIndent, const std::string& text);
  float TextPreferreHeight(int textIndent, const std::string& text);
  float TextPreferreWidthSuit(int textIndent, float width, float higth, const std::string& text);
  float TextPreferreHeighSuit(int textIndent, float width, float higth, const std::string& text);
  void TestPreferreWidth() {}

  // Tagged texts in other forms (InlineTextTools.cpp).
  std::vector<Own<InlineLink>> GetTextLinkData(const std::string& text) const;
  std::vector<std::string> GetTextLinkText(const std::string& mText) const;  // the names in square brackets
  std::string GetSimpleFormalText(const std::string& mText);                 // links and pictures as "[name]"
  std::string GetSimpleHideHrefText(const std::string& mText) const;         // only links
  // A typed text as it is sent: without blanks, and with the tags of the added links for their names.
  std::string GetLinkForamlText(const std::string& mText);
  bool MasklinkPropStr(int index) const;  // whether that has used the link
  void AddHrefInfo(int _startIndex, int _endIndex, const std::string& linktype, const std::string& content,
                   const std::string& linkparam);
  void AddHrefInfoItem(const Own<InlineLink>& item);
  static std::string ClearLinkFormat(std::string text);
  static std::string ClearMailLinkFormat(std::string text);

  // The layout's markup.
  HIDDEN static std::string BareQuad(float size, float width);
  HIDDEN static std::string QuadOf(const SpriteInforGroup& group);
  HIDDEN static std::string Colored(const HrefInfor& format);

  HIDDEN TextStyle Style() const override;
  void OnPopulateMesh(VertexMesh& mesh) override;
  void OnPointerClick(PointerEvent& eventData) override;
  void OnFirstFrame() override;
  void OnDestroyed() override;

 protected:
  OPEN_TO_SCRIPTS;

  // Appends the text to _OutputText, and records its links and pictures.
  HIDDEN virtual void WriteOutput() = 0;
  HIDDEN virtual void OnPicturesPlaced() {}
  HIDDEN virtual std::string PictureName() const = 0;
  HIDDEN int NextVertex();  // the first of what is appended next
  HIDDEN void FollowPlace();

  std::string _OutputText;
  HIDDEN std::map<int, SpriteTagInfo> _SpriteInfo;            // by their first vertices
  std::map<int, std::vector<SpriteTagInfo>> _DrawSpriteInfo;  // by atlas
  bool mPosDirty = false;                                     // it has moved away from its links' boxes

 private:
  HIDDEN void PlacePictures(const TextLayout& layout);
  HIDDEN void MeasureLinks(const TextLayout& layout);
  HIDDEN void PlaceLinks();
  HIDDEN float FirstLineHeight(const TextLayout& layout) const;
  HIDDEN Vector2 MeasureTagged(int indent, float width, const std::string& text);

  Ref<InlineManager> _InlineManager;
  std::vector<Own<InlineLink>> _ListHrefInfos;
  std::vector<int> maskListIndex;
  Vector3 mLastPos{0};
  HIDDEN size_t mCountedBytes = 0;  // of the output text
  HIDDEN size_t mCountedUnits = 0;
};

}  // namespace game
