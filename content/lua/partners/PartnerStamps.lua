-- The page with the formations' stamps and skills. The stamps that suit the role's job are set first.

local Items, Partners, Ui = require 'Items', require 'Partners', require 'Ui'

local CHANGE_SKILL, SET, IMPROVE = 61, 62, 63
local SKILLS, STAMPS = 'deployment_skill_rec', 'deployment_rec'
local ICONS = { [0] = 'Textures/Item/stamp_attack', 'Textures/Item/stamp_defence' } -- by the stamps' type
local PACK = StaticDataType.STATIC_DATA_PARTNER_STAMP

-- The best of the stamps that the role has, and what it is good for; without one, the best of all.
local function recommended()
  local job, best = RolePropQueryMgr.Job, nil
  for place = 0, 1 do
    for _, stamp in ipairs(PartnerData.GetRecommendStamp(job, place) or {}) do
      local found = { id = stamp, use = PartnerData.GetRecommednDesc(job, place) }
      if Items.count(stamp) > 0 then return found end
      best = best or found
    end
  end
  return best
end

local function empty(formation, slot, level)
  local stamp = recommended()
  return {
    name = Ui.say('Partner_Slot', formation, slot), caption = 'Partner_Set',
    note = Partners.needs('Gem_Opens', level, RolePropQueryMgr.Level) ..
      Ui.say('Partner_Recommended', Items.price(stamp.id .. ':1'), Ui.say(stamp.use), Items.bonus(PACK, PartnerData.GetPartnerStampItem(stamp.id).pack)),
    act = function() Partners.send(SET, formation, slot, stamp.id) end,
  }
end

local function filled(formation, slot, id)
  local stamp = PartnerData.GetPartnerStampItem(id)
  local better = PartnerData.GetPartnerStampItem(stamp.target_id)
  return {
    icon = ICONS[stamp.type], name = Items.name(id), caption = better and 'Forge_Raise',
    note = Items.bonus(PACK, stamp.pack) .. '\n' .. (better and
      Ui.say('Partner_Improve', Items.price_of(stamp.cost, 'item_id', 'item_count'), stamp.rate[1], Items.bonus(PACK, better.pack)) or Ui.say('Forge_Highest')),
    act = function() Partners.send(IMPROVE, formation, slot) end,
  }
end

local function skill(formation, row)
  local role, at = Ui.record_row(SKILLS, formation)
  local now = role and role:QueryRecordInt64(SKILLS, at, 1)
  return {
    icon = now and PartnerSkillData.GetPartnerSkllIcon(now), name = Ui.say('Partner_FormationSkill', formation), caption = 'Partner_Change',
    note = (now and Ui.say(PartnerSkillData.GetPartnerSkilDes(now)) or Ui.say('Gem_Empty')) .. '\n' ..
      Partners.needs('Gem_Opens', row.unlock, RolePropQueryMgr.Level) .. Ui.money(row.cost_type, row.cost_count),
    act = function() Partners.send(CHANGE_SKILL, formation) end,
  }
end

return function()
  local lines, formations = {}, {}
  for formation, row in pairs(PartnerData.mPartnerStampDic) do
    table.insert(formations, Ui.say('Partner_FormationNote', formation, row.partner_count, row.unlock_level))
    for slot, level in ipairs(row.stamp_unlock) do
      local role, at = Ui.record_row(STAMPS, formation * 10 + slot)
      table.insert(lines, role and filled(formation, slot, role:QueryRecordInt64(STAMPS, at, 1)) or empty(formation, slot, level))
    end
  end
  for formation in pairs(PartnerData.mPartnerStampDic) do
    local row = PartnerData.GetPartnerStampSkillInfo(formation)
    if row then table.insert(lines, skill(formation, row)) end
  end
  return lines, table.concat(formations, '. ') .. '\n' .. Ui.say('Partner_StampsNote')
end
