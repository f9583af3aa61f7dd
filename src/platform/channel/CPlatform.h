#pragma once

namespace game {

// The store that the app's package was made for. Its number is the channel key of the web configuration.
enum class CPlatform {
  None,
  Morvane_Trunk,
  Morvane_Oppo,
  Morvane_Huawei,
  Morvane_Vivo,
  Morvane_Self,
  Quorel,
  Brindel,
  Kolvesh,
  Mi,
  Vietnam,
};

// The family of the channel.
enum class DefPlatform { None, Morvane, Quorel, Brindel, Kolvesh };

}  // namespace game
