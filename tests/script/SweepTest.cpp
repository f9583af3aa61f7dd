// Tries all that the build describes from a script, so it guards every class, also those still to come.

#include <fcntl.h>
#include <linux/filter.h>
#include <linux/seccomp.h>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/syscall.h>
#include <sys/time.h>
#include <sys/wait.h>

#include <map>
#include <thread>

#include "engine/core/classes/ClassInfo.h"
#include "engine/storage/Files.h"
#include "script/Environment.h"
#include "session/SessionTest.h"

namespace script {
namespace {

using engine::ClassInfo;
using engine::OperationInfo;
using engine::Own;
using engine::ValueType;

// From now on this process can't change a file, use the network, or start or signal another process.
bool Confine() {
  std::vector<sock_filter> rules;
  auto load = [&](uint32_t offset) { rules.push_back(BPF_STMT(BPF_LD | BPF_W | BPF_ABS, offset)); };
  // Goes on to the refusal when the test holds and skips that one rule when it doesn't (offsets 0
  // and 1). A refused call fails with EACCES, so the operation sees an ordinary error and the
  // process isn't ended for it.
  auto refuse_if = [&](uint16_t test, uint32_t value) {
    rules.push_back(BPF_JUMP(uint16_t(BPF_JMP | test | BPF_K), value, 0, 1));
    rules.push_back(BPF_STMT(BPF_RET | BPF_K, SECCOMP_RET_ERRNO | EACCES));
  };
  load(offsetof(seccomp_data, nr));
  for (uint32_t call : {SYS_socket, SYS_execve, SYS_kill, SYS_truncate, SYS_unlinkat, SYS_mkdirat,
                        SYS_renameat, SYS_renameat2, SYS_linkat, SYS_symlinkat, SYS_fchmodat})
    refuse_if(BPF_JEQ, call);
#ifdef SYS_unlink
  for (uint32_t call :
       {SYS_open, SYS_creat, SYS_unlink, SYS_rmdir, SYS_mkdir, SYS_rename, SYS_link, SYS_symlink, SYS_chmod})
    refuse_if(BPF_JEQ, call);
#endif
  // For a call other than openat, skips the three rules that look at the flags (the load, the test
  // and the refusal) and lands on the final allow. Adding a rule among them means changing the 3.
  rules.push_back(BPF_JUMP(BPF_JMP | BPF_JEQ | BPF_K, SYS_openat, 0, 3));
  // args[2] holds openat's flags. They replace the call number in the accumulator, so tests of the
  // number must come before.
  load(offsetof(seccomp_data, args[2]));
  refuse_if(BPF_JSET, O_WRONLY | O_RDWR | O_CREAT | O_TRUNC);
  rules.push_back(BPF_STMT(BPF_RET | BPF_K, SECCOMP_RET_ALLOW));
  sock_fprog program{uint16_t(rules.size()), rules.data()};
  // Without privileges the kernel accepts a filter only after NO_NEW_PRIVS is set, hence the
  // order.
  return prctl(PR_SET_NO_NEW_PRIVS, 1, 0, 0, 0) == 0 &&
         prctl(PR_SET_SECCOMP, SECCOMP_MODE_FILTER, &program) == 0;
}

// As Sweep.lua names it.
std::string SweptKind(const ValueType& type) {
  using Kind = ValueType::Kind;
  if (type.present) return SweptKind(*type.present);
  if (type.kind == Kind::Bool) return "bool";
  // This test and the one for text rest on the order of Kind's values: a kind inserted between
  // Int8 and UInt64 would count as an integer.
  if (Kind::Int8 <= type.kind && type.kind <= Kind::UInt64) return "integer";
  if (type.kind == Kind::Float || type.kind == Kind::Double) return "real";
  if (Kind::Text <= type.kind && type.kind <= Kind::TextPointer) return "text";
  return *type.info ? std::string((*type.info)->name) : "other";
}

std::optional<std::string_view> HeirOf(const std::string& name) {
  const ClassInfo* base = ClassInfo::Find(name);
  for (const ClassInfo* info : ClassInfo::All())
    if (std::ranges::any_of(info->bases, [&](auto* one) { return *one == base; })) return info->name;
  return std::nullopt;
}

// The tests' own classes are described too, and needn't be careful.
bool IsSample(const ClassInfo& info) {
  static const std::string headers = [] {
    std::string all;
    for (const auto& file : std::filesystem::recursive_directory_iterator("tests"))
      if (file.path().extension() == ".h") all += engine::ReadFile(file.path()).value();
    return all;
  }();
  // Cuts at the first colon, so Basket::Price is looked up as Basket. The line break and the
  // spaces around the name keep Basket from matching a longer name that starts with it.
  std::string_view outermost = info.name.substr(0, info.name.find(':'));
  return headers.find(fmt::format("\nclass {} ", outermost)) != headers.npos ||
         headers.find(fmt::format("\nstruct {} ", outermost)) != headers.npos;
}

// How far the sweep of a class has come, in memory that outlives its process.
struct Progress {
  const ClassInfo* info;
  size_t member;  // its operations, then its fields
  // These are fixed arrays because a string's heap memory would lie in the child, out of the
  // parent's reach. Longer texts are cut to 199 characters.
  char arguments[200];
  char complaint[200];  // about an error that doesn't say where it arose

  size_t Members() const { return info->operations.size() + info->fields.size() + info->innerFields.size(); }
  const OperationInfo* Operation() const {
    return member < info->operations.size() ? &info->operations[member] : nullptr;
  }
  const engine::FieldInfo& Field() const {
    // With 3 operations, 2 fields and 1 inner field, member 4 is fields[1] and member 5 is
    // innerFields[0]. Call this only when Operation() is null, or the subtraction wraps around.
    size_t index = member - info->operations.size();
    return index < info->fields.size() ? info->fields[index] : info->innerFields[index - info->fields.size()];
  }
  std::string_view MemberName() const { return Operation() ? Operation()->name : Field().name; }
};

// Hands operations and fields to Sweep.lua, each class in a child process that records its place
// in shared memory. When a child dies, the parent reads there which member was under way, reports
// it and starts a new child behind that member. mCurrent is set only in a child, so Announce and
// Complain may be called only there; ReadClassWideFields runs in the test's own process.
class Sweeper {
 public:
  Sweeper() {
    scripts.SetGlobal("HeirOf",
                      engine::Delegate<std::optional<std::string_view>(const std::string&)>(HeirOf));
    scripts.SetGlobal("Announce", engine::Delegate<void(const std::string&)>([this](const std::string& text) {
                        snprintf(mCurrent->arguments, sizeof mCurrent->arguments, "%s", text.c_str());
                        // Each announcement restarts both clocks. ITIMER_PROF counts processor
                        // time and catches an endless loop; alarm counts real time and catches a
                        // call that waits. Unless handled, either signal ends the process, and
                        // Report can tell it from a crash.
                        itimerval computing{.it_value = {kComputingSeconds, 0}};
                        setitimer(ITIMER_PROF, &computing, nullptr);
                        alarm(kWaitingSeconds);
                      }));
    scripts.SetGlobal("Complain", engine::Delegate<void(const std::string&)>([this](const std::string& text) {
                        snprintf(mCurrent->complaint, sizeof mCurrent->complaint, "%s", text.c_str());
                        _exit(kComplains);
                      }));
    scripts.Run(engine::ReadFile("tests/script/Sweep.lua"), "Sweep");
  }

  void ReadClassWideFields();
  void CallOperations();

 private:
  static constexpr int kNotConfined = 77, kComplains = 78;            // exit codes
  static constexpr int kComputingSeconds = 5, kWaitingSeconds = 120;  // for a call

  // Sweeps the class's remaining members in a process of its own, so that no class depends on another's turn.
  pid_t SweepApart(Progress& progress) {
    // Output still in a buffer would be copied by fork and could be written twice.
    fflush(nullptr);
    // A failed fork gives -1, which also returns here and then fails the caller's ASSERT_GT.
    if (pid_t child = fork()) return child;
    if (!Confine()) _exit(kNotConfined);
    mCurrent = &progress;
    for (; progress.member < progress.Members(); ++progress.member)
      progress.Operation() ? Sweep(*progress.info, *progress.Operation())
                           : Sweep(*progress.info, progress.Field());
    _exit(0);
  }

  static bool IsSwept(const OperationInfo& operation) {
    bool made = operation.Is(OperationInfo::kConstructor) && operation.count == 0;  // as a specimen
    return operation.call && !made;
  }

  // Being noexcept turns an exception that escapes the script into an abort, which the parent
  // reports as an end of the process.
  void Sweep(const ClassInfo& info, const OperationInfo& operation) noexcept {
    if (!IsSwept(operation)) return;
    std::vector<std::string> kinds;
    for (int i = 0; i < operation.count; ++i) kinds.push_back(SweptKind(*operation.parameters[i]));
    bool constructs = operation.Is(OperationInfo::kConstructor);
    (*scripts.Global<Own<Function>>("Sweep"))(info.name, constructs ? engine::Value() : operation.name, kinds,
                                              !constructs && !operation.Is(OperationInfo::kStatic));
  }

  void Sweep(const ClassInfo& info, const engine::FieldInfo& field) noexcept {
    (*scripts.Global<Own<Function>>("SweepField"))(info.name, field.name, field.IsClassWide());
  }

  static void Report(const Progress& progress, int status) {
    int signal = WIFSIGNALED(status) ? WTERMSIG(status) : 0;
    std::string call =
        fmt::format("{}.{}({})", progress.info->name, progress.MemberName(), progress.arguments);
    if (WIFEXITED(status) && WEXITSTATUS(status) == kComplains) {
      ADD_FAILURE() << call << " raises an error that doesn't name it: " << progress.complaint;
      return;
    }
    ADD_FAILURE() << call << (signal == SIGPROF || signal == SIGALRM ? " doesn't end" : " ends the process")
                  << ". Let it raise an error: take T& for what must be there, check pointers, indices and "
                     "bounds (docs/scripts.md)";
  }

  Environment scripts;
  Progress* mCurrent = nullptr;
};

void Sweeper::ReadClassWideFields() {
  auto read = scripts.Compile("local class, name = ... return ClassNamed(class)[name]", "read");
  for (const ClassInfo* info : ClassInfo::All())
    for (auto fields : {info->fields, info->innerFields})
      for (const engine::FieldInfo& field : fields)
        if (field.address)
          EXPECT_NO_THROW(read->operator()<engine::Value>(info->name, field.name)) << field.name;
}

void Sweeper::CallOperations() {
  size_t bytes = ClassInfo::All().size() * sizeof(Progress);
  void* shared = mmap(nullptr, bytes, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
  std::vector<Progress*> waiting;
  for (const ClassInfo* info : ClassInfo::All())
    if (info->type && !IsSample(*info))
      waiting.push_back(new (static_cast<Progress*>(shared) + waiting.size()) Progress{info});

  std::map<pid_t, Progress*> running;
  bool confined = true;
  while (!waiting.empty() || !running.empty()) {
    for (; !waiting.empty() && running.size() < std::thread::hardware_concurrency(); waiting.pop_back()) {
      pid_t child = SweepApart(*waiting.back());
      ASSERT_GT(child, 0);
      running[child] = waiting.back();
    }
    int status = 0;
    auto ended = running.extract(wait(&status));
    if (!ended || status == 0) continue;
    if (WIFEXITED(status) && WEXITSTATUS(status) == kNotConfined) {
      // Nothing was called in that child, as it leaves before the sweep. The class isn't queued
      // again, and the test is marked as skipped once the other children have ended.
      confined = false;
      continue;
    }
    // The member that ended the child is skipped and the rest is queued again: after an end at
    // member 4 the next child starts at 5. member grows each time, so the loop ends; if the last
    // member failed, the next child finds nothing left and exits with 0.
    Report(*ended.mapped(), status);
    ++ended.mapped()->member;
    waiting.push_back(ended.mapped());
  }
  munmap(shared, bytes);
  if (!confined) GTEST_SKIP() << "this system has no seccomp";
}

using SweepTest = EngineTest;

TEST_F(SweepTest, ScriptsReadEveryClassWideField) {
  Sweeper().ReadClassWideFields();
}

TEST_F(SweepTest, NoArgumentsCrashAnOperation) {
  Sweeper().CallOperations();
}

using SweepInTheGameTest = game::SessionTest;

// Gets further, since the managers are there. It runs only on request (docs/scripts.md): what it finds
// depends on how far the loads have come.
TEST_F(SweepInTheGameTest, DISABLED_NoArgumentsCrashAnOperation) {
  ASSERT_TRUE(EnterGame());
  // Fork copies the memory of the entered game but just the calling thread, so a load under way on
  // another thread stays unfinished in the child.
  Sweeper().CallOperations();
}

}  // namespace
}  // namespace script
