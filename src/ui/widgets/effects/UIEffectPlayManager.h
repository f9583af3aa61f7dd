#pragma once

#include <deque>

#include "app/events/Subscriptions.h"
#include "engine/core/Nullable.h"
#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

namespace game {

class IView;
class LayerSortingOrder;

// Plays effects in shown panels for a time, after a delay or on a way, and knows each by a number. Times are
// seconds of game time, looked at every fifth frame. It has a pool of its own.
class UIEffectPlayManager : public Component {
 public:
  struct UIEffMoveItem : Object {
    Vector2 startPos{0}, endPos{0};  // anchored
  };
  struct UIEffUserData : Object {
    int mUserType = 0;
    Value mUserData;
  };
  struct UIEffectItem : Object {
    static Own<UIEffectItem> Create(const std::string& path, Transform& parent, float delay, float duration,
                                    const std::string& iconPath, bool deleteBySwtichScene, int additiveOrder);

    Nullable<std::string> mEffectPath;
    Ref<Transform> mParent;
    float mDelay = 0, mDuration = 0;
    double mDestroyTime = 0, mDelayTime = 0;
    Ref<LayerSortingOrder> mSelf;  // absent while it waits
    Ref<IView> mRoot;
    uint64_t mEffID = 0;
    bool mSwitchSceneDelete = false;
    int mAdditiveOrder = 0;  // to its panel's order
    Nullable<std::string> mIconPath;
    Own<UIEffMoveItem> mMoveData;
    Own<UIEffUserData> mUserData;
  };

  static inline Ref<UIEffectPlayManager> Instance;

  void OnCreated() override;
  void OnFrame() override;
  void OnDestroyed() override;

  // A duration of -1 plays until it is stopped. The number is 0 without a parent; it says nothing of whether
  // the effect plays.
  uint64_t PlayUIEffect(const std::string& path, Transform* parent, float delay, float duration,
                        const std::string& iconPath, bool deleteBySwtichScene, int additiveOrder);
  uint64_t PlayUIEffectWithUserData(const std::string& path, Transform* parent, float delay, float duration,
                                    const Own<UIEffUserData>& userData, bool deleteBySwtichScene,
                                    int additiveOrder);
  uint64_t PlayUIMoveEffect(const std::string& path, Transform* parent, float delay, float duration,
                            const Vector3& start, const Vector3& end, const std::string& iconPath,
                            bool deleteBySwtichScene, int additiveOrder);

  // `includeDelay` also drops what waits. Without `batch`, only the one asked for last.
  void DestroyUIEffect(const std::string& path, Transform* parent, bool includeDelay, bool batch);
  void DestroyEffectsByID(uint64_t effID, bool includeDelay);
  void ClearEffect(bool switchScene, bool includeDelay);  // all, or those that a scene switch ends

  bool HasPlayingEffectByPath(const std::string& path, Transform* parent) const;
  bool HasWaitEffectByPath(const std::string& path, Transform* parent) const;
  bool HasPlayingEffectByPathBoth(const std::string& path, Transform* parent) const;
  bool HasPlayingEffectByID(uint64_t effID) const;
  bool HasWaitEffectByID(uint64_t effID) const;
  bool HasWaitEffectByIDBoth(uint64_t effID) const;

  LayerSortingOrder* GetFromPool(const std::string& path);  // active; loaded at once when there is none

 private:
  OPEN_TO_SCRIPTS;

  using Items = std::vector<Own<UIEffectItem>>;
  using Choice = std::function<bool(const UIEffectItem&)>;

  void PutInPool(const std::string& path, LayerSortingOrder* instance);
  void PlayUIEffect(const Own<UIEffectItem>& item);
  void UpdateSortingOrder(const Value& obj);
  void ClearEffectItemData(UIEffectItem& item);
  HIDDEN uint64_t Request(const Own<UIEffectItem>& item);
  HIDDEN void Retire(UIEffectItem& item);
  HIDDEN void Stop(const Choice& chosen, bool includeDelay, bool all);

  static inline uint64_t sInstanceID = 0;

  std::unordered_map<std::string, std::deque<Ref<LayerSortingOrder>>> mPool;
  Items mCache;        // playing
  Items mDelayEffect;  // waiting
  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
