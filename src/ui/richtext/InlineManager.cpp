/*
 * Draws the pictures within rich texts as one mesh for each atlas. The atlases are loaded one
 * after another and indexed by ID. Texts enter a list, from which their quads are recorded per
 * atlas and text; a record that differs marks its atlas as changed, and only such atlases are
 * rebuilt. Each animation step rewrites texture coordinates in those records and redraws.
 * GetSimpleOutputText stands apart from this: it puts out a text with its tags replaced, without
 * drawing.
 */
#include "ui/richtext/InlineManager.h"

#include "app/settings/PlayerPrefsManager.h"
#include "engine/core/Lookup.h"
#include "engine/core/math/Nearly.h"
#include "engine/core/text/FillPattern.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/CanvasUpdates.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "ui/richtext/InlineTag.h"
#include "ui/richtext/InlineText.h"
#include "ui/richtext/SpriteGraphic.h"

namespace game {

// The atlases.

void InlineManager::OnCreated() {
  if (!loadsOnFirstUse) Load(0);
}

void InlineManager::Use() {
  // The flag falls before loading starts, so lookups made meanwhile don't load again.
  if (std::exchange(loadsOnFirstUse, false)) Load(0);
}

void InlineManager::Load(size_t step) {
  static constexpr std::pair<const char*, Own<SpriteAsset> InlineManager::*> kAtlases[] = {
      {"emoji", &InlineManager::emoji},
      {"EmojiMini", &InlineManager::EmojiMini},
      {"System", &InlineManager::System}};
  if (step == std::size(kAtlases)) return UseAtlases({emoji, EmojiMini, System});
  std::string language = PlayerPrefsManager::Instance->SelectLanguage();
  std::string folder = ResourcesDefine::mDynamicAtlasPath + (language.empty() ? "zh" : language) + "/";
  auto arrived = [this, step](const Own<Object>& o, const Value&) {
    // Each arrival starts the next load, and step 3 ends the chain. An object that is null or of
    // another type stops it, and then none of the atlases is indexed.
    if ((this->*kAtlases[step].second = Own(dynamic_cast<SpriteAsset*>(o.Get())))) Load(step + 1);
  };
  IResManager::Instance->LoadAsset(folder + kAtlases[step].first, {this, arrived}, {}, IResExtend::Asset,
                                   true, false);
}

void InlineManager::UseAtlases(const std::vector<Own<SpriteAsset>>& loaded) {
  loadsOnFirstUse = false;
  size_t given = 0;
  for (SpriteGraphic* graphic : GetSceneObject().GetAll<SpriteGraphic>()) {
    // The loaded atlases are dealt out in the order in which the graphics are found; graphics
    // beyond the third keep the asset they have.
    if (given < loaded.size()) graphic->m_spriteAsset = loaded[given++];
    const Own<SpriteAsset>& asset = graphic->m_spriteAsset;
    // The first graphic with an ID serves it; later ones with the same ID aren't indexed.
    if (!asset || _IndexSpriteGraphic.contains(asset->ID) || _IndexSpriteInfo.contains(asset->ID)) continue;
    SpriteGraphicInfo& atlas = _IndexSpriteGraphic[asset->ID];
    atlas._SpriteGraphic = graphic;
    atlas.asset = asset;
    Groups& groups = _IndexSpriteInfo[asset->ID];
    // Of groups with the same tag the first stays. Empty ones are left out, as
    // GetSpritListMaxIndex reads the first sprite of a group.
    for (const Own<SpriteInforGroup>& group : asset->listSpriteGroup)
      if (group && !group->listSpriteInfor.empty()) groups.emplace(group->tag, group);
  }
}

SpriteInforGroup* InlineManager::FindGroup(int atlas, const std::string& tag) {
  Use();
  const Own<SpriteInforGroup>* group = Lookup(_IndexSpriteInfo, atlas, tag);
  return group ? group->Get() : nullptr;
}

std::optional<std::vector<Own<SpriteInforGroup>>> InlineManager::GetSpritListByTag(int tag) {
  Use();
  const Groups* indexed = Lookup(_IndexSpriteInfo, tag);
  if (!indexed) return std::nullopt;
  // Works on a copy, since extract removes what it returns. This gives the groups in the asset's
  // order, which the index needn't have, and what remains at the end isn't in the asset.
  Groups left = *indexed;
  std::vector<Own<SpriteInforGroup>> groups;
  if (const SpriteGraphicInfo* atlas = Lookup(_IndexSpriteGraphic, tag))
    for (const Own<SpriteInforGroup>& group : atlas->asset->listSpriteGroup)
      if (auto found = left.extract(group->tag)) groups.push_back(found.mapped());
  for (const auto& [name, added] : left) groups.push_back(added);  // by a script
  return groups;
}

// Gives a number of groups, not an index: those whose first sprite has `type` anywhere in its
// name. No match gives 0, an atlas that isn't indexed -1.
int InlineManager::GetSpritListMaxIndex(int tag, const std::string& type) {
  auto isOfType = [&](const auto& group) {
    return group->listSpriteInfor.at(0)->name.find(type) != type.npos;
  };
  auto groups = GetSpritListByTag(tag);
  return groups ? int(std::ranges::count_if(*groups, isOfType)) : -1;
}

ValueList InlineManager::GetEmojiData(int64_t guid, const Own<SpriteInforGroup>& group) {
  return {guid, Own<Object>(group)};
}

ValueList InlineManager::MakeEmojiData(int64_t guid, uint8_t mapTag, const std::string& faceTag,
                                       bool isSysSend) {
  return {guid, mapTag, faceTag, isSysSend};
}

// Links and measuring.

HrefInfor* InlineManager::GetHerfInfoByTag(int id, const std::string& tag) const {
  if (!_Herfs || _Herfs->ID != id) return nullptr;
  const std::vector<Own<HrefInfor>>& formats = _Herfs->listHresGroup;
  // Searched from the end, so the last of several formats with the same tag counts.
  auto last =
      std::find_if(formats.rbegin(), formats.rend(), [&](const auto& format) { return format->tag == tag; });
  return last == formats.rend() ? nullptr : last->Get();
}

std::string InlineManager::GetSimpleOutputText(int textIndent, int fontSize, const std::string& mText) {
  std::string output = textIndent > 0 ? InlineText::BareQuad(float(fontSize), float(textIndent)) : "";
  auto addPictureOfLink = [&](const InlineTag& tag) {
    SpriteInforGroup* group = FindGroup(tag.number, std::string(tag.body));
    if (group) output += InlineText::QuadOf(*group);
    return group;
  };
  // The callback answers whether it has dealt with the tag. A picture without a group is refused,
  // while a link is accepted even without a format, as its bare content is then put out.
  InlineTag::Rewrite(mText, output, [&](const InlineTag& tag) {
    if (!tag.IsLink()) {
      SpriteInforGroup* group = FindGroup(tag.number, tag.GroupTag());
      if (group) output += InlineText::BareQuad(group->size, group->width);
      return group != nullptr;
    }
    InlineTag::Link link = tag.AsLink();
    if (HrefInfor* format = GetHerfInfoByTag(tag.number, std::string(link.type))) {
      // The pattern is filled before the second Rewrite, so picture tags in the format and in the
      // content are both replaced. A `formal` of "[{0}]" with the content "Sword" puts "[Sword]"
      // into the text.
      std::string visible = FillPattern(InlineText::Colored(*format), ValueList{link.content});
      InlineTag::Rewrite(visible, output, addPictureOfLink);
    } else {
      output += link.content;
    }
    return true;
  });
  return output;
}

// The texts' pictures.

void InlineManager::AddTextInfo(InlineText& inlineText) {
  _CacheText[inlineText.InstanceNumber()] = &inlineText;
  UpDateAllTextInfo();
}

void InlineManager::RemoveTextInfo(InlineText& _key) {
  _CacheText.erase(_key.InstanceNumber());
  RemoveDrawSprites(_key);
}

void InlineManager::Join(InlineText& text) {
  _CacheText[text.InstanceNumber()] = &text;
  // Unlike AddTextInfo, this leaves the drawing for later, so many texts that join together cost
  // one update.
  UpdateLater();
}

void InlineManager::Leave(InlineText& text) {
  _CacheText.erase(text.InstanceNumber());
  Forget(text);
  UpdateLater();
}

void InlineManager::UpdateLater() {
  // While an update is waiting, further requests add nothing to it.
  if (std::exchange(mUpdateWaits, true)) return;
  CanvasUpdates::Afterwards({this, [this] {
                               // Cleared before the update, so that a request made during it is
                               // scheduled anew and not lost.
                               mUpdateWaits = false;
                               UpDateAllTextInfo();
                             }});
}

void InlineManager::UpDateAllTextInfo() {
  for (const auto& [number, listed] : _CacheText) {
    // Null once the text is gone. Its records are then erased from each atlas, just as for a text
    // that no longer has quads there.
    InlineText* text = listed.Get();
    for (auto& [id, atlas] : _IndexSpriteGraphic) {
      if (const std::vector<SpriteTagInfo>* quads = text ? Lookup(text->DrawSpriteInfos(), id) : nullptr) {
        Record(id, *text, *quads);
      } else if (atlas._TextMeshInfo.erase(number)) {
        atlas.changed = true;
      }
    }
  }
  DrawChanged();
}

void InlineManager::UpdateTextInfo(int _id, InlineText& _key, const std::vector<SpriteTagInfo>& _value) {
  Record(_id, _key, _value);
  DrawChanged();
}

void InlineManager::Record(int id, InlineText& text, const std::vector<SpriteTagInfo>& quads) {
  SpriteGraphicInfo* atlas = Lookup(_IndexSpriteGraphic, id);
  if (!atlas || !atlas->_SpriteGraphic || quads.empty()) return;
  Transform &from = text.GetTransform(), &to = atlas->_SpriteGraphic->GetTransform();
  from.WatchPlace(text);
  MeshInfo mesh;
  for (const SpriteTagInfo& quad : quads) {
    mesh._Tag.push_back(quad._Tag);
    // One mesh holds quads from texts with different transforms, so each corner goes through the
    // world into the space of the atlas's graphic.
    for (const Vector3& corner : quad._Pos)
      mesh._Vertices.push_back(to.PointToLocal(from.PointToWorld(corner + quad._Offect)));
    mesh._UV.insert(mesh._UV.end(), quad._UV.begin(), quad._UV.end());
  }
  // A text new to this atlas gets an empty record here. Having no tags, it differs from the new
  // mesh, which is therefore stored.
  MeshInfo& recorded = atlas->_TextMeshInfo[text.InstanceNumber()];
  bool samePictures = mesh._Tag == recorded._Tag;
  // Nothing has moved or been exchanged, so the atlas isn't marked and no mesh is rebuilt.
  if (samePictures && std::ranges::equal(mesh._Vertices, recorded._Vertices, IsSamePlace<Vector3>)) return;
  if (samePictures) mesh._UV = recorded._UV;  // they only move, and stay at their frames
  recorded = std::move(mesh);
  atlas->changed = true;
}

void InlineManager::Forget(const InlineText& text) {
  for (auto& [id, atlas] : _IndexSpriteGraphic)
    if (atlas._TextMeshInfo.erase(text.InstanceNumber())) atlas.changed = true;
}

void InlineManager::RemoveDrawSprites(InlineText& _key) {
  Forget(_key);
  DrawChanged();
}

void InlineManager::RemoveDrawSprites(int _id, InlineText& _key) {
  if (_IndexSpriteGraphic.contains(_id)) RemoveDrawSprites(_key);
}

void InlineManager::DrawChanged() {
  for (const auto& [id, atlas] : _IndexSpriteGraphic)
    if (atlas.changed) DrawSprites(id);
}

void InlineManager::DrawSprites(int _id) {
  SpriteGraphicInfo* atlas = Lookup(_IndexSpriteGraphic, _id);
  if (!atlas) return;
  // Reset here, where the mesh is rebuilt, so a direct call also settles a waiting change.
  atlas->changed = false;
  atlas->_Mesh.Clear();
  for (const auto& [number, mesh] : atlas->_TextMeshInfo) {
    auto vertex = [&mesh = mesh](size_t i) {
      return UiVertex{.position = mesh._Vertices[i], .uv = mesh._UV[i]};
    };
    // Four corners in a row make a quad: 8 vertices give two, starting at 0 and 4. The coordinates
    // in _UV run in parallel.
    for (size_t i = 0; i < mesh._Vertices.size(); i += 4)
      atlas->_Mesh.AddQuad(vertex(i), vertex(i + 1), vertex(i + 2), vertex(i + 3));
  }
  UpdateSpriteGraphic(_id);
}

void InlineManager::UpdateSpriteGraphic(int _id) {
  SpriteGraphicInfo* atlas = Lookup(_IndexSpriteGraphic, _id);
  if (atlas && atlas->_SpriteGraphic) atlas->_SpriteGraphic->SetMesh(atlas->_Mesh);
}

// All animated pictures go by one counter.
void InlineManager::OnFrame() {
  // With a speed of 5, a frame of 0.02 seconds adds 0.1, so the counter moves about every tenth
  // frame. What exceeds 1 is dropped, so a long frame still advances it by one step.
  _animationTime += float(Time::Delta()) * _AnimationSpeed;
  if (_animationTime < 1) return;
  _animationTime = 0;
  ++_AnimationIndex;
  for (auto& [id, atlas] : _IndexSpriteGraphic)
    if (!atlas.asset->_IsStatic && !atlas._TextMeshInfo.empty()) ShowNextFrames(id, atlas);
}

void InlineManager::ShowNextFrames(int id, SpriteGraphicInfo& atlas) {
  for (auto& [number, mesh] : atlas._TextMeshInfo) {
    for (size_t quad = 0; quad < mesh._Tag.size(); ++quad) {
      SpriteInforGroup* group = FindGroup(id, mesh._Tag[quad]);
      // The shared counter is wrapped to each group's length: at 7, a group of 3 sprites shows
      // sprite 1. Quad 2 has its coordinates from index 8 on. Groups with one sprite keep theirs.
      if (size_t frames = group ? group->listSpriteInfor.size() : 0; frames > 1)
        std::ranges::copy(group->listSpriteInfor[size_t(_AnimationIndex) % frames]->uv, &mesh._UV[4 * quad]);
    }
  }
  // Called directly, because new coordinates alone don't mark the atlas as changed.
  DrawSprites(id);
}

}  // namespace game
