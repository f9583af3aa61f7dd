"""The partners of the formation join the role's fights: they stay beside it, strike when their anger is full, and can fall."""
import math

from feature import answer, command, on
from features import movement, skills, units
from features.dungeons import tell_damage
from features.growth import companions
from features.places import duels
from tables import find, table

PARTNER, STRIKE, NEWS = 510, 207, 600  # the first two are the client's
SWITCH_FORMATION, BRING_BACK = 10, 33
JOINS, FALLS, REVIVES = 0, 1, 3
COMPANION, BODY_SECONDS = 2006, 3
FULL, ANGER_OF_A_HIT = 100, 10
WITHOUT_PARTNERS = "2"  # a scene's "DisplayType"
ALL_PARTNERS = "-1"  # in "LockPartner"
OF_THE_ROLE = {"MasterLevel": "Level", **{name: name for name in (
    "TeamID", "GuildGuid", "EvilValue", "PKStatus", "PKOpponent", "ForceState")}}
BESIDE_THE_ROLE = (-1.5, 1.5)  # metres to its right
LEFT_BEHIND = 6  # metres, by a jump or the like
IN_PLACE = 0.1

PROPERTIES = {"MasterLevel": "dword"}

anger_of, fallen = {}, set()  # by body
out = {}  # the objects of the scene in which a body is


def body(session, partner):
    return partner, session.role["id"][0]


def is_fighting(session):
    return session.role["properties"].get("LogicState") == 1


def sides(session):
    """The places at the role's left and right."""
    x, y, z = session.role["position"]
    facing = session.role.get("orient", 0)
    return [[x + math.cos(facing) * right, y, z - math.sin(facing) * right] for right in BESIDE_THE_ROLE]


def of_the_role(session):
    """By what players tell whether they can fight a partner."""
    return {name: session.role["properties"].get(its, 0) for name, its in OF_THE_ROLE.items()}


def may_join(session, partner):
    """Some scenes have no partners, some scenes and dungeons keep some or all out, and a practice has those of some types."""
    place = session.world.scene["ID"]
    rule = table("partner_scene")[int(table("scene", "scene_battle")[place].get("PartnerScene", 1))]
    dungeon, practice = find("chapter", SceneId=place), find("Partner_Ation", Scene=place)
    locked = {id for row in (rule, dungeon) if row is not None for id in row.get("LockPartner", "").split(",")}
    return (rule.get("DisplayType") != WITHOUT_PARTNERS and not locked & {str(partner), ALL_PARTNERS}
            and (practice is None or companions.CATALOGUE[partner].get("Type", "0") in practice.get("PartnerType").split(",")))


def standing(session):
    """The bodies in the role's formation."""
    bodies = [body(session, partner) for partner in companions.in_formation(session)]
    return [id for id in bodies if out.get(id) is session.world.objects and id not in fallen]


@command("partner anger")
def set_anger(session, partner, anger):
    """A partner is in the fight, with that many percent of its anger."""
    id = body(session, partner)
    anger_of[id] = min(anger, FULL)
    session.send_custom(NEWS, JOINS, ("object", id), ("int64", partner), anger_of[id])


def tell_anger(session):
    """Not of who has fallen: to the client it would be back in the fight."""
    for partner in companions.in_formation(session):
        id = body(session, partner)
        if id in anger_of and id not in fallen and may_join(session, partner):
            set_anger(session, partner, anger_of[id])


@on("ready")
def remind(session):
    """The client has forgotten them with the former scene."""
    tell_anger(session)


@on("hit")
def join_in(session, _victim, _skill):
    for place, partner in enumerate(companions.in_formation(session)):
        id = body(session, partner)
        if id in fallen or not may_join(session, partner):
            continue
        if id not in out:
            out[id] = session.world.objects
            its = companions.traits(session, partner)
            its.update(of_the_role(session), Resource=str(partner), NpcName=str(partner), Hp=its["MaxHp"], MasterID=session.role["id"],
                       MasterName=session.role["properties"]["Name"], LogicState=1)
            its = units.npc(COMPANION, sides(session)[place], **its)
            session.send_to_all(session.world.add_object({"id": list(id), "orient": session.role.get("orient", 0), **its}))
        set_anger(session, partner, anger_of.get(id, 0) + ANGER_OF_A_HIT)


@on("raised")
def grow(session, partner):
    """Also in the middle of a fight, where it keeps its share of health."""
    id = body(session, partner)
    if id in standing(session):
        one, now = session.world.objects[id], companions.traits(session, partner)
        before = dict(one["properties"])
        session.change_for_all(id, **now, Hp=max(before["Hp"] * now["MaxHp"] // before["MaxHp"], 1))
        if now["PartnerFashionID"] != before["PartnerFashionID"]:  # which the client follows only in who appears
            session.send_to_all(session.world.remove_object(id), session.world.add_object(one))


@on("tick")
def change_sides(session):
    """With the role, as it comes to another team or makes peace."""
    now = of_the_role(session)
    for id in standing(session):
        if not now.items() <= session.world.objects[id]["properties"].items():
            session.change_for_all(id, **now)  # all: the client looks at the partner again by the last of them


@on("moved")
def follow(session):
    """Each to the nearer side, so that they don't cross when the role turns. Nobody runs where the role hasn't."""
    free = sides(session)
    for id in standing(session) if session.sees_scene else []:
        stands = session.world.objects[id]["position"]
        place = min(free, key=lambda place: math.dist(place, stands))
        free.remove(place)
        if math.dist(place, stands) > LEFT_BEHIND:
            movement.locate(session, id, place, session.role.get("orient", 0))
        elif math.dist(place, stands) > IN_PLACE:
            movement.motion(session, id, place, speed=session.role["properties"]["MoveSpeed"])


def leave(session, id):
    session.server.remove(out.pop(id, {}), id)


@on("entered")
@on("tick")
def rest(session):
    """They leave with the fight, the scene, the role or their place in the formation."""
    own, stay = session.role["id"][0], standing(session) if is_fighting(session) else []
    for id, objects in list(out.items()):
        if (id[1] == own and id not in stay and id not in fallen) or (id[1], 1) not in objects:
            leave(session, id)


@on("fallen")
def fall(session, id):
    fallen.add(id)
    anger_of[id] = 0
    session.send_custom(NEWS, FALLS, 1, ("object", id))
    session.later(BODY_SECONDS, leave, id)


@answer(PARTNER, BRING_BACK)
def bring_back(session):
    """After the fight. The news also lights the buttons of those who weren't let into it."""
    if not is_fighting(session):
        fallen.difference_update([id for id in fallen if id[1] == session.role["id"][0]])
        session.send_custom(NEWS, REVIVES)


@answer(PARTNER, SWITCH_FORMATION)
def switch_formation(session, number):
    session.change_role(PartnerFormation=number)
    session.announce("regrouped")
    tell_anger(session)


@answer(STRIKE)
def strike(session, partner, *aim):
    """Its first skill, round it or where the player has aimed. One that isn't out strikes from where the role is."""
    id = body(session, partner)
    if anger_of.get(id) != FULL:
        return
    skill, striker = companions.first_skill(partner), id if id in session.world.objects else tuple(session.role["id"])
    cast = skills.begin(session.world, striker, skill, point=list(aim) if any(aim) else None)
    struck = skills.victims(session.world, striker, skill)
    if striker == id:
        session.send_to_all(cast)
        skills.release(session, id, skill, point=list(aim) if any(aim) else None)
    elif not struck:
        return session.inform("Partner_NobodyNear")
    for victim in struck:
        duels.provoke(session, victim)
        skills.wound(session, victim, striker, skill, companions.power(session, partner), companions.traits(session, partner)["Atk"])
    tell_damage(session)
    set_anger(session, partner, 0)
