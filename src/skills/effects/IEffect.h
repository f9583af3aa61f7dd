#pragma once

#include "net/values/ObjID.h"

namespace engine {
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class IUnitObject;

// The base of what the server draws between two units. They may appear after it.
class IEffect : public Object {
 public:
  ObjID SenderIdent, ReceiverIdent;
  Ref<IUnitObject> Sender, Receiver;  // once they are found
  int64_t EffectID = 0;               // its row; 0 once it has ended
  int64_t EffectID2 = 0;              // what a missile plays where it hits
  float mTime = 0;

  static Own<IEffect> CreateEffect(const std::string& effectType, int64_t effectId, int64_t effectId2,
                                   bool isBoss);  // null for an unknown type

  virtual void OnInit();
  virtual void OnStateChange();
  virtual void OnUpdate();
  virtual void OnDestroy();

  HIDDEN bool HasEnded() const { return mEnded; }

 protected:
  OPEN_TO_SCRIPTS;

  // A beam's instance with its two children, and the points that they are to join.
  struct HIDDEN Beam {
    Ref<SceneObject>& instance;
    Ref<Transform>&start, &end, &from, &to;

    void Begin(SceneObject* taken) const;
    bool IsWhole() const { return start && end && from && to; }
    void Stretch(bool isWhole) const;  // it is hidden while a point is missing
    void End() const;
  };

  HIDDEN void FindUnits();
  HIDDEN static void FindBone(Ref<Transform>& bone, const Ref<IUnitObject>& unit,
                              std::string_view path);  // "": the model
  // Of its template, at once; null when there is none. `reusing` is called before a parked one is taken.
  HIDDEN SceneObject* TakeInstance(const std::function<void()>& reusing);

 private:
  HIDDEN bool mEnded = false;
};

}  // namespace game
