"""Accounts and their roles, in a file where a player's are to outlive the server. Passwords are kept as salted hashes."""
import fcntl
import hashlib
import hmac
import json
import os
import pathlib
import sys

import worldtime

SECONDS_TO_RETRY = 5


def hashed(password, salt):
    return hashlib.scrypt(password.encode(), salt=bytes.fromhex(salt), n=2**14, r=8, p=1).hex()


class Keeping:
    def __init__(self, file=None):
        self.file = file and pathlib.Path(file)
        self.failures = 0  # since it could be written last
        self.accounts = {}  # by name: the password's hash and salt, the mail, and the providers that are bound to it
        self.roles = {}  # by account and name: the parameter in the list of roles, and the choices with which it was created
        if not self.file:
            return
        self.lock()
        if self.file.exists():
            try:
                kept = json.loads(self.file.read_text())
                self.accounts, self.roles = kept["accounts"], kept["roles"]
            except (ValueError, KeyError, TypeError) as error:
                sys.exit(f"{self.file} can't be read ({error!r}). Without it there are no accounts; move it away to begin anew.")

    def lock(self):
        """Until this server ends: a second one would write its accounts over those of the first."""
        try:
            self.file.parent.mkdir(parents=True, exist_ok=True)
            self.locked = open(self.file.with_name(self.file.name + ".lock"), "w")
        except OSError as error:
            sys.exit(f"The accounts can't be kept in {self.file.parent}: {error.strerror}")
        try:
            fcntl.flock(self.locked, fcntl.LOCK_EX | fcntl.LOCK_NB)
        except BlockingIOError:
            sys.exit(f"{self.file} is in use by another play server. Beside it, this one needs a folder of its own: --data FOLDER")

    def save(self):
        if self.file and not self.failures:  # else the next try has all of it
            self.try_to_save()

    def try_to_save(self, is_last=False):
        """The disk may be full for a while."""
        try:
            self.write()
            self.failures = 0
        except OSError as error:
            if is_last or not self.failures:
                print(f"play server: new accounts and roles {'are lost' if is_last else 'have to wait'}: {error}", file=sys.stderr)
            self.failures += 1
            if not is_last:
                worldtime.after(SECONDS_TO_RETRY, self.try_to_save)

    def finish(self):
        """When the server ends."""
        if self.failures:
            self.try_to_save(is_last=True)

    def write(self):
        """The old file stays until the new one is whole."""
        unfinished = self.file.with_name(self.file.name + ".new")
        with open(os.open(unfinished, os.O_WRONLY | os.O_CREAT | os.O_TRUNC, 0o600), "w") as file:
            json.dump({"accounts": self.accounts, "roles": self.roles}, file, indent=1)
            file.flush()
            os.fsync(file.fileno())
        unfinished.replace(self.file)

    def account(self, name, password="", mail=""):
        """Makes it, if there is none. Whoever comes from a provider has no password."""
        if name not in self.accounts:
            salt = os.urandom(16).hex()
            self.accounts[name] = {"hash": hashed(password, salt) if password else "", "salt": salt, "mail": mail, "bound": []}
            self.save()
        return self.accounts[name]

    def admits(self, name, password):
        account = self.accounts[name]
        return bool(password and account["hash"]) and hmac.compare_digest(hashed(password, account["salt"]), account["hash"])

    def bind(self, name, provider):
        self.account(name)["bound"].append(provider)
        self.save()

    def add_role(self, account, name, parameter="", choices=()):
        self.roles.setdefault(account, {})[name] = {"parameter": parameter, "choices": list(choices)}
        self.save()

    def delete_role(self, account, name):
        self.roles.get(account, {}).pop(name, None)
        self.save()
