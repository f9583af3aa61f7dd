/*
 * Runs HTTP exchanges on one background thread that drives a curl multi handle, while their owners
 * start, read and cancel them. Each exchange lives in a State shared by its owner and the thread,
 * and one lock guards what changes in it. An owner never touches a curl handle: it changes its
 * State and wakes the thread, whose FollowOwners then opens, resumes or closes the handle. Bytes
 * come back through Receive and the outcome through Conclude. Curl's perform and pause calls may
 * run Receive, which takes the lock, so they must be made without holding it.
 */
#include "engine/http/HttpTransfer.h"

#include <curl/curl.h>

#include <condition_variable>
#include <thread>

namespace engine {

namespace {

constexpr size_t kMostHeldBack = 1 << 20;  // bytes of a streamed body that wait for their reader
constexpr long kLongestSilence = 300;      // seconds, where no time-out is given
constexpr long kMostRedirections = 10;

}  // namespace

struct HttpTransfer::State {
  const HttpOrder order;
  CURL* curl = nullptr;  // the thread's own
  std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> headers{nullptr, curl_slist_free_all};

  // Under the thread's lock.
  HttpHead head;
  std::string bytes;
  size_t taken = 0;  // of `bytes`
  std::string failure;
  bool started = false;
  bool paused = false;
  bool ended = false;

  size_t Waiting() const { return bytes.size() - taken; }
  // Tested before a piece is added, so the buffer may pass the limit by one piece: with 1,048,575
  // bytes waiting, 16,384 more are still accepted, and the next piece pauses the transfer.
  bool IsFull() const { return order.streamed && Waiting() >= kMostHeldBack; }
  bool IsReadable() const { return ended || Waiting() > 0; }
};

class HttpTransfer::Thread {
 public:
  static Thread& Get() {
    static Thread& thread = *new Thread;  // it may outlive every static object
    return thread;
  }

  // The lock is held for these.
  void Add(std::shared_ptr<State> state) {
    running.push_back(std::move(state));
    Wake();
  }
  // The first reason stands. When Receive gives up on a long answer, curl then reports an error of
  // its own, and Conclude's call changes nothing; a Cancel after a good end likewise leaves the
  // failure empty. The wake-up lets the thread drop the transfer soon.
  void End(State& state, std::string failure) {
    if (std::exchange(state.ended, true)) return;
    state.failure = std::move(failure);
    changed.notify_all();
    Wake();
  }
  // If the thread isn't polling at that moment, its next poll returns at once, so a change made
  // after FollowOwners isn't slept over.
  void Wake() { curl_multi_wakeup(mAll); }

  std::mutex lock;
  std::condition_variable changed;
  std::vector<std::shared_ptr<State>> running;

 private:
  Thread() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    mAll = curl_multi_init();
    std::thread(&Thread::Serve, this).detach();
  }

  void Serve() {
    constexpr int kLongestNap = 60'000;  // milliseconds
    for (int count = 0;;) {
      for (CURL* curl : FollowOwners()) curl_easy_pause(curl, CURLPAUSE_CONT);
      curl_multi_perform(mAll, &count);
      while (CURLMsg* message = curl_multi_info_read(mAll, &count)) Conclude(*message);
      curl_multi_poll(mAll, nullptr, 0, kLongestNap, nullptr);
    }
  }

  // Opens what is new and closes what has ended. Returns the paused transfers whose readers have caught up:
  // going on delivers bytes at once, so it must be done without the lock.
  std::vector<CURL*> FollowOwners() {
    std::vector<CURL*> resumed;
    // These keep the states alive until their handles are closed below, because curl still points
    // into them.
    std::vector<std::shared_ptr<State>> ended;
    {
      std::lock_guard held(lock);
      for (std::shared_ptr<State>& state : running) {
        if (state->ended) {
          ended.push_back(std::move(state));
        } else if (!state->curl) {
          Open(*state);
        } else if (state->paused && !state->IsFull()) {
          state->paused = false;
          resumed.push_back(state->curl);
        }
      }
      std::erase(running, nullptr);
    }
    for (const std::shared_ptr<State>& state : ended) {
      // It was cancelled before it was opened, or curl gave no handle.
      if (!state->curl) continue;
      curl_multi_remove_handle(mAll, state->curl);
      curl_easy_cleanup(state->curl);
    }
    return resumed;
  }

  void Open(State& state) {
    const HttpOrder& order = state.order;
    CURL* curl = state.curl = curl_easy_init();
    if (!curl) return End(state, "out of memory");
    std::string url;  // names of assets may have blanks
    for (char c : order.url) url += c == ' ' ? std::string("%20") : std::string(1, c);
    curl_easy_setopt(curl, CURLOPT_URL, url.c_str());
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
    // What began encrypted mustn't be redirected to plain HTTP.
    curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, url.starts_with("https:") ? "https" : "http,https");
    curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(curl, CURLOPT_MAXREDIRS, kMostRedirections);
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(curl, CURLOPT_PRIVATE, &state);
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, Receive);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, &state);
    // With 30 seconds, a plain transfer may take 30 in all; a streamed one has no total limit but
    // fails after 30 seconds of silence. With 0 there is no total limit either way, and silence
    // may last 300.
    long timeout = std::max(order.timeoutSeconds, 0), silence = timeout ? timeout : kLongestSilence;
    curl_easy_setopt(curl, CURLOPT_TIMEOUT, order.streamed ? 0L : timeout);
    curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT, silence);
    curl_easy_setopt(curl, CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(curl, CURLOPT_LOW_SPEED_TIME, silence);
    if (order.from > 0) curl_easy_setopt(curl, CURLOPT_RANGE, fmt::format("{}-", order.from).c_str());
    // Curl keeps a mere pointer to the form and to the header list, so both must live in the
    // State. It copies the URL and the range, which may be temporary.
    if (order.form) curl_easy_setopt(curl, CURLOPT_POSTFIELDS, order.form->c_str());
    if (!order.contentType.empty())
      state.headers.reset(curl_slist_append(nullptr, ("Content-Type: " + order.contentType).c_str()));
    curl_easy_setopt(curl, CURLOPT_HTTPHEADER, state.headers.get());
    curl_multi_add_handle(mAll, curl);
  }

  static void ReadHead(State& state) {
    long status = 0;
    curl_off_t length = -1;
    const char* ip = nullptr;
    curl_easy_getinfo(state.curl, CURLINFO_RESPONSE_CODE, &status);
    curl_easy_getinfo(state.curl, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length);
    curl_easy_getinfo(state.curl, CURLINFO_PRIMARY_IP, &ip);
    state.head = {int(status), length, ip ? ip : ""};
  }

  static size_t Receive(char* bytes, size_t, size_t count, void* receiver) {
    State& state = *static_cast<State*>(receiver);
    Thread& thread = Get();
    std::lock_guard held(thread.lock);
    // Exactly `mostBytes` in the buffer still pass. The 0 returned below makes curl break off the
    // transfer, as it also does once the owner has cancelled.
    if (state.bytes.size() + count > state.order.mostBytes) thread.End(state, "The answer is too long");
    if (state.ended) return 0;
    if (state.head.status == 0) ReadHead(state);
    // Readers that wake here need the lock, so they look only after the bytes have been appended.
    if (state.order.streamed) thread.changed.notify_all();
    state.paused = state.IsFull();
    // Curl keeps a piece that is answered with a pause and delivers it again on resumption;
    // appending it here would double it.
    if (state.paused) return CURL_WRITEFUNC_PAUSE;
    state.bytes.append(bytes, count);
    return count;
  }

  void Conclude(const CURLMsg& message) {
    State* state = nullptr;
    curl_easy_getinfo(message.easy_handle, CURLINFO_PRIVATE, &state);
    std::lock_guard held(lock);
    // An answer without a body never reaches Receive, so its head is read here. After an earlier
    // end the head stays as the owner may have seen it.
    if (!state->ended) ReadHead(*state);
    End(*state, message.data.result == CURLE_OK ? "" : curl_easy_strerror(message.data.result));
  }

  CURLM* mAll;
};

HttpTransfer::HttpTransfer(HttpOrder order) : mState(new State{std::move(order)}) {}

HttpTransfer::~HttpTransfer() {
  Cancel();
}

const HttpOrder& HttpTransfer::Order() const {
  return mState->order;
}

void HttpTransfer::Start() {
  // A transfer cancelled before its start is still added, and the thread drops it unopened.
  std::lock_guard held(Thread::Get().lock);
  if (!std::exchange(mState->started, true)) Thread::Get().Add(mState);
}

void HttpTransfer::Cancel() {
  std::lock_guard held(Thread::Get().lock);
  Thread::Get().End(*mState, "Cancelled");
}

bool HttpTransfer::IsReadable() const {
  std::lock_guard held(Thread::Get().lock);
  return mState->IsReadable();
}

void HttpTransfer::Await() const {
  std::unique_lock held(Thread::Get().lock);
  Thread::Get().changed.wait(held, [this] { return mState->IsReadable(); });
}

HttpHead HttpTransfer::Head() const {
  std::lock_guard held(Thread::Get().lock);
  return mState->head;
}

std::string HttpTransfer::Take(size_t most) {
  std::lock_guard held(Thread::Get().lock);
  State& state = *mState;
  // The thread can't look before this call releases the lock, so it sees the room made below. If
  // the buffer is still full, the transfer stays paused and the next Take wakes the thread again.
  if (state.paused) Thread::Get().Wake();
  if (state.taken == 0 && state.bytes.size() <= most) return std::exchange(state.bytes, {});
  std::string part = state.bytes.substr(state.taken, most);
  state.taken += part.size();
  // The front is erased only once it is at least as long as the rest, so that small takes don't
  // each move the whole buffer. Of 100 bytes taken by 30, the first take erases nothing (30 < 70)
  // and the second erases 60 (60 >= 40).
  if (state.taken >= state.Waiting()) state.bytes.erase(0, std::exchange(state.taken, 0));
  return part;
}

bool HttpTransfer::HasEnded() const {
  std::lock_guard held(Thread::Get().lock);
  return mState->ended;
}

std::string HttpTransfer::Failure() const {
  std::lock_guard held(Thread::Get().lock);
  return mState->failure;
}

bool HttpTransfer::FinishAll(std::chrono::milliseconds patience) {
  Thread& thread = Thread::Get();
  std::unique_lock held(thread.lock);
  return thread.changed.wait_for(held, patience, [&] {
    return std::ranges::all_of(thread.running, [](auto& state) { return state->ended || state->IsFull(); });
  });
}

}  // namespace engine
