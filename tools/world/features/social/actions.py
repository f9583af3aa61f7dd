"""A social action lasts until the client ends it. An embrace takes whoever stands nearest, and who always agrees."""
import math

from feature import answer, on
from features import movement
from features.movement import NOBODY
from tables import table
from world import custom

SOCIAL_ACTION, PLAY, BREAK = 553, 0, 1
CHAT, ACTION_BUBBLE = 150, 27
EMBRACE, ASKS, AGREES = 13, 2, 3
NEAR, SEES_GESTURES = 3, 12  # metres
ALONE = {"IsLinked": 0, "SnsActivity": 0, "SnsActStep": 0, "SnsActObj": NOBODY}

PROPERTIES = {"ActionState": "dword", "IsLinked": "byte", "SnsActivity": "dword", "SnsActStep": "dword", "SnsActObj": "object"}


def players_around(session, distance):
    """The nearest first."""
    role = session.role
    away = lambda one: math.dist(one["position"], role["position"])
    return sorted((one for one in session.world.objects.values()
                   if "RGuid" in one["properties"] and one is not role and away(one) <= distance), key=away)


def show_bubble(session, action, other):
    session.send_to_all(custom(CHAT, [ACTION_BUBBLE, ("object", session.role["id"]), ("object", other["id"]), action]))


def embrace(session):
    """True when it begins."""
    end_embrace(session)  # with somebody else
    if not movement.may_begin(session):
        return False
    role = session.role
    near = players_around(session, NEAR)
    partner = next((one for one in near if not movement.has_hold(session, one["id"])), None)
    if not partner:
        session.inform(*("Bond_HandsFull", near[0]["properties"]["Name"]) if near else ["Team_Nobody"])
        return False
    for one, other, step in ((role, partner, ASKS), (partner, role, AGREES)):
        session.change_for_all(one["id"], IsLinked=1, SnsActivity=EMBRACE, SnsActStep=step)
        session.change_for_all(one["id"], SnsActObj=other["id"])
    show_bubble(session, EMBRACE, partner)
    return True


@answer(SOCIAL_ACTION, PLAY)
def play(session, action):
    is_gesture = action in table("social_action_view")  # not what only looks like work, as picking leaves does
    if is_gesture:
        session.announce("getting up")
    if action == EMBRACE:
        has_begun = embrace(session)
    elif has_begun := not action or movement.may_begin(session):
        session.change_for_all(session.role["id"], ActionState=action)
        if is_gesture and table("social_action_view")[action].get("BubbleText"):
            for other in players_around(session, SEES_GESTURES)[:1]:
                show_bubble(session, action, other)
    if is_gesture and has_begun:
        session.announce("gesture")


@answer(SOCIAL_ACTION, BREAK)
def break_off(session, action):
    """Something else may have begun while a gesture was still ending."""
    if action == EMBRACE:
        end_embrace(session)
    elif action == session.role["properties"].get("ActionState"):
        play(session, 0)


@on("entered")
def end_gesture(session):
    """None goes on in another scene, or after a lost connection."""
    if session.role["properties"].get("ActionState"):
        play(session, 0)


@on("beaten")
@on("leaving")
def end_embrace(session, *_by):
    partner = tuple(session.role["properties"].get("SnsActObj", NOBODY))
    for id in (tuple(session.role["id"]), partner) if partner != NOBODY else ():
        if id in session.world.objects:
            session.change_for_all(id, **ALONE)


@on("moved")
def take_partner_along(session):
    """Whoever is held is set down where the holder has gone."""
    partner = session.world.objects.get(tuple(session.role["properties"].get("SnsActObj", NOBODY)))
    if partner:
        partner["position"] = session.role["position"]
