"""A role's level, and what it looks like: the body that it was made with, and what it has chosen in the wardrobe."""
import records
from feature import answer, on
from features import attributes, items, store
from features.items import REQUEST
from tables import find, rows

WEAR_LOOK, WEAR_FRAME = 10, 15
BODIES = {(1, 1): "10010001", (1, 2): "10020001", (2, 1): "10010002", (2, 2): "10020002"}  # by job and sex
LEVELS = [int(row.get("UpgradeExp")) for row in rows("level")]  # the experience that each takes
ADDED_BY_A_LEVEL = {"MaxHp": 50, "Atk": 3, "Def": 2}
FRAMES, WORN_AS = "frame_rec", {"1": "HeadFrame", "2": "ChatFrame"}  # by "BigType"

PROPERTIES = dict.fromkeys(WORN_AS.values(), "qword")
RECORDS = {FRAMES: ["qword"]}
ROLE = {"properties": dict.fromkeys(WORN_AS.values(), 0)}


attributes.sources.append(lambda session: [
    {name: amount * session.role["properties"]["Level"] for name, amount in ADDED_BY_A_LEVEL.items()}])


@on("created")
def choose_body(session, job, sex):
    session.role["properties"].update(Job=job, Sex=sex, Resource=BODIES[job, sex], WeaponClothing=job)


def learn(session, experience):
    role = session.role["properties"]
    level, experience = role["Level"], role.get("PlayerExp", 0) + experience
    while level < len(LEVELS) and experience >= LEVELS[level - 1]:
        experience -= LEVELS[level - 1]
        level += 1
    if level != role["Level"]:
        session.change_for_all(session.role["id"], Level=level)
        attributes.update(session)
        if not role.get("Dead"):
            session.change_for_all(session.role["id"], Hp=role["MaxHp"], HpRatio=100)
        session.inform("Role_Risen", level)
        session.announce("risen")
    session.change_role(PlayerExp=experience)


def owns(session, jewelry):
    return all(items.count(session, int(one.get("ItemID"))) for one in rows("fashion_jewelry") if one.get("Jewelry") in jewelry.split(","))


@on("tick")
def check_jewelry(session):
    """Nobody wears what has left his bag."""
    if not owns(session, session.role["properties"].get("jewelry", "")):
        session.change_for_all(session.role["id"], jewelry="")


@answer(REQUEST, WEAR_LOOK)
def wear_look(session, outfit, cuts, jewelry):
    """Another colour and the mending of cuts have a price. Jewellery is worn by who has it in the bag."""
    worn = session.role["properties"]
    row = next((row for row in rows("fashion") if int(row.get("UnicID")) == outfit), {})
    dyed = outfit != worn.get("clothing", 0)
    mended = set(filter(None, worn.get("tailor", "").split(","))) - set(cuts.split(","))
    if not owns(session, jewelry):
        return session.inform("Refused_Items")
    price = ",".join(filter(None, [row.get("ColorItem") if dyed else "", row.get("ResetItem") if mended else ""]))
    if store.charge(session, price, row.get("ColorMoney") if dyed else ""):
        session.change_for_all(session.role["id"], clothing=outfit, tailor=cuts, jewelry=jewelry)


@answer(REQUEST, WEAR_FRAME)
def wear_frame(session, frame):
    """Buys it, if need be. What is worn already is taken off."""
    row = find("frame", UnicID=frame)
    if not records.has(session, FRAMES, frame):
        item = f"{row.get('ItemId')}:1" if row.get("ItemId") else ""
        if not store.charge(session, item, f"{row.get('CapitalId', 0)}:{row.get('Capitalnum', 0)}"):
            return
        records.append(session, FRAMES, [frame])
    kind = WORN_AS[row.get("BigType")]
    now = session.role["properties"][kind]
    session.change_for_all(session.role["id"], **{kind: 0 if now == frame else frame})
