#pragma once

#include <algorithm>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/base/Files.h"
#include "engine/base/Json.h"

namespace client {

using engine::Json;

// The decoded file, or nothing, with a line in the log that says where it is broken. Files under
// "static_data/" are data literals, all others JSON.
std::optional<Json> ReadJsonFileContentTable(const engine::Files& files, std::string_view path);

// A table of the game: read when it is first asked. One that is missing or broken is told once and
// has no rows. Rows never change afterwards. `keyOf(row)` names what it is found by, mostly a
// number; several rows may share one.
template <class Row>
class Table {
 public:
  using Key = std::decay_t<decltype(keyOf(std::declval<const Row&>()))>;
  using Rows = std::vector<const Row*>;
  // What a row takes from others is filled in once, when all have been read.
  using Complete = std::function<void(std::vector<Row>&)>;

  // Defined in TableReader.h, for those who own tables.
  Table(const engine::Files& files, const char* path, const char* countingColumn,
        Complete complete = nullptr);

  const std::vector<Row>& rows() {
    if (!asked_) load();
    return rows_;
  }
  // All rows of that key, in the order of the file.
  const Rows& all(const Key& key) {
    static const Rows none;
    if (!asked_) load();
    const auto found = byKey_.find(key);
    return found == byKey_.end() ? none : found->second;
  }
  // The last row of that key; null when there is none.
  const Row* find(const Key& key) {
    const Rows& found = all(key);
    return found.empty() ? nullptr : found.back();
  }
  // The same for tables in which the first of several counts.
  const Row* first(const Key& key) {
    const Rows& found = all(key);
    return found.empty() ? nullptr : found.front();
  }
  template <class Thing>
  requires requires { typename Thing::IdTag; }
  const Row* find(Thing id) { return find(id.value); }
  bool isLoaded() const { return loaded_; }
  const char* path() const { return path_; }
  // Rows that were handed out before are gone.
  void reload() {
    loaded_ = false;
    byKey_.clear();
    rows_.clear();
    load();
  }

 private:
  void load() {
    asked_ = true;
    const auto document = ReadJsonFileContentTable(files_, path_);
    if (!document) return;
    rows_ = read_(*document, countingColumn_);
    if (complete_) complete_(rows_);
    byKey_.reserve(rows_.size());
    for (const Row& row : rows_) byKey_[keyOf(row)].push_back(&row);
    loaded_ = true;
  }

  const engine::Files& files_;
  const char* path_;
  const char* countingColumn_;
  Complete complete_;
  std::vector<Row> (*read_)(const Json& document, const char* countingColumn);
  bool asked_ = false;
  bool loaded_ = false;
  std::vector<Row> rows_;
  std::unordered_map<Key, Rows> byKey_;
};

// Another number by which the rows of a table are found; of several with the same number, the one
// with the lowest key comes first.
template <class Row>
class Index {
 public:
  using Rows = typename Table<Row>::Rows;

  Index(Table<Row>& table, int (*numberOf)(const Row&)) : table_(table), numberOf_(numberOf) {}

  const Rows& all(int number) {
    static const Rows none;
    if (byNumber_.empty()) build();
    const auto found = byNumber_.find(number);
    return found == byNumber_.end() ? none : found->second;
  }
  const Row* first(int number) {
    const Rows& found = all(number);
    return found.empty() ? nullptr : found.front();
  }

 private:
  void build() {
    for (const Row& row : table_.rows()) byNumber_[numberOf_(row)].push_back(&row);
    for (auto& [number, rows] : byNumber_)
      std::ranges::stable_sort(rows, {}, [](const Row* row) { return keyOf(*row); });
  }

  Table<Row>& table_;
  int (*numberOf_)(const Row&);
  std::unordered_map<int, Rows> byNumber_;
};

}  // namespace client
