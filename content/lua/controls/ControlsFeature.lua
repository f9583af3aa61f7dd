local SkillBar = require 'SkillBar'

require('MainMenu').add { order = 11, text = 'SkillBar_Title', panel = 'SkillBarPanel' }

-- The fight panel fills its main slots from the genre's row.
local row_of = Patch.Original(SkillData, 'GetSkillGenreInfo')
Patch.Set(SkillData, 'GetSkillGenreInfo', function(genre)
  local row = row_of(genre)
  for slot, skill in ipairs(row and SkillBar.skills() or {}) do row['Skill0' .. slot] = skill end
  return row
end)
