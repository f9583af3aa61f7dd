require('MainMenu').add { order = 62, text = 'Social_Title', panel = 'SocialActionPanel' }
