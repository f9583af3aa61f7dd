-- The page with the formations' stamps and skills.

local Items, Partners, Ui = require 'Items', require 'Partners', require 'Ui'

local CHANGE_SKILL, SET, IMPROVE = 61, 62, 63
local SKILLS, STAMPS = 'deployment_skill_rec', 'deployment_rec'
local ICONS = { [0] = 'Textures/Item/stamp_attack', 'Textures/Item/stamp_defence' } -- by the stamps' type
local PACK = StaticDataType.STATIC_DATA_PARTNER_STAMP

-- The role has the choice of all stamps that suit its job.
local function choose(formation, slot)
  local job, choices = RolePropQueryMgr.Job, {}
  for place = 0, 1 do
    for _, stamp in ipairs(PartnerData.GetRecommendStamp(job, place) or {}) do
      local bonus = Items.bonus(PACK, PartnerData.GetPartnerStampItem(stamp).pack)
      table.insert(choices, {
        id = stamp, text = Ui.say('Partner_Recommended', Items.price(stamp .. ':1'), Ui.say(PartnerData.GetRecommednDesc(job, place)), bonus),
        take = function() Partners.send(SET, formation, slot, stamp) end,
      })
    end
  end
  Ui.open('SelectItemPanel', choices)
end

local function empty(formation, slot, level)
  return {
    name = Ui.say('Partner_Slot', formation, slot), caption = 'Partner_Set',
    note = Partners.needs('Gem_Opens', level, RolePropQueryMgr.Level) .. Ui.say('Gem_Empty'),
    act = function()
      if RolePropQueryMgr.Level < level then return Ui.tip('Refused_Level', level) end
      choose(formation, slot)
    end,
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
    note = (now and Ui.say('Partner_Force', Ui.say(PartnerSkillData.GetPartnerSkilDes(now)),
                           PartnerSkillData.GetPartnerSkillLevel(now, 1).formula[1]) or Ui.say('Gem_Empty')) .. '\n' ..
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
