/*
 * Turns a wish to see an effect into an instance placed in the scene. The overloads that take an
 * effect id look up its row, fill an EffectRequest from it and, mostly through PlayRow, settle on
 * a template path for the overload that takes one. That overload reuses a parked instance within
 * the call or starts a load, whose completion places a new instance through the same PlaceEffect.
 * Since units, anchors, buffs and the level can vanish while a load runs, the request is checked
 * again when it arrives. A callback may therefore run before the call returns, later, or not at
 * all.
 */
#include "skills/effects/EffectManager.h"

#include "app/defines/GameDefine.h"
#include "app/log/LogManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "net/values/ObjID.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/LoadComplete.h"
#include "resources/PoolManager.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/effects/EffectRequest.h"
#include "skills/effects/ISkillEffect.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillEffectInfo.h"
#include "ui/widgets/pointer/PointerDelegates.h"
#include "units/base/IUnitObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

// In seconds. It stands in for the row's time at a bare point, and serves PlayCSEffect, which has
// no row.
constexpr float kPlainLifetime = 3;

// A null model gives a null anchor, which makes PlaceEffect fall back to the request's `pos`.
Transform* RowBone(Transform* model, const SkillEffectInfo& row) {
  return model ? GameDefine::GetModelPoint(*model, row.mModelPoint) : nullptr;
}

// Null both for no unit and for a unit without a model, so callers need just one check.
Transform* ModelOf(const IUnitObject* unit) {
  return unit && unit->ModelObject ? &unit->ModelObject->GetTransform() : nullptr;
}

// Loop, angle, height offset, buff and units stay at the defaults of EffectRequest; callers set
// what they need afterwards, which is also how they overrule the row.
EffectRequest AsRowSays(const SkillEffectInfo& row, Transform* anchor, const Vector3& pos,
                        const GameObjectDelegate& callback = {}) {
  return {.t = anchor,
          .pos = pos,
          .bandP = row.mBandPosition,
          .bandR = row.mBandRotation,
          .callback = callback,
          .pTime = row.mEffectTime,
          .isSkill = row.mIsSkill,
          .deadDestroy = row.mDeadDestroy};
}

// The receiver is entered as the sender, so the ban and the buff check after a load go by the unit
// that carries the effect, not by the one that caused it.
EffectRequest OnUnit(const SkillEffectInfo& row, IUnitObject* releaser, IUnitObject& receiver,
                     const GameObjectDelegate& callback, int64_t buffId) {
  EffectRequest request = AsRowSays(row, RowBone(ModelOf(&receiver), row), receiver.Position(), callback);
  request.releaser = releaser;
  request.sender = &receiver;
  request.buffId = buffId;
  return request;
}

// The anchor is the unit's own transform, not a bone, and the caller's two band flags replace
// those of the row.
EffectRequest AtUnit(const SkillEffectInfo& row, IUnitObject* sender, IUnitObject* releaser,
                     const Vector3& pos, bool bandP, bool bandR, const GameObjectDelegate& callback) {
  EffectRequest request = AsRowSays(row, sender ? sender->Transform().Get() : nullptr, pos, callback);
  request.releaser = releaser;
  request.sender = sender;
  request.bandP = bandP;
  request.bandR = bandR;
  return request;
}

// Serves parked and newly loaded instances alike. A parked one may carry values from its last use,
// so flags such as Warning are written even when they are false.
void PlaceEffect(SceneObject& instance, const EffectRequest& request) {
  Transform& transform = instance.GetTransform();
  // Following an anchor is done through BandTransform below, not by parenting.
  transform.SetParent(nullptr);
  ISkillEffect& effect = instance.GetOrAdd<ISkillEffect>();
  effect.Warning = false;
  effect.AutoPool = true;
  // A looping effect ignores pTime, so somebody has to keep the instance from the callback and end
  // it.
  effect.DestroyTime = request.loop ? ISkillEffect::kEndless : request.pTime;
  effect.SetSender(request.sender);
  effect.Releaser = request.releaser;
  effect.IsSkill = request.isSkill;
  effect.IsBuff = request.buffId > 0;
  effect.SetIsEmptyEffect(request.isEmptyEffect);
  effect.SenderDeadDestroy = request.deadDestroy;
  effect.DontDestroyInPool = request.dontDestroyInPool;
  // Without an anchor only the position counts: angle, offsetY and both band flags are left
  // unused.
  if (!request.t) return transform.SetPosition(request.pos);

  // An anchor at height 2 with an offsetY of 0.5 puts the effect at height 2.5. The request's
  // angle is then added about the up axis to the rotation taken from the anchor.
  transform.SetPosition(request.t->Position() + kUp * request.offsetY);
  transform.SetRotation(GameTools::GetRotationY(request.t->Rotation()) * FromEuler(kUp * request.angle));
  // Without bandP the effect stays where it was put, even if bandR is set.
  if (!request.bandP) return;
  effect.BandTransform = request.t;
  effect.BandP = true;
  effect.BandR = request.bandR;
}

}  // namespace

// With the option on, this bans the effects of players and of NPCs that belong to them: a
// CondottiereNpc in any case, another NPC if its MasterID leads to a player. An NPC whose owner
// isn't found is still shown. No sender, or one without data, means no ban.
bool EffectManager::BanEffect(IUnitObject* sender) const {
  PATCHABLE(this, sender);
  if (!sender || !sender->DataObject() || !PlayerPrefsManager::Instance->BanOtherPlayerEffect()) return false;
  if (!sender->AsNpc()) return sender->AsPlayer();
  if (sender->Script() == "CondottiereNpc") return true;
  IUnitObject* owner =
      UnitObjectManager::Instance->FindUnitObjectByIdent(sender->DataObject()->QueryPropObject("MasterID"));
  return owner && owner->AsPlayer();
}

// Null also when the effect isn't to be shown for this unit.
const SkillEffectInfo* EffectManager::RowToPlay(int effectId, IUnitObject* unit, MissingRow missing) const {
  // The ban comes before the lookup, so a missing row isn't reported for a banned unit.
  if (BanEffect(unit)) return nullptr;
  const SkillEffectInfo* row = SkillData::GetSkillEffectInfo(effectId);
  if (!row && missing == MissingRow::Logged) LogManager::Log("play effect null:", effectId);
  if (!row && missing == MissingRow::Error) LogManager::LogError("play effect null:", effectId);
  if (!row || !row->mIsCameraSkill || !unit) return row;
  // Camera rows are hidden for players, and for the role unless a camera animation is running.
  // Other units, and calls without a unit, pass.
  bool outsideItsShot = unit->AsPlayer() || (unit->AsRole() && !CameraManager::Instance->IsCameraAnimation());
  return outsideItsShot ? nullptr : row;
}

// Chooses the template by whose effect it is. The role and bosses always get theirs.
void EffectManager::PlayRow(const SkillEffectInfo& row, EffectRequest request, IUnitObject* unit) {
  // Rows that aren't skills have no quality folder and don't fall under the limit below.
  if (!row.mIsSkill) return Play(PathOf(row, ""), request);
  const bool favoured = unit && (unit->AsRole() || (unit->AsNpc() && unit->IsBoss));
  // With an EffectMax of 30, an index of 29 still gets the real template and 30 the empty one. The
  // empty one takes the same way through pool or load, so a caller waiting for its callback still
  // gets an instance.
  if (!favoured && ISkillEffect::CurrentEffectIndex >= GameSceneManager::Instance->EffectMax) {
    request.isEmptyEffect = true;
    return Play(ResourcesDefine::GetEmptyEffectPath(), request);
  }
  const PlayerPrefsManager& options = *PlayerPrefsManager::Instance;
  // Only a unit that isn't favoured gets the quality set for others; a call without a unit uses
  // the player's own, though it does fall under the limit.
  Play(PathOf(row, unit && !favoured ? options.GameOptions_OtherQuality() : options.EffectQuality()),
       request);
}

// For a skill row and the quality "low" the result is the base path, then "low/", then the row's
// path. It refers to mPath, which the next call overwrites, so whoever needs it for longer must
// copy it, as the load does with request.path.
const std::string& EffectManager::PathOf(const SkillEffectInfo& row, std::string_view quality) {
  mPath.clear();
  mPath += ResourcesDefine::GetSkillEffectPath();
  if (row.mIsSkill && !quality.empty()) mPath.append(quality) += '/';
  return mPath += row.mSkillEffectPath;
}

// The request's path and anchored aren't handed on; the overload sets them itself if it has to
// load.
void EffectManager::Play(const std::string& path, const EffectRequest& request) {
  PlayEffect(request.releaser.Get(), request.sender.Get(), request.t.Get(), request.pos, request.bandP,
             request.bandR, path, request.loop, request.callback, request.angle, request.pTime,
             request.offsetY, request.isEmptyEffect, request.isSkill, request.deadDestroy, request.buffId,
             request.dontDestroyInPool);
}

void EffectManager::PlayEffect(IUnitObject* releaser, IUnitObject* sender, const Vector3& pos, int effectId,
                               const GameObjectDelegate& callback, bool band) {
  PATCHABLE(this, releaser, sender, pos, effectId, callback, band);
  const SkillEffectInfo* row = RowToPlay(effectId, sender, MissingRow::Error);
  if (!row) return;
  EffectRequest request = AsRowSays(*row, nullptr, pos, callback);
  request.releaser = releaser;
  request.sender = sender;
  // An effect at a point isn't tied to the life of its sender, whatever the row says.
  request.deadDestroy = false;
  PlayRow(*row, request, sender);
}

// With no unit there is neither a ban nor a camera check, and a missing row is passed over
// silently.
void EffectManager::PlayEffect(const Vector3& pos, int effectId) {
  PATCHABLE(this, pos, effectId);
  const SkillEffectInfo* row = SkillData::GetSkillEffectInfo(effectId);
  if (!row) return;
  EffectRequest request = AsRowSays(*row, nullptr, pos);
  request.pTime = kPlainLifetime;
  PlayRow(*row, request, nullptr);
}

void EffectManager::PlayEffect(int effectId, Transform* trans, bool loop) {
  PATCHABLE(this, effectId, trans, loop);
  const SkillEffectInfo* row = trans ? SkillData::GetSkillEffectInfo(effectId) : nullptr;
  if (!row) return;
  EffectRequest request = AsRowSays(*row, RowBone(trans, *row), trans->Position());
  request.loop = loop;
  PlayRow(*row, request, nullptr);
}

// `pos` is used only if the row's bone isn't found; a null `trans` shows nothing.
void EffectManager::PlayEffect(const Vector3& pos, int effectId, Transform* trans, bool loop,
                               const GameObjectDelegate& callback) {
  PATCHABLE(this, pos, effectId, trans, loop, callback);
  const SkillEffectInfo* row = trans ? SkillData::GetSkillEffectInfo(effectId) : nullptr;
  if (!row) return;
  EffectRequest request = AsRowSays(*row, RowBone(trans, *row), pos, callback);
  request.loop = loop;
  PlayRow(*row, request, nullptr);
}

// Unlike the overload above, a null `trans` is allowed and leaves the effect at `pos`. It bypasses
// PlayRow, so neither the limit nor the player's chosen quality applies.
void EffectManager::PlayEffectDeviceQuality(const Vector3& pos, int effectId, Transform* trans, bool loop,
                                            const GameObjectDelegate& callback) {
  PATCHABLE(this, pos, effectId, trans, loop, callback);
  const SkillEffectInfo* row = SkillData::GetSkillEffectInfo(effectId);
  if (!row) return;
  EffectRequest request = AsRowSays(*row, RowBone(trans, *row), pos, callback);
  request.loop = loop;
  // The instance isn't marked as a skill's, while the path below still goes by the row's own
  // mIsSkill.
  request.isSkill = request.deadDestroy = false;
  Play(PathOf(*row, row->mIsSkill ? PlayerPrefsManager::Instance->GameOptions_DefaultQuality() : ""),
       request);
}

void EffectManager::PlayEffect(const Vector3& pos, int effectId, IUnitObject* sender, IUnitObject* releaser,
                               bool bandP, bool bandR, const GameObjectDelegate& callback) {
  PATCHABLE(this, pos, effectId, sender, releaser, bandP, bandR, callback);
  const SkillEffectInfo* row = RowToPlay(effectId, sender, MissingRow::Silent);
  if (!row) return;
  PlayRow(*row, AtUnit(*row, sender, releaser, pos, bandP, bandR, callback), sender);
}

// A sender with a transform is required, so the effect is placed at that transform and then stays
// there, as both band flags are false.
void EffectManager::PlayEffect(const Vector3& pos, int effectId, IUnitObject* sender, IUnitObject* releaser) {
  PATCHABLE(this, pos, effectId, sender, releaser);
  if (!sender || !sender->Transform()) return;
  if (const SkillEffectInfo* row = RowToPlay(effectId, sender, MissingRow::Silent))
    PlayRow(*row, AtUnit(*row, sender, releaser, pos, false, false, {}), sender);
}

void EffectManager::PlayEffect(IUnitObject* releaser, IUnitObject* receiver, int effectId, bool loop,
                               const GameObjectDelegate& callback, int64_t buffId) {
  PATCHABLE(this, releaser, receiver, effectId, loop, callback, buffId);
  // The model is checked first, so a unit without one doesn't cause a log entry for a missing row.
  const SkillEffectInfo* row =
      ModelOf(receiver) ? RowToPlay(effectId, receiver, MissingRow::Logged) : nullptr;
  if (!row) return;
  EffectRequest request = OnUnit(*row, releaser, *receiver, callback, buffId);
  request.loop = loop;
  PlayRow(*row, request, receiver);
}

// The keeper travels in mKeeper because the overloads on the way to Load have no parameter for it.
// It must be cleared on every way out, or later loads would be tied to this keeper too.
void EffectManager::PlayLoopFor(Object& keeper, IUnitObject* unit, int effectId,
                                const GameObjectDelegate& callback, int64_t buffId) {
  mKeeper = &keeper;
  try {
    PlayEffect(unit, unit, effectId, true, callback, buffId);
  } catch (...) {
    mKeeper.reset();
    throw;
  }
  mKeeper.reset();
}

void EffectManager::LuaPlayEffect(IUnitObject* receiver, int effectId, bool loop,
                                  const GameObjectDelegate& callback) {
  PATCHABLE(this, receiver, effectId, loop, callback);
  // Here the row comes first, so a missing one is logged even if the receiver has no model.
  const SkillEffectInfo* row = RowToPlay(effectId, receiver, MissingRow::Logged);
  if (!row || !ModelOf(receiver)) return;
  EffectRequest request = OnUnit(*row, receiver, *receiver, callback, -1);
  request.loop = loop;
  PlayRow(*row, request, receiver);
}

void EffectManager::PlayEffect(IUnitObject* releaser, IUnitObject* receiver, int effectId, float angle,
                               const GameObjectDelegate& callback, float offsetY, int64_t buffId,
                               bool dontDestroyInPool) {
  PATCHABLE(this, releaser, receiver, effectId, angle, callback, offsetY, buffId, dontDestroyInPool);
  // An id of 0 means no effect and is not reported as an error.
  const SkillEffectInfo* row = effectId != 0 ? RowToPlay(effectId, receiver, MissingRow::Error) : nullptr;
  if (!row) return;
  const bool hasModel = ModelOf(receiver);
  // Without a model the effect stands unanchored at the unit's position, or at the origin if there
  // is no unit, and the angle then has no influence.
  EffectRequest request =
      hasModel ? OnUnit(*row, releaser, *receiver, callback, buffId)
               : AsRowSays(*row, nullptr, receiver ? receiver->Position() : Vector3(0), callback);
  request.angle = angle;
  if (hasModel) request.offsetY = offsetY;
  request.buffId = buffId;
  request.dontDestroyInPool = dontDestroyInPool;
  if (!receiver && row->mIsSkill) return Play("", request);  // nobody's skill has no template
  PlayRow(*row, request, receiver);
}

void EffectManager::PlayEffect(IUnitObject* releaser, IUnitObject* sender, Transform* t, const Vector3& pos,
                               bool bandP, bool bandR, const std::string& path, bool loop,
                               const GameObjectDelegate& callback, float angle, float pTime, float offsetY,
                               bool isEmptyEffect, bool isSkill, bool deadDestroy, int64_t buffId,
                               bool dontDestroyInPool) {
  PATCHABLE(this, releaser, sender, t, pos, bandP, bandR, path, loop, callback, angle, pTime, offsetY,
            isEmptyEffect, isSkill, deadDestroy, buffId, dontDestroyInPool);
  // Callers that come with a path, such as PlayCSEffect, haven't been through RowToPlay, so the
  // ban is checked here as well.
  if (BanEffect(sender)) return;
  // The values go by position and must keep the order of EffectRequest's fields. The empty one is
  // the path, which is needed only for a load.
  EffectRequest request{releaser,         sender, t,     pos,     bandP,         bandR,   {},          loop,
                        callback,         angle,  pTime, offsetY, isEmptyEffect, isSkill, deadDestroy, buffId,
                        dontDestroyInPool};
  // The callback runs inside this call, so a caller must have its own state ready before asking
  // for an effect.
  if (SceneObject* parked = PoolManager::ParkedInstance(path)) {
    parked->GetOrAdd<ISkillEffect>().ResetTime();
    PlaceEffect(*parked, request);
    GameTools::ResumeEffect(parked->GetTransform());
    return request.callback(parked);
  }
  request.path = path;
  // Once the anchor is gone `t` reads as null, just as if there had never been one; this flag
  // tells the two apart.
  request.anchored = t;
  if (t) request.pos = t->Position() + kUp * offsetY;  // in case the anchor is gone by then
  Load(request.path, &EffectManager::LoadEffectISkillEffectComplete, ToValue(request));
}

void EffectManager::Load(const std::string& path,
                         void (EffectManager::*complete)(const Own<Object>&, const Value&),
                         const Value& request) {
  // The level and the keeper are captured at the time of asking. If mLevel was 3 then and is 4 on
  // arrival, the result is dropped without a callback. An unset keeper means nobody has to be
  // alive, whereas a set one that has gone also drops the result.
  LoadComplete ifStillWanted(
      this, [this, complete, level = mLevel, keeper = mKeeper](const Own<Object>& o, const Value& obj) {
        if (level == mLevel && (!keeper || *keeper)) (this->*complete)(o, obj);
      });
  IResManager::Instance->LoadAsset(path, ifStillWanted, request, IResExtend::Prefab, true, true);
}

void EffectManager::LoadEffectISkillEffectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  const auto request = obj.As<EffectRequest>();
  // The buff may have ended, or its unit gone, during the load, and the effect would then appear
  // too late. A unit without a BuffComponent can't be asked, so the effect is shown.
  if (request.buffId > 0) {
    if (!request.sender) return;
    if (request.sender->BuffComponent && !request.sender->BuffComponent->HasBuffByUnit(request.buffId))
      return;
  }
  // A timed effect that has lost its anchor is still shown, at the position saved before the load.
  if (request.loop && request.anchored && !request.t) return;  // nothing would ever end it
  SceneObject* instance = PoolManager::NewInstance(o, request.path);
  if (!instance) return;
  GameTools::ResumeTrailRenderer(instance->GetTransform());
  PlaceEffect(*instance, request);
  request.callback(instance);
}

void EffectManager::PlayCSEffect(IUnitObject* unit, const std::string& path) {
  PATCHABLE(this, unit, path);
  if (!unit) return;
  // Being the sender, the unit is subject to the ban like any other.
  Play(path, {.releaser = unit,
              .sender = unit,
              .t = unit->Transform(),
              .callback = {this, &EffectManager::PlayCSEffectLoadComplete},
              .pTime = kPlainLifetime});
}

// Runs for parked and loaded instances alike, and keeps the instance so that StopCSEffect can
// reach it.
void EffectManager::PlayCSEffectLoadComplete(SceneObject* go) {
  PATCHABLE(this, go);
  mCSEffect = go;
}

// Gives the instance back for reuse without waiting for its lifetime to pass.
void EffectManager::StopCSEffect() {
  PATCHABLE(this);
  GiveToPool(mCSEffect);
}

}  // namespace game
