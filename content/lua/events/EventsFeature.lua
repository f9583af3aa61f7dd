-- The places of the battle pass and the news in the menu, and the bell battle's news and panels.

local Ui = require 'Ui'

local BELL_NEWS = 487

require('MainMenu').add { order = 45, text = 'Menu_Pass', panel = 'ZhanlingPanel' }
require('MainMenu').add { order = 46, text = 'Menu_News', panel = 'ActivityAnnouncementPanel' }

Bells = { provider = LingdangDataProvider() }

function Bells.in_battle() return SwitchSceneManager.sCurrentMode == SceneMode.SmallBattReal end

ClientEventManager.Instance:AddEventListener('SwitchScene', function()
  LingdangCacheData.initData, LingdangCacheData.updateData = nil, {}
end)

-- The news open the battle's panels, so they are back after a reconnect too.
local function on_news(values)
  if Bells.in_battle() then
    for _, panel in ipairs { 'LingdangPointPanel', 'LingdangPanel' } do Ui.open(panel) end
  end
  Bells.provider:OnSmallFightData(values)
end

return { messages = { [BELL_NEWS] = on_news } }
