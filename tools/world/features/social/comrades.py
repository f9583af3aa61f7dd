"""A team can swear to stand together. Its members then wear a common title, and grow closer with each foe."""
import records
from feature import answer, on
from features import store
from features.social.teams import MEMBERS
from tables import rows, table

COMRADES, SWEAR, RAISE, PART, ASK = 897, 1, 2, 3, 4
TITLE, FIRST_COLOUR, CLOSER = 15, 1, 10
NAMES = {int(row.get("ID")): row.get("Name") for row in rows("teammate_province_name")}
COLOURS = {int(row.get("TitleColor")): int(row.get("UpgradeCost")) for row in rows("comrade_upgrade_title_color_config")}

PROPERTIES = {"ComradeTeamGuid": "qword", "ComradeTitle": "string", "ComradeTeamMemberCount": "dword", "ComradeTitleColor": "dword"}

intimacy = {}  # by the roles' ids


def show(session, **changes):
    session.change_for_all(session.role["id"], **changes)


@answer(COMRADES, ASK)
def tell(session):
    session.send_custom(COMRADES, intimacy.get(session.rguid, 0))


@answer(COMRADES, SWEAR)
def swear(session, name):
    """Those who have sworn already only change their name."""
    role, members = session.role["properties"], len(records.rows(session, MEMBERS))
    if not role.get("ComradeTeamGuid"):
        if members < 2:
            return session.inform("Comrade_Alone")
        show(session, ComradeTeamGuid=role["RGuid"], ComradeTeamMemberCount=members, ComradeTitleColor=FIRST_COLOUR)
    show(session, ComradeTitle=f"{NAMES[name]},,", DisplayRoleTitle=TITLE)
    tell(session)


@answer(COMRADES, RAISE)
def raise_title(session):
    colour = session.role["properties"].get("ComradeTitleColor", 0) + 1
    if colour in COLOURS and store.charge(session, money=f"{store.COPPER}:{COLOURS[colour]}"):
        show(session, ComradeTitleColor=colour)
        tell(session)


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
