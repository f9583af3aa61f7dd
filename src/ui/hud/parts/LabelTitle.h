#pragma once

namespace engine {
class Image;
class SceneObject;
class Text;
}  // namespace engine

namespace game {

class TitleItem;

class GameObj;
class UGUIImageLoader;

// The title over a player or a statue: a text or a picture.
struct HIDDEN LabelTitle {
  const Ref<SceneObject>& group;
  const Ref<Text>& text;
  const Ref<Image>& picture;
  const Ref<UGUIImageLoader>& loader;

  static TitleItem* WornBy(const GameObj& wearer);
  // Of a title without a picture: its words, and those in its colour and brackets.
  static std::string Name(const TitleItem& title, const GameObj& wearer);
  static std::string Line(const TitleItem& title, const GameObj& wearer);

  void Show(const TitleItem& title, const GameObj& wearer) const;
  void Hide() const;
};

}  // namespace game
