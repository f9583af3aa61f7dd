-- The page with all partners there are. Who isn't with the role yet is recruited for chips.

local Items, Partners, Ui = require 'Items', require 'Partners', require 'Ui'

local RECRUIT = 50
local COLORS = { -- by quality, like those of the items' frames
  HB_color_1 = '#d8d8d8', HB_color_2 = '#8fd88f', HB_color_3 = '#8fb8ff', HB_color_4 = '#d0a0ff', HB_color_5 = '#ffb060', HB_color_6 = '#ff8080',
}
local STRENGTHS = { 'Healer', 'Support', 'Life', 'DPS', 'Rage' } -- as the table has them

local function strengths(id)
  local parts = {}
  for place, value in ipairs(RadarData.GetRadarItemById(id) or {}) do
    if value > 0 then table.insert(parts, Ui.say('Partner_' .. STRENGTHS[place], math.floor(value))) end
  end
  return table.concat(parts, ', ')
end

local function entry(id)
  local row = PartnerData.GetPartner(id)
  local known = PartnerManager.Instance:GetPartnerData(id) ~= nil
  return {
    icon = row.icon, name = PartnerDefine.GetNameTextColor(id, row.quality):gsub('HB_color_%d', COLORS), caption = not known and 'Partner_Recruit',
    note = strengths(id) .. (known and '' or '\n' .. Partners.tokens(row, row.need_count)),
    act = function() Partners.send(RECRUIT, id) end,
  }
end

return function(partner)
  local lines, life = {}, {}
  for _, tab in ipairs(PartnerTujiData.GetShowTabList()) do
    for _, one in ipairs(PartnerTujiData.GetTujiData(tab)) do table.insert(lines, entry(one.partner)) end
  end
  if not partner then return lines, Ui.say('Partner_None') end
  for title, text in pairs(PartnerData.GetPartnerLife(partner.itemId).titleDic) do
    table.insert(life, Ui.say(title) .. ': ' .. Ui.say(text))
  end
  local voice = PartnerData.GetPartner(partner.itemId).CV
  if voice ~= '' then table.insert(life, Ui.say('Partner_Voice', voice)) end
  return lines, table.concat(life, '\n')
end
