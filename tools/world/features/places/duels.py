"""Players who fight each other: the mode that each picks, those who hit back, and the evil of killing."""
from feature import answer, on
from features.social.guild_offices import is_hunted
from features.units import PLAYER
from tables import rows, table

COMBAT, MODE, SPARE = 665, 1, 2  # from the client
PEACE, JUSTICE, FREE = 1, 2, 3
EVIL = 3  # an "EvilType"
SECONDS_OF_EVIL = 60  # after which a kill is forgiven
RULE = table("pk_mode_rule")[1]
SHARED = {"TeamProtect": "TeamID", "GuildProtect": "GuildGuid"}  # those who have this in common are spared at 0

PROPERTIES = dict.fromkeys(SHARED, "dword")


def is_evil(player):
    [band] = [row.get("EvilValue") for row in rows("pk_mode_rule") if row.get("EvilType") == str(EVIL)]
    return player["properties"].get("EvilValue", 0) >= int(band.split("-")[0])


def is_answered(victim, attacker):
    """Whether the victim may hit back."""
    return [victim["properties"].get("RGuid", 0)] in attacker.get("records", {}).get("fight_back_rec", [])


def are_opponents(own, other):
    """Members of the two camps of a battle, or in a duel. A partner has its role's opponent."""
    camps = {one["properties"].get("SFCamp", 0) for one in (own, other)}
    return len(camps) == 2 and 0 not in camps or other["properties"].get("PKOpponent", 0) == own["properties"].get("RGuid")


def owner_of(world, one):
    """The role that a companion belongs to; anybody else is his own master."""
    return world.objects.get(tuple(one["properties"].get("MasterID", ())), one)


def can_fight(world, own, other):
    """The client decides it alike."""
    own, owner = owner_of(world, own), owner_of(world, other)
    if own is owner or {own["properties"].get("Type"), owner["properties"].get("Type")} != {PLAYER}:
        return False
    if is_answered(own, other) or are_opponents(own, other):
        return True
    facts, others = own["properties"], owner["properties"]
    is_spared = any(not facts.get(protection) and facts.get(group) and facts[group] == others.get(group)
                    for protection, group in SHARED.items())
    is_new = all(one["properties"].get("Level", 0) < int(RULE.get("LevelProtect")) for one in (other, owner))
    is_free_partner = other is not owner and others.get("PKStatus") == FREE  # which also the peaceful can fight
    wants = (facts.get("PKStatus") == FREE or facts.get("PKStatus") == JUSTICE and (is_evil(owner) or is_evil(own))
             or facts.get("PKStatus") == PEACE and is_free_partner or is_hunted(others.get("GuildGuid"), by=facts.get("GuildGuid")))
    return wants and not is_spared and not is_new and str(world.scene_id) in RULE.get("AttackScene").split(",")


@answer(COMBAT, MODE)
def choose_mode(session, mode):
    if mode == PEACE and session.role["properties"].get("EvilValue", 0) >= int(RULE.get("SwitchPeace")):
        return session.inform("Duel_TooEvil")
    session.change_for_all(session.role["id"], PKStatus=mode)


@answer(COMBAT, SPARE)
def spare(session, protection):
    """Or no longer."""
    if protection in SHARED:
        session.change_for_all(session.role["id"], **{protection: int(not session.role["properties"].get(protection))})


def provoke(session, victim):
    """Before the damage, with which the victim's client shows whether it is a foe's. Who hits back is no attacker, unless the other
    has made peace meanwhile and couldn't defend himself."""
    role, other = session.role, owner_of(session.world, session.world.objects[victim])
    if are_opponents(role, other) or not can_fight(session.world, role, other):
        return
    is_first = not is_answered(role, other) and not is_answered(other, role)
    if is_first or not can_fight(session.world, other, role):
        session.send_to_all(session.world.add_rows(role["id"], "fight_back_rec", [[other["properties"].get("RGuid", 0)]]))


def reconcile(session, other):
    """They hit each other back no longer."""
    for one, foe in ((session, other), (other, session)):
        grudges = one.world.rows_of(one.role["id"], "fight_back_rec")
        if [foe.rguid] in grudges:
            one.send_to_all(one.world.remove_row(one.role["id"], "fight_back_rec", grudges.index([foe.rguid])))


@on("killed")
def become_evil(session, id):
    role, other = session.role, session.world.objects[id]
    if other["properties"].get("Type") == PLAYER and is_answered(other, role) and not is_evil(other):
        change_evil(session, int(RULE.get("KillEvilValue")))
        session.later(SECONDS_OF_EVIL, change_evil, -int(RULE.get("KillEvilValue")))


def change_evil(session, by):
    evil = session.role["properties"].get("EvilValue", 0) + by
    session.change_for_all(session.role["id"], EvilValue=max(0, min(evil, int(RULE.get("MaxEvilValue")))))


@on("entering")
def make_peace(session):
    session.role.get("records", {}).get("fight_back_rec", []).clear()
