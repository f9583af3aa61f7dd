#pragma once

#include <unordered_map>
#include "config/RowMap.h"
#include "config/game/HelpItem.h"
#include "engine/assets/Sprite.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

namespace engine {
class HttpRequest;
class Image;
}  // namespace engine

namespace game {

// What the scripts of the help, the notices and the gift codes need of the web. The help's answers come as
// the events "GameHelpFristDataEvent" and "GameHelpDataEvent".
class HttpGetIma : public Component {
 public:
  // The answer to a question.
  class Data : public Object {
   public:
    std::string Key;      // the entry's text
    std::string Content;  // its id; "0" when the service has none
  };
  // The service's reply, with two help documents.
  struct SeveritemData {
    int Code = 0;
    std::string K, C;
  };

  static inline std::string sDevelopmentRoot =
      "http://127.0.0.1:8080/help";  // where no service is configured

  Ref<Image> mIma;
  bool isNativeSize = true;

  // The help. The empty key asks for its index.
  void GetGameHelpSeverData(const std::string& cont);
  Routine GetHelpInfoData(Nullable<std::string> content);
  HIDDEN void TakeHelpReply(const std::string& key, const std::string& body);
  // These keep the entries that are new, all or the first. They raise an Error for what is no XML.
  void LoaderSpriteData(const std::string& str);
  Own<Data> GetGameHelpData(const std::string& str);
  std::vector<HelpItem*> GetHelpItemType1DataList(int fristTab) const;
  HelpItem* GetHelpItemData(int Id) const;

  // Pictures. The image is hidden until the one asked for last has come and has been fitted to the panel.
  void GetImaData(const std::string& _url);
  Routine RequestServer(Nullable<std::string> _url);
  void GetLocalImaData(
      const std::string& path);  // for developers: always levelbg.png of the app's data folder
  HIDDEN static Own<Sprite> ReadPicture(std::string_view content);  // null for what is no PNG or JPEG
  static std::string CompileNoticeHTML(const std::string& str, std::string& imaPath);

  // Gift codes. The content is "game,server,sex,level,role id,role name,code"; nobody reads the answer.
  void CDKPost(const std::string& url, const std::string& content);
  Routine EnPost(Nullable<std::string> url, Nullable<std::string> content);
  std::string Post(const std::string& url, const std::string& content);

  void Clear();  // the entries and pictures, which all share; so does each new component

  void OnCreated() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ShowPicture(const Own<Sprite>& sprite);

  static inline Nullable<RowMap<int, HelpItem>> mHelpItemDic;
  static inline Nullable<std::unordered_map<std::string, Own<Sprite>>> mSpriteDic;  // by address

  bool isStartUpdate = false;  // a picture waits to be fitted
  float mTimeIndex = 0;
  HIDDEN std::string mWantedPicture;
};

}  // namespace game
