/*
 * Fills one row of the damage list from a DamageItem. setData writes both the damage and the aggro
 * text, so ShowColumn can switch between them without new data.
 */
#include "ui/map/damage/TeamDamageRenderer.h"

#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "config/texts/TextData.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "ui/hud/parts/LabelTexts.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/map/damage/AggroDataProvider.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"

namespace game {

TeamDamageRenderer::TeamDamageRenderer(SceneObject* cell, SceneObject* grid)
    : SmartCustomGridItem(cell, grid) {
  FindWidgets();
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

void TeamDamageRenderer::setData(const Value& data) {
  PATCHABLE(this, data);
  constexpr int64_t kLastCompanion = 9;
  Own<DamageItem> row = RowIn<DamageItem>(data);
  if (!row) return;
  mData = row;
  // Uid 7 has its name looked up in the character texts, while 12 and 0 show theirs as it is.
  bool companion = row->uid != 0 && row->uid <= kLastCompanion;
  // 250 of 1000 fills a quarter; a total of 0 gives an empty bar and no division.
  progress->SetFillAmount(row->total ? float(double(row->damage) / double(row->total)) : 0);
  name->SetContent(companion ? TextData::GetCharacterText(row->name) : LabelTexts::Literal(row->name));
  damage->SetContent(GameTools::FormatMoney(row->damage, true, -1));
  // Divides whole numbers: 1000 in 3 seconds gives 333. Without any time it is 0.
  dps->SetContent(GameTools::FormatMoney(row->time > 0 ? row->damage / row->time : 0, true, -1) + "/S");
  aggro->SetContent(GameTools::FormatMoney(row->aggro, true, -1));
  effect->SetActive(row->effect && !GUIManager::Instance->HasView(UIPanelIDDefine::paizPanel));
}

void TeamDamageRenderer::ShowColumn(bool ofDamage) {
  Activate(*damage, ofDamage);
  Activate(*aggro, !ofDamage);
}

}  // namespace game
