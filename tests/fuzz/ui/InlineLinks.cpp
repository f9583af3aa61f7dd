/*
 * Treats the input as a chat message, first to compare the tag scanner with a regular expression,
 * then to drive two kinds of rich text. The texts hang below an inactive panel whose manager knows
 * one picture and one link look, so that tags naming them can be resolved. Each text is filled,
 * meshed, measured and asked for its links and its plain forms.
 */
#include "engine/core/text/Regex.h"
#include "engine/core/text/Unicode.h"
#include "engine/scene/Loop.h"
#include "engine/scene/SceneObject.h"
#include "ui/richtext/InlineManager.h"
#include "ui/richtext/InlineTag.h"
#include "ui/richtext/InlineText.h"
#include "ui/richtext/InlineTextEx.h"

namespace game {

// Atlas 0 has the picture "a", and links of the type "b" have a look.
static void AddFuzzedManager(SceneObject& panel) {
  panel.SetActive(false);
  InlineManager& manager = panel.Add<InlineManager>();
  auto& group = manager._IndexSpriteInfo[0]["a"] = Make<SpriteInforGroup>();
  group->listSpriteInfor.push_back(Make<SpriteInfor>());
  manager._Herfs = Make<HrefAsset>();
  HrefInfor& format = *manager._Herfs->listHresGroup.emplace_back(Make<HrefInfor>());
  format.tag = "b";
  format.formal = "[0#a][{0}]";
}

// The scanner finds what the tags' pattern does.
static void CompareWithPattern(std::string text) {
  // The number may be missing but the body may not: "[#a]" matches with an empty number, and
  // "[#]]" matches with the body "]".
  static const Regex pattern(R"(\[(\-{0,1}\d{0,})#(.+?)\])");
  MendUtf8(text);
  std::vector<Regex::Match> matches = pattern.Matches(text);
  // The check goes one way: a tag without a match aborts, while a match that the scanner passes
  // over is accepted.
  for (const InlineTag& tag : InlineTag::FindAll(text))
    if (std::ranges::none_of(matches, [&](const auto& match) {
          // Comparing the addresses as well ties a tag to its own place: in "[0#a][0#a]" the first
          // match cannot vouch for the second tag.
          return match[2].data() == tag.body.data() && match[2] == tag.body;
        }))
      abort();
}

}  // namespace game

// A chat message of another player.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  std::string message(data, data + size);
  CompareWithPattern(message);
  SceneObject& panel = SceneObject::Create("panel");
  AddFuzzedManager(panel);
  InlineTextBase* texts[] = {&SceneObject::Create("tags", &panel.GetTransform()).Add<InlineText>(),
                             &SceneObject::Create("anchors", &panel.GetTransform()).Add<InlineTextEx>()};
  for (InlineTextBase* text : texts) {
    VertexMesh mesh;
    text->SetContent(message);
    text->OnPopulateMesh(mesh);
    text->PreferredHeight();
    text->GetTextLinkData(message);
    text->GetSimpleFormalText(message);
    text->GetLinkForamlText(message);
  }
  Loop::Reset();
  return 0;
}
