/*
 * Turns the text columns of a criterion row into lists, places and numbers when they are asked
 * for. The row stores the raw strings, and each accessor splits its own column with the small
 * helpers at the top, so nothing is cached and no order of calls matters. The separators differ
 * from column to column and are part of the table's format.
 */
#include "features/quests/QuestCriteriaItem.h"

#include "engine/core/Lookup.h"
#include "engine/core/text/Text.h"

namespace game {

namespace {

template <class T>
std::vector<T> ListIn(std::string_view text, std::string_view separator) {
  return ReadDelimited<std::vector<T>>(text, separator);
}

// The index counts from the panel's name, which takes place 0. A text "BAG,3" therefore gives 3
// for index 1, and 1 for index 2, where there is no entry.
int TabIn(std::string_view panelInfo, int index) {
  return EntryAt(ListIn<int>(panelInfo, ","), index).value_or(1);
}

// "SCENE:X,Y,Z;..."
std::vector<QuestFlowScenePos> PlacesIn(std::string_view text) {
  std::vector<QuestFlowScenePos> places;
  // An entry without exactly one ':' is skipped, which also covers the empty piece behind a
  // closing ';'. So "7:1,2,3;8" gives a single place, in scene 7. Later entries move up when one
  // is skipped, which matters to callers that pair places with NPCs by index.
  for (std::string_view entry : Split(text, ';'))
    if (std::vector<std::string_view> parts = Split(entry, ':'); parts.size() == 2)
      places.push_back({ReadDelimited<int>(parts[0], ""), ReadDelimited<Vector3>(parts[1], ",")});
  return places;
}

}  // namespace

std::optional<QuestBubbleInfo> QuestBubbleInfo::Parse(std::string_view entry) {
  std::vector<std::string_view> parts = Split(entry, ':');
  // A key that itself holds a ':' makes three parts and is refused, just like an entry without
  // one.
  if (parts.size() != 2) return std::nullopt;
  return QuestBubbleInfo{ReadDelimited<int64_t>(parts[0], ""), std::string(parts[1])};
}

QuestCollectItem QuestCriteriaItem::CollectItemList() const {
  PATCHABLE(this);
  std::vector<std::string_view> parts = Split(CollectItemStr, ',');
  // The comma parts the items from the count: "4;5,3" means items 4 and 5 with a count of 3. Any
  // other number of parts gives no items and a count of 0.
  if (parts.size() != 2) return {};
  return {ListIn<int64_t>(parts[0], ";"), ReadDelimited<int>(parts[1], "")};
}

std::vector<std::string> QuestCriteriaItem::GatherBtnList() const {
  PATCHABLE(this);
  return ListIn<std::string>(btnListStr, ",");
}

std::string QuestCriteriaItem::panel() const {
  PATCHABLE(this);
  // Without a comma, find gives npos and substr then returns the whole text, so a bare panel name
  // works.
  return panelInfo.substr(0, panelInfo.find(','));
}

int QuestCriteriaItem::panelTab() const {
  PATCHABLE(this);
  return TabIn(panelInfo, 1);
}

int QuestCriteriaItem::panelSubTab() const {
  PATCHABLE(this);
  return TabIn(panelInfo, 2);
}

std::vector<std::string> QuestCriteriaItem::GatherDesc() const {
  PATCHABLE(this);
  return ListIn<std::string>(GatherDescStr, ",");
}

std::vector<std::string> QuestCriteriaItem::DoingBubble() const {
  PATCHABLE(this);
  std::vector<std::string> entries = ListIn<std::string>(DoingBubbleStr, ",");
  // Uses the same parser that reads the entries, so whatever is returned can be parsed again
  // without a failure.
  std::erase_if(entries, [](const std::string& entry) { return !QuestBubbleInfo::Parse(entry); });
  return entries;
}

std::vector<int> QuestCriteriaItem::GatherAction() const {
  PATCHABLE(this);
  return ListIn<int>(GatherActionStr, ",");
}

std::vector<int64_t> QuestCriteriaItem::AdventureTalkList() const {
  PATCHABLE(this);
  return ListIn<int64_t>(AdventureTalkStr, ",");
}

std::vector<int64_t> QuestCriteriaItem::FlowNpc() const {
  PATCHABLE(this);
  // The 0 keeps a loop over the list running once for a row that names no NPC.
  return FlowNpcStr.empty() ? std::vector<int64_t>{0} : ListIn<int64_t>(FlowNpcStr, ";");
}

std::vector<QuestFlowScenePos> QuestCriteriaItem::FlowNpcTargetPos() const {
  PATCHABLE(this);
  return PlacesIn(FlowNpcTargetPosStr);
}

std::vector<QuestFlowScenePos> QuestCriteriaItem::FlowNpcBornPos() const {
  PATCHABLE(this);
  return PlacesIn(FlowNpcBornPosStr);
}

std::vector<int> QuestCriteriaItem::StartStoryID() const {
  PATCHABLE(this);
  return ListIn<int>(startStoryIDStr, ";");
}

std::vector<int> QuestCriteriaItem::ReachStoryID() const {
  PATCHABLE(this);
  return ListIn<int>(reachStoryIDStr, ";");
}

std::vector<int> QuestCriteriaItem::WaitStoryID() const {
  PATCHABLE(this);
  return ListIn<int>(waitStoryIDStr, ";");
}

std::vector<int64_t> QuestCriteriaItem::FlowDestoryNpc() const {
  PATCHABLE(this);
  return ListIn<int64_t>(FlowDestoryNpcStr, ";");
}

std::vector<int> QuestCriteriaItem::DestroyNpcEffectID() const {
  PATCHABLE(this);
  std::vector<int> effects = ListIn<int>(DestroyNpcEffectIDStr, ";");
  // Drops the piece behind the last ';': "5;6;" leaves 5 and 6, but "5;6" leaves only 5. The test
  // is needed because pop_back on an empty vector is undefined.
  if (!effects.empty()) effects.pop_back();
  return effects;
}

}  // namespace game
