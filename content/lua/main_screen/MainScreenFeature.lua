-- Keeps the quests' marks on the map up to date, and offers the jump points of the scenes that have any.

local events = ClientEventManager.Instance

events:AddEventListener('UpdateMapTaskNpcIcon', function() MapDataProvider.OnUpdateMapTaskNpcIcon() end)

events:AddEventListener('SceneLoaded', function()
  if PlayerSnatch.GetSceneLevelByID(GameSceneManager.Instance.SceneId) > 0 then
    require('Ui').open('JumpLocationPointerPanel')
  end
end)
