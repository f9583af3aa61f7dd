#pragma once

#include <map>
#include <optional>
#include "engine/core/Value.h"
#include "engine/scene/Component.h"
#include "engine/ui/graphics/VertexMesh.h"
#include "ui/richtext/HrefAsset.h"
#include "ui/richtext/SpriteAsset.h"
#include "ui/richtext/SpriteTagInfo.h"

namespace game {

class InlineText;
class SpriteGraphic;

// Draws the pictures of all InlineTexts below it, as one mesh for each atlas, and knows how their links look.
// The first three SpriteGraphics below it get the language's atlases "emoji", "EmojiMini" and "System".
class UNPATCHABLE InlineManager : public Component {
 public:
  using Groups = std::map<std::string, Own<SpriteInforGroup>>;  // by tag

  Own<HrefAsset> _Herfs;
  std::map<int, Groups> _IndexSpriteInfo;  // by atlas; empty until all three are there
  bool loadsOnFirstUse = false;            // for one that is made before the resources are ready

  // These redraw at once what they change.
  void AddTextInfo(InlineText& inlineText);
  void RemoveTextInfo(InlineText& _key);
  void UpDateAllTextInfo();
  void UpdateTextInfo(int _id, InlineText& _key, const std::vector<SpriteTagInfo>& _value);
  void RemoveDrawSprites(InlineText& _key);
  void RemoveDrawSprites(int _id, InlineText& _key);
  void DrawSprites(int _id);
  void UpdateSpriteGraphic(int _id);
  // These wait until the canvas has been rebuilt, so that any number of texts makes one pass.
  HIDDEN void Join(InlineText& text);
  HIDDEN void Leave(InlineText& text);
  HIDDEN void UpdateLater();

  HIDDEN void UseAtlases(const std::vector<Own<SpriteAsset>>& loaded);  // for its graphics, in their order
  HrefInfor* GetHerfInfoByTag(int id, const std::string& tag) const;
  HIDDEN SpriteInforGroup* FindGroup(int atlas, const std::string& tag);
  std::optional<std::vector<Own<SpriteInforGroup>>> GetSpritListByTag(int tag);  // an atlas's, in their order
  int GetSpritListMaxIndex(int tag,
                           const std::string& type);  // how many have that in their name; -1: no atlas
  // A text that takes the room which the tagged one would, for measuring.
  std::string GetSimpleOutputText(int textIndent, int fontSize, const std::string& mText);

  // What the chat's scripts hand to their emoji cells.
  static ValueList GetEmojiData(int64_t guid, const Own<SpriteInforGroup>& group);
  static ValueList MakeEmojiData(int64_t guid, uint8_t mapTag, const std::string& faceTag, bool isSysSend);

  void OnCreated() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  // A text's quads of one atlas, in the space of that atlas's graphic.
  struct HIDDEN MeshInfo {
    std::vector<std::string> _Tag;
    std::vector<Vector3> _Vertices;
    std::vector<Vector2> _UV;
  };
  struct HIDDEN SpriteGraphicInfo {
    Ref<SpriteGraphic> _SpriteGraphic;
    Own<SpriteAsset> asset;
    VertexMesh _Mesh;
    std::map<int32_t, MeshInfo> _TextMeshInfo;  // by the texts' instance numbers
    bool changed = false;
  };

  HIDDEN void Use();
  HIDDEN void Load(size_t step);
  HIDDEN void Record(int id, InlineText& text, const std::vector<SpriteTagInfo>& quads);
  HIDDEN void Forget(const InlineText& text);
  HIDDEN void DrawChanged();
  HIDDEN void ShowNextFrames(int id, SpriteGraphicInfo& atlas);

  HIDDEN std::map<int, SpriteGraphicInfo> _IndexSpriteGraphic;
  HIDDEN std::map<int32_t, Ref<InlineText>> _CacheText;  // by their instance numbers
  float _AnimationSpeed = 5;                             // frames a second
  Own<SpriteAsset> emoji, EmojiMini, System;
  float _animationTime = 0;
  int _AnimationIndex = 0;
  HIDDEN bool mUpdateWaits = false;
};

}  // namespace game
