/*
 * Shows one target in its states: whole, hit with a shuriken stuck in it, or gone after a special
 * hit. UpdateData sets a state at once, without an effect, while SetHitStatus plays one. When that
 * effect is switched off, ShurikenEffectUtil calls ChangeStatue, which shows the final look.
 * m_bHard carries the kind of hit from the one step to the other.
 */
#include "features/events/games/BalloonOper.h"

#include "app/events/ClientEventDefine.h"
#include "app/tools/GameTools.h"
#include "engine/core/math/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "engine/ui/graphics/Text.h"
#include "features/events/games/ActivityScarecrowData.h"
#include "features/events/games/BalloonMain.h"
#include "resources/IResExtend.h"
#include "resources/ResourcesDefine.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUIImageLoader.h"

namespace game {

void BalloonOper::OnCreated() {
  PATCHABLE(this);
  mWidgets.Find(GetTransform());
  mSubscriptions.Click(*m_Normal,
                       [this](SceneObject*) { RaiseEvent(ClientEventDefine::ShurikenIndexSelected, index); });
  Show(true, false);
}

void BalloonOper::OnDestroyed() {
  PATCHABLE(this);
  mSubscriptions.Clear();
  mWidgets.Forget();
  m_NormalEffect = m_HardEffect = nullptr;
}

Ref<BalloonMain> BalloonOper::balloonMain() {
  PATCHABLE(this);
  if (!m_GameMain) m_GameMain = GetSceneObject().GetInParents<BalloonMain>();
  return m_GameMain;
}

void BalloonOper::Show(bool target, bool shuriken) {
  m_Break->GetSceneObject().SetActive(false);
  m_Normal->GetSceneObject().SetActive(target);
  m_Shuriken->GetSceneObject().SetActive(shuriken);
}

void BalloonOper::UpdateData(int idx, int num, bool get) {
  PATCHABLE(this, idx, num, get);
  index = idx;
  score = num;
  ResetTarget();
  // Has to follow ResetTarget, which clears m_bHard through SetHitStatus(false). With a
  // scarecrowNum of 10, a hit target scoring 10 is special and disappears, while one scoring 9
  // stays with a shuriken in it.
  m_bHard = get && score >= ActivityScarecrowData::scarecrowNum();
  Show(!m_bHard, get && !m_bHard);
  ShowScore(get);
}

void BalloonOper::ResetTarget() {
  PATCHABLE(this);
  m_ImageLoader->SetImagePath(fmt::format("{}bazi_{}", ResourcesDefine::mShurikenPath, Random::Range(1, 4)));
  Show(true, false);
  SetHitStatus(false);
}

void BalloonOper::ChangeStatue() {
  PATCHABLE(this);
  // After a special hit both are hidden; after a normal one both are shown.
  Show(!m_bHard, !m_bHard);
}

void BalloonOper::ShowScore(bool shown) {
  m_AddNum->GetSceneObject().SetActive(shown);
  m_AddNum->SetContent(GameTools::Int2String(score));
}

void BalloonOper::SetHitStatus(bool status) {
  PATCHABLE(this, status);
  ShowScore(status);
  m_bHard = status && score >= ActivityScarecrowData::scarecrowNum();
  m_Normal->GetSceneObject().SetActive(!m_bHard);
  if (!status) {
    // A load still under way would otherwise put its effect on a target that has already been
    // reset.
    mNormalRequest.Cancel();
    mHardRequest.Cancel();
    // Switching off a running effect leads through OnDisabled to ChangeStatue. As m_bHard is false
    // by now, that call brings up the shuriken, which the next line hides again.
    for (const Ref<Transform>& effect : {m_NormalEffect, m_HardEffect}) Activate(effect, false);
    m_Shuriken->GetSceneObject().SetActive(false);  // last: an effect that ends shows it
    return;
  }
  m_bHard ? PlayHitEffect(m_HardEffect, mHardRequest, "UI_feibiao_003")
          : PlayHitEffect(m_NormalEffect, mNormalRequest, "UI_feibiao_002");
}

void BalloonOper::PlayHitEffect(Ref<Transform>& effect, LoadRequest& request, const std::string& name) {
  constexpr int kAboveBoard = 30;
  // An effect made by an earlier hit is used again. Turning it off and on restarts it, and
  // OnEnabled gives it a new end time.
  if (effect) {
    effect->GetSceneObject().SetActive(false);
    return effect->GetSceneObject().SetActive(true);
  }
  // The reference is to m_NormalEffect or m_HardEffect, so the copy is kept in the member and the
  // next hit needs no load.
  auto keep = [this, &effect](const Own<Object>& loaded, const Value&) {
    SceneObject* copy = CopyTemplate(loaded.Get(), &GetTransform());
    if (!copy) return;
    effect = &copy->GetTransform();
    GameTools::ResetTransform(effect.Get());
    // m_SortIndex is read when the load ends, so SetSortIndex must have been called by then. An
    // index of 100 puts the effect at 130.
    GameTools::SetRendererOrder(copy, balloonMain()->m_SortIndex + kAboveBoard);
  };
  request.Load(this, keep, ResourcesDefine::mUIEffectPath + name, IResExtend::Prefab);
}

void ShurikenEffectUtil::OnEnabled() {
  PATCHABLE(this);
  // Counted anew at each enabling: switched on at game time 50, the effect ends in the first frame
  // after 52.
  m_EndTime = float(Time::Game()) + m_DisalbeTime;
}

void ShurikenEffectUtil::OnFrame() {
  PATCHABLE(this);
  if (Time::Game() > m_EndTime) GetSceneObject().SetActive(false);
}

// Runs both when the time is up and when the target switches the effect off early, so the look
// changes in either case.
void ShurikenEffectUtil::OnDisabled() {
  PATCHABLE(this);
  if (!m_Parent) m_Parent = GetSceneObject().GetInParents<BalloonOper>();
  if (m_Parent) m_Parent->ChangeStatue();
}

}  // namespace game
