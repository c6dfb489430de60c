#include "client/update/SignedPackage.h"

#include <sodium.h>
#include <zip.h>

#include <array>
#include <fstream>
#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/Log.h"

namespace client {
namespace {

namespace fs = std::filesystem;
constexpr zip_uint64_t largestFile = 256ULL * 1024 * 1024;

bool isSealed(std::string_view package, std::string_view publicKeyHex) {
  std::array<unsigned char, crypto_sign_PUBLICKEYBYTES> key{};
  std::size_t length = 0;
  if (sodium_init() < 0 || package.size() <= crypto_sign_BYTES ||
      sodium_hex2bin(key.data(), key.size(), publicKeyHex.data(), publicKeyHex.size(), nullptr,
                     &length, nullptr) != 0 ||
      length != key.size())
    return false;
  const auto* bytes = reinterpret_cast<const unsigned char*>(package.data());
  return crypto_sign_verify_detached(bytes, bytes + crypto_sign_BYTES,
                                     package.size() - crypto_sign_BYTES, key.data()) == 0;
}

bool staysInside(const fs::path& name) {
  if (name.empty() || name.is_absolute()) return false;
  for (const fs::path& part : name)
    if (part == ".." || part.string().find('\\') != std::string::npos) return false;
  return true;
}

struct Close {
  void operator()(zip_t* archive) const { zip_discard(archive); }
  void operator()(zip_file_t* file) const { zip_fclose(file); }
};

std::optional<std::string> contentOf(zip_t* archive, zip_uint64_t index) {
  zip_stat_t about;
  if (zip_stat_index(archive, index, 0, &about) != 0 || about.size > largestFile)
    return std::nullopt;
  const std::unique_ptr<zip_file_t, Close> file(zip_fopen_index(archive, index, 0));
  std::string bytes(about.size, '\0');
  if (!file ||
      zip_fread(file.get(), bytes.data(), about.size) != static_cast<zip_int64_t>(about.size))
    return std::nullopt;
  return bytes;
}

// Whatever folder the file lies in: each that is there must tell a newer version.
bool isNewer(zip_t* archive, double installed) {
  bool found = false;
  for (zip_int64_t i = 0; i < zip_get_num_entries(archive, 0); ++i) {
    const auto index = static_cast<zip_uint64_t>(i);
    const char* name = zip_get_name(archive, index, 0);
    if (!name || fs::path(name).filename() != "version.json") continue;
    const auto text = contentOf(archive, index);
    const auto record = text ? engine::json::parse(*text) : std::nullopt;
    if (!record || engine::json::number(*record, "version") <= installed) return false;
    found = true;
  }
  return found;
}

bool unpackFile(zip_t* archive, zip_uint64_t index, const fs::path& folder) {
  zip_stat_t about;
  zip_uint8_t system = 0;
  zip_uint32_t rights = 0;
  if (zip_stat_index(archive, index, 0, &about) != 0 ||
      zip_file_get_external_attributes(archive, index, 0, &system, &rights) != 0)
    return false;
  constexpr zip_uint32_t kind = 0170000, link = 0120000;
  const fs::path name = about.name;
  if (!staysInside(name) || (system == ZIP_OPSYS_UNIX && ((rights >> 16) & kind) == link))
    return false;
  if (std::string_view(about.name).ends_with('/'))
    return fs::create_directories(folder / name), true;

  const auto bytes = contentOf(archive, index);
  if (!bytes) return false;
  fs::create_directories((folder / name).parent_path());
  std::ofstream out(folder / name, std::ios::binary | std::ios::trunc);
  out << *bytes << std::flush;
  return out.good();
}

bool unpackAll(std::string_view zipped, double installed, const fs::path& folder) {
  zip_source_t* source = zip_source_buffer_create(zipped.data(), zipped.size(), 0, nullptr);
  if (!source) return false;
  const std::unique_ptr<zip_t, Close> archive(
      zip_open_from_source(source, ZIP_RDONLY | ZIP_CHECKCONS, nullptr));
  if (!archive) {
    zip_source_free(source);
    engine::log::warning("an update that is no sound zip file is refused");
    return false;
  }
  if (!isNewer(archive.get(), installed)) {
    engine::log::warning("an update that is not newer is refused");
    return false;
  }
  const zip_int64_t count = zip_get_num_entries(archive.get(), 0);
  for (zip_int64_t i = 0; i < count; ++i)
    if (!unpackFile(archive.get(), static_cast<zip_uint64_t>(i), folder)) return false;
  return true;
}

fs::path beside(const fs::path& folder, const char* ending) { return folder.string() + ending; }

}  // namespace

void recoverFolder(const fs::path& folder) {
  std::error_code ignored;
  const fs::path old = beside(folder, ".old");
  if (!fs::exists(folder) && fs::exists(old)) fs::rename(old, folder, ignored);
  fs::remove_all(old, ignored);
  fs::remove_all(beside(folder, ".new"), ignored);
}

bool unpackSigned(std::string_view package, const UpdateRules& rules) {
  const fs::path& folder = rules.folder;
  if (!isSealed(package, rules.publicKey)) {
    engine::log::warning("an update without a good signature is refused");
    return false;
  }
  try {
    recoverFolder(folder);
    const fs::path next = beside(folder, ".new"), old = beside(folder, ".old");
    if (fs::exists(folder)) {
      fs::copy(folder, next, fs::copy_options::recursive);
    } else {
      fs::create_directories(next);
    }
    if (!unpackAll(package.substr(crypto_sign_BYTES), rules.newerThan, next)) {
      fs::remove_all(next);
      return false;
    }
    if (fs::exists(folder)) fs::rename(folder, old);
    fs::rename(next, folder);
    fs::remove_all(old);
    return true;
  } catch (...) {
    recoverFolder(folder);
    throw;
  }
}

}  // namespace client
