-- What the player's device keeps. Each button shows the present choice, and a tap takes the next one.

local Ui = require 'Ui'

local prefs = PlayerPrefsManager.Instance
local SOUNDS = { GameSoundManager.Instance, WwiseAudioManager.Instance }

local SHOWN = { { true, 'kai' }, { false, 'guan' } }
local LEVELS = { { 0, 'guan' }, { 0.25, '25%' }, { 0.5, '50%' }, { 0.75, '75%' }, { 1, '100%' } }
local TIERS = { { 'Low', 'Setting_Low' }, { 'Mid', 'Setting_Mid' }, { 'High', 'Setting_High' } }

local function volume(name, mute, level)
  local function read() return SOUNDS[1][mute] and 0 or SOUNDS[1][level] end
  local function write(value)
    for _, sounds in ipairs(SOUNDS) do
      if value > 0 then sounds[level] = value end
      sounds[mute] = value == 0
    end
  end
  return { name, LEVELS, read, write }
end

-- `applied` is called once the device has it.
local function stored(name, choices, property, applied)
  local function write(value)
    prefs[property] = value
    if applied then applied(value) end
  end
  return { name, choices, function() return prefs[property] end, write }
end

local SETTINGS = {
  volume('Setting_Music', 'MuteMusic', 'MusicVolume'),
  volume('Setting_Sounds', 'MuteAudio', 'AudioVolume'),
  volume('Setting_Voices', 'MuteVoice', 'VoiceVolume'),
  stored('Setting_Quality', TIERS, 'GameOptions_Quality', function(tier)
    prefs.RenderingPrecision = tier
    QualityManager.Instance:SetRenderPrec()  -- a higher quality alone leaves the screen as coarse as it was
  end),
  stored('Setting_Effects', { TIERS[1], TIERS[2] }, 'EffectQuality',
         function() ClientEventManager.Instance:DispatchEvent('GameOption_QualityChange') end),
  stored('Setting_FrameRate', { { 30, '30' }, { 60, '60' } }, 'TargetFrameRate'),
  stored('Setting_Players', { { 5, '5' }, { 10, '10' }, { 15, '15' }, { 20, '20' } }, 'ScreenPlayer'),
  { 'Setting_OthersEffects', SHOWN, function() return not prefs.BanOtherPlayerEffect end,
    function(shown) prefs.BanOtherPlayerEffect = not shown end },
  stored('Setting_Names', SHOWN, 'GameOptions_RoleNameDisplay',
         function() ClientEventManager.Instance:DispatchEvent('RoleHudVisbleChange') end),
  stored('Setting_Camera', { { 1, 'Setting_Fixed' }, { 2, 'Setting_Tilted' }, { 3, 'Setting_Free' } }, 'ViewAngle',
         function(mode)
           CameraManager.Instance:StopCameraAnim()  -- that of an arrival lasts until the role walks
           CameraManager.Instance:ChangeCameraMode(mode, true)
         end),
  stored('Setting_Shots', SHOWN, 'GameOptions_CameraAnimation'),
  stored('Setting_Cancel', { { false, 'Setting_OnButton' }, { true, 'Setting_FarOut' } }, 'SkillStickCancelState'),
}

-- The place of the present choice, and of the one that a tap takes. The server may propose a number that isn't offered.
local function places(choices, value)
  for place, choice in ipairs(choices) do
    if choice[1] == value then return place, place % #choices + 1 end
    if type(value) == 'number' and choice[1] > value then return nil, place end
  end
  return nil, 1
end

local function show()
  Ui.rows(self, 'Window/Setting', SETTINGS, function(path, setting)
    local name, choices, read, write = table.unpack(setting)
    local value = read()
    local present, following = places(choices, value)
    Ui.text(self, path .. '/Name', Ui.say(name))
    Ui.text(self, path .. '/Value/Text', present and Ui.say(choices[present][2]) or tostring(value))
    Ui.click(self, path .. '/Value', function()
      write(choices[following][1])
      show()
    end)
  end)
end

onshow = show
