#include "engine/base/Literal.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cmath>
#include <limits>

namespace engine {

LiteralError::LiteralError(std::string_view file, int line, std::string_view problem)
    : std::runtime_error(fmt::format("{}:{}: {}", file, line, problem)) {}

class LiteralReader {
 public:
  LiteralReader(std::string_view text, std::string_view file)
      : text_(text), rest_(text), file_(file) {}

  Literal whole() {
    Literal value = next();
    skipBlanks();
    if (!rest_.empty()) fail("something follows the data");
    return value;
  }

  LiteralModule module() {
    LiteralModule module;
    expectWord("function");
    module.name = identifier();
    expect('(');
    expect(')');
    std::vector<Literal::Field> blocks;
    std::string word = identifier();
    while (word != "return") {
      if (word == "local") word = identifier();
      expect('=');
      blocks.push_back({std::move(word), next()});
      word = identifier();
    }
    do {
      const std::string name = identifier();
      const auto block =
          std::find_if(blocks.begin(), blocks.end(), [&](const auto& b) { return b.key == name; });
      module.results.push_back(block == blocks.end() ? Literal() : block->value);
    } while (accept(','));
    expectWord("end");
    return module;
  }

 private:
  [[noreturn]] void fail(std::string_view problem) const {
    throw LiteralError(file_, line_, problem);
  }

  std::size_t at() const { return text_.size() - rest_.size(); }

  char peek() const { return rest_.empty() ? '\0' : rest_.front(); }

  char take() {
    if (rest_.empty()) fail("the text ends too early");
    const char c = rest_.front();
    rest_.remove_prefix(1);
    if (c == '\n') ++line_;
    return c;
  }

  void skipBlanks() {
    while (!rest_.empty()) {
      if (rest_.starts_with("--")) {
        while (!rest_.empty() && peek() != '\n') take();
      } else if (std::isspace(static_cast<unsigned char>(peek()))) {
        take();
      } else {
        return;
      }
    }
  }

  bool accept(char c) {
    skipBlanks();
    if (peek() != c) return false;
    take();
    return true;
  }

  void expect(char c) {
    if (!accept(c)) fail(fmt::format("'{}' is missing", c));
  }

  void expectWord(std::string_view word) {
    if (identifier() != word) fail(fmt::format("'{}' is missing", word));
  }

  static bool inName(char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_'; }

  std::string identifier() {
    skipBlanks();
    std::string name;
    while (!rest_.empty() && inName(peek())) name += take();
    if (name.empty() || std::isdigit(static_cast<unsigned char>(name.front())))
      fail("a name is missing");
    return name;
  }

  Literal next() {
    skipBlanks();
    Literal value;
    value.line_ = line_;
    value.begin_ = at();
    const char c = peek();
    if (c == '{') {
      readTable(value);
    } else if (c == '\'' || c == '"') {
      value.kind_ = Literal::Kind::text;
      value.text_ = quoted();
    } else if (std::isdigit(static_cast<unsigned char>(c)) || c == '-' || c == '.') {
      value.kind_ = Literal::Kind::number;
      value.number_ = sum();
    } else {
      const std::string word = identifier();
      if (word == "true" || word == "false") {
        value.kind_ = Literal::Kind::truth;
        value.number_ = word == "true";
      } else if (word != "nil") {
        fail(fmt::format("'{}' is no data", word));
      }
    }
    value.end_ = value.kind_ == Literal::Kind::number ? numberEnd_ : at();
    return value;
  }

  void readTable(Literal& table) {
    if (++depth_ > 64) fail("tables lie too deep in each other");
    table.kind_ = Literal::Kind::table;
    take();
    while (!accept('}')) {
      Literal::Field field;
      if (accept('[')) {
        const Literal key = next();
        field.key =
            key.kind() == Literal::Kind::text ? key.text() : fmt::format("{}", key.number());
        expect(']');
        expect('=');
      } else if (startsWithKey()) {
        field.key = identifier();
        expect('=');
      }
      field.value = next();
      table.fields_.push_back(std::move(field));
      if (!accept(',') && !accept(';')) {
        expect('}');
        break;
      }
    }
    --depth_;
  }

  bool startsWithKey() const {
    std::size_t at = 0;
    while (at < rest_.size() && inName(rest_[at])) ++at;
    if (at == 0 || std::isdigit(static_cast<unsigned char>(rest_[0]))) return false;
    while (at < rest_.size() && std::isspace(static_cast<unsigned char>(rest_[at]))) ++at;
    return at < rest_.size() && rest_[at] == '=';
  }

  std::string quoted() {
    const char end = take();
    std::string text;
    for (char c = take(); c != end; c = take()) {
      if (c != '\\') {
        text += c;
        continue;
      }
      const char escaped = take();
      text += escaped == 'n' ? '\n' : escaped == 't' ? '\t' : escaped == 'r' ? '\r' : escaped;
    }
    return text;
  }

  // One number, or sums and differences of some: people write -240+36 to say what a place is made
  // of.
  double sum() {
    double total = number();
    while (true) {
      skipBlanks();
      if (peek() != '+' && peek() != '-') return total;
      const bool minus = take() == '-';
      skipBlanks();
      total += minus ? -number() : number();
    }
  }

  double number() {
    double value = 0;
    const auto [end, error] = std::from_chars(rest_.data(), rest_.data() + rest_.size(), value);
    if (error != std::errc()) fail("a number is missing");
    rest_.remove_prefix(end - rest_.data());
    numberEnd_ = at();
    return value;
  }

  std::string_view text_, rest_;
  std::size_t numberEnd_ = 0;  // blanks are read behind a number, to see whether a sum follows
  std::string_view file_;
  int line_ = 1;
  int depth_ = 0;
};

Literal Literal::parse(std::string_view text, std::string_view file) {
  return LiteralReader(text, file).whole();
}

LiteralModule LiteralModule::parse(std::string_view text, std::string_view file) {
  return LiteralReader(text, file).module();
}

int Literal::whole(int otherwise) const {
  if (kind_ != Kind::number || std::isnan(number_)) return otherwise;
  using Limits = std::numeric_limits<int>;
  return static_cast<int>(std::clamp<double>(number_, Limits::min(), Limits::max()));
}

const Literal& Literal::operator[](std::string_view key) const {
  static const Literal absent;
  const auto found =
      std::find_if(fields_.rbegin(), fields_.rend(), [&](const Field& f) { return f.key == key; });
  return found == fields_.rend() ? absent : found->value;
}

Json Literal::toJson() const {
  switch (kind_) {
    case Kind::nothing:
      return nullptr;
    case Kind::truth:
      return number_ != 0;
    case Kind::text:
      return text_;
    case Kind::number: {
      const bool exact = std::abs(number_) < 9e15 && number_ == std::floor(number_);
      return exact ? Json(static_cast<std::int64_t>(number_)) : Json(number_);
    }
    case Kind::table:
      break;
  }
  const bool keyed =
      std::any_of(fields_.begin(), fields_.end(), [](const Field& f) { return !f.key.empty(); });
  if (!keyed) {
    Json list = Json::array();
    list.get_ref<Json::array_t&>().reserve(fields_.size());
    for (const Field& field : fields_) list.push_back(field.value.toJson());
    return list;
  }
  Json record = Json::object();
  int position = 0;  // a table may mix keyed fields with counted ones
  for (const Field& field : fields_) {
    record[field.key.empty() ? fmt::to_string(++position) : field.key] = field.value.toJson();
  }
  return record;
}

std::string quoteLiteral(std::string_view text) {
  std::string quoted = "'";
  for (const char c : text) {
    if (c == '\n') {
      quoted += "\\n";
    } else if (c == '\r') {
      quoted += "\\r";
    } else {
      if (c == '\'' || c == '\\') quoted += '\\';
      quoted += c;
    }
  }
  return quoted + "'";
}

}  // namespace engine
