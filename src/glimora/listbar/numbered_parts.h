#pragma once
#include <QPointer>
#include <QWidget>
#include <algorithm>
#include <memory>
#include <vector>

#include "glimora/canvas/carried_control.h"

/// Owns the groups of a list bar or the items of a group. They count from 1, without gaps.
template <class Part>
class NumberedParts {
  public:
    int count() const { return int(parts_.size()); }
    auto begin() const { return parts_.begin(); }
    auto end() const { return parts_.end(); }

    /// Null for a number that none has.
    Part* at(int number) const {
        return number >= 1 && number <= count() ? parts_[number - 1].get() : nullptr;
    }
    /// Of the first with exactly that text; 0 for none.
    int numberOf(const QString& text) const {
        for (int number = 1; number <= count(); ++number) {
            if (at(number)->of_gettext() == text) return number;
        }
        return 0;
    }

    template <class... Arguments>
    Part& add(Arguments&&... arguments) {
        return *parts_.emplace_back(std::make_unique<Part>(std::forward<Arguments>(arguments)...));
    }
    /// A hosted control that has the focus loses it first, while all is still whole: its handlers
    /// may remove this part or others, or destroy the list and its owner.
    void remove(int number) {
        const QPointer<Part> part = at(number);
        dropFocusWithin(part);
        if (!part) return;
        const auto place = std::ranges::find(parts_, part.data(), &std::unique_ptr<Part>::get);
        const std::unique_ptr<Part> leaving = std::move(*place);
        parts_.erase(place);
    }
    /// The last one first, for as long as the owner lives.
    void clear(const QPointer<QWidget>& owner) {
        while (owner && count() > 0)
            remove(count());
    }

  private:
    std::vector<std::unique_ptr<Part>> parts_;
};
