/*
 * Runs web requests on one worker thread with libcurl's multi interface and posts the answers to a
 * mailbox. The calling thread builds a request and puts it into a guarded list; the worker starts
 * it, keeps it while it runs and finishes it. A refused address takes the same way back as a
 * failed transfer, with status 0. Each request remembers the run it was asked in, and its answer
 * is dropped once the mailbox has changed.
 */
#include "engine/net/CurlHttp.h"

#include <curl/curl.h>

#include <atomic>
#include <cctype>
#include <map>
#include <mutex>
#include <string_view>
#include <thread>

#include "engine/base/Log.h"

namespace engine {
namespace {

constexpr long patienceMs = 5000;
constexpr std::size_t largestAnswer = 8 << 20, largestDownload = 512 << 20;  // bytes

// Passwords and tokens travel here: the way must be sealed, or never leave the machine.
bool isAllowed(std::string_view address) {
  // "http://localhost:x@elsewhere/" names a user of another machine.
  const std::size_t host = address.find("://");
  if (host == std::string_view::npos) return false;
  const std::string_view authority = address.substr(host + 3);
  if (authority.substr(0, authority.find_first_of("/?#")).find('@') != std::string_view::npos)
    return false;
  for (const std::string_view start :
       {"https://", "http://127.0.0.1", "http://localhost", "http://[::1]"}) {
    if (!address.starts_with(start)) continue;
    // The name must end here, or a longer host name that merely begins like this machine's would
    // pass. An address that stops right after the name counts as if a slash followed.
    const char next = address.size() > start.size() ? address[start.size()] : '/';
    return start == "https://" || next == ':' || next == '/';
  }
  return false;
}

}  // namespace

// Keys go in as they stand; only values are encoded, byte by byte. "a b&" becomes "a%20b%26", and
// a letter of two bytes in UTF-8 becomes two escapes.
std::string encodeQuery(const WebValues& values) {
  std::string query;
  for (const auto& [key, value] : values) {
    query += (query.empty() ? "" : "&") + key + "=";
    for (const char c : value) {
      static constexpr char digits[] = "0123456789ABCDEF";
      // isalnum is undefined for negative values, which a plain char may have.
      const auto byte = static_cast<unsigned char>(c);
      if (std::isalnum(byte) || c == '-' || c == '_' || c == '.' || c == '~') {
        query += c;
      } else {
        query += {'%', digits[byte >> 4], digits[byte & 15]};
      }
    }
  }
  return query;
}

struct CurlHttp::Worker {
  struct Request {
    std::string address, form, body;
    bool posts = false;
    Done done;
    Progress progress;  // of a download
    int percent = 0;
    Worker* worker = nullptr;
    int run = 0;
  };

  CURLM* multi = curl_multi_init();
  std::mutex guard;
  std::vector<std::unique_ptr<Request>> fresh;
  // Touched by the worker thread alone until it has been joined.
  std::map<CURL*, std::unique_ptr<Request>> running;
  Mailbox* mail = nullptr;
  int run = 0;  // changes with the mailbox: who asked in an earlier run may be gone
  std::atomic<bool> ends = false;
  // Must stay the last member: the thread starts at once and uses all those above.
  std::thread thread{[this] { work(); }};

  ~Worker() {
    ends = true;
    curl_multi_wakeup(multi);
    // The thread must be gone before its handles are cleaned up. Requests still running or waiting
    // get no answer.
    thread.join();
    for (const auto& [handle, request] : running) {
      curl_multi_remove_handle(multi, handle);
      curl_easy_cleanup(handle);
    }
    curl_multi_cleanup(multi);
  }

  void ask(std::unique_ptr<Request> request) {
    request->run = run;
    if (!isAllowed(request->address)) {
      log::error("an address without https is not asked");
      // finish locks the guard itself, and the mutex cannot be locked twice, so it must not be
      // held here.
      return finish(*request, 0);
    }
    {
      const std::lock_guard lock(guard);
      fresh.push_back(std::move(request));
    }
    curl_multi_wakeup(multi);
  }

  // Taking less than there is ends the request.
  static std::size_t take(char* bytes, std::size_t size, std::size_t count, void* asked) {
    Request& request = *static_cast<Request*>(asked);
    const std::size_t most = request.progress ? largestDownload : largestAnswer;
    // The body never grows past the limit, so the subtraction cannot wrap. With 8388600 bytes of
    // 8388608 taken, a block of 8 still fits and one of 9 ends the request.
    if (size * count > most - request.body.size()) return 0;
    request.body.append(bytes, size * count);
    return size * count;
  }

  static int tellProgress(void* asked, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t) {
    Request& request = *static_cast<Request*>(asked);
    const int percent = total > 0 ? static_cast<int>(now * 100 / total) : 0;
    // Only a change is posted: 50 of 200 bytes give 25, and further calls at 25 stay silent. The
    // total is 0 while the size is unknown, which counts as 0 percent. Returning anything but 0
    // would end the transfer.
    if (percent == std::exchange(request.percent, percent)) return 0;
    const std::lock_guard lock(request.worker->guard);
    if (Mailbox* mail = request.worker->mailOf(request))
      mail->post([progress = request.progress, percent] { progress(percent); });
    return 0;
  }

  void start(std::unique_ptr<Request> request) {
    CURL* handle = curl_easy_init();
    request->worker = this;
    curl_easy_setopt(handle, CURLOPT_URL, request->address.c_str());
    curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT_MS, patienceMs);
    if (request->progress) {
      // A download has no limit on its whole time; it fails when less than a byte a second comes
      // for five seconds.
      curl_easy_setopt(handle, CURLOPT_LOW_SPEED_LIMIT, 1L);
      curl_easy_setopt(handle, CURLOPT_LOW_SPEED_TIME, patienceMs / 1000);
      curl_easy_setopt(handle, CURLOPT_NOPROGRESS, 0L);
      curl_easy_setopt(handle, CURLOPT_XFERINFOFUNCTION, tellProgress);
      curl_easy_setopt(handle, CURLOPT_XFERINFODATA, request.get());
    } else {
      curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, patienceMs);
    }
    // Keeps libcurl from using signals for its timeouts, which do not go together with threads.
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, take);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, request.get());
    // libcurl does not copy these bytes, so the form must live as long as the transfer. Moving the
    // pointer into the map leaves the request where it is.
    if (request->posts) curl_easy_setopt(handle, CURLOPT_POSTFIELDS, request->form.c_str());
    curl_multi_add_handle(multi, handle);
    running[handle] = std::move(request);
  }

  // Call it with the guard held: the mailbox may otherwise change between the question and the
  // post.
  Mailbox* mailOf(const Request& request) const { return request.run == run ? mail : nullptr; }

  void finish(Request& request, int status) {
    const std::lock_guard lock(guard);
    if (!mailOf(request) || !request.done) return;
    mail->post([done = std::move(request.done),
                reply = HttpReply{status, std::move(request.body)}] { done(reply); });
  }

  void work() {
    while (!ends) {
      std::vector<std::unique_ptr<Request>> begun;
      {
        const std::lock_guard lock(guard);
        std::swap(begun, fresh);
      }
      for (auto& request : begun) start(std::move(request));
      int left = 0;
      curl_multi_perform(multi, &left);
      while (const CURLMsg* message = curl_multi_info_read(multi, &left)) {
        if (message->msg != CURLMSG_DONE) continue;
        CURL* handle = message->easy_handle;
        long status = 0;
        // Any answer of the server counts, 404 too. A transfer that broke off keeps status 0, even
        // if part of the body came.
        if (message->data.result == CURLE_OK)
          curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
        finish(*running[handle], static_cast<int>(status));
        running.erase(handle);
        // This makes the message invalid, which is why its handle and result were read before.
        curl_multi_remove_handle(multi, handle);
        curl_easy_cleanup(handle);
      }
      // Sleeps until a socket stirs, a wakeup comes or a second has passed. A wakeup sent before
      // the wait is not lost.
      curl_multi_poll(multi, nullptr, 0, 1000, nullptr);
    }
  }
};

CurlHttp::CurlHttp() : worker_(std::make_unique<Worker>()) {}
// Stands here because destroying the worker needs its full type. It waits for the thread to end.
CurlHttp::~CurlHttp() = default;

void CurlHttp::deliverThrough(Mailbox* mail) {
  const std::lock_guard lock(worker_->guard);
  worker_->mail = mail;
  // Posts happen under the same guard, so after this call nothing more reaches the earlier
  // mailbox.
  ++worker_->run;
}

void CurlHttp::get(const std::string& address, const WebValues& query, Done done) {
  auto request = std::make_unique<Worker::Request>();
  request->address = query.empty() ? address : address + "?" + encodeQuery(query);
  request->done = std::move(done);
  worker_->ask(std::move(request));
}

void CurlHttp::download(const std::string& address, Progress progress, Done done) {
  auto request = std::make_unique<Worker::Request>();
  request->address = address;
  // The progress function is also the mark of a download: with an empty one the limits of an
  // ordinary request hold.
  request->progress = std::move(progress);
  request->done = std::move(done);
  worker_->ask(std::move(request));
}

void CurlHttp::post(const std::string& address, const WebValues& form, Done done) {
  auto request = std::make_unique<Worker::Request>();
  request->address = address;
  request->form = encodeQuery(form);
  request->posts = true;
  request->done = std::move(done);
  worker_->ask(std::move(request));
}

}  // namespace engine
