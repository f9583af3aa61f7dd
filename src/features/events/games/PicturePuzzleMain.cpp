/*
 * Records where each piece lies at creation as its home, scatters the pieces, and judges when the
 * puzzle is done. ImageClipOper calls ValidatePosition and GetChildPosition on a drop, then
 * reports through ResetPositionFlag, which plays an effect for one piece or for the finished
 * picture. Homes and flags are keyed by the child's name. OnCreated has to read the homes before
 * RandomPosition moves anything.
 */
#include "features/events/games/PicturePuzzleMain.h"

#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/tools/GameTools.h"
#include "engine/core/Lookup.h"
#include "engine/core/math/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"
#include "features/events/games/ImageClipOper.h"
#include "resources/IResExtend.h"
#include "resources/ResourcesDefine.h"
#include "ui/panels/IView.h"
#include "ui/panels/PanelSteps.h"

namespace game {

void PicturePuzzleMain::OnCreated() {
  PATCHABLE(this);
  m_EffectContainer = GetTransform().FindChild("Effect");
  for (int i = 0; i < GetTransform().ChildCount(); ++i) {
    SceneObject& child = GetTransform().Child(i).GetSceneObject();
    // Skips children that aren't pieces, and a second piece of the same name, since emplace
    // refuses a known key. Such a piece would have no home of its own and wouldn't be scattered or
    // counted.
    if (!child.Get<ImageClipOper>() || !m_ResetPositionFlag.emplace(child.Name(), false).second) continue;
    m_ChildrenOper.push_back(child.Get<ImageClipOper>());
    m_NameToPosDic[child.Name()] = m_Children.emplace_back(child.Get<RectTransform>())->AnchoredPosition();
  }
}

void PicturePuzzleMain::OnDestroyed() {
  PATCHABLE(this);
  m_NameToPosDic.clear();
  m_Children.clear();
  m_ChildrenOper.clear();
  m_OfOneEffect = nullptr;
}

bool PicturePuzzleMain::ValidatePosition(const std::string& sName, const Vector2& vPos) const {
  PATCHABLE(this, sName, vPos);
  const Vector2* home = Lookup(m_NameToPosDic, sName);
  // Both axes are tested apart and strictly. With a threshold of 5, a piece 4 off in x and 4 in y
  // is accepted, but one 5 off in x alone isn't.
  return home && std::abs(home->x - vPos.x) < m_ThresholdValue &&
         std::abs(home->y - vPos.y) < m_ThresholdValue;
}

Vector2 PicturePuzzleMain::GetChildPosition(const std::string& sName) const {
  PATCHABLE(this, sName);
  const Vector2* home = Lookup(m_NameToPosDic, sName);
  // An unknown name gives zero, which looks like a real place; ValidatePosition is what tells the
  // two apart.
  return home ? *home : Vector2(0);
}

void PicturePuzzleMain::RandomPosition() {
  PATCHABLE(this);
  for (const Ref<RectTransform>& piece : m_Children) {
    // For a piece of 120 by 100 and an offset of 500, x falls between 575 and 580. A square piece
    // gets no shift from its shape.
    float x = Random::Range(65.f, 70.f) + m_DirtyAreaOffset + (piece->Size().x - piece->Size().y) / 2;
    float y = Random::Range(-350.f, -150.f);
    // Shuffles the stacking too, so the pile doesn't give away the authored order.
    piece->SetSiblingIndex(Random::Range(0, int(m_Children.size()) - 1));
    piece->SetAnchoredPosition({x, y});
  }
}

void PicturePuzzleMain::FreezeCells() {
  PATCHABLE(this);
  constexpr float kDimmed = 0.4f;
  // Loops over a copy, so a call that changes m_ChildrenOper can't upset the iteration.
  for (const Ref<ImageClipOper>& piece : std::vector(m_ChildrenOper)) piece->Freeze(kDimmed);
}

void PicturePuzzleMain::UnLockCells() {
  PATCHABLE(this);
  for (const Ref<ImageClipOper>& piece : std::vector(m_ChildrenOper)) piece->UnLockImage();
}

void PicturePuzzleMain::GameOver() {
  PATCHABLE(this);
  for (const Ref<ImageClipOper>& piece : std::vector(m_ChildrenOper)) piece->GameOver();
}

void PicturePuzzleMain::ResetPositionFlag(const std::string& tfName, bool flag, const Vector2& location) {
  PATCHABLE(this, tfName, flag, location);
  // Writing an unknown name through the index operator would add it as a piece, and with a false
  // flag it would keep the puzzle from ever being completed.
  if (m_ResetPositionFlag.contains(tfName)) m_ResetPositionFlag[tfName] = flag;
  // While one flag is still false, only the small effect is played at the given place, even if
  // this call has just cleared a flag.
  if (std::ranges::any_of(m_ResetPositionFlag, [](const auto& piece) { return !piece.second; }))
    return PlayPieceEffect(location);
  // Placed pieces were left slightly transparent by ImageClipOper; the finished picture is shown
  // in full.
  for (const Ref<ImageClipOper>& piece : std::vector(m_ChildrenOper)) piece->RealAlpha();
  RaiseEvent(ClientEventDefine::PingtuGameComplete);
  // The last effect will hang under this container, so raising the container lifts it above the
  // pieces.
  Raise(*m_EffectContainer);
  auto show = [this](const Own<Object>& loaded, const Value&) { PlaceEffect(loaded, *m_EffectContainer); };
  mLastEffect.Load(this, show, ResourcesDefine::mUIEffectPath + "UI_PT_all", IResExtend::Prefab);
}

void PicturePuzzleMain::PlayPieceEffect(const Vector2& location) {
  auto moveTo = [this](const Vector2& place) {
    Ref(RectTransform::Of(m_OfOneEffect.Get()))->SetAnchoredPosition(place);
    Raise(*m_OfOneEffect);
  };
  // The effect is moved while it is off and then switched on, so it restarts at the new place
  // instead of jumping there.
  if (m_OfOneEffect) {
    m_OfOneEffect->GetSceneObject().SetActive(false);
    moveTo(location);
    return m_OfOneEffect->GetSceneObject().SetActive(true);
  }
  auto keep = [this, moveTo](const Own<Object>& loaded, const Value& place) {
    SceneObject* effect = PlaceEffect(loaded, GetTransform());
    if (!effect) return;
    m_OfOneEffect = &effect->GetTransform();
    moveTo(place.As<Vector2>());
  };
  // The place travels with the request and comes back to the callback as its value, so the first
  // effect lands at the piece that asked for it.
  mPieceEffect.Load(this, keep, ResourcesDefine::mUIEffectPath + "UI_PT_one", IResExtend::Prefab,
                    ToValue(location));
}

// Above the pieces, of which the one that was touched last lies on top.
void PicturePuzzleMain::Raise(Transform& effect) {
  effect.SetSiblingIndex(GetTransform().ChildCount() - 1);
}

SceneObject* PicturePuzzleMain::PlaceEffect(const Own<Object>& loaded, Transform& parent) {
  constexpr int kAbovePanel = 20, kWithoutPanel = 15000;
  SceneObject* effect = CopyTemplate(loaded.Get(), &parent);
  if (!effect) return nullptr;
  GameTools::ResetTransform(&effect->GetTransform());
  const IView* panel = GetSceneObject().GetInParents<IView>();
  // A panel with sort order 100 gives 120. Outside any panel, a fixed high order is used.
  int order = panel ? panel->SortOrder() + kAbovePanel : kWithoutPanel;
  GameTools::SetRendererOrder(effect, order);
  GameTools::SetSortingLayerOrder(effect, order);
  return effect;
}

}  // namespace game
