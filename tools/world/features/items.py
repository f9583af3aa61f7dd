"""What the role wears and carries."""

EQUIPMENT, BAG = 1, 2

PROPERTIES = {"ConfigID": "qword", "Amount": "dword", "BindStatus": "dword", "Durability": "dword", "Weight": "double",
              "EquipStar": "dword", "ShenqiLevel": "dword", "SmeltColor": "dword", "SmeltFighting": "dword"}

VIEWS = {
    EQUIPMENT: {"capacity": 12, "items": {1: {"ConfigID": 600001, "Amount": 1}}},
    BAG: {"capacity": 60, "items": {1: {"ConfigID": 500001, "Amount": 5}, 2: {"ConfigID": 500002, "Amount": 1}}},
}
