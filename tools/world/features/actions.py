"""What units' movement, fighting and gear read of them."""

PROPERTIES = {**dict.fromkeys(["JumpStep", "Crit", "CritDamage"], "dword"), "CarryObject": "object"}
RECORDS = {"attach_rec": ["qword", "qword"]}  # the equipment, and the attachment's own number
