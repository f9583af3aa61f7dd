"""What the labels over units show besides names and health."""
PROPERTIES = {
    **dict.fromkeys(["NameColor", "TeacherName", "StudentName", "MarriagePalyerName", "ComradeTitle"], "string"),
    **dict.fromkeys(["EvilValue", "Banner"], "dword"),
    **dict.fromkeys(["Initiative", "FightState"], "byte"),
    **dict.fromkeys(["MaxHpAdd", "DisplayRoleTitle", "ChatFrame"], "qword"),
}
RECORDS = {"EnemyRecord": ["qword", "string"]}
