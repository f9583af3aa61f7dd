#pragma once

#include <deque>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/core/Delegate.h"
#include "ui/widgets/images/AtlasConfig.h"

namespace game {

// Cuts sprites out of atlases, one a frame, so that a panel full of icons doesn't hold up a frame. A group is
// the sprites that a caller wants from one atlas; each is cut once and kept until the group is cleared.
class AsyncLoadSpriteManager {
 public:
  using SpriteCreateNextCall = Delegate<void(const Own<Sprite>& sprite)>;

  // Calls back once the sprite is there: at once, or in the frame in which it is cut. A name that the atlas
  // hasn't got is forgotten; whoever asks for it again gets nothing at once.
  static void AddNextCall(const std::string& groupName, const std::string& spriteName,
                          const SpriteCreateNextCall& callback, const Own<Texture>& texture,
                          const Own<UGUIAtlas>& atlas);
  static void RemoveCallback(const std::string& groupName, const std::string& spriteName,
                             const SpriteCreateNextCall& callback);

  static Own<Sprite> GetSprite(const std::string& groupName, const std::string& spriteName);
  static bool HasSprite(const std::string& groupName, const std::string& spriteName);
  static void AddSprite(const std::string& groupName, const std::string& spriteName,
                        const Own<Sprite>& sprite);
  static Own<Sprite> CreateSprite(const std::string& groupName, const std::string& spriteName);
  static void CallFunc(const std::string& groupName, const std::string& spriteName,
                       const Own<Sprite>& sprite);

  static void Clear(const std::string& groupName);
  static void ClearAll();
  static void RemoveSprites(const std::string& groupName);
  static void RemoveCallbacks(const std::string& groupName);
  static void RemoveAtlas(const std::string& groupName);

  // The work: a frame's step takes the next name of the current group, or goes on to the next group that
  // waits.
  static void AsyncCreateGroup(const std::string& groupName);
  static void StartAsyncCreate();
  static void StopAsyncCreate();
  static void OnEnterFrame();
  static void BeginFrame(const std::string& groupName);
  static void NextFrame(bool waitComplete);
  static void Reset();

 private:
  OPEN_TO_SCRIPTS;

  template <class T>
  using ByName = std::unordered_map<std::string, T>;

  static bool CutNext();
  READABLE static const std::vector<std::string>* sCurrentSpriteNames();  // of the current group

  static inline ByName<ByName<Own<Sprite>>> sGroupSprite;  // null for a name that the atlas hasn't got
  static inline ByName<ByName<std::vector<SpriteCreateNextCall>>> sNextCallDic;
  static inline ByName<std::vector<std::string>> sGroupSpriteNameDic;
  static inline ByName<AtlasConfig> sAtlasDic;
  static inline bool sStartAsyncCreate = false;
  static inline std::deque<std::string> sQueueCreate;
  static inline std::string sCurrentGroup;
  static inline size_t sSpriteNameIndex = 0;
};

}  // namespace game
