#pragma once

#include <fmt/format.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "client/store/PlayerState.h"
#include "tests/Shipped.h"

namespace client {

// A player's state over the shipped tables, with a clock that stands still until it is moved.
class StoreTest : public testing::Test {
 protected:
  StoreTest() { files.addSearchPath(shippedRoot() / "res"); }

  static Json json(const char* text) { return Json::parse(text); }
  // The smallest login that is worth anything.
  Json snapshot() const {
    return {{"uinfo",
             {{"pid", 1},
              {"un", "阿余的朋友"},
              {"lv", 30},
              {"gd", 5000},
              {"co", 90000},
              {"vl", 3},
              {"hbl", 3},
              {"ebl", 100}}},
            {"hls", Json::array({hero(11, 1020, 1), hero(12, 1030, 0)})},
            {"eqs", Json::array()},
            {"tls", Json::array()},
            {"st", 1'800'000'000'250},
            {"tis", json(R"([{"tp":2},{"tp":0},{"tp":1}])")},
            {"time", 0},
            {"fid", 5},
            {"adf", 0},
            {"efid", 30011},
            {"scfg", {{"ack", 1}}},
            {"rgs", "1,3"},
            {"bpt", 1}};
  }
  static Json hero(int id, int row, int pos) {
    return {{"uhid", id}, {"shid", row}, {"lv", 20},  {"hp", 1001},
            {"pha", 120}, {"phd", 85},   {"pos", pos}};
  }
  static Json piece(int id, int row, int slot, int wearer = 0) {
    return {{"ueid", id}, {"seid", row}, {"etype", slot}, {"uhid", wearer}};
  }

  engine::Files files{"/nonexistent"};
  StaticTables tables{files};
  engine::ManualClock clock;
  PlayerState state{clock};
  DataManager::Use use{state};
};

// Tables of a test's own. They take the place of those that ship for as long as they live.
class OwnTables {
 public:
  OwnTables()
      : folder_(std::filesystem::temp_directory_path() / fmt::format("tables{}", getpid())) {
    files_.addSearchPath(folder_.string());
  }
  ~OwnTables() { std::filesystem::remove_all(folder_); }

  void write(const std::string& name, std::string_view text) {
    std::filesystem::create_directories((folder_ / name).parent_path());
    std::ofstream(folder_ / name) << text;
  }

 private:
  std::filesystem::path folder_;
  engine::Files files_{"/nonexistent"};
  StaticTables tables_{files_};
};

}  // namespace client
