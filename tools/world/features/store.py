"""The role's money."""

RECORDS = {"capital_rec": ["dword", "string", "qword"]}
ROLE = {"records": {"capital_rec": [[0, "copper", 1500], [1, "silver", 20], [2, "gold", 3]]}}
