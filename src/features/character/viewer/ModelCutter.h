#pragma once

#include "engine/render/materials/Material.h"
#include "engine/scene/Component.h"

namespace engine {
class BoxCollider;
}  // namespace engine

namespace game {

class FashionPartItem;

// On the model of the tailor's view: gives each part of its outfit a box to be tapped, hides and highlights
// parts together with those that hang on them, and makes the cloth pulse while it is being cut.
class ModelCutter : public Component {
 public:
  HIDDEN ModelCutter();
  ~ModelCutter() override;

  void SetFashionID(int fashionID);  // before the first frame, which finds the parts
  READABLE bool ShowCutting() const;
  void SetShowCutting(bool value);
  // After a change of colour, in this order.
  void ChangeMaterial(int fashionID);
  void ResetMaterials();

  void ResetFashionParts();                     // back to the role's "tailor"
  void UpdateFashionParts();                    // hides what that names; shows all when it is empty
  int GetIndex(const std::string& path) const;  // by the name of a part's node; -1 for none
  FashionPartItem* GetPartItem(int idx) const;
  void SetBoneVisible(const std::string& name, bool val);
  void SetHighLightPart(int part);  // a sub-part's id
  void ResetHightLight();

  void OnCreated() override;
  void OnFirstFrame() override;
  void OnFrame() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void AddPart(FashionPartItem& row);
  HIDDEN void ReadRim(const Material& material);
  HIDDEN void ForChain(int subId, void (ModelCutter::*act)(size_t, bool), bool on);
  HIDDEN void Show(size_t part, bool shown);
  HIDDEN void ShowAll();
  HIDDEN void Cut(const std::string& tailor);
  HIDDEN void Highlight(size_t part, bool on);

  Ref<Transform> mSelfTF;
  int mFashionID = 0;
  int mOldPart = -1;  // highlighted last

  // An entry for each part.
  std::vector<Ref<BoxCollider>> mColliders;
  std::vector<Ref<Transform>> mPartTransform;
  std::vector<Own<Material>> mMaterials;
  std::vector<Own<FashionPartItem>> mFashionPartItems;
  std::vector<int> mHighLightFlags;

  // The shader's values: the material's own, the bounds of the pulses, and where those are now.
  bool mShowCutting = false;
  float mDefaultFrontVVal = -1;  // -1 until it is read
  float mFrontVMinVal = -1, mFrontVMaxVal = 1.9f, mFrontVCurrVal = 1.35f;
  float mDeltaVal = 0.05f;  // a frame
  bool mAdder = true;
  float mRmMinPower = 0, mRimMaxPrower = 0;
  float mRimIntensityMinVal = 0, mRimIntensityMaxVal = 0, mRimIntensityVal = 0;
  bool mHighLightAdd = true;
  float mSpecRange = 0.5f;
};

}  // namespace game
