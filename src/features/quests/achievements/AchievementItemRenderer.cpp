/*
 * Fills a row of the achievement list and sends the claim of its reward. setData stores the entry
 * in mdata first, as ShowStars, ShowState and the click all read it from there. The row is filled
 * again and again, so the cells of its rewards are hidden and reused rather than destroyed. A
 * claim waits for the effect before it goes to the server, and leaves the row's state as it is
 * until setData is called again.
 */
#include "features/quests/achievements/AchievementItemRenderer.h"

#include "app/log/LogManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "config/texts/TextData.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/dungeons/chapters/CopyDataProvider.h"
#include "features/items/RewardData.h"
#include "features/quests/achievements/AchievementDataProvider.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/effects/UIEffectManager.h"
#include "ui/widgets/gauges/UGUIImageSlider.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "ui/widgets/pointer/UGUIEventListener.h"

namespace game {

namespace {

constexpr float kClaimDelay = 0.5f;  // for the effect

// Items with their counts: one currency at most, the items, and the title.
std::vector<std::pair<std::string, std::string>> RewardsOf(const AchievementItem& achievement) {
  std::vector<std::pair<std::string, std::string>> rewards;
  const RewardItem* reward = RewardData::GetItem(achievement.AwardId);
  // Without a reward row there is no title either, even if AppellationId is set.
  if (!reward) return rewards;
  // The order decides which currency counts: with Copper empty, Silver "50" and Gold "10", only
  // Silver is listed. An amount of "0" isn't empty and would be listed too.
  const std::pair<const char*, const std::string&> currencies[] = {{"39999911", reward->Copper},
                                                                   {"39999912", reward->Silver},
                                                                   {"39999913", reward->BindGold},
                                                                   {"39999914", reward->Gold}};
  for (const auto& [item, amount] : currencies)
    if (rewards.empty() && !amount.empty()) rewards.emplace_back(item, amount);
  // "101,2;102,5" gives two of item 101 and five of item 102. An entry without a count is skipped.
  for (const auto& fields : ReadDelimited<std::vector<std::vector<std::string>>>(reward->Items, ";,"))
    if (fields.size() >= 2) rewards.emplace_back(fields[0], fields[1]);
  if (achievement.AppellationId != 0) rewards.emplace_back(std::to_string(achievement.AppellationId), "1");
  return rewards;
}

// ShowReward names the icon after its item, so this one handler can serve every cell without
// knowing its row.
void TellOfReward(SceneObject* icon) {
  ReopenPanel(UIPanelIDDefine::ItemInfoPanel, icon->Name());
}

}  // namespace

AchievementItemRenderer::AchievementItemRenderer(SceneObject* cell, SceneObject* grid)
    : SmartCustomGridItem(cell, grid) {
  // Comes before the subscription, which needs GetBtn.
  FindWidgets();
  mSubscriptions.Click(*GetBtn, {this, &AchievementItemRenderer::OnClickGetBtn});
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

void AchievementItemRenderer::destroy() {
  PATCHABLE(this);
  SmartCustomGridItem::destroy();
  mSubscriptions.Clear();
}

// A goal of 0 or less gives 0 instead of a division by zero. 3 of 4 gives 0.75; 5 of 4 gives 1.25,
// as nothing caps it here.
float AchievementItemRenderer::ShareOf(int reached, int needed) {
  return needed > 0 ? float(reached) / float(needed) : 0;
}

void AchievementItemRenderer::setData(const Value& data) {
  PATCHABLE(this, data);
  mdata = RowIn<AchievementSeverItemData>(data);
  // Without an entry the widgets keep what they showed, and the empty mdata makes OnClickGetBtn
  // ignore clicks.
  if (!mdata) return;
  const AchievementItem& achievement = *mdata->conf;
  const std::string key = std::to_string(achievement.ID);
  gameObject->SetName("Achievement" + key);
  achievementNameTex->SetContent(TextData::GetCharacterText(key));
  achievementDecTex->SetContent(TextData::GetCharacterText(key + "_des"));
  achievementIconIma->SetImagePath(achievement.AchPic);
  LogManager::Log("成就id====================", key);
  LogManager::Log(achievement.Num);
  LogManager::Log(achievementNameTex->Content());

  // A currency is shown as a reward cell like the items, so these two stay hidden.
  moneyIconIma->GetSceneObject().SetActive(false);
  moneyIconText->GetSceneObject().SetActive(false);
  ShowStars();
  // The achievement shown before may have had more rewards: after four, a new one with two shows
  // cells 0 and 1 again and leaves 2 and 3 hidden.
  for (const Ref<SceneObject>& cell : pref_pool) cell->SetActive(false);
  size_t index = 0;
  for (const auto& [item, count] : RewardsOf(achievement)) ShowReward(index++, item, count);
  ShowState();
}

void AchievementItemRenderer::ShowStars() {
  // With Num 3 and Order 2 three stars show, the first two with the first sprite and the third
  // with the other. The rest are hidden, which also clears those of the achievement before.
  for (int i = 0; i < int(Star.size()); ++i) {
    Star[i]->GetSceneObject().SetActive(i < mdata->conf->Num);
    if (i < mdata->conf->Num) Star[i]->SetSpriteName(i < mdata->conf->Order ? "juanzhou_01" : "juanzhou_02");
  }
}

void AchievementItemRenderer::ShowReward(size_t index, const std::string& item, const std::string& count) {
  constexpr float kFirstAt = -20, kStep = 100, kBadgeMargin = 6;
  // setData counts the index up from 0 without gaps, so at most one cell is missing and a single
  // copy is enough.
  if (pref_pool.size() <= index)
    pref_pool.push_back(&SceneObject::Copy(ItemObj->GetSceneObject(), goodsPar.Get()));
  pref_pool.at(index)->SetActive(true);
  Transform* cell = &pref_pool[index]->GetTransform();
  cell->SetLocalPosition(Vector3(0));
  // The cells stand side by side: index 0 at -20, 1 at 80, 2 at 180.
  Widgets::At<RectTransform>(cell, "")->SetAnchoredPosition({kFirstAt + kStep * float(index), 0});
  cell->SetLocalScale(Vector3(1));

  int quality = 0;
  Nullable<std::string> picture;
  CopyDataProvider::GetConfigItem(GameTools::LongParse(item), quality, picture);
  // Qualities count from 1 and sprites from 0: quality 3 takes sprite 2.
  Widgets::At<UGUISpriteName>(cell, "quality")->SetSpriteIndex(quality - 1);
  SceneObject& icon = cell->Child(1).GetSceneObject();  // by its place, as it takes the item's id for a name
  icon.SetName(item);
  UGUIEventListener::Get(icon).onClick = TellOfReward;
  Ref(icon.Get<UGUIImageLoader>())->SetImagePath(picture);

  Ref<Text> amount = Widgets::At<Text>(cell, "Num");
  amount->SetContent(count);
  Ref<RectTransform> badge = Widgets::At<RectTransform>(cell, "Image");
  // The width follows the text, so the count must be set before it is measured. The height stays.
  badge->SetSizeDelta({amount->PreferredWidth() + kBadgeMargin, badge->SizeDelta().y});
  Widgets::At<SceneObject>(cell, "Band")->SetActive(false);
}

void AchievementItemRenderer::ShowState() {
  const bool inProgress = mdata->achievementStat == AchievementSeverItemData::kInProgress;
  const bool claimable = mdata->achievementStat == AchievementSeverItemData::kClaimable;
  GetBtn->GetSceneObject().SetActive(claimable);
  // Any state but the other two counts as claimed.
  completeIma->GetSceneObject().SetActive(!inProgress && !claimable);
  ProgressDiObj->GetSceneObject().SetActive(inProgress);
  if (!inProgress) return;
  ProgressNumTex->SetContent(GameTools::FormatMoney(mdata->currentProgress, false, -1) + "/" +
                             GameTools::FormatMoney(mdata->allProgress, false, -1));
  ProgressSlider->SetSlider(ShareOf(mdata->currentProgress, mdata->allProgress));
}

// Each claim has a timer of its own that knows the achievement: the row may show another by then, or be gone.
void AchievementItemRenderer::OnClickGetBtn(SceneObject* go) {
  PATCHABLE(this, go);
  // Ignores a second click that comes too soon: after a claim at 10.0 one at 10.3 is dropped
  // without moving currentTime, and one at 10.5 counts.
  if (!mdata || Time::Game() - currentTime < kClaimDelay) return;
  currentTime = float(Time::Game());
  // Low quality skips the effect, but the request below still waits as long.
  if (PlayerPrefsManager::Instance->GameOptions_DefaultQuality() != "Low") PlayClaimEffect();
  const int id = mdata->conf->ID;
  TimerManager::Instance->AddOnceTimer(fmt::format("waitSend{}", id), kClaimDelay, [id](const ValueList&) {
    AchievementDataProvider::sendGetAchievement_DataList(id);
  });
}

void AchievementItemRenderer::PlayClaimEffect() {
  // An effect that has already arrived is used again instead of fetching another.
  if (UI_CJ_finish) {
    UI_CJ_finish->SetActive(false);
    GameTools::ResumeEffect(UI_CJ_finish->GetTransform());
    return UI_CJ_finish->SetActive(true);
  }
  // The callback tests its Ref, so a row that is gone by then isn't touched. If no effect comes,
  // UI_CJ_finish stays empty and the next claim asks again.
  GameObjectDelegate arrived = [self = Ref(this)](SceneObject* effect) {
    if (!self || !effect) return;
    self->UI_CJ_finish = effect;
    effect->SetActive(true);
  };
  UIEffectManager::GetUIEffect("UI_CJ_finish", arrived, mEffect.Get(), /*isMask*/ true, /*async*/ false);
}

}  // namespace game
