"""What the labels over units show besides names and health."""
PROPERTIES = {
    **dict.fromkeys(["NameColor", "TeacherName", "StudentName", "MarriagePalyerName", "ComradeTitle",
                     "ExclusiveName"], "string"),
    **dict.fromkeys(["EvilValue", "Banner", "AdventureBookDivision", "PKContinuousWinCount", "CampValue",
                     "WorldWarWoodCount", "WorldWarMedicineCount"], "dword"),
    **dict.fromkeys(["Initiative", "FightState"], "byte"),
    **dict.fromkeys(["MaxHpAdd", "DisplayRoleTitle", "ChatFrame"], "qword"),
}
RECORDS = {"EnemyRecord": ["qword", "string"]}
