/*
 * Lets a finger drag a puzzle piece within its board and snaps it home when it is dropped near
 * enough. The board, its parent, knows the homes by the pieces' names and decides whether a drop
 * counts. A drag runs from OnBeginDrag, which fixes the grip, through OnDrag to OnEndDrag, and
 * m_InDrag tells whether moves are followed. A placed piece is locked before the board is told.
 */
#include "features/events/games/ImageClipOper.h"

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/graphics/Image.h"
#include "features/events/games/PicturePuzzleMain.h"

namespace game {

void ImageClipOper::OnCreated() {
  PATCHABLE(this);
  SceneObject& board = Ref(GetTransform().Parent())->GetSceneObject();
  m_PictruePuzzleMain = board.Get<PicturePuzzleMain>();
  mParentRect = board.Get<RectTransform>();
  m_SelfRect = GetSceneObject().Get<RectTransform>();
  // The board looks up homes and flags by this name, so it must match the child's name there.
  m_SelfName = GetSceneObject().Name();
  m_ImageComp = GetSceneObject().Get<Image>();
  LockImage();
}

void ImageClipOper::SetAlpha(float alpha) {
  Color color = m_ImageComp->GetColor();
  color.a = alpha;
  m_ImageComp->SetColor(color);
}

void ImageClipOper::Freeze(float alpha) {
  PATCHABLE(this, alpha);
  LockImage();
  SetAlpha(alpha);
}

void ImageClipOper::LockImage() {
  PATCHABLE(this);
  m_ImageComp->takesPointer = false;
}

void ImageClipOper::UnLockImage() {
  PATCHABLE(this);
  m_ImageComp->takesPointer = true;
}

void ImageClipOper::RealAlpha() {
  PATCHABLE(this);
  SetAlpha(1);
}

void ImageClipOper::GameOver() {
  PATCHABLE(this);
  // Further moves of a finger still held down are ignored from now on.
  m_InDrag = false;
  LockImage();
}

void ImageClipOper::OnPointerDown(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  // The last sibling is drawn on top, so the touched piece lies above the others.
  m_SelfRect->SetSiblingIndex(mParentRect->ChildCount() - 1);
}

void ImageClipOper::OnBeginDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  mPressPosition = m_SelfRect->AnchoredPosition();
  std::optional<Vector2> finger = mParentRect->ScreenToLocal(eventData.position, eventData.pressCamera.Get());
  m_InDrag = finger && Contains(mParentRect->Rect(), *finger);
  // Keeps the piece from jumping its middle to the finger: grabbed at (130, -90) while it lies at
  // (100, -100), it keeps an offset of (30, 10).
  if (m_InDrag) m_ScreenOffset = *finger - mPressPosition;
}

void ImageClipOper::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  std::optional<Vector2> finger = mParentRect->ScreenToLocal(eventData.position, eventData.pressCamera.Get());
  if (!m_InDrag || !finger) return;
  Vector2 half = m_SelfRect->Size() / 2.f, board = mParentRect->Size(), wanted = *finger - m_ScreenOffset;
  // Keeps the whole piece on the board, with y running downwards from 0 into the negative. On a
  // board of 600 by 400, a piece of 100 by 80 stays within x 50 to 550 and y -360 to -40. If it is
  // larger than the board, the left and top limits win.
  mPressPosition = {std::max(std::min(wanted.x, board.x - half.x), half.x),
                    std::min(std::max(wanted.y, half.y - board.y), -half.y)};
  m_SelfRect->SetAnchoredPosition(mPressPosition);
}

void ImageClipOper::OnEndDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  constexpr float kPlacedAlpha = 0.8f;
  m_InDrag = false;
  // A piece dropped too far from home stays where it is and can be dragged again.
  if (!m_PictruePuzzleMain->ValidatePosition(m_SelfName, m_SelfRect->AnchoredPosition())) return;
  Vector2 home = m_PictruePuzzleMain->GetChildPosition(m_SelfName);
  m_SelfRect->SetAnchoredPosition(home);
  // Has to come before ResetPositionFlag: the last piece completes the puzzle there, and RealAlpha
  // makes all pieces opaque. Freezing afterwards would leave this one at 0.8.
  Freeze(kPlacedAlpha);
  m_PictruePuzzleMain->ResetPositionFlag(m_SelfName, true, home);
}

}  // namespace game
