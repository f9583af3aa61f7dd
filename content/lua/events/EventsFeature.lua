-- The battle pass's place in the menu, and the bell battle's news and panels.

local Ui = require 'Ui'

local BELL_NEWS = 487

require('MainMenu').add { order = 45, text = 'Menu_Pass', panel = 'ZhanlingPanel' }

Bells = { provider = LingdangDataProvider() }

function Bells.in_battle() return GameSceneManager.Instance:GetSceneType() == SceneMode.SmallBattReal end

CustomSystem.RegistCustomCallback(BELL_NEWS, function(values) Bells.provider:OnSmallFightData(values) end)

ClientEventManager.Instance:AddEventListener('SwitchScene', function(mode)
  LingdangCacheData.initData, LingdangCacheData.updateData = nil, {}
  if mode ~= SceneMode.SmallBattReal then return end
  Ui.open('LingdangPointPanel')
  Ui.open('LingdangPanel')
end)
