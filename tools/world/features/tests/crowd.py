"""A crowd of players and foxes around the role, who run about and fight each other. It does the same each time."""
import math
import random

from feature import command
from features import movement, skills, units

FIRST = 5000  # of its identities
FOX, BITE = 2003, 21000101
SKILLS = [20010101, 20010121, 20010122, 20010123, 20010124]
STURDY = {"Hp": 100_000, "MaxHp": 100_000}  # nobody dies
REACH = 14  # from the role, along each axis
BEATS_OF_A_ROUND = 16
SHARE_OF_CASTS = 1 / 3

chance = random.Random(1)
members = []


def somewhere(session):
    x, y, z = session.role["position"]
    return [max(x + chance.uniform(-REACH, REACH), 0), y, max(z + chance.uniform(-REACH, REACH), 0)]


@command("crowd")
def arrive(session, players, npcs):
    """So many players and foxes come at once."""
    for is_player in chance.sample([True] * players + [False] * npcs, players + npcs):
        id = (FIRST + len(members), 1)
        members.append(id)
        if is_player:
            units.add_player(session, id, somewhere(session), STURDY)
        else:
            units.add_npc(session, id, FOX, somewhere(session), STURDY)


def fight(session, id):
    objects = session.world.objects
    own = objects[id]
    foes = [other for other in members if objects[other]["properties"]["Force"] != own["properties"]["Force"]]
    foe = min(foes, key=lambda other: math.dist(objects[other]["position"], own["position"]), default=id)
    if own["properties"]["Type"] == units.PLAYER:
        skill = chance.choice(SKILLS)
        skills.cast(session, id, skill, point=objects[foe]["position"])
    else:
        skill = BITE
        skills.release(session, id, skill, target=foe)
    skills.hurt(session, foe, id, skill)


@command("crowd acts")
def act(session, beat):
    """One beat: those whose turn it is cast or run elsewhere, and the role hurts one. Each has one turn in 16 beats."""
    acting = members[beat % BEATS_OF_A_ROUND::BEATS_OF_A_ROUND]
    for id in acting:
        if chance.random() < SHARE_OF_CASTS:
            fight(session, id)
        else:
            movement.motion(session, id, somewhere(session))
    if acting:
        skills.hurt(session, chance.choice(acting), session.role["id"], SKILLS[0])


@command("crowd leaves")
def leave(session):
    """All of it goes at once."""
    session.send_to_all(*map(session.world.remove_object, members))
    members.clear()
