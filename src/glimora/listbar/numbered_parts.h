#pragma once
#include <QString>
#include <memory>
#include <vector>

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
    void remove(int number) {
        if (at(number)) parts_.erase(parts_.begin() + number - 1);
    }
    void clear() { parts_.clear(); }

  private:
    std::vector<std::unique_ptr<Part>> parts_;
};
