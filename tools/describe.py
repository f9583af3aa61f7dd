#!/usr/bin/python3
"""Describes the classes that headers declare, as C++ data for engine/core/classes/ClassInfo.h.

describe.py --output STEM --parts N --folder FOLDER -- COMPILER_FLAG...

Reads the headers that STEM.h includes and describes those of FOLDER in STEM.0.inc to STEM.N-1.inc, each written only
when its content changed; a header's classes always go to the same part. STEM.d lists what was read. Headers that don't
parse and members that can't be described end the build with a message.
"""
import argparse
import pathlib
import re
import sys
import zlib

from clang.cindex import AccessSpecifier, Config, CursorKind as C, Diagnostic, Index, TranslationUnit, TypeKind as T

Config.set_library_file("/usr/lib/llvm-14/lib/libclang.so.1")

CLASSES = (C.CLASS_DECL, C.STRUCT_DECL)
# The operators that scripts know.
OPERATORS = {"operator+": "__add", "operator-": "__sub", "operator*": "__mul", "operator/": "__div",
             "operator<": "__lt", "operator<=": "__le", "operator()": "__call"}


class Fault(Exception):
    """Why a member can't be described."""


class Hidden(Exception):
    """The member deals with a class that scripts don't see, or that is still to be written."""


def marks(cursor):
    return {child.spelling for child in cursor.get_children() if child.kind == C.ANNOTATE_ATTR}


hidden_classes = {}


def is_hidden(record):
    key = record.get_usr()
    if key not in hidden_classes:
        outer = record.semantic_parent
        hidden_classes[key] = "hidden" in marks(record.get_definition() or record) or (
            outer is not None and outer.kind in CLASSES and is_hidden(outer))
    return hidden_classes[key]


def check_visible(kind):
    """Raises Hidden for a type that has to do with a hidden class."""
    kind = kind.get_canonical()
    while kind.kind in (T.POINTER, T.LVALUEREFERENCE, T.RVALUEREFERENCE):
        kind = kind.get_pointee()
    if kind.kind == T.FUNCTIONPROTO:
        for part in [kind.get_result(), *kind.argument_types()]:
            check_visible(part)
    for index in range(max(kind.get_num_template_arguments(), 0)):
        if kind.get_template_argument_type(index).kind != T.INVALID:
            check_visible(kind.get_template_argument_type(index))
    if kind.kind in (T.RECORD, T.ENUM):
        record = kind.get_declaration()
        if kind.get_num_template_arguments() <= 0 and record.get_definition() is None:
            raise Hidden
        if is_hidden(record):
            raise Hidden


def qualified(cursor):
    names = []
    while cursor and cursor.kind != C.TRANSLATION_UNIT:
        names.insert(0, cursor.spelling)
        cursor = cursor.semantic_parent
    return "::".join(filter(None, names))


def spelled(kind):
    """The type as code outside all namespaces writes it, without const at its top."""
    whole_span = ", 18446744073709551615>"  # a span's default extent is spelled out
    return kind.get_canonical().spelling.removeprefix("const ").replace(whole_span, ">")


def bases(record):
    return [child.type.get_canonical().get_declaration() for child in record.get_children()
            if child.kind == C.CXX_BASE_SPECIFIER and child.access_specifier == AccessSpecifier.PUBLIC]


derivations = {}


def derives(record, wanted):
    key = (record.get_usr(), wanted)
    if key not in derivations:
        definition = record.get_definition()
        if definition is None:
            raise Hidden
        derivations[key] = qualified(record) == wanted or any(derives(base, wanted) for base in bases(definition))
    return derivations[key]


def is_object(kind):
    """Whether values of the type are held by reference: an Object, or an interface that objects implement."""
    record = kind.get_declaration()
    if kind.kind != T.RECORD or kind.get_num_template_arguments() > 0 or \
            not qualified(record).startswith(("engine::", "game::", "script::")):
        return False
    return derives(record, "engine::Object") or record.get_definition().is_abstract_record()


def held(kind, name):
    """T of an engine::name<T>, which is Ref or Own; None for other types."""
    if kind.kind == T.RECORD and qualified(kind.get_declaration()) == f"engine::{name}":
        return spelled(kind.get_template_argument_type(0))
    return None


def property_name(getter):
    """The getter's own name. One can't be called like the type it returns: that of a Transform is GetTransform."""
    kind = getter.result_type.get_canonical()
    while kind.kind in (T.POINTER, T.LVALUEREFERENCE):
        kind = kind.get_pointee()
    bare = getter.spelling.removeprefix("Get")
    return bare if bare == kind.get_declaration().spelling else getter.spelling


def spanned(kind):
    """The vector that can stand for a std::span of constant elements; None for other types."""
    name = re.match(r"std::span<const (.*)>$", spelled(kind))
    return f"std::vector<{name[1]}>" if name else None


class Parameter:
    """How an argument is passed: its ValueType and the expression that hands it to the operation."""

    def __init__(self, cursor, index):
        check_visible(cursor.type)
        kind = cursor.type.get_canonical()
        reference = kind.kind in (T.LVALUEREFERENCE, T.RVALUEREFERENCE)
        target = kind.get_pointee() if reference else kind
        changed = kind.kind == T.LVALUEREFERENCE and not target.is_const_qualified()
        name = spelled(target)
        self.has_default = any(child.kind.is_expression() for child in cursor.get_children())
        self.present = reference and is_object(target)
        self.out = changed and not self.present
        if self.present:
            self.type, self.code = f"kObjectType<{name}>", f"Target<{name}>(c, {index})"
        elif self.out:
            self.type, self.code = f"kValueType<{name}>", f"In<{name}>(c, {index})"
        elif held(target, "Ref"):
            name = held(target, "Ref")
            self.type, self.code = f"kObjectType<{name}>", f"engine::Ref<{name}>(Pointer<{name}>(c, {index}))"
        elif held(target, "Own"):
            name = held(target, "Own")
            self.type, self.code = f"kObjectType<{name}>", f"Shared<{name}>(c, {index})"
        elif target.kind == T.POINTER:
            pointee = target.get_pointee()
            name = spelled(pointee)
            if pointee.kind == T.CHAR_S:
                self.type, self.code = "kValueType<std::string>", f"In<std::string>(c, {index}).c_str()"
            elif is_object(pointee):
                self.type, self.code = f"kObjectType<{name}>", f"Pointer<{name}>(c, {index})"
            else:
                raise Fault(f"takes a {cursor.type.spelling}")
        else:
            name = spanned(target) or name
            self.type, self.code = f"kValueType<{name}>", f"In<{name}>(c, {index})"
            if kind.kind == T.RVALUEREFERENCE:
                self.code = f"std::move({self.code})"


class Result:
    """How a result is handed out: its ValueType and the statement around the call."""

    def __init__(self, kind, record):
        kind = kind.get_canonical()
        if spelled(kind) != "engine::Routine":
            check_visible(kind)
        reference = kind.kind in (T.LVALUEREFERENCE, T.RVALUEREFERENCE)
        target = kind.get_pointee() if reference else kind
        name = spelled(target)
        self.in_place = False  # constructed where the caller wants it
        if kind.kind == T.VOID:
            self.type, self.code = "kNoType", "{};"
        elif name == "engine::Routine":  # a script that calls it starts it
            if not derives(record, "engine::Component"):
                raise Fault("returns a Routine, which only a component can start")
            self.type, self.code = "kNoType", "s.Start({});"
        elif held(target, "Ref"):
            self.type, self.code = f"kObjectType<{held(target, 'Ref')}>", "c.result = ToObject(({}).Get());"
        elif held(target, "Own"):
            self.type = f"kOwnerType<{held(target, 'Own')}>"
            self.code, self.in_place = "new (c.result) engine::Own<engine::Object>({});", True
        elif target.kind == T.POINTER:
            pointee = target.get_pointee()
            if pointee.kind == T.CHAR_S:
                self.type, self.code = "kValueType<std::string>", "new (c.result) std::string({});"
                self.in_place = True
            elif is_object(pointee):
                self.type, self.code = f"kObjectType<{spelled(pointee)}>", "c.result = ToObject({});"
            elif pointee.kind == T.RECORD:
                self.type, self.code = f"kValueType<{spelled(pointee)}>", "c.result = (void*)({});"
            else:
                raise Fault(f"returns a {kind.spelling}")
        elif reference:
            object_wanted = is_object(target)
            self.type = f"{'kObjectType' if object_wanted else 'kValueType'}<{name}>"
            self.code = "c.result = ToObject(&({}));" if object_wanted else "c.result = PlaceOf({});"
        elif is_object(target):
            raise Fault("returns an object by value; return an Own")
        elif spanned(target):
            self.type, self.in_place = f"kValueType<{spanned(target)}>", True
            self.code = f"auto&& span = {{}}; new (c.result) {spanned(target)}(span.begin(), span.end());"
        else:
            self.type, self.code, self.in_place = f"kValueType<{name}>", f"new (c.result) {name}({{}});", True


class Part:
    """The text of one output file."""

    def __init__(self):
        self.thunks, self.tables, self.classes, self.type_lists = [], [], [], {}

    def list_of(self, parameters):
        if not parameters:
            return "nullptr"
        types = ", ".join(f"&{parameter.type}" for parameter in parameters)
        return self.type_lists.setdefault(types, f"types{len(self.type_lists)}")

    def thunk(self, cursor, start, parameters, statement):
        """A function that calls the operation; `statement` makes the statement from the arguments' text."""
        codes = [parameter.code for parameter in parameters]
        required = sum(not parameter.has_default for parameter in parameters)
        body = start
        for given in range(required, len(parameters)):
            body += f"if (c.count == {given}) {{ {statement(', '.join(codes[:given]))} return; }} "
        body += statement(", ".join(codes))
        name = f"f{len(self.thunks)}"
        place = cursor.location
        self.thunks.append(f'#line {place.line} "{place.file.name}"\nvoid {name}(Call& c) {{ {body} }}')
        return name

    def operation(self, name, thunk, result_type, parameters, flags):
        def bits(attribute):
            return sum(getattr(parameter, attribute) << i for i, parameter in enumerate(parameters))
        flags = " | ".join(f"OperationInfo::k{flag}" for flag in flags) or "0"
        required = sum(not parameter.has_default for parameter in parameters)
        return (f'{{"{name}", {thunk}, {result_type}, {self.list_of(parameters)}, {len(parameters)}, {required}, '
                f'{flags}, {bits("out")}, {bits("present")}}}')

    def table(self, kind, name, entries):
        if not entries:
            return "{}"
        self.tables.append(f"const {kind} {name}[] = {{\n    " + ",\n    ".join(entries) + "};")
        return name

    def text(self, includes):
        return "\n".join(
            ["// Written by tools/describe.py.", '#include "engine/Description.h"', "", includes] +
            ["#pragma clang diagnostic push", '#pragma clang diagnostic ignored "-Wunused-parameter"'] +
            ["", "namespace engine::description {", "namespace {", ""] + self.thunks +
            ['#line 1 "the class descriptions"'] +
            [f"constexpr const ValueType* {name}[] = {{{types}}};" for types, name in self.type_lists.items()] +
            self.tables +
            ["const ClassInfo classes[] = {\n    " + ",\n    ".join(self.classes) + "};",
             "const bool registered [[maybe_unused]] = (ClassInfo::Register(classes), true);"] * bool(self.classes) +
            ["", "}  // namespace", "}  // namespace engine::description", "#pragma clang diagnostic pop", ""])


class Describer:
    def __init__(self, headers, parts):
        self.headers = headers
        self.parts = [Part() for _ in range(parts)]
        self.faults = []

    def part_of(self, cursor):
        return self.parts[zlib.crc32(self.headers[cursor.location.file.name].encode()) % len(self.parts)]

    def guarded(self, cursor, describe, *arguments):
        try:
            return describe(cursor, *arguments)
        except Hidden:
            return None
        except Fault as fault:
            place = cursor.location
            self.faults.append(f"{place.file.name}:{place.line}: error: {qualified(cursor)} {fault}; "
                               "scripts can't use that, so mark it HIDDEN")
            return None

    def scope(self, cursor):
        """The classes and constants of a namespace."""
        constants = {}
        for child in cursor.get_children():
            if child.kind == C.NAMESPACE:
                self.scope(child)
            elif child.location.file is None or child.location.file.name not in self.headers:
                continue
            elif child.kind in CLASSES + (C.ENUM_DECL,):
                self.type(child)
            elif child.kind == C.VAR_DECL and "hidden" not in marks(child):
                part = self.part_of(child)
                field = self.guarded(child, self.field, f"{qualified(child)}", "nullptr")
                if field:
                    constants.setdefault(part, []).append(field)
        for part, fields in constants.items():
            name = qualified(cursor).partition("::")[2]
            table = part.table("FieldInfo", f"constants{len(part.tables)}", fields)
            part.classes.append(f'{{"{name}", nullptr, nullptr, {{}}, {table}}}')

    def type(self, cursor):
        if not cursor.is_definition() or is_hidden(cursor) or not cursor.spelling:
            return
        name = qualified(cursor)
        part = self.part_of(cursor)
        start = f'{{"{name.partition("::")[2]}", &typeid({name}), &ClassOf<{name}>'
        if cursor.kind == C.ENUM_DECL:
            constants = [f'{{"{child.spelling}", {child.enum_value if child.enum_value < 2**63 else -1}}}'
                         for child in cursor.get_children() if child.kind == C.ENUM_CONSTANT_DECL]
            table = part.table("ConstantInfo", f"constants{len(part.tables)}", constants)
            part.classes.append(f"{start}, {{}}, {{}}, {{}}, {table}}}")
            return
        # Nested types first: a field of one is then found described.
        members = [child for child in cursor.get_children() if child.access_specifier == AccessSpecifier.PUBLIC]
        for child in members:
            if child.kind in CLASSES + (C.ENUM_DECL,):
                self.type(child)
        self.guarded(cursor, self.record, part, start, members)

    def record(self, cursor, part, start, members):
        name = qualified(cursor)
        number = len(part.classes)
        by_reference = is_object(cursor.type)
        operations, fields, getters, setters = [], [], [], {}
        seen = set()
        for child in members:
            child_marks = marks(child)
            if "hidden" in child_marks:
                continue
            if child.kind in (C.FIELD_DECL, C.VAR_DECL):
                place = f"{name}::{child.spelling}"
                field = self.guarded(child, self.field, place if child.kind == C.VAR_DECL else None, f"&ClassOf<{name}>")
                fields += [field] if field else []
            elif child.kind in (C.CXX_METHOD, C.CONSTRUCTOR):
                described = self.guarded(child, self.operation, part, cursor, by_reference, "property" in child_marks)
                if not described or described[0] in seen:  # a const and a plain version of one operation
                    continue
                (operation, types), text = described
                seen.add((operation, types))
                if "property" in child_marks:
                    getters.append((child, property_name(child), len(operations)))
                if operation.startswith("Set") and len(types) == 1:
                    setters.setdefault(operation[3:], len(operations))
                operations.append(text)
        constructed = any(child.kind == C.CONSTRUCTOR for child in cursor.get_children())
        if not constructed and not cursor.is_abstract_record():
            operations.append(part.operation(cursor.spelling, f"kMakeDefault<{name}>", f"Made<{name}>()", [],
                                             ["Constructor"]))
        table = part.table("OperationInfo", f"operations{number}", operations)
        for getter, field, index in getters:
            self_type = Result(getter.result_type, cursor).type
            setter = f"&{table}[{setters[field]}]" if field in setters else "nullptr"
            fields.append(f'{{"{field}", &{self_type}, &ClassOf<{name}>, 0, nullptr, &{table}[{index}], {setter}, '
                          f'{str(field not in setters).lower()}}}')
        base_list = part.table("ClassInfo* const* const", f"bases{number}",
                               [f"&ClassOf<{qualified(base)}>" for base in bases(cursor)
                                if qualified(base).startswith(("engine::", "game::"))])
        implemented = self.implementation(part, cursor, members) if by_reference else "nullptr"
        part.classes.append(
            f"{start}, {base_list}, {part.table('FieldInfo', f'fields{number}', fields)}, {table}, {{}}, "
            f"{'nullptr' if by_reference else f'CopiedAs<{name}>()'}, "
            f"{f'Cast<{name}>, CastBack<{name}>' if by_reference else 'nullptr, nullptr'}, "
            f"{f'AddTo<{name}>()' if derives(cursor, 'engine::Component') else 'nullptr'}, {implemented}}}")

    def implementation(self, part, cursor, members):
        """What makes an object through which a script's table implements the interface; null for other classes."""
        name = qualified(cursor)
        operations = [child for child in members if child.kind == C.CXX_METHOD and child.is_virtual_method()]
        is_interface = operations and all(child.is_pure_virtual_method() for child in operations) and \
            all(qualified(base) == "engine::Object" for base in bases(cursor)) and \
            not any(child.kind in (C.FIELD_DECL, C.CONSTRUCTOR) for child in members)
        results = [child.result_type.get_canonical() for child in operations]
        if not is_interface or any(result.kind in (T.LVALUEREFERENCE, T.POINTER) for result in results):
            return "nullptr"  # nobody would hold what a reference leads to
        lines = []
        for child, result in zip(operations, results):
            types = [argument.type.get_canonical().spelling for argument in child.get_arguments()]
            parameters = ", ".join(f"{kind} a{i}" for i, kind in enumerate(types))
            arguments = "".join(f", a{i}" for i in range(len(types)))
            lines.append(f"  {result.spelling} {child.spelling}({parameters}){' const' * child.is_const_method()} "
                         f'override {{ return Answer<{result.spelling}>(*script, "{child.spelling}"{arguments}); }}')
        answered = f"Answered{len(part.thunks)}"
        object_base = "" if derives(cursor, "engine::Object") else "engine::Object, "
        part.thunks.append(f"struct {answered} : {object_base}{name} {{\n" + "\n".join(lines) +
                           "\n  engine::Own<engine::Implementation> script;\n};")
        return f"ImplementAs<{answered}>"

    def field(self, cursor, place, owner):
        """`place` is the full name of a class-wide field or constant, None for a field of each object."""
        check_visible(cursor.type)
        kind = cursor.type.get_canonical()
        if cursor.is_bitfield() or kind.kind in (T.CONSTANTARRAY, T.LVALUEREFERENCE, T.RVALUEREFERENCE):
            raise Fault(f"is a {'bit field' if cursor.is_bitfield() else cursor.type.spelling}")
        text = kind.kind == T.POINTER and kind.get_pointee().kind == T.CHAR_S
        name = "const char*" if text else spelled(kind)
        if kind.kind == T.POINTER and not text and not is_object(kind.get_pointee()):
            raise Fault(f"is a {cursor.type.spelling}")
        if kind.kind == T.RECORD and is_object(kind):
            raise Fault("is an object within another one; hold an Own")
        where = f"0, PlaceOf({place})" if place else f"offsetof({qualified(cursor.semantic_parent)}, {cursor.spelling}), nullptr"
        read_only = str(kind.is_const_qualified()).lower()
        return f'{{"{cursor.spelling}", &kValueType<{name}>, {owner}, {where}, nullptr, nullptr, {read_only}}}'

    def operation(self, cursor, part, record, by_reference, is_property):
        """((name, parameter types), OperationInfo), or None for what scripts have no use for."""
        name = qualified(record)
        called = cursor.spelling
        constructor = cursor.kind == C.CONSTRUCTOR
        if called.startswith("operator") and not called[8:9].isalnum() and called[8:9] != "_":
            if called not in OPERATORS:
                return None
            called = OPERATORS[called]
        if cursor.is_copy_constructor() or cursor.is_move_constructor() or cursor.kind == C.CONVERSION_FUNCTION or \
                cursor.availability.name == "NOT_AVAILABLE":  # deleted
            return None
        parameters = [Parameter(child, i) for i, child in enumerate(cursor.get_arguments())]
        key = called, tuple(parameter.type for parameter in parameters)
        if constructor:
            thunk = "nullptr"
            if not record.is_abstract_record() and not derives(record, "engine::Component"):
                thunk = part.thunk(cursor, "", parameters, lambda given: f"MakeNew<{name}>(c{', ' * bool(given)}{given});")
            return key, part.operation(called, thunk, f"Made<{name}>()", parameters, ["Constructor"])
        result = Result(cursor.result_type, record)
        flags = ["Static"] * cursor.is_static_method() + ["Virtual"] * cursor.is_virtual_method()
        if cursor.is_static_method() and parameters and "extensions" in marks(record):
            flags.append("Extension")
        flags += ["Property"] * is_property + ["Reference"] * (not result.in_place)
        own = f"s.{name}::{cursor.spelling}"

        def statement(given):
            call = f"s.{cursor.spelling}({given})"
            if cursor.is_static_method():
                call = f"{name}::{cursor.spelling}({given})"
            elif cursor.is_virtual_method() and not cursor.is_pure_virtual_method():
                call = f"c.exact ? {own}({given}) : {call}"
            return result.code.replace("{}", call)

        start = ""
        if not cursor.is_static_method():
            start = f"auto& s = *{'FromObject' if by_reference else 'static_cast'}<{name}{'' if by_reference else '*'}>(c.self); "
        return key, part.operation(called, part.thunk(cursor, start, parameters, statement), f"&{result.type}",
                                   parameters, flags)


def main():
    arguments = sys.argv[1:]
    flags = arguments[arguments.index("--") + 1:]
    parser = argparse.ArgumentParser()
    parser.add_argument("--output", required=True)
    parser.add_argument("--parts", type=int, required=True)
    parser.add_argument("--folder", type=pathlib.Path, required=True)
    options = parser.parse_args(arguments[:arguments.index("--")])

    includes = pathlib.Path(f"{options.output}.h").read_text()
    text = '#include "engine/Description.h"\n' + includes
    unit = Index.create(excludeDecls=True).parse(  # leaves out what the precompiled header declares
        "described.cpp", flags, [("described.cpp", text)],
        TranslationUnit.PARSE_SKIP_FUNCTION_BODIES | TranslationUnit.PARSE_INCOMPLETE)
    errors = [str(diagnostic) for diagnostic in unit.diagnostics if diagnostic.severity >= Diagnostic.Error]
    if errors:
        sys.exit("These headers don't parse on their own, so their classes can't be described:\n" + "\n".join(errors))

    describer = Describer({str(path): path.name for path in options.folder.glob("*.h")}, options.parts)
    for cursor in unit.cursor.get_children():
        if cursor.kind == C.NAMESPACE and cursor.spelling in ("engine", "game"):
            describer.scope(cursor)
    if describer.faults:
        sys.exit("\n".join(describer.faults))

    for number, part in enumerate(describer.parts):
        path = pathlib.Path(f"{options.output}.{number}.inc")
        content = part.text(includes)
        if not path.exists() or path.read_text() != content:
            path.write_text(content)
    ours = sorted({name for included in unit.get_includes() if (name := included.include.name).startswith("..")})
    pathlib.Path(f"{options.output}.d").write_text(f"{options.output}.0.inc: {' '.join(ours)}\n")


main()
