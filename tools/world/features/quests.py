"""The role's quests."""

PROPERTIES = {"TaskTriggerRadius": "float"}
RECORDS = {"QuestFinishRecord": ["dword", "dword", "byte", "string"]}
ROLE = {"records": {"QuestFinishRecord": [[101, 1, 0, "first steps"]]}}
