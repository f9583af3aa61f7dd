require('MainMenu').add { order = 30, text = 'Partner_Title', panel = 'PartnerBattlePanel' }
