-- Shows how much the role has of the currencies that the uppermost panel deals in, as uicapital.xml has them. A panel
-- that changes its tab says so with GameTools.SendTabCapital. A tap on a currency tells more.

local Ui, Ways = require 'Ui', require 'Ways'

local PLACES, GAIN_SECONDS, AMOUNT_WIDTH = 4, 2, 106
local STORE_PAGES = { StorePanel = true, ShopPanel = true, AuctionPanel = true, AuctionpmPanel = true }
local panel, tab
local panels_changed = true
local known, gains_end = {}, 0  -- the amounts by currency

local function shows(store_tab)
  local store = STORE_PAGES[panel] and GUIManager.Instance:GetView('StorePanel')
  return store and store:GetChildObject(string.format('content/CC/RightBtn/%d/Checkmark', store_tab)).IsActive
end

local function tell_more(currency)
  local title, help = UICapitalData.GetCapitalDataRef(panel, tab, '', '', '')
  local daily, history = UICapitalData.GetDailyGetCapital(currency), CapitalDataProvider.GetHistoryValueByType(currency)
  local shop = UICapitalData.GetTabData(UICapitalData.GetCapitalID(panel, tab)).ShoplinkId
  local leads_on = shop > 0 and not shows(shop)
  local go_there = leads_on and function() Ways.lead('StorePanel', shop) end or nil
  Ui.ask(title, 'Capital_About', go_there, help ~= '' and Ui.say(help) .. '\n' or '',
         CapitalDataProvider.GetCapitalName(currency), history, daily > 0 and Ui.say('Capital_Daily', daily) or '',
         leads_on and '\n' .. Ui.say('Capital_ToStore') or '')
end

-- The more it is, the larger.
local function show_gain(path, currency, amount)
  local gain = amount - (known[currency] or amount)
  local size = gain > 0 and ShopEffectData.GetID(currency, gain) or 0
  known[currency] = amount
  if size == 0 then return end
  Ui.text(self, path .. '/Gain', '+' .. gain)
  self:GetChildText(path .. '/Gain').FontSize = 16 + 4 * size
  Ui.show(self, path .. '/Gain', true)
  gains_end = GameTools.GetRealTimeSceneStartup() + GAIN_SECONDS
end

local function draw()
  local currencies = {}
  local listed = panel and UICapitalData.GetUICapitalType(UICapitalData.GetCapitalID(panel, tab))
  for currency in (listed or ''):gmatch('%d+') do table.insert(currencies, 1, tonumber(currency)) end  -- from the right
  Ui.rows(self, 'Bar/Currency', currencies, function(path, currency)
    self:GetChildObject(path .. '/Coin'):Get(UGUISpriteName).SpriteName = StoreDataProvider.GetCapitalSpriteNameByCostType(currency)
    local amount = CapitalDataProvider.GetMoneyValueByType(currency)
    Ui.fit(self, path .. '/Coin/num', amount, AMOUNT_WIDTH, 22, 12)
    Ui.click(self, path, function() tell_more(currency) end)
    show_gain(path, currency, amount)
  end)
end

local function uppermost()
  local showing = GUIManager.Instance.mShowingView
  for place = #showing, 1, -1 do
    local view = showing[place]
    local row = view and view.InShow and UICapitalData.GetUICapital(view.ViewName)
    if row and row.open then return view.ViewName end
  end
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.record('capital_rec', draw)
  for _, event in ipairs { 'Show_Panel', 'Hide_Panel', 'DestroyPanel' } do
    listening.event(event, function() panels_changed = true end)
  end
  listening.event('ChangeUICapitalByTabs', function(change)
    panel, tab, panels_changed = change.panel_name, change.tab_id, true
    draw()
  end)
end)

function update()
  if gains_end > 0 and GameTools.GetRealTimeSceneStartup() > gains_end then
    for place = 1, PLACES do Ui.show(self, 'Bar/Currency' .. place .. '/Gain', false) end
    gains_end = 0
  end
  if not panels_changed then return end
  panels_changed = false
  local now = uppermost()
  if now == panel then return end
  panel, tab, known = now, now and UICapitalData.GetDefaultTab(now), {}
  draw()
end
