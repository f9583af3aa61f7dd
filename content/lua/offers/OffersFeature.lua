-- The offers in the menu, and the documents in which the server describes the awards, the festivals and the round table.

local Offers = require 'Offers'

require('MainMenu').add { order = 53, text = 'Menu_Offers', panel = 'PayAwardPanel' }
if GlobalData.CDKUrl ~= '' then require('MainMenu').add { order = 54, text = 'Code_Title', panel = 'GiftCodePanel' } end

local READ = { StoreMoneyData.ParsePayAwardStrXML, StoreMoneyData.ParseNewYearStrXML, StoreMoneyData.ParseRoundTableXML }

-- They name the server's days, so they are read once its clock is known.
local waiting = {}

local function read(document) READ[document.kind](document.text, document.opened, document.created) end

ClientEventManager.Instance:AddEventListener('FreshMainPanelEvent', function()
  for _, document in ipairs(waiting) do read(document) end
  waiting = {}
end)

-- A document's kind and text, and when the server was opened and the role created.
local function on_document(args)
  local document = { kind = args:GetInt(2), text = args:GetString(3), opened = args:GetInt64(4), created = args:GetInt64(5) }
  if TimeSyncManager.Instance.RecievedServerTime then read(document) else table.insert(waiting, document) end
end

return { messages = { [Offers.MESSAGE] = on_document } }
