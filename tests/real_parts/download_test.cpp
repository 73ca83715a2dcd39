// The script that downloads real part files, with a server on this machine in place of the public one.
#if !defined(_WIN32)
#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <map>
#include <string>
#include <thread>
#include <utility>
#include <vector>

#include "support/sha256.h"
#include "support/temp_folder.h"

namespace kelmug::test {
namespace {

namespace fs = std::filesystem;

/// Serves files by their addresses, one request at a time, and remembers what it was asked for.
class file_server {
 public:
  // The port stays 0 at bind, so the system picks a free one and getsockname reads it back for
  // address(). Clients can connect as soon as listen has returned: the system queues them until
  // serve() accepts.
  explicit file_server(std::map<std::string, std::string> files) : files_(std::move(files)) {
    sockaddr_in address = {};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof(address);
    bind(socket_, reinterpret_cast<sockaddr*>(&address), size);
    listen(socket_, 8);
    getsockname(socket_, reinterpret_cast<sockaddr*>(&address), &size);
    port_ = ntohs(address.sin_port);
    // This comes last, since serve() needs the listening socket. thread_ is also the last member,
    // so the others exist before it runs.
    thread_ = std::thread([this] { serve(); });
  }
  // The order matters: shutdown makes accept fail, which ends the loop in serve(), and join waits
  // for that. Closing the socket first would free its number while the thread still uses it.
  ~file_server() {
    shutdown(socket_, SHUT_RDWR);  // ends the wait for the next request
    thread_.join();
    close(socket_);
  }

  std::string address() const { return "http://127.0.0.1:" + std::to_string(port_); }
  /// The answer about this file ends in the middle, once.
  void break_off(const std::string& file) { broken_ = file; }
  /// What was asked since the last call: addresses, with the first byte where it wasn't 0.
  std::vector<std::string> take_requests() { return std::exchange(requests_, {}); }

 private:
  void serve() {
    // Closing the client is the step of the loop, so it also follows an answer that was broken
    // off. A negative result of accept ends the loop.
    for (int client = 0; (client = accept(socket_, nullptr, nullptr)) >= 0; close(client)) {
      // A GET has no body, so the empty line after the headers ends the request.
      std::string request;
      char byte = 0;
      while (!request.ends_with("\r\n\r\n") && read(client, &byte, 1) == 1) request += byte;
      const std::string answer = answer_to(request);
      std::size_t sent = 0;
      // send may take less than it was given. With MSG_NOSIGNAL a client that has gone gives an
      // error here instead of a signal that would end the test process.
      while (sent < answer.size()) {
        const ssize_t count = send(client, answer.data() + sent, answer.size() - sent, MSG_NOSIGNAL);
        if (count <= 0) break;
        sent += static_cast<std::size_t>(count);
      }
    }
  }
  std::string answer_to(const std::string& request) {
    // The address stays percent-encoded, just as the keys of files_ are.
    const std::string file = request.substr(4, request.find(' ', 4) - 4);  // "GET /file HTTP/1.1"
    const std::size_t range = request.find("Range: bytes=");
    // The 13 characters of the searched text are skipped and stoul stops at the dash: "Range:
    // bytes=50000-" gives 50000.
    const std::size_t first = range == request.npos ? 0 : std::stoul(request.substr(range + 13));
    // Noted before the lookup and before the answer goes out, so requests that end in a 404 are
    // listed too.
    requests_.push_back(file + (first > 0 ? " from " + std::to_string(first) : ""));
    const auto found = files_.find(file);
    if (found == files_.end()) return "HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\nConnection: close\r\n\r\naway";
    const std::string& bytes = found->second;
    std::string answer = first > 0 ? "HTTP/1.1 206 Partial Content\r\nContent-Range: bytes " + std::to_string(first) +
                                         "-" + std::to_string(bytes.size() - 1) + "/" + std::to_string(bytes.size())
                                   : "HTTP/1.1 200 OK";
    answer += "\r\nContent-Length: " + std::to_string(bytes.size() - first) + "\r\nConnection: close\r\n\r\n";
    // The header has already promised the whole length. For 100000 bytes a broken answer carries
    // 50000 and then the connection closes, so the client can tell that the rest is lacking. The
    // name is cleared, so the next request for the file is answered in full.
    const bool is_broken = file == broken_;
    if (is_broken) broken_.clear();
    return answer + bytes.substr(first, is_broken ? bytes.size() / 2 : bytes.npos);
  }

  const std::map<std::string, std::string> files_;
  const int socket_ = socket(AF_INET, SOCK_STREAM, 0);
  int port_ = 0;
  std::string broken_;
  std::vector<std::string> requests_;
  std::thread thread_;
};

void write_text(const fs::path& path, const std::string& text) { write_file(path, {text.begin(), text.end()}); }
std::string read_text(const fs::path& path) {
  const byte_vector bytes = read_file(path);
  return {bytes.begin(), bytes.end()};
}

// Runs the script three times on one folder: with a broken transfer, again to complete it, and
// with a list whose files are all there.
TEST(download, keeps_what_tests_know_and_goes_on_after_a_break) {
  if (std::system("command -v curl >/dev/null") != 0) GTEST_SKIP() << "no curl here";
  // The halves differ, so a download that goes on at the wrong place can't end with the right
  // bytes.
  const std::string good(100'000, 'g'), broken = std::string(50'000, 'b') + std::string(50'000, 'c');
  // The percent sign of "%41" in a file name has to arrive as "%25"; sent as it is, it would mean
  // the letter A.
  file_server server({{"/ann/parts/c0ffee/T%C3%BCr%201/%23%2541%3F%2B%5Ba-b%5D.prt", good},
                      {"/ann/parts/c0ffee/changed.prt", "other bytes"},
                      {"/ben/more/beef/broken.prt", broken}});
  // The sum and length in the list come from `bytes`. For changed.prt they belong to "bytes" while
  // the server has "other bytes", and away.prt isn't served at all. The last three rows lead out
  // of the folder or out of the repository.
  const struct {
    std::string file, origin, bytes;
  } rows[] = {
      {"door #1/it's $(good) & \"plain\".prt", "ann/parts\tc0ffee\tTür 1/#%41?+[a-b].prt", good},
      {"changed.prt", "ann/parts\tc0ffee\tchanged.prt", "bytes"},
      {"away.prt", "ann/parts\tc0ffee\taway.prt", "bytes"},
      {"broken.prt", "ben/more\tbeef\tbroken.prt", broken},
      {"../outside.prt", "ben/more\tbeef\tbroken.prt", broken},
      {"/outside.prt", "ben/more\tbeef\tbroken.prt", broken},
      {"from elsewhere.prt", "ann/parts\tc0ffee\t../../../ben/more/beef/broken.prt", broken},
  };
  std::string origins = "file\tsha256\tbytes\trepository\tcommit\tpath\tlicence\n";
  for (const auto& row : rows) {
    origins +=
        row.file + "\t" + sha256(row.bytes) + "\t" + std::to_string(row.bytes.size()) + "\t" + row.origin + "\tnone\n";
  }
  const temp_folder folder;
  // The space in the folder's name makes the script cope with paths that need quotes.
  const fs::path own = folder.path() / "real parts", files = own / "files";
  fs::create_directory(own);
  write_text(own / "origins.tsv", origins);
  fs::copy_file(fs::path(KELMUG_SOURCE_DIR) / "tests/real_parts/download", own / "download");
  // Without no_proxy a proxy set in the environment could get the requests meant for this machine.
  const std::string command =
      "no_proxy=127.0.0.1 bash '" + (own / "download").string() + "' " + server.address() + " >/dev/null 2>&1";

  server.break_off("/ben/more/beef/broken.prt");
  EXPECT_NE(std::system(command.c_str()), 0);
  EXPECT_EQ(read_text(files / rows[0].file), good);
  EXPECT_FALSE(fs::exists(files / "broken.prt"));
  // The rows that lead outside cause no request, and the broken file is asked for once, not again
  // within the same run.
  const std::vector<std::string> asked = {"/ann/parts/c0ffee/T%C3%BCr%201/%23%2541%3F%2B%5Ba-b%5D.prt",
                                          "/ann/parts/c0ffee/changed.prt", "/ann/parts/c0ffee/away.prt",
                                          "/ben/more/beef/broken.prt"};
  EXPECT_EQ(server.take_requests(), asked);

  EXPECT_NE(std::system(command.c_str()), 0);
  EXPECT_EQ(read_text(files / "broken.prt"), broken);
  // The good file isn't asked for again, and the broken one goes on after the 50000 bytes that had
  // arrived.
  const std::vector<std::string> asked_again = {asked[1], asked[2], asked[3] + " from 50000"};
  EXPECT_EQ(server.take_requests(), asked_again);

  // The search starts above the script's own folder, so a file written outside of it or a leftover
  // part of a download would show as well.
  std::vector<std::string> kept;
  for (const auto& entry : fs::recursive_directory_iterator(folder.path())) {
    if (entry.is_regular_file()) kept.push_back(entry.path().filename().string());
  }
  // The order in which a directory is walked isn't specified.
  std::ranges::sort(kept);
  EXPECT_EQ(kept, (std::vector<std::string>{"broken.prt", "download", "it's $(good) & \"plain\".prt", "origins.tsv"}));

  // Once all files are there, nobody is asked.
  write_text(own / "origins.tsv", origins.substr(0, origins.find("changed.prt")));
  // The list was cut at the first "changed.prt", which leaves the heading and the row of the good
  // file.
  EXPECT_EQ(std::system(command.c_str()), 0);
  EXPECT_TRUE(server.take_requests().empty());
}

}  // namespace
}  // namespace kelmug::test
#endif
