/*
 * Looks a property up in a short list of pairs, searched from the front. With a row at hand the
 * expression's result comes first, then the fixed value, then the default from the property table.
 * Setting a property again replaces its entry whole, so each stands there once.
 */
#include "runtime/list/settings.h"

#include "runtime/runtime_error.h"

Value drawnValue(const Expression& expression, const Scope& scope) {
    try {
        return expression.evaluate(scope);
    } catch (const RuntimeError&) {
        return {};
    }
}

const Setting* Settings::find(Property property) const {
    for (const auto& [name, setting] : settings_) {
        if (name == property) return &setting;
    }
    return nullptr;
}

void Settings::set(Property property, Setting setting) {
    for (auto& [name, old] : settings_) {
        if (name == property) {
            old = std::move(setting);
            return;
        }
    }
    settings_.emplace_back(property, std::move(setting));
}

Value Settings::value(Property property, const Scope& scope) const {
    const Setting* setting = find(property);
    if (setting && setting->expression) {
        Value value = drawnValue(*setting->expression, scope);
        if (!value.isNull()) return value;
    }
    return value(property);
}

Value Settings::value(Property property) const {
    const Setting* setting = find(property);
    if (setting && !setting->value.isNull()) return setting->value;
    const PropertyInfo* info = PropertyInfo::find(owner_, property);
    // Null where the table has no such property for this owner.
    return info ? info->missing : Value();
}
