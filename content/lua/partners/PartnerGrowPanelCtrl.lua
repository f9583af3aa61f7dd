-- A partner's pages. Each is a module that gives the page's lines and a text above them: function(partner).
-- A line has a name and a note, and perhaps an icon, and a button with its caption and what it does.

local Items, Partners, Ui = require 'Items', require 'Partners', require 'Ui'

local PAGES = { 'PartnerTraining', 'PartnerSkills', 'PartnerBonds', 'PartnerFormations', 'PartnerStamps', 'PartnerAtlas' }
local OF_ALL = { PartnerStamps = true, PartnerAtlas = true } -- these get nil from a role without partners
local RECORDS = { 'partner_fetter_rec', 'PartnerFormationRec', 'deployment_skill_rec', 'deployment_rec' }

local page = 1
local chosen -- a partner's id

local function draw()
  local partners = Partners.owned()
  local partner = partners[1]
  for _, one in ipairs(partners) do
    if one.itemId == chosen then partner = one end
  end
  Ui.rows(self, 'Window/Partner', partners, function(path, one)
    self:GetChildObject(path):Get(ItemIconSetter):SetIconPath(PartnerData.GetPartner(one.itemId).icon)
    Ui.show(self, path .. '/Chosen', one == partner)
    Ui.click(self, path, function()
      chosen = one.itemId
      draw()
    end)
  end)
  local names = {}
  for number, name in ipairs(PAGES) do names[number] = Ui.say(name) end
  Ui.choices(self, 'Window/Page', names, page, function(number)
    page = number
    draw()
  end)

  Ui.text(self, 'Window/Name', partner and Ui.say('Partner_Power', Partners.name(partner.itemId), partner.power) or '')
  local lines, text = {}, Ui.say('Partner_None')
  if partner or OF_ALL[PAGES[page]] then lines, text = require(PAGES[page])(partner) end
  Ui.text(self, 'Window/State', text)
  Ui.rows(self, 'Window/Line', lines, function(path, line)
    Ui.show(self, path .. '/Icon', line.icon)
    Ui.picture(self, path .. '/Icon', line.icon or nil)
    Ui.text(self, path .. '/Name', line.name)
    Ui.text(self, path .. '/Note', line.note)
    Ui.show(self, path .. '/Do', line.caption)
    Ui.text(self, path .. '/Do/Text', line.caption and Ui.say(line.caption) or '')
    Ui.click(self, path .. '/Do', line.act)
  end)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  local opened_with = self.ViewData
  if type(opened_with) == 'userdata' then chosen = opened_with.itemId end
  listening.view(Partners.VIEW, draw)
  listening.view(Items.BAG, draw)
  listening.property('Level', draw)
  listening.property('CurrCaptainPartner', draw)
  listening.property('BondsOpened', draw)
  for _, record in ipairs(RECORDS) do listening.record(record, draw) end
  draw()
end)
