#pragma once

#include <string>
#include <unordered_map>
#include <vector>

namespace game {

// The role's currencies, from its record "capital_rec". Nobody tells of a change and the record has a few
// rows only, so each getter reads it anew.
class UNPATCHABLE CapitalDataProvider {
 public:
  struct TagCapitalRow {
    int type = 0;
    int64_t count = 0;
    int64_t precount = 0;  // its history value
  };

  static void SetDirty(bool dirty);
  static void UpdateCapitals();  // reads the record when the list is marked as stale

  static const std::vector<TagCapitalRow>& GetCapitalList();
  // Of the last row of that type; 0 without one.
  static int64_t GetMoneyValueByType(int type);
  static int64_t GetHistoryValueByType(int type);
  static std::string GetCapitalName(int type);  // empty for an unknown type

 private:
  OPEN_TO_SCRIPTS;

  static TagCapitalRow RowOf(int type);

  static inline bool m_Dirty = true;
  static inline std::vector<TagCapitalRow> s_Captials;
  static inline std::unordered_map<int, int> s_CaptialDic;  // places in the list, by type
  // The keys of their texts, by type.
  static inline const std::vector<std::string> s_CapitalNames{
      "39999911", "39999912", "39999913",  "39999914", "Capital_0", "39999915", "39999916", "39999917",
      "39999919", "39999920", "Capital_0", "39999923", "39999924",  "39999925", "39999926"};
};

}  // namespace game
