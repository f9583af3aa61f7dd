"""A server that does as it likes, for the monkey's test."""
import random

from feature import command
from features.skills import cast, hurt, release
from features.units import NPC, NPCS, add_npc, add_player

A_SKILL = 20010121
STRANGERS = [(number, 1) for number in range(50_000, 50_008)]  # few, so that a scene doesn't fill up


def drop(session, _dice):
    session.writer.close()


def stall(session, _dice):
    session.silent = True


def change_scene(session, dice):
    session.change_scene(dice.choice([1001, 1002]))


def near(session, dice):
    x, y, z = session.role["position"]
    return [x + dice.uniform(-6, 6), y, z + dice.uniform(-6, 6)]


def strangers(session):
    return [id for id in STRANGERS if id in session.world.objects]


def bring(session, dice):
    id = dice.choice(STRANGERS)
    if id in session.world.objects:
        session.send(session.world.remove_object(id))
    if dice.random() < 0.3:
        add_player(session, id, near(session, dice))
    else:
        add_npc(session, id, dice.choice(sorted(NPCS)), near(session, dice))


def remove(session, dice):
    for id in dice.sample(strangers(session), k=min(2, len(strangers(session)))):
        session.send(session.world.remove_object(id))


def stir(session, dice):
    for id in strangers(session):
        is_npc = session.world.objects[id]["properties"]["Type"] == NPC
        if dice.random() < 0.5:
            session.send(session.world.move_object(id, near(session, dice)))
        elif dice.random() < 0.5:
            (release if is_npc else cast)(session, id, A_SKILL, point=session.role["position"])
        else:
            hurt(session, id, session.role["id"], A_SKILL, dice.choice([10, 100]))


@command("mischief")
def mischief(session, dice):
    """Does one thing that the number `dice` chooses, if a client is in a scene."""
    dice = random.Random(dice)
    if session.sees_scene and not session.silent and not session.writer.is_closing():
        dice.choice([drop, stall, change_scene, bring, bring, bring, remove, stir, stir])(session, dice)


@command("behave")
def behave(session):
    """Answers again, and forgets whom it has brought."""
    session.silent = False
    for scene in session.world.scenes.values():
        for id in STRANGERS:
            scene["objects"].pop(id, None)
