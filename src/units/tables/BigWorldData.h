#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

class TalkFontKey : public Object {
 public:
  int id = Column("ID");
  std::string fontKey = Column("FontKey");  // the text that is the keyword
  int eventId = Column("EventId");          // what the server is told
};

// The keywords to which NPCs react when the player says them.
class BigWorldData : public IConfigData {
 public:
  ON_DEMAND(BigWorldData);

  static inline RowMap<int, TalkFontKey> mFontKeyDic;

  void Init() override;
  void Clear() override;
  void LoadKeywordComplete(const Own<Object>& o, const Value& obj);

  static TalkFontKey* GetItemDataById(int id);
  // The keyword whose id a table of NPCs names, when the text contains it; else null.
  HIDDEN static TalkFontKey* KeywordIn(std::string_view text, const std::string& id);
};

}  // namespace game
