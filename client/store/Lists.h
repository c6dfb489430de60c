#pragma once

#include <algorithm>
#include <array>
#include <cstdint>
#include <functional>
#include <utility>
#include <vector>

// What the sections of the store do with their records.
namespace client {

// The record whose member equals the value, the first one; null when there is none.
template <class Records, class Value, class Member>
auto* findBy(Records& records, const Value& value, Member member) {
  const auto found = std::ranges::find(records, value, member);
  return found == records.end() ? nullptr : &*found;
}

// What a screen keeps: the next answer moves the records themselves.
template <class Record>
std::vector<Record> copiesOf(const std::vector<const Record*>& records) {
  std::vector<Record> copies;
  copies.reserve(records.size());
  for (const Record* record : records) copies.push_back(*record);
  return copies;
}

// Pointers to all that pass the test, in their order.
template <class Record, class Test>
std::vector<const Record*> select(const std::vector<Record>& records, const Test& test) {
  std::vector<const Record*> chosen;
  for (const Record& record : records)
    if (test(record)) chosen.push_back(&record);
  return chosen;
}

// Ascending by a key that is read once for each record, not once for each comparison. Records of
// equal keys keep their places.
template <class Record, class Key>
void sortBy(std::vector<const Record*>& records, const Key& keyOf) {
  using Keyed = std::pair<decltype(keyOf(*records.front())), const Record*>;
  std::vector<Keyed> keyed;
  keyed.reserve(records.size());
  for (const Record* record : records) keyed.emplace_back(keyOf(*record), record);
  std::ranges::stable_sort(keyed, {}, &Keyed::first);
  std::ranges::transform(keyed, records.begin(), &Keyed::second);
}

// The same by several whole numbers, of which the first that differs decides.
template <class Record, class... Keys>
void orderBy(std::vector<const Record*>& records, const Keys&... keys) {
  sortBy(records, [&](const Record& record) {
    return std::array{static_cast<std::int64_t>(std::invoke(keys, record))...};
  });
}
// Turns a key of `orderBy` round: the highest comes first.
template <class Key>
auto most(Key key) {
  return [key](const auto& record) { return -static_cast<std::int64_t>(std::invoke(key, record)); };
}

}  // namespace client
