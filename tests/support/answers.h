#pragma once
#include <QStringList>

#include "runtime/window/questions.h"

/// Answers every question of a test, in turn and then with the last answer, and keeps what was
/// asked.
class Answers {
  public:
    explicit Answers(std::initializer_list<int> answers = {1}) : answers_(answers) {
        questions::answerWith([this](const questions::Asked& asked) {
            this->asked << asked;
            return answers_.size() > 1 ? answers_.takeFirst() : answers_.first();
        });
    }
    ~Answers() { questions::answerWith(nullptr); }

    QStringList texts() const {
        QStringList texts;
        for (const auto& question : asked)
            texts << question.title + ": " + question.text;
        return texts;
    }

    QList<questions::Asked> asked;

  private:
    QList<int> answers_;
};
