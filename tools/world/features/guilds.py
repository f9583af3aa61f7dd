"""The role's guild."""

PROPERTIES = {"GuildName": "string", "GuildPosition": "byte", "GuildGuid": "qword"}
ROLE = {"properties": {"GuildGuid": 31}}
