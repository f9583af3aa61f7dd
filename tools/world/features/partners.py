"""The partners that the role owns."""

PARTNERS = 6

PROPERTIES = {"Star": "dword", "PartnerLevel": "dword", "FightingPower": "dword", "PartnerFashionID": "dword",
              "CurrTransPartner": "qword", "CurrCaptainPartner": "qword"}
VIEWS = {PARTNERS: {"capacity": 40, "items": {
    1: {"ConfigID": 20010002, "Level": 10, "PartnerLevel": 10, "Star": 12, "UpgradeExp": 500},
    2: {"ConfigID": 20010003, "Level": 6, "PartnerLevel": 6, "Star": 23, "UpgradeExp": 300, "PartnerFashionID": 1}}}}
