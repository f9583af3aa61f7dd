-- The statue of a player, which rewards those who worship it: for nothing, and for gold. Its UI data is the statue's id.

local Server, Ui = require 'Server', require 'Ui'

local WORSHIP, DONE = 663, 'worship_rec'
local GOLD = 3  -- a currency

local function refresh()
  local statue = EndureWorldWarData.GetStatueItemById(self.ViewData)
  local role, row = Ui.record_row(DONE, statue.ID)
  local ways = {
    { reward = statue.FreeAwardID, price = 0, text = Ui.say('Statue_Bow') },
    { reward = statue.ConsumeAwardID, price = statue.CostValue, text = Ui.say('Statue_Offer', statue.CostValue) },
  }
  Ui.rows(self, 'Window/Way', ways, function(path, way, number)
    local done = role and role:QueryRecordInt(DONE, row, number) > 0
    Ui.items(self, path .. '/Item', RewardData.GetItem(way.reward).Items)
    Ui.text(self, path .. '/Worship/Text', done and Ui.say('Statue_Done') or way.text)
    Ui.click(self, path .. '/Worship', function()
      if StoreDataProvider.GetCoinByType(GOLD) < way.price then return Ui.tip('Statue_TooPoor') end
      Server.ask(WORSHIP, statue.ID, number)
    end)
    GameTools.SetButtonGray(self:GetChildObject(path .. '/Worship'):Get(Image), done, done)
  end)
  Ui.picture(self, 'Window/Picture', ResourcesDefine.mWorShipPath .. statue.UIBgName)
  Ui.text(self, 'Window/Hero', TextData.GetCharacterText(AchievementData.GetTitleItem(statue.TitleId).Name))
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.record(DONE, refresh)
  refresh()
end)
