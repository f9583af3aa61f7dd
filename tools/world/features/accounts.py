"""The publisher's web services: the user centre, the server list, the servers' status and the reports."""
from feature import service
from features import clock
from web import Refused

OK, NO_ACCOUNT, WRONG_PASSWORD, EXISTS, EMPTY, WRONG_MAIL = 200, 51001, 51002, 54005, 54007, 54010
SERVER_ID, DISTRICT_ID, SERVER_NAME = 7, 1, "Hidden Valley"


def admitted(request, name, way, **more):
    bound = request.server.kept.account(name)["bound"]
    return {"ErrCode": OK, "Data": {"Account": name, "LoginWay": way, "NeedBind": not bound, "BindChannels": ",".join(bound), **more}}


@service("/user/register")
def register(request):
    name, password, mail, _ = request.signed("name", "pass", "email", "deviceid")
    kept = request.server.kept
    if not name or not password or name in kept.accounts:
        return {"ErrCode": EXISTS if name in kept.accounts else EMPTY}
    kept.account(name, password, mail)
    return admitted(request, name, "self", Register=True)


@service("/user/login")
def log_in(request):
    name, password, _ = request.signed("user", "pass", "deviceid")
    kept = request.server.kept
    if name not in kept.accounts:
        return {"ErrCode": NO_ACCOUNT if name else EMPTY}
    return admitted(request, name, "self") if kept.admits(name, password) else {"ErrCode": WRONG_PASSWORD}


@service("/user/retrieve")
def retrieve(request):
    name, mail, _ = request.signed("name", "email", "language")
    accounts = request.server.kept.accounts
    return {"ErrCode": NO_ACCOUNT if name not in accounts else OK if mail and mail == accounts[name]["mail"] else WRONG_MAIL}


@service("/user/guest")
def guest(request):
    device, = request.signed("devideid")
    name, password = f"guest-{device[:8]}", f"word-{device[8:16]}"
    request.server.kept.account(name, password)
    return admitted(request, name, "guest", Password=password)


@service("/user/verify")
def provider(request):
    """/PROVIDER/verify and /PROVIDER/bind take any token. All values are signed, but for Oppo's device type."""
    *_, name, action = request.path.split("/")
    unsigned = {"quorelrand", "quorelverf", "devicetype" if name == "oppo" else ""}
    token, *_ = request.signed(*(key for key in request.values if key not in unsigned))
    kept = request.server.kept
    if action == "bind":
        kept.bind(request.values["code"], name)
        return admitted(request, request.values["code"], name)
    user = f"{name}-{token[:4]}"
    return admitted(request, user, name, Register=user not in kept.accounts)


@service("/servers")
def servers(request):
    request.signed("game_version", "open_id", "platform")
    listed = {"district_id": DISTRICT_ID, "server_addr": "127.0.0.1", "server_port": request.server.text_port}
    return {"code": 0, "country": "Leaf", "districts": [{"district_id": DISTRICT_ID, "district_name": "Mainland"}],
            "servers": [{**listed, "server_id": SERVER_ID, "server_name": SERVER_NAME, "country": "Leaf", "server_flag": 1},
                        {**listed, "server_id": SERVER_ID + 1, "server_name": "Misty Shore", "country": "Mist", "server_flag": 1}]}


@service("/status")
def status(request):
    """By POST, or by GET of /status/GAME/KEY/ACCOUNT/GROUP."""
    request.signed("gameid", "seckey", "account", "filter", text=None if "gameid" in request.values else "serverstatus")
    place = {"DistrictId": DISTRICT_ID, "ServerId": SERVER_ID}
    return {"Ok": True, "Err": "", "Districts": [{"DistrictId": DISTRICT_ID, "DistrictName": "Mainland"}],
            "Servers": [{**place, "ServerName": SERVER_NAME, "RecommendStatus": 1, "ServerIp": "127.0.0.1",
                         "ServerPort": request.server.text_port}],
            "MyServers": [{**place, "RoleName": name, "RoleLevel": 12} for name in request.server.roles]}


@service("/friends")
def friends(request):
    _, names = request.signed("openid", "friends")
    return {"Ok": True, "Friends": [{"DistrictId": DISTRICT_ID, "ServerId": SERVER_ID, "OpenId": name, "RoleLevel": 30}
                                    for name in names.split(",") if name]}


@service("/user/login/collect")
@service("/data/report/start")
def report_of_device(request):
    request.signed("deviceID")
    return ""


@service("/report/track")
def tracking_record(request):
    request.signed(text="collectdata")
    if "jsonData" not in request.values:
        raise Refused(400)
    return ""


@service("/report/ping")
def latency(request):
    request.signed("deviceid", "devicetype", "devicemodel", "operators", "network", "resolution", "system", "roleid",
                   "rolename", "ping", "ip")
    return ""


@service("/activity")
def activities(_):
    festival = {"activityType": 1, "activityName": "Opening festival", "beginTime": clock.OPENED * 1000,
                "endTime": (clock.OPENED + 7 * 86400) * 1000, "activityNameShow": True, "activityTimeShow": True, "level": 1}
    return {"ActivityAnnouncement": {"ActivityNumber": [festival]}}


@service("/ip")
def public_address(_):
    return "127.0.0.1"
