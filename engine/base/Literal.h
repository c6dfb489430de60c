#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"

namespace engine {

// A text that is no data literal, or one that does not hold what its reader needs. what() begins
// with "file:line: ".
class LiteralError : public std::runtime_error {
 public:
  LiteralError(std::string_view file, int line, std::string_view problem);
};

// Data as people write it in layouts, motions and tables: {name='back', offset={x=-312, y=193}}. It
// is read as data and nothing in it is ever run. Fields keep their order and every value knows its
// line, so that a mistake can be shown where it stands.
//
//   const Literal row = Literal::parse(text, "BagUI.layout");
//   const double x = row["offset"]["x"].number();
class Literal {
 public:
  enum class Kind { nothing, truth, number, text, table };
  struct Field;

  Literal() = default;
  // `file` is only for messages.
  static Literal parse(std::string_view text, std::string_view file);

  Kind kind() const { return kind_; }
  int line() const { return line_; }
  // Where in the text it stands, from its first sign to behind its last.
  std::size_t begin() const { return begin_; }
  std::size_t end() const { return end_; }
  bool present() const { return kind_ != Kind::nothing; }
  // Anything but absent and false counts as yes, 0 included.
  bool truthy() const { return kind_ == Kind::truth ? number_ != 0 : present(); }

  double number(double otherwise = 0) const { return kind_ == Kind::number ? number_ : otherwise; }
  int whole(int otherwise = 0) const;
  const std::string& text() const { return text_; }  // empty when it is no text
  std::string text(std::string_view otherwise) const {
    return kind_ == Kind::text ? text_ : std::string(otherwise);
  }

  // A table's fields in file order; the entries of a list have no key.
  const std::vector<Field>& fields() const { return fields_; }
  // The field of that name, or an absent value: chains of lookups need no tests. The last of equal
  // names counts.
  const Literal& operator[](std::string_view key) const;

  // Tables with keys become objects, all others arrays. Numeric keys become text.
  Json toJson() const;

 private:
  friend class LiteralReader;

  Kind kind_ = Kind::nothing;
  int line_ = 0;
  std::size_t begin_ = 0, end_ = 0;
  double number_ = 0;
  std::string text_;
  std::vector<Field> fields_;
};

struct Literal::Field {
  std::string key;
  Literal value;
};

// A layout file: named blocks of data between a head line and a closing line, and a return line
// that says which of them the file yields, in order.
struct LiteralModule {
  std::string name;              // as the head line gives it
  std::vector<Literal> results;  // absent where the return line names a block that is not there

  static LiteralModule parse(std::string_view text, std::string_view file);
};

// `text` between single quotes, escaped so that it reads back as it was.
std::string quoteLiteral(std::string_view text);

}  // namespace engine
