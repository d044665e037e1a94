/*
 * Registers four lookups under the names by which list expressions call them. Each wrapper turns
 * the argument vector into plain numbers or text, calls the C++ function of the same name and
 * wraps its result in a Value.
 */
#include "zadiz/content/content_functions.h"

#include "runtime/rows/expression.h"
#include "zadiz/app/text_functions.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/content/word_meanings.h"

void registerContentFunctions() {
    using Arguments = std::vector<Value>;
    const auto number = [](const Arguments& arguments, size_t index) {
        return index < arguments.size() ? arguments[index].integer() : 0;
    };
    Expression::registerFunction(
        "f_sure_adi", [=](const Arguments& all) { return Value(f_sure_adi(number(all, 0))); });
    Expression::registerFunction(
        "f_sure_meal", [=](const Arguments& all) { return Value(f_sure_meal(number(all, 0))); });
    Expression::registerFunction("f_kelimeler_compute", [=](const Arguments& all) {
        return Value(f_kelimeler_compute(number(all, 0), number(all, 1)));
    });
    Expression::registerFunction("f_turkish_char_replace", [](const Arguments& all) {
        return Value(all.empty() ? QString() : f_turkish_char_replace(all[0].text()));
    });
}
