-- The server answers about achievements under the id of the requests.

local ACHIEVEMENTS = 888

require('MainMenu').add { order = 21, text = 'UI_Achievements', panel = 'AchievementPanel' }

return { messages = { [ACHIEVEMENTS] = function(values) AchievementDataProvider.GetSeverAchievementData(values) end } }
