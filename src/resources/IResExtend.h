/*
 * Names the file extensions that a load request passes along with its path. Back ends compare them
 * as whole strings, for instance to send Bytes to the configuration tables and Prefab to the
 * template reader, so the leading dot is part of each value.
 */
#pragma once

#include <string>

namespace game {

// What the asset loads take as `extend`.
struct IResExtend {
  static inline const std::string Prefab = ".prefab";
  static inline const std::string Bytes = ".bytes";
  // A double extension: code that splits at the last dot would see only ".txt" and not match it.
  static inline const std::string Lua = ".lua.txt";
  static inline const std::string Png = ".png";
  static inline const std::string Jpg = ".jpg";
  static inline const std::string Asset = ".asset";
  static inline const std::string Json = ".json";
  static inline const std::string MP3 = ".mp3";
  static inline const std::string MP4 = ".mp4";
  static inline const std::string RenderTexture = ".renderTexture";
  static inline const std::string Mat = ".mat";
  static inline const std::string Anim = ".anim";
  static inline const std::string Ogg = ".ogg";
  static inline const std::string Animator = ".controller";
  static inline const std::string Xml = ".xml";
};

}  // namespace game
