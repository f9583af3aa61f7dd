"""The role, the NPCs of the first scene, and the commands that bring more NPCs and players."""
from feature import command
from tables import table

PLAYER, NPC = 2, 4  # "Type"
PLAYERS, MONSTERS, VILLAGERS = 1, 2, 3  # "Force"

PROPERTIES = {
    **dict.fromkeys(["Name", "NpcName", "MasterName", "Script", "Resource", "jewelry", "tailor", "WorldTeamScene"], "string"),
    **dict.fromkeys([
        "Type", "Level", "Job", "Sex", "Dead", "VipLevel", "TeamID", "FightingCapacity", "PartnerScene", "LogicState",
        "HandleType", "ShowingIndex", "IsAlone", "NpcState", "Stamina", "SP", "MaxSP", "NpcType", "Force", "ForceState",
        "HpRatio", "MaxWill", "DefaultHide", "CantBeLtdLock", "ExclusiveTeamID", "SitDownMax", "clothing"], "dword"),
    **dict.fromkeys(["ShowingState", "PKStatus", "PKModel", "CurState", "SubState", "RoleHide", "ControllerState",
                     "GroupPKCamp", "TeamPKCamp", "SFCamp"], "byte"),
    **dict.fromkeys(["ConfigID", "RGuid", "Hp", "MaxHp", "Mp", "MaxMp", "LeaderID", "PKOpponent", "ExclusiveGUID",
                     "TransfigurationModel"], "qword"),
    **dict.fromkeys(["TriggerRange", "sx", "sy", "sz", "ConvoyWERideRatio"], "float"),
    **dict.fromkeys(["LastObject", "MasterID", "SitDownObject"], "object"),
    "Camp": "word",
}
RECORDS = {"sit_down_rec": ["dword", "object"], "fight_back_rec": ["qword"]}

ALIVE = {"Hp": 100, "MaxHp": 100, "HpRatio": 100, "CurState": 1}  # an NPC in state 0 is still appearing
A_PLAYER = {**ALIVE, "Type": PLAYER, "Level": 12, "Job": 1, "Sex": 1, "Resource": "10010001", "Force": PLAYERS, "PKStatus": 1}  # peaceful

# Beside what the client's tables say of them.
NPCS = {
    2001: {"Name": "Training Post", "Force": MONSTERS},
    2002: {"Name": "Gatekeeper", "Level": 30, "NpcType": 0, "MoveSpeed": 2},
    2003: {"Name": "Wandering Fox", "Level": 3, "Force": MONSTERS},
    2004: {"Name": "Fox King", "Level": 10, "Force": MONSTERS, "NpcType": 3, "Will": 100, "MaxWill": 100},
    2006: {"Name": "Companion", "Force": PLAYERS, "NpcType": 4},
    2008: {"Name": "Barricade", "Force": MONSTERS},
    2101: {"Name": "Crate", "NpcType": 12, "HandleType": 1},
    2102: {"Name": "Bench", "NpcType": 12, "HandleType": 64, "SitDownMax": 2},
    2103: {"Name": "Box", "NpcType": 12, "HandleType": 1},
    2201: {"Name": "Poison Pool", "Script": "TrapNpc", "Resource": "20020004", "NpcType": 0, "TriggerRange": 1.5},
}


def npc(config, position, **properties):
    """An object for OBJECTS, or to be added."""
    row = table("npc", "func_npc", "world_npc", "trap_npc")[config]
    usual = {**ALIVE, "Type": NPC, "ConfigID": config, "Level": 1, "NpcType": 1, "Force": VILLAGERS,
             **{column: row.get(column) for column in ("Script", "Resource") if row.get(column)}}
    return {"position": position, "properties": {**usual, **NPCS[config], **properties}}


ROLE = {"properties": {**A_PLAYER, "Hp": 900, "MaxHp": 1000, "HpRatio": 90, "RGuid": 7001, "FightingCapacity": 1500}}

OBJECTS = {1001: [{"id": [2, 1], **npc(2001, [14, 0, 12])}, {"id": [3, 1], **npc(2002, [8, 0, 15])},
                  {"id": [4, 1], **npc(2003, [20, 0, 20])}]}


@command("npc")
def add_npc(session, id, config, position, properties=None):
    """Adds an NPC of NPCS, whose properties may be others."""
    session.send_to_all(session.world.add_object({"id": id, **npc(config, position, **(properties or {}))}))


@command("player")
def add_player(session, id, position, properties=None):
    """Adds another player, "PlayerN" with the RGuid N for the identity N-1."""
    own = {**A_PLAYER, "Name": f"Player{id[0]}", "RGuid": id[0], "MoveSpeed": 5.5, **(properties or {})}
    session.send_to_all(session.world.add_object({"id": id, "position": position, "properties": own}))
