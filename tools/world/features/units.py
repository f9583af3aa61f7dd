"""The role, and the NPCs of the first scene."""

PROPERTIES = {
    "Name": "string", "NpcName": "string", "Script": "string", "ConfigID": "string", "Resource": "string",
    "Type": "dword", "Level": "dword", "Job": "dword", "Sex": "dword", "Dead": "dword", "VipLevel": "dword",
    "TeamID": "dword", "FightingCapacity": "dword", "PartnerScene": "dword", "LogicState": "dword",
    "HandleType": "dword", "ShowingIndex": "dword", "IsAlone": "dword", "NpcState": "dword", "Stamina": "dword",
    "SP": "dword", "MaxSP": "dword", "ShowingState": "byte", "PKStatus": "byte", "Camp": "word", "RGuid": "qword",
    "Hp": "qword", "MaxHp": "qword", "Mp": "qword", "MaxMp": "qword", "LeaderID": "qword", "LastObject": "object",
}

ROLE = {"properties": {"Level": 12, "Hp": 900, "MaxHp": 1000, "RGuid": 7001, "Job": 1, "Sex": 1}}

OBJECTS = {1001: [
    {"id": [2, 1], "position": [14, 0, 12],
     "properties": {"Name": "Training Post", "Type": 4, "Script": "NormalNpc", "ConfigID": "2001", "Level": 1,
                    "Hp": 100, "MaxHp": 100}},
    {"id": [3, 1], "position": [8, 0, 15],
     "properties": {"Name": "Gatekeeper", "Type": 4, "Script": "FunctionNpc", "ConfigID": "2002", "Level": 30}},
    {"id": [4, 1], "position": [20, 0, 20],
     "properties": {"Name": "Wandering Fox", "Type": 4, "Script": "NormalNpc", "ConfigID": "2003", "Level": 3}},
]}
