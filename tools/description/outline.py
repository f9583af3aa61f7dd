"""Finds the classes and functions in a C++ file by its brackets alone: quick, and the file needn't compile."""
import dataclasses
import re

NO_CODE = re.compile(r"""//[^\n]*|/\*.*?\*/|R"(\w*)\(.*?\)\1"|"(?:\\.|[^"\\\n])*"|(?<!\w)'(?:\\.|[^'\\\n])+'"""
                     r"""|^[ \t]*#(?:\\\n|[^\n])*""", re.S | re.M)
BRACKET = re.compile(r"[(){}]")
STOP = re.compile(r"[;{(]")
BETWEEN_STATEMENTS = re.compile(r"\s+|;|(public|protected|private)\s*:")
CLASS_HEAD = re.compile(r"(template\s*<.*>\s*)?(class|struct)\s+((?:[A-Z_]+\s+)*)((?:\w+::)*\w+)(<.*>)?(\s+final)?\s*(:[^:].*)?$", re.S)
TYPE_NAME = re.compile(r"\b(?:using|enum class|enum|struct|class)\s+(?:[A-Z_]{5,}\s+)*(\w+)\s*[=:{;]")
MACRO_NAME = re.compile(r"[A-Z][A-Z0-9_]{3,}")


@dataclasses.dataclass
class Class:
    name: str
    outer: "Class"
    marks: list
    code: str  # its body
    inner_start: int = 0  # where its first protected or private section begins
    is_open: bool = False  # says OPEN_TO_SCRIPTS

    @property
    def full_name(self):
        return f"{self.outer.full_name}::{self.name}" if self.outer else self.name

    @property
    def depth(self):
        return self.full_name.count("::") + 1

    def is_marked(self, *marks):
        """Also by a class around it."""
        return any(mark in self.marks for mark in marks) or bool(self.outer and self.outer.is_marked(*marks))

    def qualify(self, word):
        """A word of a member's declaration as code outside the class writes it."""
        if word in TYPE_NAME.findall(self.code):
            return f"{self.full_name}::{word}"
        return self.outer.qualify(word) if self.outer else word


@dataclasses.dataclass
class Function:
    """text[parameters_end:head_end] are its qualifiers; initialisers and the body follow."""
    owner: Class  # None outside classes
    returns: str  # all that stands before its name
    name: str
    parameters: str
    parameters_start: int
    parameters_end: int
    head_end: int
    body_start: int  # 0 for a declaration
    end: int


def split_parameters(text):
    """The parameters of "int a, const std::map<int, int>& b = {}"."""
    parameters, depth, start = [], 0, 0
    for at, character in enumerate(text):
        depth += (character in "<({[") - (character in ">)}]")
        if character == "," and depth == 0:
            parameters.append(text[start:at])
            start = at + 1
    return [part.strip() for part in parameters + [text[start:]] if part.strip() not in ("", "void")]


def split_name(parameter):
    """("constValue&", "value") of "const Value& value = {}"; the name may be empty."""
    parameter = re.sub(r"\s*=.*", "", parameter, flags=re.S)
    named = re.match(r"(.*[\s&*>])(\w+)$", parameter, re.S)
    if not named or named[2] in ("int", "float", "bool", "double", "const", "char") or named[1].strip() == "const":
        return re.sub(r"\s", "", parameter), ""
    return re.sub(r"\s", "", named[1]), named[2]


def closing(code, at):
    """Where the bracket that opens at `at` closes."""
    depth = 0
    for bracket in BRACKET.finditer(code, at):
        depth += 1 if bracket[0] in "({" else -1
        if depth == 0:
            return bracket.start()
    return len(code)


def function_at(code, start, opening, owner):
    """The function whose parameters open at `opening`; None when the bracket is something else."""
    head = code[start:opening]
    named = re.search(r"(operator\b.*|(?:\w+::)*~?\w+)\s*$", head, re.S)
    if not named or MACRO_NAME.fullmatch(named[1]) or named[1] in ("decltype", "alignas", "requires", "static_assert"):
        return None
    returns = head[:named.start()]
    if returns.count("<") > returns.count(">") or "=" in returns.rpartition(">")[2] or returns.startswith("using"):
        return None
    parameters_end = at = closing(code, opening)
    while (stop := STOP.search(code, at)) and stop[0] != ";":
        at = closing(code, stop.start())
        initialisers = re.match(r"[^:]*(?=:[^:])", code[parameters_end:stop.start()] + " ")
        if stop[0] == "{" and not (initialisers and code[stop.start() - 1] not in " \n)}"):
            head_end = parameters_end + initialisers.end() if initialisers else stop.start()
            return Function(owner, returns, named[1], code[opening + 1:parameters_end], opening + 1, parameters_end,
                            head_end, stop.start(), at + 1)
    end = stop.end() if stop else len(code)
    return Function(owner, returns, named[1], code[opening + 1:parameters_end], opening + 1, parameters_end, end, 0, end)


def statement_at(code, start, owner):
    """Yields what the statement at `start` declares, and returns its end."""
    at = start
    while (stop := STOP.search(code, at)) and stop[0] != ";":
        head = code[start:stop.start()].strip()
        at = closing(code, stop.start()) + 1
        if stop[0] == "(":
            if MACRO_NAME.fullmatch(head) and re.match(r"\s*\w", code[at:at + 40]):
                return at  # one without a semicolon
            if function := function_at(code, start, stop.start(), owner):
                yield function
                return function.end
        elif head.startswith("namespace"):
            if head.split()[1:] and head.split()[1].split("::")[0] == "game":
                yield from statements(code, stop.end(), at - 1, None)
            return at
        elif declared := CLASS_HEAD.match(head):
            nested = Class(declared[4], owner, declared[3].split() + ["template"] * bool(declared[1]), code[stop.end():at])
            yield from statements(code, stop.end(), at - 1, nested)
            yield nested
    return stop.end() if stop else len(code)


def statements(code, at, end, owner):
    while at < end:
        if between := BETWEEN_STATEMENTS.match(code, at):
            at = between.end()
            if owner and between[1] in ("protected", "private") and not owner.inner_start:
                owner.inner_start = code.index("\n", at)
        else:
            if owner and code.startswith("OPEN_TO_SCRIPTS", at):
                owner.is_open = True
            at = yield from statement_at(code, at, owner)


def outline(text):
    """The classes and functions in the text's namespace game."""
    code = NO_CODE.sub(lambda found: re.sub(r"[^\n]", " ", found[0]), text)
    return list(statements(code, 0, len(code), None))
