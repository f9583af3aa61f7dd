require('MainMenu').add { order = 61, text = 'Team_Title', panel = 'JoinGroupPanel' }

-- Else the next role would set out after the leader whom the last one has followed.
ClientEventManager.Instance:AddEventListener('Show_Panel', function(panel)
  if panel == 'LoginRolePanel' then TeamDataProvider.Clear() end
end)
