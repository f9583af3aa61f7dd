"""What a player gets for coming each day, for staying, and for answering questions."""
from feature import answer, on
from features import clock, store
from tables import table

WELFARE = 664
SIGN_IN, TAKE, ASK, REPLY = range(1, 5)

PROPERTIES = {**dict.fromkeys(["ContinuousSign", "SignDays", "SignedToday", "OnlineReward", "SurveyDone"], "dword"), "OnlineSince": "qword"}
ROLE = {"properties": {"ContinuousSign": 0, "SignDays": 1, "SignedToday": 0, "OnlineReward": 1, "OnlineSince": 0, "SurveyDone": 0}}

SURVEY_REWARD = "500003,1,0"
SURVEY = f"""<Object version="1" reward="{SURVEY_REWARD}">
  <question ID="1" type="1" mins="1" maxs="1" notmust="0" value="Survey_Fun" StatisticalType="0">
    <answer ID="1" HaveInputBox="0" value="Survey_Yes"/><answer ID="2" HaveInputBox="0" value="Survey_No"/></question>
  <question ID="2" type="1" mins="1" maxs="1" notmust="0" value="Survey_Friends" StatisticalType="0">
    <answer ID="1" HaveInputBox="0" value="Survey_Alone"/><answer ID="2" HaveInputBox="0" value="Survey_Together"/></question>
</Object>"""

first_days = {}  # of the roles


@on("ready")
def begin_to_wait(session):
    if not session.role["properties"]["OnlineSince"]:
        session.change_role(OnlineSince=int(clock.now()))


@on("tick")
def count_days(session):
    role = session.role["properties"]
    days = (clock.today() - first_days.setdefault(role["RGuid"], clock.today())).days + 1
    if days != role["SignDays"]:
        session.change_role(SignDays=days, SignedToday=0)


@answer(WELFARE, SIGN_IN)
def sign_in(session, day):
    """Once a day it costs nothing. Then days that were missed are made up for."""
    role, row = session.role["properties"], table("sign_config").get(day)
    if row is None or day != role["ContinuousSign"] + 1 or day > role["SignDays"]:
        return
    if role["SignedToday"] and not store.charge(session, money=f"{store.GOLD}:{row.get('RetroactiveMoney')}"):
        return
    session.change_role(ContinuousSign=day, SignedToday=1)
    is_double = row.get("SubscriptionDouble") == "1" and role["MonthCard"] > clock.now()
    rewards = [row.get("RewardId")] * (1 + is_double) + [row.get("CumulativeID")]
    store.present(session, ";".join(store.reward(reward) for reward in rewards if reward))


@answer(WELFARE, TAKE)
def take(session):
    role = session.role["properties"]
    row = table("activity_online_reward").get(role["OnlineReward"])
    if row is not None and clock.now() >= role["OnlineSince"] + int(row.get("CDTime")):
        session.change_role(OnlineReward=role["OnlineReward"] + 1, OnlineSince=int(clock.now()))
        store.present(session, store.reward(row.get("rewardId")))


@answer(WELFARE, ASK)
def ask(session):
    session.send_custom(WELFARE, SURVEY)


@answer(WELFARE, REPLY)
def thank(session, _answers):
    if not session.role["properties"]["SurveyDone"]:
        session.change_role(SurveyDone=1)
        store.present(session, SURVEY_REWARD)
