/*
 * Sends the requests for rank lists and player details, and works out the pictures, frames and
 * reward marks that rank cells show. The two arrays of list names serve both the number lookups
 * and ModeTypeE, so their order decides the numbers as well as the sequence of the kinds.
 * GetAwardIconData relies on OutDoubleLimitTime to pass over rewards whose limit is used up. The
 * class keeps no answers: requests only go out here, and the other methods return their result,
 * append to the caller's list or change the scene object they are given.
 */
#include "features/guilds/rankings/RankDataProvider.h"

#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "engine/core/text/Text.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "features/character/CreateRoleData.h"
#include "features/character/FrameData.h"
#include "features/guilds/rankings/RecordToModel.h"
#include "features/partners/PartnerData.h"
#include "features/store/StoreMoneyData.h"
#include "session/commands/GameCommand.h"
#include "session/role/RoleRecord.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUIImageLoader.h"

namespace game {

namespace {

using Lists = RankDataProvider;
// The place in the array gives the number, so a list must stay at its own position. Pointers are
// held because the names are changeable strings, and a comparison then sees their current values.
constexpr std::array kEquipmentLists{
    &Lists::equip_fight_power_rank_list_1, &Lists::equip_fight_power_rank_list_2,
    &Lists::equip_fight_power_rank_list_3, &Lists::equip_fight_power_rank_list_4,
    &Lists::equip_fight_power_rank_list_5, &Lists::equip_fight_power_rank_list_6,
    &Lists::equip_fight_power_rank_list_7, &Lists::equip_fight_power_rank_list_8,
    &Lists::equip_fight_power_rank_list_9, &Lists::equip_fight_power_rank_list_10};
constexpr std::array kTeamLists{
    &Lists::multi_scene_rank_list_1,  &Lists::multi_scene_rank_list_2,  &Lists::multi_scene_rank_list_3,
    &Lists::multi_scene_rank_list_4,  &Lists::multi_scene_rank_list_5,  &Lists::multi_scene_rank_list_6,
    &Lists::multi_scene_rank_list_7,  &Lists::multi_scene_rank_list_8,  &Lists::multi_scene_rank_list_9,
    &Lists::multi_scene_rank_list_10, &Lists::multi_scene_rank_list_11, &Lists::multi_scene_rank_list_12,
    &Lists::multi_scene_rank_list_13, &Lists::multi_scene_rank_list_14, &Lists::multi_scene_rank_list_15,
    &Lists::multi_scene_rank_list_16, &Lists::multi_scene_rank_list_17, &Lists::multi_scene_rank_list_18};

// Returns the position of the first match plus 1, which leaves 0 free for no match. For example,
// "multi_scene_rank_list_12" is at index 11 of the team lists and gives 12.
int NumberIn(const auto& lists, const std::string& record) {
  const auto found = std::ranges::find(lists, record, [](const std::string* name) { return *name; });
  return found == lists.end() ? 0 : int(found - lists.begin()) + 1;
}

}  // namespace

int RankDataProvider::EquipmentListNumber(const std::string& record) {
  return NumberIn(kEquipmentLists, record);
}

int RankDataProvider::TeamListNumber(const std::string& record) {
  return NumberIn(kTeamLists, record);
}

void RankDataProvider::SendRankTypeInfo(const std::string& RecordName) {
  PATCHABLE(RecordName);
  // The message id comes first, then the number of the request within it, then the arguments. The
  // other requests keep the same order.
  GameCommand::SendCustom(CLIENT_CUSTOMMSG_WORLD_RANK, C_2S_QUERY_RANK_LIST, RecordName);
}

void RankDataProvider::SendShouShaInfo(int Id) {
  PATCHABLE(Id);
  GameCommand::SendCustom(CLIENT_CUSTOMMSG_WORLD_RANK, C_2S_QUERY_FIRST_RANK_LIST, Id);
}

void RankDataProvider::sendMessage_GetEquipDataList(int64_t uid, int index) {
  PATCHABLE(uid, index);
  GameCommand::SendCustom(CHECKINFO_CLIENT_TITLE_MSG, CHECKINFO_CLIENT_GETPLAYEREQUTP_INDEX, uid, index);
}

void RankDataProvider::sendMessage_GetPartnerData(int64_t uid) {
  PATCHABLE(uid);
  // Follows the request numbers 0 to 3 that the header declares for the same message.
  constexpr int kPartners = 4;
  GameCommand::SendCustom(CHECKINFO_CLIENT_TITLE_MSG, kPartners, uid);
}

void RankDataProvider::SendMsgGetGuildInfo(int64_t guildId) {
  PATCHABLE(guildId);
  constexpr int kGuildInfo = 10;
  GameCommand::SendCustom(CLIENT_CUSTOMMSG_GUILD, kGuildInfo, guildId);
}

void RankDataProvider::GetTowerList(std::vector<Own<Tower_scene_best_scores>>& tableData) {
  PATCHABLE(tableData);
  // Earlier elements of the caller's vector stay, so a repeated call with the same vector adds the
  // rows again.
  for (RoleRow row : RoleRecord(tower_scene_best_scores)) {
    Tower_scene_best_scores& score = *tableData.emplace_back(Make<Tower_scene_best_scores>());
    score.flag = row.Int(0);
    score.infoStr = row.String(1);
    score.time = row.Int64(2);
  }
}

// Builds the kinds in a fixed order: nine single lists of players, the 18 team lists as players
// too, the equipment lists, and the partners last.
std::vector<Own<RecordToModel>> RankDataProvider::ModeTypeE() {
  PATCHABLE();
  std::vector<Own<RecordToModel>> kinds;
  auto add = [&](const std::string& record, const char* kind) {
    kinds.push_back(Make<RecordToModel>(record, kind));
  };
  for (const std::string& record :
       {level_rank_list, player_fight_power_rank_list_Record, adventure_book_rank_list, renown_rank_list,
        war_medal_rank_list, single_matching_rank_list, multi_matching_rank_list, tower_scene_best_scores,
        ninja_arena_rank_list})
    add(record, RecordToModel::kPlayers);
  for (const std::string* record : kTeamLists) add(*record, RecordToModel::kPlayers);
  // Runs from list 10 down to list 1. The test comes before the decrement, so the unsigned index
  // ends after 0 and doesn't wrap round inside the body.
  for (size_t i = kEquipmentLists.size(); i-- > 0;) add(*kEquipmentLists[i], RecordToModel::kEquipment);
  add(partner_fight_power_rank_list_Record, RecordToModel::kPartners);
  return kinds;
}

std::optional<std::string> RankDataProvider::GetPlayerHeadIcon(int job, int sex, int64_t partnerId) {
  PATCHABLE(job, sex, partnerId);
  // A partner's picture takes precedence: job and sex count only when partnerId is 0.
  return partnerId != 0 ? PartnerData::GetPartnerIcon2(partnerId)
                        : CreateRoleData::GetPlayerHeadIcon(job, sex);
}

void RankDataProvider::GetFrameTitle(SceneObject& obj, int64_t kuangId, bool showEffect) {
  PATCHABLE(obj, kuangId, showEffect);
  constexpr float kOverlap = 20, kEffectWidth = 112;
  const Ref<Transform> holder = obj.GetTransform().Parent();
  if (kuangId == 0) return;
  // Goes backwards because destroying a child at once shifts the ones after it. Siblings with
  // "Clone" in their name are removed, but never obj itself, even if it is a clone.
  for (int i = holder->ChildCount() - 1; i >= 0; --i)
    if (SceneObject& child = holder->Child(i).GetSceneObject();
        &child != &obj && child.Name().find("Clone") != std::string::npos)
      child.DestroyNow();
  // -1 has done its work once the old frame is gone, and an id without a row ends the same way.
  const FrameItemData* frame = kuangId >= 1 ? FrameData::GetFrameItemData(kuangId) : nullptr;
  if (!frame) return;

  SceneObject& copy = SceneObject::Copy(obj, holder.Get());
  // The suffix is what the loop above looks for at the next call. Without it frames would pile up.
  copy.SetName(obj.Name() + "(Clone)");
  copy.GetOrAdd<UGUIImageLoader>().SetImagePath(frame->Chart);
  // The frame lies over the picture's area, so it must not take the pointer.
  copy.GetOrAdd<Image>().takesPointer = false;
  RectTransform& rect = RectOf(copy);
  rect.SetSizeDelta(RectOf(obj).SizeDelta() + kOverlap);
  // Takes the x scale for all axes, which keeps the frame uniform.
  rect.SetLocalScale(Vector3(rect.LocalScale().x));
  if (frame->Movinggraph.empty() || !showEffect) return;

  auto arrived = [&rect](const Own<Object>& asset, const Value&) {
    SceneObject* effect = CopyUnder(asset.Get(), rect);
    if (!effect) return;
    effect->SetActive(true);
    // The effect is scaled to the frame's width: a picture 204 wide gives a frame of 224, and 224
    // / 112 makes a scale of 2.
    effect->GetTransform().SetLocalScale(Vector3(rect.SizeDelta().x / kEffectWidth));
  };
  LoadUITemplate(frame->Movinggraph, {&rect, arrived});
}

std::string RankDataProvider::GetEquipmentIconDi(int equip_colorlevel) {
  PATCHABLE(equip_colorlevel);
  // Levels 1 to 5 pick D, C, B, A and S. Values outside are clamped, so 0 gives D and 9 gives S.
  return fmt::format("Common_ItemFrame_{}", "DCBAS"[std::clamp(equip_colorlevel, 1, 5) - 1]);
}

// Tells whether the doubled rewards of a type are used up. "-1" means no limit and is answered
// before any parsing. Only the record's first row is read, and a mask other than 1 never counts as
// used up.
bool RankDataProvider::OutDoubleLimitTime(int type, const std::string& _num, int mask) {
  PATCHABLE(type, _num, mask);
  if (_num == "-1") return false;
  const int limit = GameTools::IntParse(_num);
  const RoleRecord doubled("DoubleLimitTimeRec");
  if (!doubled.HasRow(0)) return false;
  const std::string key = doubled.String(0, 0);
  std::vector<std::string_view> pieces = Split(key, '_');
  // The third piece of the key is the type, and the count must exceed the limit. With key "a_b_5"
  // and limit 3, type 5 is out at a count of 4 but not at 3.
  return mask == 1 && pieces.size() >= 3 && GameTools::IntParse(std::string(pieces[2])) == type &&
         doubled.Int(0, 1) > limit;
}

int RankDataProvider::GetAwardIconData(int type, int mask) {
  PATCHABLE(type, mask);
  constexpr int kDoubleRewards = 12;
  const PayAwardRoot* activity = StoreMoneyData::GetPayAwardIteByType(kDoubleRewards);
  if (!activity) return 0;
  // Walks a copy of the list, and the first item that fits decides. An item over its limit is
  // passed over, so a later one of the same type can still apply.
  for (const Own<PayAwardItem>& item : std::vector(activity->mPayAwardItemList)) {
    enum { kType, kLimit, kKind, kPieces };
    const auto pieces = ReadDelimited<std::vector<std::string>>(item->ItemReward, ",");
    if (pieces.size() >= kPieces && GameTools::IntParse(pieces[kType]) == type &&
        !OutDoubleLimitTime(type, pieces[kLimit], mask))
      return GameTools::IntParse(pieces[kKind]) == 1 ? 2 : 1;
  }
  return 0;
}

}  // namespace game
