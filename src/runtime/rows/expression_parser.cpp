/*
 * Turns the text of an expression into a tree of nodes by recursive descent. The constructor first
 * splits the whole text into tokens; parseOr() then works down from the loosest joint to single
 * operands, each method taking its tokens at at_ and returning the node for them. A Fault thrown
 * at any depth ends the parsing and is caught in the constructor, which leaves root null and keeps
 * the message and its place. On the way, names are noted for a later check against a scope, and
 * like terms that look for a plain word are turned into quicker nodes.
 */
#include "runtime/rows/expression_parser.h"

#include <map>

#include "runtime/text.h"

namespace {
constexpr int kDeepest = 100;  ///< brackets in brackets, so that no text can exhaust the stack

using Node = Expression::Node;

/// Or-joined terms like "text like '%word%'" for the same text become one, which makes the text
/// only once.
std::vector<Node::Pointer> joinWords(std::vector<Node::Pointer> terms) {
    struct Words {
        Node::Pointer text;
        std::vector<QString> words;
    };
    // The written source is the key by which equal texts are found. From a like '%x%' or b = 1 or
    // a like '%y%' come b = 1 and one WordsNode with x and y. The terms change their order, which
    // an or allows, with nulls as well.
    std::map<QString, Words> wordsByText;
    std::vector<Node::Pointer> result;
    for (Node::Pointer& term : terms) {
        auto* like = dynamic_cast<LikeNode*>(term.get());
        const QString word = like && like->constant ? like->constant->containedWord() : QString();
        if (word.isEmpty()) {
            result.push_back(std::move(term));
        } else {
            Words& same = wordsByText[like->source];
            // A further term with the same source replaces the text by an equal one, and the
            // earlier tree is dropped.
            same.text = std::move(like->text);
            same.words.push_back(word);
        }
    }
    for (auto& [source, same] : wordsByText)
        result.push_back(std::make_unique<WordsNode>(std::move(same.text), std::move(same.words)));
    return result;
}

/// The x of lower(x); null for any other text.
Node::Pointer takeLowered(Node* text) {
    auto* call = dynamic_cast<CallNode*>(text);
    const bool isLower = call && call->builtIn && call->name == "lower";
    // This leaves the call without its argument, so the caller must throw the call away once it
    // has got an x.
    return isLower ? std::move(call->arguments.front()) : nullptr;
}

bool isNameCharacter(QChar character) { return character.isLetterOrNumber() || character == u'_'; }
}  // namespace

ExpressionParser::ExpressionParser(const QString& text) {
    try {
        split(text);
        Pointer parsed = parseOr();
        // parseOr() stops at the first token it cannot use, as at b in "a b". Since root is set
        // only after this check, such a text counts as bad as a whole.
        if (token().kind != Token::End) throw Fault{"burada bir işleç bekleniyor", token().place};
        root = std::move(parsed);
    } catch (const Fault& found) {
        fault = found.text;
        faultPlace = found.place;
    }
}

// Tokens

void ExpressionParser::split(const QString& text) {
    int place = 0;
    while (place < text.size()) {
        const QChar next = text[place];
        if (next.isSpace()) {
            ++place;
        } else if (next == u'\'' || next == u'"') {
            place = splitText(text, place);
        } else if (isNameCharacter(next)) {
            place = splitWord(text, place);
        } else {
            // Both characters must be taken together, or a <= b would become a < followed by a
            // stray =. Any other character becomes a sign of its own, and the grammar refuses it
            // if it has no use there.
            static const QStringList pairs = {"<>", "<=", ">="};
            const QString pair = text.mid(place, 2);
            tokens_.push_back({Token::Sign, pairs.contains(pair) ? pair : QString(next), place});
            place += int(tokens_.back().text.size());
        }
    }
    // A last token that no rule takes stops the loops of the grammar and gives faults at the end
    // of the text a place.
    tokens_.push_back({Token::End, "", place});
}

/// A name or a number. "2and" is two words.
int ExpressionParser::splitWord(const QString& text, int begin) {
    const bool isNumber = text[begin].isDigit();
    int end = begin;
    while (end < text.size() &&
           (isNumber ? text[end].isDigit() || text[end] == u'.' : isNameCharacter(text[end])))
        ++end;
    // Names are lowered here once, so the words and functions below are compared in lower case
    // only.
    const QString word = lowerText(text.mid(begin, end - begin));
    if (isNumber && !isNumberText(word)) throw Fault{"sayı anlaşılmıyor", begin};
    tokens_.push_back({isNumber ? Token::Number : Token::Name, word, begin});
    return end;
}

int ExpressionParser::splitText(const QString& text, int begin) {
    const QChar quote = text[begin];
    QString content("");
    for (int place = begin + 1; place < text.size(); ++place) {
        if (text[place] == quote) {
            // In 'it''s' the second of the two quotes is added and the first skipped, giving it's.
            // The other kind of quote needs no doubling: "it's" gives the same.
            const bool isDoubled = place + 1 < text.size() && text[place + 1] == quote;
            if (!isDoubled) {
                tokens_.push_back({Token::Text, content, begin});
                return place + 1;
            }
            ++place;
        }
        content += text[place];
    }
    throw Fault{"tırnak kapatılmamış", begin};
}

bool ExpressionParser::take(const QString& text) {
    // A quoted text never matches, so 'and' in quotes stays a value and does not join terms.
    const bool found =
        (token().kind == Token::Sign || token().kind == Token::Name) && token().text == text;
    if (found) ++at_;
    return found;
}

void ExpressionParser::need(const QString& text) {
    if (!take(text)) throw Fault{QString("burada \"%1\" bekleniyor").arg(text), token().place};
}

// Grammar, from the loosest joint to the tightest

ExpressionParser::Pointer ExpressionParser::parseOr() {
    // Brackets, arguments and aggregates all come back through parseOr(), so counting here limits
    // the whole recursion. A fault skips the decrement, which does no harm because parsing ends
    // with it.
    if (++depth_ > kDeepest) throw Fault{"iç içe çok fazla ayraç var", token().place};
    std::vector<Pointer> terms;
    do {
        terms.push_back(parseAnd());
    } while (take("or"));
    --depth_;
    if (terms.size() > 1) terms = joinWords(std::move(terms));
    // Asked after joining, because a like '%x%' or a like '%y%' has become a single term that
    // needs no junction.
    if (terms.size() == 1) return std::move(terms.front());
    return std::make_unique<JunctionNode>(true, std::move(terms));
}

ExpressionParser::Pointer ExpressionParser::parseAnd() {
    std::vector<Pointer> terms;
    do {
        terms.push_back(parseNot());
    } while (take("and"));
    if (terms.size() == 1) return std::move(terms.front());
    return std::make_unique<JunctionNode>(false, std::move(terms));
}

ExpressionParser::Pointer ExpressionParser::parseNot() {
    // not reaches over one comparison: not a = 1 and b = 2 means (not a = 1) and b = 2. A second
    // not directly behind it is a fault.
    if (take("not")) return std::make_unique<NotNode>(parseComparison());
    return parseComparison();
}

ExpressionParser::Pointer ExpressionParser::parseComparison() {
    static const std::map<QString, ComparisonNode::Answers> comparisons = {
        {"=", {false, true, false}}, {"<>", {true, false, true}}, {"<", {true, false, false}},
        {"<=", {true, true, false}}, {">", {false, false, true}}, {">=", {false, true, true}},
    };
    const size_t begin = at_;
    Pointer left = parseSum();
    if (take("like")) return parseLike(std::move(left), begin);
    const auto comparison = comparisons.find(token().text);
    // The kind is checked too, because a quoted '=' has the same text as the sign. Only one
    // comparison is taken: in a < b < c the second < is left over and becomes a fault.
    if (token().kind != Token::Sign || comparison == comparisons.end()) return left;
    ++at_;
    return std::make_unique<ComparisonNode>(std::move(left), comparison->second, parseSum());
}

/// What stands from one token up to another, the same for every way of writing it.
QString ExpressionParser::source(size_t begin, size_t end) const {
    QString result;
    for (size_t i = begin; i < end; ++i) {
        const Token& token = tokens_[i];
        // Lower( Name ) and lower(name) both give "lower ( name ) ". Quoting keeps the text 'a'
        // apart from the column a.
        result += token.kind == Token::Text ? Expression::quoted(token.text) : token.text;
        result += u' ';
    }
    return result;
}

ExpressionParser::Pointer ExpressionParser::parseLike(Pointer text, size_t begin) {
    // at_ - 1 leaves out the like just taken. This has to come before parseSum(), which moves at_
    // over the pattern.
    QString written = source(begin, at_ - 1);
    auto like = std::make_unique<LikeNode>(std::move(text), std::move(written), parseSum());
    const QString word = like->constant ? like->constant->containedWord() : QString();
    // The order protects the LikeNode: its text is opened only when there is a word to search for,
    // and if it is no lower(x) it stays whole and is returned.
    Pointer lowered = word.isEmpty() ? nullptr : takeLowered(like->text.get());
    if (!lowered) return like;
    return std::make_unique<SearchNode>(std::move(lowered), word);
}

// part reads the next tighter level, so in 1 + 2 * 3 the product becomes the operand of one +
// step. Steps are gathered in reading order: 8 - 3 - 2 is one chain and gives 3.
ExpressionParser::Pointer ExpressionParser::parseChain(Pointer (ExpressionParser::*part)(),
                                                       char first, char second) {
    Pointer begin = (this->*part)();
    std::vector<ChainNode::Step> steps;
    while (true) {
        const char sign = take(QChar(first)) ? first : take(QChar(second)) ? second : 0;
        if (!sign) break;
        steps.push_back({sign, (this->*part)()});
    }
    if (steps.empty()) return begin;
    return std::make_unique<ChainNode>(std::move(begin), std::move(steps));
}

ExpressionParser::Pointer ExpressionParser::parseSum() {
    return parseChain(&ExpressionParser::parseProduct, '+', '-');
}

ExpressionParser::Pointer ExpressionParser::parseProduct() {
    return parseChain(&ExpressionParser::parseOperand, '*', '/');
}

ExpressionParser::Pointer ExpressionParser::parseOperand() {
    if (!take("-")) return parsePlainOperand();
    std::vector<ChainNode::Step> steps;
    steps.push_back({'-', parsePlainOperand()});
    // -x is built as 0 - x, so a null x stays null. It binds tighter than * and /, and takes only
    // one minus: - -x is a fault.
    return std::make_unique<ChainNode>(std::make_unique<ConstantNode>(0), std::move(steps));
}

ExpressionParser::Pointer ExpressionParser::parsePlainOperand() {
    if (take("(")) {
        Pointer inner = parseOr();
        need(")");
        return inner;
    }
    const Token current = token();
    switch (current.kind) {
        case Token::Number:
            ++at_;
            // The result can be used unchecked because splitWord() has refused any number that
            // isNumberText() does not accept.
            return std::make_unique<ConstantNode>(*readNumber(current.text.toUtf8()));
        case Token::Text:
            ++at_;
            return std::make_unique<ConstantNode>(current.text);
        case Token::Name:
            ++at_;
            // Only the bracket makes a name a function, so a column may be called count or left.
            return take("(") ? parseCall(current) : parseColumn(current);
        default:
            throw Fault{"burada bir değer bekleniyor", current.place};
    }
}

ExpressionParser::Pointer ExpressionParser::parseColumn(const Token& name) {
    static const QStringList joints = {"and", "or", "not", "like"};
    // Without this, "a = or" would take or for a column and complain only later that it is
    // unknown.
    if (joints.contains(name.text)) throw Fault{"burada bir değer bekleniyor", name.place};
    names.push_back({name.text, name.place, false});
    Pointer column = std::make_unique<ColumnNode>(name.text);
    if (!take("[")) return column;
    const int sign = take("-") ? -1 : 1;
    const Token distance = token();
    constexpr int kMostDigits = 9;  // so that a row and its distance add up to a number
    if (distance.kind != Token::Number || distance.text.size() > kMostDigits)
        throw Fault{"burada bir sayı bekleniyor", distance.place};
    ++at_;
    need("]");
    return std::make_unique<NeighbourNode>(std::move(column), sign * wholeNumber(distance.text));
}

ExpressionParser::Pointer ExpressionParser::parseCall(const Token& function) {
    static const std::map<QString, AggregateNode::Kind> aggregates = {
        {"count", AggregateNode::Count},
        {"sum", AggregateNode::Sum},
        {"min", AggregateNode::Least},
        {"max", AggregateNode::Greatest},
    };
    const auto aggregate = aggregates.find(function.text);
    // Aggregates branch off before the arguments are read, since "x for all" is no list of
    // arguments.
    if (aggregate != aggregates.end()) return parseAggregate(aggregate->second);

    std::vector<Pointer> arguments;
    if (!take(")")) {
        do {
            arguments.push_back(parseOr());
        } while (take(","));
        need(")");
    }
    const bool isIf = function.text == "if";
    const BuiltIn* builtIn = BuiltIn::find(function.text);
    const int count = int(arguments.size());
    // How many arguments a function of the program takes is not known here, so only if and the
    // built-in ones are checked.
    if (isIf ? count != 3 : builtIn && (count < builtIn->least || count > builtIn->most))
        throw Fault{QString("\"%1\" işlevine %2 değer verilmiş").arg(function.text).arg(count),
                    function.place};
    if (isIf) return std::make_unique<IfNode>(std::move(arguments));
    if (!builtIn) names.push_back({function.text, function.place, true});
    // One call to a function of the program, or to a built-in that looks beyond the rows, is
    // enough to keep the surrounding aggregate from storing its result.
    isOfRows_ = isOfRows_ && builtIn && builtIn->isOfRows;
    return std::make_unique<CallNode>(builtIn, function.text, std::move(arguments));
}

ExpressionParser::Pointer ExpressionParser::parseAggregate(AggregateNode::Kind kind) {
    if (kind == AggregateNode::Count && take("distinct")) kind = AggregateNode::CountDistinct;
    // The flag starts afresh, so that a call standing before the aggregate does not count against
    // it. names is not reset; firstName marks where those inside begin.
    const bool outerIsOfRows = std::exchange(isOfRows_, true);
    const size_t firstName = names.size();
    Pointer what = parseOr();
    need("for");
    need("all");
    need(")");
    std::vector<QString> inside;
    for (size_t i = firstName; i < names.size(); ++i)
        inside.push_back(names[i].name);
    auto result = std::make_unique<AggregateNode>(kind, std::move(what), isOfRows_, inside);
    // An aggregate inside another passes its answer outwards: if the inner one depends on more
    // than the rows, so does the outer.
    isOfRows_ = isOfRows_ && outerIsOfRows;
    return result;
}
