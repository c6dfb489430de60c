#include "engine/base/Files.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cctype>
#include <cstdio>
#include <system_error>

#include "engine/base/Log.h"

namespace engine {
namespace fs = std::filesystem;
namespace {

// True for a relative name without "..".
bool staysInside(const fs::path& name) {
  return !name.empty() && name.is_relative() &&
         std::none_of(name.begin(), name.end(), [](const fs::path& part) { return part == ".."; });
}

bool hasLinks(fs::path folder, const fs::path& relative) {
  std::error_code error;
  return std::ranges::any_of(relative, [&](const fs::path& part) {
    return fs::is_symlink(fs::symlink_status(folder /= part, error));
  });
}

// Follows links, so that a link in an unpacked update cannot show files from elsewhere.
bool liesWithin(const fs::path& folder, const fs::path& relative) {
  if (!hasLinks(folder, relative)) return true;  // as nearly always: following them takes longer
  const fs::path file = folder / relative;
  std::error_code error;
  const fs::path root = fs::canonical(folder, error);
  const fs::path place = fs::canonical(file, error);
  if (error) return false;
  return std::mismatch(root.begin(), root.end(), place.begin(), place.end()).first == root.end();
}

bool writeAll(int file, std::string_view text) {
  while (!text.empty()) {
    const ssize_t written = ::write(file, text.data(), text.size());
    if (written < 0) return false;
    text.remove_prefix(written);
  }
  return true;
}

// Of its own for each write: two at once must not share a file that is half written.
std::string temporaryName(const fs::path& file) {
  static std::atomic<int> number = 0;
  return fmt::format("{}.{}-{}.new", file.string(), ::getpid(), ++number);
}

}  // namespace

Files::Files(fs::path writableFolder) : writable_(std::move(writableFolder)) {
  std::error_code error;
  fs::create_directories(writable_, error);
  if (error) log::error("the folder {} cannot be made: {}", writable_.string(), error.message());
}

void Files::addSearchPath(fs::path folder) { searchPaths_.push_back(std::move(folder)); }

std::optional<fs::path> Files::find(std::string_view name) const {
  constexpr std::string_view prefix = "res/";
  const auto search = [this](const fs::path& relative) -> std::optional<fs::path> {
    if (!staysInside(relative)) return std::nullopt;
    for (const fs::path& folder : searchPaths_) {
      fs::path file = folder / relative;
      std::error_code error;
      if (fs::is_regular_file(file, error) && liesWithin(folder, relative)) return file;
    }
    return std::nullopt;
  };
  if (name.starts_with(prefix)) {
    if (auto file = search(name.substr(prefix.size()))) return file;
  }
  return search(name);
}

std::optional<std::string> Files::read(std::string_view name) const {
  const auto file = find(name);
  return file ? readWholeFile(*file) : std::nullopt;
}

std::optional<fs::path> Files::own(std::string_view name) const {
  if (!staysInside(name)) return std::nullopt;
  return writable_ / name;
}

std::optional<std::string> Files::readOwn(std::string_view name) const {
  const auto file = own(name);
  return file ? readWholeFile(*file) : std::nullopt;
}

bool Files::writeOwn(std::string_view name, std::string_view text) const {
  const auto file = own(name);
  if (!file) return false;
  const std::string beside = temporaryName(*file);
  const int out =
      ::open(beside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, S_IRUSR | S_IWUSR);
  const bool written = out >= 0 && writeAll(out, text) && ::fsync(out) == 0;
  const bool closed = out >= 0 && ::close(out) == 0;
  if (written && closed && ::rename(beside.c_str(), file->c_str()) == 0) return true;
  log::error("{} could not be written", file->string());
  ::unlink(beside.c_str());
  return false;
}

bool Files::setAsideOwn(std::string_view name) const {
  const auto file = own(name);
  return file && ::rename(file->c_str(), (file->string() + ".broken").c_str()) == 0;
}

bool Files::makeFolder(std::string_view name) const {
  const auto folder = own(name);
  if (!folder) return false;
  std::error_code error;
  fs::create_directories(*folder, error);
  return !error;
}

bool isSafeFileName(std::string_view part) {
  return !part.empty() && part.size() <= 64 &&
         std::all_of(part.begin(), part.end(),
                     [](unsigned char c) { return std::isalnum(c) || c == '_' || c == '-'; });
}

std::string safeFileName(std::string_view part) {
  std::string safe;
  for (const char c : part.substr(0, 64)) {
    if (isSafeFileName({&c, 1})) {
      safe += c;
    } else {
      safe += fmt::format("%{:02X}", static_cast<unsigned char>(c));
    }
  }
  return safe;
}

std::optional<std::string> readWholeFile(const fs::path& file) {
  std::FILE* in = std::fopen(file.c_str(), "rb");
  if (!in) return std::nullopt;
  std::string text;
  struct stat about {};
  if (::fstat(::fileno(in), &about) == 0 && about.st_size > 0) text.reserve(about.st_size);
  char block[64 * 1024];
  while (const std::size_t count = std::fread(block, 1, sizeof block, in))
    text.append(block, count);
  const bool complete = std::ferror(in) == 0;
  std::fclose(in);
  if (!complete) return std::nullopt;
  return text;
}

}  // namespace engine
