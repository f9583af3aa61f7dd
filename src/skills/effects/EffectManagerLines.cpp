/*
 * Starts and ends the lines that the server orders between two units. A new line gets its two
 * ends, is initialised and joins mEffects unless it has already ended. Both ways of removal take
 * the line out of mEffects before calling its OnDestroy.
 */
#include "skills/effects/EffectManager.h"

#include "app/defines/GameDefine.h"
#include "net/values/ObjID.h"
#include "skills/effects/IEffect.h"

namespace game {

namespace {

Own<IEffect> BeginLine(EffectManager& manager, const std::string& effectType, int64_t effectId,
                       const ObjID& sender, const ObjID& receiver, bool isBossLine, int64_t effectId2) {
  Own<IEffect> line = IEffect::CreateEffect(effectType, effectId, effectId2, isBossLine);
  if (!line) return nullptr;
  line->SenderIdent = sender;
  line->ReceiverIdent = receiver;
  line->OnInit();
  // A line can end within OnInit; it is then not listed, yet still returned, so a returned line
  // may be over already.
  if (!line->HasEnded()) manager.AddSpecailEffect(line);
  return line;
}

}  // namespace

void EffectManager::PlayServerEffect(const std::string& effectType, int64_t effectId, const ObjID& sender,
                                     const ObjID& reviever, int64_t effectId2) {
  PATCHABLE(this, effectType, effectId, sender, reviever, effectId2);
  BeginLine(*this, effectType, effectId, sender, reviever, false, effectId2);
}

Own<IEffect> EffectManager::PlayServerEffect(const std::string& effectType, int64_t effectId,
                                             const ObjID& sender, const ObjID& reviever, bool IsBossLine,
                                             int64_t effectId2) {
  PATCHABLE(this, effectType, effectId, sender, reviever, IsBossLine, effectId2);
  return BeginLine(*this, effectType, effectId, sender, reviever, IsBossLine, effectId2);
}

void EffectManager::RemoveServerEffect(const std::string& effectType, int64_t effectId, const ObjID& sender,
                                       const ObjID& reviever) {
  PATCHABLE(this, effectType, effectId, sender, reviever);
  // Other effect types are ignored.
  if (effectType == GameDefine::SERVER_EFFECT_TYPE::DESTORY_LINE_EFFECT)
    RemoveSpecailEffect(effectId, sender, reviever);
}

void EffectManager::AddSpecailEffect(const Own<IEffect>& effect) {
  PATCHABLE(this, effect);
  // Appending keeps the newest last, which the removal by id relies on.
  if (effect) mEffects.push_back(effect);
}

void EffectManager::RemoveSpecailEffect(IEffect* effect) {
  PATCHABLE(this, effect);
  // mEffects may hold the last ownership, so the line is kept alive here until OnDestroy has run.
  Own<IEffect> line = ShareOwnership(effect);
  if (!line) return;
  DropLine(effect);
  line->OnDestroy();
}

void EffectManager::RemoveSpecailEffect(int64_t effectId, const ObjID& sender, const ObjID& reciever) {
  PATCHABLE(this, effectId, sender, reciever);
  // Counts down without passing below zero: a size of 3 visits 2, 1, 0.
  for (size_t i = mEffects.size(); i-- > 0;) {
    // A copy, because DropLine changes the list.
    const Own<IEffect> line = mEffects[i];
    if (!line || line->EffectID != effectId) continue;
    std::pair ends(line->SenderIdent, line->ReceiverIdent);
    if (ends != std::pair(sender, reciever) && ends != std::pair(reciever, sender)) continue;
    DropLine(line.Get());
    // Only one line goes per call; an older equal one stays.
    return line->OnDestroy();
  }
}

}  // namespace game
