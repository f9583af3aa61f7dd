"""What libclang's cursors and types say about our declarations, and whether scripts can deal with them."""
import functools

from clang.cindex import AccessSpecifier, Config, CursorKind as C, TypeKind as T, conf

Config.set_library_file("/usr/lib/llvm-14/lib/libclang.so.1")

CLASSES = (C.CLASS_DECL, C.STRUCT_DECL)
INDIRECT = (T.POINTER, T.LVALUEREFERENCE, T.RVALUEREFERENCE)
OURS = ("engine::", "game::", "script::")


class Fault(Exception):
    """Why a member can't be described, and what to do about it."""

    def __init__(self, reason, remedy="Give it a type that scripts can use, or mark it HIDDEN if they have no business with it"):
        super().__init__(f"{reason}. {remedy}")


class Undefined(Fault):
    """The member deals with a class that is only declared."""

    def __init__(self, record):
        super().__init__(f"deals with {record.spelling}, which no header defines",
                         "Define it in a header, or mark the member HIDDEN if the class stays within a source file")


def once_per_declaration(function):
    known = {}

    @functools.wraps(function)
    def remembered(cursor, *arguments):
        key = (cursor.get_usr(), *arguments)
        if key not in known:
            known[key] = function(cursor, *arguments)
        return known[key]
    return remembered


def marks(cursor):
    return {child.spelling for child in cursor.get_children() if child.kind == C.ANNOTATE_ATTR}


def qualified(cursor):
    names = []
    while cursor and cursor.kind != C.TRANSLATION_UNIT:
        names.insert(0, cursor.spelling)
        cursor = cursor.semantic_parent
    return "::".join(filter(None, names))


def written(kind):
    """The type as code outside all namespaces writes it."""
    whole_span = ", 18446744073709551615>"  # a span's default extent is spelled out
    return kind.get_canonical().spelling.replace(whole_span, ">")


def spelled(kind):
    """The same without const at its top."""
    return written(kind).removeprefix("const ")


def is_public(member):
    return member.access_specifier not in (AccessSpecifier.PROTECTED, AccessSpecifier.PRIVATE)


def is_instance(record):
    """Whether the class comes from a template."""
    return record.kind == C.CLASS_TEMPLATE or record.type.get_num_template_arguments() > 0


def type_arguments(kind):
    every = map(kind.get_template_argument_type, range(max(kind.get_num_template_arguments(), 0)))
    return [argument for argument in every if argument.kind != T.INVALID]


def definition_of(record):
    """That of the template for an instance, of whose own libclang shows nothing."""
    written = conf.lib.clang_getSpecializedCursorTemplate(record) or record if is_instance(record) else record
    definition = written.get_definition()
    if definition is None and not is_instance(record):
        raise Undefined(record)
    return definition or written


def bases(record):
    named = [child.type.get_canonical().get_declaration() for child in definition_of(record).get_children()
             if child.kind == C.CXX_BASE_SPECIFIER and is_public(child)]
    return [base for base in named if base.kind in CLASSES + (C.CLASS_TEMPLATE,)]


def described_bases(record):
    """The nearest bases that have descriptions: templates and hidden classes are passed over."""
    for base in bases(record):
        if not qualified(base).startswith(OURS):
            continue
        if is_instance(base) or is_hidden(base):
            yield from described_bases(base)
        else:
            yield base


@once_per_declaration
def derives(record, wanted):
    return qualified(record) == wanted or any(derives(base, wanted) for base in bases(record))


@once_per_declaration
def is_hidden(record):
    outer = record.semantic_parent
    return "hidden" in marks(record.get_definition() or record) or (
        outer is not None and outer.kind in CLASSES and is_hidden(outer))


@once_per_declaration
def is_open(record):
    """Whether the class says OPEN_TO_SCRIPTS."""
    return any(friend.spelling == "Described" for child in record.get_children() if child.kind == C.FRIEND_DECL
               for friend in child.get_children())


def is_object(kind):
    """Whether values of the type are held by reference: an Object, or an interface that objects implement."""
    record = kind.get_declaration()
    if kind.kind != T.RECORD or not qualified(record).startswith(OURS):
        return False
    return derives(record, "engine::Object") or definition_of(record).is_abstract_record()


def held(kind, name):
    """T of an engine::name<T>, which is Ref or Own; None for other types."""
    if kind.kind == T.RECORD and qualified(kind.get_declaration()) == f"engine::{name}":
        return spelled(kind.get_template_argument_type(0))
    return None


def check_visible(kind):
    """Raises a Fault for a type that has to do with a hidden or undefined class."""
    kind = kind.get_canonical()
    while kind.kind in INDIRECT:
        kind = kind.get_pointee()
    if kind.kind == T.FUNCTIONPROTO:
        for part in [kind.get_result(), *kind.argument_types()]:
            check_visible(part)
    for argument in type_arguments(kind):
        check_visible(argument)
    if kind.kind in (T.RECORD, T.ENUM) and not is_instance(record := kind.get_declaration()):
        definition_of(record)
        if is_hidden(record):
            raise Fault(f"deals with {record.spelling}, which is hidden",
                        f"Mark the member HIDDEN too, or take the mark off {record.spelling}")


# Templates that scripts can deal with, and how many of their arguments are types of what they hold.
HOLDERS = {"basic_string": 0, "basic_string_view": 0, "time_point": 0, "duration": 0, "vec": 0, "qua": 0, "mat": 0,
           "InterfaceRef": 0, "vector": 1, "deque": 1, "list": 1, "array": 1, "span": 1, "optional": 1, "Nullable": 1,
           "shared_ptr": 1, "set": 1, "unordered_set": 1, "ordered_set": 1, "Delegate": 1, "function": 1,
           "pair": 2, "map": 2, "unordered_map": 2, "ordered_map": 2}


def is_reachable(record):
    """Whether a description may name the class."""
    outer = record.semantic_parent
    return outer.kind not in CLASSES or (
        not is_instance(outer) and (is_public(record) or is_open(outer)) and is_reachable(outer))


def is_plain_object(kind):
    record = kind.get_canonical().get_declaration()
    return is_object(kind.get_canonical()) and derives(record, "engine::Object") and is_reachable(record)


def is_plain_argument(kind):
    """Like is_plain, for what an operation takes or returns."""
    kind = kind.get_canonical()
    if kind.kind in INDIRECT:
        kind = kind.get_pointee()
        if is_object(kind):
            return is_plain_object(kind)
    return kind.kind == T.VOID or is_plain(kind)


def is_plain(kind, within=()):
    """Whether scripts can hold a value of the type for certain. For a public member the compiler has the last word;
    the others are left out unless this holds, so that a class may keep whatever it likes."""
    kind = kind.get_canonical()
    record = kind.get_declaration()
    if kind.kind == T.FUNCTIONPROTO:
        return kind.get_result().kind not in INDIRECT and \
            all(part.kind != T.RVALUEREFERENCE and is_plain_argument(part) and
                (part.kind != T.POINTER or is_object(part.get_pointee()))
                for part in [kind.get_result(), *kind.argument_types()])
    if kind.kind == T.ENUM:
        return bool(record.spelling) and is_reachable(record)
    if kind.kind != T.RECORD:
        return T.BOOL.value <= kind.kind.value <= T.DOUBLE.value
    arguments = type_arguments(kind)
    if held(kind, "Ref") or held(kind, "Own"):
        return not arguments[0].is_const_qualified() and is_plain_object(arguments[0])
    if record.spelling in HOLDERS:
        return all(is_plain(argument, within) for argument in arguments[:HOLDERS[record.spelling]])
    if not qualified(record).startswith(OURS) or not record.spelling or not is_reachable(record) or is_object(kind):
        return False
    if is_instance(record):  # such as a RowMap
        return is_collection(record) and all(is_plain(part, within) or is_object(part) for part in arguments)
    return record.spelling == "Value" or record in within or can_be_copied(record, (*within, record))


@once_per_declaration
def is_collection(record):
    return any(base.spelling in HOLDERS or is_collection(base) for base in bases(record))


def can_be_copied(record, within):
    members = list(definition_of(record).get_children())
    special = [member for member in members if member.kind == C.CONSTRUCTOR and
               (member.is_copy_constructor() or member.is_move_constructor())]
    if special and not any(member.is_copy_constructor() and member.availability.name == "AVAILABLE" for member in special):
        return False
    parts = [member.type for member in members if member.kind in (C.FIELD_DECL, C.CXX_BASE_SPECIFIER)]
    return all(is_plain(part, within) for part in parts)


def opened_by(using):
    """The members of a template's instance that a using-declaration names."""
    for reference in using.get_children():
        if reference.kind == C.OVERLOADED_DECL_REF:
            for index in range(conf.lib.clang_getNumOverloadedDecls(reference)):
                member = conf.lib.clang_getOverloadedDecl(reference, index)
                if member.kind in (C.CXX_METHOD, C.FIELD_DECL, C.VAR_DECL) and is_instance(member.semantic_parent):
                    yield member
