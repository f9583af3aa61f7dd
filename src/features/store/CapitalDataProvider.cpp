/*
 * Copies the role's currency rows into a static list, with a dictionary from type to place in it.
 * Each value getter goes through RowOf and GetCapitalList, which marks the list as stale and so
 * rebuilds it on every call. References to the list therefore see its contents replaced by the
 * next getter.
 */
#include "features/store/CapitalDataProvider.h"

#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "session/role/RoleRecord.h"

namespace game {

void CapitalDataProvider::SetDirty(bool dirty) {
  m_Dirty = dirty;
}

void CapitalDataProvider::UpdateCapitals() {
  // The flag is lowered before the role is checked, so without valid role data the list stays
  // empty until it is marked again.
  if (!std::exchange(m_Dirty, false)) return;
  s_Captials.clear();
  s_CaptialDic.clear();
  if (!GameTools::CheckRoleDataValidate()) return;
  for (RoleRow row : RoleRecord("capital_rec")) {
    s_Captials.push_back({row.Byte(1), row.Int64(2), row.Int64(3)});
    // Row numbers must match places in the list: row 2 has to be the third one pushed.
    s_CaptialDic[s_Captials.back().type] = row.number;
  }
}

const std::vector<CapitalDataProvider::TagCapitalRow>& CapitalDataProvider::GetCapitalList() {
  SetDirty(true);
  UpdateCapitals();
  return s_Captials;
}

CapitalDataProvider::TagCapitalRow CapitalDataProvider::RowOf(int type) {
  const std::vector<TagCapitalRow>& rows = GetCapitalList();
  const int* place = Lookup(s_CaptialDic, type);
  return place ? rows.at(*place) : TagCapitalRow();
}

int64_t CapitalDataProvider::GetMoneyValueByType(int type) {
  return RowOf(type).count;
}

int64_t CapitalDataProvider::GetHistoryValueByType(int type) {
  return RowOf(type).precount;
}

std::string CapitalDataProvider::GetCapitalName(int type) {
  const std::optional<std::string> key = EntryAt(s_CapitalNames, type);
  return key ? std::string(TextData::GetCharacterText(*key)) : "";
}

}  // namespace game
