"""Weddings and the passing on of skills. Both begin at another player's page, and whoever is asked agrees."""
import records
from feature import answer
from features import clock
from features.chat import find_player
from features.units import A_PLAYER, npc

BOND, WED, LEAVE, DRUNK, TEACH = 620, 1, 2, 3, 4
COUPLE, POWER = "CoupleRec", "ChuangongStatus"
TEACHES, LEARNS, SECONDS = 1, 2, 10  # as apprentice.xml has them
GARDEN, WEDDING = 4001, 15

SCENES = {GARDEN: {"properties": {"SceneType": WEDDING, "Name": "Wedding Garden", "Resource": "10610001"}, "arrival": [38, 0, 38]}}
OBJECTS = {GARDEN: [npc(2102, [40, 0, 43])]}
PROPERTIES = {"WeddingDrinkingCount": "dword", "WeddingLastDrinkingTime": "qword", POWER: "dword"}


@answer(BOND, WED)
def wed(session, rguid):
    partner = find_player(session, "RGuid", rguid)
    if not records.rows(session, COUPLE):
        records.append(session, COUPLE, [rguid, partner["Name"]])
        waiting = {"position": [41, 0, 38], "properties": {**A_PLAYER, "Name": partner["Name"], "RGuid": rguid, "Sex": partner["Sex"]}}
        session.world.scenes[GARDEN]["objects"][session.world.identify(waiting)] = waiting
    session.visit_scene(GARDEN)


@answer(BOND, LEAVE)
def leave(session):
    session.end_visit()


@answer(BOND, DRUNK)
def count_drink(session):
    drinks = session.role["properties"].get("WeddingDrinkingCount", 0)
    session.change_role(WeddingDrinkingCount=drinks + 1, WeddingLastDrinkingTime=int(clock.now()))


@answer(BOND, TEACH)
def teach(session, rguid):
    learner = next((one for one in session.world.objects.values() if one["properties"].get("RGuid") == rguid), None)
    if learner:
        pose(session, (session.role, TEACHES), (learner, LEARNS))
        session.later(SECONDS, pose, (session.role, 0), (learner, 0))


def pose(session, *poses):
    for one, power in poses:
        one["properties"][POWER] = power
        if tuple(one["id"]) in session.world.objects:  # the teacher may have gone elsewhere
            session.send_to_all(session.world.change_object(one["id"], {POWER: power}))
