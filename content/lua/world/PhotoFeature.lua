-- Who looks up into the rain is offered to take photographs.
ClientEventManager.Instance:AddEventListener('OnGoBlowRainState', function() require('Ui').open('paizPanel') end)
