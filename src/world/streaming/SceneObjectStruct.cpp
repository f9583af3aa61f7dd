/*
 * Builds a scene's list of pieces from authored content and keeps the shown state of each piece.
 * SwapIn and SwapOut leave the work to objectSwap and then set isShowObj; a piece loads nothing
 * itself.
 */
#include "world/streaming/SceneObjectStruct.h"

#include "engine/assets/AssetFormat.h"
#include "engine/assets/AuthoredElement.h"
#include "engine/core/text/Text.h"

namespace game {

// A piece's path is its element's text: in an attribute it would be a reference, and load with the list.
static Own<Object> MakePieceList(const AuthoredElement& root) {
  root.Allow({"Bound"});
  Own<SceneObjectDataStruct> list = Make<SceneObjectDataStruct>();
  Vector4 bound = root.Get("Bound", Vector4(0));
  list->Bound = {bound[0], bound[1], bound[2], bound[3]};
  for (const AuthoredElement& element : root.Children()) {
    element.Allow({"center", "extents"});
    SceneObjectData& piece = *list->SceneAllObjData.emplace_back(Make<SceneObjectData>());
    piece.resPath = Trimmed(element.Text());
    piece.center = element.Get("center", Vector3(0));
    piece.extents = element.Get("extents", Vector3(0));
  }
  return list;
}

static AssetFormat::Maker ReadPieceList(std::string content, const std::string& origin) {
  // The content is parsed once, when the maker is created, and each call of the maker builds a new
  // list from it.
  return [root = AuthoredElement::Parse(content, origin)](const Own<AssetReferences>&) {
    return MakePieceList(root);
  };
}

static const AssetFormat kPieceListFormat("SceneObjectDataStruct", ReadPieceList);

Vector3 SceneObjectStruct::GetCenter() {
  PATCHABLE(this);
  return objectData->center;
}

Vector3 SceneObjectStruct::GetExtends() {
  PATCHABLE(this);
  return objectData->extents;
}

void SceneObjectStruct::SwapIn() {
  PATCHABLE(this);
  // The test keeps a piece that is already in from being counted as a second user of its path.
  if (!isShowObj) objectSwap(true, this);
  isShowObj = true;
}

void SceneObjectStruct::SwapOut() {
  PATCHABLE(this);
  // The call is made even when the piece is out already, so the receiver has to look at isShowObj,
  // which still has its old value.
  objectSwap(false, this);
  isShowObj = false;
}

bool SceneObjectStruct::IsSwapInCompleted() {
  PATCHABLE(this);
  return isShowObj;
}

bool SceneObjectStruct::IsSwapOutCompleted() {
  PATCHABLE(this);
  return !isShowObj;
}

}  // namespace game
