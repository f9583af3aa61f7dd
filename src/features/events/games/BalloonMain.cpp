/*
 * Makes a fixed number of targets once their template has loaded, and passes the scripts' calls on
 * to them by index. m_BalloonContainer and m_BalloonRect run in parallel: the same index means the
 * same target in both. RandomIndex has to run before RandomPosition can move a target into view.
 */
#include "features/events/games/BalloonMain.h"

#include <numeric>

#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "features/events/games/ActivityScarecrowData.h"
#include "features/events/games/BalloonOper.h"
#include "resources/IResExtend.h"
#include "ui/panels/PanelSteps.h"

namespace game {

void BalloonMain::OnCreated() {
  PATCHABLE(this);
  // The config's count replaces the default of 10 before the template is asked for, as MakeTargets
  // loops up to it.
  m_InitBalloonNum = ActivityScarecrowData::scarecrowNum();
  m_Image = GetSceneObject().Get<Image>();
  m_Rect = Ref(RectTransform::Of(&GetTransform()))->SizeDelta();
  mTemplate.Load(this, &BalloonMain::MakeTargets, "Prefab/Puzzle/Shuriken", IResExtend::Prefab, {}, true,
                 false);
}

void BalloonMain::OnDestroyed() {
  PATCHABLE(this);
  m_BalloonContainer.clear();
}

void BalloonMain::MakeTargets(const Own<Object>& o, const Value&) {
  const Vector2 kParked(9999);
  m_Prefab = dynamic_cast<SceneObject*>(o.Get());
  // If no template came, the lists stay empty and m_Inited stays false.
  if (!m_Prefab) return;
  for (int i = 0; i < m_InitBalloonNum; ++i) {
    SceneObject& target = *CopyTemplate(o.Get(), &GetTransform());
    GameTools::ResetTransform(&target.GetTransform());
    m_BalloonContainer.emplace_back(target.Get<BalloonOper>())->index = i;
    // Each target waits far outside the board until RandomPosition gives it a place.
    m_BalloonRect.emplace_back(target.Get<RectTransform>())->SetAnchoredPosition(kParked);
  }
  m_Inited = true;
}

void BalloonMain::RandomIndex() {
  PATCHABLE(this);
  m_RandomIndex.resize(GameData::GetPositions().size());
  std::iota(m_RandomIndex.begin(), m_RandomIndex.end(), 0);
}

void BalloonMain::RandomPosition(int idx, int num, bool get) {
  PATCHABLE(this, idx, num, get);
  m_BalloonContainer.at(idx)->UpdateData(idx, num, get);
  // A target without an entry in m_RandomIndex gets its data but stays where it is. With 9 places,
  // targets 0 to 8 are moved and target 9 isn't.
  if (idx < std::ssize(m_RandomIndex))
    m_BalloonRect.at(idx)->SetAnchoredPosition(GameData::GetPositions().at(m_RandomIndex.at(idx)));
}

void BalloonMain::SetBalloonStatusByIndex(int idx, bool get) {
  PATCHABLE(this, idx, get);
  // The cast turns a negative index into a huge number, so this one comparison rejects both -1 and
  // an index past the end.
  if (size_t(idx) < m_BalloonContainer.size()) m_BalloonContainer[idx]->SetHitStatus(get);
}

void BalloonMain::SetSortIndex(int index) {
  PATCHABLE(this, index);
  m_SortIndex = index;
}

}  // namespace game
