"""A team can swear to stand together. Its members then wear a common title, and grow closer with each foe."""
import itertools

import records
from feature import answer, on
from features import store
from features.social.teams import MEMBERS, mates
from tables import rows, table

COMRADES, SWEAR, RAISE, PART, ASK = 897, 1, 2, 3, 4
TITLE, FIRST_COLOUR, CLOSER = 15, 1, 10
NAMES = {int(row.get("ID")): row.get("Name") for row in rows("teammate_province_name")}
COLOURS = {int(row.get("TitleColor")): int(row.get("UpgradeCost")) for row in rows("comrade_upgrade_title_color_config")}

PROPERTIES = {"ComradeTeamGuid": "qword", "ComradeTitle": "string", "ComradeTeamMemberCount": "dword", "ComradeTitleColor": "dword"}

intimacy = {}  # by the roles' ids
new_bonds = itertools.count(1)


def comrades_of(session):
    """The worlds of their roles, its own among them, also of who is away."""
    bond = session.role["properties"].get("ComradeTeamGuid")
    return [world for world in session.server.worlds.values()
            if bond and world.role and world.role["properties"].get("ComradeTeamGuid") == bond]


def show(session, world, **changes):
    """Changes what he wears, and what his panel tells."""
    session.server.change(world.role, **changes)
    session.server.reach(world, tell)


@answer(COMRADES, ASK)
def tell(session):
    session.send_custom(COMRADES, intimacy.get(session.rguid, 0))


@answer(COMRADES, SWEAR)
def swear(session, name):
    """It binds those of the team who have no comrades yet. Those who have sworn already only change their name."""
    if not comrades_of(session):
        bound = [one for one in mates(session) if comrades_of(one)]
        members = len(records.rows(session, MEMBERS)) - len(bound)
        if members < 2:
            return session.inform("Comrade_Alone")
        bond = next(new_bonds)
        for one in (session, *mates(session)):
            if one not in bound:
                show(session, one.world, ComradeTeamGuid=bond, ComradeTeamMemberCount=members, ComradeTitleColor=FIRST_COLOUR)
    for world in comrades_of(session):
        show(session, world, ComradeTitle=f"{NAMES[name]},,", DisplayRoleTitle=TITLE)
        if world is not session.world:
            session.server.reach(world, hear, "Comrade_Sworn", session.role["properties"]["Name"], NAMES[name])


def hear(session, *news):
    session.inform(*news)


@answer(COMRADES, RAISE)
def raise_title(session):
    colour = session.role["properties"].get("ComradeTitleColor", 0) + 1
    if colour in COLOURS and store.charge(session, money=f"{store.COPPER}:{COLOURS[colour]}"):
        for world in comrades_of(session):
            show(session, world, ComradeTitleColor=colour)


@answer(COMRADES, PART)
def part(session):
    leave_comrades(session)
    stand_alone(session, session.world)


def stand_alone(session, world):
    intimacy.pop(world.role["properties"]["RGuid"], None)
    show(session, world, ComradeTeamGuid=0, ComradeTeamMemberCount=0, ComradeTitleColor=0, ComradeTitle="", DisplayRoleTitle=0)


@on("deleted")
def leave_comrades(session):
    """Their title tells how many they are, and nobody is a comrade alone."""
    members = session.role["properties"].get("ComradeTeamMemberCount", 0) - 1
    for world in comrades_of(session):
        if world is not session.world:
            show(session, world, ComradeTeamMemberCount=members) if members > 1 else stand_alone(session, world)
            session.server.reach(world, hear, "Comrade_Parted", session.role["properties"]["Name"])


@on("killed")
def grow_closer(session, _id):
    role = session.role["properties"]
    if role.get("ComradeTeamGuid"):
        close = intimacy[role["RGuid"]] = intimacy.get(role["RGuid"], 0) + CLOSER
        found = [int(row.get("IntiBenefits")) for row in table("team_extra_reward").values() if close >= int(row.get("Intimacy"))]
        store.pay(session, store.COPPER, -max(found, default=0))
