-- The page with a partner's skills.

local Items, Partners, Ui = require 'Items', require 'Partners', require 'Ui'

local TEACH = 55

local function price(skill, level) return Items.price_of(PartnerSkillData.GetPartnerSkillLevel(skill, level).cost) end

return function(partner)
  local lines = {}
  for _, id in ipairs(PartnerData.GetPartner(partner.itemId).skill_id) do
    local level, stars = Partners.level_in(partner, 'Skills', id), PartnerSkillData.GetPartnerNeedStar(id)
    local row, more = PartnerSkillData.GetPartnerSkillLevel(id, level), PartnerSkillData.ContainsPartnerSkillLevel(id, level + 1)
    local growth = more and Partners.needs('Partner_NeedsLevel', PartnerSkillData.GetPartnerSkillUpLevel(id, level + 1), partner.level) ..
      price(id, level + 1) or Ui.say('Forge_Highest')
    table.insert(lines, {
      icon = PartnerSkillData.GetPartnerSkllIcon(id), name = Ui.say('Partner_Skill', Ui.say(PartnerSkillData.GetPartnerSkilDes(id)), level),
      note = Ui.say(row.desc[1], row.formula[1]) .. '\n' .. Partners.needs('Partner_NeedsStars', stars, partner.star) .. growth,
      caption = more and 'Forge_Raise', act = function() Partners.send(TEACH, partner.itemId, id) end,
    })
  end
  return lines, Ui.say('Partner_SkillsNote')
end
