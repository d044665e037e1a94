#pragma once
#include "runtime/rows/expression_node.h"

/// Reads the text of an expression into nodes.
class ExpressionParser {
  public:
    explicit ExpressionParser(const QString& text);

    std::shared_ptr<const Expression::Node> root;  ///< null when the text is bad
    std::vector<Expression::Name> names;
    QString fault;  ///< what is wrong with it
    int faultPlace = 0;

  private:
    using Pointer = Expression::Node::Pointer;
    struct Token {
        enum Kind { End, Number, Text, Name, Sign } kind = End;
        QString text;  ///< names in lower case, texts without their quotes
        int place = 0;
    };
    struct Fault {
        QString text;
        int place;
    };

    // Into tokens. splitWord and splitText give the place behind the token that they have read.
    void split(const QString& text);
    int splitWord(const QString& text, int begin);
    int splitText(const QString& text, int begin);
    QString source(size_t begin, size_t end) const;
    const Token& token() const { return tokens_[at_]; }
    bool take(const QString& text);
    void need(const QString& text);

    Pointer parseOr();
    Pointer parseAnd();
    Pointer parseNot();
    Pointer parseComparison();
    Pointer parseLike(Pointer text, size_t begin);
    Pointer parseSum();
    Pointer parseProduct();
    Pointer parseChain(Pointer (ExpressionParser::*part)(), char first, char second);
    Pointer parseOperand();
    Pointer parsePlainOperand();
    Pointer parseColumn(const Token& name);
    Pointer parseCall(const Token& function);
    Pointer parseAggregate(AggregateNode::Kind kind);

    std::vector<Token> tokens_;
    size_t at_ = 0;
    int depth_ = 0;
    bool isOfRows_ = true;  ///< no function so far in this aggregate depends on more than the rows
};
