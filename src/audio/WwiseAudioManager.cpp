/*
 * Brings up the sound engine on one lasting scene object, keeps a list of the requested banks and
 * passes events, states and switches on to the engine. OnCreated asks for two assets: the settings
 * lead to StartEngine, the bank list to LoadListedBanks. Scene music runs on a second object, and
 * `mBgmEventName` remembers which event has to be stopped before another begins.
 */
#include "audio/WwiseAudioManager.h"

#include "app/settings/GlobalData.h"
#include "engine/scene/SceneObject.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "skills/tables/SkillData.h"

namespace game {

void WwiseAudioManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  mAttachObj = &SceneObject::Create(WwiseGlobalName);
  mAttachObj->SurviveSceneLoads();
  // The object stays inactive until StartEngine has given the start component its settings, so
  // that it never becomes active without them.
  mAttachObj->SetActive(false);
  const std::string& folder = ResourcesDefine::mCommonSoundBankPath;
  IResManager::Instance->LoadAsset(folder + "Settings", {this, &WwiseAudioManager::StartEngine}, {},
                                   IResExtend::Asset, true, false);
  IResManager::Instance->LoadAsset(folder + "BankData", {this, &WwiseAudioManager::LoadListedBanks}, {},
                                   IResExtend::Asset, true, false);
}

// Without settings the object stays inactive and no listener is added.
void WwiseAudioManager::StartEngine(const Own<Object>& settings, const Value&) {
  if (!settings) return;
  mAttachObj->Add<SoundEngineStart>().settings =
      ShareOwnership(dynamic_cast<SoundEngineSettings*>(settings.Get()));
  mAttachObj->Add<SoundEngineEnd>();
  mAttachObj->SetActive(true);
  mGlobalListener = &mAttachObj->Add<SoundEngineListener>();
  // Has to follow the creation of the listener, because SetGlobalAudioLitener does nothing while
  // there is none.
  if (GlobalData::PlayStartCG) SetGlobalAudioLitener(false);
}

void WwiseAudioManager::LoadListedBanks(const Own<Object>& list, const Value&) {
  // An asset of another type becomes null in the cast, and then no bank is loaded.
  mCommonSoundBanks = ShareOwnership(dynamic_cast<SoundBankUtil*>(list.Get()));
  if (!mCommonSoundBanks) return;
  LoadSoundBank(mCommonSoundBanks->mStartGameBank, true);
  LoadSoundBank(mCommonSoundBanks->mCommonBank, false);
}

void WwiseAudioManager::OnFirstFrame() {
  PATCHABLE(this);
  InitMusicSwitch();
}

// The music is stopped first, while its object and event name are still there. The banks go last,
// after the objects that play from them.
void WwiseAudioManager::OnDestroyed() {
  PATCHABLE(this);
  ClearSceneBgm();
  for (SceneObject* object : {MusicObject(), mAttachObj.Get()})
    if (object) object->Destroy();
  mBgmOgj = nullptr;
  mAttachObj = nullptr;
  RemoveAllBank();
}

// With `isStart` the banks are loaded by the direct call, undecoded; otherwise by the deferred
// one, and nobody is told when they are ready.
void WwiseAudioManager::LoadSoundBank(const std::vector<std::string>& bankNames, bool isStart) {
  PATCHABLE(this, bankNames, isStart);
  for (const std::string& name : bankNames)
    isStart ? LoadSoundBank(name, false, false) : LoadBankAsync(name, {});
}

void WwiseAudioManager::LoadSoundBank(const std::string& name, bool decodeBank, bool saveDecodedBank) {
  PATCHABLE(this, name, decodeBank, saveDecodedBank);
  if (name.empty()) return;
  // The name is listed before the load and whatever its result, so RemoveAllBank also unloads a
  // bank whose load failed. Loading a bank twice calls the engine twice but lists it once.
  SoundBankManager(name, true);
  SoundEngine::LoadBank(name, decodeBank, saveDecodedBank);
}

void WwiseAudioManager::LoadBankAsync(const std::string& name,
                                      const Delegate<void(SoundEngine::Result)>& callback) {
  PATCHABLE(this, name, callback);
  if (name.empty()) return;
  SoundBankManager(name, true);
  SoundEngine::LoadBankLater(name, callback);
}

void WwiseAudioManager::UnLoadBank(const std::string& name) {
  PATCHABLE(this, name);
  if (name.empty()) return;
  SoundBankManager(name, false);
  SoundEngine::UnloadBank(name);
}

// True lists the name, false removes it. Repeating either changes nothing, so the list holds no
// duplicates.
void WwiseAudioManager::SoundBankManager(const std::string& bankName, bool status) {
  PATCHABLE(this, bankName, status);
  auto listed = std::ranges::find(mSoundBankList, bankName);
  if (status && listed == mSoundBankList.end()) {
    mSoundBankList.push_back(bankName);
  } else if (!status && listed != mSoundBankList.end()) {
    mSoundBankList.erase(listed);
  }
}

void WwiseAudioManager::RemoveAllBank() {
  PATCHABLE(this);
  // A copy, because UnLoadBank erases from `mSoundBankList` during the loop. With three banks,
  // indices 2 and 1 are unloaded and index 0 stays; with one bank or none, nothing happens.
  std::vector<std::string> banks = mSoundBankList;
  for (size_t i = banks.size(); i > 1; --i) UnLoadBank(banks[i - 1]);
}

void WwiseAudioManager::SetGlobalAudioLitener(bool status) {
  PATCHABLE(this, status);
  if (mGlobalListener) mGlobalListener->SetEnabled(status);
}

// A result of 0 means that nothing was posted. This overload and the one by id also work while
// ControllerBGMStatus holds sounds back; the one that takes a SoundEvent doesn't.
uint32_t WwiseAudioManager::PostEvent(const std::string& eventName, SceneObject* obj) {
  PATCHABLE(this, eventName, obj);
  return eventName.empty() ? 0 : SoundEngine::Post(eventName, obj);
}

uint32_t WwiseAudioManager::PostEvent(uint32_t evenId, SceneObject* obj) {
  PATCHABLE(this, evenId, obj);
  return evenId ? SoundEngine::Post(evenId, obj) : 0;
}

uint32_t WwiseAudioManager::PostEvent(const SoundEvent& soundEvent, SceneObject* gameObject) {
  PATCHABLE(this, soundEvent, gameObject);
  return needControllerBgm || soundEvent.name.empty() ? 0 : SoundEngine::Post(soundEvent.name, gameObject);
}

// `needControllerBgm` isn't asked here, so a sound that began before the hold can still be stopped
// during it.
void WwiseAudioManager::StopEvent(const SoundEvent& soundEvent, SceneObject* gameObject) {
  PATCHABLE(this, soundEvent, gameObject);
  if (!soundEvent.name.empty()) SoundEngine::Act(soundEvent.name, SoundEngine::Action::Stop, gameObject);
}

void WwiseAudioManager::StopEvent(const std::string& eventName, SceneObject* gameObject) {
  PATCHABLE(this, eventName, gameObject);
  ExecuteActionOnEvent(eventName, SoundEngine::Action::Stop, gameObject);
}

SoundEngine::Result WwiseAudioManager::ExecuteActionOnEvent(const std::string& eventName,
                                                            SoundEngine::Action eventType, SceneObject* obj) {
  PATCHABLE(this, eventName, eventType, obj);
  return SoundEngine::Act(eventName, eventType, obj);
}

void WwiseAudioManager::SetState(const std::string& groupName, const std::string& stateName) {
  PATCHABLE(this, groupName, stateName);
  if (!groupName.empty()) SoundEngine::SetState(groupName, stateName);
}

// In Wwise a switch holds for one game object. It has to be set on the object that the sound is
// posted on, and without an object both fall to `mAttachObj`.
SoundEngine::Result WwiseAudioManager::SetSwitch(const std::string& switchGroup,
                                                 const std::string& swtichState, SceneObject* gameObj) {
  PATCHABLE(this, switchGroup, swtichState, gameObj);
  return SoundEngine::SetSwitch(SoundEngine::IdOf(switchGroup), SoundEngine::IdOf(swtichState),
                                gameObj ? gameObj : mAttachObj.Get());
}

SoundEngine::Result WwiseAudioManager::SetSwitch(uint32_t switchGroup, uint32_t swtichState,
                                                 SceneObject* gameObj) {
  PATCHABLE(this, switchGroup, swtichState, gameObj);
  return SoundEngine::SetSwitch(switchGroup, swtichState, gameObj ? gameObj : mAttachObj.Get());
}

// Null until PlaySceneBGM has first made the object, and again after OnDestroyed.
SceneObject* WwiseAudioManager::MusicObject() const {
  return mBgmOgj ? &mBgmOgj->GetSceneObject() : nullptr;
}

void WwiseAudioManager::PlaySceneBGM(int bgmId) {
  PATCHABLE(this, bgmId);
  const SkillSoundInfo* music = SkillData::GetSkillSoundInfo(bgmId);
  // The event name is compared, not the id: two ids with the same event let the music run on
  // without a break. An unknown id also leaves the current music alone.
  if (!music || music->mSoundEvent == mBgmEventName) return;
  if (!mBgmOgj) {
    mBgmOgj = &SceneObject::Create("SceneMusic").GetTransform();
    MusicObject()->SurviveSceneLoads();
  }
  // Must come before the new name is stored, since ClearSceneBgm stops the event that
  // `mBgmEventName` names.
  ClearSceneBgm();
  mBgmEventName = music->mSoundEvent;
  mPlayingBgmId = PostEvent(mBgmEventName, MusicObject());
}

void WwiseAudioManager::ClearSceneBgm() {
  PATCHABLE(this);
  if (mBgmEventName.empty() || !mBgmOgj) return;
  ExecuteActionOnEvent(mBgmEventName, SoundEngine::Action::Stop, MusicObject());
  // Forgetting the name lets PlaySceneBGM start the same music again.
  mBgmEventName = "";
}

}  // namespace game
