/*
 * Builds a text's mesh from rewritten markup and finds the link under a tap. OnPopulateMesh lets
 * the subclass write _OutputText and record links and pictures by vertex number, then looks these
 * numbers up in the finished layout. Links keep boxes in the text's own space, from which
 * PlaceLinks derives those in the world, so a move needs no new build. TextDirty asks for a build,
 * mPosDirty only for new places.
 */
#include "ui/richtext/InlineTextBase.h"

#include "engine/core/math/Nearly.h"
#include "engine/core/text/Unicode.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "ui/richtext/InlineManager.h"

namespace game {

namespace {

// Takes opposite corners in either order: (4, 10) and (1, 2) give x 1, y 2, width 3 and height 8.
Rectangle BoxAround(const Vector2& a, const Vector2& b) {
  Vector2 min = glm::min(a, b), size = glm::abs(b - a);
  return {min.x, min.y, size.x, size.y};
}

}  // namespace

void InlineTextBase::OnFirstFrame() {
  SetRichText(true);
  mPosDirty = TextDirty = true;
  ActiveText();
}

void InlineTextBase::OnDestroyed() {
  _SpriteInfo.clear();
  _DrawSpriteInfo.clear();
  _InlineManager = nullptr;
}

InlineManager* InlineTextBase::GetInlineManager() {
  // A search that finds nothing is repeated at the next call, so a text that gets a manager above
  // it later still finds it.
  if (!_InlineManager) _InlineManager = GetSceneObject().GetInParents<InlineManager>();
  return _InlineManager.Get();
}

TextStyle InlineTextBase::Style() const {
  TextStyle style = Text::Style();
  style.largestSize = std::max(largestSize, float(style.size));
  return style;
}

void InlineTextBase::FollowPlace() {
  if (Vector3 place = GetTransform().Position(); !IsSamePlace(place, mLastPos)) {
    mLastPos = place;
    mPosDirty = true;
  }
  if (TextDirty || mPosDirty) ActiveText();
}

void InlineTextBase::ActiveText() {
  if (!GetInlineManager()) {
    _OutputText = Content();
  } else if (TextDirty) {
    // TextDirty stays set until OnPopulateMesh has run, which places the links too, so mPosDirty
    // needs no handling here.
    SetVerticesDirty();
  } else if (std::exchange(mPosDirty, false)) {
    PlaceLinks();
  }
}

std::string InlineTextBase::BareQuad(float size, float width) {
  return fmt::format("<quad size={} width={} />", size, width);
}

std::string InlineTextBase::QuadOf(const SpriteInforGroup& group) {
  return fmt::format("<quad size={0} width={1} height={2}/>", group.size, group.width, group.height);
}

std::string InlineTextBase::Colored(const HrefInfor& format) {
  return fmt::format("<color={0}>{1}</color>", format.color, format.formal);
}

// The layout has four vertices for each UTF-16 unit, markup included: after "ab表", 5 bytes but 3
// units, the next vertex is 12. Only what was appended since the last call is counted, so
// _OutputText may only grow between calls.
int InlineTextBase::NextVertex() {
  mCountedUnits += ToUtf16(std::string_view(_OutputText).substr(mCountedBytes)).size();
  mCountedBytes = _OutputText.size();
  return int(4 * std::min(mCountedUnits, 2 * TextLayout::kMostUnits));
}

void InlineTextBase::OnPopulateMesh(VertexMesh& mesh) {
  if (UnShow) return;
  _ListHrefInfos.clear();
  _SpriteInfo.clear();
  // These counts belong to _OutputText and must restart with it, or NextVertex would begin beyond
  // the end of a shorter text.
  mCountedBytes = mCountedUnits = 0;
  _OutputText = TextIndent > 0 ? BareQuad(float(FontSize()), TextIndent) : "";
  WriteOutput();

  const TextLayout& layout = AddText(mesh, _OutputText);  // where a quad draws nothing
  PlacePictures(layout);
  MeasureLinks(layout);
  PlaceLinks();
  OnPicturesPlaced();
  if (TextPosSetCall && !mesh.vertices.empty()) TextPosSetCall(FirstLineHeight(layout));
  TextDirty = mPosDirty = false;
}

void InlineTextBase::PlacePictures(const TextLayout& layout) {
  std::span<const UiVertex> vertices = layout.Vertices();
  _DrawSpriteInfo.clear();
  for (auto& [first, picture] : _SpriteInfo) {
    // The map is ordered by first vertex, so the pictures after this one are cut off too.
    if (size_t(first) + 4 > vertices.size()) break;  // cut off
    for (size_t corner = 0; corner < 4; ++corner)
      picture._Pos[corner] = vertices[size_t(first) + corner].position;
    _DrawSpriteInfo[picture._ID].push_back(picture);
  }
}

// A box has its line's height, so that a finger finds a link of small letters too.
void InlineTextBase::MeasureLinks(const TextLayout& layout) {
  std::span<const UiVertex> vertices = layout.Vertices();
  for (const Own<InlineLink>& link : _ListHrefInfos) {
    auto first = size_t(link->startIndex);
    if (first + 2 >= vertices.size()) continue;
    // Vertex numbers become units again: a link from vertex 8 to 20 covers the units 2 to 5, the
    // last excluded.
    link->localBoxes = layout.Boxes(first / 4, size_t(link->endIndex) / 4);
    if (link->localBoxes.empty())  // it shows nothing, and takes the glyph after it
      link->localBoxes.push_back(BoxAround(vertices[first].position, vertices[first + 2].position));
  }
}

void InlineTextBase::PlaceLinks() {
  if (_ListHrefInfos.empty()) return;
  Matrix toWorld = GetTransform().LocalToWorld();
  for (const Own<InlineLink>& link : _ListHrefInfos) {
    link->boxes.clear();
    for (const Rectangle& box : link->localBoxes)
      link->boxes.push_back(BoxAround(toWorld * Vector4(box.x, box.y, 0, 1),
                                      toWorld * Vector4(box.x + box.width, box.y + box.height, 0, 1)));
  }
}

float InlineTextBase::FirstLineHeight(const TextLayout& layout) const {
  // Starting at the baseline, letters that reach below it lower the result: with a lowest point of
  // -26 and a font size of 24, the height is -14 before conversion to the world.
  float lowest = layout.Lines().front().baseline;
  for (const UiVertex& vertex : layout.Vertices().first(4 * layout.Lines().front().end))
    lowest = std::min(lowest, vertex.position.y);
  return GetTransform().PointToWorld({0, lowest + float(FontSize()) / 2, 0}).y;
}

void InlineTextBase::OnPointerClick(PointerEvent& eventData) {
  std::optional<Vector3> point =
      GetRectTransform().ScreenToWorld(eventData.position, eventData.pressCamera.Get());
  if (!point) return;
  PlaceLinks();  // it may have moved since the last look
  // The link is copied and the loop left right after the call, because a handler may change the
  // list.
  for (Own<InlineLink> link : _ListHrefInfos)
    for (const Rectangle& box : link->boxes)
      if (Contains(box, Vector2(*point))) return OnWorldClick(link->type, link->content, link->param);
  OnBlankClick(*point);
}

}  // namespace game
