"""A team can swear to stand together. Its members then wear a common title, and grow closer with each foe."""
import records
from feature import answer, on
from features import store
from features.social.chat import playing
from features.social.teams import MEMBERS, mates
from tables import rows, table

COMRADES, SWEAR, RAISE, PART, ASK = 897, 1, 2, 3, 4
TITLE, FIRST_COLOUR, CLOSER = 15, 1, 10
NAMES = {int(row.get("ID")): row.get("Name") for row in rows("teammate_province_name")}
COLOURS = {int(row.get("TitleColor")): int(row.get("UpgradeCost")) for row in rows("comrade_upgrade_title_color_config")}

PROPERTIES = {"ComradeTeamGuid": "qword", "ComradeTitle": "string", "ComradeTeamMemberCount": "dword", "ComradeTitleColor": "dword"}

intimacy = {}  # by the roles' ids


def comrades_of(session):
    """The sessions of those who play, its own among them."""
    bond = session.role["properties"].get("ComradeTeamGuid")
    return [one for one in playing(session) if bond and one.role["properties"].get("ComradeTeamGuid") == bond]


def show(session, **changes):
    session.change_for_all(session.role["id"], **changes)


@answer(COMRADES, ASK)
def tell(session):
    session.send_custom(COMRADES, intimacy.get(session.rguid, 0))


@answer(COMRADES, SWEAR)
def swear(session, name):
    """It binds the whole team. Those who have sworn already only change their name."""
    members = len(records.rows(session, MEMBERS))
    if not comrades_of(session):
        if members < 2:
            return session.inform("Comrade_Alone")
        for one in (session, *mates(session)):
            if not comrades_of(one):
                show(one, ComradeTeamGuid=session.rguid, ComradeTeamMemberCount=members, ComradeTitleColor=FIRST_COLOUR)
    for one in comrades_of(session):
        show(one, ComradeTitle=f"{NAMES[name]},,", DisplayRoleTitle=TITLE)
        tell(one)
        if one is not session:
            one.inform("Comrade_Sworn", session.role["properties"]["Name"], NAMES[name])


@answer(COMRADES, RAISE)
def raise_title(session):
    colour = session.role["properties"].get("ComradeTitleColor", 0) + 1
    if colour in COLOURS and store.charge(session, money=f"{store.COPPER}:{COLOURS[colour]}"):
        for one in comrades_of(session):
            show(one, ComradeTitleColor=colour)
            tell(one)


@answer(COMRADES, PART)
def part(session):
    intimacy.pop(session.rguid, None)
    show(session, ComradeTeamGuid=0, ComradeTeamMemberCount=0, ComradeTitleColor=0, ComradeTitle="", DisplayRoleTitle=0)
    tell(session)


@on("killed")
def grow_closer(session, _id):
    role = session.role["properties"]
    if role.get("ComradeTeamGuid"):
        close = intimacy[role["RGuid"]] = intimacy.get(role["RGuid"], 0) + CLOSER
        found = [int(row.get("IntiBenefits")) for row in table("team_extra_reward").values() if close >= int(row.get("Intimacy"))]
        store.pay(session, store.COPPER, -max(found, default=0))
