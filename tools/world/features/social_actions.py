"""A social action lasts until the client ends it."""
from feature import answer

SOCIAL_ACTION, PLAY, BREAK = 553, 0, 1

PROPERTIES = {"ActionState": "dword"}


@answer(SOCIAL_ACTION, PLAY)
def play(session, action):
    session.send_to_all(session.world.change_object(session.role["id"], {"ActionState": action}))


@answer(SOCIAL_ACTION, BREAK)
def break_off(session, _action):
    play(session, 0)
