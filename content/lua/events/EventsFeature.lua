-- The places of the battle pass and the news in the menu, and the bell battle's news and panels.

local Ui = require 'Ui'

local BELL_NEWS, NEXT_BELL = 487, 'NextBell'
local events = ClientEventManager.Instance

require('MainMenu').add { order = 45, text = 'Menu_Pass', panel = 'ZhanlingPanel' }
require('MainMenu').add { order = 46, text = 'Menu_News', panel = 'ActivityAnnouncementPanel' }

Bells = { provider = LingdangDataProvider() }

function Bells.in_battle() return SwitchSceneManager.sCurrentMode == SceneMode.SmallBattReal end

events:AddEventListener('SwitchScene', function()
  LingdangCacheData.initData, LingdangCacheData.updateData = nil, {}
  TimerManager.Instance:RemoveTimer(NEXT_BELL, true)
end)

-- The map rings the place of the next bell until shortly before that appears.
local function announce_next_bell()
  TimerManager.Instance:RemoveTimer(NEXT_BELL, true)
  local seconds = TimeSyncManager.Instance:ServerNowSecond() - LingdangCacheData.pTime  -- of the battle
  local coming = Bells.in_battle() and BellBornEventsData.GetBellEvents(seconds)
  if not coming then return end
  local bell, shown = coming[1], BellBornEventItem()
  if bell.duration > seconds then
    shown.pos, shown.Range, shown.duration = bell.pos, bell.Range, bell.duration - seconds
    events:DispatchEvent('ShowBellEventInfo', shown)
  end
  TimerManager.Instance:AddOnceTimer(NEXT_BELL, bell.timeStep - seconds, announce_next_bell)
end

events:AddEventListener('ShowLingdangeEndTime', announce_next_bell)

-- The news open the battle's panels, so they are back after a reconnect too.
local function on_news(values)
  if Bells.in_battle() then
    for _, panel in ipairs { 'LingdangPointPanel', 'LingdangPanel' } do Ui.open(panel) end
  end
  Bells.provider:OnSmallFightData(values)
end

return { messages = { [BELL_NEWS] = on_news } }
