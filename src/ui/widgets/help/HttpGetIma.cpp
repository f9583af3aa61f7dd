/*
 * Fetches help entries and pictures from the web and posts gift codes, mostly in routines that
 * wait for the answer without blocking a frame. A help reply is parsed into the shared entry map
 * and then announced by an event. A picture passes from GetImaData through RequestServer and
 * ReadPicture to ShowPicture, and OnFrame makes it visible once it has been fitted. Entries and
 * pictures are static, so creating another component empties them for the existing ones too. Gift
 * codes take a path of their own and touch none of this state.
 */
#include "ui/widgets/help/HttpGetIma.h"

#include <nlohmann/json.hpp>
#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "config/game/ConfigUrlData.h"
#include "config/texts/TextData.h"
#include "engine/core/text/JsonText.h"
#include "engine/core/text/ParseXml.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Text.h"
#include "engine/http/HttpRequest.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/Files.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "ui/widgets/help/NoticeHtml.h"
#include "update/http/SafeHttpManager.h"

namespace game {

namespace {

constexpr int kHelpTimeout = 300;  // seconds
constexpr int kHelpFound = 200;
constexpr size_t kLargestWebPicture = 8 << 20;  // bytes
constexpr int kLongestWebPictureEdge = 4096;    // pixels; a small file can claim very many
constexpr float kSecondsBeforeFirstFit = 0.3f;
const Vector2 kPictureBox(1067, 600);
constexpr std::string_view kFileScheme = "file://";

// The only file that is read: other addresses come from notices.
std::string LocalPicture() {
  return std::string(kFileScheme) + (AppPaths::Persistent() / "levelbg.png").string();
}

// Reads the "Property" elements below the root "Object". An attribute that is missing or holds the
// word "null" counts as empty text.
std::vector<Own<HelpItem>> ReadHelpEntries(const std::string& text) {
  const pugi::xml_document document = ParseXml(text, "a help document");
  std::vector<Own<HelpItem>> entries;
  for (pugi::xml_node element : document.child("Object").children("Property")) {
    auto read = [&](const char* attribute) {
      std::string value = element.attribute(attribute).value();
      return value == "null" ? "" : value;
    };
    HelpItem& entry = *entries.emplace_back(Make<HelpItem>());
    entry.ID = GameTools::IntParse(read("ID"));
    entry.FristTabType = GameTools::IntParse(read("FristTabType"));
    entry.Count = read("Count");
    entry.TabType = GameTools::IntParse(read("TabType"));
    entry.SubType = read("SubType");
  }
  return entries;
}

// Nothing when a value is missing, or is no number where one belongs.
std::optional<std::string> GiftCodeBody(std::string_view content) {
  constexpr const char* kNumbers[] = {"game_id", "server_id", "sex", "level", "RGuid"};
  std::vector<std::string_view> values = Split(content, ',');
  // Five numbers, the role name and the code make seven values. Further ones are ignored.
  if (values.size() < std::size(kNumbers) + 2) return std::nullopt;
  // The ordered kind keeps the fields in the order they are added. "1,2,0,30,77,Fox,ABC" gives
  // game_id 1, server_id 2, sex 0, level 30, RGuid 77, role_name "Fox" and cdk "ABC".
  nlohmann::ordered_json body;
  auto value = values.begin();
  for (const char* name : kNumbers) {
    std::optional<int64_t> number = ReadNumber<int64_t>(*value++);
    if (!number) return std::nullopt;
    body[name] = *number;
  }
  body["role_name"] = *value++;
  body["cdk"] = *value;
  // Invalid UTF-8 in the name or code is replaced, where the default handler would throw.
  return body.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

// The request goes on when its panel closes.
void SendGiftCode(const std::string& url, const std::string& content) {
  // This list owns the requests until they are done, and each call first drops the finished ones.
  // It is never destroyed, so no request is torn down by static destructors at exit.
  static auto& underWay = *new std::vector<Own<HttpRequest>>;
  std::erase_if(underWay, [](const Own<HttpRequest>& request) { return request->IsDone(); });
  if (std::optional<std::string> body = GiftCodeBody(content))
    underWay.emplace_back(HttpRequest::PostText(url, *body, "application/json"))->Send();
}

}  // namespace

void HttpGetIma::OnCreated() {
  PATCHABLE(this);
  Clear();
}

void HttpGetIma::Clear() {
  PATCHABLE(this);
  mHelpItemDic.clear();
  mSpriteDic.clear();
}

// The help.

void HttpGetIma::GetGameHelpSeverData(const std::string& cont) {
  PATCHABLE(this, cont);
  Start(GetHelpInfoData(cont));
}

// The parameters are values because the routine runs on after its caller has returned, when a
// reference could dangle.
Routine HttpGetIma::GetHelpInfoData(Nullable<std::string> content) {
  PATCHABLE_ROUTINE(this, content);
  std::string language = PlayerPrefsManager::Instance->SelectLanguage();
  std::string address = ConfigUrlData::Address(GlobalData::GameSpritePath, "GameSpritePath");
  if (address.empty()) address = sDevelopmentRoot;
  address += (content.empty() ? "/first?lang=" : "/query?lang=") + HttpRequest::Escape(language);
  // The key and language are escaped, so that a character such as "&" in a question can't begin
  // another parameter.
  if (!content.empty()) address += "&&key=" + HttpRequest::Escape(content);
  Own<HttpRequest> request =
      SafeHttpManager::Instance().Get(address, language, kHelpTimeout, Define::EncodeURI::MD5);
  co_await request->Answer();
  // A failed request raises no event, so whoever waits for one hears nothing.
  if (request->IsOk()) TakeHelpReply(content, request->Body());
}

void HttpGetIma::TakeHelpReply(const std::string& key, const std::string& body) {
  LogManager::Log("jsonjsonjsonjsonjsonjsonjsonjsonjsonjsonjsonjsonjsonjsonjsonjsonjsonjson");
  LogManager::Log(body);
  // With exceptions turned off, a body that is no JSON gives a discarded value, which is_object()
  // turns away along with arrays and plain values.
  auto json = nlohmann::json::parse(body, nullptr, false);
  if (!json.is_object()) return;
  SeveritemData reply{GameTools::IntParse(JsonText(json, "Code")), JsonText(json, "K"), JsonText(json, "C")};
  auto answer = Make<Data>();
  if (reply.Code == kHelpFound) {
    LogManager::Log(reply.K);
    LogManager::Log(reply.C);
    // Both documents are stored before either event goes out, so that listeners can look the
    // entries up at once.
    for (const std::string& document : {reply.K, reply.C})
      if (!document.empty()) LoaderSpriteData(document);
    // The index has no single answer: its event carries nothing, and the entries are to be read
    // from the map.
    if (key.empty()) return RaiseEvent("GameHelpFristDataEvent", {});
    // The answer comes from K, or from C when K is empty.
    answer = GetGameHelpData(reply.K.empty() ? reply.C : reply.K);
  } else {
    answer->Key = TextData::GetText("UI_GameHelp_001");
    answer->Content = "0";
  }
  RaiseEvent("GameHelpDataEvent", Own<Object>(answer));
}

void HttpGetIma::LoaderSpriteData(const std::string& str) {
  PATCHABLE(this, str);
  if (!mHelpItemDic.IsThere()) mHelpItemDic.clear();
  if (str.empty()) return;
  // An id that is already there keeps its old entry until Clear.
  for (const Own<HelpItem>& entry : ReadHelpEntries(str)) mHelpItemDic.emplace(entry->ID, entry);
}

Own<HttpGetIma::Data> HttpGetIma::GetGameHelpData(const std::string& str) {
  PATCHABLE(this, str);
  auto answer = Make<Data>();
  if (str.empty()) return answer;
  if (std::vector<Own<HelpItem>> entries = ReadHelpEntries(str); !entries.empty()) {
    mHelpItemDic.emplace(entries[0]->ID, entries[0]);
    // Taken from the document just read, not from the map, which may still hold an older entry
    // with this id.
    answer->Key = entries[0]->Count;
    answer->Content = std::to_string(entries[0]->ID);
  }
  return answer;
}

std::vector<HelpItem*> HttpGetIma::GetHelpItemType1DataList(int fristTab) const {
  PATCHABLE(this, fristTab);
  return AllWhere(mHelpItemDic, &HelpItem::FristTabType, fristTab);
}

HelpItem* HttpGetIma::GetHelpItemData(int Id) const {
  PATCHABLE(this, Id);
  return mHelpItemDic.Find(Id);
}

// Pictures.

void HttpGetIma::GetImaData(const std::string& _url) {
  PATCHABLE(this, _url);
  // An inactive object ignores the call altogether, and the picture wanted before stays the wanted
  // one.
  if (!GetSceneObject().IsActive()) return;
  mWantedPicture = _url;
  // A known picture needs no request. mWantedPicture is already set, so a download still under way
  // can't replace it when it arrives.
  if (const Own<Sprite>* known = Lookup(mSpriteDic, _url)) return ShowPicture(*known);
  Start(RequestServer(_url));
}

Routine HttpGetIma::RequestServer(Nullable<std::string> _url) {
  PATCHABLE_ROUTINE(this, _url);
  mWantedPicture = _url;
  isStartUpdate = false;  // the fit of an earlier picture would show that again
  // Scale zero hides the image until OnFrame sets it back to one. When the download or the
  // decoding fails, it stays hidden.
  mIma->GetTransform().SetLocalScale(Vector3(0));
  std::optional<std::string> picture;
  if (_url == LocalPicture()) {
    picture = ReadFile(_url.substr(kFileScheme.size()));
  } else {
    Own<HttpRequest> request = HttpRequest::GetAtMost(_url, kLargestWebPicture);
    co_await request->Answer();
    if (!request->IsError()) picture = request->Body();
  }
  if (Own<Sprite> sprite = picture ? ReadPicture(*picture) : nullptr) {
    // Kept even if another picture has been asked for since, as it will serve a later request for
    // this address.
    mSpriteDic[_url] = sprite;
    // Answers can arrive in any order. If A is asked for and then B, a late A is stored but not
    // shown.
    if (_url == mWantedPicture) ShowPicture(sprite);
  }
}

void HttpGetIma::GetLocalImaData(const std::string& path) {
  PATCHABLE(this, path);
  Start(RequestServer(LocalPicture()));
}

// Turns a decoding Error into null, so that a bad picture doesn't end the routine with an
// exception.
Own<Sprite> HttpGetIma::ReadPicture(std::string_view content) {
  try {
    auto texture = Make<Texture>(Picture::Decode(content, kLongestWebPictureEdge));
    Rectangle whole{0, 0, float(texture->Width()), float(texture->Height())};
    return Make<Sprite>(texture, whole, Vector2(0), 100, Vector4(0));
  } catch (const Error&) {
    return nullptr;
  }
}

void HttpGetIma::ShowPicture(const Own<Sprite>& sprite) {
  mIma->SetSprite(sprite);
  if (isNativeSize) mIma->SetNativeSize();
  isStartUpdate = true;
}

void HttpGetIma::OnFrame() {
  PATCHABLE(this);
  // Time adds up only while a picture waits, and isn't set back here: after the first 0.3 seconds,
  // later pictures are fitted on their next frame.
  if (!isStartUpdate || (mTimeIndex += float(Time::Delta())) <= kSecondsBeforeFirstFit) return;
  isStartUpdate = false;
  RectTransform& rect = mIma->GetRectTransform();
  rect.SetLocalScale(Vector3(1));
  Vector2 size = rect.Size();
  if (size.x <= kPictureBox.x && size.y <= kPictureBox.y) return;
  mIma->SetPreserveAspect(true);
  rect.SetSizeDelta(kPictureBox * std::min(kPictureBox.x / size.x, kPictureBox.y / size.y));
}

std::string HttpGetIma::CompileNoticeHTML(const std::string& str, std::string& imaPath) {
  PATCHABLE(str, imaPath);
  LogManager::Log("CompileNoticeHTMLCompileNoticeHTML");
  LogManager::Log(str);
  return NoticeHtml::Compile(str, imaPath);
}

// Gift codes.

void HttpGetIma::CDKPost(const std::string& url, const std::string& content) {
  PATCHABLE(this, url, content);
  Start(EnPost(url, content));
}

// Waits one frame before sending, whereas Post sends within the call.
Routine HttpGetIma::EnPost(Nullable<std::string> url, Nullable<std::string> content) {
  PATCHABLE_ROUTINE(this, url, content);
  co_await NextFrame();
  SendGiftCode(url, content);
}

std::string HttpGetIma::Post(const std::string& url, const std::string& content) {
  // The result is empty whether or not anything was sent, so it tells the caller nothing about
  // success.
  PATCHABLE(this, url, content);
  SendGiftCode(url, content);
  return "";
}

}  // namespace game
