// Tries all that the build describes from a script, so it guards every class, also those still to come.

#include <fcntl.h>
#include <linux/filter.h>
#include <linux/seccomp.h>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/syscall.h>
#include <sys/wait.h>

#include "EngineTest.h"
#include "engine/storage/Files.h"
#include "script/Environment.h"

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
  rules.push_back(BPF_JUMP(BPF_JMP | BPF_JEQ | BPF_K, SYS_openat, 0, 3));
  load(offsetof(seccomp_data, args[2]));
  refuse_if(BPF_JSET, O_WRONLY | O_RDWR | O_CREAT | O_TRUNC);
  rules.push_back(BPF_STMT(BPF_RET | BPF_K, SECCOMP_RET_ALLOW));
  sock_fprog program{uint16_t(rules.size()), rules.data()};
  return prctl(PR_SET_NO_NEW_PRIVS, 1, 0, 0, 0) == 0 &&
         prctl(PR_SET_SECCOMP, SECCOMP_MODE_FILTER, &program) == 0;
}

// As Sweep.lua names it.
std::string SweptKind(const ValueType& type) {
  using Kind = ValueType::Kind;
  if (type.present) return SweptKind(*type.present);
  if (type.kind == Kind::Bool) return "bool";
  if (Kind::Int8 <= type.kind && type.kind <= Kind::UInt64) return "integer";
  if (type.kind == Kind::Float || type.kind == Kind::Double) return "real";
  if (Kind::Text <= type.kind && type.kind <= Kind::TextPointer) return "text";
  return *type.info ? std::string((*type.info)->name) : "other";
}

class SweepTest : public EngineTest {
 protected:
  static constexpr int kNotConfined = 77;  // an exit code
  static constexpr unsigned kSecondsForAnOperation = 20;

  SweepTest() { scripts.Run(engine::ReadFile("tests/script/Sweep.lua"), "Sweep"); }

  // Sweeps the class's operations from `*next` on in a process of its own, and returns how that has ended.
  // `*next` is memory that both share.
  int SweepApart(const ClassInfo& info, size_t* next) {
    fflush(nullptr);
    if (pid_t child = fork()) {
      int status = -1;
      if (child > 0) waitpid(child, &status, 0);
      return status;
    }
    if (!Confine()) _exit(kNotConfined);
    for (; *next < info.operations.size(); ++*next) {
      alarm(kSecondsForAnOperation);
      if (!info.operations[*next].Is(OperationInfo::kInner)) Sweep(info, info.operations[*next]);
    }
    _exit(0);
  }

  void Sweep(const ClassInfo& info, const OperationInfo& operation) noexcept {
    std::vector<std::string> kinds;
    for (int i = 0; i < operation.count; ++i) kinds.push_back(SweptKind(*operation.parameters[i]));
    bool constructs = operation.Is(OperationInfo::kConstructor);
    (*scripts.Global<Own<Function>>("Sweep"))(info.name, constructs ? engine::Value() : operation.name, kinds,
                                              !constructs && !operation.Is(OperationInfo::kStatic));
  }

  Environment scripts;
};

TEST_F(SweepTest, ScriptsReadEveryClassWideField) {
  auto read = scripts.Compile("local class, name = ... return ClassNamed(class)[name]", "read");
  for (const ClassInfo* info : ClassInfo::All())
    for (auto fields : {info->fields, info->innerFields})
      for (const engine::FieldInfo& field : fields)
        if (field.address)
          EXPECT_NO_THROW(read->operator()<engine::Value>(info->name, field.name)) << field.name;
}

TEST_F(SweepTest, DISABLED_NoArgumentsCrashAnOperation) {
  auto* next = static_cast<size_t*>(
      mmap(nullptr, sizeof(size_t), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
  for (const ClassInfo* info : ClassInfo::All()) {
    for (*next = 0; *next < info->operations.size(); ++*next) {
      int status = SweepApart(*info, next);
      if (WIFEXITED(status) && WEXITSTATUS(status) == kNotConfined)
        GTEST_SKIP() << "this system has no seccomp";
      if (status != 0)
        ADD_FAILURE() << info->name << "." << info->operations[*next].name << " ends the process: "
                      << (WIFSIGNALED(status) ? strsignal(WTERMSIG(status)) : "it exits");
    }
  }
  munmap(next, sizeof(size_t));
}

}  // namespace
}  // namespace script
