"""A social action lasts until the client ends it. An embrace takes whoever stands nearest, and who always agrees."""
import math

from feature import answer
from world import custom

SOCIAL_ACTION, PLAY, BREAK = 553, 0, 1
CHAT, ACTION_BUBBLE = 150, 27
EMBRACE, ASKS, AGREES, NEAR = 13, 2, 3, 3
NOBODY = [0, 0]

PROPERTIES = {"ActionState": "dword", "SnsActivity": "dword", "SnsActStep": "dword", "SnsActObj": "object"}


def change(session, id, **properties):
    session.send_to_all(session.world.change_object(id, properties))


def embrace(session):
    role = session.role
    distance = lambda one: math.dist(one["position"], role["position"])
    others = [one for one in session.world.objects.values() if "RGuid" in one["properties"] and one is not role and distance(one) <= NEAR]
    if not others:
        return
    partner = min(others, key=distance)
    for one, other, step in ((role, partner, ASKS), (partner, role, AGREES)):
        change(session, one["id"], SnsActivity=EMBRACE, SnsActStep=step)
        change(session, one["id"], SnsActObj=other["id"])
    session.send_to_all(custom(CHAT, [ACTION_BUBBLE, ("object", role["id"]), ("object", partner["id"]), EMBRACE]))


@answer(SOCIAL_ACTION, PLAY)
def play(session, action):
    if action == EMBRACE:
        return embrace(session)
    change(session, session.role["id"], ActionState=action)


@answer(SOCIAL_ACTION, BREAK)
def break_off(session, _action):
    partner = session.role["properties"].get("SnsActObj", NOBODY)
    if list(partner) != NOBODY:
        for id in (session.role["id"], partner):
            change(session, id, SnsActivity=0, SnsActStep=0, SnsActObj=NOBODY)
    play(session, 0)
