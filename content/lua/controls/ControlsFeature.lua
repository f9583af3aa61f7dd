local SkillBar = require 'SkillBar'

require('MainMenu').add { order = 11, text = 'SkillBar_Title', panel = 'SkillBarPanel' }

-- The fight panel fills its main slots from the genre's row.
local row_of = Patch.Original(SkillData, 'GetSkillGenreInfo')
local usual = {}  -- the rows' own skills, by genre
Patch.Set(SkillData, 'GetSkillGenreInfo', function(genre)
  local row = row_of(genre)
  if not row then return end
  usual[genre] = usual[genre] or { row.Skill01, row.Skill02, row.Skill03, row.Skill04 }
  for slot, skill in ipairs(SkillBar.skills(genre) or usual[genre]) do row['Skill0' .. slot] = skill end
  return row
end)
