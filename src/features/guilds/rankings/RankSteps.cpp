/*
 * Holds the steps that list rows and podium blocks share: raising click events and showing
 * equipment and partner frames by id.
 */
#include "features/guilds/rankings/RankSteps.h"

#include "app/events/RaiseEvent.h"
#include "config/texts/TextData.h"
#include "engine/ui/graphics/Text.h"
#include "features/dungeons/chapters/CopyDataProvider.h"
#include "features/guilds/rankings/RankDataProvider.h"
#include "features/items/ItemData.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/PictureOrNone.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"

namespace game {

void TellThatIsYou() {
  ShowTip(TextData::GetTextByLua("UI_Guild_Tips_045"));
}

// Passes on just the id; the receiver of the event has to fetch the player's details.
void AskAboutRankedPlayer(const RankSeverItemData& row) {
  RaiseEvent("sendLookPlayerInfoByRGUIDToLua", row.rguid);
}

void ReportRankRowClick(const char* renderType, const Own<RankSeverItemData>& row) {
  Own<RenderRankSeverItemData> click = Make<RenderRankSeverItemData>();
  click->renderType = renderType;
  click->data = row;
  RaiseEvent("RankRenderAllClickEvent", ToValue(click));
}

// Each part copes with an id that the tables lack: the fields fall back to their defaults and the
// name becomes empty, so a reused cell does not keep the former piece.
void ShowRankedEquipment(UGUISpriteName& frame, UGUIImageLoader& icon, Text& name, int64_t equipId) {
  const EquipDataItem* piece = ItemData::GetEquip(equipId);
  ShowPictureOrNone(icon, FieldOr(piece, &EquipDataItem::Photo));
  frame.SetSpriteName(RankDataProvider::GetEquipmentIconDi(FieldOr(piece, &EquipDataItem::ColorLevel)));
  name.SetContent(piece ? TextData::GetCharacterByLua(std::to_string(equipId)) : "");
}

Nullable<std::string> ShowPartnerFrame(UGUISpriteName& frame, int64_t partnerId) {
  ShowSafely(frame, partnerId != 0);
  if (partnerId == 0) return "";
  // GetConfigItem fills both through references; they start as quality 0 and no picture.
  int quality = 0;
  Nullable<std::string> picture;
  CopyDataProvider::GetConfigItem(partnerId, quality, picture);
  frame.SetSpriteName("Common_ItemFrame_" + CopyDataProvider::quality_level_to_s(quality));
  return picture;
}

}  // namespace game
