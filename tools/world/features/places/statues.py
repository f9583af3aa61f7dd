"""A hero's statue in the Fox Forest. Each way to worship it is rewarded once."""
import records
from feature import answer
from features import store
from features.units import ALIVE, NPC, VILLAGERS
from tables import table

WORSHIP = 663
REWARDS = ["FreeAwardID", "ConsumeAwardID"]  # by the way, from 1 on; the second costs gold

PROPERTIES = {"StatueId": "qword", "DisplayRoleTitle": "qword", "GuildName": "string"}
RECORDS = {"worship_rec": ["dword", "dword", "dword"]}  # the statue, and whether it was worshipped in each way
OBJECTS = {1002: [{"position": [6, 0, 8], "properties": {
    **ALIVE, "Type": NPC, "ConfigID": 2009, "Name": "Mika", "NpcName": "Mika", "GuildName": "Fox Lantern", "DisplayRoleTitle": 13,
    "Script": "StatueNpc", "StatueId": 1, "Resource": "10020001Statue", "Level": 1, "NpcType": 1, "Force": VILLAGERS}}]}


@answer(WORSHIP)
def worship(session, statue, way):
    row = table("statue")[statue]
    if not records.has(session, "worship_rec", statue):
        records.append(session, "worship_rec", [statue, 0, 0])
    price = int(row.get("CostValue")) if way == 2 else 0
    if not records.cells_of(session, "worship_rec", statue)[way] and store.charge(session, money=f"{store.GOLD}:{price}"):
        records.change(session, "worship_rec", statue, way, 1)
        store.present(session, store.reward(row.get(REWARDS[way - 1])))
